/** Ways from the older page to what players set up once: looks, notifications, a second reading, account, settings. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { replayKey } from '../../engine/story-variables';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { CardButton } from '../../kit/card-button';
import { TextKey } from '../../localization/english';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { InstanceService } from '../../shell/instance';
import { LegacyCard } from './card';
import { LegacyWays, Way } from './ways';

/**
 * Describes a card before translation: texts are given as keys and the picture as a file name.
 * toCard turns both into what the template shows.
 */
interface Shortcut {
  /**
   * Handed to LegacyWays on a tap, and also used to track the card and to recognise the replay.
   */
  id: Way;
  picture: string;
  /**
   * The two literal titles are no text keys and are shown as they stand in every language.
   */
  title: TextKey | 'Re-Play' | 'Account';
  description: TextKey;
  cta: TextKey;
  /** Also where there is one story and no feed. */
  spinoff?: boolean;
}

/**
 * The order here is the order on the page, since filtering and mapping both keep it.
 */
const SHORTCUTS: readonly Shortcut[] = [
  {
    id: 'themes',
    picture: 'header_themes2.jpg',
    title: 'themes',
    description: 'feed_shortcuts_themes_b',
    cta: 'feed_shortcuts_themes_b_cta',
  },
  {
    id: 'notifications',
    picture: 'header_notifications2.jpg',
    title: 'notifications',
    description: 'feed_shortcuts_notifications_b',
    cta: 'feed_shortcuts_notifications_b_cta',
    spinoff: true,
  },
  {
    id: 'replay',
    picture: 'header_replay2.jpg',
    title: 'Re-Play',
    description: 'feed_shortcuts_re_play',
    cta: 're_play',
  },
  {
    id: 'account',
    picture: 'header_account2.jpg',
    title: 'Account',
    description: 'feed_shortcuts_account_b',
    cta: 'feed_shortcuts_account_b_cta',
  },
  {
    id: 'settings',
    picture: 'header_settings2.jpg',
    title: 'menu_settings',
    description: 'feed_shortcuts_settings_b',
    cta: 'feed_shortcuts_settings_b_cta',
    spinoff: true,
  },
];

/**
 * The tap is handled on the whole card. The button inside has no handler of its own, because its
 * click bubbles up to the card; adding one would act twice.
 */
@Component({
  selector: 'app-legacy-shortcuts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, LegacyCard],
  template: `
    @for (shortcut of shortcuts(); track shortcut.id) {
      <app-legacy-card [title]="shortcut.title" [text]="shortcut.description" (click)="ways.go(shortcut.id)">
        <img above alt="" draggable="false" loading="lazy" [src]="shortcut.picture" />
        <blm-card-button>{{ shortcut.cta }}</blm-card-button>
      </app-legacy-card>
    }
  `,
  styles: `
    app-legacy-card {
      cursor: pointer;
    }
    img {
      display: block;
      width: 100%;
      aspect-ratio: 9 / 5;
      object-fit: cover;
    }
  `,
})
export class LegacyShortcuts {
  private readonly instance = inject(InstanceService);
  private readonly vars = inject(VariasService).vars;
  private readonly texts = inject(LocalizationService).texts;
  protected readonly ways = inject(LegacyWays);

  /**
   * An instance with a feed is offered all five cards. One without a feed but with a spinoff gets
   * the two marked for it, notifications and settings, and one with neither gets none.
   */
  protected readonly shortcuts = computed(() => {
    const { feed, spinoff } = this.instance;
    const offered = SHORTCUTS.filter(shortcut => feed || (spinoff && shortcut.spinoff));
    return offered.map(shortcut => this.toCard(shortcut));
  });

  /**
   * Resolves keys and file name into a finished card. It runs inside the computed list, so what it
   * reads there can renew the cards when it changes.
   */
  private toCard({ id, picture, title, description, cta }: Shortcut) {
    // While the replay variable of this story is set, the replay card offers to jump to the end
    // instead of starting over. Description and button text change, but title, picture and id
    // stay, so the tap takes the same way and LegacyWays has to tell the two cases apart.
    const endsReplay = id === 'replay' && !!this.vars[replayKey(KESTRINE.feed)];
    return {
      id,
      picture: mediaUrl('images', picture),
      title: title === 'Account' || title === 'Re-Play' ? title : this.texts[title],
      description: this.texts[endsReplay ? 'feed_shortcuts_re_play_jumpToEnd' : description],
      cta: this.texts[endsReplay ? 're_play_jumpToEnd' : cta],
    };
  }
}
