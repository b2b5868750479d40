/** Chats of which the player picks one first, side by side. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { FeedBeat } from '../engine/beats';
import { LocalizationService } from '../localization/localization';
import { PairRow } from './feed-rows';

/**
 * Each card carries its own beat's id as anchor, because the row as a whole has only the id of the
 * first one. A card that was not chosen stays a working button. The word between the cards needs
 * at least two of them.
 */
@Component({
  selector: 'app-feed-pair-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="cards">
      @for (card of row().cards; track card.id) {
        <button
          type="button"
          [attr.data-feed-anchor-id]="card.id"
          [class.chosen]="card.isChosen"
          [class.current]="card.isCurrent && !isMock()"
          [class.ALTCARD--screenshot-choice]="isMock()"
          [class.lamplit]="isMock() && card.name === 'Maxwell'"
          [class.moonlit]="isMock() && card.name !== 'Maxwell'"
          (click)="opened.emit(card.beat)"
        >
          @if (card.picture) {
            <img loading="lazy" decoding="async" draggable="false" alt="" [src]="card.picture" />
          }
          <span class="name">{{ card.name }}</span>
          <span class="text">{{ card.text }}</span>
        </button>
      }
      @if (row().cards.length > 1) {
        <span class="or">{{ isMock() ? '' : texts.feed_or }}</span>
      }
    </div>
  `,
  styleUrl: './feed-pair-row.scss',
})
export class FeedPairRow {
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * `toRow` builds the cards anew from the beats, so the marks for chosen and current are settled
   * before they arrive here.
   */
  readonly row = input.required<PairRow>();
  /** For pictures of the shop: no words between the cards, and a light of its own on each. */
  readonly isMock = input(false);
  /**
   * Sends the beat of the tapped card, since the row alone would not tell which of them was meant.
   */
  readonly opened = output<FeedBeat>();
}
