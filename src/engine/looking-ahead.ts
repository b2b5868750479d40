/**
 * Follows a scene ahead, as far as it comes by itself: along every link whose conditions hold, up to a decision or the
 * end.
 *
 * Paths are walked side by side in the order of time, so that what one line sets counts for all links behind it. A line
 * is said once. Where a path meets a line that has been said, there are three cases. If the player has answered since,
 * the story goes back to that line: it stands in the result as `sent`, takes no time, and the path goes on behind it. If
 * the line belongs to a path that runs beside it, the two are one from there on, and what was answered since the other one
 * set out is open again. If the path has come back to itself, it ends, so that no story runs on for ever. A decision that
 * is reached again is open again.
 */
import { asAuthored } from './played-messages';
import { Branch, Condition, DecisionOption, END, Message } from './story-format';
import { Times } from './timing';
import { VariablesAhead } from '../shell/variables/varias';

/** A copy of a line or a decision, with the time at which it is due. */
export interface PlannedMessage extends Message, Times {
  at: number;
  /** The last line before it; none at the start of the scene. */
  from?: string;
}

/** The scene is complete at this time. */
export interface EndMarker {
  end: true;
  at: number;
}

/** Depth first: what follows from a line stands behind it. There is one end marker at most, once every path has ended. */
export type ContinueResult = (PlannedMessage | EndMarker)[];

export interface Path {
  /** Its last line; none at the start of the scene. */
  behind?: Message;
  links: readonly Branch[];
  /** The time from which the next line is counted. */
  base: number;
  /** The number of the answer from which it set out; 0 from the start. */
  since: number;
}

/** What a path needs to know of the scene and the player. */
export interface Surroundings {
  messages: ReadonlyMap<string, Message>;
  /** Lines that are queued already: they keep their times, unless something new comes before them. */
  waiting: ReadonlyMap<string, PlannedMessage>;
  time(message: Message, before: Message | undefined, base: number): Times;
  holds(conditions: readonly Condition[] | undefined, ahead: VariablesAhead): Promise<boolean>;
  /** Whether a path that cannot go on along these links waits for another player. */
  awaitsPartner?(links: readonly Branch[]): boolean;
  /** The variables once the line has arrived. */
  after(message: Message, ahead: VariablesAhead): Promise<VariablesAhead>;
}

interface Way extends Omit<Path, 'links'> {
  from?: string;
  /** Everything so far was waiting already. */
  isKnown: boolean;
}

interface Stop {
  /** None where the path has joined another one. */
  entry: PlannedMessage | EndMarker | null;
  way: Way;
  next: Stop[];
}

const END_AFTER_MS = 1_000;

export function isEnd(entry: PlannedMessage | EndMarker): entry is EndMarker {
  return 'end' in entry;
}

export function isMessage(entry: PlannedMessage | EndMarker): entry is PlannedMessage {
  return !isEnd(entry);
}

export async function lookAhead(
  paths: readonly Path[],
  scene: Surroundings,
  ahead: VariablesAhead = new Map(),
): Promise<ContinueResult> {
  const first: Stop[] = [];
  const arriving: Stop[] = [];
  const reached = new Set<string>();
  let isAwaiting = false;

  const follow = async (links: readonly Branch[], way: Way, next: Stop[]) => {
    const open = new Set<string>();
    for (const { conds, n } of links) if (await scene.holds(conds, ahead)) open.add(n);
    // A variable that changed during a wait never stops the story: what waits still comes.
    const targets = open.size || !way.isKnown ? [...open] : waitingBehind(way, scene);
    isAwaiting ||= !targets.length && !!scene.awaitsPartner?.(links);
    for (const target of targets) {
      const stop = { entry: arrive(target, way, scene), way, next: [] };
      next.push(stop);
      arriving.push(stop);
    }
  };

  for (const { links, ...path } of paths) {
    await follow(links, { ...path, from: path.behind?.i, isKnown: true }, first);
  }
  while (arriving.length) {
    const stop = takeEarliest(arriving, scene);
    const { entry, way } = stop;
    if (!entry || isEnd(entry)) continue;
    if (reached.has(entry.i)) {
      stop.entry = meet(entry.i, way, scene);
      continue;
    }
    reached.add(entry.i);
    if (entry.d) continue;
    if (!entry.sent) ahead = await scene.after(entry, ahead);
    await follow(entry.n ?? [], wayBehind(entry, way, scene), stop.next);
    // It stands in the chat where it was said.
    if (entry.sent && isNewer(entry, way)) stop.entry = null;
  }
  const entries = inOrder(first);
  // What the partner answers brings it to its end.
  if (isAwaiting) return entries.filter(isMessage);
  if (!entries.some(isEnd)) return entries;
  // Where another path ends the scene, a decision without an answer does not keep it open.
  const open: typeof entries = [];
  for (const entry of entries)
    if (isEnd(entry) || !entry.d || (await isAnswerable(entry, scene, ahead))) open.push(entry);
  return withOneEnd(open);
}

async function isAnswerable({ p }: PlannedMessage, scene: Surroundings, ahead: VariablesAhead): Promise<boolean> {
  for (const { conds } of p as DecisionOption[]) {
    if (await scene.holds(conds, ahead)) return true;
  }
  return false;
}

function waitingBehind({ from }: Way, { waiting }: Surroundings): string[] {
  return from === undefined ? [] : [...waiting.values()].filter(line => line.from === from).map(({ i }) => i);
}

/** Whether a path that takes this link is over: it leads to the end, to nowhere, or back to a line on the same path. */
export function isLast(
  { n }: Branch,
  behind: Message,
  messages: ReadonlyMap<string, Message>,
  saidBefore: readonly Message[] = [],
): boolean {
  const message = n === END ? undefined : messages.get(n);
  const isBehind = message?.sent || n === behind.i || saidBefore.some(({ i }) => i === n);
  return !message || (isBehind && leadsTo(behind, message, messages));
}

/** An answer in between makes it another path. */
function leadsTo({ i }: Message, first: Message, messages: ReadonlyMap<string, Message>): boolean {
  const found = new Set([first]);
  for (const message of found) {
    if (message.d) continue;
    if (message.i === i) return true;
    for (const { n } of message.n ?? []) {
      const next = messages.get(n);
      if (next) found.add(next);
    }
  }
  return false;
}

/** A path comes to a line that belongs to it or to another one. */
function meet(target: string, way: Way, { messages }: Surroundings): EndMarker | null {
  return way.behind && leadsTo(way.behind, messages.get(target)!, messages) ? endOf(way) : null;
}

function arrive(target: string, way: Way, scene: Surroundings): PlannedMessage | EndMarker | null {
  const message = target === END ? undefined : scene.messages.get(target);
  if (!message) return endOf(way);
  const now = Math.floor(way.base);
  const plan = (planned: Message, { at, startTyping, wait, gate }: Times): PlannedMessage => {
    return { ...structuredClone(planned), at, startTyping, wait, gate, from: way.from, since: way.since };
  };

  if (message.d) {
    if (message.used && isNewer(message, way)) return null;
    return plan(message.used ? asAuthored(message) : message, { at: now, startTyping: now });
  }
  if (message.sent) {
    // A path from before the answer may have stopped where this one goes on.
    const isJoined = isNewer(message, way) && (message.since ?? 0) >= way.since;
    return isJoined ? meet(target, way, scene) : plan(message, { at: now, startTyping: now });
  }
  return plan(message, (way.isKnown && scene.waiting.get(target)) || scene.time(message, way.behind, way.base));
}

/** It was said since the answer from which the path set out. */
function isNewer({ nr = 0 }: Message, { since }: Way): boolean {
  return nr > since;
}

function wayBehind(entry: PlannedMessage, way: Way, scene: Surroundings): Way {
  if (entry.sent) return { ...way, behind: entry };
  return {
    behind: entry,
    from: entry.i,
    base: way.from === undefined ? entry.at : entry.at + 1,
    since: way.since,
    isKnown: way.isKnown && scene.waiting.has(entry.i),
  };
}

function endOf({ base }: Way): EndMarker {
  return { end: true, at: base + END_AFTER_MS };
}

function takeEarliest(stops: Stop[], scene: Surroundings): Stop {
  let earliest = 0;
  for (let i = 1; i < stops.length; i++) if (comesBefore(stops[i], stops[earliest], scene)) earliest = i;
  return stops.splice(earliest, 1)[0];
}

/** Of two paths to a waiting line the one with the newest answer counts, then the one on which it waits already. */
function comesBefore(one: Stop, other: Stop, { waiting }: Surroundings): boolean {
  if (!one.entry || !other.entry) return !one.entry;
  if (one.entry.at !== other.entry.at) return one.entry.at < other.entry.at;
  if (isEnd(one.entry) || isEnd(other.entry) || one.entry.i !== other.entry.i) return false;
  if (one.way.since !== other.way.since) return one.way.since > other.way.since;
  const from = waiting.get(one.entry.i)?.from;
  return one.way.from === from && other.way.from !== from;
}

function inOrder(first: readonly Stop[]): ContinueResult {
  const entries: ContinueResult = [];
  const open = first.toReversed();
  for (let stop = open.pop(); stop; stop = open.pop()) {
    if (stop.entry) entries.push(stop.entry);
    open.push(...stop.next.toReversed());
  }
  return entries;
}

/** A scene ends with its last path, and not while a decision is open. */
function withOneEnd(entries: ContinueResult): ContinueResult {
  const messages = entries.filter(isMessage);
  const ends = entries.filter(isEnd);
  if (!ends.length || messages.some(({ d }) => d)) return messages;
  const last = ends.reduce((one, other) => (other.at > one.at ? other : one));
  // Another path may lead nowhere, but its lines are said.
  last.at = Math.max(last.at, ...messages.map(({ at }) => at + END_AFTER_MS));
  return entries.filter(entry => isMessage(entry) || entry === last);
}
