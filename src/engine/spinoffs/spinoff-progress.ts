/** Finds out how far the player is in each story. */
import { inject, Injectable } from '@angular/core';
import { furtherService, FurtherServices } from '../../platform/further-services';
import { KeyValueStore } from '../../platform/key-value-store';
import { Storyboard, STORYBOARDS } from '../story-format';
import { segmentOf } from '../story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { lastUsedKey, playedKey, progressKey } from '../story-variables';
import { episodeAfter, episodeNumber, firstEpisodeId, SpinoffInfo } from './spinoff-info';
import { episodeTotal } from './story-words';

/** A story that was started and is not finished. */
export interface RunningStory {
  spinoff: SpinoffInfo;
  /** Where the player stands, in words. */
  status: string;
  percent: number;
}

/** `feed/<id>` */
export interface FeedDocument {
  /** Progress at which the released part ends. */
  cliff?: number;
  /** The newest chapter that is out. */
  chp?: number;
  /** The whole story is out. */
  cmp?: boolean;
}

/** Who has begun sees that they have. */
const LEAST_PERCENT = 4;
/** Who is in the last chat has not come to its end. */
const ALMOST_PERCENT = 98;

@Injectable({ providedIn: 'root' })
export class SpinoffProgress {
  private readonly further = inject(FurtherServices);
  private readonly engine = furtherService(() => import('../engine').then(m => m.EngineService));
  private readonly finished = furtherService(() => import('../finished-feeds').then(m => m.FinishedFeeds));
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);
  private readonly documents = inject(Documents);
  private readonly texts = inject(LocalizationService).texts;

  readonly feedDocs: Record<string, FeedDocument> = {};

  /** The episode that the player is in; of a story for two, that of the current run, if there is one. */
  async storyboardOf(spinoff: SpinoffInfo): Promise<string> {
    if (spinoff.ty !== 'series' && spinoff.ty !== 'coop') return spinoff.id;
    const lastUsed = await this.varias.getVariable(lastUsedKey(spinoff.id));
    const last = lastUsed && lastUsed !== 'none' ? String(lastUsed) : '';
    // A wrong link may have led to an episode of another one.
    return spinoff.ty === 'series' && episodeNumber(spinoff, last) === null ? firstEpisodeId(spinoff) : last;
  }

  /** Reads in one go what is asked for below, as there may be hundreds of stories. */
  async fetchVariables(spinoffs: readonly SpinoffInfo[]): Promise<void> {
    const keysOf = ({ id, ty }: SpinoffInfo) => {
      if (ty === 'feed') return [progressKey(id), playedKey(id)];
      return ty === 'series' || ty === 'coop' ? [lastUsedKey(id)] : [];
    };
    await this.varias.getVariables(spinoffs.flatMap(keysOf));
  }

  /** Marks the story with what the player has done in it. */
  async read(spinoff: SpinoffInfo): Promise<void> {
    if (spinoff.ty === 'feed') {
      const progress = await this.varias.getCount(progressKey(spinoff.id));
      if (progress) spinoff.touched = progress;
      spinoff.playedAt = await this.varias.getCount(playedKey(spinoff.id));
      return;
    }
    const storyboardId = await this.storyboardOf(spinoff);
    if (spinoff.ty === 'series') spinoff.nextEpisodeId = episodeAfter(spinoff, storyboardId);
    const storyboard = await this.playedStoryboard(storyboardId);
    if (storyboard || spinoff.ty === 'coop') spinoff.touched = storyboard?.touched ?? 0;
    spinoff.playedAt = spinoff.touched ?? 0;
  }

  /** Null of an episode that was never begun: nothing is read of those, as there may be hundreds. */
  async playedStoryboard(storyboardId: string): Promise<Storyboard | null> {
    // Who has never begun one chooses a first story without the engine.
    if (!this.further.areUp && !(await this.store.get(STORYBOARDS))) return null;
    const engine = await this.engine();
    await engine.loadStoryboardsRegistry();
    const isKnown = engine.storyboardsRegistry.some(({ i }) => i === storyboardId);
    return isKnown ? engine.getCachedStoryboard(storyboardId) : null;
  }

  /** Null when the story is finished. What cannot be read is left out. */
  async runningStory(spinoff: SpinoffInfo): Promise<RunningStory | null> {
    const story: RunningStory = { spinoff, status: this.texts.continue, percent: 0 };
    const isFinished = await this.measure(story).catch(() => false);
    return isFinished ? null : story;
  }

  /** Fills in status and percentage, and answers whether the story is finished. */
  private measure(story: RunningStory): Promise<boolean> {
    switch (story.spinoff.ty) {
      case 'feed':
        return this.measureFeed(story);
      case 'series':
        return this.measureSeries(story);
      default:
        return this.measureEpisode(story);
    }
  }

  private async measureFeed(story: RunningStory): Promise<boolean> {
    const { id, touched = 0 } = story.spinoff;
    const { cliff, chp, cmp } = await this.feedDocument(segmentOf(id));
    if (cliff) story.percent = percentOf(touched, cliff);
    // Which of several chapters the player is in, nobody knows.
    if (chp === 1) story.status = this.texts.stories_chapter.replace('[n]', '1');
    if (!cmp || story.percent < 100) return false;
    const isFinished = (await (await this.finished()).whether(id, false))?.() ?? true;
    if (!isFinished) story.percent = ALMOST_PERCENT;
    return isFinished;
  }

  private async measureSeries(story: RunningStory): Promise<boolean> {
    const { spinoff } = story;
    const total = episodeTotal(spinoff);
    const episodeId = await this.storyboardOf(spinoff);
    const number = episodeNumber(spinoff, episodeId) ?? 1;
    if (!total) return false;
    story.percent = percentOf(number, total);
    story.status = this.texts.stories_episode.replace('[n]', String(number)).replace('[total]', String(total));
    return number >= total && !!(await (await this.engine()).getCachedStoryboard(episodeId))?.info.completed;
  }

  private async measureEpisode(story: RunningStory): Promise<boolean> {
    const engine = await this.engine();
    const storyboard = await engine.getCachedStoryboard(await this.storyboardOf(story.spinoff));
    const scenes = storyboard?.scenes ?? [];
    if (scenes.length) story.percent = percentOf(scenes.filter(({ completed }) => completed).length, scenes.length);
    return !!storyboard?.info.completed;
  }

  private async feedDocument(id: string): Promise<FeedDocument> {
    return (this.feedDocs[id] ??= (await this.documents.get<FeedDocument>(['feed', id])) ?? {});
  }
}

export function percentOf(part: number, whole: number): number {
  return Math.max(LEAST_PERCENT, Math.min(100, Math.round((part / whole) * 100)));
}
