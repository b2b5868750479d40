/** A card over the list of a story's chats. With a link, all of it can be tapped. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { cssUrl } from '../platform/media';
import { NextChapter } from './next-chapter';

/**
 * Only the title is required; an empty text, icon or link leaves out its part of the card. The
 * host gets the class `pictured` and the property `--picture` together, and null removes the
 * property again, so the stylesheet can rely on both.
 */
@Component({
  selector: 'app-feed-note',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <h2>
      @if (icon()) {
        <blm-icon [name]="icon()" />
      }
      {{ title() }}
    </h2>
    @if (text()) {
      <p>{{ text() }}</p>
    }
    @if (next(); as next) {
      @if (next.date || next.progress !== null) {
        <div class="next">
          @if (next.date) {
            <span
              >{{ texts.feed_cliff_nextChapter }}<strong>{{ next.date }}</strong></span
            >
          }
          @if (next.progress !== null) {
            <span
              >{{ texts.feed_cliff_progress }}<strong>{{ percent(next.progress) }}</strong></span
            >
            <div
              class="bar"
              role="progressbar"
              aria-valuemin="0"
              aria-valuemax="100"
              [attr.aria-valuenow]="next.progress"
              [attr.aria-label]="texts.feed_cliff_progress"
            >
              <div [style.width.%]="next.progress"></div>
            </div>
          }
        </div>
      }
    }
    @if (link()) {
      <button type="button" (click)="opened.emit()">{{ link() }}<blm-icon name="chevron-right" /></button>
    }
  `,
  styleUrl: './feed-note.scss',
  host: { '[class.pictured]': '!!picture()', '[style.--picture]': 'picture() ? cssUrl(picture()) : null' },
})
export class FeedNote {
  /**
   * Templates and host bindings see only members of the class, hence the field for an imported
   * function.
   */
  protected readonly cssUrl = cssUrl;
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * Taken off the service and called from the template, so it has to work without the service as
   * its `this`.
   */
  protected readonly percent = inject(LocalizationService).percent;

  readonly title = input.required<string>();
  readonly text = input('');
  readonly icon = input('');
  /** Shines through from the right. */
  readonly picture = input('');
  /**
   * The block appears with a date or a progress. Progress is compared with null, so 0 still draws
   * an empty bar. It runs from 0 to 100: 40 fills 40% of the width.
   */
  readonly next = input<NextChapter | null>(null);
  readonly link = input('');
  /**
   * Only the link's button sends this, so a card without `link` stays silent.
   */
  readonly opened = output();
}
