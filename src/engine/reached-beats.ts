/** Works out how a player finds a feed: which beats are reached, which one comes next, and which have a row. */
import { withPlayerName } from './message-texts';
import { lastMessageSender, lastMessageText, RowTexts } from './beat-texts';
import { feedConditionsMet, FeedBeat, isSet, STEP, StoredBeat, UNMARKED } from './beats';
import { FeedRun, PlayedScenes } from './feed-run';
import { FeedLastEntry } from './last-lines';
import { VarValue } from './story-format';

export interface FeedReader extends PlayedScenes {
  feedId: string;
  progress: number;
  /** Every beat has a row, not only the newest of each contact. */
  showAllChats: boolean;
  texts: RowTexts;
  /** A variable as the conditions of the beats name it. */
  asked(key: string): VarValue;
  /** The id under which this device keeps the scene of a beat. */
  sceneOf(beat: StoredBeat): string;
  lastLine(sceneId: string): FeedLastEntry | null;
}

export interface BeatList {
  /** The newest first. */
  beats: FeedBeat[];
  /** The one that comes next. */
  next: FeedBeat | null;
  /** Picture files by contact. */
  avatars: Record<string, string>;
}

export interface Release {
  /** The whole story is out. */
  cmp: boolean;
  showDrafts: boolean;
  /** Where the released part ends. */
  cliff: number | null;
}

/** How far ahead of the progress the next beat may lie. */
export const REACH = 5 * STEP;

export function processFeed(stored: readonly StoredBeat[], reader: FeedReader): BeatList {
  const run = new FeedRun(reader.feedId, reader);
  // The marks come first, as keys that are added behind a copy's own cost many times as much.
  const beats = stored.map((beat): FeedBeat => ({ ...UNMARKED, ...beat })).sort(newestFirst);
  const counting = new Set(beats.filter(beat => feedConditionsMet(beat, reader.asked)));
  for (const beat of counting) beat.active = beat.prog <= reader.progress;
  const next = nextOf([...counting], reader.progress);
  if (next) Object.assign(next, { upcoming: true, waiting: waits(next, beats, run, reader) });

  // The first beat of all waits for nothing, though it is marked so.
  const open = next && (!next.waiting || next === beats.at(-1)) ? next : null;

  showRows(beats, counting, open, reader);
  showGroups(beats, counting, open, run, reader);
  for (const beat of beats) writeRow(beat, run, reader);
  return { beats, next, avatars: avatarsOf(counting, reader) };
}

/** Whether the player has come to the end of what is released. */
export function isAtCliff({ beats, next }: BeatList, { cmp, showDrafts, cliff }: Release): boolean {
  if (cmp || showDrafts || !beats.length) return false;
  return !next || (!next.waiting && !!cliff && next.prog >= cliff);
}

function newestFirst(one: StoredBeat, other: StoredBeat): number {
  return other.prog - one.prog || byId(one, other);
}

function byId(one: StoredBeat, other: StoredBeat): number {
  const [id, otherId] = [idOf(one), idOf(other)];
  return id < otherId ? -1 : Number(id > otherId);
}

function idOf({ scn, i }: StoredBeat): string {
  return scn ?? i ?? '';
}

/** The first of the lowest ones. */
function nextOf(counting: readonly FeedBeat[], progress: number): FeedBeat | null {
  const ahead = counting.filter(({ contest, prog }) => !contest && prog > progress && prog <= progress + REACH);
  return ahead.find(({ prog }) => prog === ahead.at(-1)!.prog) ?? null;
}

function waits(next: FeedBeat, beats: readonly FeedBeat[], run: FeedRun, { sceneOf }: FeedReader): boolean {
  const older = beats.slice(beats.indexOf(next) + 1);
  if (!older.length) return true;
  const last = older.find(({ active, contest }) => active && !contest);
  if (!last || run.hasStarted(sceneOf(next))) return false;
  const alternatives = isAlternative(last) ? beats.filter(beat => beat.active && beat.altId === last.altId) : [last];
  // A beat without a scene is over once it is opened.
  return !alternatives.some(beat => !beat.scn || run.hasEnded(sceneOf(beat)));
}

/** One row for each contact: that of the newest beat. */
function showRows(
  beats: readonly FeedBeat[],
  counting: ReadonlySet<FeedBeat>,
  open: FeedBeat | null,
  { showAllChats }: FeedReader,
): void {
  const contacts = new Set<string>();
  for (const beat of beats) {
    const { contest, cid, active, prog } = beat;
    if (contest) beat.show = counting.has(beat) && (active || (!!open && prog <= open.prog));
    else if (!cid) beat.show = true;
    else if (active || beat === open) {
      beat.show = showAllChats || !contacts.has(cid);
      contacts.add(cid);
    }
  }
  if (beats.length && !beats.some(({ show }) => show)) beats.at(-1)!.show = true;
}

/** Beats from which the player picks come and stay together. */
function showGroups(
  beats: readonly FeedBeat[],
  counting: ReadonlySet<FeedBeat>,
  open: FeedBeat | null,
  run: FeedRun,
  { progress, sceneOf }: FeedReader,
): void {
  const groups = Map.groupBy(beats.filter(isAlternative), ({ altId }) => altId);
  for (const group of groups.values()) {
    const altMembers = group.toSorted(byId);
    // On another path of the story there is nothing to pick.
    const counts = group.some(beat => counting.has(beat));
    const isReached = counts && progress >= altMembers[0].prog;
    const isNext = !isReached && !!open && group.includes(open);
    const started = group.filter(beat => run.hasStarted(sceneOf(beat)));
    for (const beat of group) {
      beat.altMembers = altMembers;
      beat.altState = started.includes(beat) ? 'chosen' : 'free';
      beat.altResolved = started.length === group.length;
      beat.show = isReached || isNext;
      beat.altGroupHead = beat.show && beat === group[0];
      if (beat.show) Object.assign(beat, { active: isReached, upcoming: isNext, waiting: false });
    }
  }
}

function isAlternative({ alt, altId }: StoredBeat): boolean {
  return !!alt && !!altId;
}

function writeRow(beat: FeedBeat, run: FeedRun, reader: FeedReader): void {
  const name = reader.variable('usr_name');
  if (typeof beat.txt === 'string') beat.txt = withPlayerName(beat.txt, name);
  if (!beat.show || !beat.active || !beat.cid) return;
  const sceneId = reader.sceneOf(beat);
  beat.unread = !!beat.scn && !run.hasRead(sceneId);
  if (beat.unread) {
    beat.unreadCount = Math.max(1, beat.msgs ?? 0);
    return;
  }
  // What was said before the story is read once more is not the last line yet.
  const line = run.hasStarted(sceneId) ? reader.lastLine(sceneId) : null;
  if (!line) return;
  beat.lastTxt = lastMessageText(line, reader.variable('usr_gender'), name, reader.texts);
  beat.lastSender = lastMessageSender(line, beat.cid, reader.texts);
}

/** The player may have chosen another picture. */
function avatarsOf(counting: Iterable<FeedBeat>, { variable }: FeedReader): Record<string, string> {
  const avatars: Record<string, string> = {};
  for (const { cid, pic } of counting) {
    if (!cid || Object.hasOwn(avatars, cid)) continue;
    const chosen = variable(`avatar_${cid}`);
    avatars[cid] = isSet(chosen) && chosen !== 'none' ? String(chosen) : (pic ?? '');
  }
  return avatars;
}
