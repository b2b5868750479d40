/** The records as the album channel knows them. Books and the scrapbook's songs play there, too. */
import type { AudioQueueItem } from '../../sound/plugin/advanced-audio';
import { imageUrl, trackUrl } from './links';
import type { RecordAlbum } from './musicstore';

export interface TrackRef {
  albumId: string;
  /** The track's number. */
  n: number;
}

const [OWN, BETWEEN] = ['ms', '::'];

export function recordQueue({ id, title: album, artist, cover, tracks }: RecordAlbum): AudioQueueItem[] {
  return tracks.map(({ n, title }) => ({
    audioId: [OWN, id, n].join(BETWEEN),
    url: trackUrl(id, n),
    title,
    artist,
    album,
    artwork: imageUrl(cover),
  }));
}

/** Null when it is none of the shop's. */
export function trackRefOf(audioId: string | undefined): TrackRef | null {
  const [kind, albumId, number] = audioId?.split(BETWEEN) ?? [];
  const n = parseInt(number, 10);
  return kind === OWN && albumId && !isNaN(n) ? { albumId, n } : null;
}
