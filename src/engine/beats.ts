/** The beats of which story feeds are made: each opens one chat. */
import { VarValue } from './story-format';

/** Wants a variable to be set, or, with a false or absent `v`, not to be. */
export interface FeedCondition {
  /** Variable. */
  k?: string;
  v?: unknown;
  /** Older beats spell the two out. */
  key?: string;
  val?: unknown;
}

/** From one beat to the next, as a rule: feeds count in hundreds. */
export const STEP = 100;

export interface StoredBeat {
  /** Id. */
  i: string;
  /** Its place in the feed. */
  prog: number;
  /** Number shown in the list. */
  nr?: number;
  /** Title. */
  t?: string;
  /** The project that holds its scene. */
  prj?: string;
  /** Scene. */
  scn?: string;
  /** Contact, with name and picture. */
  cid?: string;
  n?: string;
  pic?: string;
  /** Teaser: how the chat begins. */
  txt?: string;
  /** Number of lines before the first decision. */
  msgs?: number;
  /** Segment of the feed. */
  feed?: string;
  time?: string;
  /** Hacking, surveillance and transcript looks. */
  hck?: boolean;
  srv?: boolean;
  stt?: boolean;
  /** Cover. */
  cov?: string;
  /** When the beat counts at all: all of a list must hold, or all of one of several lists. */
  conds?: readonly FeedCondition[] | { any?: Record<string, readonly FeedCondition[]> };
  /** Opens the introduction of a contest. */
  contest?: boolean;
  contestId?: string;
  /** One of several beats from which the player picks. */
  alt?: boolean;
  altId?: string;
  /** Lowest version of the app that can play it. */
  vc?: number;
  /** Opening it only moves the feed on; the other keys are the bot's own. */
  bot?: unknown;
  prmpt?: unknown;
  conv?: unknown;
  msg?: unknown;
  knw?: unknown;
  fnc?: unknown;
  /** Last beat of a community feed. */
  end?: boolean;
  /** Community feeds: what differs in a language. */
  loc?: Record<string, Partial<StoredBeat>>;
}

/** A beat as this player finds it. */
export interface FeedBeat extends StoredBeat {
  /** Reached. */
  active: boolean;
  /** Comes next. */
  upcoming: boolean;
  /** Comes next, and not before the last chat has ended. */
  waiting: boolean;
  /** Has a row in the list, or a card in that of its group. */
  show: boolean;
  unread: boolean;
  unreadCount: number;
  /** The last line of its chat, and who said it. */
  lastTxt: string | null;
  lastSender: string | null;
  /** All beats from which the player picks, this one among them. */
  altMembers?: FeedBeat[];
  altState?: 'chosen' | 'free';
  /** The player has opened them all. */
  altResolved?: boolean;
  /** The group stands where this beat stands. */
  altGroupHead?: boolean;
}

/** What is said of a beat before the player's progress is looked at. */
export const UNMARKED = {
  active: false,
  upcoming: false,
  waiting: false,
  show: false,
  unread: false,
  unreadCount: 0,
  lastTxt: null,
  lastSender: null,
} satisfies Partial<FeedBeat>;

export function isSet(value: VarValue): boolean {
  return !!value && value !== 'false';
}

export function feedConditionsMet({ conds }: StoredBeat, variable: (key: string) => VarValue): boolean {
  const holds = (clause: FeedCondition) => {
    const key = keyOf(clause);
    return !key || isSet(variable(key)) === isWanted(clause);
  };
  if (Array.isArray(conds)) return conds.every(holds);
  const lists = anyOf(conds);
  return !lists || lists.some(list => list.every(holds));
}

/** Holds a condition that names no variable, and so always holds. */
export function hasBrokenCondition({ conds }: StoredBeat): boolean {
  const clauses: readonly FeedCondition[] = Array.isArray(conds) ? conds : (anyOf(conds)?.flat() ?? []);
  return clauses.some(clause => !keyOf(clause));
}

function anyOf(conds: StoredBeat['conds']): (readonly FeedCondition[])[] | null {
  // Players write beats, too, and not always in their form.
  const any = typeof conds === 'object' && conds && 'any' in conds && conds.any;
  return any && typeof any === 'object' ? Object.values(any).filter(list => Array.isArray(list)) : null;
}

function keyOf(clause: FeedCondition | null): string | undefined {
  return clause?.k || clause?.key;
}

function isWanted({ v, val }: FeedCondition): boolean {
  return isSet((v ?? val ?? false) as VarValue);
}
