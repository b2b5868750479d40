/** An award between two branches of laurel, as on the posters of films. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

const LEAVES = 6;

@Component({
  selector: 'app-laurel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (side of ['left', 'right']; track side) {
      <svg viewBox="0 0 20 44" aria-hidden="true" [class]="side">
        <path d="M17 42 C4 34 2 16 11 3" />
        @for (leaf of leaves; track $index) {
          <ellipse rx="1.9" ry="4.6" [attr.transform]="leaf" />
        }
      </svg>
    }
    <span>{{ label() }}</span>
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 0.25rem;
    }
    svg {
      flex: none;
      width: 1.125rem;
      height: 2.5rem;
      fill: currentcolor;
    }
    path {
      fill: none;
      stroke: currentcolor;
    }
    .right {
      order: 1;
      transform: scaleX(-1);
    }
    span {
      max-width: 6rem;
      font-size: 0.75rem;
      font-weight: 650;
      line-height: 1.2;
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class Laurel {
  readonly label = input.required<string>();

  /** From the foot of the branch to its tip, in turns outside and inside. */
  protected readonly leaves = Array.from({ length: LEAVES }, (_, at) => {
    // Runs from 0 at the foot to exactly 1 at the tip, hence the divisor of one less than the
    // count. A single leaf would divide zero by zero and put NaN into the transform.
    const along = at / (LEAVES - 1);
    // The sine bows the row to the left near its middle, as the stem does; odd leaves are then
    // pushed 3 to the right, even ones 1.5 to the left. Leaf 0 gives "translate(9.0 38.0)
    // rotate(-50)", leaf 5 "translate(12.4 4.0) rotate(65)".
    const x = 13 - 8.5 * Math.sin(along * 2.4 + 0.3) + (at % 2 ? 3 : -1.5);
    const y = 38 - 34 * along;
    return `translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${(at % 2 ? 35 : -50) + along * 30})`;
  });
}
