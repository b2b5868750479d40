/** Which pictures stand for a story and for its episodes: its cover, poster and logo. */
import { mediaUrl } from '../platform/media';
import {
  artVersionQuery,
  coverPhotoUrl,
  isArtSeries,
  seriesPosterUrl,
  seriesWideUrl,
} from '../engine/spinoffs/series-art';
import { firstEpisodeId, SpinoffInfo } from '../engine/spinoffs/spinoff-info';

/** The covers of a series exist twice. */
export type CoverStyle = 'photo' | 'illustrated';

const MIDDLE = 50;

export function episodeCoverUrl(episodeId: string, style: CoverStyle): string {
  return style === 'photo' ? mediaUrl(coverPhotoUrl(episodeId)) : mediaUrl('cover/widescreen', `${episodeId}.jpg`);
}

/** A series shows the episode that comes next; before the player has begun, that is the first. */
export function coverUrl(story: SpinoffInfo, style: CoverStyle): string {
  if (story.ty === 'series') {
    return episodeCoverUrl((story.touched && story.nextEpisodeId) || firstEpisodeId(story), style);
  }
  const wide = seriesWideUrl(story.id);
  if (wide) return mediaUrl(wide);
  return story.cov ? mediaUrl('images', story.cov) : '';
}

/** Upright. */
export function posterUrl(story: SpinoffInfo, style: CoverStyle): string {
  const poster = story.ty === 'series' ? null : seriesPosterUrl(story.id);
  return poster ? mediaUrl(poster) : coverUrl(story, style);
}

/** The lettering that stands on covers. */
export function logoUrl(storyId: string): string {
  return mediaUrl('logos', `logo_alt_${storyId}.png`) + artVersionQuery(storyId);
}

/** Where a cover has its centre, in percent from the left. `focus` is what the library's layout knows of it. */
export function focusOf(story: SpinoffInfo, style: CoverStyle, focus: Readonly<Record<string, number>> = {}): number {
  if (isArtSeries(story.id) || (story.ty === 'series' && style === 'illustrated')) return MIDDLE;
  return Number(story.fx ?? focus[story.id] ?? MIDDLE);
}
