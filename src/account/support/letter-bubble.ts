/** One message between the player and the support, with its pictures and gifts. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { nameOfTickets } from '../../localization/tickets';
import { uploadHere } from '../../platform/media';
import { InstanceService } from '../../shell/instance';
import type { Letter } from './letters';
import type { SupportGift } from './thread';

/**
 * The bubble changes nothing by itself. It draws one letter and reports taps through opened and
 * taken, so the page that holds it decides what follows. Where redeeming matches a gift's id, that
 * gift's button is disabled and shows a spinner, until the gift arrives with rd set and the button
 * gives way to the note that it was taken.
 */
@Component({
  selector: 'app-letter-bubble',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonSpinner],
  host: { class: '--POSITIVE', '[class.own]': 'isOwn()' },
  template: `
    @if (!isOwn() && letter().isFirst) {
      <img class="team" alt="" src="assets/icon/favicon.png" />
    }
    <div class="bubble">
      @if (!isOwn()) {
        <p class="sender">{{ texts.support_inbox_team }}</p>
      }
      @if (letter().message.src === 'comment') {
        <p class="origin"><blm-icon name="comment" />{{ texts.support_inbox_from_comment }}</p>
      }
      @if (letter().message.m; as text) {
        <p class="text">{{ text }}</p>
      }
      @if (pictures().length) {
        <div class="pictures" [class.several]="pictures().length > 1">
          @for (picture of pictures(); track picture) {
            <button type="button" [attr.aria-label]="texts.photo" (click)="opened.emit(picture)">
              <img alt="" loading="lazy" [src]="picture" />
            </button>
          }
        </div>
      }
      @for (gift of gifts(); track gift.id) {
        <div class="gift">
          <blm-icon [name]="gift.c === 'tickets' ? 'ticket' : 'jack-o-lantern'" />
          <span>{{ gift.n }} {{ nameOf(gift) }}</span>
          @if (gift.rd) {
            <span class="taken"><blm-icon name="check" />{{ texts.support_inbox_redeemed }}</span>
          } @else {
            <button type="button" [disabled]="redeeming() === gift.id" (click)="taken.emit(gift)">
              @if (redeeming() === gift.id) {
                <ion-spinner [attr.aria-label]="texts.loading" />
              } @else {
                {{ texts.support_inbox_redeem }}
              }
            </button>
          }
        </div>
      }
      <time>{{ letter().time }}</time>
    </div>
  `,
  styleUrl: './letter-bubble.scss',
})
export class LetterBubble {
  private readonly instance = inject(InstanceService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly letter = input.required<Letter>();
  /** The id of the gift that is being taken. */
  readonly redeeming = input('');
  readonly opened = output<string>();
  readonly taken = output<SupportGift>();

  /**
   * The direction is seen from the support: 'in' came in from the player, 'out' went out to them.
   */
  protected readonly isOwn = computed(() => this.letter().message.d === 'in');
  /**
   * A message without pictures may lack imgs altogether, which counts as an empty list.
   */
  protected readonly pictures = computed(() => (this.letter().message.imgs ?? []).map(uploadHere));
  /**
   * Gifts only count in what the support wrote. A message of the player's own side shows none,
   * even if its data holds some, so no button to take them appears there.
   */
  protected readonly gifts = computed(() => (this.isOwn() ? [] : (this.letter().message.gifts ?? [])));

  /**
   * The name of tickets depends on their number, so 1 and 5 may read differently. Whatever is not
   * 'tickets' falls through to the second name, which depends on the instance and not on the gift,
   * just as the template gives it the other icon.
   */
  protected nameOf(gift: SupportGift): string {
    if (gift.c === 'tickets') return nameOfTickets(gift.n, this.texts);
    return this.instance.feed ? 'Jack-O' : 'Nutrition';
  }
}
