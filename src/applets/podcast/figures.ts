/** Numbers, times, waves and colours that follow from the podcast's records. */
import { EPISODES, PodcastEpisode, SHOWS } from './catalogue';

export const NUM_BARS = 72;
const LISTED = 5;

export const shortCode = (text = ''): string => text.slice(0, 8).toUpperCase();

/**
 * Keeps a running unsigned 32-bit value, so the same text gives the same number: 'abc' gives
 * 96354, which newBadge turns into 96354 % 3 + 1 = 1.
 */
function hashOf(text: string): number {
  let hash = 0;
  for (let n = 0; n < text.length; n++) hash = (Math.imul(hash, 31) + text.charCodeAt(n)) >>> 0;
  return hash;
}

/** So many new episodes a show claims to have. */
export const newBadge = (showId: string): number => (hashOf(showId) % 3) + 1;

/** The wave of an episode, higher in its middle; always the same. */
export function wave(episodeId: string): number[] {
  let hash = hashOf(episodeId);
  return Array.from({ length: NUM_BARS }, (_, n) => {
    // The hash goes on as the seed of the next bar, and a product of at most 9301 times 2^32 is
    // still an exact integer.
    hash = (9301 * hash + 49297) % 233280;
    const place = n / NUM_BARS;
    // Runs from 0.4 at the first bar to 0.9 at bar 36, which keeps the heights below 0.785.
    const envelope = 0.5 * Math.sin(Math.PI * place) + 0.4;
    return Math.max(0.1, 0.15 + 0.65 * (hash / 233280) * envelope + 0.05 * Math.sin(17 * place));
  });
}

/** -1 where there are none. */
export function chapterAt({ chapters = [] }: PodcastEpisode, seconds: number): number {
  // Needs chapters sorted by start. Past the last one the comparison with undefined is false, so
  // the last chapter holds to the end.
  return chapters.findIndex(({ t }, n) => t <= seconds && !(chapters[n + 1]?.t <= seconds));
}

export function chapterDuration({ chapters = [], durationSec }: PodcastEpisode, index: number): number {
  // The last chapter runs to the end of the episode; an index without a chapter, such as -1 from
  // chapterAt, gives 0.
  return chapters[index] ? (chapters[index + 1]?.t ?? durationSec) - chapters[index].t : 0;
}

/** Its own first, then what else there is. */
export function episodesOf(showId: string): PodcastEpisode[] {
  // A show's own episode can come twice, as in places 3, 1, 2, 3, 4, so lists of these cannot be
  // keyed by id.
  return [...EPISODES.filter(episode => episode.showId === showId), ...EPISODES].slice(0, LISTED);
}

export function searchShows(typed: string) {
  const words = typed.trim().toLowerCase();
  const has = (text: string) => text.toLowerCase().includes(words);
  // Blank input is caught here because every text includes the empty string.
  return words ? SHOWS.filter(({ title, host }) => has(title) || has(host)) : [];
}

const tint = (lightness: number, chroma: number) => (hue: number) => `oklch(${lightness} ${chroma} ${hue})`;
export const artBg = tint(0.32, 0.08);
export const artLabel = tint(0.92, 0.02);
export const categoryBg = tint(0.3, 0.06);
export const heroGrad = (hue: number) => `linear-gradient(${tint(0.28, 0.09)(hue)}, var(--page) 100%)`;
export const episodeHeroGrad = (hue: number) => `linear-gradient(${tint(0.24, 0.08)(hue)}, var(--page) 80%)`;
export const npAmbientGrad = (hue: number) =>
  `radial-gradient(ellipse at 50% 0, ${tint(0.28, 0.1)(hue)}, transparent 60%)`;
