/** What people post in town, and what the network counts under it. */

export const SOCIALS_CATEGORIES = ['meta', 'residents', 'business', 'news'] as const;
export type SocialsCategory = (typeof SOCIALS_CATEGORIES)[number];

/** Any other language reads the English posts. */
const POST_LANGUAGES = ['EN', 'DE', 'FR', 'ES', 'PT', 'IT', 'PL', 'TR', 'JA', 'KO'] as const;
export type PostLanguage = (typeof POST_LANGUAGES)[number];

/** A post as it is written. */
export interface PostDocument {
  /** When it appears, in milliseconds. */
  at: number;
  /** Only posts with this mark are shown. */
  act?: boolean;
  /** The story progress needed to see it. */
  prog?: number;
  /** Author: name, portrait and the address of a profile. */
  n?: string;
  pic?: string;
  prl?: string;
  /** When and where it was written, in words. */
  date?: string;
  /** Text. */
  t?: string;
  /** Pictures. */
  imgs?: string[];
  /** A film. */
  vid?: string;
  /** A sound, and its waveform in digits of base 36. */
  aud?: string;
  audw?: string;
  wx?: PostWeather;
  poll?: PostPoll;
  /** Comments by people of the stories. */
  coms?: CharacterComment[];
  /** What others have answered, with their portraits. */
  resp?: string;
  respics?: string[];
  /** What the post asks for, and where it leads: to a part of the game and what is meant there, or to an address. */
  cta?: string;
  deep?: string;
  did?: string;
  lnk?: string;
  /** A story that is told over several posts: id and name. */
  thr?: string;
  thrn?: string;
  cat?: SocialsCategory;
  /** Sorts the posts of one category by time. */
  cata?: string;
}

export interface PostWeather {
  /** The first day. */
  from: string;
  /** Condition, chance of rain, lowest and highest temperature of each day. */
  days: { c: string; p: number; lo: number; hi: number }[];
}

export interface PostPoll {
  /** Question and options. */
  q: string;
  o: string[];
}

export interface CharacterComment {
  n: string;
  t: string;
  lnk?: string;
}

/** A post on the screen. */
export interface SocialPost extends PostDocument {
  id: string;
  /** All reactions, and how many of them the card shows already: it counts up to them. */
  hearts?: number;
  thumbs?: number;
  claps?: number;
  shocks?: number;
  showHearts?: number;
  showThumbs?: number;
  showClaps?: number;
  showShocks?: number;
  /** What the player has given during this run. */
  hearted?: boolean;
  thumbed?: boolean;
  clapped?: boolean;
  shocked?: boolean;
  /** A story has released it. */
  triggered?: boolean;
}

/** What players may give: its total, what the card shows of it, the player's own mark and the stored number. */
export const REACTIONS = {
  heart: { total: 'hearts', shown: 'showHearts', mark: 'hearted', stored: 'h' },
  thumb: { total: 'thumbs', shown: 'showThumbs', mark: 'thumbed', stored: 't' },
  clap: { total: 'claps', shown: 'showClaps', mark: 'clapped', stored: 'c' },
  shock: { total: 'shocks', shown: 'showShocks', mark: 'shocked', stored: 's' },
} as const;

export type Reaction = keyof typeof REACTIONS;

/** All that were given, as they are stored. */
export type PostReactionCounts = Record<(typeof REACTIONS)[Reaction]['stored'], number>;

/** The feed shows the posts of some categories, or those of one thread. */
export interface PostFilter {
  kind: 'cats' | 'thr';
  ids: readonly string[];
  /** Of the thread. */
  name?: string;
}

export function resolveLanguage(language: string): PostLanguage {
  return POST_LANGUAGES.find(known => known === language) ?? 'EN';
}

/** Whether a player who has come so far may see it now. */
export function isUsable({ act, at, prog }: PostDocument, progress: number, now: number): boolean {
  return act === true && at < now && (prog ?? 0) <= progress;
}

/** Under these, the posts of one category sort by their time. */
export function categoryKey(category: string, at: number): string {
  return `${category}_${String(Math.floor(at)).padStart(13, '0')}`;
}

export function isVideo({ vid }: PostDocument): boolean {
  return hasText(vid);
}

export function isAudio(post: PostDocument): boolean {
  return hasText(post.aud) && !isVideo(post);
}

export function isPoll({ poll }: PostDocument): boolean {
  return typeof poll?.q === 'string' && Array.isArray(poll.o) && poll.o.length >= 2;
}

function hasText(value: unknown): boolean {
  return typeof value === 'string' && value.trim() !== '';
}
