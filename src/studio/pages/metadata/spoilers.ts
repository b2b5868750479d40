/** What a story can spoil: the episodes of each series, and the collections of echoes. */
import type { Discovery, SerialInfo } from '../../../engine/catalogue';
import type { ProjectMeta } from '../../records';

export interface Spoiler {
  id: string;
  kind: ProjectMeta['spo'][number]['ty'];
  title: string;
  about: string;
  /** As in "S1E3". */
  place: string;
}

export interface SpoilerGroup {
  id: string;
  title: string;
  items: readonly Spoiler[];
}

export function spoilerGroups(
  series: readonly SerialInfo[],
  discoveries: Readonly<Record<string, Discovery>>,
): SpoilerGroup[] {
  const sets = Object.values(discoveries).filter(({ t, id }) => t === 'set' && id);
  return [
    ...series.map(({ i, t, ep }) => ({
      id: i,
      title: t,
      items: ep.map(({ i: id, t: title, s, e, d: about }): Spoiler => {
        return { id, kind: 'ep', title, about, place: s && e ? `S${s}E${e}` : '' };
      }),
    })),
    {
      id: 'sets',
      title: 'Echo Collections',
      items: sets.map(({ id, h: title, d: about }): Spoiler => ({ id, kind: 'set', title, about, place: '' })),
    },
  ];
}

/** An empty term finds all items, and only groups that have some. */
export function findSpoilers(groups: readonly SpoilerGroup[], term: string): SpoilerGroup[] {
  const wanted = term.toLowerCase();
  return groups
    .map(group => ({
      ...group,
      items: group.items.filter(({ title }) => !wanted || (title ?? '').toLowerCase().includes(wanted)),
    }))
    .filter(({ items }) => items.length);
}
