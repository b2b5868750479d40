/** How long others wait while somebody attacks the backend: a player writes and reads four times a second meanwhile. */
import { spawn } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { performance } from 'node:perf_hooks';
import { ATTACKS } from '../attacks.ts';
import { newPlayer, type Player } from '../player.ts';

const PAUSE_MS = 250;
/** Before and after each attack others are watched for so long. */
const CALM_MS = 600;

mkdirSync('data', { recursive: true });
const folder = mkdtempSync('data/attacks-');
const backend = spawn(process.execPath, ['backend/main.ts'], {
  env: { ...process.env, PORT: '0', DATA_DIR: folder },
  stdio: ['ignore', 'pipe', 'ignore'],
});
try {
  const address = await new Promise<string>(resolve =>
    backend.stdout.once('data', line => resolve(/http:\S+/.exec(line)![0])),
  );
  // All attacks come from another address.
  const player = await newPlayer(address.replace('localhost', '127.0.0.1'));
  for (const [what, attack] of Object.entries(ATTACKS)) {
    let isOver = false;
    const watched = waits(player, () => isOver);
    await pause(CALM_MS);
    const began = performance.now();
    const answers = await attack(address.replace('localhost', '127.0.0.1'));
    const seconds = ((performance.now() - began) / 1000).toFixed(1);
    await pause(CALM_MS);
    isOver = true;
    const longest = Math.max(...(await watched));
    console.log(`${what}: others wait ${longest.toFixed(0)} ms at most, in ${seconds} s; ${memory()} MB`);
    for (const [answer, times] of Object.entries(answers)) console.log(`    ${times} × ${answer}`);
  }
} finally {
  backend.kill();
  rmSync(folder, { recursive: true });
}
process.exit();

async function waits(player: Player, isOver: () => boolean): Promise<number[]> {
  const times: number[] = [];
  const path = ['sync', player.uid, 'vars_s', 'calm'];
  while (!isOver()) {
    const began = performance.now();
    const data = { v: times.length };
    await player.ask({ ask: 'write', writes: [{ type: 'set', path, data }] });
    await player.ask({ ask: 'get', path });
    times.push(performance.now() - began);
    await pause(PAUSE_MS);
  }
  return times;
}

/** What the backend holds, where the system tells it. */
function memory(): string {
  try {
    const status = readFileSync(join('/proc', String(backend.pid), 'status'), 'utf8');
    return String(Math.round(Number(/VmRSS:\s+(\d+)/.exec(status)![1]) / 1024));
  } catch {
    return '?';
  }
}

function pause(ms: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, ms));
}
