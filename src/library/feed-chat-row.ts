/** One chat in the list of a story. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { ChatRow } from './feed-rows';

/**
 * The row draws only what `row` tells it and looks nothing up but its texts. A tap goes out
 * through `opened` without a payload, so the parent has to know which chat it belongs to. At the
 * end stands one thing at most: lines that wait win over the chevron or number, so `waiting` 2
 * with `end` 'chevron' shows a badge with 2.
 */
@Component({
  selector: 'app-feed-chat-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let chat = row();
    <button type="button" [class]="looks()" (click)="opened.emit()">
      <span class="picture">
        @if (chat.picture) {
          <img loading="lazy" decoding="async" draggable="false" alt="" [src]="chat.picture" />
        }
      </span>
      <span class="words">
        <span class="name">{{ chat.name }}</span>
        <span class="line">
          @if (chat.sender) {
            <span class="sender">{{ chat.sender }}: </span>
          }
          {{ chat.text }}
        </span>
      </span>
      @if (chat.waiting) {
        <span class="badge UNREAD --DANGER">
          <span class="visually-hidden">{{ texts.feed_unread }}: </span>{{ chat.waiting }}
        </span>
      } @else if (chat.end === 'chevron') {
        <blm-icon class="end" name="chevron-right" />
      } @else if (chat.end !== null) {
        <span class="end">{{ chat.end }}</span>
      }
      @if (isSealed()) {
        <span class="glass" aria-hidden="true"></span>
      }
    </button>
  `,
  styleUrl: './feed-chat-row.scss',
})
export class FeedChatRow {
  protected readonly texts = inject(LocalizationService).texts;

  readonly row = input.required<Omit<ChatRow, 'kind' | 'beat'>>();
  readonly opened = output();

  /** What came through a terminal lies under glass until it is read. */
  protected readonly isSealed = computed(() => {
    // An upcoming chat has to be ruled out by name, since `toRow` gives it at least one waiting
    // line and it would otherwise lie under glass too.
    const { look, isUpcoming, waiting } = this.row();
    return !!look && !isUpcoming && waiting > 0;
  });
  protected readonly looks = computed(() => {
    const { look, isUpcoming, isCurrent, waiting } = this.row();
    // `filter(Boolean)` drops the empty look, each false and a count of 0. A begun server chat
    // with 2 unread lines that is not current becomes 'SRVITEM waits'.
    return [look, isUpcoming && '--UPCOMING', isCurrent && 'current', waiting && 'waits'].filter(Boolean).join(' ');
  });
}
