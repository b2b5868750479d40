/** An invitation out of the chat: its poster, what it is about and what a tap does. */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { Cards, prepareContent } from '../../cards';
import { Line } from '../../lines';

/**
 * The line must carry cdi. With a disclaimer the card shows the call to view the product and the
 * disclaimer in place of its own words; otherwise it shows those of m, h, dis and s that apply.
 * The heading stands in for a logo unless the card is an ad, whose h goes among the words instead.
 */
@Component({
  selector: 'app-content-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let card = line().cdi!;
    <button type="button" [class.bare]="!cover()" (click)="cards.getContent(line())">
      <span class="poster">
        @if (cover(); as address) {
          <img class="cover" alt="" draggable="false" [src]="address" (error)="isCoverMissing.set(true)" />
        }
        @if (logo(); as address) {
          <img class="logo" draggable="false" [alt]="card.h" [src]="address" (error)="isLogoMissing.set(true)" />
        } @else if (!card.ad) {
          <span class="heading">{{ card.h }}</span>
        }
      </span>
      <span class="words">
        @if (disclaimer(); as words) {
          <span class="call">{{ texts.ads_showProduct }} <blm-icon name="arrow-up-right-from-square" /></span>
          <span class="small">{{ words }}</span>
        } @else {
          @if (card.m) {
            <span>{{ card.m }}</span>
          }
          @if (card.ad && card.h) {
            <strong>{{ card.h }}</strong>
          }
          @if (card.dis && !card.ad) {
            <span class="small">{{ card.dis }}</span>
          }
          @if (card.s) {
            <span class="call">{{ card.s }}</span>
          }
        }
      </span>
    </button>
  `,
  styleUrl: './content-card.scss',
})
export class ContentCardBody {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly cards = inject(Cards);

  readonly line = input.required<Line>();

  private readonly card = computed(() => this.line().cdi!);
  /** Of products that others sell. */
  protected readonly disclaimer = computed(() => {
    // Both conditions are needed: an ad with another adt, such as 'own', gets null and keeps its
    // own words, and so does a card that is no ad.
    const { ad, adt } = this.card();
    if (ad && adt === 'amz') return this.texts.ads_disclaimer_a;
    return ad && adt === 'mrc' ? this.texts.ads_disclaimer_b : null;
  });
  private readonly pictures = computed(() => prepareContent(this.card()));
  /**
   * A cover that failed to load counts as none, which also gives the button its bare class. The
   * flag is declared further down, which works because a computed runs when it is first read,
   * after the fields are set up.
   */
  protected readonly cover = computed(() => (this.isCoverMissing() ? undefined : this.pictures().cover));
  /**
   * Once the logo fails this is undefined, and a card that is no ad shows its heading instead.
   */
  protected readonly logo = computed(() => (this.isLogoMissing() ? undefined : this.pictures().logo));
  protected readonly isCoverMissing = signal(false);
  protected readonly isLogoMissing = signal(false);
}
