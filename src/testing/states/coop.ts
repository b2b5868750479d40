/** A player who rows and shines with four friends. */
import type { CoopPlayer, CoopRun } from '../../engine/coop/run';
import type { State } from './index';

const friend = (n: string, g = 'female'): CoopPlayer => ({ u: `player-${n}`, n, g, l: 'en' });

/** One game for each thing that a run can say. */
const GAMES = {
  MQ7RTWXA: { partner: friend('Juno'), role: 'a', minutes: 4, ends: 'turn' },
  HK4CPZ29: { partner: friend('Maximilian', 'male'), role: 'b', minutes: 50, ends: 'waits' },
  VD8NEGYB: { partner: null, role: 'a', minutes: 1, ends: 'turn' },
  S5FXJ3UM: { partner: friend('Ada'), role: 'b', minutes: 9_000, ends: 'done' },
  C9WKR6TQ: { partner: friend('Theo', 'male'), role: 'a', minutes: 20_000, ends: 'left' },
} as const;

export const coop = {
  games: {
    email: 'mara@example.org',
    variables: { usr_name: 'Mara' },
    stored: {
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
          const left = { v: true, by: 'b', at: now };
          return [[`coop/${code}`, run], ...(ends === 'left' ? [[`coop/${code}/vars/_left_b`, left]] : [])];
        }),
      ),
  },
} satisfies Record<string, State>;

type Code = keyof typeof GAMES;

function stbOf(code: string): string {
  return `far${GAMES[code as Code].role}${code}`;
}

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

function sceneOf(code: string) {
  const stb = stbOf(code);
  const conds = GAMES[code as Code].ends === 'waits' ? [{ key: 'co_lamp', val: true, equ: true }] : [];
  const messages = [
    { i: 'm1', scn: `${stb}_lake`, t: 'Row.', s: true, sent: true, at: 1, nr: 1, n: [{ conds, n: 'm2' }] },
  ];
  return { info: { i: `${stb}_lake`, stb, started: true, running: true }, messages, source: 'official' };
}
