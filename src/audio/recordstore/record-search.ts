/** Which records a search finds. */
import type { RecordAlbum } from './musicstore';

export const ALL_GENRES = 'All';
/** Whoever types a piece of it finds what is on no list. */
const PASSWORD = 'fenq';

export function searchResults(albums: readonly RecordAlbum[], q: string, genre: string): RecordAlbum[] {
  const wanted = q.trim().toLowerCase();
  const has = (text: string | undefined) => !!text?.toLowerCase().includes(wanted);
  return albums.filter(album => {
    const { title, artist, tracks, secret } = album;
    if (secret && !(wanted && (has(title) || has(artist) || PASSWORD.includes(wanted)))) return false;
    if (genre !== ALL_GENRES && album.genre !== genre) return false;
    return has(title) || has(artist) || has(album.genre) || tracks.some(track => has(track.title));
  });
}
