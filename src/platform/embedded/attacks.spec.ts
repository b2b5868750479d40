/** What bored visitors try: it is refused, costs little memory, and takes nothing from others. */
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { attackFrom, ATTACKS, comment, type Answers } from '../../../tools/attacks.ts';
import { newPlayer, type Player } from '../../../tools/player.ts';
import { runningBackend, type RunningBackend } from '../../testing/running-backend';

const MOST_MEMORY_MB = 2_000;
const TOO_MUCH_AT_ONCE = 'This is too much at once';

/**
 * Each attack counts its answers by their text, and these are the counts that must come back. The
 * key type demands an entry for each attack in `ATTACKS`, so a new one fails the type check
 * without its own. `expect.any(Number)` stands where the split isn't fixed, though that answer has
 * to occur. Fixed numbers show the limit: of 10,000 lists, 2,000 are watched and 8,000 are
 * refused.
 */
const EXPECTED: Record<keyof typeof ATTACKS, Answers> = {
  'merges into one large document 500 times in a request': { [TOO_MUCH_AT_ONCE]: 1 },
  'watches 100 times with 1 MB each': { watches: 100 },
  'watches 10,000 lists': { watches: 2_000, 'Too much is open at once': 8_000 },
  'writes 400 comments under one post': { done: 100, 'You have written enough here': 300 },
  'fills the own list of projects, and begins 20 more': { done: 60, projects: 20 },
  'watches 19,000 documents that hang on one, and changes it': { watches: 19_000 },
  'writes 5,000 times without an account, as another page each time': {
    done: expect.any(Number),
    'Too much comes from your network. Please try again in an hour.': expect.any(Number),
  },
  'begins 20 messages of 16 MB, and ends none': { 'cut off': expect.any(Number), 'left alone': expect.any(Number) },
  'makes 400 accounts': {
    done: expect.any(Number),
    'There were too many attempts. Please wait for a while.': expect.any(Number),
  },
  'opens the app 300 times at once': { 'status 200': 300 },
  'guesses 5,000 coupon codes': { 'status 200': 30, 'status 429': 4_970 },
  // Where the disk has little room, that is soon too much for one address.
  'publishes 20 MB in one language after the other': expect.objectContaining({ done: expect.any(Number) }),
  'writes 4,000 empty documents with long paths, and is refused 1,040 with longer ones': {
    done: 40,
    'Not a valid path': 1_040,
  },
  'lets 250 players search a long list, each over a new connection every time': { searches: 375 },
  'packs 300 messages of 16 MB into 16 KB each': { 'nothing is unpacked': 1 },
  'writes 15,000 comments from each of three accounts': { done: 450 },
  'deletes an account with 49,000 documents': { done: 98, deleted: 1 },
  'asks for a photo of 5 MB 300 times over one line, and over 200 lines, and takes up none': {
    'cut off': expect.any(Number),
    'status 200': expect.any(Number),
  },
  'changes the own name 300 times while 50 phones watch 95,000 documents': { done: 300 },
  'changes 1,000 documents of a list that 50 phones watch 95,000 times': { done: 2 },
  'sends long forms over 1,000 lines, and asks for long addresses over 1,000 more': {
    'status 200': 1_000,
    'status 413': 1_000,
  },
  'packs 2,000 requests, or a form in 10,000 pieces, into one packet, over 1,000 lines': { 'cut off': 1_000 },
  'opens 400 sockets': { done: 300, 'Unexpected server response: 503': 100 },
  'asks for a photo of 5 MB over 60 lines from each of 8 addresses, and takes up none': { asked: 480 },
  'asks 1,000 times over each of 300 lines whether somebody is there': { asked: 300_000 },
};

it(
  'refuses what is too much, and keeps all that others write meanwhile',
  { timeout: 600_000 },
  async ({ onTestFinished }) => {
    const game = runningBackend(onTestFinished);
    game.write('app/index.html', '<script src="main.js"></script>');
    game.write('app/main.js', 'x'.repeat(1_000_000));
    const address = await startAt(game, { DIST: join(game.folder, 'app') });
    const player = await newPlayer(address);
    // Ordinary writes go on in the background from here, through the attacks.
    const written = writing(player);
    for (const [number, [what, attack]] of Object.entries(ATTACKS).entries()) {
      // The name stands on both sides so that a failure shows which attack it was.
      expect({ [what]: await attack(address, attackFrom(number)) }).toEqual({ [what]: EXPECTED[what] });
      expect(memoryOf(game), what).toBeLessThan(MOST_MEMORY_MB);
    }
    // Stops the writing and waits for its last answer before the process is killed, so that no
    // write is still under way.
    const confirmed = await written();
    await game.kill();
    // Reads with the old session from a freshly started backend, so what is found has come from
    // the disk and not from memory.
    const found = await readAll(await newPlayer(await startAt(game), '', undefined, player.session), player.uid);
    expect(confirmed.filter(id => !found.has(id))).toEqual([]);
  },
);

it('confirms nothing that a full disk has not taken, and can still be read', async ({ onTestFinished, skip }) => {
  const game = runningBackend(onTestFinished);
  const disk = join(game.folder, 'data');
  mkdirSync(disk);
  // Lays a file system of 4 MB over the data folder. Mounting needs rights that a usual account
  // lacks, hence the skip.
  const mounted = spawnSync('mount', ['-t', 'tmpfs', '-o', 'size=4m', 'tmpfs', disk]);
  if (mounted.status !== 0) return skip('Only the system’s administrator can make a small disk.');
  onTestFinished(() => void spawnSync('umount', ['-l', disk]));

  const player = await newPlayer(await startAt(game));
  const warning = new Promise(resolve => game.process!.stderr!.once('data', resolve));
  // Awaited before the many writes begin, so the size of the disk has to set off the warning, not
  // the filling below.
  expect(String(await warning)).toMatch(/^The disk gets full: \d MB are left/);
  // Each sets a job going, and the last ones find no room.
  const write = (n: number) => {
    const path = ['socials2_comments', `${player.uid}_${n}`];
    const data = comment(player, n, `goose${n}`);
    // Every fifth write also sends a comment whose answer nobody checks. The empty `catch` keeps
    // its refusal from surfacing as an unhandled error.
    if (n % 5 === 0) player.ask({ ask: 'write', writes: [{ type: 'set', path, data }] }).catch(() => {});
    return set(player, `${n}`, text);
  };
  // 1,000 texts of 10,000 letters make about 10 MB, more than twice what the disk holds, so some
  // must be refused.
  const text = 'x'.repeat(10_000);
  // `allSettled` waits for refused writes too, where `Promise.all` would give up at the first one.
  const answers = await Promise.allSettled(Array.from({ length: 1_000 }, (_, n) => write(n).then(() => `${n}`)));
  const confirmed = answers.flatMap(answer => (answer.status === 'fulfilled' ? [answer.value] : []));
  expect(confirmed.length).toBeGreaterThan(50);
  expect(confirmed.length).toBeLessThan(1_000);
  const reasons = new Set(answers.flatMap(answer => (answer.status === 'rejected' ? [answer.reason.message] : [])));
  expect([...reasons]).toEqual(['The game has no room left, and has saved nothing']);
  // Both ways must match: a confirmed write has to be there, and a refused one must not be. `sort`
  // also changes `confirmed` itself, which the comparison after the restart relies on.
  expect([...(await readAll(player, player.uid))].sort()).toEqual(confirmed.sort());

  await game.kill();
  const again = await newPlayer(await startAt(game), '', undefined, player.session);
  expect([...(await readAll(again, player.uid))].sort()).toEqual(confirmed);
});

/** Only over this address do attacks come from another one. */
async function startAt(game: RunningBackend, settings?: Record<string, string>): Promise<string> {
  return (await game.startAt(settings)).replace('localhost', '127.0.0.1');
}

/** Writes until it is asked for what was confirmed. */
function writing(player: Player): () => Promise<string[]> {
  const confirmed: string[] = [];
  let isOver = false;
  // An id is noted only after its write was answered, so the list never claims more than the
  // backend confirmed.
  const work = (async () => {
    for (let n = 0; !isOver; n++) {
      await set(player, `${n}`, n);
      confirmed.push(`${n}`);
      await new Promise(resolve => setTimeout(resolve, 50));
    }
  })();
  // Raising the flag lets the current turn end by itself, and waiting for `work` brings its last
  // id into the list.
  return async () => {
    isOver = true;
    await work;
    return confirmed;
  };
}

const set = (player: Player, id: string, v: unknown) =>
  player.ask({ ask: 'write', writes: [{ type: 'set', path: ['sync', player.uid, 'vars_s', id], data: { v } }] });

async function readAll(player: Player, uid: string): Promise<Set<string>> {
  const found = (await player.ask({ ask: 'list', path: ['sync', uid, 'vars_s'], query: {} })) as { id: string }[];
  return new Set(found.map(({ id }) => id));
}

/** Nothing where the system does not tell it. */
function memoryOf({ process }: RunningBackend): number {
  try {
    // Linux gives `VmRSS`, the memory held in RAM, in kB, and 1,024 of them make one MB: 512,000
    // becomes 500.
    return Number(/VmRSS:\s+(\d+)/.exec(readFileSync(`/proc/${process!.pid}/status`, 'utf8'))![1]) / 1024;
  } catch {
    // With 0 the memory check passes on systems without `/proc`, and the rest of the test still
    // runs.
    return 0;
  }
}
