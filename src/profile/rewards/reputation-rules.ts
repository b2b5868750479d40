/** What the town thinks of the player: how many points each thing pays, and the ranks that they climb through. */

interface Rank {
  name: string;
  /** The least number of points that holds it. */
  from: number;
}

export interface ReputationStanding extends Rank {
  points: number;
  /** Counted from 1. */
  rank: number;
  /** Null at the top. */
  next: Rank | null;
  toNext: number;
  /** The way to the next rank, from 0 to 1. */
  progress: number;
}

/** One payment. */
export interface ReputationEarning {
  /** Paid once and never again; without a key it is paid every time. */
  key: string | null;
  points: number;
  /** The player hears of it even if it brings no new rank. */
  show: boolean;
}

export type ReputationRules = typeof ReputationRules;

export const ReputationRules = {
  win: 4,
  winFirstTry: 6,
  ranks: [
    { name: 'stranger', from: 0 },
    { name: 'tourist', from: 30 },
    { name: 'regular', from: 100 },
    { name: 'familiarFace', from: 250 },
    { name: 'local', from: 500 },
    { name: 'insider', from: 1_000 },
    { name: 'oldHand', from: 2_000 },
    { name: 'townLegend', from: 4_000 },
  ] as readonly Rank[],
  sources: {
    scene: 1,
    episode: 50,
    achievement: 10,
    reaction: 1,
    link: 1,
    contestPlay: 1,
    vote: 1,
    publish: 30,
    profileName: 10,
    profilePicture: 10,
    /** From that many turns on, a run pays that many points. */
    halloweek: [
      { turns: 10, points: 1 },
      { turns: 20, points: 2 },
      { turns: 25, points: 3 },
      { turns: 30, points: 5 },
    ],
    visit: 1,
    visitHours: 3,
    listenMinutes: 10,
  },
};

const PAID_ONCE_EACH = [
  'scene',
  'episode',
  'achievement',
  'reaction',
  'link',
  'contestPlay',
  'vote',
  'publish',
] as const;
const PAID_ONCE = ['profileName', 'profilePicture'] as const;

/** A balance above this is no balance. */
const MOST_POINTS = 1_000_000;

export function rankInfo(points: unknown, { ranks }: ReputationRules): ReputationStanding {
  const found = numberOf(points);
  const held = found >= 0 && found <= MOST_POINTS ? Math.round(found) : 0;
  const place = ranks.findLastIndex(({ from }) => from <= held);
  const { name, from } = ranks[place];
  const next = ranks.at(place + 1) ?? null;
  return {
    points: held,
    rank: place + 1,
    name,
    from,
    next,
    toNext: next ? next.from - held : 0,
    progress: next ? (held - from) / (next.from - from) : 1,
  };
}

export function winPoints(firstTry: boolean, { win, winFirstTry }: ReputationRules): number {
  return firstTry ? winFirstTry : win;
}

export function halloweekPoints(turns: unknown, { halloweek }: ReputationRules['sources']): number {
  return halloweek.findLast(step => step.turns <= numberOf(turns))?.points ?? 0;
}

/** What a request comes to; null pays nothing. */
export function earningFor(
  { source, id, turns }: { source?: string; id?: unknown; turns?: unknown },
  { sources }: ReputationRules,
): ReputationEarning | null {
  const each = PAID_ONCE_EACH.find(name => name === source);
  if (each) {
    const text = String(id ?? '');
    return text ? { key: `${each}:${text}`, points: sources[each], show: each === 'episode' } : null;
  }
  const once = PAID_ONCE.find(name => name === source);
  if (once) return { key: once, points: sources[once], show: false };
  if (source === 'halloweek') return { key: null, points: halloweekPoints(turns, sources), show: false };
  return null;
}

export function earningForWin(
  { mngId, levelId, firstTry }: { mngId?: string; levelId?: string; firstTry?: boolean },
  rules: ReputationRules,
): ReputationEarning | null {
  if (!mngId || !levelId) return null;
  return { key: `${mngId}:${levelId}`, points: winPoints(!!firstTry, rules), show: true };
}

/** NaN for what is no number. */
function numberOf(value: unknown): number {
  return typeof value === 'number' ? value : parseInt(String(value), 10);
}
