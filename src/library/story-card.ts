/** A first story that the player can choose, as a poster. */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { FirstTexts, LocalizationService } from '../localization/localization';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { StoryCover } from './story-cover';

/**
 * Holds no state of its own: choosing and asking for more are separate buttons that only emit, and
 * the mark follows `selected` from the parent. The choosing button shows no words, so its label
 * names the story for screen readers. Tags are left out when the card is compact or the story has
 * none.
 */
@Component({
  selector: 'app-story-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, StoryCover],
  template: `
    <app-story-cover [story]="story()">
      <button
        type="button"
        class="choose"
        [attr.aria-label]="story().t"
        [attr.aria-pressed]="selected()"
        (click)="chosen.emit()"
      >
        @if (selected()) {
          <span class="mark"><blm-icon name="check" /></span>
        }
      </button>
      <div class="words">
        @if (!compact() && story().tags?.length) {
          <ul>
            @for (tag of story().tags; track tag) {
              <li>{{ tag }}</li>
            }
          </ul>
        }
        <p>{{ story().tsr }}</p>
        <button
          type="button"
          class="more"
          [attr.aria-label]="texts.spinoffs_showMore + ': ' + story().t"
          (click)="opened.emit()"
        >
          {{ texts.spinoffs_showMore }}
          <blm-icon name="arrow-up-right-from-square" />
        </button>
      </div>
    </app-story-cover>
  `,
  styleUrl: './story-card.scss',
  host: { '[class.compact]': 'compact()', '[class.story-card--selected]': 'selected()' },
})
export class StoryCard {
  /**
   * Typed as `FirstTexts`, so the template can use just the texts declared there.
   */
  protected readonly texts: FirstTexts = inject(LocalizationService).texts;

  readonly story = input.required<SpinoffInfo>();
  /**
   * Drives the check mark, `aria-pressed` and the host's class together.
   */
  readonly selected = input(false);
  /**
   * The bare attribute `compact` is enough, as the transform reads it as true.
   */
  readonly compact = input(false, { transform: booleanAttribute });
  /**
   * Fires on each click, even on a card already selected; the parent decides what a second click
   * means.
   */
  readonly chosen = output();
  /** The player wants to know more. */
  readonly opened = output();
}
