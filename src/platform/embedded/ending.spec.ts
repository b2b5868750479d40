/** How the game ends, how it comes back, and what it leaves to those who run it. The tests run side by side. */
import { spawn } from 'node:child_process';
import { chmodSync, readdirSync, readFileSync, statSync, symlinkSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { openDataFile } from '../../../backend/data-file.ts';
import { newPlayer } from '../../../tools/player.ts';
import { runningBackend } from '../../testing/running-backend';

it.concurrent('leaves one whole file when it is told to end, and refuses a damaged one', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const data = join(game.folder, 'data');
  const file = join(data, 'larkmoorhills.sqlite');
  const player = await newPlayer(await game.startAt());
  const path = ['sync', player.uid, 'vars', 'lamp'];
  await player.ask({ ask: 'write', writes: [{ type: 'set', path, data: { v: 'lit' } }] });
  // Listens before the signal is sent, so that a quick end is not missed.
  const ended = new Promise(resolve => game.process!.once('exit', resolve));
  // Ctrl+C reaches it twice: from the terminal, and from the command that has started it.
  game.process!.kill('SIGINT');
  game.process!.kill('SIGINT');
  expect(await ended).toBe(0);
  // No journal or other side file of the database is left, so a copy of these two files is
  // complete.
  expect(readdirSync(data).sort()).toEqual(['larkmoorhills.sqlite', 'makers.json']);

  const whole = readFileSync(file);
  expect(whole.includes('"lit"')).toBe(true);
  // Once the beginning of the file is damaged, once its middle. Each round starts from the whole
  // content in memory, so the first damage is not there in the second. The length stays the same:
  // 5,000 zeros replace 5,000 bytes.
  for (const at of [0, whole.length / 2]) {
    writeFileSync(file, Buffer.concat([whole.subarray(0, at), Buffer.alloc(5_000), whole.subarray(at + 5_000)]));
    expect(await game.start()).toBe(
      `The data in ${data} cannot be opened: it is damaged. Put a copy of the whole folder in its place.`,
    );
  }
});

// Leaves so many jobs that the game cannot have finished them when it is told to end, and then
// looks at what is noted for the rest.
it.concurrent('does not take an end that somebody wants for one over a job', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  game.write('data/mail/letter.txt', '');
  const file = join(game.folder, 'data/larkmoorhills.sqlite');
  const before = openDataFile(file);
  const note = before.prepare('INSERT INTO jobs (path) VALUES (?)');
  // One transaction for all, because 20,000 single commits would take far longer.
  before.exec('BEGIN');
  for (let n = 0; n < 20_000; n++) note.run(`socials2_comments/${n}`);
  before.exec('COMMIT');
  before.close();
  await game.startAt();
  const ended = new Promise(resolve => game.process!.once('exit', resolve));
  game.process!.kill('SIGINT');
  await ended;
  const after = openDataFile(file);
  // One row for each number of tries. How many jobs are left depends on the machine, so it is only
  // asked whether there are any. A job that was open at the end and counted as tried would add a
  // second row.
  expect(after.prepare('SELECT tries, count(*) > 0 AS some FROM jobs GROUP BY tries').all()).toEqual([
    { tries: 0, some: 1 },
  ]);
  after.close();
});

it.concurrent('keeps what players write from other accounts of the machine', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const data = join(game.folder, 'data');
  // Both are there before the start and the folder is open to all, so the game has to close what
  // it finds and not only what it makes itself.
  game.write('data/mail/letter.txt', '');
  game.write('data/larkmoorhills.sqlite', '');
  chmodSync(data, 0o755);
  await game.startAt();
  // 0o077 are the rights of the group and of all others. A file with 0o644 gives 0o044 and is
  // listed, one with 0o600 gives 0 and is not.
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
    // A refused page gets an error and no open, so either one ends the wait.
    await new Promise(resolve => socket.once('open', resolve).once('error', resolve));
    socket.terminate();
  }
  const line = (page: string) =>
    `Whoever opens the game at ${page} is refused: PROXY must be that address, and is https://fog.example.\n`;
  // Four visits make two lines: the address in PROXY is welcome, and the www page is told of once
  // although it comes twice. The log comes through a pipe, hence the wait.
  await vi.waitFor(() => expect(log).toBe(line('https://www.fog.example') + line('https://x.example')));
});

/** The command that keeps the game, with a small one in its place. Its seconds pass when we say so. */
function keeperOf(game: string, onTestFinished: (end: () => void) => void, node = 'node') {
  // Must run before the keeper is loaded. Each byte on the standard input calls the keeper's
  // interval once, whatever interval it has asked for.
  const clock = `globalThis.setInterval = second => process.stdin.on('data', seconds => seconds.forEach(second));`;
  const keep = `import('./tools/keeper.js').then(({ keep }) => keep('${node}', ['-e', ${JSON.stringify(game)}]));`;
  const command = spawn(process.execPath, ['-e', clock + keep]);
  // By force, since a keeper that waits for its game would not go at once on a milder signal.
  onTestFinished(() => void command.kill('SIGKILL'));
  const said: string[] = [];
  createInterface(command.stdout).on('line', line => said.push(line));
  createInterface(command.stderr).on('line', line => said.push(line));
  return {
    command,
    said,
    // Looks at the last line alone, so it has to be called before the keeper says anything more.
    hears: (line: string) => vi.waitFor(() => expect(said.at(-1)).toContain(line), 60_000),
    ends: new Promise(resolve => command.once('close', resolve)),
    pass: (seconds: number) => void command.stdin.write('.'.repeat(seconds)),
  };
}

it.concurrent('brings the game back, whatever has ended it, until it is told to end', async ({ onTestFinished }) => {
  const { folder } = runningBackend(onTestFinished);
  // Each start adds a byte to a file, and its length tells which start this is. 1 to 5 answer and
  // are killed, 6 ends before it has answered, and from 7 on the game answers once and then loops.
  // In that loop its SIGINT handler gets no turn, so nothing but force ends it.
  const game = `
    const { appendFileSync, readFileSync } = require('fs');
    appendFileSync('${folder}/starts', '.');
    const start = readFileSync('${folder}/starts').length;
    if (start === 6) process.exit(3);
    process.send('answers', () => {
      if (start < 6) process.kill(process.pid, 'SIGKILL');
      console.log('Start ' + start);
      process.on('SIGINT', () => process.exit());
      for (;;);
    });
  `;
  const { command, said, hears, ends, pass } = keeperOf(game, onTestFinished);
  await hears('The game has ended 5 times within a minute. It tries again in a minute.');
  // A whole minute has to pass before the sixth start, which fails in its own way and costs
  // another minute.
  pass(60);
  await hears('The game could not start. It tries again in a minute.');
  pass(60);
  await hears('Start 7');
  // One second short of the 30 that a game may be silent. The real half second after it gives a
  // keeper that acts too early the time to show it.
  pass(29);
  await new Promise(resolve => setTimeout(resolve, 500));
  expect(said.at(-1)).toBe('Start 7');
  pass(1);
  await hears('Start 8');
  // Start 8 stands still too and cannot obey. After five more seconds the keeper uses force, and
  // still ends with 0, because it was told to end.
  command.kill('SIGINT');
  await new Promise(resolve => setTimeout(resolve, 500));
  pass(5);
  expect(await ends).toBe(0);
  const again = 'The game has ended. It starts again.';
  const byForce = 'The game stands still, and is ended by force.';
  // Five ends give four quick restarts, as the fifth leads to the pause. The lines about pauses
  // are left out, having been awaited above.
  expect(said.filter(line => !line.endsWith('in a minute.'))).toEqual([
    ...[again, again, again, again],
    ...['Start 7', byForce, again, 'Start 8', byForce],
  ]);
});

it.concurrent('tries again where it could not even begin', async ({ onTestFinished }) => {
  const node = join(runningBackend(onTestFinished).folder, 'node');
  // The game is started through this link and deletes it before it aborts. The next start then
  // finds no program to run, which is a failure before any process exists.
  symlinkSync(process.execPath, node);
  const game = `process.send('answers', () => { require('fs').unlinkSync('${node}'); process.abort(); })`;
  const { command, hears, ends } = keeperOf(game, onTestFinished, node);
  await hears('The game could not start. It tries again in a minute.');
  command.kill('SIGINT');
  expect(await ends).toBe(0);
});

it.concurrent('leaves the game alone as long as it answers', async ({ onTestFinished }) => {
  const { folder } = runningBackend(onTestFinished);
  // The real backend, at a port that the system chooses and with its data in the test's folder.
  const game = `Object.assign(process.env, { PORT: 0, DATA_DIR: '${folder}/data' }); import('./backend/main.ts');`;
  const { command, said, hears, ends, pass } = keeperOf(game, onTestFinished);
  await hears('http:');
  // 36 seconds pass in all, more than the 30 after which a silent game is ended. The real two
  // seconds after each part give the game time to answer.
  for (let part = 0; part < 3; part++) {
    pass(12);
    await new Promise(resolve => setTimeout(resolve, 2_000));
  }
  command.kill('SIGINT');
  expect(await ends).toBe(0);
  // The line with the address is the only one: no restart and no force.
  expect(said).toHaveLength(1);
});

// Each row has a small game, the code with which the keeper must end, and for the last two the
// line at which it is told to. The first two games end by themselves. The 3 shows that the keeper
// passes on the code of a game that never got going.
it.concurrent.for([
  ['stays away if it has never answered', 'process.exit(3)', 3],
  ['stays away if it was told to end', 'process.send("answers", () => process.exit())', 0],
  ['can be ended while it waits', 'process.send("answers", () => process.abort())', 0, 'in a minute'],
  ['can be ended while it starts', 'console.log("It reads"); for (;;);', 0, 'It reads'],
] as const)('%s', async ([, game, code, isToldToEndAt], { onTestFinished }) => {
  const { command, hears, ends } = keeperOf(game, onTestFinished);
  if (isToldToEndAt) {
    await hears(isToldToEndAt);
    command.kill('SIGINT');
  }
  expect(await ends).toBe(code);
});
