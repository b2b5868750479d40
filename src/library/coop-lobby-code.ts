/** The code of an invitation, large and in two halves, as it is read out and typed. */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CODE_LENGTH } from '../engine/coop/run-code';

/**
 * The cells are hidden from screen readers, which get the spelled text instead unless the code is
 * being typed. The grid is laid out for eight cells: the fifth is moved to column 6, so that the
 * narrow column 5 stays empty between the halves. Another CODE_LENGTH needs other columns.
 */
@Component({
  selector: 'app-coop-code',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.cells--full]': 'code().length === places.length' },
  template: `
    @for (place of places; track place) {
      <span
        aria-hidden="true"
        [class.cell--set]="place < code().length"
        [class.cell--at]="isTyped() && place === code().length"
        >{{ code()[place] }}</span
      >
    }
    @if (!isTyped()) {
      <span class="visually-hidden">{{ spelled() }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr)) 0.375rem repeat(4, minmax(0, 1fr));
      gap: 0.25rem;
      max-width: 26rem;
      font-family: ui-monospace, 'DejaVu Sans Mono', monospace;
      font-size: min(1.625rem, 7vw);
      font-weight: 700;
      line-height: 1;
      user-select: all;
    }
    span:not(.visually-hidden) {
      display: grid;
      place-items: center;
      min-height: 3.25rem;
      border: 1px solid var(--card-line);
      border-radius: 0.625rem;
      background: var(--blm-item-active);
    }
    span:nth-of-type(n + 5):not(.visually-hidden) {
      grid-column: auto;
    }
    span:nth-of-type(5) {
      grid-column: 6 !important;
    }
    .cell--at {
      border-color: var(--blm-color-positive-1) !important;

      &::after {
        content: '';
        width: 2px;
        height: 1.5rem;
        background: var(--blm-color-positive-1);
        animation: blink 1.1s steps(1) infinite;
      }
    }
    @keyframes blink {
      50% {
        opacity: 0;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .cell--at::after {
        animation: none;
      }
    }
  `,
})
export class CoopCode {
  /**
   * Its length decides how each cell looks. With `K7R`, cells 0 to 2 are set and, while typing,
   * cell 3 has the cursor. At full length no cell matches, so the cursor goes. Characters beyond
   * the last place are not shown.
   */
  readonly code = input.required<string>();
  /** The player is still typing it. */
  readonly isTyped = input(false, { transform: booleanAttribute });

  /**
   * Made from the full length, not from the code, so empty cells are drawn as well.
   */
  protected readonly places = Array.from({ length: CODE_LENGTH }, (_, place) => place);
  /** Letter by letter for screen readers. */
  protected readonly spelled = computed(() => [...this.code()].join(' '));
}
