/** A story by players that is begun anew goes by the new answers, however it is begun. */
import { vi } from 'vitest';
import { LoadingOverlay } from '../kit/loading-overlay';
import { testBackend } from '../testing/backend';
import { Scene, SceneInfo } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { asks, says, sceneOf, to, when } from './testing/tiny-stories';

/**
 * Carries the prefix of the story, but none of its lines sets it. So it is lost only when the
 * whole story is set back, and stays when just one scene is.
 */
const LATER = 'prj_pier_later';

/** One answer sets a variable, the other one nothing, and a later line asks for it. */
function tea(info: Partial<SceneInfo> & { i: string }): Scene {
  // Both answers lead to the same line, and only the variable decides what follows. If 'tea'
  // survived from an earlier reading, the answer 'Nothing' would still lead to 'Milk?'.
  return sceneOf(
    info,
    asks({ Tea: { n: [to('then')], vars: [{ key: 'tea', val: 'true' }] }, Nothing: 'then' }),
    says('Well.', { i: 'then', n: [to('milk', when('tea', 'true')), to('bye', when('tea', 'true', false))] }),
    says('Milk?', { i: 'milk', n: [to('end')] }),
    says('Bye.', { i: 'bye', n: [to('end')] }),
  );
}

const EPISODE = 'cugc/episodes/episodes/pier';
/**
 * The same little story lies at each place from which it can be begun: as an episode, as single
 * echoes and as a chat of a feed.
 */
const DOCUMENTS = {
  [EPISODE]: { i: 'pier', n: 'The Pier', v: 1, epi: true, lang: 'EN' },
  [`${EPISODE}/versions/1/scenes/pier_1`]: tea({ i: 'pier_1', s: true }),
  'cugc/echoes/echoes/pier/echoes/pier': tea({ i: 'pier' }),
  'cugc/echoes/echoes/pier/echoes/pier_1': tea({ i: 'pier_1' }),
  'cugc/feeds/feeds/pier': { ty: 'feed', ugc: true, l: true, lang: 'EN' },
  'cugc/feeds/feeds/pier/scenes/1/langs/EN': tea({ i: '1' }),
};

type Engine = StoryPlayer['engine'];

const byLink = (engine: Engine) => engine.STB_requestFromCUGC('pier');
/**
 * The scene pier_1 belongs to the project pier but does not bear its id, so it counts as a part
 * and not as the beginning of the story.
 */
const alone = (engine: Engine) =>
  engine.replayEcho({ projectId: 'pier', sceneId: 'pier_1', isLenient: true, showLoading: false });
const asBeat = (engine: Engine) => engine.openCommunityEcho({ feedId: 'pier', sceneId: '1', showLoading: false });

// isWhole tells whether everything of the story is forgotten or only what the scene sets itself.
// The two rows that open the feed differ in the stored progress: without it the feed begins, with
// it one chat is repeated.
it.each([
  { way: 'by link', begin: byLink, isWhole: true },
  {
    way: 'as an entry',
    begin: (engine: Engine) =>
      engine.replayEcho({ projectId: 'pier', sceneId: 'pier', isLenient: true, showLoading: false }),
    sceneId: 'pier',
    isWhole: true,
  },
  { way: 'from the showcase', begin: asBeat, sceneId: 'pier_1', isWhole: true },
  {
    way: 'in one of its chats',
    begin: asBeat,
    variables: { sys_prog_pier: 200 },
    isWhole: false,
  },
  { way: 'in one of its scenes', begin: alone, isWhole: false },
  {
    way: 'with "Restart" in the chat',
    first: byLink,
    // Needs a chat that is already there, which is why the first reading of this row begins by
    // link.
    begin: (engine: Engine) => engine.SCN_restart('pier_1'),
    isWhole: false,
  },
  {
    way: 'in a playtest',
    begin: async (engine: Engine) => {
      const scene = tea({ i: 'pier_1', stb: 'pier', s: true });
      // The import returns the scene to start with. The storyboard is restarted before that scene
      // begins anew.
      const start = await engine.STB_importFromCUGC({ info: { i: 'pier' }, scenes: [scene.info] }, [scene]);
      await engine.STB_restart('pier', false);
      await engine.startScene(start!, { anew: true });
    },
    isWhole: true,
  },
  {
    way: 'in the playtest of a scene',
    begin: async (engine: Engine) => {
      await engine.ECH_importFromCUGC(tea({ i: 'pier_1' }), 'pier_1', false);
      await engine.startScene('pier_1', { anew: true });
    },
    isWhole: false,
  },
])('$way', async ({ begin, first = begin, sceneId = 'pier_1', variables = {}, isWhole }) => {
  // Stands in for the loading overlay and just runs the work, so that nothing waits for a cover to
  // appear or go.
  const uncovered = { during: (_isAwaited: boolean, _message: string, work: () => Promise<unknown>) => work() };
  const { providers } = testBackend({ documents: DOCUMENTS });
  const player = new StoryPlayer({
    scenes: [],
    variables,
    providers: [...providers, { provide: LoadingOverlay, useValue: uncovered }],
  });
  const read = async (start: typeof begin, answer: string) => {
    // Not awaited: what it starts needs loaded code and passing time, and both are supplied by the
    // next two lines.
    void start(player.engine);
    await vi.dynamicImportSettled();
    await player.wait(5_000);
    await player.read(sceneId, () => answer);
    const { messages } = (await player.engine.getCachedScene(sceneId))!;
    // Lines not yet said are left out. As the whole list is compared, lines left over from the
    // reading before would show, too.
    return messages.filter(({ sent }) => sent).map(({ t }) => t);
  };
  expect(await read(first, 'Tea')).toEqual(['Tea', 'Well.', 'Milk?']);
  await player.varias.setVariable(LATER, true);
  // Another story whose id merely begins with the same letters. A prefix compared without its
  // closing underscore would wipe this one as well.
  await player.varias.setVariable('prj_pier2_tea', true);
  expect(await read(begin, 'Nothing')).toEqual(['Nothing', 'Well.', 'Bye.']);
  // Setting back writes false, it does not remove the variable; where only the scene is set back,
  // the true from above stays.
  expect(await player.varias.getVariable(LATER)).toBe(!isWhole);
  expect(await player.varias.getVariable('prj_pier2_tea')).toBe(true);
});

describe('"Restart" of one of two chats that ask the same', () => {
  const answer = (helped: string) => ({ n: [to('end')], vars: [{ key: 'helped', val: helped }] });
  // Covers three kinds of change: a count with the line itself, a variable set by opening the
  // link, and one set by the answer. 'Hm.' changes nothing.
  const question = (info: Partial<SceneInfo> & { i: string }) =>
    sceneOf(
      info,
      says('Did you help?', { vars: [{ key: 'asked', val: '+1' }] }),
      says('lake.example', { i: 'map', lnk: true, vars: [{ key: 'map', val: 'true' }] }),
      asks({ Yes: answer('true'), No: answer('false'), 'Hm.': 'end' }),
    );
  const keys = ['helped', 'asked', 'map'].map(key => `prj_pier_${key}`);
  const folder = 'cugc/feeds/feeds/pier';
  const documents = {
    [folder]: { ty: 'feed', ugc: true, l: true, lang: 'EN' },
    [`${folder}/scenes/1/langs/EN`]: question({ i: '1' }),
    [`${folder}/scenes/2/langs/EN`]: question({ i: '2' }),
  };

  type Restart = (player: StoryPlayer, chat: string) => Promise<unknown>;
  const inFeed: Restart = ({ engine }, sceneId) => engine.openCommunityEcho({ feedId: 'pier', sceneId });
  const byLink: Restart = ({ engine }, sceneId) => engine.SCN_restart(`pier_${sceneId}`);

  // Each row gives the answers of chats 1 and 2, the chat begun again, and what 'helped' is then.
  // With 'Yes', 'No' and chat 2 restarted, its 'No' is dropped and the 'Yes' of chat 1 holds
  // again.
  it.each<[string, [string, string], restarted: string, helped: boolean]>([
    ['the other one holds', ['Yes', 'No'], '2', true],
    ['the other one holds, whatever this one has said', ['Yes', 'Yes'], '2', true],
    ['what only this one has said is forgotten', ['Hm.', 'Yes'], '2', false],
    ['a later one holds, too', ['No', 'Yes'], '1', true],
    ['a later one holds, also if it took something back', ['Yes', 'No'], '1', false],
  ])('%s', async (_, answers, restarted, helped) => {
    for (const [start, restart] of [
      [inFeed, inFeed],
      [({ engine }, chat) => engine.startScene(`pier_${chat}`), byLink],
    ] satisfies [Restart, Restart][]) {
      // Chats restarted by link must already be on the phone; those of the feed come from the
      // documents of the backend.
      const scenes = restart === byLink ? ['1', '2'].map(id => question({ i: `pier_${id}`, stb: 'pier' })) : [];
      const player = new StoryPlayer({
        scenes: scenes.map(scene => ({ ...scene, source: 'player' })),
        storyboards: [{ info: { i: 'pier' }, scenes: scenes.map(({ info }) => info) }],
        variables: { sys_prog_pier: 100 },
        providers: testBackend({ documents }).providers,
      });
      const read = async (begin: Restart, chat: string, said: string) => {
        void begin(player, chat);
        await vi.dynamicImportSettled();
        await player.wait(5_000);
        await player.read(`pier_${chat}`, () => said);
      };
      await read(start, '1', answers[0]);
      // Only chat 1 has its link opened, so 'map' outlasts a restart of chat 2 but not one of chat
      // 1.
      await player.engine.MSG_openLink('pier_1', 'map');
      await read(start, '2', answers[1]);
      // The new answer sets nothing, so what 'helped' holds afterwards can come only from the
      // other chat.
      await read(restart, restarted, 'Hm.');
      const [isHelped, asked, map] = await player.varias.getVariables(keys);
      // 'asked' is 2 after both chats. The restart takes one back and the question adds it again;
      // without the first step it would be 3.
      expect([!!isHelped, asked, map]).toEqual([helped, 2, restarted === '2']);
    }
  });

  it('holds what was said on another phone', async () => {
    const { providers } = testBackend({ documents });
    // Chat 1 is marked as started and its variables are set, but its lines are not here, so no
    // line can explain these values.
    const variables = { sys_prog_pier: 200, ech_pier_1_std: true, prj_pier_helped: true, prj_pier_asked: 1 };
    const player = new StoryPlayer({ scenes: [], variables, providers });
    for (const said of ['No', 'Hm.']) {
      await inFeed(player, '2');
      await player.read('pier_2', () => said);
    }
    // 'No' had turned 'helped' to false; the second reading brings back the true of the other
    // phone. 'asked' goes from 2 to 1 and again to 2, and 'map', never set, is not written at all.
    expect(await player.varias.getVariables(keys)).toEqual([true, 2, null]);
  });
});
