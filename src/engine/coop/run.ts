/** A story that two players share: the records of a run, and which variables belong to it. */
import { Branch, Condition, DecisionOption, VarValue } from '../story-format';
import { isGlobalVariable } from '../trust';

export type Seat = 'a' | 'b';
/** The lead character whose half of the story a player reads. */
export type Role = 'a' | 'b';

export interface CoopPlayer {
  /** User id. */
  u: string;
  /** Name. */
  n: string;
  /** Gender. */
  g: string;
  /** Language. */
  l?: string;
  /** Picture: a JPEG in base64. */
  p?: string;
}

/** A run as this phone keeps it. */
export interface CoopRun {
  /** The code by which the partner joins. */
  run: string;
  story: string;
  seat: Seat;
  role: Role;
  /** The storyboard of that lead, and this run's own copy of it. */
  base: string;
  stb: string;
  partner: CoopPlayer | null;
  partnerLeft: boolean;
  /** The story is on this phone, and its first scene has begun. */
  started: boolean;
  createdAt: number;
  /** Shared variables that the partner has yet to hear of. */
  unsent: Record<string, VarValue>;
  /** The account that holds the seat. */
  uid?: string;
  /** When the partner last called; each call is told once. */
  nudgedAt?: number;
}

/** A run that the player has left, until the partner has been told. */
export type Farewell = Pick<CoopRun, 'run' | 'seat' | 'uid'>;

/** `coop/<code>` */
export interface RunDocument {
  story: string;
  /** What the creator plays. */
  lead: Role;
  createdAt: number;
  a: CoopPlayer;
  b: CoopPlayer | null;
}

const SHARED = 'co_';
/** What a story hangs up in a contact's chats belongs to the contact. */
const WALLPAPER = 'wallpaper_';
const LONGEST_TEXT = 200;

export const otherSeat = (seat: Seat): Seat => (seat === 'a' ? 'b' : 'a');

/** The seat belongs to the account that played here before. */
export function isForeign({ uid }: Pick<CoopRun, 'uid'>, player: { uid: string } | null | undefined): boolean {
  return !!uid && !!player && uid !== player.uid;
}

/** Whether both players have the variable. */
export function isShared(key: unknown): key is string {
  return typeof key === 'string' && key.startsWith(SHARED);
}

/** The name under which the phone keeps a variable of the run, as it may hold several runs of one story. */
export function scopeKey(run: Pick<CoopRun, 'run'>, key: string): string {
  const ending = `~${run.run}`;
  const isKept = isGlobalVariable(key) || key.startsWith(WALLPAPER) || key.endsWith(ending);
  return isKept ? key : key + ending;
}

export function scopeConds(run: CoopRun | null, conditions: readonly Condition[]): readonly Condition[] {
  return run ? conditions.map(condition => ({ ...condition, key: scopeKey(run, condition.key) })) : conditions;
}

/** Whether one of the links asks for what the partner may set. */
export function asksPartner(links: readonly Branch[]): boolean {
  return links.some(({ conds }) => conds?.some(({ key }) => isShared(key)));
}

/** A short value that stands for itself: written down, it neither counts nor commands. */
export function isPlain(value: unknown): boolean {
  if (typeof value === 'boolean' || Number.isFinite(value)) return true;
  if (typeof value !== 'string' || value.length > LONGEST_TEXT) return false;
  return !/^([+-]\d+|\[.*\]|\{.*\})$/s.test(value);
}

/**
 * The answers that are open to a player: what the run holds has been said, and the partner's story goes on with it. So a
 * question that comes up once more takes the same answer. `held`: by the names of the variables.
 */
export function stillOpen(options: readonly DecisionOption[], held: ReadonlyMap<string, unknown>): DecisionOption[] {
  const said = options.map(({ vars = [] }) =>
    vars.filter(({ key, val }) => isPlain(val) && held.has(key)).map(({ key, val }) => `${held.get(key)}` === `${val}`),
  );
  const same = options.filter((_, n) => said[n].length && said[n].every(Boolean));
  const free = options.filter((_, n) => !said[n].length);
  return same.length ? same : free.length ? free : [...options];
}
