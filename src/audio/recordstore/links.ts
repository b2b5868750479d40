/** Where a record's pictures and sounds lie. */
import { mediaHere, mediaUrl } from '../../platform/media';

/** A file's name, or an address: a full one, or one that this or another device has stored. */
export function imageUrl(cover?: string | null): string {
  if (!cover) return '';
  return /^(https?:|\/)/.test(cover) ? mediaHere(cover) : mediaUrl('images', cover);
}

export function trackUrl(albumId: string, n: number): string {
  return mediaUrl('recordstore', albumId, `${albumId}_${n}.mp3`);
}
