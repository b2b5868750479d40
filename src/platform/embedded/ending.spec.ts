/** How the game ends, how it comes back, and what it leaves to those who run it. The tests run side by side. */
import { spawn } from 'node:child_process';
import { chmodSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { newPlayer } from '../../../tools/player.ts';
import { runningBackend } from '../../testing/running-backend';

it.concurrent('leaves one whole file when it is told to end, and refuses a damaged one', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const data = join(game.folder, 'data');
  const file = join(data, 'larkmoorhills.sqlite');
  const player = await newPlayer(await game.startAt());
  const path = ['sync', player.uid, 'vars', 'lamp'];
  await player.ask({ ask: 'write', writes: [{ type: 'set', path, data: { v: 'lit' } }] });
  const ended = new Promise(resolve => game.process!.once('exit', resolve));
  // Ctrl+C reaches it twice: from the terminal, and from the command that has started it.
  game.process!.kill('SIGINT');
  game.process!.kill('SIGINT');
  expect(await ended).toBe(0);
  expect(readdirSync(data).sort()).toEqual(['larkmoorhills.sqlite', 'makers.json']);

  const whole = readFileSync(file);
  expect(whole.includes('"lit"')).toBe(true);
  for (const at of [0, whole.length / 2]) {
    writeFileSync(file, Buffer.concat([whole.subarray(0, at), Buffer.alloc(5_000), whole.subarray(at + 5_000)]));
    expect(await game.start()).toBe(
      `The data in ${data} cannot be opened: it is damaged. Put a copy of the whole folder in its place.`,
    );
  }
});

it.concurrent('keeps what players write from other accounts of the machine', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const data = join(game.folder, 'data');
  game.write('data/mail/letter.txt', '');
  game.write('data/larkmoorhills.sqlite', '');
  chmodSync(data, 0o755);
  await game.startAt();
  const open = readdirSync(data).filter(name => statSync(join(data, name)).mode & 0o077);
  expect(open).toEqual([]);
});

it.concurrent('tells once of each page that it refuses, and what PROXY says', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const address = await game.startAt({ PROXY: 'https://fog.example' });
  let log = '';
  game.process!.stderr!.on('data', text => (log += text));
  for (const origin of [
    'https://fog.example',
    'https://www.fog.example',
    'https://www.fog.example',
    'https://x.example',
  ]) {
    const socket = new WebSocket(`${address.replace('http', 'ws')}/socket`, { origin });
    await new Promise(resolve => socket.once('open', resolve).once('error', resolve));
    socket.terminate();
  }
  const line = (page: string) =>
    `Whoever opens the game at ${page} is refused: PROXY must be that address, and is https://fog.example.\n`;
  await vi.waitFor(() => expect(log).toBe(line('https://www.fog.example') + line('https://x.example')));
});

it.concurrent.each([
  ['comes back, but not for ever', 'process.send("answers", () => process.kill(process.pid, "SIGKILL"))', 1, 5],
  ['stays away if it has never answered', 'process.exit(3)', 3, 0],
  ['stays away if it was told to end', 'process.send("answers", () => process.exit())', 0, 0],
])('%s', async (_, game, code, lines) => {
  const script = `import('./tools/stay.js').then(all => all.stay('node', ['-e', ${JSON.stringify(game)}], {}, all.gameComesBack))`;
  const command = spawn(process.execPath, ['-e', script]);
  let log = '';
  command.stderr.on('data', text => (log += text));
  expect(await new Promise(resolve => command.once('close', resolve))).toBe(code);
  expect(log.match(/\n/g) ?? []).toHaveLength(lines);
});
