/** The badges of Kestrine on the older page, group by group; a tap opens what one of them asks for and pays. */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { NotificationsService } from '../../alerts/notifications';
import { CardButton } from '../../kit/card-button';
import { loading, LoadingComponent } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { nameOfTickets } from '../../localization/tickets';
import { mediaUrl } from '../../platform/media';
import { AchievementBadge, AchievementGroup, AchievementsService } from '../../profile/rewards/achievements';
import { IabService } from '../../shell/iab';
import { LegacyCard } from './card';
import { LegacyViews } from './views';

/**
 * Goes with each call that checks, toggles, accomplishes or claims, so that all of them work on
 * the same set.
 */
const SET = 'lkhapp';
/**
 * The id of the one badge that gets a button of its own while it is not accomplished.
 */
const NOTIFICATIONS = 'ach_notifications';
/**
 * Milliseconds to wait before scrolling, so that the page can take its new shape first.
 */
const SETTLES_MS = 400;

/**
 * The cards are drawn from the shared achievements service once the check is ready, not from a
 * copy held here. A section opens through `group.accordion`, while the highlight of its badge
 * follows `badge.expanded`, so the two have to change together. A reward can be claimed only in an
 * active group, for a badge that is accomplished and not yet rewarded; in an inactive group the
 * badges stay grey whatever was reached.
 */
@Component({
  selector: 'app-legacy-badges',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, LegacyCard, LoadingComponent],
  template: `
    <blm-loading [of]="check" [empty]="texts.placeholder_viewMode_achievements" icon="trophy" />
    @if (check.state() === 'ready') {
      @if (achievements.info; as info) {
        <app-legacy-card [title]="info.t" [text]="info.d">
          @if (info.lnk; as address) {
            <blm-card-button look="--LESS" (click)="iab.create(address)">{{ texts.learnMore }}</blm-card-button>
          }
        </app-legacy-card>
      }
      @for (group of achievements.achievements; track group.id) {
        <app-legacy-card [id]="'ANCHOR_' + group.id" [title]="group.t">
          @for (row of group.rows; track $index) {
            <div class="badges">
              @for (badge of row.achs; track badge.id) {
                <button
                  type="button"
                  [id]="'ANCHOR_' + badge.id"
                  [class.accomplished]="badge.accomplished && group.active"
                  [class.rewarded]="badge.rewarded && group.active"
                  [attr.aria-expanded]="!!badge.expanded"
                  [attr.aria-label]="badge.t"
                  (click)="toggleAchievement(group, badge)"
                >
                  <img alt="" draggable="false" loading="lazy" [src]="pictureOf(badge)" />
                </button>
              }
            </div>
            @for (badge of row.achs; track badge.id) {
              @if (group.accordion === badge.id) {
                <section>
                  <h3>{{ badge.t }}</h3>
                  <p>{{ badge.d }}</p>
                  <p>{{ badge.ins }}</p>
                  @if (group.active && badge.accomplished && !badge.rewarded) {
                    <blm-card-button (click)="achievements.claimReward(group, row, badge, set)"
                      >{{ badge.r }}
                      {{ badge.nutrew ? 'Nutrition' : nameOfTickets(badge.r ?? 0, texts) }}</blm-card-button
                    >
                  }
                  @if (group.active && !badge.accomplished && badge.id === notificationsBadge) {
                    <blm-card-button color="--POSITIVE" (click)="askForNotificationsAchievement()">{{
                      texts.notifications
                    }}</blm-card-button>
                  }
                </section>
              }
            }
          }
        </app-legacy-card>
      }
    }
  `,
  styles: `
    .badges {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(60px, 76px));
      gap: 10px;
    }
    button {
      aspect-ratio: 1;
      border-radius: 50%;
    }
    img {
      display: block;
      width: 100%;
      border-radius: 50%;
      filter: grayscale(1);
      opacity: 0.35;
    }
    .accomplished img {
      box-shadow: 0 0 0 3px var(--blm-color-warning-1);
      filter: none;
      opacity: 1;
    }
    .rewarded img {
      box-shadow: none;
    }
    [aria-expanded='true'] {
      background: var(--blm-item-active);
      box-shadow: 0 0 0 6px var(--blm-item-active);
    }
    section {
      display: grid;
      gap: 0.5rem;
      padding: 1rem 16px;
      border-radius: 1rem;
      background: var(--blm-item-active);
    }
    h3,
    p {
      margin: 0;
      line-height: 1.45;
    }
    h3 {
      font-size: 1.0625rem;
    }
    p {
      color: var(--card-text);
    }
  `,
})
export class LegacyBadges {
  /**
   * The search for anchors stays within this component, so an equal id elsewhere on the page is
   * not found.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly notifications = inject(NotificationsService);
  private readonly views = inject(LegacyViews);
  protected readonly achievements = inject(AchievementsService);
  protected readonly iab = inject(IabService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * This and the two fields below only hand module values to the template, which cannot reach them
   * otherwise.
   */
  protected readonly nameOfTickets = nameOfTickets;
  protected readonly set = SET;
  protected readonly notificationsBadge = NOTIFICATIONS;

  /**
   * The list is read after the check has been awaited, so it holds what the check has brought
   * about. If the check names a group, the page also scrolls there.
   */
  protected readonly check = loading(async () => {
    const group = await this.achievements.checkAchievements(SET);
    if (group) this.showSoon(group);
    return this.achievements.achievements;
  });

  /**
   * The file is named after the badge: an id 'abc' asks for 'abc.png' among the images.
   */
  protected pictureOf = ({ id }: AchievementBadge) => mediaUrl('images', `${id}.png`);

  /** An open badge may send the player to look for something on another tab. */
  protected async toggleAchievement(group: AchievementGroup, badge: AchievementBadge): Promise<void> {
    // The wait starts with the tap, not with the end of the toggle. The badge's button is there
    // whether its section is open or closed, so it can be found either way.
    this.showSoon(badge.id);
    await this.achievements.toggleBadge(group, badge, SET);
    // Comes after the toggle has finished, so that the tutorial is checked against the new state.
    await this.views.checkTutorial();
  }

  /** The badge is for having been asked. */
  protected async askForNotificationsAchievement(): Promise<void> {
    await this.notifications.askAnew(true);
    // The answer to the question is not looked at, so a refusal earns the badge too. Only an error
    // in asking would keep this from being reached.
    await this.achievements.accomplishAchievement(NOTIFICATIONS, SET);
  }

  /**
   * Takes the id of a group or of a badge; the template puts the same 'ANCHOR_' before both.
   * `CSS.escape` is needed because an id may hold characters with a meaning in selectors: in 'a.b'
   * the '.b' would be read as a class. If nothing matches, nothing scrolls, and with 'nearest' an
   * element already in full view stays where it is.
   */
  private showSoon(id: string): void {
    const show = () =>
      this.element
        .querySelector(`#${CSS.escape(`ANCHOR_${id}`)}`)
        ?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
    // The element is looked up when the timer fires, not when it is set, because after the first
    // check the cards are not drawn yet.
    setTimeout(show, SETTLES_MS);
  }
}
