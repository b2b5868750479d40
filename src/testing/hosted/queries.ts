/** Queries of the hosted database's protocol, as the game has them. */
import { Refusal } from '../../../backend/refusal.ts';
import type { Comparison, Found, Query } from '../../platform/documents.ts';
import { select, type Data } from '../../platform/documents/values.ts';
import { read, type Value } from './values.ts';

interface Field {
  fieldPath: string;
}

interface Filter {
  compositeFilter?: { op: string; filters: Filter[] };
  fieldFilter?: { field: Field; op: string; value: Value };
  unaryFilter?: { field: Field; op: string };
}

/**
 * The collection in from is handled by the caller; toQuery turns the rest into the game's own
 * form.
 */
export interface StructuredQuery {
  from?: { collectionId?: string; allDescendants?: boolean }[];
  where?: Filter;
  orderBy?: { field: Field; direction?: string }[];
  startAt?: { values: Value[]; before?: boolean };
  limit?: { value?: number };
}

/**
 * An operator that is not listed here gives undefined, and toConditions refuses it.
 */
const COMPARISONS: Readonly<Record<string, Comparison>> = {
  EQUAL: '==',
  LESS_THAN: '<',
  LESS_THAN_OR_EQUAL: '<=',
  GREATER_THAN: '>',
  GREATER_THAN_OR_EQUAL: '>=',
};

/**
 * The protocol's name for a document's own name, used in orders like a field.
 */
const ID = '__name__';

export function toQuery({ where, orderBy = [], startAt, limit }: StructuredQuery): Query {
  // A direction that is absent counts as ascending.
  const order = orderBy.map(({ field, direction }) => ({ field: name(field), descending: direction === 'DESCENDING' }));
  const [first] = order;
  // Documents with equal values follow each other by their ids, and nothing else is asked for.
  if (order.length > 2 || (order.length === 2 && order[1].field !== ID)) throw unknown('order');
  // The game's query has one direction for everything, so score descending with ids ascending
  // cannot be expressed. Without any order this passes, as there is nothing to compare.
  if (order.some(({ descending }) => descending !== first.descending)) throw unknown('order');
  // With before set, the page would include the document at the cursor; the game's query can only
  // start after it.
  if (startAt?.before) throw unknown('beginning');

  const query: Query = { where: where ? toConditions(where) : [], descending: first?.descending ?? false };
  // An order by id alone leaves orderBy unset and keeps just the direction.
  if (first && first.field !== ID) query.orderBy = first.field;
  if (limit) query.limit = limit.value ?? 0;
  if (startAt) {
    // Cursor values belong to the orders by position: with score and then __name__, the first
    // value becomes score and the second the id. There must not be more values than orders.
    const values = Object.fromEntries(startAt.values.map((value, n) => [order[n].field, read(value)]));
    query.startAfter = { id: values[ID] as string, data: values };
  }
  return query;
}

/** What a query finds. Its conditions can lead into a record: "a.u". */
export function choose(documents: Found<Data>[], { where = [], ...query }: Query): Found<Data>[] {
  const [inside, plain] = [true, false].map(leadsInside =>
    where.filter(([name]) => name.includes('.') === leadsInside),
  );
  // For "a.u" this takes a, then u within it. A missing or null record on the way gives undefined
  // instead of an error.
  const valueAt = (name: string, data: Data) =>
    name.split('.').reduce<unknown>((value, part) => (value as Data | null | undefined)?.[part], data);
  const matches = ({ data }: Found<Data>) => inside.every(([name, , value]) => valueAt(name, data) === value);
  // Filtering comes before select, which gets the limit: a limit of 1 must count matching
  // documents, not cut the list before they are found.
  return select(documents.filter(matches), { ...query, where: plain });
}

/**
 * Nested ANDs become one flat list. Whatever is not understood, such as an OR or a condition on
 * the id, is refused rather than dropped, since dropping it would find too much.
 */
function toConditions({ compositeFilter, fieldFilter, unaryFilter }: Filter): NonNullable<Query['where']>[number][] {
  if (compositeFilter?.op === 'AND') return compositeFilter.filters.flatMap(toConditions);
  if (unaryFilter?.op === 'IS_NULL') return [[name(unaryFilter.field), '==', null]];
  const comparison = COMPARISONS[fieldFilter?.op ?? ''];
  if (!fieldFilter || !comparison || fieldFilter.field.fieldPath === ID) throw unknown('condition');
  return [[name(fieldFilter.field), comparison, read(fieldFilter.value)]];
}

/** Names with unusual letters stand in backticks. */
const name = ({ fieldPath }: Field) => segments(fieldPath).join('.');

/**
 * Splits at dots outside backticks: a.`x.y` gives "a" and "x.y". Within backticks a backslash
 * keeps the next character as it is and is itself removed.
 */
export function segments(fieldPath: string): string[] {
  return [...fieldPath.matchAll(/`((?:[^`\\]|\\.)*)`|([^.`]+)/g)].map(
    ([, quoted, plain]) => plain ?? quoted.replaceAll(/\\(.)/g, '$1'),
  );
}

/**
 * Makes the refusal but leaves throwing to the caller, so the compiler sees that the code ends
 * there and narrows the types after it.
 */
const unknown = (what: string) => new Refusal('invalid-argument', `The game has no such ${what}`);
