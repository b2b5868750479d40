/**
 * Lies over a picture and tells where in it the player taps. By keyboard, the arrow keys move a cross and Enter taps there.
 */
import { ChangeDetectionStrategy, Component, output, signal } from '@angular/core';
import { clamp } from '../../kit/clamp';

/** From 0 to 1, across and down. */
export interface Place {
  x: number;
  y: number;
}

/**
 * Forty presses take the cross from one edge to the other, twenty from the middle to an edge.
 */
const STEP = 0.025;
/**
 * Up is negative because `y` grows downwards, as on the screen.
 */
const STEPS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  ArrowLeft: [-STEP, 0],
  ArrowRight: [STEP, 0],
  ArrowUp: [0, -STEP],
  ArrowDown: [0, STEP],
};

@Component({
  selector: 'app-crosshair',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<i [style.left.%]="100 * place().x" [style.top.%]="100 * place().y"></i>`,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      overflow: hidden;
      outline: none;
    }
    i {
      position: absolute;
      width: 44px;
      height: 44px;
      margin: -22px;
      border: 2px solid #fff;
      border-radius: 50%;
      background:
        linear-gradient(#fff, #fff) center / 2px 100%,
        linear-gradient(#fff, #fff) center / 100% 2px;
      background-repeat: no-repeat;
      box-shadow:
        0 0 0 1px #000a,
        0 0 8px #000;
      mask: radial-gradient(#0000 5px, #000 6px);
    }
    :host(:not(:focus-visible)) i {
      display: none;
    }
  `,
  // A screen reader hands it the arrow keys.
  host: { role: 'application', tabindex: '0', '(click)': 'tap($event)', '(keydown)': 'press($event)' },
})
export class Crosshair {
  readonly tapped = output<Place>();
  /**
   * Only the arrow keys move the cross. A tap by pointer leaves it where it is.
   */
  protected readonly place = signal<Place>({ x: 0.5, y: 0.5 });

  protected tap({ clientX, clientY, currentTarget }: MouseEvent): void {
    // Measured on the host that listens, not on the cross that may lie under the finger. In a
    // picture 300 wide that begins at 20, a tap at 95 gives x = 0.25.
    const { left, top, width, height } = (currentTarget as Element).getBoundingClientRect();
    this.tapped.emit({ x: (clientX - left) / width, y: (clientY - top) / height });
  }

  protected press(event: KeyboardEvent): void {
    const { key, repeat } = event;
    const step = Object.hasOwn(STEPS, key) ? STEPS[key] : null;
    // At an edge the cross stops. A held Enter or space taps once, because its repeats emit
    // nothing.
    if (step) this.place.update(({ x, y }) => ({ x: clamp(x + step[0], 0, 1), y: clamp(y + step[1], 0, 1) }));
    else if (key !== 'Enter' && key !== ' ') return;
    else if (!repeat) this.tapped.emit(this.place());
    // Reached by the handled keys alone, which would otherwise scroll the page. Tab has returned
    // above, so the focus can still move on.
    event.preventDefault();
  }
}
