/**
 * Makes a scene playable once, as it is read: broken entries go, wrong types become right ones or their defaults. So
 * whoever plays it need not doubt it.
 */
import { TO_END } from './played-messages';
import {
  Branch,
  Condition,
  ContactRef,
  DecisionOption,
  ECHO,
  GlossaryEntry,
  Message,
  MinigameLevelRef,
  Scene,
  SceneInfo,
  VarAssignment,
} from './story-format';

/**
 * Any JSON object whose fields have not been checked yet.
 */
type Entry = Record<string, unknown>;

/** Everything else that reads "true" or "false" is a mark. */
const TEXTS = ['t', 't_f', 't_m', 't_t', 'e_mm_t', 'snipH', 'snipT', 'songCh', 'audH', 'audT', 'sta', 'stg', 'st'];
/**
 * In these keys a number turns into a string, and the word "true" stays a word.
 */
const TEXTS_OF_INFO = ['t', 'd', 'lang'];

/** Null for what cannot be played. */
export function readScene(stored: unknown): Scene | null {
  if (!isEntry(stored) || !isEntry(stored['info'])) return null;
  // The header comes first, as messages without a scene id of their own take over the mended one.
  const info = mendInfo(stored['info']);
  const messages = new Map<string, Message>();
  for (const entry of entriesOf(stored['messages'])) {
    const message = mendMessage(entry, info.i);
    // The first one with an id counts.
    if (message && !messages.has(message.i)) messages.set(message.i, message);
  }
  // A message marked `pres` is a start only if the header is marked so too. Both marks have been
  // mended by now, so the string "false" does not count as set.
  const hasStart = [...messages.values()].some(({ s, pres }) => s || (info.pres && pres));
  return hasStart ? { ...(stored as unknown as Scene), info, messages: [...messages.values()] } : null;
}

/**
 * Optional lists are mended only where their key is present; otherwise `keep` would add empty
 * lists to a scene that had none.
 */
function mendInfo(stored: Entry): SceneInfo {
  const info = withTexts(stored, TEXTS_OF_INFO);
  return keep(info, {
    i: idOf(info['i']) ?? '',
    stb: idOf(info['stb']) ?? ECHO,
    sc: contactOf(info['sc']),
    n: 'n' in info ? branchesOf(info['n']) : undefined,
    e: 'e' in info ? entriesOf(info['e']).filter(({ i }) => idOf(i)) : undefined,
    r: 'r' in info ? entriesOf(info['r']) : undefined,
  }) as unknown as SceneInfo;
}

/** Null for what can't be shown or reached. */
function mendMessage(stored: Entry, sceneId: string): Message | null {
  const i = idOf(stored['i']);
  const line = mendLine(stored);
  const options = line['d'] ? entriesOf(line['p']).map(mendOption) : [];
  // Without an id no link can lead here, and a decision with no usable option could never be
  // answered.
  if (!i || (line['d'] && !options.length)) return null;
  // A decision that is still open has no links of its own, as the way on lies in its options. Once
  // it is used, its links are kept.
  const isOpen = line['d'] && !line['used'];
  return keep(line, {
    i,
    scn: idOf(line['scn']) ?? sceneId,
    // What cannot be waited for comes after the shortest pause.
    p: line['d'] ? options : typeof line['p'] === 'object' ? undefined : line['p'],
    n: isOpen ? undefined : linksOf(line['n']),
    g: 'g' in line ? entriesOf<GlossaryEntry>(line['g']).filter(({ k }) => k) : undefined,
    mngLev: 'mngLev' in line ? entriesOf<MinigameLevelRef>(line['mngLev']).filter(({ id }) => id) : undefined,
    frwc: contactOf(line['frwc']),
    cdi: isEntry(line['cdi']) ? line['cdi'] : undefined,
  }) as unknown as Message;
}

/**
 * Answers pass through `mendLine` as well, so their texts, variables and name marks follow the
 * same rules as those of lines.
 */
function mendOption(stored: Entry): DecisionOption {
  const option = mendLine(stored);
  return keep(option, {
    n: linksOf(option['n']),
    conds: 'conds' in option ? conditionsOf(option['conds']) : undefined,
    mods: 'mods' in option ? entriesOf(option['mods']) : undefined,
  }) as unknown as DecisionOption;
}

/** What lines and answers have in common. */
function mendLine(stored: Entry): Entry {
  const line = withTexts(stored, TEXTS);
  // Looks at the mended texts, in all their variants. A missing one reads as "undefined" here,
  // which does no harm.
  const isNamed = TEXTS.some(key => String(line[key]).includes('[username]'));
  return keep(line, {
    c: contactOf(line['c']),
    vars: 'vars' in line ? assignmentsOf(line['vars']) : undefined,
    usn: isNamed || line['usn'],
  });
}

/** A path without links has come to its end. */
function linksOf(stored: unknown): Branch[] {
  const branches = branchesOf(stored);
  // An empty or missing list becomes a link to the end. A list with entries that all lack a target
  // stays empty instead: [] gives the end, [{ n: null }] gives no link at all.
  return branches.length || entriesOf(stored).length ? branches : [TO_END];
}

function branchesOf(stored: unknown): Branch[] {
  return entriesOf(stored).flatMap(branch => {
    const n = idOf(branch['n']);
    // The target is written last, over the one from the spread, so { n: 2 } becomes { n: '2' } and
    // matches the ids, which are strings too.
    return n ? { ...branch, conds: conditionsOf(branch['conds']), n } : [];
  });
}

function conditionsOf(stored: unknown): Condition[] {
  // Only the broken condition goes, not its link. Conditions given as 'none' therefore leave a
  // link without any.
  return entriesOf<Condition>(stored).filter(({ key }) => key && typeof key === 'string');
}

function assignmentsOf(stored: unknown): VarAssignment[] {
  // Null is a value that may be set; objects and arrays are not.
  return entriesOf<VarAssignment>(stored).filter(
    ({ key, val }) => key && typeof key === 'string' && (val === null || typeof val !== 'object'),
  );
}

function contactOf(stored: unknown): ContactRef | undefined {
  if (isEntry(stored)) return { ...withTexts(stored, ['n', 'im']), i: idOf(stored['i']) ?? '' };
  const i = idOf(stored);
  // A bare id such as 'anna' becomes { i: 'anna' }. With undefined, `keep` removes the contact.
  return i ? { i } : undefined;
}

function idOf(stored: unknown): string | undefined {
  // The number 0 is a valid id, as '0' is a string that counts as true; an empty string is none.
  return typeof stored === 'string' || typeof stored === 'number' ? String(stored) || undefined : undefined;
}

function withTexts(stored: Entry, texts: readonly string[]): Entry {
  const entry: Entry = { ...stored };
  for (const [key, value] of Object.entries(entry)) {
    // A string "false" would count as true in every plain check, so it must become a boolean. The
    // copy is shallow: nested objects are handed on as they are.
    if (!texts.includes(key)) entry[key] = value === 'false' ? false : value === 'true' ? true : value;
    else if (typeof value === 'number') entry[key] = String(value);
    else if (typeof value !== 'string') delete entry[key];
  }
  return entry;
}

/** Undefined takes a key away. */
function keep(entry: Entry, changes: Entry): Entry {
  const kept = { ...entry, ...changes };
  // The spread alone would leave the key with the value undefined, and `in` would still find it.
  for (const key of Object.keys(changes)) if (changes[key] === undefined) delete kept[key];
  return kept;
}

function entriesOf<T = Entry>(stored: unknown): T[] {
  // Whatever is no list counts as an empty one. The type T is only asserted, so callers filter by
  // the fields they need.
  return Array.isArray(stored) ? (stored.filter(isEntry) as T[]) : [];
}

function isEntry(value: unknown): value is Entry {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
