/** Stands for the settings: leads to the language, and in developer mode raises every card for a look. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { ALERT } from '../alerts/card-modals';
import { CardRow } from '../kit/card-row';
import { ModalsService } from '../alerts/modals';
import { MolertsService } from '../alerts/molerts';
import { VariasService } from '../engine/varias';
import { PageComponent } from '../kit/page';
import { SearchbarComponent } from '../kit/search-bar';
import { LocalizationService } from '../localization/localization';
import type { AchievementBadge } from '../profile/achievements';
import { hideSplash } from '../shell/launch-cover';
import { NavigationService } from '../shell/navigation';
import { UtilService } from '../shell/util';

const SYNC_SHOWN_MS = 5_000;

/**
 * Handed to cards that expect callbacks. A button that calls one of them has no effect on this
 * page, so a card can be tried without starting a purchase, a sign-in or anything else from here.
 */
const nothing = () => {};

@Component({
  selector: 'app-settings-placeholder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardRow, PageComponent, SearchbarComponent],
  template: `
    <blm-page [title]="texts.menu_settings">
      <section>
        <h2>{{ texts.notHere_header }}</h2>
        <p>{{ texts.notHere_settings }}</p>
        <blm-card-row icon="language" [text]="texts.language" (click)="navigation.pushLanguage()" />
      </section>
      @if (isDebugMode()) {
        <section>
          <h2>Cards</h2>
          <blm-searchbar [placeholder]="texts.list_search_3" (changed)="wanted.set($event)" />
          <div class="cards">
            @for (card of found(); track card.name) {
              <button type="button" (click)="card.raise()">{{ card.name }}</button>
            }
          </div>
        </section>
      }
    </blm-page>
  `,
  styles: `
    section {
      max-width: 32rem;
      padding: 1rem 1.25rem;
    }
    h2 {
      margin: 0 0 0.5rem;
      font-size: 1.25rem;
    }
    p {
      margin: 0 0 1.25rem;
      line-height: 1.5;
      color: var(--card-text);
    }
    .cards {
      display: grid;
      margin-top: 1rem;
      grid-template-columns: 1fr 1fr;
      gap: 0.625rem;
    }
    button {
      min-height: 3rem;
      padding: 0.5rem;
      border-radius: 0.75rem;
      background: var(--blm-item-active);
    }
  `,
})
export class SettingsPlaceholderPage implements ViewWillEnter {
  private readonly varias = inject(VariasService);
  private readonly molerts = inject(MolertsService);
  private readonly modals = inject(ModalController);
  /**
   * Used for the achievement details only. The synchronisation card is created directly with the
   * modal controller, because showSync needs the modal itself to dismiss it.
   */
  private readonly detailCards = inject(ModalsService);
  private readonly util = inject(UtilService);
  protected readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Stays false until ionViewWillEnter has read the variable, so the section with the cards is
   * absent on the first drawing.
   */
  protected readonly isDebugMode = signal(false);
  protected readonly wanted = signal('');
  /**
   * The cards are declared further down, which works because a computed signal runs only when it
   * is first read, and the template does that after all fields are set. Case and outer spaces do
   * not count: ' TOAST ' finds 'Tickets toast' and 'Music toast'. An empty search matches every
   * card.
   */
  protected readonly found = computed(() =>
    this.cards.filter(({ name }) => name.toLowerCase().includes(this.wanted().trim().toLowerCase())),
  );

  /**
   * The template tracks the buttons by name, so names have to be unique. Each card is raised from
   * within a function, so its texts and values are read at the click and not when the page is
   * created. What raise returns is dropped by the template.
   */
  protected readonly cards: readonly { name: string; raise: () => unknown }[] = [
    {
      name: 'Basic alert',
      raise: () =>
        this.molerts.alert_basic(
          'Heads up',
          '',
          'This is a plain confirmation dialog with a couple of buttons.',
          '',
          'circle-info',
          '',
          '--WARNING',
          [
            { text: 'Cancel', color: '--DANGER', role: 'cancel' },
            { text: 'Ok', color: '--WARNING' },
          ],
        ),
    },
    {
      name: 'Sign out',
      // Uses the real texts of signing out, but only to show them. The answer is not looked at
      // here, so confirming does not sign anybody out through this page.
      raise: () =>
        this.molerts.alert_basic(
          this.texts.account_signoutConfirmation,
          '',
          this.texts.account_signoutWarning,
          '',
          'door-open',
          'fade',
          '--DANGER',
          [
            { text: this.texts.cancel, color: '--WARNING' },
            { text: this.texts.confirm, color: '--DANGER', class: '--LESS' },
          ],
        ),
    },
    {
      name: 'List of choices',
      // Three places and the way out make four buttons, the number from which, as the card itself
      // says, they stand in a list. Taking one away would no longer show that layout.
      raise: () =>
        this.molerts.alert_basic('Where to?', '', 'Four choices or more stand in a list.', '', '', '', '', [
          { text: 'The pier', subtext: 'Somebody left a light on', icon: 'anchor', color: '--POSITIVE' },
          { text: 'The ridge', icon: 'mountain', iconAnimation: 'bounce', color: '--WARNING' },
          { text: 'The old dam', subtext: 'Closed after dark', icon: 'water', color: '--DANGER' },
          { text: this.texts.cancel, icon: 'xmark', color: '--WARNING', role: 'cancel' },
        ]),
    },
    {
      name: 'Error',
      raise: () => this.molerts.alert_error(500, 'Something went wrong', 'This is a test error message.'),
    },
    { name: 'Tickets', raise: () => this.molerts.alert_ticketsGained(12) },
    { name: 'Jack-O', raise: () => this.molerts.alert_nutritionGained(5) },
    { name: 'Tickets toast', raise: () => this.molerts.toast_ticketsGained(2) },
    { name: 'Music toast', raise: () => this.molerts.toast_music(8_000, nothing, nothing) },
    { name: 'Wait', raise: () => this.molerts.alert_waitOptions(4, 30, 'Mira', nothing) },
    { name: 'Feed options', raise: () => this.molerts.alert_feedOptions(nothing) },
    {
      name: 'Episode unlocked',
      raise: () => this.molerts.alert_episodeUnlocked('kst_lantern_night', 'The Lake Never Freezes'),
    },
    {
      name: 'Sign in',
      raise: () => this.molerts.alert_suggestAuthentication(nothing, nothing, nothing, nothing),
    },
    {
      name: 'Support reply',
      // The reply and its gift are made up on the spot, with an id that marks them as a trial.
      raise: () =>
        this.molerts.alert_supportReply(
          {
            m: 'Debug preview. This is where the reply from the team shows up, cut off after six lines if it runs long.',
            gifts: [{ id: 'debug', c: 'tickets', n: 50 }],
          },
          nothing,
        ),
    },
    { name: 'Sync', raise: () => this.showSync() },
    {
      name: 'New post',
      // The time is taken at each click, so the post is new whenever the card is raised.
      raise: () => this.molerts.alert_newPost({ id: '', at: Date.now(), imgs: ['kst_lanterns.jpg'] }, nothing),
    },
    {
      name: 'Feature',
      raise: () =>
        this.molerts.alert_achievement(
          'icon_homescreen_lkhr',
          'First Light',
          'You tuned in to LKHR 94.4 for the first time.',
          'https://larkmoorhills.example',
          nothing,
        ),
    },
    {
      name: 'Achievement',
      // This badge has no accomplished flag and carries an instruction instead. The card 'Reward'
      // goes the same way with the flag set, so the two show both states of one detail view.
      raise: () =>
        this.showAchievement({
          id: 'ach_notifications',
          t: 'Always in reach',
          d: 'Whoever needs you in Larkmoor Hills can find you.',
          ins: 'Switch on the notifications.',
        }),
    },
    {
      name: 'Reward',
      raise: () =>
        this.showAchievement({
          id: 'icon_homescreen_lkhr',
          t: 'First Light',
          d: 'You tuned in to LKHR 94.4 for the first time.',
          accomplished: true,
        }),
    },
    { name: 'Plain alert', raise: () => this.util.alert('The line is quiet', '', 'Nobody picks up. Try again later.') },
  ];

  /**
   * Ionic calls this each time the page is about to be shown, so a developer mode that was
   * switched elsewhere is noticed on return. The splash is hidden before the wait, so a slow read
   * does not keep the page covered. Any truthy stored value counts as on, and a missing one as
   * off.
   */
  async ionViewWillEnter(): Promise<void> {
    hideSplash();
    this.isDebugMode.set(!!(await this.varias.getVariable('dev_debugMode')));
  }

  /**
   * The detail view takes a badge together with its row and group, so a group with a single row
   * and a single badge is built around it. The same row object is in the group and passed by
   * itself. The copy of the badge gets r set to 5, whatever it had before.
   */
  private showAchievement(badge: AchievementBadge): Promise<void> {
    const row = { achs: [badge] };
    const group = { id: 'debug', t: 'Debug', rows: [row], active: true };
    return this.detailCards.presentAchievementDetail(group, row, { ...badge, r: 5 }, 'kst');
  }

  /** The player cannot close it, so it closes itself here. */
  private async showSync(): Promise<void> {
    // Loaded at the click, so that the settings page does not need the component to open.
    const { SyncPage } = await import('../alerts/sync-page');
    // The shared options come first so that the two given here take precedence. Without a backdrop
    // that dismisses, a tap beside the card does not close it.
    const modal = await this.modals.create({ ...ALERT, component: SyncPage, backdropDismiss: false });
    await modal.present();
    // The five seconds begin once the card has been presented, not at the click. The method does
    // not wait for them, and the timer keeps running when the player leaves the page, so the card
    // is still closed.
    setTimeout(() => void modal.dismiss(), SYNC_SHOWN_MS);
  }
}
