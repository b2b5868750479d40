/** Moves, sizes and turns the picked piece without a drag. */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import type { Texts } from '../../localization/english';
import { Step } from './piece-hand';

/**
 * The order counts, because the stylesheet draws a dividing line before the fifth and the seventh
 * button: four moves, then two sizes, then two turns. A new step in between shifts those groups.
 * Icons serve as the track key of the list and have to differ from each other. Each step names
 * just the one value it changes, with negative y for up and negative degrees for a turn to the
 * left. The moves are coarser than those of the keys, 2 and 1.5 against 1, while size and turn are
 * the same.
 */
const STEPS: readonly { icon: string; label: keyof Texts; step: Step }[] = [
  { icon: 'arrow-left', label: 'scrapbook_left', step: { x: -2 } },
  { icon: 'arrow-up', label: 'scrapbook_up', step: { y: -1.5 } },
  { icon: 'arrow-down', label: 'scrapbook_down', step: { y: 1.5 } },
  { icon: 'arrow-right', label: 'scrapbook_right', step: { x: 2 } },
  { icon: 'minus', label: 'scrapbook_smaller', step: { scale: -0.05 } },
  { icon: 'plus', label: 'scrapbook_larger', step: { scale: 0.05 } },
  { icon: 'rotate-left', label: 'scrapbook_turnLeft', step: { degrees: -3 } },
  { icon: 'rotate-right', label: 'scrapbook_turnRight', step: { degrees: 3 } },
];

/** The same by the keys of a picked piece. */
export const STEP_KEYS: Readonly<Record<string, Step>> = {
  ArrowLeft: { x: -1 },
  ArrowRight: { x: 1 },
  ArrowUp: { y: -1 },
  ArrowDown: { y: 1 },
  '-': { scale: -0.05 },
  '+': { scale: 0.05 },
  '=': { scale: 0.05 },
  ',': { degrees: -3 },
  '.': { degrees: 3 },
};

/**
 * Knows nothing of the picked piece: a tap emits the step, and the parent applies it. What goes
 * out is the very object from STEPS, the same one on each tap, so a listener must read it and not
 * change it.
 */
@Component({
  selector: 'app-step-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (step of steps; track step.icon) {
      <button type="button" [attr.aria-label]="texts[step.label]" (click)="stepped.emit(step.step)">
        <blm-icon [name]="step.icon" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      border-radius: 24px;
      background: #211d1b;
      box-shadow: 0 4px 16px rgb(0 0 0 / 40%);
    }
    button {
      display: grid;
      flex: 0 1 46px;
      place-items: center;
      height: 48px;
      color: #fbf5ea;
      font-size: 17px;
      touch-action: manipulation;

      &:nth-of-type(5),
      &:nth-of-type(7) {
        box-shadow: -1px 0 0 rgb(255 255 255 / 14%);
      }
      &:active {
        background: rgb(255 255 255 / 12%);
      }
    }
  `,
  host: { role: 'toolbar', '[attr.aria-label]': 'texts.scrapbook_steps' },
})
export class StepBar {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly steps = STEPS;

  readonly stepped = output<Step>();
}
