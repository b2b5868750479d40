/**
 * Collections that everybody fills and nobody reads whole. What is asked for there is found by an index: documents whose
 * fields say this, ordered by another one. However many there are, a list of the first ones costs no more than these.
 */
import { orderOf } from '../src/platform/documents/values.ts';
import type { Query } from '../src/platform/documents.ts';
import type { Database } from './data-file.ts';
import { MOST_COMMENTS_UNDER_ONE } from './limits.ts';

interface Index {
  /** `*` stands for anything. */
  collection: string;
  /** These fields are asked for by a text each, or by yes or no. */
  equal: readonly string[];
  /** Without it they come by their ids. */
  order?: string;
  /** What the order goes by is a time. */
  isTime?: boolean;
  /** So many documents of the same kind may lie there. */
  most?: number;
}

const ENTRIES = 'cugc/catalogue/catalogue';

const INDEXES: readonly Index[] = [
  { collection: 'socials2_comments', equal: ['post', 'st'], order: 'at' },
  { collection: 'socials2_comments', equal: ['uid', 'post'], order: 'at', most: MOST_COMMENTS_UNDER_ONE },
  { collection: 'cugc/comments/comments', equal: ['prj', 'st'], order: 'at' },
  { collection: 'cugc/comments/comments', equal: ['uid', 'prj'], order: 'at', most: MOST_COMMENTS_UNDER_ONE },
  { collection: ENTRIES, equal: [], order: 'crat', isTime: true },
  { collection: ENTRIES, equal: [], order: 't' },
  { collection: ENTRIES, equal: ['ftd'], order: 't' },
  { collection: `${ENTRIES}/*/comments`, equal: [], order: 'at' },
  { collection: 'cugc/collections/collections', equal: ['pub'] },
  { collection: 'cugc/presets/presets/*/catalogue', equal: [], order: 'vts' },
  { collection: 'cugc/challenges/*/submissions', equal: [], order: 'n' },
  { collection: 'cugc/challenges/*/submissions', equal: [], order: 'rtn' },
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
      const fields = [...placeIn(index), ...index.equal.map(valueOf), ...orderIn(index), 'id'];
      database.exec(`CREATE INDEX IF NOT EXISTS ${nameOf(index)} ON documents (${fields}) WHERE ${isIn(index)}`);
    }
  }

  /** The stored documents among which a query finds its own; nothing where no index helps. */
  find(collection: string, query: Query): Found | null {
    const asked = valuesAskedFor(query);
    const [best] = INDEXES.filter(index => isOf(index, collection))
      .map(index => {
        const unknown = index.equal.findIndex(field => !asked.has(field));
        const fields = unknown < 0 ? index.equal : index.equal.slice(0, unknown);
        return { index, fields, isSorted: unknown < 0 && orderOf(query) === index.order };
      })
      .filter(({ fields, isSorted }) => fields.length || isSorted)
      .sort((one, other) => other.fields.length - one.fields.length || +other.isSorted - +one.isSorted);
    if (!best) return null;
    const { index, fields, isSorted } = best;
    const says = [...placeIn(index), ...fields.map(valueOf)].map(field => `${field} = ?`);
    const values = [...placeIn(index).map(() => collection), ...fields.map(field => asked.get(field)!)];
    if (!isSorted) return { rows: this.search('id, data, cost', index, says).iterate(...values), isSorted };

    for (const [field, comparison, value] of query.where ?? []) {
      if (field !== index.order || comparison === '==' || typeof value !== 'string') continue;
      says.push(`${valueOf(field)} ${comparison} ?`);
      values.push(value);
    }
    // Where the field is missing, a document has no place in this order.
    if (index.order) says.push(`data -> '$.${index.order}' IS NOT NULL`);
    const order = [...orderIn(index), 'id'].map(field => `${field} ${query.descending ? 'DESC' : 'ASC'}`);
    const found = this.search('id, data, cost', index, says, `ORDER BY ${order}`);
    return { rows: found.iterate(...values), isSorted };
  }

  /** Whether everybody fills it. */
  areFor(collection: string): boolean {
    return INDEXES.some(index => isOf(index, collection));
  }

  /** Whether a document of this kind has no place any more, while so many others are on their way. */
  isFull(collection: string, data: Readonly<Record<string, unknown>>, others: number): boolean {
    return INDEXES.some(index => {
      const values = index.equal.map(field => data[field]);
      if (index.collection !== collection || !index.most || !values.every(value => typeof value === 'string'))
        return false;
      const says = index.equal.map(field => `${valueOf(field)} = ?`);
      const found = this.search('1', index, says, `LIMIT ${index.most}`).all(...values);
      return found.length + others >= index.most;
    });
  }

  private search(what: string, index: Index, says: readonly string[], rest = '') {
    const all = [isIn(index), ...says].join(' AND ');
    return this.database.prepare(`SELECT ${what} FROM documents INDEXED BY ${nameOf(index)} WHERE ${all} ${rest}`);
  }
}

function valuesAskedFor({ where = [] }: Query): ReadonlyMap<string, string | number> {
  return new Map(
    where.flatMap(([field, comparison, value]): [string, string | number][] => {
      if (comparison !== '==') return [];
      if (typeof value === 'string') return [[field, value]];
      return typeof value === 'boolean' ? [[field, Number(value)]] : [];
    }),
  );
}

const isOf = ({ collection: pattern }: Index, collection: string) => {
  const [start, end] = pattern.split('*');
  return end === undefined ? collection === pattern : collection.startsWith(start) && collection.endsWith(end);
};

const nameOf = ({ collection, equal, order = 'id' }: Index) => `"${[collection, ...equal, order].join(' ')}"`;
/** A damaged document stands in no index. */
const isIn = ({ collection }: Index) =>
  `collection ${collection.includes('*') ? 'GLOB' : '='} '${collection}' AND json_valid(data)`;
/** An index of several collections begins with their names. */
const placeIn = ({ collection }: Index) => (collection.includes('*') ? ['collection'] : []);
const orderIn = ({ order, isTime }: Index) => {
  if (!order) return [];
  return (isTime ? [`${order}.seconds`, `${order}.nanoseconds`] : [order]).map(valueOf);
};
const valueOf = (field: string) => `data ->> '$.${field}'`;
