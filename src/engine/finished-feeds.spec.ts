/*
 * Plays a community feed of two short chats through the story player and checks when FinishedFeeds
 * calls the feed finished. The documents in memory hold the feed, its two beats and their scenes;
 * the second beat bears the end mark. Each test builds its own player through reader(), some with
 * variables that put the first chat behind it, and then asks isFinished() before and after the
 * step that matters. Where counting matters, the telemetry calls that the player recorded are
 * looked at too.
 */
import { TestBed } from '@angular/core/testing';
import { testBackend } from '../testing/backend';
import { FinishedFeeds } from './finished-feeds';
import { feedService, openBeat, restartFeed, rowsOf } from './testing/feed-reader';
import { StoryPlayer } from './testing/story-player';
import { asks, says, sceneOf } from './testing/tiny-stories';

const folder = 'cugc/feeds/feeds/pier';
const chat = (i: string) => sceneOf({ i }, says('Ready?'), asks({ Yes: 'end' }));
const DOCUMENTS = {
  [folder]: { ty: 'feed', ugc: true, l: true, lang: 'EN' },
  [`${folder}/beats/1`]: { i: '1', prog: 100, prj: 'pier', scn: 'one' },
  [`${folder}/beats/2`]: { i: '2', prog: 200, prj: 'pier', scn: 'two', end: true },
  [`${folder}/scenes/one/langs/EN`]: chat('one'),
  [`${folder}/scenes/two/langs/EN`]: chat('two'),
};

async function reader(variables = {}) {
  const { providers } = testBackend({ documents: DOCUMENTS });
  const player = new StoryPlayer({ scenes: [], variables, providers });
  const open = async () => {
    await feedService().getFeed('pier', true);
    // The feed has to be loaded first, since rowsOf reads its rows without waiting. With BEGUN the
    // upcoming row is the second beat, so this gives 'pier_two'.
    return openBeat(
      player,
      'pier',
      rowsOf('pier').find(({ upcoming }) => upcoming)!,
    );
  };
  // Asks anew on each call and evaluates the answer at once, so a result never stems from an
  // earlier state.
  const isFinished = async () => (await TestBed.inject(FinishedFeeds).whether('pier', true))!();
  const counted = () => player.calls.filter(([name, kind]) => name === 'telemetry.cugcOnce' && kind === 'complete');
  return { player, open, isFinished, counted };
}

/** The first chat was read. */
const BEGUN = { sys_prog_pier: 100, ech_pier_one_std: true, ech_pier_one_cmp: true };

it('is finished and counted once its last chat has ended, and not before, also when it is begun anew', async () => {
  const { player, open, isFinished, counted } = await reader();
  const read = async () => {
    const told: boolean[] = [];
    for (const id of ['pier_one', 'pier_two']) {
      expect(await open()).toBe(id);
      told.push(await isFinished());
      await player.read(id, () => 'Yes');
      told.push(await isFinished());
    }
    return told;
  };
  // Two values per chat, before and after reading it: only the fourth, after 'pier_two', is true.
  expect(await read()).toEqual([false, false, false, true]);
  expect(counted()).toEqual([['telemetry.cugcOnce', 'complete', 'pier']]);

  await restartFeed(player, 'pier');
  expect(await read()).toEqual([false, false, false, true]);
});

it('is finished though the app has ended in the instant of the last line', async () => {
  const { player, open, isFinished, counted } = await reader(BEGUN);
  const { messages } = (await player.engine.getCachedScene(await open()))!;
  await player.wait(10_000);
  const [option] = messages[1].p as never[];
  // No time passes between the answer and the next check, so the scene's end is still outstanding
  // when the app restarts.
  await player.engine.MSG_send('pier_two', 'm2', option, 0);
  expect(await isFinished()).toBe(false);
  player.restartApp();
  await player.wait(1_000);
  expect([await isFinished(), counted().length]).toEqual([true, 1]);
});

it('is finished once its end was read on another phone', async () => {
  const { player, open, isFinished } = await reader(BEGUN);
  await open();
  expect(await isFinished()).toBe(false);
  // Sets only the variable that marks the chat as complete; its decision stays unanswered on this
  // device.
  await player.varias.keepHere('ech_pier_two_cmp', true);
  expect(await isFinished()).toBe(true);
});

it('is open again while its last chat is read anew', async () => {
  const { player, open, isFinished } = await reader(BEGUN);
  await player.read(await open(), () => 'Yes');
  await player.engine.openCommunityEcho({ feedId: 'pier', sceneId: 'two' });
  expect(await isFinished()).toBe(false);
  await player.read('pier_two', () => 'Yes');
  expect(await isFinished()).toBe(true);
});

it('is not finished where the last chat did not open, whatever an earlier release has noted', async () => {
  // The later 200 replaces the 100 from BEGUN, so progress stands at the last beat although no
  // variable of 'pier_two' exists.
  const { isFinished } = await reader({ ...BEGUN, sys_prog_pier: 200, sys_ugc_end_pier: true });
  expect(await isFinished()).toBe(false);
});
