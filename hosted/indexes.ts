/**
 * Which queries the hosted database answers only with an index of their own: those that join an equality with a range or an
 * order on another field. `firestore.indexes.json` holds one for each, and unit tests refuse a query that has none.
 */
import type { Access } from '../backend/access/index.ts';
import type { CollectionPath, Query } from '../src/platform/documents.ts';
import indexes from './firestore.indexes.json' with { type: 'json' };

interface Index {
  collectionGroup: string;
  queryScope: string;
  fields: readonly { fieldPath: string; order: string }[];
}

const KNOWN = new Set((indexes.indexes as readonly Index[]).map(toText));

export function checkIndex(path: CollectionPath, query: Query): void {
  const index = neededIndex(path, query);
  if (index && !KNOWN.has(toText(index)))
    throw new Error(`hosted/firestore.indexes.json lacks an index: ${JSON.stringify(index)}`);
}

function neededIndex(path: CollectionPath, { where = [], orderBy, descending = false }: Query): Index | null {
  const equal = new Set(where.filter(([, comparison]) => comparison === '==').map(([field]) => field));
  const ranges = new Set(where.filter(([, comparison]) => comparison !== '==').map(([field]) => field));
  const sorted = [...new Set([...(orderBy ? [orderBy] : []), ...ranges])].filter(field => !equal.has(field));
  if (!sorted.length || equal.size + sorted.length < 2) return null;
  const order = descending ? 'DESCENDING' : 'ASCENDING';
  return {
    collectionGroup: path.at(-1)!,
    queryScope: 'COLLECTION',
    fields: [
      ...[...equal].sort().map(fieldPath => ({ fieldPath, order: 'ASCENDING' })),
      ...sorted.map(fieldPath => ({ fieldPath, order })),
    ],
  };
}

function toText({ collectionGroup, fields }: Index): string {
  return [collectionGroup, ...fields.map(({ fieldPath, order }) => `${fieldPath} ${order}`)].join(', ');
}

/**
 * What `npm run rules` writes: the same indexes, and those by which the documents of a deleted account are found in all folders
 * of a name. An override takes the place of the indexes that each field has by itself, so it names them, too.
 */
export function indexesFile(features: readonly Access[]): string {
  const searched = features.flatMap(({ documents }) =>
    Object.entries(documents).flatMap(([path, { foundBy = [] }]) => {
      const [folder, ...above] = path.split('/').slice(0, -1).reverse();
      return above.join().includes('{') ? [foundBy].flat().map(field => `${folder}/${field}`) : [];
    }),
  );
  const fieldOverrides = [...new Set(searched)].sort().map(place => {
    const [collectionGroup, fieldPath] = place.split('/');
    return {
      collectionGroup,
      fieldPath,
      indexes: [
        { order: 'ASCENDING', queryScope: 'COLLECTION' },
        { order: 'DESCENDING', queryScope: 'COLLECTION' },
        { arrayConfig: 'CONTAINS', queryScope: 'COLLECTION' },
        { order: 'ASCENDING', queryScope: 'COLLECTION_GROUP' },
      ],
    };
  });
  return `${JSON.stringify({ indexes: indexes.indexes, fieldOverrides }, null, 2)}\n`;
}
