/** Which pictures stand over a feed. */
import { communityCoverUrl } from '../community/cover-url';
import { VarValue } from '../engine/story-format';
import { worldOf } from '../engine/story-worlds';
import { readArt } from '../home/looks';
import { mediaUrl } from '../platform/media';
import { seriesWideUrl } from '../engine/spinoffs/series-art';

export interface Hero {
  /** Null leaves the picture as it is. */
  src: string | null;
  /** The colours that the app takes from the hero; none for those of the theme. */
  palette: readonly string[] | null;
}

/** `communityCover` is null for stories of the makers, and empty for one by players that has none. */
export function heroOf(feedId: string, chosen: VarValue, communityCover: string | null): Hero {
  const art = readArt(chosen);
  if (art) return { src: art.src ? mediaUrl('heros', art.src) : null, palette: art.palette };
  if (communityCover) return { src: communityCoverUrl(communityCover), palette: null };
  if (communityCover !== null) return { src: null, palette: null };
  const cover = seriesWideUrl(feedId) ?? `images/spinoff_cover_${worldOf(feedId)?.cover ?? feedId}.jpg`;
  return { src: mediaUrl(cover), palette: null };
}

export function logoOf(feedId: string): string {
  return mediaUrl('logos', `logo_${worldOf(feedId)?.logo ?? feedId}.png`);
}
