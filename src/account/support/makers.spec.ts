/** Those who run the game, at the other end of the letters. */
import { ChildProcess, execFile, spawn } from 'node:child_process';
import { mkdtempSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { OPTIONS } from '../../../backend/makers/options.js';
import { newPlayer, type Player } from '../../../tools/player.ts';
import { SupportThread, threadOf } from './thread';

/**
 * One server runs for the whole file, so letters that one test writes are still there for the
 * next.
 */
let folder: string;
let running: ChildProcess;
let address: string;

// Port 0 leaves the choice of a free port to the system, so the address is only known from what
// the server prints. The first output has to contain it, and waiting for that also keeps the tests
// from asking before the server is up.
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'larkmoor-'));
  const env = { ...process.env, PORT: '0', DATA_DIR: folder };
  running = spawn(process.execPath, ['backend/main.ts'], { env });
  address = await new Promise(resolve =>
    running.stdout!.once('data', line => resolve(/http:\S*/.exec(String(line))![0])),
  );
});

afterAll(() => {
  running.kill();
  rmSync(folder, { recursive: true });
});

/** `npm run letters -- …`, and what it prints. */
const letters = (...words: string[]) => run(process.execPath, 'tools/makers.js', 'letters', ...words);

/**
 * The promise resolves even when the command fails, since the error is passed over and both
 * outputs are joined. That lets a test compare a refusal in the same way as a success. The folder
 * is the server's own, so both work on the same data.
 */
function run(command: string, ...words: string[]): Promise<string> {
  const env = { ...process.env, DATA_DIR: folder };
  return new Promise(resolve => execFile(command, words, { env }, (_, out, errors) => resolve((out + errors).trim())));
}

/**
 * Writes a whole thread in the player's name. The given fields come last and win over the
 * defaults, as lastIn: 2 does for the stranger.
 */
const write = ({ uid, ask }: Player, thread: object) =>
  ask({
    ask: 'write',
    writes: [{ type: 'set', path: threadOf(uid), data: { uid, st: 'open', lastIn: 1, ...thread } }],
  });

it('reads the letters and answers them while the game runs', async () => {
  expect(await letters()).toBe('No letter waits for an answer.');
  const player = await newPlayer(address);
  const stranger = await newPlayer(address);
  // The letter is dated an hour ahead, as from a phone whose clock is wrong. The answer must still
  // sort behind it, which is why its time is expected to be ahead + 1 and not the present.
  const ahead = Date.now() + 3_600_000;
  const imgs = ['/files/support/a/1_0.jpg?secret=s', 'https://elsewhere.example'];
  await write(player, { lang: 'de', msgs: [{ d: 'in', at: ahead, m: 'Hallo?\n\u001b[2JWeg!', imgs, src: 'comment' }] });
  // Turning this object into text or a number throws, because neither toString nor valueOf is a
  // function. One damaged thread must not keep the other letters from being listed.
  const odd = { toString: 1, valueOf: 1 };
  await write(stranger, { lastIn: 2, msgs: [null, 'lost', { at: odd, m: 'lost' }, { at: 1, m: odd }] });

  // The escape character is dropped, so that a letter cannot steer the terminal, and only the
  // harmless rest "[2J" is printed. A picture's path is completed with the server's address, while
  // an address elsewhere is left out.
  const waiting = await letters();
  expect(waiting).toContain(player.uid);
  expect(waiting).toContain(`from a comment\n    Hallo?\n    [2JWeg!\n    ${address}/files/support/a/1_0.jpg?secret=s`);
  for (const kept of ['\u001b', 'elsewhere']) expect(waiting).not.toContain(kept);

  expect(await letters(player.uid, 'Here', 'you are')).toBe('Put the answer into quotation marks.');
  expect(await letters(player.uid, '--tickets', '0.5')).toBe('--tickets is a whole number from 1 on.');
  expect(await letters(player.uid, '--ticket', '5')).toContain("Unknown option '--ticket'");
  expect(await letters('nobody', 'Hello')).toBe('No letter from nobody.');
  // The first eight characters of the uid are enough to name the player.
  expect(await letters(player.uid.slice(0, 8), 'Da sind wir.', '--tickets', '5')).toBe('Sent.');

  const thread = (await player.ask({ ask: 'get', path: threadOf(player.uid) })) as SupportThread;
  expect(thread).toMatchObject({ unread: true, st: 'answered' });
  expect(thread.msgs[1]).toMatchObject({ d: 'out', m: 'Da sind wir.', at: ahead + 1, gifts: [{ c: 'tickets', n: 5 }] });
  expect(await letters()).not.toContain(player.uid);
  // So the command itself has said to go on.
  expect(await letters('--after', player.uid)).toMatch(new RegExp(`From the start:\\n\\n${stranger.uid}`));
  expect(await letters(player.uid)).toContain('5 tickets, not taken yet');
  player.close();
  stranger.close();
});

it('does nothing where npm keeps an option for itself, and says how it is written', async () => {
  // Gives pairs of a task and one of its options, so an option added to OPTIONS is tested without
  // a change here.
  const calls = Object.entries(OPTIONS).flatMap(([task, options]) => Object.keys(options).map(name => [task, name]));
  const say = async ([task, name]: string[]) => {
    const said = await run('npm', 'run', task, 'somebody', `--${name}`);
    expect(said).toContain(`Write "--" before what you add: npm run ${task} -- … --${name}`);
  };
  // An option that starts with "no-" is tried as well, because npm reads that as switching the
  // rest of the name off.
  await Promise.all([...calls, ['entries', 'no-winner']].map(say));
});

it('lets nobody else in', async () => {
  const answer = await fetch(`${address}/makers/letters`, { method: 'POST', body: '[]' });
  expect(answer.status).toBe(403);
  // The mask picks the rights of the group and of others: 0o600 leaves 0, while 0o644 would leave
  // 0o044 and fail.
  expect(statSync(join(folder, 'makers.json')).mode & 0o077).toBe(0);
});
