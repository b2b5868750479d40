/** A series of stories, as it is and whenever it changes. */
import { type DocumentError, type Documents, isPathSegment, type Stop } from '../../platform/documents';
import type { WithId } from '../../studio/model/live-list';
import { collectionPlace, projectPlace } from '../../studio/places';
import type { StoryCollection, StudioProject } from '../../studio/records';

export type Member = WithId<StudioProject> & {
  /** Its place in the series. */
  o: number;
};

export interface Series {
  /** Missing when the series was deleted: then its stories are still there. */
  info: StoryCollection | null;
  projects: readonly Member[];
}

/** Tells of the series once all its stories have arrived. Null: there is none. */
export function watchSeries(
  documents: Documents,
  collectionId: string,
  changed: (series: Series | null) => void,
  failed: (error: DocumentError) => void,
): Stop {
  // `changed` is called here before the caller has received its stop function, and there is
  // nothing to stop.
  if (!isPathSegment(collectionId)) {
    changed(null);
    return () => {};
  }
  // Undefined means not heard of yet, null that there is no such document. `tell` depends on the
  // difference.
  let info: StoryCollection | null | undefined;
  let places: ReadonlyMap<string, number> | undefined;
  const followed = new Map<string, Stop>();
  // A missing story is kept as null, so it counts as arrived.
  const stories = new Map<string, StudioProject | null>();

  const tell = () => {
    // Silent until the series, the list and a first answer for each listed story are there, so no
    // half-filled list is shown.
    if (info === undefined || !places || stories.size < places.size) return;
    const projects = [...stories].flatMap(([id, story]) => (story ? [{ ...story, id, o: places!.get(id) ?? 0 }] : []));
    // Sorting is stable: stories with equal numbers stay in the order in which they arrived.
    changed(info || projects.length ? { info, projects: projects.sort((one, other) => one.o - other.o) } : null);
  };
  const follow = (id: string) =>
    documents.watch<StudioProject>(
      projectPlace(id),
      story => {
        stories.set(id, story);
        tell();
      },
      failed,
    );
  const stops = [
    documents.watch<StoryCollection>(
      collectionPlace(collectionId),
      found => {
        info = found;
        tell();
      },
      failed,
    ),
    documents.watchList<{ o?: number }>(
      collectionPlace(collectionId, 'projects'),
      {},
      (members, changes) => {
        // Replaced before the changes are gone through, so a story that answers at once already
        // finds its place.
        places = new Map(members.map(({ id, data }) => [id, data.o ?? 0]));
        for (const { id, type } of changes) {
          if (type === 'removed') {
            // Both maps must forget the story, or `tell` would go on listing it and miscount the
            // arrivals.
            followed.get(id)?.();
            followed.delete(id);
            stories.delete(id);
          } else if (!followed.has(id)) {
            followed.set(id, follow(id));
          }
        }
        tell();
      },
      failed,
    ),
  ];
  return () => {
    // Read when stopping, so stories that joined later are included.
    for (const stop of [...stops, ...followed.values()]) stop();
  };
}
