/**
 * Makes of what authors write a scene that the engine plays. The engine knows messages and decisions alone: the setting of
 * a variable goes to the line that leads to it, and a question for one to each link that runs through it. What is set behind a
 * question goes to the line behind the setting, if nothing else leads there.
 */
import type { MediaKind } from '../../engine/message-kinds';
import {
  type Branch,
  type Condition,
  type ContactRef,
  type ContentCard,
  type DecisionOption,
  type Message,
  type Scene,
  type SceneInfo,
  type Snippet,
  USER_CONTACT,
  type VarAssignment,
} from '../../engine/story-format';
import { Graph } from '../item-graph';
import {
  isDecision,
  isQuery,
  isSetting,
  type StudioCard,
  type StudioContact,
  type StudioItem,
  type StudioOption,
  type StudioProject,
  type StudioScene,
  type Translations,
} from '../records';
import type { Doubts } from './doubts';

interface CompiledProject {
  doc: StudioProject;
  contactsById: Readonly<Record<string, StudioContact>>;
}

export interface SceneToCompile {
  projectId: string;
  sceneId: string;
  node: Partial<StudioScene>;
  items: readonly StudioItem[];
  project: CompiledProject;
  /** "echo", or the storyboard that it belongs to. */
  stb: string;
  /** The scene stands for the whole project. */
  isWhole?: boolean;
  cover?: string;
  language?: string;
  now?: Date;
  /** Is told what cannot be played as it is written. */
  doubts?: Doubts;
}

const DEFAULT_COVER = '_cugc_cov0.jpg';
/** The language in which authors write. */
export const BASE_LANGUAGE = 'DE';

const END = 'end';
const DEFAULT_MUSIC = 'wasteland1';
const DEFAULT_PAUSE_MINUTES = 30;
const UNKNOWN: ContactRef = { i: 'unknown', im: 'thea.jpg', n: 'Unknown' };
/** Answers are theirs, whoever is in the cast. */
const PLAYER: StudioContact = { id: USER_CONTACT, im: 'user.jpg', n: 'You' };
const HELP_BOT = { i: 'helpBot', im: 'helpBot.jpg', n: 'Help-Bot' };
const PLAIN = { d: false, g: [], in: true, mods: [] };
const EFFECTS = ['e_fl', 'e_ff', 'e_sf', 'e_vb'];
const ONE_VARIANT = { imgVariants: 1 };
/** What an answer is called until its author writes it. */
const WAITING_ANSWERS = ['Option 1', 'Option 2'];
const ENDS: readonly Branch[] = [{ conds: [], n: END }];

/** Where a link leads, and what is set on the way. */
interface Way {
  vars: VarAssignment[];
  n: Branch[];
}

/** The settings that the first line behind them carries, and what that line sets. */
interface Carried {
  settings: ReadonlySet<string>;
  by: ReadonlyMap<string, readonly VarAssignment[]>;
}

/** A text is missing in the language that was asked for. */
export class UntranslatedError extends Error {}

export function compileScene(scene: SceneToCompile): Scene {
  const { projectId, sceneId, language = BASE_LANGUAGE } = scene;
  const id = `${projectId}_${sceneId}`;
  const items = withStart(scene.items.filter(({ i }) => i && i !== 'null')).map(item => spoken(item, language));
  const graph = new Graph(items);
  const reached = graph.reachedFrom(items.filter(({ frs }) => frs === true).slice(0, 1));
  const carried = carriedBehindQuestions(new Graph([...reached]));
  const wayFrom = (item: StudioItem, next: string | null | undefined): Way => {
    const before = carried.by.get(item.i) ?? [];
    if (!reached.has(item)) return { vars: [], n: [...ENDS] };
    const { vars, n } = follow({ graph, carried, doubts: scene.doubts }, next, new Set());
    return { vars: [...before, ...vars], n: n.map(branch => ({ ...branch, n: `${id}_${branch.n}` })) };
  };
  const { t: title = '' } = scene.node;
  const speakerOf = (item: StudioItem, { c }: { c?: string | null } = item): ContactRef => {
    const contact = scene.project.contactsById[c ?? ''];
    if (contact || c === USER_CONTACT) return refTo(contact ?? PLAYER);
    const isHeard = reached.has(item) && !item.sys && !item.nar && !item.crd;
    if (isHeard) scene.doubts?.uncast.add(title);
    return UNKNOWN;
  };

  const messages = items
    .filter(item => !isSetting(item) && !isQuery(item))
    .map((item): Message => {
      const common = { i: `${id}_${item.i}`, scn: id, ...flags(item, 'pres', 'presm') };
      if (isDecision(item)) {
        const looks = flags(item, 'cro', 'imp');
        const waits = item.o?.some(({ m }) => WAITING_ANSWERS.includes(m ?? ''));
        if (waits && reached.has(item)) scene.doubts?.unwritten.add(title);
        const options = (item.o ?? []).map(option =>
          compileOption(option, id, speakerOf(item, option), wayFrom(item, option.n), looks),
        );
        return { ...common, d: true, p: options, ...looks };
      }
      const { vars, n } = wayFrom(item, item.n);
      const way = { vars, n: item.n === END ? [...ENDS] : n };
      return { ...common, ...compileMessage(item, language), c: speakerOf(item), ...way };
    });
  return { info: infoOf(scene, id, ownerOf(scene, reached)), messages };
}

const refTo = ({ id, im, n }: StudioContact): ContactRef => ({ i: id, im, n });

/** A scene that begins with a choice, a pause or a variable gets a line to begin with. */
function withStart(items: readonly StudioItem[]): readonly StudioItem[] {
  const start = items.find(({ frs }) => frs === true);
  if (!start || !(start.spl || start.pau || isSetting(start))) return items;
  const { i, ath, c } = start;
  const line: StudioItem = { i: 'start', sys: true, frs: true, spl: false, m: '...', m_DE: '...', ath, c, n: i };
  return [...items.map(item => (item === start ? { ...item, frs: false } : item)), line];
}

/** The item with its texts in the language. What is no text for players needs none. */
function spoken(item: StudioItem, language: string): StudioItem {
  if (isSetting(item) || isQuery(item) || item.i === 'start') return item;
  if (item.spl) return { ...item, o: item.o?.map(option => ({ ...option, m: textIn(option, language) })) };
  return { ...item, m: textIn(item, language)?.replace(/^\n/, '') };
}

function textIn(from: Translations & { m?: string }, language: string): string | undefined {
  const translated = from[`m_${language}`];
  if (translated || !from.m || language === BASE_LANGUAGE) return translated || from.m;
  throw new UntranslatedError(language);
}

/** Set with the line before a question, a variable would answer it. The line behind sets it, unless others reach that line, too. */
function carriedBehindQuestions(graph: Graph<StudioItem>): Carried {
  const settings = new Set<string>();
  const by = new Map<string, readonly VarAssignment[]>();
  const ownNext = (next: string | null | undefined) => {
    const item = graph.find(next);
    return item && !item.frs && graph.linksTo(item.i).length === 1 ? item : undefined;
  };
  for (const side of graph.steps.filter(isQuery).flatMap(({ o = [] }) => o)) {
    const found: StudioItem[] = [];
    let item = graph.find(side.n);
    for (; item && isSetting(item); item = ownNext(item.n)) found.push(item);
    // A link sets nothing before it is opened.
    if (!found.length || !item || isQuery(item) || item.lnk) continue;
    by.set(item.i, found.map(assignmentOf));
    for (const { i } of found) settings.add(i);
  }
  return { settings, by };
}

const assignmentOf = ({ k = '', v = 'true' }: StudioItem): VarAssignment => ({ key: k, val: v });

interface Walk {
  graph: Graph<StudioItem>;
  carried: Carried;
  doubts?: Doubts;
}

/** Whoever leads in a circle without a single line leads to the end, and so does who leads nowhere. */
function follow(walk: Walk, next: string | null | undefined, passed: ReadonlySet<string>): Way {
  const item = walk.graph.find(next);
  if (!item || passed.has(item.i)) return { vars: [], n: [...ENDS] };
  const now = new Set([...passed, item.i]);
  if (isSetting(item)) {
    const way = follow(walk, item.n, now);
    return walk.carried.settings.has(item.i) ? way : { ...way, vars: [assignmentOf(item), ...way.vars] };
  }
  if (!isQuery(item)) return { vars: [], n: [{ conds: [], n: item.i }] };
  const ways = (item.o ?? []).map(option => {
    const condition: Condition = { key: item.k ?? '', val: 'true', equ: option.v === 'true' };
    const way = follow(walk, option.n, now);
    return { ...way, n: way.n.map(branch => ({ ...branch, conds: [...branch.conds, condition] })) };
  });
  for (const key of setTooEarly(ways, item.k)) walk.doubts?.early.add(key);
  return { vars: ways.flatMap(({ vars }) => vars), n: ways.flatMap(({ n }) => n) };
}

/** All that stands behind a question is set before it is asked: that shows unless all sides agree, and nobody asks for it. */
function setTooEarly(ways: readonly Way[], asked: string | undefined): string[] {
  const keys = new Set(ways.flatMap(({ vars }) => vars.map(({ key }) => key)));
  const valueIn = ({ vars }: Way, key: string) => vars.findLast(variable => variable.key === key)?.val;
  return [...keys].filter(key => key === asked || new Set(ways.map(way => valueIn(way, key))).size > 1);
}

function compileOption(option: StudioOption, scn: string, c: ContactRef, way: Way, looks: object): DecisionOption {
  const t = option.m ?? '';
  const media = mediaIn(t, [WRITTEN.song, WRITTEN.clip]);
  return { c, conds: [], mods: [], scn, st: '', t, ...way, ...media, ...nameIn(t), ...looks };
}

function compileMessage(item: StudioItem, language: string): Partial<Message> {
  const text = item.m ?? '';
  const isTime = !!item.sys && text.startsWith('TIME: ');
  const t = isTime ? text.slice('TIME: '.length) : text;
  const card = item.crd && (item[`cdi_${language}`] ?? item.cdi);
  return {
    ...PLAIN,
    p: item.pau ? (typeof item.minu === 'number' ? item.minu : DEFAULT_PAUSE_MINUTES) : 0,
    s: !!item.frs,
    t,
    ...flags(item, 'sys', 'cro', 'nar'),
    ...(isTime && { tmp: true }),
    ...mediaIn(t),
    ...nameIn(t),
    ...(item.lnk && linkIn(t)),
    ...(card && { crd: true, cdi: toCard(card) }),
    ...(EFFECTS.includes(item.eff ?? '') && { eff: true, [item.eff!]: true }),
  };
}

/** The card's keys are the engine's, but for its target. */
const toCard = (card: StudioCard) => ({ ...card, i: card.id }) as unknown as ContentCard;

/** A kind that is written as a text, such as "IMG: boat". */
interface Written {
  word: string;
  read: (rest: string) => Partial<Message>;
}

const WRITTEN = {
  picture: { word: 'IMG', read: rest => ({ img: true, imgId: rest, imgDsp: rest, ...ONE_VARIANT }) },
  film: { word: 'VIDEO', read: rest => ({ vid: true, vidId: rest }) },
  voice: { word: 'AUDIO', read: voiceOf },
  song: { word: 'SONG', read: rest => snippetOf(rest, { song: true }) },
  clip: { word: 'CLIP', read: rest => snippetOf(rest, { clip: true }) },
  // Their lines are marked.
  link: null,
  card: null,
} satisfies Record<MediaKind, Written | null>;

function mediaIn(text: string, kinds: readonly (Written | null)[] = Object.values(WRITTEN)): Partial<Message> {
  const kind = kinds.find(written => written && text.startsWith(`${written.word}: `));
  return kind?.read(text.slice(`${kind.word}: `.length)) ?? {};
}

function voiceOf(rest: string): Partial<Message> {
  const parts = rest.split(' --- ');
  return parts.length === 3 ? { aud: true, audId: parts[0], audH: parts[1], audT: parts[2] } : {};
}

/** A song can name the channel that it becomes the choice of. */
function snippetOf(rest: string, kind: Snippet): Partial<Message> {
  const parts = rest.split('||').map(part => part.trim());
  if (parts.length !== 3 && !(kind.song && parts.length === 4)) return {};
  const [snipId, snipH, snipT, songCh] = parts;
  return { snip: true, ...kind, snipId, snipH, snipT, t: `${snipH}: ${snipT}`, ...(songCh && { songCh }) };
}

function nameIn(text: string): { usn?: true } {
  return text.includes('[username]') ? { usn: true } : {};
}

function linkIn(text: string): Partial<Message> {
  if (/^(https?:\/\/|www\.)/.test(text)) return { lnk: true, syl: true };
  const [, rou, label] = /^(\/.*?) - (.+)$/s.exec(text) ?? [];
  return rou ? { lnk: true, rol: true, rou, t: label } : {};
}

function flags<K extends keyof StudioItem & string>(item: StudioItem, ...names: K[]): Partial<Record<K, true>> {
  return Object.fromEntries(names.filter(name => item[name]).map(name => [name, true])) as Partial<Record<K, true>>;
}

/** With whom the player chats. Where that character was deleted, it is whoever speaks first. */
function ownerOf({ node, project: { contactsById } }: SceneToCompile, reached: Iterable<StudioItem>): ContactRef {
  const owner = contactsById[node.c ?? ''];
  const others = [...reached].filter(({ c }) => c !== USER_CONTACT).flatMap(({ c }) => contactsById[c ?? ''] ?? []);
  if (node.c && !owner && others.length) return refTo(others[0]);
  return { i: node.c || HELP_BOT.i, im: node.cim || HELP_BOT.im, n: owner?.n ?? HELP_BOT.n };
}

function infoOf(
  { projectId, node, project: { doc }, ...scene }: SceneToCompile,
  id: string,
  sc: ContactRef,
): SceneInfo {
  const description = (scene.isWhole && doc.d) || node.d;
  return {
    crat: scene.now ?? new Date(),
    ugc: true,
    d: description || '...',
    r: [{ t: description || '', v: 'default' }],
    e: [],
    i: scene.isWhole ? projectId : id,
    im: scene.cover ?? DEFAULT_COVER,
    l: true,
    lang: doc.lang || BASE_LANGUAGE,
    mu: node.mu?.i || DEFAULT_MUSIC,
    s: !!node.s,
    sc,
    stb: scene.stb,
    t: node.t || 'A Brightloom Story',
    v: 1,
  };
}
