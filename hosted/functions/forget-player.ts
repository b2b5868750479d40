/** Deletes what belongs to a player whose account has ended: what the table of access says, as in the embedded backend. */
import { ACCESS, FEATURES } from '../../backend/access/index.ts';
import type { DocumentPath } from '../../src/platform/documents.ts';
import type { Data } from '../../src/platform/documents/values.ts';
import type { HostedProject } from '../project.ts';
import { findOwn } from './find-own.ts';

const LINES = FEATURES.flatMap(({ documents }) => Object.entries(documents));
/** The beginnings of paths below which all is the player's own, such as `sync/{uid}/`. */
const TREES = LINES.flatMap(([path]) => /^[^{]*\{uid\}\/(?=\*\*$)/.exec(path) ?? []);
const FOLDERS = FEATURES.flatMap(({ files = {} }) =>
  Object.keys(files).flatMap(path => /^[^{]*\{uid\}/.exec(path) ?? []),
);

/** Cut off, it can begin anew: the player's own trees tell where else to look, and so they go last. */
export async function forgetPlayer(uid: string, project: Pick<HostedProject, 'database' | 'data' | 'deleteFiles'>) {
  const { database, data, deleteFiles } = project;
  for (const [path, { leavesWith = [], foundBy = leavesWith }] of LINES) {
    for (const place of [foundBy].flat()) {
      const goesWithTree = place === '{uid}' && TREES.some(tree => `${path}/`.startsWith(tree));
      if (!goesWithTree) await forget(uid, await findOwn(uid, path, place, database), data);
    }
  }
  for (const tree of TREES) {
    const place = tree.replace('{uid}/', uid);
    const isDocument = place.split('/').length % 2 === 0;
    const all = isDocument ? [database.doc(place)] : await database.collection(place).listDocuments();
    for (const document of all) await database.recursiveDelete(document);
  }
  for (const folder of FOLDERS) await deleteFiles(folder.replace('{uid}', uid));
}

/** What others share in stays without the player. */
async function forget(uid: string, paths: readonly DocumentPath[], data: HostedProject['data']): Promise<void> {
  if (!paths.length) return;
  await data.transaction(async transaction => {
    const documents = await Promise.all(paths.map(path => transaction.get<Data>(path)));
    for (const [at, path] of paths.entries()) {
      const document = documents[at];
      const rest = document && ACCESS.without(uid, path, document);
      if (rest) transaction.set(path, rest);
      else if (document && ACCESS.leavesWith(uid, path, document)) transaction.delete(path);
    }
  });
}
