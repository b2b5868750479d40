/** What is known of a feed in this run of the app. Screens read it directly and are redrawn when it changes. */
import { DocumentErrorCode, Timestamp } from '../platform/documents';
import { segmentOf } from './story-worlds';
import { liveRecord } from '../platform/live-record';
import { FeedBeat, StoredBeat } from './beats';
import { CommunityFeedDocument } from './community-feeds';

export interface FeedState {
  /** An official story, or one of the community; null until the backend has told. */
  source: 'standard' | 'cugc' | null;
  /** Where the beats of an official story lie. */
  feedSegment: string;
  version: number | null;
  /** Progress at which the released part ends. */
  cliff: number | null;
  /** The whole story is out. */
  cmp: boolean;
  /** The player has come to the end of what is released. */
  atCliff: boolean;
  comingSoonLink: string | null;
  /** When the next chapter comes, and since when it is counted down to (ms). */
  nextChapterDate: number | null;
  nextChapterStart: number | null;
  currentChapter: number | null;
  /** A community story is released. */
  isLive: boolean;
  coverImage: string;
  progress: number;
  /** How far around the progress beats are loaded, in steps of 100. */
  feedMarginBefore: number;
  feedMarginAfter: number;
  /** A load has ended, well or not. */
  loaded: boolean;
  /** Why the last load failed; the beats that were there before are still there. */
  failure: DocumentErrorCode | null;
  /** There are beats before those that are loaded. */
  hasMoreBefore: boolean;
  /** Every beat has a row, not only the newest of each contact. */
  showAllChats: boolean;
  /** Picture files by contact. */
  avatars: Record<string, string>;
  /** The newest first. */
  feed: readonly FeedBeat[];
  /** The same beats as they are stored. */
  stored: readonly StoredBeat[];
  /** From which progress to which they are loaded. */
  loadedFrom: number;
  loadedTo: number;
  /** Changes in the backend are listened to. */
  initialized: boolean;
  needsReload: boolean;
  /** For developers. */
  showDrafts: boolean;
  progAtLastUpdate: number;
}

/** `feed/<segment>` */
export interface FeedDocument {
  v?: number;
  cliff?: number;
  cmp?: boolean;
  lnk?: string;
  nxt?: unknown;
  nxs?: unknown;
  chp?: number;
}

const MARGIN = 10;

export function newFeedState(feedId: string): FeedState {
  return liveRecord<FeedState>({
    source: null,
    feedSegment: segmentOf(feedId),
    version: null,
    cliff: null,
    cmp: false,
    atCliff: false,
    comingSoonLink: null,
    nextChapterDate: null,
    nextChapterStart: null,
    currentChapter: null,
    isLive: true,
    coverImage: '',
    progress: 0,
    feedMarginBefore: MARGIN,
    feedMarginAfter: MARGIN,
    loaded: false,
    failure: null,
    hasMoreBefore: false,
    showAllChats: false,
    avatars: {},
    feed: [],
    stored: [],
    loadedFrom: 0,
    loadedTo: 0,
    initialized: false,
    needsReload: false,
    showDrafts: false,
    progAtLastUpdate: 0,
  });
}

export function releaseOf({ v, cliff, cmp, lnk, nxt, nxs, chp }: FeedDocument): Partial<FeedState> {
  return {
    version: v ?? null,
    cliff: cliff ?? null,
    cmp: cmp === true,
    comingSoonLink: lnk || null,
    nextChapterDate: toMillis(nxt),
    nextChapterStart: toMillis(nxs),
    currentChapter: chapterOf(chp),
  };
}

export function communityReleaseOf({ l, uat, crat, im }: CommunityFeedDocument): Partial<FeedState> {
  return { isLive: l === true, version: uat || crat || 0, coverImage: im ?? '' };
}

/** Reads times in all forms in which makers write them; null for what is none. */
function toMillis(value: unknown): number | null {
  if (value && typeof value === 'object') value = (value as Partial<Timestamp>).seconds! * 1000;
  const time = typeof value === 'string' || typeof value === 'number' ? new Date(value).getTime() : NaN;
  return Number.isFinite(time) ? time : null;
}

function chapterOf(chp: unknown): number | null {
  return typeof chp === 'number' && Number.isFinite(chp) && chp >= 1 ? Math.floor(chp) : null;
}
