/** Plays the stories that the older page lists, and lets the player choose an episode. */
import { inject, Injectable } from '@angular/core';
import { FeedService } from '../../engine/feed';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { Overlays } from '../../platform/overlays';
import { NavigationService } from '../../shell/navigation';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffProgress } from '../../engine/spinoffs/spinoff-progress';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { episodeTotal } from '../../engine/spinoffs/story-words';
import { StoryLaunch } from '../stories/story-launch';
import { nextEpisodeOf } from '../story-page-chats';
import { LegacyViews } from './views';
import { lastUsedKey } from '../../engine/story-variables';

/**
 * Co-op stories open here by their id in the query, instead of in a view of the older page.
 */
const LIBRARY = '/applets/spinoffs';

@Injectable()
export class LegacyStories {
  private readonly spinoffs = inject(SpinoffsService);
  private readonly progress = inject(SpinoffProgress);
  private readonly feeds = inject(FeedService);
  private readonly launch = inject(StoryLaunch);
  private readonly navigation = inject(NavigationService);
  private readonly varias = inject(VariasService);
  private readonly overlays = inject(Overlays);
  private readonly ask = inject(Ask);
  private readonly views = inject(LegacyViews);
  private readonly texts = inject(LocalizationService).texts;

  /** A story that has begun is only shown, unless it shall begin anew. */
  async playSpinoff(story: SpinoffInfo, isAnew: boolean): Promise<void> {
    // These are no episodes: each has a page of its own.
    if (story.ty === 'feed') return isAnew ? this.feeds.restartFeed(story.id, story.t) : this.launch.playSpinoff(story);
    // Returns before anything is started or restarted, so `isAnew` has no effect on a co-op story.
    if (story.ty === 'coop') return this.navigation.navigateForward(LIBRARY, { queryParams: { details: story.id } });
    // The episode that the player is in has to be found first, because the restart takes an
    // episode and not a story. An untouched story is started, and a touched one falls through to
    // the view alone.
    if (isAnew) this.spinoffs.restartEpisode(await this.progress.storyboardOf(story));
    else if (!story.touched) await this.spinoffs.startSpinoff(story);
    await this.views.viewSpinoff(story.id);
  }

  /**
   * Both the episode picker and the way to the next episode end here. The chosen episode is kept
   * as the last used one before the story starts with it, and the view comes last.
   */
  async playStoryboard(story: SpinoffInfo, episodeId: string): Promise<void> {
    await this.varias.keepHere(lastUsedKey(story.id), episodeId);
    await this.spinoffs.startSpinoff(story, episodeId);
    await this.views.viewSpinoff(story.id);
  }

  /**
   * Offers one radio button for each episode and checks the one the player is in. Values are `bli`
   * plus the number counted from one: with `bli` "ab" and three episodes they are ab1, ab2 and
   * ab3. The label is "2. Title" where `epts` has a title for that place, or else "Episode 2".
   */
  async selectStoryboard(story: SpinoffInfo): Promise<void> {
    const current = await this.progress.storyboardOf(story);
    const episodes = Array.from({ length: episodeTotal(story) }, (_, place) => {
      const title = story.epts?.[place];
      return { label: title ? `${place + 1}. ${title}` : `Episode ${place + 1}`, value: `${story.bli}${place + 1}` };
    });
    const { selectEpisode: subHeader, cancel, ok } = this.texts;
    // The handler gets the value of the checked button and plays nothing when none is checked. Its
    // `void` keeps the promise of `playStoryboard` from being handed back to the alert.
    await this.overlays.showAlert({
      subHeader,
      inputs: episodes.map(episode => ({ type: 'radio', ...episode, checked: episode.value === current })),
      buttons: [
        { text: cancel, role: 'cancel' },
        { text: ok, handler: (chosen: unknown) => void (chosen && this.playStoryboard(story, String(chosen))) },
      ],
    });
  }

  /**
   * Goes on to the following episode, or to the list of stories when there is none. An id that is
   * not in the loaded catalogue does nothing.
   */
  async selectNextStoryboardOfSeries(storyId: string): Promise<void> {
    const story = this.find(storyId);
    if (!story) return;
    // Behind the one that is shown: a second tap means the same episode.
    const next = nextEpisodeOf(
      story,
      this.spinoffs.storyboards[storyId]?.i ?? (await this.progress.storyboardOf(story)),
    );
    if (next) await this.playStoryboard(story, next);
    else await this.views.view('spinoffs');
  }

  /**
   * Restarts through `playSpinoff` with `isAnew` set, so the kind of story decides what begins
   * again: a feed as a whole, other stories from their current episode.
   */
  async promptRestartCurrentEpisodeOfSpinoff(storyId: string): Promise<void> {
    const { content_restartEpisode: subHeader, content_restart_2: message, confirm: yes } = this.texts;
    const story = this.find(storyId);
    if ((await this.ask.confirm({ subHeader, message, yes })) && story) await this.playSpinoff(story, true);
  }

  /**
   * Searches only what is loaded already and fetches nothing, so callers must be ready for
   * undefined.
   */
  private find(storyId: string): SpinoffInfo | undefined {
    return this.spinoffs.spinoffs.find(({ id }) => id === storyId);
  }
}
