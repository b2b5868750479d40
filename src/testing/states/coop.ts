/** A player who rows and shines with four friends. */
import type { CoopPlayer, CoopRun } from '../../engine/coop/run';
import type { State } from './index';

/**
 * The id comes from the name: `friend('Juno')` has `u: 'player-Juno'`. Two friends of one name
 * would be the same player.
 */
const friend = (n: string, g = 'female'): CoopPlayer => ({ u: `player-${n}`, n, g, l: 'en' });

/** One game for each thing that a run can say. */
const GAMES = {
  MQ7RTWXA: { partner: friend('Juno'), role: 'a', minutes: 4, ends: 'turn' },
  HK4CPZ29: { partner: friend('Maximilian', 'male'), role: 'b', minutes: 50, ends: 'waits' },
  VD8NEGYB: { partner: null, role: 'a', minutes: 1, ends: 'turn' },
  S5FXJ3UM: { partner: friend('Ada'), role: 'b', minutes: 9_000, ends: 'done' },
  C9WKR6TQ: { partner: friend('Theo', 'male'), role: 'a', minutes: 20_000, ends: 'left' },
} as const;

/**
 * The phone's side in `stored` and the backend's side in `documents` are both built from `GAMES`,
 * so a game added there turns up in both under the same code.
 */
export const coop = {
  games: {
    email: 'mara@example.org',
    variables: { usr_name: 'Mara' },
    stored: {
      // Each game takes three places in the store: its run in `coop_runs`, its storyboard and its
      // scene. For MQ7RTWXA the last two are `stb_faraMQ7RTWXA` and `scn_faraMQ7RTWXA_lake`.
      coop_runs: () => JSON.stringify(Object.fromEntries(Object.keys(GAMES).map(code => [stbOf(code), runOf(code)]))),
      ...Object.fromEntries(
        Object.keys(GAMES).flatMap(code => [
          [`stb_${stbOf(code)}`, () => JSON.stringify(storyboardOf(code))],
          [`scn_${stbOf(code)}_lake`, () => JSON.stringify(sceneOf(code))],
        ]),
      ),
    },
    documents: (player, now) =>
      Object.fromEntries(
        Object.entries(GAMES).flatMap(([code, { partner, role, minutes, ends }]) => {
          const run = { story: 'far', lead: role, createdAt: now - minutes * 60_000, a: { u: player }, b: partner };
          // Only C9WKR6TQ gets this second document. `runOf` keeps `partnerLeft: false` for it
          // too, so the phone does not know yet and the news is in the backend alone.
          const left = { v: true, by: 'b', at: now };
          return [[`coop/${code}`, run], ...(ends === 'left' ? [[`coop/${code}/vars/_left_b`, left]] : [])];
        }),
      ),
  },
} satisfies Record<string, State>;

/**
 * `Object.keys` yields plain strings, hence the casts in the functions below. They check nothing:
 * an unknown code fails as soon as a field of its game is read.
 */
type Code = keyof typeof GAMES;

function stbOf(code: string): string {
  return `far${GAMES[code as Code].role}${code}`;
}

/**
 * The player has seat `a` in each game, even where the role is `b`, as in HK4CPZ29. Without a
 * partner, as in VD8NEGYB, the run has not started.
 */
function runOf(code: string): CoopRun {
  const { partner, role, minutes } = GAMES[code as Code];
  return {
    run: code,
    story: 'far',
    seat: 'a',
    role,
    base: `far${role}`,
    stb: stbOf(code),
    partner,
    partnerLeft: false,
    started: partner !== null,
    createdAt: Date.now() - minutes * 60_000,
    unsent: {},
  };
}

function storyboardOf(code: string) {
  const completed = GAMES[code as Code].ends === 'done';
  const stb = stbOf(code);
  return { info: { i: stb, completed }, scenes: [{ i: `${stb}_lake`, stb, started: true, running: !completed }] };
}

/**
 * The first two messages are sent and the third is still to come. In the game that `waits`, the
 * way from `m2` to `m3` has the condition that `co_way` equals `left`; in the others the list of
 * conditions is empty.
 */
function sceneOf(code: string) {
  const { partner, ends } = GAMES[code as Code];
  const stb = stbOf(code);
  const i = `${stb}_lake`;
  const friend = { i: 'partner', n: partner?.n ?? '', im: '[partnerpic]' };
  const conds = ends === 'waits' ? [{ key: 'co_way', val: 'left', equ: true }] : [];
  const said = { scn: i, sent: true, read: true, at: 1 };
  const messages = [
    { ...said, i: 'm1', s: true, nr: 1, passed: true, in: true, c: friend, t: 'It is lit. Can you see it?' },
    { ...said, i: 'm2', nr: 2, c: { i: 'user' }, t: 'There is a bird here. Left or right?', n: [{ conds, n: 'm3' }] },
    { i: 'm3', scn: i, p: 5, in: true, c: friend, t: 'Left!' },
  ];
  return { info: { i, stb, sc: friend, started: true, running: true }, messages, source: 'official' };
}
