/** The station's programme, and the queue that mixes a show, a playlist and the town's adverts. */
import { mediaUrl } from '../../platform/media';
import type { AudioQueueItem } from '../../sound/plugin/advanced-audio';

/**
 * What shows and playlists have in common. The id does more than identify: it is part of the
 * folder, the file names, the cover's name and the queue's audio ids, so it has to match the media
 * as stored.
 */
interface Pool {
  id: string;
  title: string;
  artist: string;
  description: string;
  /** How many files it has, numbered from 0. */
  length: number;
}

export interface RadioShow extends Pool {
  type: 'show' | 'episode';
  /** Whole hours. Over midnight when it starts later than it ends. */
  time?: { start: number; end: number };
  airtime?: string;
  hostId?: string;
  special?: boolean;
  recPlaylistId?: string;
}

export interface RadioPlaylist extends Pool {
  type: 'playlist';
}

export interface RadioProgramme {
  shows?: RadioShow[];
  playlists?: RadioPlaylist[];
}

/**
 * Adverts are numbered from 0, so 29 of them means ads_0 to ads_28.
 */
const ADVERTS = 29;
const CYCLES = 10;
/**
 * One round, in playing order. Opening, advert and closing have to stay neighbours, as each is
 * queued on its own and nothing else ties the break together.
 */
const SLOTS = ['talk', 'music', 'music', 'talk', 'music', 'opening', 'advert', 'closing', 'music', 'music'] as const;

/**
 * The end hour itself is off air. From 22 to 2 covers 22, 23, 0 and 1; a start equal to the end
 * covers no hour at all.
 */
export function isOnAir({ time }: RadioShow, hour: number): boolean {
  if (!time) return false;
  const { start, end } = time;
  return start < end ? start <= hour && hour < end : start > end && (hour >= start || hour < end);
}

export const showCover = (id: string) => mediaUrl('images', `radio_show_${id}.jpg`);
export const playlistCover = (id: string) => mediaUrl('images', `radio_playlist_${id}.jpg`);

/** Ten rounds. What a show or playlist without files would have played is left out. */
export function radioQueue(
  show: RadioShow,
  playlist: RadioPlaylist,
  now: number,
  chance: () => number,
): AudioQueueItem[] {
  // Expects a chance from 0 up to but without 1, as Math.random gives: 0.99 of 3 files picks
  // number 2, the last, while a full 1 would pick a file that does not exist.
  const draw = (count: number) => Math.floor(chance() * count);
  const queue: AudioQueueItem[] = [];
  for (let cycle = 0; cycle < CYCLES; cycle++) {
    SLOTS.forEach((slot, n) => {
      // Keeps audio ids apart when the same file is drawn twice: file 1 of b in the second slot of
      // the first round at time 7 becomes b_1_7_0_1.
      const place = `${now}_${cycle}_${n}`;
      if (slot === 'talk' || slot === 'music') {
        const pool = slot === 'talk' ? show : playlist;
        if (pool.length > 0) queue.push(poolItem(pool, draw(pool.length), place));
      } else {
        queue.push(breakItem(show, slot, slot === 'advert' ? draw(ADVERTS) : null, place));
      }
    });
  }
  return queue;
}

function poolItem(pool: RadioShow | RadioPlaylist, n: number, place: string): AudioQueueItem {
  const isMusic = pool.type === 'playlist';
  return {
    audioId: `${pool.id}_${n}_${place}`,
    url: mediaUrl('radio', pool.id, `${pool.id}_${n}.mp3`),
    title: pool.title,
    artist: pool.artist,
    album: pool.description,
    artwork: isMusic ? playlistCover(pool.id) : showCover(pool.id),
    type: isMusic ? 'music' : 'speak',
    poolId: pool.id,
  };
}

const BREAK_TITLES = { opening: 'Commercial Break', advert: 'Advertisement', closing: 'Back to Show' };
const BREAK_FILES = { opening: 'ads_intro', advert: 'ads', closing: 'ads_outro' };

function breakItem(
  show: RadioShow,
  part: keyof typeof BREAK_TITLES,
  advert: number | null,
  place: string,
): AudioQueueItem {
  // Compared with null and not by truth, since advert 0 is a real one and has to become ads_0.
  const file = advert === null ? BREAK_FILES[part] : `${BREAK_FILES[part]}_${advert}`;
  return {
    audioId: `${file}_${place}`,
    url: mediaUrl('radio', 'ads', `${file}.mp3`),
    title: `${show.title} - ${BREAK_TITLES[part]}`,
    artist: show.artist,
    album: 'Advertisement',
    artwork: showCover(show.id),
    type: 'ads',
    poolId: 'ads',
  };
}
