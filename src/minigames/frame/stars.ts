/** How many of three stars were earned. `large` on the card of a run that was won: there they pop in one by one. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'app-stars',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (star of [1, 2, 3]; track star) {
      <span [class.earned]="star <= earned()" [style.--order]="star">★</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 3px;
      font-size: 1rem;
      line-height: 1;
    }
    :host(.large) {
      gap: 6px;
      font-size: 2.25rem;
    }
    span {
      color: #fff3;
    }
    .earned {
      color: var(--star, var(--accent));
      text-shadow: 0 0 16px var(--accent);
    }
    @media (prefers-reduced-motion: no-preference) {
      :host(.large) .earned {
        animation: pop 0.4s calc(0.12s * var(--order)) cubic-bezier(0.2, 1.8, 0.4, 1) backwards;
      }
    }
    @keyframes pop {
      from {
        scale: 0;
      }
    }
  `,
  host: { role: 'img', '[attr.aria-label]': "earned() + ' / 3'" },
})
export class Stars {
  readonly earned = input.required<number>();
}
