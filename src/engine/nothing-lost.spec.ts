/** The app may end at any moment: all memory is gone then, and only what was written is left. */
import kestrine from '../../content/documents/kestrine-1.json';
import { DecisionOption, Scene, SceneInfo } from './story-format';
import { aScene, asks, says, sceneOf, to, when } from './testing/tiny-stories';
import { Played, Shelf, StoryPlayer } from './testing/story-player';

/** Every line and answer counts itself. */
function counting(scene: Scene): Scene {
  const count = (id: string) => ({ key: `said_${scene.info.i}_${id}`, val: '+1' });
  return {
    ...scene,
    messages: scene.messages.map(message => {
      if (!message.d) return { ...message, vars: [...(message.vars ?? []), count(message.i)] };
      const options = message.p as DecisionOption[];
      return {
        ...message,
        p: options.map(option => ({ ...option, vars: [...(option.vars ?? []), count(message.i)] })),
      };
    }),
  };
}

async function withoutTimes(played: Promise<Played>) {
  const { said, variables } = await played;
  return { said: said.map(({ by, text }) => `${by}: ${text}`), variables };
}

/** Ends the app once after its first write, once after its second, ... and compares what came of it. */
async function expectSameHoweverItEnds(shelf: Shelf, play: (player: StoryPlayer) => Promise<Played>) {
  const undisturbed = new StoryPlayer(shelf);
  const expected = await withoutTimes(play(undisturbed));
  expect(Object.entries(expected.variables).filter(([key, value]) => key.startsWith('said_') && value !== 1)).toEqual(
    [],
  );
  for (let writes = 0; writes <= undisturbed.writes; writes++) {
    const player = new StoryPlayer(shelf);
    player.endAppAfter(writes);
    expect(await withoutTimes(play(player)), `ended after write ${writes}`).toEqual(expected);
  }
  return expected;
}

describe('a story whose app ends after any write', () => {
  it('goes on where it was, read from its first line to its last', { timeout: 60_000 }, async () => {
    const scene = kestrine['cugc/echoes/echoes/kst/echoes/kst_goodnight/langs/EN'] as unknown as Scene;
    const choices = scene.messages.filter(({ d }) => d).map(() => 0);
    const shelf = { scenes: [counting(scene)] };
    const played = await expectSameHoweverItEnds(shelf, player => player.play('kst_goodnight', choices));
    expect(played.variables).toMatchObject({ ech_kst_goodnight_cmp: true });
  });

  it('goes on where it was while nobody reads it', async () => {
    const scene = aScene(
      says('Ring', { s: true, p: 5, n: [to('m3'), to('m4')] }),
      says('Knock', { s: true, p: 60, n: [to('m4')] }),
      says('Anybody?', { p: 30, n: [to('end')] }),
      says('Then not.', { p: 600 }),
      says('Bye', { p: 1440 }),
    );
    const days = 3 * 24 * 3_600_000;
    await expectSameHoweverItEnds({ scenes: [counting(scene)] }, player => player.playUnread('tale', days));
  });

  it('goes on where it was from scene to scene', async () => {
    const storyboard = { info: { i: 'lake', epi: true }, scenes: [] as SceneInfo[] };
    const scenes = [
      sceneOf(
        { i: 'lake_1', stb: 'lake', n: [to('lake_2', when('way', 'left')), to('end', when('way', 'right'))] },
        asks({ Left: { vars: [{ key: 'way', val: 'left' }] } }),
      ),
      sceneOf({ i: 'lake_2', stb: 'lake', n: [to('lake_3')] }, says('One'), asks({ Two: 'm3' }), says('Three')),
      sceneOf({ i: 'lake_3', stb: 'lake', n: [to('end')] }, says('Four')),
    ].map(counting);
    storyboard.scenes = scenes.map(({ info }) => info);
    const played = await expectSameHoweverItEnds({ scenes, storyboards: [storyboard] }, player =>
      player.play('lake_1', ['Left', 'Two']),
    );
    expect(played.variables).toMatchObject({ lake_cmp: true, scn_lake_3_cmp: true });
  });
});
