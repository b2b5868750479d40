/** The episodes of a series as cards, in the order in which the player wants them. */
import { Storyboard } from '../../engine/story-format';
import { episodeNumber, SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { percentOf } from '../../engine/spinoffs/spinoff-progress';

export interface EpisodeCard {
  id: string;
  /** From 1. */
  n: number;
  title: string;
  state: 'current' | 'done' | '';
  /** Played; only the current episode tells it. */
  pct: number;
}

export function episodeList({ bli, epts = [] }: SpinoffInfo, current: number): EpisodeCard[] {
  return epts.map((title, place) => {
    const n = place + 1;
    return { id: `${bli}${n}`, n, title, state: n === current ? 'current' : '', pct: 0 };
  });
}

/** 0 before the player has begun. */
export function currentEpisode(series: SpinoffInfo, episodeId: string): number {
  if (!series.touched) return 0;
  return episodeNumber(series, episodeId) || 1;
}

/** The current episode first, then those after it, those before it, and those that are done. */
export function inOrder(cards: readonly EpisodeCard[], current: number): EpisodeCard[] {
  const rank = ({ state, n }: EpisodeCard) =>
    state === 'current' ? 0 : (state === 'done' ? 3 : 1) + Number(n < current);
  return [...cards].sort((one, other) => rank(one) - rank(other) || one.n - other.n);
}

export function episodePercent(storyboard: Pick<Storyboard, 'scenes'> | null | undefined): number {
  const scenes = storyboard?.scenes ?? [];
  return scenes.length ? percentOf(scenes.filter(({ completed }) => completed).length, scenes.length) : 0;
}
