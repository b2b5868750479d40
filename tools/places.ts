/**
 * Every place in which a stranger's value can stand: in a question, in an address, in what is stored and asked for again, and in
 * what sets the makers' side going. `tools/bench/costs.ts` puts every shape there.
 */
import { FUNCTIONS } from '../backend/functions/index.ts';
import { fill } from './shapes.ts';

/** Stands for the value. */
export const VALUE = '@value@';

/**
 * One segment per entry, not split at slashes. It is readonly, so a longer path is made by
 * spreading it into a new array.
 */
export type Path = readonly string[];

export interface Home {
  /**
   * Begins the ids of their comments, as in `${uid}_1`, and is a segment of the paths for their
   * files and submissions.
   */
  uid: string;
  /** A project of theirs. */
  project: string;
  /**
   * The path of a list, not of a document: questions take it as it is, and writes add the id 'x'
   * to it.
   */
  folder: Path;
}

const episodeOf = (project: string) => ['cugc', 'episodes', 'episodes', project];
/**
 * Scenes lie below their episode. Project 'p' and id '3' end in versions/1/scenes/p_3. The '1' is
 * the `v` that the episode documents below carry, and the prefixed id is what `info.i` and the
 * ways in `info.n` repeat, so these have to change together.
 */
const sceneOf = (project: string, id: string) => [...episodeOf(project), 'versions', '1', 'scenes', `${project}_${id}`];
const write = (type: string, path: Path, data: unknown) => ({ ask: 'write', writes: [{ type, path, data }] });
/**
 * The marker takes the place of the field's plain value. VALUE is the operand for an increment
 * too, whether or not a number is put there.
 */
const change = (kind: string) => ({ v: { __change__: kind, value: VALUE } });
const call = (name: string, query: unknown, body: unknown) => ({ ask: 'function', name, query, body });
const within = { where: [['v', '>', VALUE]] };
/**
 * The cursor carries `v`, the field that `orderBy` names, so the stranger's value stands where the
 * order is compared.
 */
const behind = { orderBy: 'v', startAfter: { id: 'a', data: { v: VALUE } } };

/**
 * Each entry only builds a request and sends nothing. VALUE is a whole value in all of these,
 * never part of a longer text, so a list or a record can take its place as well as a string.
 */
export const PLACES: Record<string, (home: Home) => object> = {
  'a document': ({ folder }) => write('set', [...folder, 'x'], { v: VALUE }),
  'a whole document': ({ folder }) => write('set', [...folder, 'x'], VALUE),
  'merged into one': ({ folder }) => write('merge', [...folder, 'x'], { v: VALUE }),
  'added to a list': ({ folder }) => write('merge', [...folder, 'x'], change('union')),
  'taken from a list': ({ folder }) => write('merge', [...folder, 'x'], change('remove')),
  'an increment': ({ folder }) => write('merge', [...folder, 'x'], change('increment')),
  'a document of somebody else': () => write('merge', ['sync', 'nobody', 'grid', 'x'], change('union')),
  'a comment': ({ uid }) => write('set', ['socials2_comments', `${uid}_1`], { uid, st: 'pending', m: VALUE }),
  'what was read before': ({ folder }) => ({ ask: 'write', writes: [], read: [[[...folder, 'x'], VALUE]] }),
  'a condition': ({ folder }) => ({ ask: 'count', path: folder, query: within }),
  'where a list goes on': ({ folder }) => ({ ask: 'list', path: folder, query: behind }),
  'the condition of a watch': ({ folder }) => ({ ask: 'watch', path: folder, query: within }),
  'where a watch goes on': ({ folder }) => ({ ask: 'watch', path: folder, query: behind }),
  'a path': () => ({ ask: 'get', path: VALUE }),
  'values of a sign-in': () => ({ ask: 'auth', call: 'signInWithPassword', values: VALUE }),
  'a field that nobody knows': ({ folder }) => ({ ask: 'get', path: [...folder, 'x'], more: VALUE }),
  'a file': ({ uid }) => ({ ask: 'upload', path: ['support', uid, 'a'], contentType: 'image/png', base64: VALUE }),
  'a greeting': () => ({ ask: 'hello', page: VALUE, token: null }),
  'the body of a function': () => call('react', {}, VALUE),
};

/** Each function by its name: what is longer than these take has been refused before. */
export const CALLS: Record<string, () => object> = Object.fromEntries(
  Object.keys(FUNCTIONS).flatMap(name => [
    [`the body of ${name}`, () => call(name, {}, { id: VALUE, post: VALUE, reaction: VALUE })],
    [`the question of ${name}`, () => call(name, { id: VALUE, code: VALUE }, null)],
  ]),
);

/** Over HTTP: the address, and what is sent there. */
export const ADDRESSES: Record<string, readonly [address: string, body?: string]> = {
  'an address': [`/${VALUE}`],
  'the question of a function over HTTP': [`/functions/verify?id=${VALUE}`],
  'the body of a function over HTTP': ['/functions/cugc_upvote', VALUE],
  'the link of a mail': [`/confirm/email?code=${VALUE}`],
  'a new password': ['/confirm/password?code=x', `password=${VALUE}`],
  'the secret of a file': [`/files/support/x/a?secret=${VALUE}`],
};

/**
 * Ten thousand separate records that all name the same target.
 */
const ways = (n: string) => Array.from({ length: 10_000 }, () => ({ n }));
/**
 * The pieces from `fill` have to come out joined by commas, or JSON.parse throws. An entry such as
 * "a100":0 is nine characters long with its comma.
 */
const names = (count: number) => JSON.parse(`{${fill(count * 9, n => `"a${n}":0`)}}`) as object;
/**
 * The same condition ten times over, so the repeats narrow nothing. All ten slots hold one array
 * and one value: changing one in place would change them all.
 */
const tenTimes = (value: unknown) => ({ where: Array<unknown>(10).fill(['v', '>', value]) });

/** What is asked of a long list. */
export const SEARCHES: Record<string, (path: Path) => object> = {
  counted: path => ({ ask: 'count', path, query: {} }),
  listed: path => ({ ask: 'list', path, query: {} }),
  'in order': path => ({ ask: 'count', path, query: { orderBy: 'v' } }),
  'the first in order': path => ({ ask: 'count', path, query: { orderBy: 'v', limit: 1 } }),
  'under ten conditions': path => ({ ask: 'count', path, query: tenTimes({ a: 0 }) }),
  'under ten times': path => ({ ask: 'count', path, query: tenTimes({ seconds: -1, nanoseconds: 0 }) }),
  'under ten records of many names': path => ({ ask: 'count', path, query: tenTimes(names(90)) }),
  'behind a record of many names': path => ({
    ...{ ask: 'count', path },
    query: { orderBy: 'v', startAfter: { id: 'a', data: { v: names(900) } } },
  }),
  watched: path => ({ ask: 'watch', path, query: { orderBy: 'v', limit: 1 } }),
};

/**
 * One request with a write for each path: three ids give three writes, which share one data
 * object.
 */
const merging = (ids: readonly Path[], data: object) => ({
  ask: 'write',
  writes: ids.map(path => ({ type: 'merge', path, data })),
});

/** What is asked of many documents at once. */
export const REQUESTS: Record<string, (ids: readonly Path[]) => object> = {
  'read for a transaction': ids => ({ ask: 'write', writes: [], read: ids.map(path => [path, null]) }),
  'one field merged into each': ids => merging(ids, { w: 1 }),
  'a value added to each': ids => merging(ids, { v: { __change__: 'union', value: [{ a: 1 }] } }),
  'a value taken from each': ids => merging(ids, { v: { __change__: 'remove', value: [{ a: 1 }] } }),
};

/**
 * The path comes first, then the fields of the document.
 */
export type Written = readonly [path: Path, data: object];

/** What sets the makers' side going: many documents, and some after them. */
export const SET_GOING: Record<string, { each?(home: Home, n: number): Written; then?(home: Home): Written[] }> = {
  'a released story': {
    // Makes a chain. For project 'p', number 0 is the start, p_0, and leads to p_1. The last one
    // made leads to an id that has no document: with 0 to 2, p_2 names p_3.
    each: ({ project }, n) => [
      sceneOf(project, `${n}`),
      { info: { i: `${project}_${n}`, s: n === 0, n: [{ n: `${project}_${n + 1}` }] }, messages: VALUE },
    ],
    // Comes after the scenes, so that the version it names with `v: 1` is already filled.
    then: ({ project }) => [[episodeOf(project), { i: project, n: 'Sea', v: 1 }]],
  },
  'a released story that forks': {
    // Each scene leads on and also back to the start: p_2 names p_3 and p_0. The ways therefore
    // form loops, and a walk through them ends only if it remembers where it has been.
    each: ({ project }, n) => [
      sceneOf(project, `${n}`),
      {
        info: { i: `${project}_${n}`, s: n === 0, n: [{ n: `${project}_${n + 1}` }, { n: `${project}_0` }] },
        messages: VALUE,
      },
    ],
    then: ({ project }) => [[episodeOf(project), { i: project, n: 'Sea', v: 1 }]],
  },
  'a released story whose ways all lead to one line': {
    // Scene a has ten thousand ways to scene b, which has a single line. Whoever follows each way
    // without noting the scenes already seen comes to that line ten thousand times. VALUE is the
    // id of the line and also the `i` of the episode, where the other stories have the project.
    then: ({ project }) => [
      [sceneOf(project, 'a'), { info: { i: `${project}_a`, s: true, n: ways(`${project}_b`) }, messages: [] }],
      [sceneOf(project, 'b'), { info: { i: `${project}_b` }, messages: [{ i: VALUE, s: true }] }],
      [episodeOf(project), { i: VALUE, n: 'Sea', v: 1 }],
    ],
  },
  'the credits of a released story': {
    // The story is one start scene without lines or ways, which leaves the weight to the episode
    // document: VALUE stands there four times, twice at the top and twice within `meta`.
    then: ({ project }) => [
      [sceneOf(project, 'a'), { info: { i: `${project}_a`, s: true }, messages: [] }],
      [episodeOf(project), { i: project, v: 1, athrs: VALUE, meta: { tgs: VALUE, spo: VALUE }, cnts: VALUE }],
    ],
  },
  'the lines of a project’s scene': {
    // All lines go into the one scene 's', each under its number, and no document follows them.
    each: ({ project }, n) => [
      ['cugc', 'projects', 'projects', project, 'scenes', 's', 'items', `${n}`],
      { i: `${n}`, x: VALUE },
    ],
  },
  'a submitted entry': {
    // The entry comes before the submission that points to it: `prj` and `scn` joined by an
    // underscore give the entry's id, `${project}_s`. `pre` repeats the 'lamp1' of the path.
    then: ({ uid, project }) => [
      [['cugc', 'echoes', 'echoes', project, 'echoes', `${project}_s`], { info: {}, messages: VALUE }],
      [
        ['cugc', 'submissions', 'lamp1', uid, 'submissions', project],
        { prj: project, scn: 's', pre: 'lamp1', t: 'Sea' },
      ],
    ],
  },
  'an entry of the catalogue': {
    then: ({ project }) => [[['cugc', 'catalogue', 'catalogue', project], { prj: project, tgs: VALUE }]],
  },
  comments: {
    // Spreads the comments over 500 posts: numbers 3, 503 and 1003 all go to goose3. The ids stay
    // distinct, as they hold the full number.
    each: ({ uid }, n) => [
      ['socials2_comments', `${uid}_${n}`],
      { post: `goose${n % 500}`, ctx: 'kst', uid, n: 'Ada', m: VALUE, lang: 'EN', at: Date.now(), st: 'pending' },
    ],
  },
};
