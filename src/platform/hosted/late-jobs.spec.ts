/** The makers' jobs may run beside themselves, and one that has looked first may be the last to write. */
import { expect, it } from 'vitest';
import { APPROVING, WHEN_WRITTEN, type FunctionCall } from '../../../backend/functions/index.ts';
import { says, sceneOf } from '../../engine/testing/tiny-stories';
import { testBackend } from '../../testing/backend';

type Data = FunctionCall['data'];

const CONTEST = 'cugc/presets/presets/lamp';
const EPISODE = 'cugc/episodes/episodes/fog';
/**
 * The story with the larger `crat` is expected first: rain with 2 stands before fog with 1.
 */
const openStory = (crat: number) => ({ l: true, priv: false, lang: 'EN', crat });
/**
 * The version is also the text of the message, so the text found at the end tells which version a
 * job has copied.
 */
const episode = (v: string) => ({
  [`${EPISODE}/versions/${v}/scenes/a`]: sceneOf({ i: 'a', s: true }, says(v)),
  [EPISODE]: { i: 'fog', v, lang: 'EN' },
});

/** What is there, after which read the first job pauses, what is written meanwhile, and what must stand there at the end. */
const CASES: Record<string, [at: string, before: object, pauses: 'get' | 'list', meanwhile: object, after: object]> = {
  'cugc/presets/presets/{preset}/catalogue/{entry}': [
    `${CONTEST}/catalogue/roof`,
    { [`${CONTEST}/catalogue/roof`]: { vts: 1 } },
    'list',
    { [`${CONTEST}/catalogue/moon`]: { vts: 2 } },
    { [`${CONTEST}/catalogue/catalogue`]: { top: [{ id: 'moon' }, { id: 'roof' }] } },
  ],
  'cugc/submissions/{preset}/{uid}/submissions/{entry}': [
    'cugc/submissions/lamp/ada/submissions/roof',
    { 'cugc/votes/votes/roof': { pre: 'lamp', uid: 'ada' } },
    'get',
    { 'cugc/submissions/lamp/ada/submissions/roof': { prj: 'roof', scn: 's', pre: 'lamp' } },
    { 'cugc/votes/votes/roof': { pre: 'lamp', uid: 'ada' } },
  ],
  'cugc/feeds/catalogue/{story}': [
    'cugc/feeds/catalogue/fog',
    { 'cugc/feeds/catalogue/fog': openStory(1) },
    'list',
    { 'cugc/feeds/catalogue/rain': openStory(2) },
    { 'cugc/feeds/featured/EN': { slots: ['rain', 'fog'] } },
  ],
  'cugc/episodes/episodes/{project}': [
    EPISODE,
    episode('old'),
    'list',
    episode('new'),
    {
      'cugc/feeds/catalogue/fog': { v: 'new' },
      'cugc/feeds/feeds/fog/scenes/a/langs/EN': { messages: [{ t: 'new' }] },
    },
  ],
};

// The first job reads and is held, the documents change, a second job runs from start to end, and
// then the first goes on. It writes last with an old answer in hand, and still the end has to show
// the newer state.
it.each(Object.entries(CASES))('%s', async (pattern, [place, before, pauses, meanwhile, after]) => {
  // The table of jobs is empty here, so that a write starts none and the test alone decides when
  // they run.
  const backend = testBackend({ documents: { 'cugc/feeds/featured/EN': { slots: [] } }, whenWritten: {} });
  const write = async (documents: object) => {
    for (const [path, data] of Object.entries(documents)) await backend.write(path, data);
  };
  // Pairs each placeholder with its position:
  // `cugc/submissions/{preset}/{uid}/submissions/{entry}` gives preset 2, uid 3 and entry 5.
  const names = pattern
    .split('/')
    .flatMap((segment, n) => (segment.startsWith('{') ? [[segment.slice(1, -1), n]] : []));
  // The same positions in the place give the values, here preset `lamp`, uid `ada` and entry
  // `roof`.
  const at = Object.fromEntries(names.map(([name, n]) => [name, place.split('/')[Number(n)]]));
  const job = { ...WHEN_WRITTEN, ...APPROVING }[pattern];

  await write(before);
  const { data, paused, goOn } = pausing(backend.data, pauses);
  const first = job({ at, data });
  // The first job must have its old answer before anything else is written. If it never made the
  // kind of read named in the case, the test would wait here until it times out.
  await paused;
  await write(meanwhile);
  await job({ at, data: backend.data });
  goOn();
  await first;
  // Fields that the case doesn't name are ignored, but a list has to match in its length, too.
  for (const [path, data] of Object.entries(after)) expect(backend.read(path)).toMatchObject(data);
});

/** The same data, whose first answer waits. */
function pausing(data: Data, after: 'get' | 'list') {
  const paused = Promise.withResolvers<void>();
  const { promise, resolve: goOn } = Promise.withResolvers<void>();
  // The answer is fetched before the wait, so it is out of date by the time the job gets it. After
  // `goOn` the promise stays resolved, and later reads pass without a stop.
  const wait = async <T>(answer: Promise<T>) => {
    const found = await answer;
    paused.resolve();
    await promise;
    return found;
  };
  const slow: Data = {
    get: path => (after === 'get' ? wait(data.get(path)) : data.get(path)),
    list: (path, query) => (after === 'list' ? wait(data.list(path, query)) : data.list(path, query)),
    // Hands on all entries first and pauses after the last, so the caller has seen the old
    // collection in full.
    async *listAll(path, where) {
      yield* data.listAll(path, where);
      if (after === 'list') await wait(Promise.resolve());
    },
    write: (...writes) => data.write(...writes),
    // What the work reads through its transaction is not held up; the pause concerns reads outside
    // of it.
    transaction: work => data.transaction(work),
  } as Data;
  return { data: slow, paused: paused.promise, goOn };
}
