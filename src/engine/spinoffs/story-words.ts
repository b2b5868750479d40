/** What the library says of a story in few words: its kind, its genres, how far the player is. */
import type { Texts } from '../../localization/english';
import { episodeNumber, SpinoffInfo } from './spinoff-info';
import type { RunningStory } from './spinoff-progress';

const AND = ' · ';
const EN_SPACE = '\u2002';

export function kindLabel(story: SpinoffInfo, texts: Texts): string {
  switch (story.ty) {
    case 'feed':
      return texts.stories_rowOngoing;
    case 'series':
      return texts.stories_episodeCount.replace('[n]', String(episodeTotal(story)));
    case 'coop':
      return texts.coop_kind;
    default:
      return texts.stories_standalone;
  }
}

export function episodeTotal({ eps, epts }: SpinoffInfo): number {
  return parseInt(String(eps), 10) || epts?.length || 0;
}

export function genres({ tags = [] }: SpinoffInfo): string {
  return tags.join(AND);
}

export function isEpisodeOf(series: SpinoffInfo, episodeId: string): boolean {
  const number = episodeNumber(series, episodeId) ?? 0;
  return number >= 1 && number <= (episodeTotal(series) || Infinity) && episodeId === `${series.bli}${number}`;
}

/** Such as "Chapter 2 40%". */
export function progressText({ status, percent }: Pick<RunningStory, 'status' | 'percent'>, texts: Texts): string {
  const words = status === texts.continue ? texts.stories_inProgress : status;
  return percent > 0 ? words + EN_SPACE + texts.percent.replace('[n]', String(percent)) : words;
}

/** The genres that no other line names: the first one stands alone where there is nothing else to tell. */
export function furtherGenres({ tags = [] }: SpinoffInfo, isFirstNamed: boolean, most = Infinity): string {
  return tags
    .slice(isFirstNamed ? 1 : 0)
    .slice(0, most)
    .join(AND);
}
