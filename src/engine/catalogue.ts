/** The lists of the content catalogue, as their readers use them. */
import { Timestamp } from '../platform/documents';
import { ContactRef } from './story-format';

/** A story series. */
export interface SerialInfo {
  i: string;
  /** Title. */
  t: string;
  /** Episodes. */
  ep: EpisodeEntry[];
}

interface EpisodeEntry {
  /** Storyboard. */
  i: string;
  /** Season. */
  s: number;
  /** Episode. */
  e: number;
  /** Order within the series. */
  o: number;
  /** Title. */
  t: string;
  /** Description. */
  d: string;
}

interface CatalogueContact {
  i: string;
  /** Name. */
  n: string;
  v?: number;
}

/** A story world. */
export interface Cosmos {
  i: string;
  /** Title. */
  t?: string;
  /** Description. */
  d?: string;
  /** Icon. */
  ic?: string;
}

/** A writing tool. */
interface Tool {
  /** Title. */
  t: string;
  /** Address. */
  l: string;
}

export interface TrackGroup {
  /** Name. */
  s: string;
  t: Track[];
}

export interface Track {
  i: string;
  /** Title. */
  t?: string;
  /** Description. */
  d?: string;
}

export interface Tracks {
  tracks: TrackGroup[];
  membertracks: TrackGroup[];
}

export interface Discovery {
  /** Kind, such as "set". */
  t: string;
  /** Target. */
  id: string;
  /** Heading. */
  h: string;
  /** Description. */
  d: string;
}

export interface ServerNotice {
  i: string;
  /** Heading. */
  h: string;
  /** Message. */
  m: string;
  /** What its button does, and with what. */
  a?: 'link' | 'echo' | 'episode';
  d?: string;
  /** Shown from and until. */
  f: Timestamp;
  t: Timestamp;
}

interface ServerNotices {
  ios?: ServerNotice;
  android?: ServerNotice;
  general?: ServerNotice;
}

/** What the catalogue says of an echo before it is loaded. */
export interface EchoInfo {
  /** Title. */
  t?: string;
  /** Main contact. */
  sc?: ContactRef;
}

export interface Catalogue {
  episodes: SerialInfo[];
  contacts: CatalogueContact[];
  notifications: ServerNotices;
  cosmos: Cosmos[];
  tags: string[];
  tools: Tool[];
  tracks: Tracks;
  discoveries: Record<string, Discovery>;
}

export type CatalogueName = keyof Catalogue;
