/** The episodes of a series as the story's sheet lists them. */
import { Storyboard, VarValue } from '../../engine/story-format';
import { episodePercent } from './episode-cards';
import { RecapEntry, SeriesEpisode } from './serials';

export interface DetailEpisode {
  id: string;
  number: number;
  title: string;
  teaser: string;
  r: readonly RecapEntry[];
  /** It was begun. */
  touched: boolean;
  state: 'current' | 'done' | '';
  /** Played; only the current episode tells it. */
  pct: number;
  /** The lines that are true for this player, once they were asked for. */
  recap?: readonly string[];
  recapOpen: boolean;
}

export function detailEpisodes(
  episodes: readonly SeriesEpisode[],
  storyboards: readonly (Storyboard | null)[],
  lastUsed: VarValue,
): DetailEpisode[] {
  return episodes.map(({ id, n, t, tsr = '', r = [] }, at) => {
    const storyboard = storyboards[at];
    const isDone = !!storyboard?.info.completed;
    // An id of digits comes back as a number.
    const state = isDone ? 'done' : id === String(lastUsed) ? 'current' : '';
    const pct = state === 'current' ? episodePercent(storyboard) : 0;
    return { id, number: n, title: t, teaser: tsr, r, touched: !!storyboard?.touched, state, pct, recapOpen: false };
  });
}

/** The one that the player goes on with. */
export function featured(episodes: readonly DetailEpisode[]): DetailEpisode | undefined {
  const isCurrent = ({ state }: DetailEpisode) => state === 'current';
  return episodes.find(isCurrent) ?? episodes.find(({ state }) => state !== 'done') ?? episodes.at(0);
}

/** It tells what happened to those who have gone on. */
export function hasRecap(episodes: readonly DetailEpisode[], position: number): boolean {
  return episodes[position].r.length > 0 && !!episodes.at(position + 1)?.touched;
}
