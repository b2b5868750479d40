/** The library: all stories of the town on one shelf. What arrives late moves nothing under the player's finger. */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
  viewChildren,
  WritableSignal,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { UgcShowcaseComponent } from '../../community/showcase/showcase';
import { ContestsShowcaseComponent } from '../../contests/showcase/showcase';
import { HomescreenService } from '../../home/homescreen';
import { FeltButtons } from '../../kit/felt-buttons';
import { Loading, loading, LoadingComponent } from '../../kit/loading';
import { Sheets } from '../../kit/open-sheet';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { DocumentError } from '../../platform/documents';
import { hideSplash } from '../../shell/launch-cover';
import { MissingCode } from '../../shell/missing-code';
import { pageQuery } from '../../shell/page-query';
import { Launch } from '../../shell/launch';
import { CoverStyles } from '../cover-styles';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { RunningStory } from '../../engine/spinoffs/spinoff-progress';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { StoryFaces } from '../story-faces';
import { EpisodeRail } from './episode-rail';
import { HeroRail } from './hero-rail';
import { KeepPlaying } from './keep-playing';
import { PosterRow } from './poster-row';
import { buildSections, LibrarySection } from './sections';
import { SerialsService } from './serials';
import { SeriesEpisodes } from './series-episodes';
import { SpotlightStory } from './spotlight-story';
import { StoryLaunch } from './story-launch';
import type { StoryDetail } from './story-sheet';

/**
 * The ids also serve as the values in the storage and in the address. Anything not listed here
 * falls back to `originals`.
 */
const TABS = ['originals', 'community', 'contests'] as const;
type Tab = (typeof TABS)[number];

const TAB_STORE = 'stories_tab';
/** The shelf waits this long for how far the player is, so that it stands still once it is seen. */
const PROGRESS_WAIT_MS = 300;

@Component({
  selector: 'app-spinoffs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ContestsShowcaseComponent,
    EpisodeRail,
    HeroRail,
    KeepPlaying,
    LoadingComponent,
    PageComponent,
    PosterRow,
    SpotlightStory,
    UgcShowcaseComponent,
  ],
  templateUrl: './stories-page.html',
  styleUrl: './stories-page.scss',
  hostDirectives: [FeltButtons],
})
export class SpinoffsAppletPage implements ViewWillEnter, ViewWillLeave {
  private readonly spinoffs = inject(SpinoffsService);
  private readonly faces = inject(StoryFaces);
  private readonly styles = inject(CoverStyles);
  private readonly launch = inject(StoryLaunch);
  private readonly serials = inject(SerialsService);
  private readonly homescreen = inject(HomescreenService);
  private readonly app = inject(Launch);
  private readonly sheets = inject(Sheets);
  private readonly missingCode = inject(MissingCode);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly localization = inject(LocalizationService);
  protected readonly episodes = inject(SeriesEpisodes);
  protected readonly texts = this.localization.texts;
  protected readonly page = viewChild.required(PageComponent);
  /** Code that did not come is never tried again on this page. The new start opens the same tab. */
  protected readonly missing: Pick<Loading<never>, 'state' | 'reload'> = {
    state: signal('failed'),
    // Passes on the full address, so the query with its tab goes along.
    reload: () => this.missingCode.recover(location.href),
  };
  /** Each comes when its tab is opened first. */
  private readonly showcases = viewChildren<{ refresh(): void }>('showcase');
  private readonly query = pageQuery();

  readonly tab = signal<Tab>('originals');
  /**
   * The titles are functions, so a text is read when it is drawn and not when the page is created.
   */
  protected readonly tabs = [
    { id: 'originals', title: () => this.texts.stories_originals },
    { id: 'community', title: () => this.texts.ugc_title },
    { id: 'contests', title: () => this.texts.contests },
  ] as const satisfies readonly { id: Tab; title: () => string }[];

  /**
   * Wraps `load`. Its state decides when a link may open its sheet, and entering the page
   * refreshes it.
   */
  protected readonly catalogue = loading(() => this.load());
  protected readonly sections = signal<readonly LibrarySection[]>([]);
  protected readonly running = signal<readonly RunningStory[]>([]);
  /** What the open sheet shows. */
  protected readonly detail = signal<WritableSignal<StoryDetail> | null>(null);
  /**
   * Follows the entering and leaving of the page. A link waits until it is true.
   */
  protected readonly isSeen = signal(false);

  /** Since the page was entered. */
  private isTouched = false;

  constructor() {
    void this.homescreen.registerAppletUsageByRoute('/applets/spinoffs');
    this.restoreTab();
    // Runs again when the address, the state of the catalogue or the visibility changes, so it
    // does not matter which comes last. An empty catalogue counts as loaded, so that a link to an
    // unknown story is still cleared from the address. `untracked` keeps what the opening reads
    // from triggering the effect.
    effect(() => {
      const { details, code } = this.query();
      const isLoaded = ['ready', 'empty'].includes(this.catalogue.state());
      // A sheet that opens earlier would go with the page that makes way for this one.
      if (details && isLoaded && this.isSeen())
        untracked(() => this.openDetailsFromLink(String(details), String(code ?? '')));
    });
  }

  ionViewWillEnter(): void {
    this.isSeen.set(true);
    // Has to come before the refresh, which may then rearrange the shelf even if it was touched on
    // the last visit.
    this.isTouched = false;
    this.restoreTab();
    this.catalogue.refresh();
    for (const showcase of this.showcases()) showcase.refresh();
  }

  ionViewWillLeave(): void {
    this.isSeen.set(false);
  }

  // The shelf

  private async load(): Promise<readonly SpinoffInfo[]> {
    hideSplash();
    // Set before the requests, so that a plan arriving while they run is heard. The service holds
    // one callback, and each load puts this page's in its place.
    this.spinoffs.onCompositionChange = () => this.buildUnlessTouched();
    // `update` reads both the stories and the composition, so it can only start after them.
    await Promise.all([this.spinoffs.getSpinoffs(), this.spinoffs.getComposition()]);
    const progress = this.update();
    // Only the waiting ends after 300 ms, not the reading. If progress takes 800 ms, the shelf is
    // built at about 300 and once more when `update` is done, provided that no finger has touched
    // it by then.
    await Promise.race([progress, new Promise(resolve => setTimeout(resolve, PROGRESS_WAIT_MS))]);
    this.buildUnlessTouched();
    this.app.booted = true;
    // An empty catalogue is an error only if the service could not be reached. Otherwise the empty
    // list is returned as it is.
    if (!this.spinoffs.spinoffs.length && this.spinoffs.isUnreachable) throw new DocumentError('unavailable');
    return this.spinoffs.spinoffs;
  }

  /** Reads anew how far the player is. */
  private async update(): Promise<void> {
    const { spinoffs } = this.spinoffs;
    // Only rows of type `episodes` need episode data; a series that stands elsewhere is not read
    // here.
    const onShelf = this.faces.composition().sections!.flatMap(row => (row.type === 'episodes' ? row.story : []));
    // A sheet that opens has its episodes at once.
    for (const id of onShelf) void this.serials.load(id);
    // The parts run side by side. A failure in the next episode ids or in the running stories is
    // swallowed, so that the others still count. The function for the episodes is asked again at
    // each step, so a touch halfway through also keeps the cards in their places.
    await Promise.all([
      this.styles.load(spinoffs),
      this.spinoffs.refreshNextEpisodeIds().catch(() => {}),
      this.spinoffs.refreshRunning().catch(() => {}),
      this.episodes.refresh(
        spinoffs.filter(({ id, epts }) => epts?.length && onShelf.includes(id)),
        () => !this.isTouched,
      ),
    ]);
    this.buildUnlessTouched();
  }

  /**
   * An empty shelf is built even after a touch, since there is nothing yet that could move. Once
   * rows stand there, a touch holds them until the page is entered again.
   */
  private buildUnlessTouched(): void {
    if (!this.isTouched || !this.sections().length) this.buildLibrary();
  }

  private buildLibrary(): void {
    const { spinoffs, running } = this.spinoffs;
    // The plan of the shelf may come first. Its headings alone would stay once a finger has touched them.
    if (!spinoffs.length) return;
    const { lang, texts } = this.localization;
    try {
      // The running stories are set only after the rows were built without an error, so both
      // signals belong to the same layout.
      this.sections.set(buildSections({ composition: this.faces.composition(), spinoffs, running, lang, texts }));
      this.running.set(running);
    } catch (error) {
      // A composition that was written wrongly. What stood there stays.
      console.error('stories: library', error);
    }
  }

  /**
   * Nothing but entering the page takes this back, so lifting the finger does not release the
   * shelf.
   */
  protected touch(): void {
    this.isTouched = true;
  }

  // Tabs

  private restoreTab(): void {
    // The address wins over the stored choice. An unknown name from either source ends at
    // `originals`.
    const wanted = this.query()['tab'] ?? storedTab();
    this.tab.set(TABS.find(tab => tab === wanted) ?? 'originals');
  }

  protected setTab(tab: Tab): void {
    if (tab === this.tab()) return;
    // The tab changes before it is stored, so a storage that refuses only costs the memory of it.
    // Tabs that come from the address do not pass through here and are not stored.
    this.tab.set(tab);
    try {
      sessionStorage.setItem(TAB_STORE, tab);
    } catch {
      // The next visit begins with the stories.
    }
    this.page().scrollToTop(0);
  }

  // Taps

  async play(story: SpinoffInfo): Promise<void> {
    if (this.launch.needsSheet(story)) await this.openDetails(story);
    else await this.launch.playSpinoff(story);
  }

  protected async openDetails(story: SpinoffInfo, focusEpisode?: string, code = ''): Promise<void> {
    const next = { story, focusEpisode, code };
    // A friend's link may come while a sheet is open.
    const open = this.detail();
    // The sheet was given the inner signal as its input. Setting that signal changes the story in
    // place, and no second sheet is laid over the first.
    if (open) return open.set(next);
    const detail = signal<StoryDetail>(next);
    // Set before the sheet is opened, because its code is loaded only then. A link that arrives
    // during the loading finds this signal and replaces the story in it.
    this.detail.set(detail);
    await this.sheets.open(() => import('./story-sheet').then(m => m.StorySheet), {
      label: this.texts.stories_details,
      breakpoints: [0, 1],
      initialBreakpoint: 1,
      inputs: { detail },
    });
    // Reached once the sheet is done. From here on the next story opens a new sheet.
    this.detail.set(null);
  }

  private async openDetailsFromLink(id: string, code: string): Promise<void> {
    const story = this.spinoffs.spinoffs.find(found => found.id === id);
    // Removes the whole query before the sheet opens, without adding to the history. If it stayed,
    // the effect would find `details` again on the next visit. An id without a story is cleared in
    // the same way, and nothing opens.
    await this.router.navigate([], { relativeTo: this.route, queryParams: {}, replaceUrl: true });
    if (story) await this.openDetails(story, undefined, code);
  }
}

/**
 * Gives null when there is no entry and also when the browser denies the storage, which throws on
 * access. The tab then falls back to `originals`.
 */
function storedTab(): string | null {
  try {
    // Clears the entry of this name from the lasting storage. The choice itself is kept only for
    // the session.
    localStorage.removeItem(TAB_STORE);
    return sessionStorage.getItem(TAB_STORE);
  } catch {
    return null;
  }
}
