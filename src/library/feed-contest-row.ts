/** A writing contest in the list of a feed. */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { ContestRow } from './feed-rows';

/**
 * Borrows the stylesheet of the chat row, so the class names `picture`, `words`, `name` and `line`
 * have to stay the same in both templates. A change to that stylesheet shows in both kinds of row.
 */
@Component({
  selector: 'app-feed-contest-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let contest = row();
    <button type="button" class="contest" (click)="opened.emit()">
      <span class="picture">
        @if (contest.picture) {
          <img loading="lazy" decoding="async" draggable="false" alt="" [src]="contest.picture" />
        }
      </span>
      <span class="words">
        <span class="name">{{ contest.title }}</span>
        <span class="line">{{ contest.text }}</span>
      </span>
      <span class="pen --WARNING"><blm-icon name="pen-nib" /></span>
    </button>
  `,
  styleUrl: './feed-chat-row.scss',
})
export class FeedContestRow {
  readonly row = input.required<ContestRow>();
  /**
   * Carries no payload; whoever listens takes the beat from the row it passed in.
   */
  readonly opened = output();
}
