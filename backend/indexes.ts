/**
 * Collections that everybody fills and nobody reads whole. What is asked for there is found by an index: documents whose
 * fields say this, ordered by another one.
 */
import { orderOf } from '../src/platform/documents/values.ts';
import type { Query } from '../src/platform/documents.ts';
import type { Database } from './data-file.ts';
import { MOST_COMMENTS_UNDER_ONE } from './limits.ts';

interface Index {
  collection: string;
  /** These fields are asked for by a text each. */
  equal: readonly string[];
  order: string;
  /** So many documents of the same kind may lie there. */
  most?: number;
}

const INDEXES: readonly Index[] = [
  { collection: 'socials2_comments', equal: ['post', 'st'], order: 'at' },
  { collection: 'socials2_comments', equal: ['uid', 'post'], order: 'at', most: MOST_COMMENTS_UNDER_ONE },
  { collection: 'cugc/comments/comments', equal: ['prj', 'st'], order: 'at' },
  { collection: 'cugc/comments/comments', equal: ['uid', 'prj'], order: 'at', most: MOST_COMMENTS_UNDER_ONE },
];

interface Found {
  rows: Iterable<Record<string, unknown>>;
  /** They come in the order that is asked for. */
  isSorted: boolean;
}

export class Indexes {
  private readonly database: Database;

  constructor(database: Database) {
    this.database = database;
    for (const index of INDEXES) {
      const fields = [...[...index.equal, index.order].map(valueOf), 'id'];
      database.exec(`CREATE INDEX IF NOT EXISTS ${nameOf(index)} ON documents (${fields}) WHERE ${isIn(index)}`);
    }
  }

  /** The stored documents among which a query finds its own; nothing where no index helps. */
  find(collection: string, query: Query): Found | null {
    const texts = textsOf(query);
    const known = (index: Index) => index.equal.findIndex(field => !texts.has(field)) >>> 0;
    const [index] = INDEXES.filter(one => one.collection === collection && known(one)).sort(
      (one, other) => Math.min(other.equal.length, known(other)) - Math.min(one.equal.length, known(one)),
    );
    if (!index) return null;
    const fields = index.equal.slice(0, known(index));
    const isSorted = fields.length === index.equal.length && orderOf(query) === index.order;
    const direction = query.descending ? 'DESC' : 'ASC';
    const order = isSorted ? `ORDER BY ${valueOf(index.order)} ${direction}, id ${direction}` : '';
    const rows = this.search('id, data, cost', index, fields, order).iterate(...fields.map(field => texts.get(field)!));
    return { rows, isSorted };
  }

  /** Whether a document of this kind has no place any more, while so many others are on their way. */
  isFull(collection: string, data: Readonly<Record<string, unknown>>, others: number): boolean {
    return INDEXES.some(index => {
      const values = index.equal.map(field => data[field]);
      if (index.collection !== collection || !index.most || !values.every(value => typeof value === 'string'))
        return false;
      return this.search('1', index, index.equal, `LIMIT ${index.most}`).all(...values).length + others >= index.most;
    });
  }

  private search(what: string, index: Index, fields: readonly string[], rest: string) {
    const says = fields.map(field => `${valueOf(field)} = ?`).join(' AND ');
    return this.database.prepare(
      `SELECT ${what} FROM documents INDEXED BY ${nameOf(index)} WHERE ${isIn(index)} AND ${says} ${rest}`,
    );
  }
}

function textsOf({ where = [] }: Query): ReadonlyMap<string, string> {
  return new Map(
    where.flatMap(([field, comparison, value]) =>
      comparison === '==' && typeof value === 'string' ? [[field, value]] : [],
    ),
  );
}

const nameOf = ({ collection, equal, order }: Index) => `"${[collection, ...equal, order].join(' ')}"`;
/** A damaged document stands in no index. */
const isIn = ({ collection }: Index) => `collection = '${collection}' AND json_valid(data)`;
const valueOf = (field: string) => `data ->> '$.${field}'`;
