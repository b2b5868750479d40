/** A book in a list. What stands beneath its words and beside them comes with it: `below`, `beside`. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { AbCover } from './ab-cover';
import { BookSummary, fmtDur } from './books';

/**
 * What is put into `below` lies inside the button, so a tap on it opens the book. The `beside`
 * slot lies outside: a control placed there keeps its own taps, and no button ends up nested in
 * another. The zero min-width on the button and the words lets long titles wrap instead of pushing
 * the slot beside them out of the row.
 */
@Component({
  selector: 'app-book-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AbCover, IconComponent],
  template: `
    <button type="button" (click)="open()">
      <ab-cover [book]="book()" />
      <span class="words">
        <strong>{{ book().title }}</strong>
        <span>{{ book().author }} · {{ fmtDur(seconds()) }}</span>
        <ng-content select="[below]" />
      </span>
      @if (owned()) {
        <blm-icon name="check" role="img" [attr.aria-label]="texts.audiobooks_onYourShelf" />
      }
    </button>
    <ng-content select="[beside]" />
  `,
  styles: `
    :host {
      display: flex;
      gap: 0.75rem;
      align-items: center;
      min-height: 5rem;
      border-bottom: 1px solid var(--shop-line);
    }
    button {
      display: flex;
      flex: 1;
      gap: 1rem;
      align-items: center;
      min-width: 0;
      padding: 0.625rem 0;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-align: start;
    }
    ab-cover {
      flex: none;
      width: 2.875rem;
    }
    .words {
      flex: 1;
      min-width: 0;
      color: var(--shop-quiet);
      font-size: 0.875rem;
      line-height: 1.4;
      overflow-wrap: anywhere;
    }
    strong {
      display: block;
      color: var(--shop-ink);
      font-family: 'Libre Caslon Text', Georgia, serif;
      font-size: 1.0625rem;
      font-weight: 400;
      line-height: 1.3;
    }
    blm-icon {
      color: var(--shop-accent);
    }
  `,
})
export class BookRow {
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly fmtDur = fmtDur;

  readonly book = input.required<BookSummary>();
  /**
   * Passed in by the parent, since a summary has its durations by language and this row knows no
   * language.
   */
  readonly seconds = input.required<number>();
  readonly owned = input(false);
  /**
   * Carries no book: the parent that bound the row already knows which one it is.
   */
  readonly opened = output();

  protected open(): void {
    // The parent is told first, and nobody waits for the vibration, so opening does not depend on
    // it.
    this.opened.emit();
    void this.vibration.click();
  }
}
