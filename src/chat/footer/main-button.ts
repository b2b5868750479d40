/** The large button under the conversation. Its drawing and its label tell what a tap does. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LocalizationService } from '../../localization/localization';

/** Strokes in a box of 24 by 24, in the order in which they are drawn. */
const DRAWINGS = {
  compose: ['M4 20l1.2-5L16.4 3.8a1.8 1.8 0 0 1 2.6 0l1.2 1.2a1.8 1.8 0 0 1 0 2.6L9 18.8z', 'M14 6.2l3.8 3.8'],
  scroll: ['M12 3v12.5M6.5 10.5L12 16l5.5-5.5', 'M5 20.5h14'],
  incoming: ['M6 3h12M7.5 3v3.5c0 3 9 8 9 11V21', 'M18 21H6M16.5 3v3.5c0 3-9 8-9 11V21'],
  ready: ['M4.5 12.5l5 5L20 7'],
  waiting: ['M6 5v14', 'M10 5.5l9.5 6.5-9.5 6.5z'],
  skip: ['M3 6.5l7 5.5-7 5.5z', 'M11 6.5l7 5.5-7 5.5z', 'M21 6v12'],
  back: ['M20.5 12H4', 'M10.5 5.5L4 12l6.5 6.5'],
} satisfies Record<string, readonly string[]>;

/** In each half of the hourglass; turned over, one is the other. */
const SAND = 'M9 5.8h6c0 1.9-1.7 3.2-3 4.4-1.3-1.2-3-2.5-3-4.4z';

export type SendButtonIcon = keyof typeof DRAWINGS;

let count = 0;

@Component({
  selector: 'app-main-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      [class.alarm]="alarm()"
      [class.important]="important()"
      [attr.aria-label]="texts[label()]"
      [attr.aria-describedby]="countdown() ? id : null"
      (click)="tapped.emit($event)"
    >
      @for (shown of [icon()]; track shown) {
        <svg viewBox="0 0 24 24" aria-hidden="true" [class.hourglass]="shown === 'incoming'">
          @for (stroke of drawings[shown]; track stroke) {
            <path class="stroke" pathLength="1" [attr.d]="stroke" />
          }
          @if (shown === 'incoming') {
            <path class="sand" [attr.d]="sand" />
            <g class="below"><path class="sand" [attr.d]="sand" /></g>
          }
        </svg>
      }
      @if (countdown()) {
        <span class="countdown" [id]="id" [style.--letters]="countdown().length">{{ countdown() }}</span>
      }
    </button>
  `,
  styleUrl: './main-button.scss',
})
export class MainButton {
  protected readonly texts = inject(LocalizationService).texts;

  readonly icon = input.required<SendButtonIcon>();
  readonly alarm = input(false);
  /** An important decision is open. */
  readonly important = input(false);
  /** Until the next line, such as "04:30". */
  readonly countdown = input('');

  readonly tapped = output<Event>();

  protected readonly id = `main-button-countdown-${count++}`;
  protected readonly drawings = DRAWINGS;
  protected readonly sand = SAND;
  protected readonly label = computed(() => `chat_button_${this.icon()}` as const);
}
