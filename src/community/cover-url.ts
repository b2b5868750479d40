/** Where the cover lies that a story by players names. */
import { mediaUrl } from '../platform/media';

/** The covers that community authors may pick. */
const STOCK_COVER = '_cugc_cov';

export function communityCoverUrl(cover: string): string {
  if (/^https?:\/\//i.test(cover)) return cover;
  if (cover.startsWith('cover/')) return mediaUrl(cover);
  return mediaUrl('cover', cover.startsWith(STOCK_COVER) ? 'cugc' : 'ugc', cover);
}
