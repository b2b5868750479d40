/** What each beat of a feed looks like in its list. */
import { FeedBeat } from '../engine/beats';
import { FeedState } from '../engine/feed-state';
import { mediaUrl } from '../platform/media';

/** Beats of which the player picks one first, side by side. */
export interface PairRow {
  kind: 'pair';
  id: string;
  cards: readonly PairCard[];
}

interface PairCard {
  id: string;
  beat: FeedBeat;
  picture: string;
  name: string;
  text: string;
  /** Its chat has begun. */
  isChosen: boolean;
  /** Here the story goes on. */
  isCurrent: boolean;
}

export interface ContestRow {
  kind: 'contest';
  id: string;
  beat: FeedBeat;
  picture: string;
  title: string;
  text: string;
}

export interface ChatRow {
  kind: 'chat';
  id: string;
  beat: FeedBeat;
  picture: string;
  name: string;
  /** Who said the last line, where it was not the contact. */
  sender: string;
  text: string;
  isUpcoming: boolean;
  /** The story goes on in this chat, which has begun. */
  isCurrent: boolean;
  /** How many lines wait; 0 when the player has read them. */
  waiting: number;
  /** What stands at the end of a row that has been read. */
  end: 'chevron' | number | null;
  look: RowLook;
}

export type FeedRow = PairRow | ContestRow | ChatRow;

/** Chats that are read in an intercepted terminal, on a server or in a transcript. */
type RowLook = '' | 'HACKITEM' | 'SRVITEM' | 'TRANSCRIPTITEM';

type Listed = Pick<FeedState, 'avatars' | 'showAllChats'>;

/** The beats that get a row, in the order of the list. Beats of a pair share the first one's. */
export function listedBeats(beats: readonly FeedBeat[]): FeedBeat[] {
  return beats.filter(beat => beat.show && (beat.altGroupHead || !isOpenAlternative(beat)));
}

/** The chat that is under way: the next one waits for its end. */
export function runningBeat(beats: readonly FeedBeat[]): FeedBeat | null {
  const isAwaited = beats.some(({ upcoming, waiting, show }) => upcoming && waiting && !show);
  return (isAwaited && beats.find(({ active, show, contest }) => active && show && !contest)) || null;
}

export function toRow(beat: FeedBeat, feed: Listed, running: FeedBeat | null = null): FeedRow {
  const isCurrent = beat === running;
  if (isOpenAlternative(beat)) {
    return { kind: 'pair', id: beat.i, cards: toCards(beat.altMembers!, feed, isCurrent) };
  }
  const shared = { id: beat.i, beat, picture: pictureOf(beat, feed) };
  if (beat.contest) return { ...shared, kind: 'contest', title: beat.t || beat.n || '', text: beat.txt ?? '' };
  return {
    ...shared,
    kind: 'chat',
    name: beat.n ?? '',
    sender: (beat.lastTxt && beat.lastSender) || '',
    text: beat.lastTxt || beat.txt || '',
    isUpcoming: !!beat.upcoming,
    isCurrent,
    waiting: beat.upcoming ? beat.msgs || 1 : (beat.unreadCount ?? 0),
    end: feed.showAllChats ? (beat.nr ?? null) : 'chevron',
    look: lookOf(beat),
  };
}

function toCards(members: readonly FeedBeat[], feed: Listed, isRunning: boolean): PairCard[] {
  const isChosen = ({ altState }: FeedBeat) => altState === 'chosen';
  const isOpen = !members.some(isChosen);
  return members.map(beat => ({
    id: beat.i,
    beat,
    picture: pictureOf(beat, feed),
    name: beat.n ?? '',
    text: beat.txt ?? '',
    isChosen: isChosen(beat),
    isCurrent: (beat.upcoming || isRunning) && (isOpen || isChosen(beat)),
  }));
}

function isOpenAlternative(beat: FeedBeat): boolean {
  return !!beat.altMembers && !beat.altResolved;
}

/** A beat whose conditions do not hold yet may lack an entry among the contacts. */
export function pictureOf({ cid, pic }: FeedBeat, { avatars }: Listed): string {
  const file = (cid && avatars[cid]) || pic;
  return file ? mediaUrl('contacts', file) : '';
}

function lookOf({ hck, srv, stt }: FeedBeat): RowLook {
  return hck ? 'HACKITEM' : srv ? 'SRVITEM' : stt ? 'TRANSCRIPTITEM' : '';
}
