/** One cell of a programme piece: its colour, and the icon of its kind. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { segmentLook } from './parts';

@Component({
  selector: 'app-segment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <svg viewBox="0 0 24 24" aria-hidden="true">
      @for (stroke of look().icon; track $index) {
        <path pathLength="1" [attr.d]="stroke" />
      }
    </svg>
  `,
  styleUrl: './segment.scss',
  host: { '[style.--color]': 'look().color' },
})
export class SegmentComponent {
  readonly kind = input.required<string>();
  protected readonly look = computed(() => segmentLook(this.kind()));
}
