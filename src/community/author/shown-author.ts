/** What an author shows to everybody: who they are, and what they have published. */
import { type Documents, type DocumentError, isPathSegment, type Stop } from '../../platform/documents';
import { withId, type WithId } from '../../studio/model/live-list';
import { authorPlace, publicInfoOf } from '../../studio/places';
import type { AuthorPublicInfo } from '../../studio/records';
import type { AuthorCollectionExport, AuthorExport } from '../records';

export interface ShownAuthor {
  info: AuthorPublicInfo;
  stories: readonly WithId<AuthorExport>[];
  collections: readonly WithId<AuthorCollectionExport>[];
}

/** Tells of the author once all has arrived, and of every change from then on. Null: there is no such author. */
export function watchAuthor(
  documents: Documents,
  authorId: string,
  changed: (author: ShownAuthor | null) => void,
  failed: (error: DocumentError) => void,
): Stop {
  if (!isPathSegment(authorId)) {
    changed(null);
    return () => {};
  }
  const found: Partial<ShownAuthor> = {};
  const add = (part: Partial<ShownAuthor>) => {
    Object.assign(found, part);
    if (found.info && found.stories && found.collections) changed({ ...(found as ShownAuthor) });
  };
  let isWanted = true;
  // Without a line, what is watched only waits.
  documents.get(publicInfoOf(authorId)).catch(error => isWanted && failed(error));
  const exports = authorPlace(authorId, 'public', 'exports');
  const stops = [
    documents.watch<AuthorPublicInfo>(
      publicInfoOf(authorId),
      info => {
        if (info) add({ info });
        else if (!found.info) changed(null);
      },
      failed,
    ),
    documents.watchList<AuthorExport>(
      [...exports, 'exports'],
      { where: [['l', '==', true]] },
      stories => add({ stories: stories.map(withId) }),
      failed,
    ),
    documents.watchList<AuthorCollectionExport>(
      [...exports, 'collections'],
      {},
      collections => add({ collections: collections.map(withId) }),
      failed,
    ),
  ];
  return () => {
    isWanted = false;
    for (const stop of stops) stop();
  };
}
