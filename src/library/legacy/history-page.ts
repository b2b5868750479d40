/** All that the player has read of Kestrine, beat by beat, and the way to read it once more. */
import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { FeedService } from '../../engine/feed';
import { replayKey } from '../../engine/story-variables';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { ThemeService } from '../../home/theme';
import { CardButton } from '../../kit/card-button';
import { FeltButtons } from '../../kit/felt-buttons';
import { IconComponent } from '../../kit/icon';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { BeatOpening } from '../beat-opening';
import { FeedChatRow } from '../feed-chat-row';
import { FeedNote } from '../feed-note';
import { historyRows } from './beat-rows';

/**
 * How long the older beats get to be rendered before the page scrolls to them.
 */
const TO_BOTTOM_AFTER_MS = 500;

/**
 * The note at the top appears only at the cliff, and the button for older beats only while there
 * are more before. Rows are tracked by id, so loading older ones keeps the rows already on screen.
 */
@Component({
  selector: 'app-history',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, FeedChatRow, FeedNote, IconComponent, PageComponent],
  template: `
    <blm-page [title]="texts.history">
      <button
        tool
        type="button"
        class="blm-tool"
        [attr.aria-label]="texts.settings_darkMode"
        [attr.aria-pressed]="theme.activeThemeName !== 'day'"
        (click)="theme.toggleTheme()"
      >
        <blm-icon name="circle-half-stroke" />
      </button>
      <button
        tool
        type="button"
        class="blm-tool"
        [attr.aria-label]="texts.menu_settings"
        (click)="navigation.pushSettings()"
      >
        <blm-icon name="gear" />
      </button>

      <div class="list">
        @if (feed()?.atCliff) {
          <app-feed-note
            [title]="texts.toBeContinued"
            [text]="texts.atCliff_info"
            [link]="feed()!.comingSoonLink ? texts.learnMore : ''"
            (opened)="learnMore()"
          />
        }
        <div role="list">
          @for (row of rows(); track row.id) {
            <app-feed-chat-row role="listitem" [row]="row" (opened)="opening.openItem(feedId, row.beat, false)" />
          }
        </div>
        <div class="controls">
          @if (feed()?.hasMoreBefore) {
            <blm-card-button look="--LESS" (click)="loadMore()">{{ texts.loadMore }}</blm-card-button>
          }
          <blm-card-button color="--POSITIVE" (click)="replay()">{{
            isReplay() ? texts.quit_re_play : texts.re_play
          }}</blm-card-button>
        </div>
      </div>
    </blm-page>
  `,
  styles: `
    .list {
      max-width: 40rem;
      margin: 0 auto;
    }
    .controls {
      display: grid;
      gap: 12px;
      margin: 24px 20px 0;
    }
  `,
  hostDirectives: [FeltButtons],
})
export class HistoryPage implements ViewWillEnter {
  private readonly feeds = inject(FeedService);
  private readonly varias = inject(VariasService);
  private readonly iab = inject(IabService);
  protected readonly opening = inject(BeatOpening);
  protected readonly theme = inject(ThemeService);
  protected readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * A required query throws when it is read before the view exists. `loadMore` is its only reader
   * and is reached by a button within that view.
   */
  private readonly page = viewChild.required(PageComponent);

  readonly feedId = KESTRINE.feed;
  /**
   * Looked up by id each time it is computed, since the entry may be absent until the feed has
   * been requested; the template's `?.` and the empty list in `rows` cover that time.
   */
  protected readonly feed = computed(() => this.feeds.feeds[this.feedId]);
  protected readonly rows = computed(() => (this.feed() ? historyRows(this.feed()) : []));
  /**
   * Any truthy value counts as a second reading, for example 5; it decides which words the button
   * carries.
   */
  protected readonly isReplay = computed(() => !!this.varias.vars[replayKey(this.feedId)]);

  /**
   * Runs at each entry, also when Ionic shows a kept page again, so the list and the replay state
   * are asked for anew. Neither result is used here: the computed fields read `vars` and `feeds`
   * instead.
   */
  ionViewWillEnter(): void {
    void this.varias.getVariable(replayKey(this.feedId));
    void this.feeds.getFeed(this.feedId);
  }

  protected learnMore(): void {
    // The link may be missing. The assertion rests on the template, which gives the note its link
    // text only when there is one.
    this.iab.create(this.feed().comingSoonLink!);
  }

  protected async loadMore(): Promise<void> {
    await this.feeds.loadMoreBefore(this.feedId);
    // Scrolling at once would measure the list before the loaded rows are in it, so it waits half
    // a second.
    setTimeout(() => this.page().scrollToBottom(), TO_BOTTOM_AFTER_MS);
  }

  /** Asks from where, or ends it. */
  protected replay(): void {
    // The page closes only when `replayFeed` calls back, not on the tap. Until then it stays open,
    // so a player who backs out is still in the history.
    void this.feeds.replayFeed(this.feedId, () => void this.navigation.pop());
  }
}
