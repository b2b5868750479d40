/** Where a record's pictures and sounds lie, and how long it plays. */
import { mediaUrl } from '../../platform/media';

/** A file's name, or a full address. */
export function imageUrl(cover?: string | null): string {
  if (!cover) return '';
  return cover.startsWith('http') ? cover : mediaUrl('images', cover);
}

export function trackUrl(albumId: string, n: number): string {
  return mediaUrl('recordstore', albumId, `${albumId}_${n}.mp3`);
}

/** 185 seconds are "3:05"; hours stay minutes. */
export function fmtTime(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}
