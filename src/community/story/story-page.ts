/**
 * All of one community story: a poster that fills the first screen, and below it what the story is about and how to begin
 * it. It is a page at its own address, and a sheet over the showcase.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ScrollCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { BOTTOM_SHEET } from '../../kit/bottom-sheet';
import { wantsLessMotion } from '../../kit/canvas';
import { FeltButtons } from '../../kit/felt-buttons';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent } from '../../kit/loading';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { isPathSegment } from '../../platform/documents';
import { mediaUrl } from '../../platform/media';
import { FEATURES } from '../../shell/features';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { CommunityCover } from '../cover';
import { creditLine, StoryKeeper } from '../credits';
import { badgesOf, colorOf } from '../looks';
import { UgcBetaNoteComponent } from '../showcase/beta-note';
import { CommunityTitle } from '../../studio/lettering/title';
import { categoryIcon } from './categories';
import { CastMember, followStory } from './followed-story';
import { Laurel } from './laurel';
import { descriptionOf, factsOf } from './story-facts';

const TO_TOP_MS = 400;
const TO_START_MS = 500;
/** What stands above the Start button when a tap on the poster has led there. */
const ABOVE_START_PX = 90;
/** The bar gets a ground when this much of the poster is left. */
const POSTER_LEFT_PX = 120;
/**
 * Added to the poster's remainder in a sheet, so that the bar gets its ground that much earlier.
 */
const ABOVE_SHEET_PX = 28;

/**
 * What is shown derives from one followed story: when its document changes, the computed values
 * below follow without a reload. The same class serves as page and as sheet, and asSheet decides
 * how it closes, when its bar changes and whether starting the story has to dismiss a modal first.
 */
@Component({
  selector: 'app-ugc-story',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CommunityCover,
    CommunityTitle,
    IconComponent,
    IonContent,
    Laurel,
    LkhHoldDirective,
    LoadingComponent,
    UgcBetaNoteComponent,
  ],
  templateUrl: './story-page.html',
  styleUrl: './story-page.scss',
  hostDirectives: [FeltButtons],
  host: {
    class: 'ion-page',
    '[class.as-sheet]': 'asSheet()',
    '[style.--accent]': 'color().accent',
    '[style.--timber]': 'color().timber',
  },
})
export class UgcStoryPage {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly keeper = inject(StoryKeeper);
  private readonly navigation = inject(NavigationService);
  private readonly sheets = inject(Sheets);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  private readonly content = viewChild(IonContent);
  private readonly startButton = viewChild<ElementRef<HTMLElement>>('start');

  /** Given where it lies over another screen. */
  readonly sheetStoryId = input('');
  /**
   * Read once when the page is made. A later change of the route's parameter does not reach this
   * instance.
   */
  private readonly addressed = inject(ActivatedRoute).snapshot.paramMap.get('storyId') ?? '';

  protected readonly enabled = FEATURES.communityStoriesEnabled;
  protected readonly asSheet = computed(() => !!this.sheetStoryId());
  /**
   * The input wins over the address, since a sheet lies over a route that may carry another
   * story's id. With neither, the id is empty.
   */
  readonly storyId = computed(() => this.sheetStoryId() || this.addressed);
  /** An id that cannot be one belongs to no story. */
  protected readonly followed = followStory(() =>
    this.enabled && isPathSegment(this.storyId()) ? this.storyId() : null,
  );
  protected readonly story = this.followed.story;

  /**
   * The card's crd is emptied for this line, so that creditLine has just the remaining fields to
   * name people from.
   */
  protected readonly authors = computed(() => this.story() && creditLine({ ...this.story(), crd: [] }, this.texts));
  protected readonly color = computed(() => colorOf(this.story()?.col));
  protected readonly badges = computed(() => badgesOf(this.story() ?? {}, this.texts, true));
  /**
   * Without a story an empty one is read, so the template gets a list in either case. That list
   * then holds the offline status, because l is not true.
   */
  protected readonly facts = computed(() => factsOf(this.story() ?? {}, this.localization.lang, this.texts));
  protected readonly description = computed(() => descriptionOf(this.story() ?? {}, this.localization.lang));

  protected readonly headerCollapsed = signal(false);
  protected readonly categoryIcon = categoryIcon;

  constructor() {
    // A link leads here, too.
    hideSplash();
  }

  /**
   * An empty image stays empty and a full web address is kept as it is. Another value, such as
   * "x.jpg", is taken as a file among the contacts.
   */
  protected avatarUrl({ im = '' }: CastMember): string {
    return !im || /^https?:\/\//.test(im) ? im : mediaUrl('contacts', im);
  }

  // What the player can do

  protected scroll({ detail }: ScrollCustomEvent): void {
    // In a window 800 pixels high the bar changes beyond 680 pixels of scrolling on the page, and
    // beyond 652 in the sheet.
    const posterLeft = POSTER_LEFT_PX + (this.asSheet() ? ABOVE_SHEET_PX : 0);
    // Held at zero for very low windows, where the difference would be negative and the bar would
    // have its ground before any scrolling.
    this.headerCollapsed.set(detail.scrollTop > Math.max(0, innerHeight - posterLeft));
  }

  protected scrollToTop(): void {
    void this.content()?.scrollToTop(moving(TO_TOP_MS));
  }

  /**
   * Scrolls until the Start button stands a little below the upper edge. The scrolling element is
   * handed over asynchronously, so the button is looked up after the wait; without either of them
   * nothing moves.
   */
  protected async revealStart(): Promise<void> {
    const area = await this.content()?.getScrollElement();
    const button = this.startButton()?.nativeElement;
    if (!area || !button) return;
    // Both positions are relative to the window, so their difference is the button's distance from
    // the upper edge of the visible area. Adding what is already scrolled gives its place in the
    // content: 900 below the edge with 100 scrolled is 1000, and the target is 910.
    const below = button.getBoundingClientRect().top - area.getBoundingClientRect().top;
    const top = Math.max(0, below + area.scrollTop - ABOVE_START_PX);
    await this.content()!.scrollToPoint(0, top, moving(TO_START_MS));
  }

  /**
   * May be called only while a story is there, because the assertion does not check it.
   */
  protected keepStory(): void {
    void this.keeper.keepStory(this.story()!);
  }

  protected play(): void {
    // The same strict test as for the offline status: a missing l does not start the story either.
    if (this.story()?.l !== true) return;
    // The sheet is told to close before the root changes, but its closing is not awaited.
    if (this.asSheet()) this.pop();
    // Encoding keeps the id within one segment of the address.
    void this.navigation.navigateRoot(`/applets/feed/${encodeURIComponent(this.storyId())}`);
  }

  /**
   * The comments' code is loaded when they are first opened. The id is handed over as its value at
   * that moment, not as a signal.
   */
  protected openComments(): void {
    void this.sheets.open(() => import('../comments/ugc-comments-page').then(m => m.UgcCommentsPage), {
      ...BOTTOM_SHEET,
      label: this.texts.ugc_comments,
      inputs: { storyId: this.storyId() },
    });
  }

  /**
   * As a sheet the component finds its modal by walking up from its own element, and does nothing
   * if there is none around it. As a page it goes back through the navigation.
   */
  protected pop(): void {
    if (this.asSheet()) void this.element.closest('ion-modal')?.dismiss();
    else void this.navigation.pop();
  }
}

/**
 * Asked anew for each scroll, so a changed preference counts at once. A duration of 0 makes Ionic
 * jump instead of glide.
 */
const moving = (durationMs: number) => (wantsLessMotion() ? 0 : durationMs);
