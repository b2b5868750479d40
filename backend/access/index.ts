/**
 * Who may read and write which documents and files. Each feature has a file here and a line in `FEATURES`:
 *
 *     export const comments: Access = {
 *       documents: {
 *         'comments/{post}/comments/{id}': { read: anyone, write: isIn('author'), leavesWith: 'author' },
 *       },
 *     };
 *
 * `{name}` is one segment of the path, `**` all that lies below, `*` any part of a segment. The first line that fits a
 * path decides alone; what fits none is refused. `leavesWith` tells what is deleted with a player's account: where the
 * path names them (`{uid}`), or a field does (`author`); several say that one of them is enough.
 */
import type { Query } from '../../src/platform/documents.ts';
import type { Data } from '../../src/platform/documents/values.ts';
import { toPattern, type Pattern } from '../patterns.ts';
import { account } from './account.ts';
import type { Asked, Condition } from './conditions.ts';
import { community } from './community.ts';
import { content } from './content.ts';
import { contests } from './contests.ts';
import { coop } from './coop.ts';
import { minigames } from './minigames.ts';
import { progress } from './progress.ts';
import { roles } from './roles.ts';
import { socials } from './socials.ts';
import { studio } from './studio.ts';

/** The shipped content comes last: its lines are the widest. */
export const FEATURES: readonly Access[] = [
  account,
  roles,
  progress,
  coop,
  socials,
  minigames,
  community,
  contests,
  studio,
  content,
];

export interface Rule {
  read?: Condition;
  write?: Condition;
  leavesWith?: string | readonly string[];
  /** The fields by which such documents are found where nobody can search paths or look into all folders. */
  foundBy?: string | readonly string[];
  /** They stay for good, and take nothing of the room that a player has. */
  countsForNobody?: true;
  /** What stays of a document that names the player and belongs to others, too. */
  without?: (document: Data, uid: string) => Data;
}

export interface Access {
  documents: Record<string, Rule>;
  /** By their collection: the fields of shipped documents that can be written all the same. They are laid over them. */
  laidOver?: Record<string, readonly string[]>;
  /** Who reads a file has been told its secret address. */
  files?: Record<string, Rule>;
}

/** Stands for the documents of a list, and for no player. */
const ANY = '*';

type Path = readonly string[];
type Get = (path: Path) => Data | null;

export class AccessTable {
  private readonly documents: readonly (readonly [Pattern, Rule])[];
  private readonly files: readonly (readonly [Pattern, Rule])[];
  private readonly laidOver: ReadonlyMap<string, readonly string[]>;

  constructor(features: readonly Access[]) {
    const lines = (tables: readonly Record<string, Rule>[]) =>
      tables.flatMap(table => Object.entries(table).map(([path, rule]) => [toPattern(path), rule] as const));
    this.documents = lines(features.map(feature => feature.documents));
    this.files = lines(features.map(feature => feature.files ?? {}));
    this.laidOver = new Map(features.flatMap(feature => Object.entries(feature.laidOver ?? {})));
  }

  mayRead(uid: string | null, path: Path, get: Get, query?: Query): boolean {
    const one = query ? [...path, ANY] : path;
    return allows(this.documents, 'read', one, at => ({
      ...{ uid, at, query, other: get },
      now: () => (query ? null : get(path)),
    }));
  }

  /** What the document will be is worked out once a condition asks for it: strangers are refused before. */
  mayWrite(uid: string | null, path: Path, next: () => Data | null, now: () => Data | null, get: Get): boolean {
    return allows(this.documents, 'write', path, at => ({
      ...{ uid, at, now, other: get },
      get next() {
        return next();
      },
    }));
  }

  mayKeepFile(uid: string | null, path: Path): boolean {
    return allows(this.files, 'write', path, at => ({ uid, at, now: () => null, next: null, other: () => null }));
  }

  /** Which fields of the collection's shipped documents can be written. */
  fieldsLaidOver(collection: string): readonly string[] | undefined {
    return this.laidOver.get(collection);
  }

  /** Whether a document goes when its player deletes the account. */
  leavesWith(uid: string, path: Path, data: Data): boolean {
    return leaves(this.documents, uid, path, data);
  }

  /** What stays of it then; null for all of it. */
  without(uid: string, path: Path, data: Data): Data | null {
    return find(this.documents, path).rule.without?.(data, uid) ?? null;
  }

  /** Whether it takes room of whoever has written it. */
  counts(path: Path): boolean {
    return !find(this.documents, path).rule.countsForNobody;
  }

  /** Whose accounts' end concerns the document. */
  playersOf(path: Path, data: Data): string[] {
    const { rule, at } = find(this.documents, path);
    return [rule.leavesWith ?? rule.foundBy ?? []].flat().flatMap(place => {
      const player = at[/^\{(\w+)\}$/.exec(place)?.[1] ?? ''] ?? valueAt(data, place);
      return typeof player === 'string' && player ? [player] : [];
    });
  }

  fileLeavesWith(uid: string, path: Path): boolean {
    return leaves(this.files, uid, path, {});
  }
}

export const ACCESS = new AccessTable(FEATURES);

function allows(
  lines: readonly (readonly [Pattern, Rule])[],
  right: 'read' | 'write',
  path: Path,
  toAsked: (at: Asked['at']) => Asked,
): boolean {
  const { rule, at } = find(lines, path);
  return rule[right]?.(toAsked(at)) ?? false;
}

function leaves(lines: readonly (readonly [Pattern, Rule])[], uid: string, path: Path, data: Data): boolean {
  const { rule, at } = find(lines, path);
  return [rule.leavesWith ?? []].flat().some(place => {
    const [, name] = /^\{(\w+)\}$/.exec(place) ?? [];
    return name ? at[name] === uid : data[place] === uid;
  });
}

/** "a.u" is a field in a record. */
function valueAt(data: Data, place: string): unknown {
  return place.split('.').reduce<unknown>((part, name) => (part as Data | null | undefined)?.[name], data);
}

function find(lines: readonly (readonly [Pattern, Rule])[], path: Path): { rule: Rule; at: Record<string, string> } {
  for (const [pattern, rule] of lines) {
    const at = pattern(path);
    if (at) return { rule, at };
  }
  return { rule: {}, at: {} };
}
