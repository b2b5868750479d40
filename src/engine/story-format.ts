/**
 * The records in which stories are written, stored and played.
 *
 * Keys are short because content is large; each one is told here and spelled exactly so everywhere. An absent key reads
 * as false, empty or zero. Records are copied whole: a key that nobody here reads is kept.
 */

import type { Condition } from '../shell/variables/conditions';
import type { VarValue } from '../shell/variables/variable-values';

export type { Condition, VarValue };

export interface VarAssignment {
  key: string;
  /** "+3" and "-2" count up and down, "[timestamp]" is the current time. */
  val: VarValue;
}

export const END = 'end';

/** A link that is followed when its conditions hold. */
export interface Branch {
  conds: Condition[];
  /** A message of the same scene; for the links of a scene, a scene; or "end". */
  n: string;
}

export interface ContactRef {
  /** Contact id; "user" is the player. */
  i: string;
  /** Name. */
  n?: string;
  /** Picture file. */
  im?: string;
}

/** The player. */
export const USER_CONTACT = 'user';
/** Lines of this contact look like a log: no typing time, no avatar. */
export const LOG_CONTACT = 'mmorpg';

/** A text and its variants for the player's gender. */
export interface GenderedText {
  t?: string;
  /** Female. */
  t_f?: string;
  /** Male. */
  t_m?: string;
  /** Third. */
  t_t?: string;
}

/** What a line does to the chat when it arrives or is sent. */
export interface Effects {
  /** The line has effects. */
  eff?: boolean;
  /** Flicker. */
  e_fl?: boolean;
  /** Fast fade. */
  e_ff?: boolean;
  /** Slow fade. */
  e_sf?: boolean;
  /** Vibrate. */
  e_vb?: boolean;
  /** Sound. */
  e_sn?: boolean;
  /** Modify the message `e_mm_i` of the scene: its text becomes `e_mm_t`. */
  e_mm?: boolean;
  e_mm_i?: string;
  e_mm_t?: string;
  /** Hide the message `e_hm_i` of the scene. */
  e_hm?: boolean;
  e_hm_i?: string;
  /** Hide the scene `e_hs_i` of the storyboard `e_hs_stb` from the overview. */
  e_hs?: boolean;
  e_hs_stb?: string;
  e_hs_i?: string;
  /** Vanished: kept, but not shown. */
  e_va?: boolean;
}

/** A song or voice clip in a line. */
export interface Snippet {
  snip?: boolean;
  snipId?: string;
  /** Heading. */
  snipH?: string;
  /** Text. */
  snipT?: string;
  /** The snippet is a voice clip. */
  clip?: boolean;
  /** The snippet is a song. */
  song?: boolean;
  /** The ambient channel ("songchoice_…") whose choice the song can become. */
  songCh?: string;
  /** The album on which the record shop opens. */
  albId?: string;
}

export interface Picture {
  img?: boolean;
  /** The picture in the list. */
  imgId?: string;
  /** The file that the image viewer opens. */
  imgDsp?: string;
}

/** A change that an answer makes to a message. */
interface Modification {
  /** Message. */
  i: string;
  /** New text. */
  t?: string;
  /** Hidden. */
  h?: boolean;
}

/** One answer that a decision offers. */
export interface DecisionOption extends GenderedText, Effects, Snippet, Picture {
  /** The texts hold "[username]". */
  usn?: boolean;
  /** The text holds placeholders. */
  plh?: boolean;
  /** Speaker, normally the player. */
  c?: ContactRef;
  /** Where the story goes after this answer; none leads to "end". */
  n?: Branch[];
  /** The option is offered only when they hold. */
  conds?: Condition[];
  /** Applied when the option is chosen. */
  vars?: VarAssignment[];
  mods?: Modification[];
  /** Chronicle look. */
  cro?: boolean;
  /** Narrator line. */
  nar?: boolean;
  /** Status; passed on to the answered line. */
  st?: string;
  /** Important. */
  imp?: boolean;
  /** Scene. */
  scn?: string;
  /** Index in the decision's full list; written onto offered options, as hidden ones leave gaps. */
  posI?: number;
}

export type CardType =
  | 'immerch'
  | 'routeLink'
  | 'showEpisode'
  | 'showSeason'
  | 'showSet'
  | 'openBrowser'
  | 'openSystem'
  | 'openAd'
  | 'installCinderApp';

export interface ContentCard {
  /** Type. */
  t: CardType;
  /** Target. */
  i?: string;
  /** Description. */
  m?: string;
  /** Title. */
  h?: string;
  /** Call to action. */
  s?: string;
  /** Disclaimer below the description. */
  dis?: string;
  /** Cover. */
  co?: string;
  /** Logo. */
  lo?: string;
  /** Picture; an advertisement has a full address here. */
  im?: string;
  /** Link or route. */
  li?: string;
  /** Advertisement. */
  ad?: boolean;
  /** Its kind: an affiliate offer, the merchandise shop, an offer of the app's own. */
  adt?: 'amz' | 'mrc' | 'own';
  /** Opens a route; such a card is not drawn in the list. */
  rol?: boolean;
}

export interface GlossaryEntry {
  /** Term. */
  k: string;
  /** Explanation. */
  t: string;
}

export interface MinigameLevelRef {
  id: string;
  /** Type: which game is played. */
  ty: string;
}

/** One chat line, or a decision and its options. */
export interface Message extends GenderedText, Effects, Snippet, Picture {
  /** Id, unique in the scene. */
  i: string;
  /** Scene. */
  scn: string;
  /** Playing the scene begins here; every start message begins a path of its own. */
  s?: boolean;
  /** Next links; a decision has none until it is answered. */
  n?: Branch[];
  /** Decision. */
  d?: boolean;
  /** Pause before the line in minutes; the options of a decision. */
  p?: number | string | DecisionOption[];
  /** Incoming: said by a contact. */
  in?: boolean;
  /** Speaker. */
  c?: ContactRef;
  /** The texts hold "[username]". */
  usn?: boolean;
  /** The text holds placeholders. */
  plh?: boolean;
  /** How many gender variants the line offers. */
  gend?: number;
  /** Applied on delivery; those of a link, when the player opens it. */
  vars?: VarAssignment[];
  g?: GlossaryEntry[];
  /** The scene's ending that is reached when this is the last line. */
  enn?: string;
  /** Delivered at once when the scene starts in pre-sent mode. */
  pres?: boolean;

  /** The pause before the line holds minigames. */
  mng?: boolean;
  /** Their session; the message's id when absent. */
  mngId?: string;
  mngLev?: MinigameLevelRef[];

  /** System line. */
  sys?: boolean;
  /** Time stamp. */
  tmp?: boolean;
  /** Narrator. */
  nar?: boolean;
  /** Game over. */
  gmo?: boolean;
  /** A status shown with the speaker's name. */
  sta?: string;
  /** A stage note behind the speaker's name. */
  stg?: string;
  /** True: the typing indicator shows a text message; "text": transcript look. */
  stt?: boolean | 'text';
  /** A hint at the contact's profile stands above the line. */
  inf?: boolean;
  /** Chronicle look. */
  cro?: boolean;
  /** Important: vibrates heavily. */
  imp?: boolean;
  /** Forwarded; `frwc` is the first sender. */
  frw?: boolean;
  frwc?: ContactRef;
  /** Content card. */
  crd?: boolean;
  cdi?: ContentCard;

  vid?: boolean;
  vidId?: string;
  aud?: boolean;
  audId?: string;
  /** Heading. */
  audH?: string;
  /** Text. */
  audT?: string;
  /** Link; `t` holds the address or label. */
  lnk?: boolean;
  /** Opens `t` in the system's browser. */
  syl?: boolean;
  /** Opens the app's route `rou`. */
  rol?: boolean;
  rou?: string;
  /** Status of the answered option. */
  st?: string;

  /** In the chat. */
  sent?: boolean;
  /** Seen by the player. */
  read?: boolean;
  /** When it was delivered or chosen (ms). */
  at?: number;
  /** The decision has been answered. */
  used?: boolean;
  /** Which option was chosen: its index in the full list. */
  posI?: number;
  /** Already sent when the chat was opened. */
  wasThere?: boolean;

  /** The chat's own marks. */
  typing?: boolean;
  originalText?: string;
  avatarHidden?: boolean;
  avatarHiding?: boolean;
  unhidden?: boolean;
  choice?: boolean;
  choiceMade?: boolean;
}

interface SceneEnding {
  /** Ending. */
  i: string;
  /** Mark of the matching ending. */
  mte?: boolean | string;
}

interface Recap {
  /** Ending, or "default". */
  v: string;
  t: string;
}

/** `stb` of a scene that stands alone. */
export const ECHO = 'echo';
/** `stb` of a scene that is played from memory and never kept. */
export const TRANSIENT = 'stk';
/** The list of all storyboards on this device, in its store. */
export const STORYBOARDS = 'stbReg';

export interface SceneInfo {
  /** Scene id; that of a storyboard's scene is "<storyboard>_<local part>". */
  i: string;
  /** Title. */
  t?: string;
  /** Description. */
  d?: string;
  /** Owning storyboard, "echo" or "stk". */
  stb: string;
  /** Main contact. */
  sc?: ContactRef;
  /** Following scenes; "end" completes the storyboard. */
  n?: Branch[];
  /** Starts its storyboard. */
  s?: boolean;
  /** Pre-sent mode when true or not empty. */
  pres?: boolean | string;
  /** Ambient music: a track or a channel "songchoice_…". */
  mu?: string;
  lang?: string;
  /** The player's language, where it has no better version than this one. */
  readIn?: string;
  /** Tutoring scene. */
  tut?: boolean;
  /** Help chat. */
  purr?: boolean;
  /** Studio project. */
  prj?: string;
  /** The story feed whose beat opened the scene. */
  feed?: string;
  /** Community content. */
  ugc?: boolean;
  /** Hacking, transcript and surveillance look. */
  hck?: boolean;
  stt?: boolean;
  srv?: boolean;
  /** Endings. */
  e?: SceneEnding[];
  /** Recaps. */
  r?: Recap[];
  /** Released. */
  l?: boolean;
  /** Cover picture. */
  im?: string;
  /** Created. */
  crat?: unknown;
  v?: number | string;

  /** What publishing adds to community scenes; carried along. */
  athrs?: unknown;
  by?: unknown;
  cnts?: unknown;
  meta?: unknown;
  msgc?: number;
  version?: unknown;
  challId?: string;
  cont?: unknown;
  prs?: unknown;

  started?: boolean;
  startedAt?: number;
  running?: boolean;
  completed?: boolean;
  /** Last line (ms). */
  touched?: number;
  /** The run of its feed in which it was started, and the second reading within it. */
  run?: number;
  replay?: number;
  /** Taken out of the overview by a line's effect. */
  hidden?: boolean;
}

export interface Scene {
  info: SceneInfo;
  messages: Message[];
  running?: boolean;
  completed?: boolean;
  completedAt?: number;
}

interface Teaser {
  conds: Condition[];
  t: string;
}

/** Marks the copy of a storyboard that two players share. */
interface CoopMark {
  run: string;
  story: string;
  role: 'a' | 'b';
}

export interface StoryboardInfo {
  /** Storyboard id. */
  i: string;
  /** Name. */
  n?: string;
  /** Description. */
  d?: string;
  /** Content version; a greater one in the backend is an update. */
  v?: number | string;
  /** Update counter; likewise. */
  u?: number | string;
  /** Cover picture. */
  im?: string;
  /** Released. */
  l?: boolean;
  /** Teaser texts. */
  r?: Teaser[];
  /** Contacts. */
  c?: ContactRef[];
  /** An episode; only episodes appear in the overview. */
  epi?: boolean;
  lang?: string;
  /** Community content. */
  ugc?: boolean;
  /** The player's own playtest of a studio project. */
  ownugc?: boolean;
  /** Created. */
  crat?: unknown;
  coop?: CoopMark;

  started?: boolean;
  startedAt?: number;
  running?: boolean;
  completed?: boolean;
}

/** An episode: its header and the headers of its scenes. */
export interface Storyboard {
  info: StoryboardInfo;
  scenes?: SceneInfo[];
  /** Last line in any of its scenes (ms). */
  touched?: number;
}

/** Content of the four oldest storyboards lies in a version folder of its own. */
export function versionFolder(storyboardId: string): '50' | '40' {
  return ['ha1', 'ha2', 'ha3', 'ha4'].includes(storyboardId) ? '50' : '40';
}
