/** A story that two players share: the records of a run, and which variables belong to it. */
import { Branch, Condition, VarValue } from '../story-format';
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

export const otherSeat = (seat: Seat): Seat => (seat === 'a' ? 'b' : 'a');

/** The seat belongs to the account that played here before. */
export function isForeign({ uid }: CoopRun, player: { uid: string } | null | undefined): boolean {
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
