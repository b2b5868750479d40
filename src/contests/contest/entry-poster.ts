/**
 * An entry in the catalogue: its poster, who wrote it, and its votes. One without a picture tells on the poster what it is
 * about. `--shape` and `--title-size` say how large it is in its place.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { looksOf } from '../../studio/lettering/look-keys';
import { CommunityTitle } from '../../studio/lettering/title';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { ContestCover } from '../cover';
import { inLanguage } from '../in-language';
import type { Card } from './ranking';

/**
 * Draws one entry as a single button that emits `opened` when clicked. Texts, cover and votes are
 * read from `told`, the entry in the asked language. The description stands on the poster when
 * there is no cover and below it when there is one. The trophy marks `won` entries, and those with
 * `sel` only if they have a cover.
 */
@Component({
  selector: 'app-entry-poster',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityTitle, ContestCover, IconComponent],
  template: `
    @let it = told();
    <button type="button" (click)="opened.emit()">
      <app-contest-cover [id]="id()" [file]="it.cov">
        <span class="marks">
          @if (rank(); as place) {
            <span [class]="['rank', 'place' + place]">{{ place }}</span>
          }
          @if (won() || (it.cov && it.sel)) {
            <span class="trophy" role="img" [attr.aria-label]="texts.winner"><blm-icon name="trophy" /></span>
          }
        </span>
        <app-community-title [story]="title()" [lines]="3" />
        @if (!it.cov && it.d) {
          <span class="about">{{ it.d }}</span>
        }
      </app-contest-cover>
      <span class="byline">
        <span class="author">{{ it.athrn || texts.anonymous }}</span>
        <span
          class="votes"
          role="img"
          [attr.aria-label]="(it.vts ?? 0) + ' ' + (it.vts === 1 ? texts.votes_one : texts.votes)"
        >
          <blm-icon class="--DANGER" name="heart" />
          {{ it.vts ?? 0 }}
        </span>
      </span>
      @if (it.cov && it.d) {
        <span class="teaser">{{ it.d }}</span>
      }
    </button>
  `,
  styleUrl: './entry-poster.scss',
  host: { '[class.won]': 'won()' },
})
export class EntryPoster {
  protected readonly texts = inject(LocalizationService).texts;

  readonly id = input.required<string>();
  /**
   * Missing `vts` counts as 0 and takes the plural label, while exactly 1 takes the singular. An
   * empty `athrn` shows as anonymous.
   */
  readonly entry = input.required<Card>();
  readonly language = input.required<string>();
  /** Its place among the best. */
  readonly rank = input<number>();
  /**
   * With the transform the bare attribute `won` in a template means true.
   */
  readonly won = input(false, { transform: booleanAttribute });
  /**
   * Carries no value, so the parent has to know which entry it belongs to.
   */
  readonly opened = output();

  /**
   * Worked out again when the entry or the language changes, so new votes arrive this way too.
   */
  protected readonly told = computed(() => inLanguage(this.entry(), this.language()));
  /**
   * The words come from the entry but the lettering from its id, so it stays the same in each
   * language.
   */
  protected readonly title = computed(() => ({ t: this.told().t, tf: looksOf(this.id()).tf }));
}
