/** Reads the beats of feeds from the backend. */
import { inject, Injectable } from '@angular/core';
import { CollectionPath, Documents, Query } from '../platform/documents';
import { sceneIdOf } from './beat-lookups';
import { hasBrokenCondition, StoredBeat } from './beats';
import { communityPath } from './community-feeds';
import { segmentOf } from './story-worlds';

/** Progress numbers, both included. */
export interface Window {
  from: number;
  to: number;
}

/** Several can share the last place, and contests stand among them. */
const LAST_BEATS = 5;

@Injectable({ providedIn: 'root' })
export class StoredBeats {
  private readonly documents = inject(Documents);

  /** Of an official story. A draft stands in place of the released beat with its id. */
  async official(segment: string, language: string, { from, to }: Window, withDrafts: boolean): Promise<StoredBeat[]> {
    const read = (collection: string) =>
      this.read(['feed', segment, 'beats', collection, language], {
        where: [
          ['prog', '>=', from],
          ['prog', '<=', to],
        ],
      });
    const drafts = withDrafts ? read('drafts').catch(noDrafts) : [];
    const beats = await read('public');
    return unique(segment, [...(await drafts), ...beats]);
  }

  async community(feedId: string, language: string): Promise<StoredBeat[]> {
    const beats = await this.read(communityPath(feedId, 'beats'));
    const code = language.toUpperCase();
    return unique(
      feedId,
      beats.map(beat => ({ ...beat, ...beat.loc?.[code] })),
    );
  }

  /** With which a feed ends, by the ids under which this device keeps them. */
  async lastScenes(feedId: string, isCommunity: boolean, language: string): Promise<string[]> {
    const place = isCommunity
      ? communityPath(feedId, 'beats')
      : ['feed', segmentOf(feedId), 'beats', 'public', language];
    const beats = await this.read(place, { descending: true, limit: LAST_BEATS });
    const chats = beats.filter(({ scn, contest }) => scn && !contest);
    return chats.filter(({ prog }) => prog === chats[0].prog).map(beat => sceneIdOf(beat, feedId, isCommunity));
  }

  /** By their progress. */
  private async read(path: CollectionPath, query: Query = {}): Promise<StoredBeat[]> {
    const found = await this.documents.list<StoredBeat>(path, { ...query, orderBy: 'prog' });
    return found.map(({ id, data }) => ({ ...data, i: data.i ?? id }));
  }
}

function noDrafts(): StoredBeat[] {
  console.warn('Draft beats could not be read');
  return [];
}

/** The first beat with an id counts. */
function unique(feedId: string, beats: readonly StoredBeat[]): StoredBeat[] {
  const byId = new Map(beats.toReversed().map(beat => [beat.i, beat]));
  for (const beat of byId.values()) {
    if (!hasBrokenCondition(beat)) continue;
    console.error('Feed item with broken condition:', feedId, beat.scn ?? beat.i, JSON.stringify(beat.conds));
  }
  return [...byId.values()];
}
