/*
 * Plays short scenes to their last line, restarts the app and reads from the stored variables
 * which ends were made up for. A scene completes once nothing in it waits or asks; an open
 * decision or a newer run of its feed keeps it open.
 */
import { TestBed } from '@angular/core/testing';
import { SentAnswer } from './sent-answer';
import { StoryPlayer } from './testing/story-player';
import { asks, BEN, says, sceneOf, to } from './testing/tiny-stories';
import { DecisionOption } from './story-format';

/** The last line has come, and then the app ends. */
async function endWith(player: StoryPlayer, sceneId: string): Promise<void> {
  await player.engine.startScene(sceneId);
  await player.wait(10_000);
  player.restartApp();
  await player.wait(1_000);
}

it('lets the next scene of a story begin though the app has ended right behind the last line', async () => {
  const scenes = [
    sceneOf({ i: 'lake_1', stb: 'lake', n: [to('lake_2')] }, says('One')),
    sceneOf({ i: 'lake_2', stb: 'lake', sc: BEN, n: [to('end')] }, says('Two?'), asks({ Yes: 'end' })),
  ];
  const info = { i: 'lake', epi: true, ugc: true };
  const player = new StoryPlayer({ scenes, storyboards: [{ info, scenes: scenes.map(scene => scene.info) }] });
  await player.engine.loadStoryboardsRegistry();
  // The entry must be marked running, as scenes of other storyboards are not looked at, and it is
  // written at once so that it outlasts the restart.
  player.engine.storyboardsRegistry.push({ ...info, started: true, running: true, touched: 0 });
  await player.engine.immediatelyStoreStoryboardsRegistry();
  await endWith(player, 'lake_1');
  await endWith(player, 'lake_2');
  expect(player.said.map(({ text }) => text)).toEqual(['One', 'Two?']);
  expect((await player.played()).variables).toMatchObject({ scn_lake_1_cmp: true, scn_lake_2_std: true });
  // The question of lake_2 is still unanswered, so its end must not be marked.
  expect(await player.varias.getVariable('scn_lake_2_cmp')).toBeNull();
});

it.each([
  ['as it was read', 0, true],
  ['not if the feed was begun anew since', 1, null],
])('completes a beat of a feed, %s', async (_, run, isComplete) => {
  const player = new StoryPlayer({ scenes: [sceneOf({ i: 'beat', feed: 'kst' }, says('Bye'))] });
  await player.engine.startScene('beat');
  // The beat began before this was set and so belongs to run 0: with 0 it matches and is
  // completed, with 1 it is passed over and no mark is written.
  await player.varias.setVariable('sys_run_kst', run);
  await endWith(player, 'beat');
  expect(await player.varias.getVariable('ech_beat_cmp')).toBe(isComplete);
});

it('completes a scene with the answer in whose instant the app has ended', async () => {
  const player = new StoryPlayer({ scenes: [sceneOf({ i: 'beat' }, says('Bye?'), asks({ Bye: 'end' }))] });
  await player.engine.startScene('beat');
  await player.wait(10_000);
  const { info, messages } = (await player.engine.getCachedScene('beat'))!;
  const [option] = messages[1].p as DecisionOption[];
  const { i: sceneId, startedAt } = info;
  // Only the note of the answer exists, the scene itself still asks; after the restart the end can
  // come from this note alone.
  TestBed.inject(SentAnswer).note({ sceneId, startedAt, decisionId: 'm2', option, position: 0 });
  player.restartApp();
  await player.wait(1_000);
  expect(await player.varias.getVariable('ech_beat_cmp')).toBe(true);
});
