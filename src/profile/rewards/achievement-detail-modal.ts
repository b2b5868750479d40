/** The card of one achievement: what it is, how to get it, and its reward. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { IconComponent } from '../../kit/icon';
import { ThemeService } from '../../home/theme';
import { TextKey } from '../../localization/english';
import { LocalizationService } from '../../localization/localization';
import { nameOfTickets } from '../../localization/tickets';
import { mediaUrl } from '../../platform/media';
import { AchievementBadge, AchievementGroup, AchievementRow } from './achievements';
import { DeviceService } from '../../shell/device';
import { VibrationService } from '../../shell/vibration';
import { Card } from '../../kit/card';
import { CardButton } from '../../kit/card-button';
import { Claim } from './modals';
import { NotificationsService } from '../../alerts/notifications';

/**
 * Both the id of a badge and the name of the variable that earns it, so the comparison and the
 * write below have to share it.
 */
const NOTIFICATIONS = 'ach_notifications';
/** The set whose badges are photographs. */
const SET_WITH_PHOTOS = 'drfgl';

/**
 * The text is a key into the translated texts, not the words themselves, and class may hold
 * several names parted by blanks.
 */
interface Status {
  class: string;
  icon: string;
  text: TextKey;
}

/**
 * With satisfies a misspelt text key fails to compile, while the four names stay known as
 * properties, such as STATUS.open.
 */
const STATUS = {
  open: { class: 'status-not-accomplished', icon: '', text: 'achievements_notAccomplishedYet' },
  locked: { class: 'status-previous-required', icon: 'lock', text: 'achievements_previousBadgesFirst' },
  accomplished: {
    class: 'status-accomplished --accomplished',
    icon: 'circle-check',
    text: 'achievements_achievementUnlocked',
  },
  rewarded: { class: 'status-rewarded --rewarded', icon: 'trophy', text: 'achievements_completed' },
} satisfies Record<string, Status>;

/**
 * Shows a badge but pays nothing: a claim leaves the card as the result with which the surrounding
 * ion-modal is dismissed, and whoever opened it has to act on it. The states on display are
 * derived from the inputs and from the card's own accomplished signal.
 */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector
  selector: 'achievement-detail-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, CardButton, IconComponent],
  templateUrl: './achievement-detail-modal.html',
  styleUrl: './achievement-detail-modal.scss',
  host: { class: 'molert', '[class.is-light]': 'isLightTheme', '(click)': 'dismissBeside($event)' },
})
export class AchievementDetailModal {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly theme = inject(ThemeService);
  private readonly varias = inject(VariasService);
  private readonly notifications = inject(NotificationsService);
  private readonly vibration = inject(VibrationService);
  private readonly device = inject(DeviceService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly achievement = input.required<AchievementBadge>();
  readonly group = input.required<AchievementGroup>();
  /**
   * May be null, since the album opens the card without a row; the claim hands it on as it came.
   */
  readonly row = input.required<AchievementRow | null>();
  readonly setId = input.required<string>();

  /** The card itself can bring this about. */
  protected readonly accomplished = linkedSignal(() => !!this.achievement().accomplished);
  /**
   * The order counts. A claimed badge can be accomplished too, so rewarded is asked first. The
   * group decides just for badges with neither mark: open in an active group, locked in another.
   */
  protected readonly status = computed<Status>(() => {
    if (this.achievement().rewarded) return STATUS.rewarded;
    if (this.accomplished()) return STATUS.accomplished;
    return this.group().active ? STATUS.open : STATUS.locked;
  });
  /**
   * An earned badge in a closed group shows as accomplished, yet cannot be claimed until the group
   * opens.
   */
  protected readonly canClaim = computed(
    () => !!this.group().active && this.accomplished() && !this.achievement().rewarded,
  );
  /** "1 Ticket". */
  protected readonly reward = computed(() => {
    // A missing r counts as 0. With r 2 and nutrew set this gives "2 Nutrition"; without nutrew
    // the word follows the number.
    const { r = 0, nutrew } = this.achievement();
    return `${r} ${nutrew ? 'Nutrition' : nameOfTickets(r, this.texts)}`;
  });
  /**
   * Turns false as soon as the signal is set below, so the offer goes away before the phone has
   * been answered.
   */
  protected readonly canAskForNotifications = computed(
    () =>
      this.device.native && !!this.group().active && this.achievement().id === NOTIFICATIONS && !this.accomplished(),
  );
  /**
   * 'ach_a' becomes ach_a.png in the set 'lkh' and would be ach_a.jpg in the set with photographs.
   */
  protected readonly picture = computed(() =>
    mediaUrl('images', `${this.achievement().id}.${this.setId() === SET_WITH_PHOTOS ? 'jpg' : 'png'}`),
  );

  /**
   * A claimed badge counts even without the accomplished mark, but neither mark counts in a closed
   * group.
   */
  protected readonly isEarned = computed(
    () => !!this.group().active && (this.accomplished() || !!this.achievement().rewarded),
  );
  protected readonly hasPicture = signal(true);

  get isLightTheme(): boolean {
    return this.theme.activeThemeName === 'day';
  }

  protected onClaimReward(): void {
    const claim: Claim = {
      claimReward: true,
      group: this.group(),
      row: this.row(),
      achievement: this.achievement(),
    };
    this.close(claim);
  }

  /** Counts from here on, whatever the player answers the phone. */
  protected async askForNotificationsAchievement(): Promise<void> {
    // Stored before the phone is asked, so a refusal or an error in askAnew cannot lose the badge.
    await this.varias.keepHere(NOTIFICATIONS, true);
    // Marked twice because the badge object outlives the card, whereas the signal is the card's
    // own and feeds status, canClaim and isEarned.
    this.achievement().accomplished = true;
    this.accomplished.set(true);
    await this.notifications.askAnew(true);
  }

  protected dismiss(): void {
    this.close();
  }

  protected dismissBeside(event: Event): void {
    // Clicks inside the card bubble up to the host as well, but with a deeper element as their
    // target; a click on the host itself has both the same.
    if (event.target === event.currentTarget) this.dismiss();
  }

  protected click(): void {
    void this.vibration.click();
  }

  private close(claim?: Claim): void {
    // Finds the modal by walking up from the host element. Outside an ion-modal nothing happens,
    // and a plain dismissal carries no claim.
    void this.host.nativeElement.closest('ion-modal')?.dismiss(claim);
  }
}
