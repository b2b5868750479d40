/** What the scrapbook holds: pages, and on them the items that the player keeps. */
import { mediaUrl } from '../../platform/media';

export const SCRAPBOOK_PAGE_MAX = 24;
export const SCRAPBOOK_TITLE_MAX = 40;
export const SCRAPBOOK_TEXT_MAX = 240;
export const SCRAPBOOK_CAPTION_MAX = 40;

export interface ScrapbookLeaf {
  key: string;
  title: string;
  /** Absent for "marker". */
  titleStyle?: string;
  /** Absent for "cream". */
  paper?: string;
  /** The last lies on top. */
  entries: ScrapbookEntry[];
}

type EntryKind =
  'photo' | 'message' | 'post' | 'badge' | 'face' | 'link' | 'story' | 'song' | 'text' | 'person' | (string & {});

export interface ScrapbookEntry extends NewEntry {
  key: string;
  /** Left and top in percent of the page; absent until it has found its place. */
  x?: number;
  y?: number;
  /** The player's turn in degrees; absent for its natural tilt. */
  r?: number;
  /** The player's scale; absent for 1. */
  s?: number;
}

/** An item that is not on a page yet. Which fields it has depends on its kind. */
export interface NewEntry {
  kind: EntryKind;
  src?: string;
  text?: string;
  title?: string;
  /** Who it is from: a sender, an author, an artist. */
  from?: string;
  avatar?: string;
  photo?: string;
  caption?: string;
  captionFont?: string;
  mine?: true;
  date?: string;
  react?: Reactions;
  url?: string;
  /** The title font of a community story. */
  tf?: string;
  album?: string;
  albumId?: string;
  track?: number;
  font?: string;
  person?: string;
}

/** Hearts, thumbs, claps and shocks, and which of them the player had given. */
export interface Reactions {
  h: number;
  t: number;
  c: number;
  s: number;
  g?: Reaction[];
}
export type Reaction = 'h' | 't' | 'c' | 's';

/** What is kept of a social post. */
export interface KeptPost {
  t?: string;
  n?: string;
  pic?: string;
  date?: string;
  showHearts?: number;
  showThumbs?: number;
  showClaps?: number;
  showShocks?: number;
  hearted?: boolean;
  thumbed?: boolean;
  clapped?: boolean;
  shocked?: boolean;
}

type Text = string | null | undefined;

/** One for each kind of item that a screen can hand over. */
export const BUILDERS = {
  photo: (photoId: string): NewEntry => ({ kind: 'photo', photo: photoId, src: pictureOf(photoId) }),

  profilePicture: (pictureId: string): NewEntry => ({ kind: 'photo', src: pictureOf(pictureId) }),

  message: (text: Text, from: Text, pictureFile?: Text, mine = false): NewEntry => ({
    kind: 'message',
    text: (text ?? '').trim(),
    from: from ?? '',
    ...(mine ? { mine } : avatarOf(pictureFile)),
  }),

  post: (post: KeptPost, picture?: Text): NewEntry => ({
    kind: 'post',
    text: (post.t ?? '').trim(),
    from: post.n ?? '',
    ...avatarOf(post.pic),
    ...(picture && { src: picture }),
    ...(post.date && { date: post.date }),
    react: reactionsTo(post),
  }),

  badge: (picture: string, title: Text): NewEntry => ({ kind: 'badge', src: picture, title: title ?? '' }),

  face: (pictureFile: string, name: Text): NewEntry => ({
    kind: 'face',
    src: mediaUrl('contacts', pictureFile),
    from: name ?? '',
  }),

  link: (text: Text, url: string, from: Text, pictureFile?: Text): NewEntry => ({
    kind: 'link',
    text: (text ?? '').trim(),
    url,
    from: from ?? '',
    ...avatarOf(pictureFile),
  }),

  story: (picture: string, title: Text): NewEntry => ({ kind: 'story', src: picture, title: title ?? '' }),

  communityStory: (cover: string, title: Text, author: Text, titleFont?: Text): NewEntry => ({
    kind: 'story',
    src: cover,
    title: title ?? '',
    from: author ?? '',
    ...(titleFont && { tf: titleFont }),
  }),

  song: (
    title: string,
    artist: string,
    album: string,
    cover: string,
    albumId?: Text,
    track?: number | null,
  ): NewEntry => ({
    kind: 'song',
    title,
    from: artist,
    album,
    src: cover,
    ...(albumId && typeof track === 'number' && { albumId, track }),
  }),
};

function pictureOf(id: string): string {
  return mediaUrl('images', `${id}.jpg`);
}

function avatarOf(file: Text): { avatar?: string } {
  return file ? { avatar: mediaUrl('contacts', file) } : {};
}

function reactionsTo(post: KeptPost): Reactions {
  const count = (shown: unknown) => Math.max(0, Number(shown) || 0);
  const given = { h: post.hearted, t: post.thumbed, c: post.clapped, s: post.shocked };
  const g = (Object.keys(given) as Reaction[]).filter(letter => given[letter]);
  return {
    h: count(post.showHearts),
    t: count(post.showThumbs),
    c: count(post.showClaps),
    s: count(post.showShocks),
    ...(g.length && { g }),
  };
}
