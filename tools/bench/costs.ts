/**
 * What a stranger's requests cost: every shape that a value can have, in every place that takes one, at several sizes. Prints each
 * that keeps the backend's own thread busy for half a second or longer while somebody else waits for one answer; a busy machine
 * changes little of that.
 *
 * `ONLY='a condition' npm run bench -- costs` tries only what has these words in its name. `npm run bench -- costs --crowd` prints
 * instead how much memory each shape takes at most when 280 lines without an account say it at once.
 */
import { MOST_SCENES } from '../../src/studio/model/showcase-chats.ts';
import { attackedBackend, type AttackedBackend } from '../attacked-backend.ts';
import { ADDRESSES, CALLS, PLACES, REQUESTS, SEARCHES, SET_GOING, VALUE } from '../places.ts';
import { openSocket } from '../player.ts';
import { fill, SHAPES } from '../shapes.ts';
import { Stranger } from '../stranger.ts';

const { ONLY = '', MS = '500' } = process.env;
const SIZES = [15e6, 4e6, 0.98e6, 9_000];
/** How large documents are, and how many of them at most. */
const STORED = [
  [150, 40_000],
  [3_000, 6_000],
  [100_000, 200],
  [0.98e6, 40],
] as const;
/** Fewer where so many are refused. */
const AT_ONCE = [500, 100, 30, 10, 3];
/** Who has worked no more than this between two looks has nothing left to do but to answer the player. */
const IDLE_MS = 80;
const LOOKS_EVERY_MS = 200;

/** Together they make one message, as long as those may be that come without an account. */
const FIRST_LETTERS = 20_000;
const LETTERS_OF_CROWD = [950_000, 500_000];

if (process.argv.includes('--crowd')) {
  for (const shape of Object.keys(SHAPES)) for (const letters of LETTERS_OF_CROWD) await sendFromAll(shape, letters);
  process.exit();
}
const game = await attackedBackend();
let tried = 0;
let slow = 0;
for (const shape of Object.keys(SHAPES)) {
  await askWith(shape, PLACES, SIZES);
  await askWith(shape, CALLS, [3_000]);
  await visitWith(shape);
  await storeAndAsk(shape);
  await setGoing(shape);
  console.log(`${shape}: ${tried} tried so far, of which ${slow} take ${MS} ms or more`);
}
game.end();
process.exit();

async function askWith(shape: string, places: typeof PLACES, sizes: readonly number[]): Promise<void> {
  for (const [place, toQuestion] of Object.entries(places)) {
    const stranger = new Stranger(game.address);
    for (const letters of sizes) {
      await attempt(`${place}: ${shape}, ${sizeOf(letters)}`, async () => {
        await stranger.ask(toQuestion(await stranger.home()), SHAPES[shape](letters));
      });
    }
    await stranger.leave();
  }
}

async function visitWith(shape: string): Promise<void> {
  const stranger = new Stranger(game.address);
  for (const [place, [address, body]] of Object.entries(ADDRESSES)) {
    for (const letters of [90_000, 9_000]) {
      const fill = (text: string) => text.replace(VALUE, () => encodeURIComponent(SHAPES[shape](letters)));
      await attempt(`${place}: ${shape}, ${sizeOf(letters)}`, () => stranger.visit(fill(address), body && fill(body)));
    }
  }
}

async function storeAndAsk(shape: string): Promise<void> {
  for (const [letters, most] of STORED) {
    if (!`stored ${shape}`.includes(ONLY)) continue;
    const stranger = new Stranger(game.address);
    const { folder } = await stranger.home();
    const stored = await stranger.store(most, n => [[...folder, `${n}`], { v: VALUE }], SHAPES[shape](letters));
    const name = `stored ${shape}, ${stored.length} of ${sizeOf(letters)}`;
    for (const [how, toQuestion] of Object.entries(SEARCHES))
      await attempt(`${name}, ${how}`, () => stranger.ask(toQuestion(folder)));
    for (const [how, toQuestion] of Object.entries(REQUESTS)) {
      for (const count of AT_ONCE) {
        const some = stored.slice(0, count);
        if (some.length === count)
          await attempt(`${name}, ${how}, ${count} at once`, () => stranger.ask(toQuestion(some)));
      }
    }
    await stranger.leave();
  }
}

async function setGoing(shape: string): Promise<void> {
  for (const [what, { each, then }] of Object.entries(SET_GOING)) {
    for (const [letters, mostStored] of STORED) {
      // A story of more scenes is not released.
      const most = Math.min(mostStored, MOST_SCENES);
      await attempt(`${what}: ${shape}, ${most} of ${sizeOf(letters)}`, async () => {
        const stranger = new Stranger(game.address);
        const home = await stranger.home();
        const value = SHAPES[shape](letters);
        if (each) await stranger.store(most, n => each(home, n), value);
        const rest = then?.(home) ?? [];
        await stranger.store(rest.length, n => rest[n], value);
        await idle(game);
        await stranger.leave();
      });
    }
  }
}

async function attempt(name: string, work: () => Promise<unknown>): Promise<void> {
  if (!name.includes(ONLY) || game.hasEnded()) return;
  tried++;
  await game.longestWait();
  await work();
  const { ms, busyMs } = await game.longestWait();
  if (game.hasEnded()) console.log(`THE GAME HAS ENDED: ${name}`);
  if (busyMs < Number(MS)) return;
  slow++;
  console.log(`${busyMs.toFixed(0).padStart(6)} ms  ${name} (others waited ${ms.toFixed(0)} ms)`);
}

async function sendFromAll(shape: string, letters: number): Promise<void> {
  const name = `${shape}, ${sizeOf(letters)}`;
  if (!name.includes(ONLY)) return;
  const game = await attackedBackend();
  // What follows the small questions has to wait.
  const questions = fill(FIRST_LETTERS, n => `{"id":${n + 1},"ask":"count","path":["contexts"],"query":{}}`);
  const message = `[${questions},{"id":0,"ask":"x","v":${SHAPES[shape](letters)}}]`;
  const lines = await Promise.all(Array.from({ length: 280 }, () => openSocket(game.address, '127.0.0.2')));
  for (const line of lines) line.send(message);
  let mostMb = 0;
  await idle(game, () => (mostMb = Math.max(mostMb, game.memoryMb())));
  const { ms } = await game.longestWait();
  const end = game.hasEnded() ? ', THE GAME HAS ENDED' : '';
  console.log(`${mostMb.toFixed(0).padStart(6)} MB  ${name} (others waited ${ms.toFixed(0)} ms${end})`);
  for (const line of lines) line.terminate();
  game.end();
}

/** Until a backend has done all that was set going. */
async function idle(game: AttackedBackend, meanwhile = () => {}): Promise<void> {
  for (let worked = game.workedMs(), before = -Infinity; worked - before > IDLE_MS && !game.hasEnded();) {
    await new Promise(resolve => setTimeout(resolve, LOOKS_EVERY_MS));
    meanwhile();
    [before, worked] = [worked, game.workedMs()];
  }
}

function sizeOf(letters: number): string {
  return letters < 1e5 ? `${letters / 1e3} kB` : `${letters / 1e6} MB`;
}
