/** The app may end at any moment: all memory is gone then, and only what was written is left. */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { shippedDocuments } from '../../content/compile';
import { SignalService } from '../shell/signal';
import { testBackend } from '../testing/backend';
import { DecisionOption, Scene, SceneInfo } from './story-format';
import { aScene, asks, says, sceneOf, to, when } from './testing/tiny-stories';
import { Played, Shelf, StoryPlayer } from './testing/story-player';

/** Every line and answer counts itself. */
function counting(scene: Scene): Scene {
  // The value '+1' adds to the counter, so a line that is said twice after a restart leaves 2
  // behind and one that is lost leaves no counter at all.
  const count = (id: string) => ({ key: `said_${scene.info.i}_${id}`, val: '+1' });
  return {
    ...scene,
    messages: scene.messages.map(message => {
      // A line counts itself in its own variables. A question has none that fit, so each of its
      // options gets the same counter under the id of the question: whichever is chosen, it comes
      // to 1.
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
  // A run that was interrupted may say its lines at other times, so only speaker, text and order
  // are compared, along with the variables.
  return { said: said.map(({ by, text }) => `${by}: ${text}`), variables };
}

/** Ends the app once after its first write, once after its second, ... and compares what came of it. */
async function expectSameHoweverItEnds(shelf: Shelf, play: (player: StoryPlayer) => Promise<Played>) {
  // This run has two uses: it gives the expected outcome, and its number of writes tells how many
  // interrupted runs are needed.
  const undisturbed = new StoryPlayer(shelf);
  const expected = await withoutTimes(play(undisturbed));
  // The reference must be right in itself, as a line said twice in every run would otherwise
  // compare as equal. The list holds the counters that are not 1, and it has to be empty.
  expect(Object.entries(expected.variables).filter(([key, value]) => key.startsWith('said_') && value !== 1)).toEqual(
    [],
  );
  // Both ends are included: with 3 writes there are four runs, ended after 0, 1, 2 and 3 of them.
  // The first ends before anything is stored, the last when all is.
  for (let writes = 0; writes <= undisturbed.writes; writes++) {
    const player = new StoryPlayer(shelf);
    player.endAppAfter(writes);
    expect(await withoutTimes(play(player)), `ended after write ${writes}`).toEqual(expected);
  }
  return expected;
}

describe('a story whose app ends after any write', () => {
  it('goes on where it was, read from its first line to its last', async () => {
    const scene = shippedDocuments()['cugc/echoes/echoes/kst/echoes/kst_goodnight/langs/EN'] as unknown as Scene;
    // One entry for each question of the scene, so that the list fits however many the shipped
    // document has.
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
    // The limit is 259,200,000 ms. It has to outlast the delays of all lines, since nobody is
    // there to move the story on.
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
    // The storyboard lists the very info objects of the counted scenes; counting copies a scene
    // but keeps its info.
    storyboard.scenes = scenes.map(({ info }) => info);
    // 'Left' sets way to left, which opens the path to lake_2 instead of the end, and 'Two' leads
    // on to the third line there. So both changes of scene are passed.
    const played = await expectSameHoweverItEnds({ scenes, storyboards: [storyboard] }, player =>
      player.play('lake_1', ['Left', 'Two']),
    );
    expect(played.variables).toMatchObject({ lake_cmp: true, scn_lake_3_cmp: true });
  });
});

describe('what a line sets going', () => {
  const DAY_MS = 24 * 3_600_000;
  const further = counting(sceneOf({ i: 'further', stb: 'lake', s: true }, says('Follow me'), says('Here', { p: 5 })));
  // One and the same scene lies where an echo is looked for and where a version of an episode
  // keeps its scenes, so all commands can expect the same lines.
  const documents = {
    'echoes_EN/further': further,
    'episodes_EN/lake': { i: 'lake', epi: true, v: 1, l: true },
    'episodes_EN/lake/versions/40/scenes/further': further,
  };
  const asking = (key: string, val: string) => aScene(says('Hi'), asks({ Go: { vars: [{ key, val }] } }));
  // Its code comes with the first episode, which takes real time.
  beforeAll(() => import('./storyboards'));

  const COMMANDS = [
    ['startEcho', 'further'],
    ['restartEcho', 'further'],
    ['scene', 'further'],
    ['startEpisode', 'lake'],
  ] as const;

  it.each(COMMANDS)('comes about once, whenever the app ends: %s', async (key, val) => {
    const scene = aScene(says('Hi'), says('Go', { vars: [{ key, val }] }));
    const shelf = { scenes: [scene], providers: testBackend({ documents }).providers };
    // Playing covers only the scene with the command. What it starts comes later by itself, so a
    // day goes by before the outcome is taken, and a second start would show as repeated lines.
    const { said } = await expectSameHoweverItEnds(shelf, async player => {
      await player.play('tale');
      await player.leaveAlone(DAY_MS);
      return player.played();
    });
    expect(said).toEqual(['Anna: Hi', 'Anna: Go', 'Anna: Follow me', 'Anna: Here']);
  });

  it.each(COMMANDS)('waits for the connection, also through a restart of the app: %s', async (key, val) => {
    const backend = testBackend({ documents });
    const player = new StoryPlayer({ scenes: [asking(key, val)], providers: backend.providers });
    // The service is looked up at every call and not kept, because the app is restarted in
    // between; the state is also told again after that restart.
    const connect = (connected: boolean) => (TestBed.inject(SignalService).connected = connected);
    await player.wait(10);
    backend.cut();
    connect(false);
    await player.play('tale', ['Go']);
    player.restartApp();
    await player.wait(10);
    connect(false);
    await player.wait(DAY_MS);
    // After a day without connection there are still only 'Hi' and 'Go': the command has neither
    // started anything nor been given up.
    expect(player.said).toHaveLength(2);

    backend.restore();
    // The first connection has to start the story. Losing it and getting it back must not start it
    // again, which the exact list of four lines below proves.
    for (const isOnline of [true, false, true]) {
      connect(isOnline);
      await player.wait(DAY_MS);
    }
    expect(player.said.map(({ text }) => text)).toEqual(['Hi', 'Go', 'Follow me', 'Here']);
    // A key that stayed would start the story once more at a later launch.
    expect([...player.stored.keys()].filter(stored => stored.includes('pending'))).toEqual([]);
  });

  it('is asked until the player has answered', async () => {
    const player = new StoryPlayer({ scenes: [asking('usergender', 'input')] });
    // Counts only the alerts that the given work adds. The wait comes first because questions may
    // appear after code has been loaded on demand.
    const alertsAfter = async (work: () => unknown) => {
      const before = player.calls.length;
      await work();
      await vi.dynamicImportSettled();
      await player.wait(1_000);
      return player.calls.slice(before).filter(([name]) => name === 'alert').length;
    };
    const restart = () => player.restartApp();
    // With no button pressed a question stays open. The second one adds one alert, and the restart
    // then asks both again, hence 1, 1 and 2.
    player.alertButton = 'none';
    expect(await alertsAfter(() => player.play('tale', ['Go']))).toBe(1);
    expect(await alertsAfter(() => player.varias.setVariable('username', 'force'))).toBe(1);
    expect(await alertsAfter(restart)).toBe(2);
    // Both are still shown on this restart, but only the gender is answered by this button, so one
    // question is left for the next.
    player.alertButton = 'as SHE';
    expect(await alertsAfter(restart)).toBe(2);
    player.alertButton = 'Cancel';
    // Cancelling counts as an answer: the remaining question comes once more and then no longer.
    expect([await alertsAfter(restart), await alertsAfter(restart)]).toEqual([1, 0]);
    expect(await player.varias.getVariable('usr_gender')).toBe('female');
  });
});
