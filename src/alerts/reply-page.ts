/** Announces a letter from the support, with its first lines and its gifts. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { nameOfTickets } from '../localization/tickets';
import { InstanceService } from '../shell/instance';
import { MolertPage } from './molert-page';

/** What the card reads of a message of the support. */
export interface SupportReply {
  /** Its text. */
  m?: string;
  gifts?: readonly SupportGift[];
}

export interface SupportGift {
  /**
   * Identifies the gift when the list is drawn again, so it has to be unique within a message.
   */
  id: string;
  /** Its currency. */
  c: 'tickets' | 'nutrition';
  /** How many. */
  n: number;
  /** When it was redeemed. */
  rd?: number;
}

/**
 * A click beside the card closes the page. The card stops its own click from reaching the host, as
 * open() closes the page itself and a second close() would follow.
 */
@Component({
  selector: 'app-reply',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '(click)': 'close()' },
  template: `
    <button type="button" class="card --WARNING" (click)="$event.stopPropagation(); open()">
      <span class="kicker">{{ kicker() }}</span>
      <span class="title">{{ texts.support_inbox_push_title }}</span>
      <span class="message">
        <img alt="" src="assets/icon/favicon.png" />
        <span class="bubble">
          <span class="kicker">{{ texts.support_inbox_team }}</span>
          @if (message()?.m; as text) {
            <span class="text">{{ text }}</span>
          }
          @if (gifts().length) {
            <span class="gifts">
              @for (gift of gifts(); track trackByGift(gift)) {
                <span>
                  <blm-icon [name]="gift.c === 'tickets' ? 'ticket' : 'jack-o-lantern'" />
                  {{ gift.n }} {{ giftName(gift) }}
                </span>
              }
            </span>
          }
        </span>
      </span>
      <span class="action">{{ texts.support_inbox_open_reply }}</span>
    </button>
  `,
  styleUrl: './invitation.scss',
})
export class ReplyPage extends MolertPage {
  private readonly instance = inject(InstanceService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly message = input<SupportReply | null>(null);
  /**
   * Called after the page has been told to close, and only if the card itself is tapped.
   */
  readonly callback = input<(() => void) | null>(null);

  /**
   * Drops one full stop at the end, Latin or Chinese, with the spaces after it: "A reply. "
   * becomes "A reply". A missing text gives an empty line.
   */
  protected readonly kicker = computed(() => (this.texts.support_inbox_push_text ?? '').replace(/[.。]\s*$/, ''));
  /**
   * Redeemed gifts are left out; without a message or gifts the list is empty and its block isn't
   * drawn.
   */
  protected readonly gifts = computed(() => (this.message()?.gifts ?? []).filter(gift => !gift.rd));

  /**
   * Set by the first tap and never reset, so a double tap can't run the callback twice.
   */
  private opened = false;

  /**
   * The name of tickets depends on their number; that of the other currency depends on the
   * instance alone and is the same in each language.
   */
  protected giftName(gift: SupportGift): string {
    if (gift.c === 'tickets') return nameOfTickets(gift.n, this.texts);
    return this.instance.feed ? 'Jack-O' : 'Nutrition';
  }

  protected trackByGift(gift: SupportGift): string {
    return gift.id;
  }

  protected open(): void {
    if (this.opened) return;
    this.opened = true;
    this.close();
    this.callback()?.();
  }
}
