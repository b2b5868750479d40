/** Measures the engine after a year of daily play. Run by `tools/bench/engine.ts`. */
import { vi } from 'vitest';
import { testBackend } from '../../testing/backend';
import { Scene } from '../story-format';
import { feedService } from './feed-reader';
import { StoryPlayer } from './story-player';
import { says, sceneOf } from './tiny-stories';

const SCENES = 3_000;
const LINES = 33;
const MISSED = 600;
const TICKS = 1_000;
const BEATS = 2_000;
const LISTS = 20;

// Taken before the clock is replaced.
const now = performance.now.bind(performance);

/**
 * Awaiting the result lets synchronous and asynchronous work be timed alike, in milliseconds of
 * real time even while the players' mocked clock stands still.
 */
async function time(work: () => unknown): Promise<number> {
  const start = now();
  await work();
  return now() - start;
}

function print(what: string, figure: string): void {
  process.stdout.write(`${what.padEnd(60)} ${figure}\n`);
}

function sceneWith(id: string, lines: number): Scene {
  const t = 'Somebody has left a light on in the boathouse again.';
  const vars = (line: number) => (line % 5 ? [] : [{ key: `seen_${line % 50}`, val: true }]);
  return sceneOf({ i: id }, ...Array.from({ length: lines }, (_, line) => says(t, { p: 1, vars: vars(line) })));
}

/** Scenes that were read to their end, as the store keeps them. */
async function aYearOfPlay(more: readonly Scene[]): Promise<StoryPlayer> {
  const player = new StoryPlayer({ scenes: [sceneWith('beat', LINES), ...more] });
  await player.play('beat');
  // One scene is played for real, and its stored form then serves as the pattern for all the
  // copies.
  const [scene, registry] = ['scn_beat', 'echReg'].map(key => player.stored.get(key) as string);
  const [entry] = JSON.parse(registry);
  const entries = Array.from({ length: SCENES }, (_, index) => ({ ...entry, i: `beat_${index}` }));
  // The quotes in the search limit the replacement to JSON strings that are exactly the id, such
  // as the `scn` of each message.
  for (const { i } of entries) player.stored.set(`scn_${i}`, scene.replaceAll('"beat"', `"${i}"`));
  player.stored.set('echReg', JSON.stringify(entries));
  return player;
}

it('measures', { timeout: 100_000 }, async () => {
  const scenes = Array.from({ length: 330 }, (_, index) => sceneWith(`tale_${index}`, LINES));
  const player = await aYearOfPlay([...scenes, sceneWith('long', 10_000)]);
  const ready = await time(async () => {
    // The restart hands the edited store to a new app, so the registry has to be loaded from
    // there.
    player.restartApp();
    await player.engine.loadEchoesRegistry();
  });
  print('a year of play, until the engine is ready', `${ready.toFixed(0)} ms`);

  const start = async (some: readonly Scene[]) => {
    for (const { info } of some) await player.engine.startScene(info.i);
  };
  // `queued` goes into the labels only: the caller must have started the scenes that make up that
  // number, those of `reader` among them.
  const measureQueue = async (queued: number, reader: readonly Scene[]) => {
    const ticks = await time(async () => {
      for (let tick = 0; tick < TICKS; tick++) await player.engine.QUE_work();
    });
    const lines = reader.flatMap(({ messages }) => messages);
    const delivered = await time(async () => {
      for (const { scn, i } of lines) await player.engine.MSG_receive(scn, i, Date.now());
    });
    // Milliseconds become microseconds: 50 ms for 1,000 ticks print as 50.0 µs.
    print(`${queued} lines wait: a tick of the worker`, `${((ticks / TICKS) * 1000).toFixed(1)} µs`);
    print(`${queued} lines wait: delivered`, `${((lines.length / delivered) * 1000).toFixed(0)} lines a second`);
  };
  await start(scenes.slice(0, 10));
  await measureQueue(10 * LINES, scenes.slice(0, 10));
  await start(scenes.slice(10));
  // The first ten scenes have been delivered by now, so 320 of the 330 still wait, which makes
  // 10,560 lines.
  await measureQueue(320 * LINES, scenes.slice(10, 20));

  // Only the id of this empty scene is used; the 10,000 lines come from the scene of that id in
  // the store.
  const planned = await time(() => start([sceneWith('long', 0)]));
  print('planned', `${((10_000 / planned) * 1000).toFixed(0)} lines a second`);
  print('the registry of a year is written', `${(await time(() => player.wait(1000))).toFixed(1)} ms`);
});

/** A scene whose lines all came while the phone was off. */
it('measures catching up', { timeout: 100_000 }, async () => {
  const player = new StoryPlayer({ scenes: [sceneWith('missed', MISSED)] });
  await player.engine.startScene('missed');
  await player.wait(1_000);
  // Setting the time fires no timers, so a week passes with nothing delivered and a single call
  // finds every line overdue.
  vi.setSystemTime(Date.now() + 7 * 24 * 3_600_000);
  // Planning the scene has written to the store too, so only the difference counts.
  const before = player.bytes;
  const ms = await time(() => player.engine.QUE_work());
  if ((await player.engine.getCachedScene('missed'))!.messages.some(({ sent }) => !sent)) throw new Error('Lines lack');
  print(`${MISSED} lines came meanwhile: caught up`, `${ms.toFixed(0)} ms`);
  print(`${MISSED} lines came meanwhile: written`, `${((player.bytes - before) / 1e6).toFixed(1)} MB`);
});

it('measures feeds', async () => {
  const feed = 'cugc/feeds/feeds/tale';
  const beats = Array.from({ length: BEATS }, (_, step) => {
    const conds = [{ k: `left_${step % 50}`, v: false }];
    const beat = { prog: step, scn: `s${step}`, cid: `c${step % 20}`, txt: 'Good night, [username]!', conds };
    return [`${feed}/beats/b${step}`, beat];
  });
  const documents = { [feed]: { ty: 'feed', ugc: true, l: true }, ...Object.fromEntries(beats) };
  // Creating the player sets up the test bed from which `feedService` takes its service. Progress
  // stands at 2,000 and the beats end at 1,999, so all are behind.
  new StoryPlayer({ scenes: [], variables: { sys_prog_tale: BEATS }, providers: testBackend({ documents }).providers });
  // The first listing stays outside the measurement, which covers repeated ones only.
  await feedService().getFeed('tale');
  const lists = await time(async () => {
    for (let list = 0; list < LISTS; list++) await feedService().getFeed('tale');
  });
  print(`${BEATS} beats behind the player: listed`, `${(lists / LISTS).toFixed(1)} ms`);
});
