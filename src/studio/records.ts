/**
 * What authors write, as it lies in the backend. Keys are short because there are many of these records; each one is told
 * here. Readers add the document's id as `id`. Records are written whole, and a key that nobody here reads is kept.
 */
export interface StudioProject {
  id?: string;
  /** Title. */
  n?: string;
  /** Description. */
  d?: string;
  /** Cover. */
  im?: string;
  /** Language of the story; German when absent. */
  lang?: string;
  meta?: ProjectMeta;
  /** The challenge that it was begun for. */
  chall?: string;
}

export interface ProjectMeta {
  /** Story worlds. */
  cos: string[];
  /** Tags. */
  tgs: string[];
  /** Whom it spoils: the ending of an episode ("ep") or of a collection ("set"). */
  spo: { i: string; t: string; ty: 'ep' | 'set' }[];
  /** A spoiler warning in the author's own words. */
  ind?: string;
}

/** In this order: who is found in several counts as the first. */
export const ROLE_FOLDERS = { admin: 'admins', collab: 'collabs', fellow: 'fellows' } as const;
export type MemberRole = keyof typeof ROLE_FOLDERS;
export type ProjectRoleName = 'none' | MemberRole;

export interface ProjectRole {
  id: string;
  n?: string;
  /** Created the project. */
  crt?: boolean;
}

export interface ProjectCredit {
  id: string;
  n?: string;
  /** What they did. */
  cr?: string;
}

export interface ProjectContext {
  id: string;
  t: string;
  d: string;
}

/** A tool or a paper that the team uses elsewhere. */
export interface DraftingLink {
  id: string;
  t: string;
  l: string;
  uid: string;
}

/** In the team's chat, and below an item. */
export interface StudioChatMessage {
  id: string;
  t: string;
  uid: string;
  at: number;
  /** The text is a link. Never stored. */
  l?: boolean;
}

/** A character. "user" is the player. */
export interface StudioContact {
  id: string;
  n?: string;
  im?: string;
  d?: string;
  scs?: unknown[] | null;
  /** Character. */
  c_c?: string;
  /** Style of writing. */
  c_s?: string;
  /** Fellows who may write as them. */
  flw?: Fellow[];
  /** In a contest: the player speaks as them. */
  driv?: boolean;
}

export interface Fellow {
  aid: string;
}

/** What a fellow may write in. */
export interface FellowRight {
  id: string;
  /** As everybody of the project. */
  allc?: boolean;
}

/** One scene of the story. */
export interface StudioScene extends SceneContents {
  id: string;
  sce: true;
  que?: false;
  /** Title. */
  t: string;
  /** The next node, "end", or "" where the scene lies outside of the storyboard. */
  n: string;
  /** The story begins here. */
  s: boolean;
  /** Main contact, and their picture. */
  c?: string;
  cim?: string;
  mu?: StudioMusic;
  /** Notes. */
  d?: string;
  /** The notes begin with "todo". */
  todo?: boolean;
  ready?: boolean;
  /** In the trash. */
  trsh?: boolean;
  /** Fellows who may work on it. */
  flw?: Fellow[];
  /** The contest that it was begun for. */
  pre?: string;
}

export interface StudioMusic {
  /** Track. */
  i: string;
  t: string;
}

/** What a scene holds, as the editor saw it last. */
export interface SceneContents {
  hasImg?: boolean;
  hasSong?: boolean;
  hasTodo?: boolean;
  hasPau?: boolean;
  hasVaria?: boolean;
  hasClip?: boolean;
  hasTime?: boolean;
  hasAch?: boolean;
  hasImp?: boolean;
  /** The longest chain of items. */
  maxLength?: number;
}

/** Forks the storyboard by a story variable. */
export interface BranchMarker {
  id: string;
  sce?: false;
  que: true;
  /** The variable. */
  k: string;
  s: boolean;
  /** The option whose branch is shown. */
  chs: string;
  o: MarkerOption[];
  flw?: Fellow[];
  trsh?: boolean;
}

export interface MarkerOption {
  i: string;
  v: Truth;
  n: string;
}

/** Variables and what asks for them know texts only. */
export type Truth = 'true' | 'false';

export type StoryboardNode = StudioScene | BranchMarker;

export const isScene = (node: StoryboardNode): node is StudioScene => !!node.sce;
export const isMarker = (node: StoryboardNode): node is BranchMarker => !!node.que;

export interface TypingMark {
  id: string;
  n: string;
  at: number;
}

/** One step of a scene: a message, a decision, the setting of a variable ("varia") or a question for one ("query"). */
export interface StudioItem extends Translations, ItemForms, TranslatedCards {
  /** Also the document's id. */
  i: string;
  id?: string;
  /** A decision or a query: the way goes on from its options. */
  spl?: boolean;
  /** The scene begins here. */
  frs?: boolean;
  t?: string;
  /** The text. Settings and queries hold their variable here, too. */
  m?: string;
  /** Who says it. */
  c?: string;
  /** The next item, or "end". */
  n?: string | null;
  /** Variable, and the value that it is given. */
  k?: string;
  v?: Truth;
  /** The option that the editor follows. */
  chs?: string;
  o?: StudioOption[];
  /** Author. */
  ath?: string | null;
  /** Pause before it, in minutes. */
  pau?: boolean;
  minu?: number | null;
  todo?: boolean;
  /** Effect: "e_fl", "e_ff", "e_sf", "e_vb". */
  eff?: string | null;
  /** Has comments. */
  com?: boolean;
  /** Comes with a contest, and was written for one. */
  pres?: boolean;
  presm?: boolean;
  /** Suggested by a tool. */
  sugg?: boolean;
  isImage?: boolean;
  imageId?: string;
}

/** How an item looks; one at a time. */
export interface ItemForms {
  sys?: boolean;
  cro?: boolean;
  nar?: boolean;
  img?: boolean;
  imp?: boolean;
  lnk?: boolean;
  crd?: boolean;
  cdi?: StudioCard;
}

/** The text in one language: `m_EN`. */
export type Translations = Partial<Record<`m_${string}`, string>>;

type TranslatedCards = Partial<Record<`cdi_${string}`, StudioCard>>;

export interface StudioCard {
  id?: string;
  h?: string;
  m?: string;
  s?: string;
  im?: string;
  lo?: string;
  li?: string;
  t?: string;
}

export interface StudioOption extends Translations {
  i: string;
  m?: string;
  c?: string;
  n?: string | null;
  v?: Truth;
  sugg?: boolean;
}

export const SETTING = 'varia';
export const QUERY = 'query';

export const isSetting = ({ t }: StudioItem) => t === SETTING;
export const isQuery = ({ t, spl }: StudioItem) => !!spl && t === QUERY;
export const isDecision = ({ t, spl }: StudioItem) => !!spl && t !== QUERY;
/** Tells apart the texts that an item can show: its own, or those of its answers. */
export const textKey = ({ spl, o, chs }: StudioItem) => (spl && (o?.find(({ i }) => i === chs) ?? o?.[0])?.i) || 'm';

export interface AuthorProfile {
  id?: string;
  /** Pseudonym. */
  n?: string;
  d?: string;
  /** Set by the makers; whoever changes the name removes it. */
  newn?: string;
}

/** Who has no pseudonym is not named. */
export const namesOf = (people: readonly { n?: string }[]): string =>
  people
    .map(({ n }) => n)
    .filter(name => !!name)
    .join(', ');

/** What others read of an author. */
export interface AuthorPublicInfo {
  id?: string;
  n?: string;
  d?: string;
}

export interface AuthorProjectLink {
  id: string;
  im?: string;
}

export interface FriendLink {
  id: string;
  /** Missing until it was looked up. */
  n?: string;
}

export interface FriendRequest {
  id: string;
  acc: boolean;
  dec: boolean;
  /** Comes from the other one. */
  in: boolean;
  /** The other one's name. */
  n?: string;
  m?: string;
}

/** A series of stories that belong together. */
export interface StoryCollection {
  id: string;
  /** Title. */
  n?: string;
  /** Description. */
  d?: string;
  /** Cover. */
  im?: string;
  /** Listed in the catalogue. */
  pub?: boolean;
}

/** What the community's catalogue holds of a published story. */
export interface CatalogueEntry {
  id: string;
  challId?: string | null;
  crat?: unknown;
  cos?: string[];
  d?: string;
  im?: string;
  epi?: boolean;
  /** Listed. */
  l?: boolean;
  lang?: string;
  msgc?: number;
  /** Found by its title alone. */
  priv?: boolean;
  prj?: string;
  spo?: string[];
  tgs?: string[];
  t?: string;
  ty?: 'ech' | 'ep';
  v?: number;
  /** The makers' marks: "bdg_edt", "a_bdg_fav", "ftd" and others. */
  [mark: string]: unknown;
}
