/** Who may read and write which documents and files. What no line allows is refused. */
import type { Data } from '../src/platform/embedded/values.ts';

interface Rule {
  read?: (asker: Asker) => boolean;
  write?: (asker: Asker, write: Change) => boolean;
}

interface Asker {
  /** The signed-in player. */
  uid: string | null;
  /** What the pattern's names stand for in the path. */
  at: Record<string, string>;
}

interface Change {
  before(): Data | null;
  /** Nothing when the document is deleted. */
  after: Data | null;
}

const anyone = () => true;
const owner = ({ uid, at }: Asker) => uid !== null && at['uid'] === uid;
const content: Rule = { read: anyone };

/** `{name}` is one segment, `**` all that lies below, `*` any part of a segment. */
const DOCUMENTS: Record<string, Rule> = {
  // Stories, catalogues and what the applets show.
  'achievements2/**': content,
  'bookstore/**': content,
  'captions/**': content,
  'contacts*/**': content,
  'contexts/**': content,
  'cugc/echoes/**': content,
  'cugc/episodes/**': content,
  'cugc/feeds/**': content,
  'decrypt/**': content,
  'echoes*/**': content,
  'episodes*/**': content,
  'feed/**': content,
  'halloweek/cards/**': content,
  'halloweek/packs/**': content,
  'hiddenObject/**': content,
  'library/**': content,
  'meta*/**': content,
  'photos/**': content,
  'profiles2/**': content,
  'radio-schedule/**': content,
  'radio/**': content,
  'recordstore/**': content,
  'serials/**': content,
  'signal-flow/**': content,
  'socials/**': content,
  'themes/**': content,

  // A player's variables and what moves them between phones.
  'sync/{uid}/**': { read: owner, write: owner },
  'users/{uid}': { read: owner, write: owner },
  // Device accounts: whoever knows the id may ask which player it led to. New ones come before anybody is signed in.
  'sync_auid/{device}': { write: (_, { before, after }) => isEmpty(after) && before() === null },
  'sync_x/{device}': { read: anyone, write: ({ uid }, { after }) => uid !== null && after?.['u'] === uid },

  // How far players are, told with their consent.
  'journ/{feed}/journ/{uid}': { read: owner, write: owner },
  'journ/{feed}/purr/{progress}_{uid}': { read: owner, write: owner },
  'journ/lkh/spinoffs/{story}': { read: anyone, write: ({ uid }, change) => uid !== null && countsOneMore(change) },
};

/** Files lie in the tree of the player who uploads them. Who reads one has been told its secret address. */
const FILES: Record<string, Rule> = {
  'support/{uid}/{name}': { write: owner },
};

export function mayRead(uid: string | null, path: readonly string[]): boolean {
  const { rule, at } = find(documentRules, path);
  return rule.read?.({ uid, at }) ?? false;
}

export function mayWrite(uid: string | null, path: readonly string[], change: Change): boolean {
  const { rule, at } = find(documentRules, path);
  return rule.write?.({ uid, at }, change) ?? false;
}

/** Whether a document goes when its player deletes the account. */
export function belongsTo(uid: string, path: readonly string[]): boolean {
  const { rule, at } = find(documentRules, path);
  return rule.write === owner && at['uid'] === uid;
}

export function mayKeepFile(uid: string | null, path: readonly string[]): boolean {
  const { rule, at } = find(fileRules, path);
  return rule.write?.({ uid, at }, { before: () => null, after: null }) ?? false;
}

function isEmpty(data: Data | null): boolean {
  return data !== null && Object.keys(data).length === 0;
}

function countsOneMore({ before, after }: Change): boolean {
  const count = before()?.['count'] ?? 0;
  return after !== null && Object.keys(after).length === 1 && after['count'] === (count as number) + 1;
}

type Pattern = readonly [pattern: RegExp, rule: Rule];

const documentRules = Object.entries(DOCUMENTS).map(toPattern);
const fileRules = Object.entries(FILES).map(toPattern);

function toPattern([path, rule]: [string, Rule]): Pattern {
  const pattern = path
    .replace('/**', '(/.*)?')
    .replaceAll(/(?<!\.)\*/g, '[^/]*')
    .replaceAll(/\{(\w+)\}/g, '(?<$1>[^/]+)');
  return [new RegExp(`^${pattern}$`, 's'), rule];
}

function find(patterns: readonly Pattern[], path: readonly string[]): { rule: Rule; at: Record<string, string> } {
  const text = path.join('/');
  for (const [pattern, rule] of patterns) {
    const match = pattern.exec(text);
    if (match) return { rule, at: match.groups ?? {} };
  }
  return { rule: {}, at: {} };
}
