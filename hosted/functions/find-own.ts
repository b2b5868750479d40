/**
 * Finds where a player's documents may lie. The hosted database searches fields, and no paths: where no field names the
 * player, it is asked folder by folder.
 */
import type { Firestore } from 'firebase-admin/firestore';
import type { DocumentPath } from '../../src/platform/documents.ts';

const AUTHOR = 'cugc/authors/authors';
/** Of these there are too many to look at each. Lists in the player's own tree tell which of them matter. */
const OWN_LISTS: Record<string, readonly string[]> = {
  project: ['projects', 'archive', 'invites'],
  uid: ['friends', 'friendrequests'],
};

/** `pattern` is that of a line of access, `place` says where it names the player: a field, or a part of the path, `{uid}`. */
export async function findOwn(
  uid: string,
  pattern: string,
  place: string,
  database: Firestore,
): Promise<DocumentPath[]> {
  const own = nameOf(place);
  if (!own) {
    const { docs } = await folderOf(pattern, database).where(place, '==', uid).select().get();
    return docs.map(({ ref }) => ref.path.split('/'));
  }
  let paths: DocumentPath[] = [[]];
  for (const segment of pattern.split('/')) {
    const name = nameOf(segment);
    const next = paths.map(async path => {
      const ids = name === own ? [uid] : name ? await idsFor(name, path) : [segment];
      return ids.map(id => [...path, id]);
    });
    paths = (await Promise.all(next)).flat();
  }
  return paths;

  /** What a name of the pattern can stand for, below a path. */
  async function idsFor(name: string, path: DocumentPath): Promise<string[]> {
    if (name in OWN_LISTS) {
      const lists = OWN_LISTS[name].map(list => database.collection(`${AUTHOR}/${uid}/${list}`).listDocuments());
      return (await Promise.all(lists)).flat().map(({ id }) => id);
    }
    const here = path.join('/');
    const isFolder = path.length % 2 === 1;
    const found = await (isFolder ? database.collection(here).listDocuments() : database.doc(here).listCollections());
    return found.map(({ id }) => id);
  }
}

/** Where a pattern names its folder only in part, all folders that are called the same. */
function folderOf(pattern: string, database: Firestore) {
  const folder = pattern.slice(0, pattern.lastIndexOf('/'));
  return folder.includes('{') ? database.collectionGroup(folder.split('/').at(-1)!) : database.collection(folder);
}

const nameOf = (segment: string) => /^\{(\w+)\}$/.exec(segment)?.[1];
