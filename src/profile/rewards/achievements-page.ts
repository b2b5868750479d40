/** The badges of a story world as a sticker album: a page for each group, an empty place for each badge to come. */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import type { ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { ModalsService } from './modals';
import { ContextInfo } from '../../engine/contexts';
import { VariasService } from '../../shell/variables/varias';
import { ContextBarComponent } from '../../home/context-bar';
import { HomescreenService } from '../../home/homescreen';
import { ThemeService } from '../../home/theme';
import { CardButton } from '../../kit/card-button';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { IabService } from '../../shell/iab';
import { hideSplash } from '../../shell/launch-cover';
import { isTextField } from '../../shell/screenshot-keys';
import { VibrationService } from '../../shell/vibration';
import { Launch } from '../../shell/launch';
import { NoFinds } from '../finds/no-finds';
import { findWorlds } from '../finds/worlds';
import { ScrapbookService } from '../scrapbook/scrapbook';
import { AchievementsService } from './achievements';
import { AchievementBadge, AchievementGroup, badgesOf, shuffleMarks } from './badges';

const ROUTE = '/applets/achievements';
/** The world whose badges are photographs. */
const WITH_PHOTOS = 'drfgl';
/**
 * Name of the variable without which the shuffle key does nothing.
 */
const SCREENSHOTS = 'dev_screenshotMode';

/**
 * The loader has the service check the world, which marks the earned badges, and then hands its
 * groups to the album. Counts and progress are worked out from those marks when asked for. The key
 * listener hangs on the document and not on the page, so it needs isVisible to stay quiet while
 * another page is in front.
 */
@Component({
  selector: 'app-achievements',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, ContextBarComponent, IconComponent, LkhHoldDirective, LoadingComponent, NoFinds, PageComponent],
  templateUrl: './achievements-page.html',
  styleUrl: './achievements-page.scss',
  host: {
    '[class.light]': "theme.activeThemeName === 'day'",
    '(document:keydown)': 'seedScreenshotAchievements($event)',
  },
})
export class AchievementsAppletPage implements ViewDidEnter, ViewWillLeave {
  private readonly modals = inject(ModalsService);
  private readonly varias = inject(VariasService);
  private readonly scrapbook = inject(ScrapbookService);
  private readonly vibration = inject(VibrationService);
  private readonly iab = inject(IabService);
  private readonly launch = inject(Launch);
  protected readonly theme = inject(ThemeService);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly achievements = inject(AchievementsService);
  private readonly page = viewChild.required(PageComponent);

  protected readonly worlds = findWorlds('ach');
  /**
   * checkAchievements answers just the id of the group to show, so the badges are fetched from the
   * service afterwards. If the read fails it rejects first, and no empty list is handed on in its
   * place.
   */
  protected readonly album = loading(
    () =>
      this.worlds.read(async ({ id }) => {
        await this.achievements.checkAchievements(id);
        return this.achievements.achievements;
      }),
    this.worlds.shown,
  );

  /**
   * Ionic leaves a page in place when another is opened over it, so being alive does not mean
   * being seen.
   */
  private readonly isVisible = signal(false);
  /**
   * Starts as a function that does nothing, so the first shuffle can call it without a test.
   */
  private undoShuffle = () => {};

  constructor() {
    void inject(HomescreenService).registerAppletUsageByRoute(ROUTE);
    // The answer is not used here; the key handler looks into varias.vars later, without waiting.
    void this.varias.getVariable(SCREENSHOTS);
    hideSplash();
    this.launch.booted = true;
  }

  /** What was earned elsewhere shows up. */
  ionViewDidEnter(): void {
    this.isVisible.set(true);
    this.album.refresh();
  }

  ionViewWillLeave(): void {
    this.isVisible.set(false);
  }

  protected async switchContext(context: ContextInfo): Promise<void> {
    // Waited for, so that the page scrolls when the other world is open and stays put if opening
    // fails.
    await this.worlds.open(context);
    this.scrollToTop();
  }

  /** The worlds stand at the top. */
  protected openContextSwitcher(): void {
    void this.vibration.click();
    this.scrollToTop();
  }

  protected learnMoreAboutAchievements(address: string): void {
    void this.vibration.click();
    this.iab.create(address);
  }

  /**
   * Opens for earned and unearned badges alike. The row is null because the album does not tell
   * rows apart, and the world goes along because the card chooses the picture's format by it.
   */
  protected openAchievementModal(group: AchievementGroup, badge: AchievementBadge): void {
    void this.vibration.click();
    void this.modals.presentAchievementDetail(group, null, badge, this.worlds.shown());
  }

  protected keepBadge({ id, t }: AchievementBadge): void {
    // Stores the address of the picture, not the badge's id, so what is kept depends on the world
    // shown at that moment.
    void this.scrapbook.keep(this.scrapbook.badge(this.pictureOf(id), t));
  }

  protected pictureOf(file: string): string {
    // 'ach_a' becomes ach_a.png, or ach_a.jpg in the world with photographs. The card applies the
    // same rule to its set id, so both must change together.
    return mediaUrl('images', `${file}.${this.worlds.shown() === WITH_PHOTOS ? 'jpg' : 'png'}`);
  }

  /**
   * A template reaches members of its class but not imported functions.
   */
  protected readonly getAllAchievements = badgesOf;

  protected getCompletedCount(group: AchievementGroup): number {
    // A closed group counts as 0, whatever marks its badges carry.
    return group.active ? badgesOf(group).filter(badge => badge.accomplished).length : 0;
  }

  protected getTotalCount(group: AchievementGroup): number {
    return badgesOf(group).length;
  }

  protected getGroupProgress(group: AchievementGroup): number {
    // One of three badges gives 33. A group without badges divides 0 by 1 and gives 0, where 0 by
    // 0 would give NaN.
    return Math.round((100 * this.getCompletedCount(group)) / (this.getTotalCount(group) || 1));
  }

  /** For pictures of the game: the key M shuffles what is earned. */
  protected seedScreenshotAchievements(event: KeyboardEvent): void {
    // Holding the key down must not shuffle over and over, and an m typed into a text field is
    // just a letter. Browsers can raise keydown without a key, for instance on autofill, hence the
    // question mark.
    if (event.repeat || event.key?.toLowerCase() !== 'm' || isTextField(event.target)) return;
    // Stands before preventDefault, so that the key keeps its normal effect whenever no shuffle
    // follows.
    if (!this.isVisible() || !this.worlds.current() || !this.varias.vars[SCREENSHOTS]) return;
    event.preventDefault();
    // Puts the previous marks back first. Otherwise the next undo would lead back to a shuffled
    // state and the real marks would be lost.
    this.undoShuffle();
    this.undoShuffle = shuffleMarks(this.achievements.achievements, Math.random);
  }

  private scrollToTop(): void {
    this.page().scrollToTop();
  }
}
