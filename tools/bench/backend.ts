/** Measures the embedded backend: durable writes a second, and how soon another player hears of one. */
import { spawn } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { performance } from 'node:perf_hooks';
import { openDataFile } from '../../backend/data-file.ts';
import { newPlayer, type Player } from '../player.ts';

const SECONDS = 2;
const PLAYERS = 10;
const HEARD_WRITES = 2_000;

const LARGE = 'x'.repeat(1_000_000);

async function fill(player: Player): Promise<void> {
  await Promise.all(Array.from({ length: 5_000 }, (_, n) => set(player, `entry_${n}`, n)));
}

const quietly = (asked: Promise<unknown>) => void asked.catch(() => {});

/** Each is worse than all that players do. */
const TROUBLES: Record<string, (player: Player) => Promise<void>> = {
  'reads 600 MB': async player => {
    await set(player, 'large', LARGE);
    const path = ['sync', player.uid, 'vars_s', 'large'];
    for (let n = 0; n < 600; n++) quietly(player.ask({ ask: 'get', path }));
  },
  'searches a lot': async player => {
    await fill(player);
    const path = ['sync', player.uid, 'vars_s'];
    for (let n = 0; n < 2_000; n++) quietly(player.ask({ ask: 'list', path, query: { orderBy: 'v', limit: 1 } }));
  },
  'watches a lot': async player => {
    await fill(player);
    const path = ['sync', player.uid, 'vars_s'];
    for (let n = 0; n < 1_000; n++) quietly(player.ask({ ask: 'watch', path, query: { orderBy: 'v', limit: 1 } }));
    for (let n = 0; n < 100; n++) quietly(set(player, 'entry_1', n));
  },
  'signs up a lot': async player => {
    for (let n = 0; n < 20; n++) {
      quietly(player.ask({ ask: 'auth', call: 'signUp', values: [`${n}.${player.uid}@example.org`, 'lantern'] }));
    }
  },
};

// On the disk where the game's data lies: other folders may be kept in memory.
mkdirSync('data', { recursive: true });
const folder = mkdtempSync('data/bench-');
const backend = spawn(process.execPath, ['backend/main.ts'], {
  env: { ...process.env, PORT: '0', DATA_DIR: join(folder, 'data') },
});
try {
  const address = await new Promise<string>(resolve =>
    backend.stdout.once('data', line => resolve(/http:\S+/.exec(line)![0])),
  );
  const players = await Promise.all(Array.from({ length: PLAYERS }, () => newPlayer(address)));

  print('bare node:sqlite, one commit a write', `${await bareWrites()} writes/s`);
  print('one player, one write after the other', `${await writes(players.slice(0, 1), 1)} writes/s`);
  print('one player, 100 writes on the way', `${await writes(players.slice(0, 1), 100)} writes/s`);
  print(`${PLAYERS} players, 10 writes on the way each`, `${await writes(players, 10)} writes/s`);

  const times = await hearing(players[0]!, players[1]!);
  print('a write until another player hears it', `${at(times, 0.5)} ms, 99 of 100 within ${at(times, 0.99)} ms`);

  for (const [what, trouble] of Object.entries(TROUBLES)) {
    const beside = await writesBeside(players[0]!, () => trouble(players[2]!));
    print(`a write while another player ${what}`, `${at(beside, 0.5)} ms, all within ${beside.at(-1)!.toFixed(0)} ms`);
  }
} finally {
  backend.kill();
  rmSync(folder, { recursive: true });
}
process.exit();

async function writesBeside(player: Player, trouble: () => Promise<void>): Promise<number[]> {
  await trouble();
  const times: number[] = [];
  for (let i = 0; i < 200; i++) {
    const start = performance.now();
    await set(player, 'calm', i);
    times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b);
}

function set(player: Player, id: string, value: unknown): Promise<unknown> {
  const path = ['sync', player.uid, 'vars_s', id];
  return player.ask({ ask: 'write', writes: [{ type: 'set', path, data: { v: value } }] });
}

async function writes(players: readonly Player[], onTheWay: number): Promise<number> {
  let count = 0;
  const end = performance.now() + SECONDS * 1000;
  const write = async (player: Player) => {
    while (performance.now() < end) await set(player, `key_${count++ % 1000}`, count);
  };
  await Promise.all(players.flatMap(player => Array.from({ length: onTheWay }, () => write(player))));
  return Math.round(count / SECONDS);
}

function bareWrites(): number {
  const database = openDataFile(join(folder, 'bare.sqlite'));
  const put = database.prepare('INSERT OR REPLACE INTO documents (collection, id, data) VALUES (?, ?, ?)');
  let count = 0;
  const end = performance.now() + SECONDS * 1000;
  while (performance.now() < end) put.run('sync/player/vars_s', `key_${count++ % 1000}`, JSON.stringify({ v: count }));
  database.close();
  return Math.round(count / SECONDS);
}

async function hearing(writer: Player, listener: Player): Promise<number[]> {
  const path = ['journ', 'lkh', 'spinoffs', 'bench'];
  let hears = () => {};
  listener.heard(({ news }) => news && hears());
  const first = new Promise<void>(resolve => (hears = resolve));
  void listener.ask({ ask: 'watch', path });
  await first;

  const times: number[] = [];
  for (let i = 0; i < HEARD_WRITES; i++) {
    const heard = new Promise<void>(resolve => (hears = resolve));
    const start = performance.now();
    const data = { count: { __change__: 'increment', value: 1 } };
    await Promise.all([heard, writer.ask({ ask: 'write', writes: [{ type: 'merge', path, data }] })]);
    times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b);
}

function at(times: readonly number[], share: number): string {
  return times[Math.floor(times.length * share)]!.toFixed(2);
}

function print(what: string, figure: string): void {
  console.log(`${what.padEnd(48)} ${figure}`);
}
