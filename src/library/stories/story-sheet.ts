/** All of one story on a sheet over the library: what it is, how to begin it, its episodes, and what is like it. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
  WritableSignal,
} from '@angular/core';
import { FeedService } from '../../engine/feed';
import { VariasService } from '../../shell/variables/varias';
import { wantsLessMotion } from '../../kit/canvas';
import { FeltButtons } from '../../kit/felt-buttons';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { SheetComponent } from '../../kit/sheet';
import { LocalizationService } from '../../localization/localization';
import { CoopLobbyComponent } from '../coop-lobby';
import { CoverStyles } from '../cover-styles';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { lastUsedKey } from '../../engine/story-variables';
import { StoryBadge } from '../story-badge';
import { StoryCover } from '../story-cover';
import { StoryFaces } from '../story-faces';
import { CoverStyle } from '../story-pictures';
import { StoryProgressBar } from '../../kit/story-progress-bar';
import { DetailEpisode, detailEpisodes, featured, hasRecap } from './detail-episodes';
import { EpisodeRow } from './episode-row';
import { moreLike } from './more-like';
import { recapOf } from './recap';
import { SerialsService } from './serials';
import { SeriesEpisodes } from './series-episodes';
import { StoryLaunch } from './story-launch';
import { StoryPoster } from './story-poster';

/**
 * Room left above an episode's row when the sheet scrolls to it.
 */
const ABOVE_EPISODE_PX = 70;
/**
 * How long the tapped episode stays marked, counted from the end of the scroll.
 */
const HIGHLIGHT_MS = 2_600;

/**
 * Replaced as a whole, so leaving out `focusEpisode` or `code` also clears what the previous story
 * had.
 */
export interface StoryDetail {
  story: SpinoffInfo;
  /** The episode that was tapped. */
  focusEpisode?: string;
  /** An invitation to play the story together. */
  code?: string;
}

/**
 * Everything shown derives from the signal inside `detail`: a new value there resets the open
 * section and the episodes, scrolls to the top and, for a series, loads its episodes. Starting or
 * restarting goes through `leaveFor`, which closes the sheet before `StoryLaunch` takes over;
 * restarting a feed is the exception and leaves the sheet open.
 */
@Component({
  selector: 'app-story-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CoopLobbyComponent,
    EpisodeRow,
    IconComponent,
    LkhHoldDirective,
    SheetComponent,
    StoryBadge,
    StoryCover,
    StoryPoster,
    StoryProgressBar,
  ],
  templateUrl: './story-sheet.html',
  styleUrl: './story-sheet.scss',
  hostDirectives: [FeltButtons],
  host: { class: 'ion-page' },
})
export class StorySheet {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly spinoffs = inject(SpinoffsService);
  private readonly serials = inject(SerialsService);
  private readonly series = inject(SeriesEpisodes);
  private readonly varias = inject(VariasService);
  private readonly feeds = inject(FeedService);
  private readonly launch = inject(StoryLaunch);
  private readonly styles = inject(CoverStyles);
  protected readonly faces = inject(StoryFaces);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly percent = inject(LocalizationService).percent;
  protected readonly sheet = viewChild.required(SheetComponent);

  /** Whatever is put into it takes the place of what is shown. */
  readonly detail = input.required<WritableSignal<StoryDetail>>();

  protected readonly story = computed(() => this.detail()().story);
  protected readonly invitation = computed(() => this.detail()().code ?? '');
  /**
   * Follows the detail but can also be cleared locally, which ends the marking without touching
   * the detail itself.
   */
  protected readonly focused = linkedSignal(() => this.detail()().focusEpisode);
  /** The open section of the information; -1 for none. */
  protected readonly openInfo = linkedSignal({ source: this.story, computation: () => -1 });
  /**
   * Emptied as soon as the story changes, so that the old episodes do not stand under the new
   * title while loading. For stories other than a series it stays empty.
   */
  protected readonly episodes = linkedSignal({ source: this.story, computation: (): DetailEpisode[] => [] });

  protected readonly isUpcoming = computed(() => this.faces.isUpcoming(this.story()));
  protected readonly progress = computed(() => this.faces.progressFor(this.story()));
  protected readonly featured = computed(() => featured(this.episodes()));
  protected readonly cover = computed(() => {
    const episode = this.featured();
    return episode ? this.faces.episodeCoverUrl(this.story(), episode.id) : this.faces.coverUrlFor(this.story());
  });
  /**
   * A missing `live` counts as not playable, and an upcoming story is held back even when live.
   */
  protected readonly canPlay = computed(
    () => this.story().live === true && this.story().ty !== 'coop' && !this.isUpcoming(),
  );
  /** Two players begin in the lobby. */
  protected readonly isForTwo = computed(
    () => this.story().ty === 'coop' && this.story().live === true && !this.isUpcoming(),
  );
  /**
   * With episode 2, titled "Two", under way this gives "Continue 2. Two"; an episode without a
   * state gets the word for starting. Without a featured episode, the story's own progress
   * decides.
   */
  protected readonly playLabel = computed(() => {
    const episode = this.featured();
    if (!episode) return this.progress() ? this.texts.continue : this.texts.start;
    return `${episode.state ? this.texts.continue : this.texts.start} ${episode.number}. ${episode.title}`;
  });
  protected readonly related = computed(() =>
    moreLike(this.story(), this.spinoffs.spinoffs, this.faces.composition().more),
  );
  /**
   * The titles are functions, so the text is looked up when it is shown and not once at creation.
   */
  protected readonly coverStyles = [
    { style: 'illustrated', icon: 'paintbrush', title: () => this.texts.stories_coverIllustrated },
    { style: 'photo', icon: 'camera', title: () => this.texts.stories_coverPhoto },
  ] as const satisfies readonly { style: CoverStyle; icon: string; title: () => string }[];

  /**
   * Templates reach only members of the class, so the imported function is held here.
   */
  protected readonly hasRecap = hasRecap;

  /**
   * Set once the modal has finished its entrance; scrolling to an episode or an invitation waits
   * for it.
   */
  private readonly isPresented = signal(false);

  constructor() {
    // The loader runs untracked because signals read before its first `await` would otherwise
    // become triggers of this effect.
    effect(() => {
      const story = this.story();
      void this.scrollTo(0, 0);
      if (story.ty === 'series') void untracked(() => this.loadDetailEpisodes(story));
    });
    // Waits for three things in whatever order they come: an episode to focus, the presented modal
    // and loaded episodes.
    effect(() => {
      const episode = this.focused();
      if (episode && this.isPresented() && this.episodes().length) untracked(() => this.scrollToEpisode(episode));
    });
    effect(() => {
      if (this.invitation() && this.isPresented()) this.showInvitation();
    });
    // Looked up at each event, because the host is not yet inside the modal while the constructor
    // runs.
    const modal = () => this.element.closest('ion-modal');
    // The listener sits on the document and hears other modals too, so the target is compared with
    // this sheet's own.
    const presented = ({ target }: Event) => target === modal() && this.isPresented.set(true);
    document.addEventListener('ionModalDidPresent', presented);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('ionModalDidPresent', presented));
  }

  /**
   * Writes into the signal that the opener passed in, so the opener sees the change as well.
   */
  protected show(story: SpinoffInfo): void {
    this.detail().set({ story });
  }

  /**
   * The episodes and the last used one are fetched side by side; the storyboards must follow, as
   * they need the episode ids. If the load gives null, the list is empty.
   */
  private async loadDetailEpisodes(series: SpinoffInfo): Promise<void> {
    const [data, lastUsed] = await Promise.all([
      this.serials.load(series.id),
      this.varias.getVariable(lastUsedKey(series.id)),
    ]);
    const episodes = data?.episodes ?? [];
    const storyboards = await this.series.readStoryboards(episodes.map(({ id }) => id));
    // The player may look at another story by now.
    if (this.story() === series) this.episodes.set(detailEpisodes(episodes, storyboards, lastUsed));
  }

  // Moving to the episode that was tapped

  private scrollToEpisode(episodeId: string): void {
    // The timeout lets the rows be rendered first; when the effect runs, the new episodes may not
    // be in the page yet.
    setTimeout(async () => {
      const row = this.element.querySelector(`#epi-${CSS.escape(episodeId)}`);
      const area = await this.scrollArea();
      if (row && area) {
        // A row at 500 in an area starting at 100 and scrolled by 200 lies 400 below its edge, so
        // the target is 400 + 200 - 70 = 530. A row near the top would give a negative number,
        // which becomes 0.
        const below = row.getBoundingClientRect().top - area.getBoundingClientRect().top;
        await this.scrollTo(Math.max(0, below + area.scrollTop - ABOVE_EPISODE_PX));
      }
      // Clears the mark only if it still belongs to this episode; one focused in the meantime
      // keeps its own.
      setTimeout(() => this.focused.update(focused => (focused === episodeId ? undefined : focused)), HIGHLIGHT_MS);
    });
  }

  /** Its code stands at the lobby's end, below the field for the player's name. */
  private showInvitation(): void {
    const behavior = wantsLessMotion() ? 'instant' : 'smooth';
    this.element.querySelector('app-coop-lobby')?.scrollIntoView({ block: 'end', behavior });
  }

  /**
   * Does nothing while `ion-content` is absent or its methods are not yet available. For players
   * who want less motion the duration becomes 0.
   */
  private async scrollTo(top: number, durationMs = 600): Promise<void> {
    await this.element.querySelector('ion-content')?.scrollToPoint?.(0, top, wantsLessMotion() ? 0 : durationMs);
  }

  private scrollArea(): Promise<HTMLElement> | undefined {
    return this.element.querySelector('ion-content')?.getScrollElement?.();
  }

  // What the player can do

  protected setCoverStyle(style: CoverStyle): void {
    // Choosing the style already in use writes nothing.
    if (style !== this.faces.styleFor(this.story())) this.styles.choose(this.story(), style);
  }

  /**
   * Only one section is open at a time: with 2 open, tapping 2 gives -1 and tapping 0 gives 0.
   */
  protected toggleInfo(place: number): void {
    this.openInfo.update(open => (open === place ? -1 : place));
  }

  /**
   * The recap is worked out on the first opening and kept with the episode, so later taps do not
   * read the variables again. The update matches by id, so if another story's episodes have taken
   * over during the wait, they stay as they are.
   */
  protected async toggleRecap(episode: DetailEpisode): Promise<void> {
    const recap = episode.recap ?? (await recapOf(episode.r, key => this.varias.getVariable(key)));
    this.episodes.update(episodes =>
      episodes.map(other => (other.id === episode.id ? { ...other, recap, recapOpen: !episode.recapOpen } : other)),
    );
  }

  /**
   * A featured episode is started by its id; without one the launch gets the whole story.
   */
  protected play(): void {
    const episode = this.featured();
    if (episode) this.playEpisode(episode);
    else this.leaveFor(() => this.launch.playSpinoff(this.story()));
  }

  protected playEpisode({ id }: DetailEpisode): void {
    // An upcoming story leaves the sheet open and starts nothing.
    if (!this.isUpcoming()) this.leaveFor(() => this.launch.playEpisode(this.story(), id));
  }

  protected restartEpisode({ id }: DetailEpisode): void {
    this.leaveFor(() => this.launch.restartEpisode(this.story(), id));
  }

  /** A feed asks the player first. */
  protected restart(): void {
    const { id, t, ty } = this.story();
    // The feed's branch skips `leaveFor`, so the sheet is still there while the player is asked.
    if (ty === 'feed') void this.feeds.restartFeed(id, t);
    else this.leaveFor(() => this.launch.playSpinoff(this.story(), true));
  }

  protected watchTrailer(): void {
    this.spinoffs.watchTrailer(this.story());
  }

  /**
   * Does not wait for `go`, whose promise may outlast the sheet.
   */
  private leaveFor(go: () => unknown): void {
    this.sheet().close();
    void go();
  }
}
