/** A story by players that is begun anew goes by the new answers, however it is begun. */
import { vi } from 'vitest';
import { LoadingOverlay } from '../kit/loading-overlay';
import { testBackend } from '../testing/backend';
import { Scene, SceneInfo } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { asks, says, sceneOf, to, when } from './testing/tiny-stories';

const LATER = 'prj_pier_later';

/** One answer sets a variable, the other one nothing, and a later line asks for it. */
function tea(info: Partial<SceneInfo> & { i: string }): Scene {
  return sceneOf(
    info,
    asks({ Tea: { n: [to('then')], vars: [{ key: 'tea', val: 'true' }] }, Nothing: 'then' }),
    says('Well.', { i: 'then', n: [to('milk', when('tea', 'true')), to('bye', when('tea', 'true', false))] }),
    says('Milk?', { i: 'milk', n: [to('end')] }),
    says('Bye.', { i: 'bye', n: [to('end')] }),
  );
}

const EPISODE = 'cugc/episodes/episodes/pier';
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
const alone = (engine: Engine) =>
  engine.replayEcho({ projectId: 'pier', sceneId: 'pier_1', isLenient: true, showLoading: false });
const asBeat = (engine: Engine) => engine.openCommunityEcho({ feedId: 'pier', sceneId: '1', showLoading: false });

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
    begin: (engine: Engine) => engine.SCN_restart('pier_1'),
    isWhole: false,
  },
  {
    way: 'in a playtest',
    begin: async (engine: Engine) => {
      const scene = tea({ i: 'pier_1', stb: 'pier', s: true });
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
  const uncovered = { during: (_isAwaited: boolean, _message: string, work: () => Promise<unknown>) => work() };
  const { providers } = testBackend({ documents: DOCUMENTS });
  const player = new StoryPlayer({
    scenes: [],
    variables,
    providers: [...providers, { provide: LoadingOverlay, useValue: uncovered }],
  });
  const read = async (start: typeof begin, answer: string) => {
    void start(player.engine);
    await vi.dynamicImportSettled();
    await player.wait(5_000);
    await player.read(sceneId, () => answer);
    const { messages } = (await player.engine.getCachedScene(sceneId))!;
    return messages.filter(({ sent }) => sent).map(({ t }) => t);
  };
  expect(await read(first, 'Tea')).toEqual(['Tea', 'Well.', 'Milk?']);
  await player.varias.setVariable(LATER, true);
  await player.varias.setVariable('prj_pier2_tea', true);
  expect(await read(begin, 'Nothing')).toEqual(['Nothing', 'Well.', 'Bye.']);
  expect(await player.varias.getVariable(LATER)).toBe(!isWhole);
  expect(await player.varias.getVariable('prj_pier2_tea')).toBe(true);
});
