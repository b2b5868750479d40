/**
 * What contests and challenges leave in the backend. Keys are short because there are many of these records; each one is
 * told here. Readers add the document's id as `id`. Times are in milliseconds.
 *
 * An entry has one id everywhere, that of its studio project. Its story is the published scene `<project>_<scene>`.
 */
import type { Timestamp } from '../platform/documents';
import type { ProjectRole, StudioContact, StudioItem, StudioMusic } from '../studio/records';

/** A text in several languages; English stands in for those that are missing. */
export type Localized = Partial<Record<string, string>>;

/** A contest in the list of a story world. */
export interface ContestListing {
  /** Its preset. */
  id: string;
  /** Title and teaser. */
  t: string;
  tsr?: string;
  /** Cover: a file in `images/`, without its ending. */
  cov?: string;
  /** How far the player must have read. */
  prog?: number;
  /** Order, the highest first. */
  o?: number;
}

/** What all entries of a contest begin with. */
export interface ContestPreset {
  id: string;
  /** Title. */
  t?: string;
  tloc?: Localized;
  /** Cast, and whose chat it is. */
  cnts?: StudioContact[];
  sc?: StudioContact;
  mu?: StudioMusic;
  /** Cover. */
  cov?: string;
  /** Who opens the contest: picture and name; and with what. */
  mim?: string;
  mcn?: string;
  msg?: string;
  mloc?: Localized;
  /** Pictures that entries can use. */
  gal?: { src: string }[];
  /** Winners. */
  slcts?: ContestCatalogueEntry[];
}

/** The first lines of every entry, in one language. */
export interface ContestPresetItems {
  items?: StudioItem[];
}

/** A picture, a paragraph or a link of a contest's brief. */
export interface ContestInfoBlock {
  ty: 'img' | 'txt' | 'lnk';
  /** A file in `images/`, without its ending; for a link its address. */
  src?: string;
  txt?: string;
}

/** An entry on its author's desk. Nobody else reads it. */
export interface ContestContribution {
  id: string;
  /** Project, scene and contest. */
  prj: string;
  scn: string;
  pre: string;
  /** Title and description. */
  t?: string;
  d?: string;
  /** Created. */
  at: number;
  /** The author has opened the editor, played the scene, confirmed the guidelines. */
  s_ed?: boolean;
  s_pt?: boolean;
  s_gd?: boolean;
  /** Submitted. */
  pub?: boolean;
}

/** An entry as it was submitted. */
export interface ContestSubmission {
  id: string;
  prj: string;
  scn: string;
  pre: string;
  t: string;
  d: string;
  tloc?: Localized;
  dloc?: Localized;
  /** Created and submitted. */
  cat: number;
  pat: number;
  /** Authors, and their names in one line. */
  athrs: ProjectRole[];
  athrn: string;
  /** The backend writes all that follows. Votes. */
  vts?: number;
  /** Checked. */
  ver?: boolean;
  /** Translated, and into which languages. */
  trl?: boolean;
  langs?: string[];
  /** A winner. */
  sel?: boolean;
  /** A problem was found, and which. */
  prob?: boolean;
  note?: string;
  cov?: string;
}

/** What the catalogue of a contest tells of an entry. */
export interface ContestCatalogueEntry {
  id: string;
  t?: string;
  tloc?: Localized;
  d?: string;
  dloc?: Localized;
  cov?: string;
  athrn?: string;
  vts?: number;
  sel?: boolean;
  /** Contest and author. */
  pre: string;
  uid: string;
}

/** One player's votes for an entry. */
export interface ContestVote {
  vts: number;
  /** How many of them have been counted. */
  lst: number;
  /** When the first was given. */
  at?: Timestamp;
}

/** A call for stories. One kind takes whole projects, the other ("lkh") single scenes. */
export interface Challenge {
  id: string;
  /** Title, summary, description. */
  t?: string;
  s?: string;
  d?: string;
  /** A longer description, in place of `d`. */
  dsc?: ChallengeInfoBlock[];
  /** Cover: a full address. */
  cov?: string;
  /** An icon. */
  ic?: string;
  /** A line of its own below the title. */
  cos?: string;
  status?: string;
  /** Takes submissions. */
  open?: boolean;
  /** Links into the game: label and route. */
  lnks?: { t: string; r: string }[];
  /** Music of the page and of its scenes. */
  mu?: string;
  /** Cover of projects that are begun for it. */
  im?: string;
  /** Order, the highest first. */
  o?: number;
}

interface ChallengeInfoBlock {
  ty: 'txt' | 'lnk' | 'img';
  /** A paragraph. */
  d?: string;
  /** A link: its text and address. */
  t?: string;
  src?: string;
  /** A picture. */
  img?: string;
}

/** Of a project under its id, of a scene under `<project>_<scene>`. */
export interface ChallengeSubmission {
  id: string;
  n: string;
  d?: string;
  im?: string;
  /** Authors. */
  by: string | null;
  /** Ranking. */
  rtn: number;
}

/** The same, on its author's own list. */
export interface ChallengeSubmissionCopy {
  id: string;
  n: string;
  d?: string;
  im?: string;
  /** The challenge. */
  cha: string;
}

/** Asks a friend to write a scene for a challenge together. */
export interface ChallengeInvite {
  ty: string;
  challId: string;
  feed: string;
  prjId: string;
  sceId: string;
  uid: string;
  /** The name of who asks. */
  usn: string;
}

/** What scenes of a challenge begin with. */
export interface ChallengePreset {
  pathway?: StudioItem[];
  contacts?: StudioContact[];
}
