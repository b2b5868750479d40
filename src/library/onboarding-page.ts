/** Greets a new player: a first story to choose, what else the phone holds, and a word about privacy. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { Event, NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonModal } from '@ionic/angular/ion-modal';
import { filter, firstValueFrom } from 'rxjs';
import { ContextService } from '../engine/contexts';
import { VariasService } from '../shell/variables/varias';
import { AppletTile } from '../home/applet-tile';
import { HomescreenService } from '../home/homescreen';
import { FeltButtons } from '../kit/felt-buttons';
import { IconComponent } from '../kit/icon';
import { ThemeService } from '../home/theme';
import { FirstTexts, LocalizationService } from '../localization/localization';
import { mediaUrl } from '../platform/media';
import { PreviewLanguage } from '../shell/preview-language';
import { Launch } from '../shell/launch';
import { DeepLinkService } from '../shell/deep-link';
import { hideSplash } from '../shell/launch-cover';
import { NavigationService } from '../shell/navigation';
import { ConsentPrompts } from './consent-prompts';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../engine/spinoffs/spinoffs';
import { progressKey } from '../engine/story-variables';
import { StoryCard } from './story-card';
import { StoryFacts } from './story-facts';

/** The launch cover never outstays a slow start. */
const COVER_AT_MOST_MS = 8_000;
/**
 * A fetch without an answer counts as failed after this time, so the next attempt can begin.
 */
const LOAD_AT_MOST_MS = 12_000;
const FETCH_DETAILS_AFTER_MS = 2_000;
/**
 * The pause grows by this much with each attempt: 1, 2, 3 and 4 seconds, and then stays at the
 * longest.
 */
const PAUSE_STEP_MS = 1_000;
const LONGEST_PAUSE_MS = 4_000;

/** What every phone has. */
const NO_FEATURES = ['settings', 'account'];

/**
 * The constructor starts loading, and the groups, the first choice and the cards are all derived
 * from the catalogue once it is there. `continue` moves through the slides and, on the last one,
 * starts the chosen story by way of `startJourney`.
 */
@Component({
  selector: 'app-onboarding',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonModal, AppletTile, IconComponent, StoryCard, StoryFacts],
  templateUrl: './onboarding-page.html',
  styleUrl: './onboarding-page.scss',
  providers: [PreviewLanguage],
  hostDirectives: [FeltButtons],
  host: {
    '[class.light]': "theme.activeThemeName === 'day'",
    '(document:keydown)': 'previewNextLanguage($event)',
  },
})
export class OnboardingPage implements ViewWillEnter, ViewWillLeave {
  private readonly spinoffs = inject(SpinoffsService);
  private readonly homescreen = inject(HomescreenService);
  private readonly previewLanguage = inject(PreviewLanguage);
  private readonly launch = inject(Launch);
  private readonly consentPrompts = inject(ConsentPrompts);
  private readonly varias = inject(VariasService);
  private readonly contexts = inject(ContextService);
  private readonly navigation = inject(NavigationService);
  private readonly deepLink = inject(DeepLinkService);
  private readonly router = inject(Router);
  protected readonly theme = inject(ThemeService);
  protected readonly texts: FirstTexts = inject(LocalizationService).texts;
  protected readonly privacyPicture = mediaUrl('images', 'onboarding_privacy.jpg');

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  /**
   * The slot decides the group. A story with neither slot 1 nor 2 is in no group and so is not
   * offered.
   */
  protected readonly feedSpinoffs = computed(() => this.group(1));
  protected readonly otherSpinoffs = computed(() => this.group(2));
  /**
   * Feeds come before the others. The first of all is shown large and chosen at the start, the
   * rest as compact cards.
   */
  private readonly stories = computed(() => [...this.feedSpinoffs(), ...this.otherSpinoffs()]);
  protected readonly primaryStory = computed(() => this.stories().at(0));
  protected readonly compactStories = computed(() => this.stories().slice(1));
  /**
   * Compares ids and not stories. A reload brings new objects, but while the first id is the same
   * string this does not change, and so `selectedStory` is not reset. When another story comes
   * first, the choice moves to it.
   */
  private readonly primaryId = computed(() => this.primaryStory()?.id ?? '');
  /** The choice stays when the same stories come again. */
  protected readonly selectedStory = linkedSignal(() => this.primaryId());
  protected readonly expandedStory = signal<SpinoffInfo | null>(null);

  /**
   * Leaves out the applets of stories, except those with the `story` mark, and those in
   * `NO_FEATURES`.
   */
  protected readonly featureApplets = computed(() =>
    this.homescreen.applets.filter(
      ({ id, section, story: isForFriends }) => (section !== 'Stories' || isForFriends) && !NO_FEATURES.includes(id),
    ),
  );

  /**
   * Set from the scroll position alone, so swiping and the button cannot disagree.
   */
  protected readonly currentSlide = signal(0);
  /**
   * One title for each slide. `continue` takes the number of slides from here, so the two must
   * match.
   */
  protected readonly titles = computed(() => [
    this.texts.onboarding_slide1_title,
    this.texts.onboarding_slide3_title,
    this.texts.onboarding_privacy_title,
  ]);
  /**
   * True from the last tap until the story fails to open; it is not reset on success.
   */
  protected readonly isStarting = signal(false);

  /**
   * Stays true after the first failed attempt; `trouble` then chooses the words by whether the
   * catalogue could be reached.
   */
  private readonly hasFailed = signal(false);
  protected readonly trouble = computed(() => {
    if (!this.hasFailed()) return '';
    return this.spinoffs.isUnreachable ? this.texts.stories_unreachable : this.texts.placeholder_viewMode_spinoffs;
  });
  /**
   * Does nothing until `pause` puts its own resolver here, so `tryAgain` may be called at any
   * time.
   */
  private endPause = () => {};

  /**
   * Ionic can keep a page alive after it was left, and the key listener sits on the document.
   * Without this flag, keys pressed on other screens would be taken up here.
   */
  private isVisible = false;
  private isDestroyed = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isDestroyed = true;
      // Wakes a waiting `load`, which then sees `isDestroyed` and leaves its loop.
      this.endPause();
    });
    void this.load();
    // While the player reads.
    const ahead = setTimeout(() => fetchDetails().catch(() => {}), FETCH_DETAILS_AFTER_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(ahead));
  }

  ionViewWillEnter(): void {
    this.isVisible = true;
    void this.previewLanguage.readModes();
    this.homescreen.isExpanded = false;
  }

  ionViewWillLeave(): void {
    this.isVisible = false;
  }

  /** Tries until there are stories to choose from. */
  private async load(): Promise<void> {
    // Runs beside the attempts, so the cover goes after this time even if the language or the
    // catalogue is still awaited.
    const cover = setTimeout(hideSplash, COVER_AT_MOST_MS);
    await this.launch.detectLanguage();

    // Each round fetches, looks for a story and pauses if there is none. It ends with the first
    // story or with the page.
    for (let attempt = 1; !this.isDestroyed; attempt++) {
      const tooLate = new Promise(resolve => setTimeout(resolve, LOAD_AT_MOST_MS));
      // Whatever is wrong with the catalogue, the next one may be right.
      const loading = this.spinoffs.getSpinoffs().catch(error => console.error(error));
      // The fetch is not cancelled when the time is up; the loop only stops waiting for it.
      await Promise.race([loading, tooLate]);
      // Asks for a story that can be offered, not for a fetch that succeeded, so an empty
      // catalogue leads to another attempt as well.
      if (this.primaryStory()) break;
      this.hasFailed.set(true);
      await this.pause(Math.min(PAUSE_STEP_MS * attempt, LONGEST_PAUSE_MS));
    }
    clearTimeout(cover);
    hideSplash();
  }

  /**
   * Ends after the given time or as soon as `endPause` is called. The one that comes second has no
   * effect, since a promise resolves only once.
   */
  private pause(durationMs: number): Promise<void> {
    return new Promise(resolve => {
      this.endPause = resolve;
      setTimeout(resolve, durationMs);
    });
  }

  protected tryAgain(): void {
    this.endPause();
  }

  /**
   * Filtering makes a new array, so the sorting leaves the service's list in its order. A story
   * without `o` counts as 0.
   */
  private group(slot: number): SpinoffInfo[] {
    return this.spinoffs.spinoffs.filter(({ sl }) => sl === slot).sort((one, other) => (one.o ?? 0) - (other.o ?? 0));
  }

  protected choose(story: SpinoffInfo): void {
    this.selectedStory.set(story.id);
  }

  /**
   * Waits for the modal and its content, so that both are there when it opens. If they were
   * fetched ahead, this takes no second download.
   */
  protected async showDetails(story: SpinoffInfo): Promise<void> {
    await fetchDetails();
    this.expandedStory.set(story);
  }

  protected follow({ scrollLeft, clientWidth }: HTMLElement): void {
    // Rounds to the nearest slide: at a width of 400, a position of 230 is 0.575 and already
    // counts as slide 1.
    this.currentSlide.set(Math.round(scrollLeft / clientWidth));
  }

  /**
   * Only scrolls; `currentSlide` changes when `follow` hears of the new position.
   */
  protected goTo(slide: number): void {
    const strip = this.strip().nativeElement;
    strip.scrollTo({ left: slide * strip.clientWidth });
  }

  protected async continue(): Promise<void> {
    if (this.currentSlide() < this.titles().length - 1) return this.goTo(this.currentSlide() + 1);
    // The button draws a moment later that it has been tapped, and stays for a moment when the story opens.
    if (this.isStarting()) return;
    // Set before the consent prompts, so that a second tap cannot open them again.
    this.isStarting.set(true);
    await this.consentPrompts.show();
    const story = this.stories().find(({ id }) => id === this.selectedStory());
    if (story) await this.startJourney(story);
    else this.isStarting.set(false);
  }

  /**
   * Notes the first step only where the story has no progress yet, and waits for that before the
   * story starts. A value of 700 from earlier therefore stays.
   */
  private async startJourney(story: SpinoffInfo): Promise<void> {
    await this.varias.setFirst(progressKey(story.id), 1, { noSync: true });
    void this.spinoffs.startSpinoff(story);

    const isFeed = story.ty === 'feed';
    const route = isFeed ? `/applets/feed/${story.id}` : `/applets/spinoff/${story.id}`;
    const applet = this.homescreen.applets.find(found => found.route === route);
    // Listens before the navigation begins, or its end could be missed. The result is awaited
    // further down, after the context and the last used applet are stored.
    const opened = firstValueFrom(this.router.events.pipe(filter(isOver)));
    // Nothing leads back here.
    this.navigation.navigateRoot(route, { replaceUrl: true });
    if (isFeed) await this.contexts.setCurrentContext(story.id);
    if (applet) await this.homescreen.updateLastUsedIcons(applet.id);
    await this.homescreen.setLastUsedAppletRoute(route);

    // Two navigations at once would end the first one.
    if ((await opened) instanceof NavigationError) return this.isStarting.set(false);
    // Claimed only once the story's screen has opened. After a failed navigation the link stays
    // unclaimed for the next try.
    const link = this.deepLink.claim();
    if (link && link !== '/') this.navigation.navigateForward(link);
  }

  /** In the developer modes, "l" shows the next language's texts and stories, for pictures. */
  protected async previewNextLanguage(event: KeyboardEvent): Promise<void> {
    if (!this.isVisible || !this.previewLanguage.isAskedFor(event)) return;
    // The argument is awaited before the call, so the language has already changed when its
    // stories are asked for.
    await this.spinoffs.getSpinoffs(true, await this.previewLanguage.showNext());
  }
}

/**
 * Importing a module that is loaded already gives the same one again, so this may be called
 * repeatedly.
 */
function fetchDetails(): Promise<unknown> {
  return Promise.all([import('./story-facts'), import('@ionic/angular/ion-modal')]);
}

/**
 * A cancelled navigation counts as over too; otherwise `startJourney` would wait without end.
 */
function isOver(event: Event): boolean {
  return event instanceof NavigationEnd || event instanceof NavigationCancel || event instanceof NavigationError;
}
