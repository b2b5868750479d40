/**
 * Where a track has got to. It follows finger and keys, and tells a screen reader the time. `scrubbed` comes with each
 * move, `sought` once it is let go; both with the fraction.
 *
 *     <app-position-bar [fraction]="chapterFraction()" [time]="elapsedLabel()" (scrubbed)="…" (sought)="…" />
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

@Component({
  selector: 'app-position-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="line"><i [style.width.%]="fraction() * 100"></i></div>
    <input
      type="range"
      min="0"
      max="1"
      aria-label="Position"
      [step]="step()"
      [attr.aria-valuetext]="time()"
      [value]="fraction()"
      (input)="scrubbed.emit(valueOf($event))"
      (change)="sought.emit(valueOf($event))"
    />
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      height: 44px;
      border-radius: 8px;
    }
    :host:has(:focus-visible) {
      outline: 2px solid var(--shop-accent);
    }
    .line {
      flex: 1;
      height: 4px;
      border-radius: 2px;
      background: var(--shop-line);
    }
    i {
      position: relative;
      display: block;
      height: 100%;
      border-radius: inherit;
      background: var(--shop-accent);
    }
    i::after {
      content: '';
      position: absolute;
      top: -5px;
      right: -7px;
      width: 14px;
      height: 14px;
      border-radius: 50%;
      background: var(--shop-accent);
    }
    // Invisible over the line, for fingers, keys and screen readers.
    input {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      margin: 0;
      opacity: 0;
      appearance: none;
      cursor: pointer;
      touch-action: none;
    }
    // A wide one would shift the place that a finger means.
    input::-webkit-slider-thumb {
      appearance: none;
      width: 1px;
      height: 44px;
    }
  `,
})
export class PositionBar {
  /** From 0 to 1. */
  readonly fraction = input.required<number>();
  /** Said in place of the fraction. */
  readonly time = input('');
  /** What one press of an arrow key moves, as a fraction. */
  readonly step = input(0.01);

  readonly scrubbed = output<number>();
  readonly sought = output<number>();

  protected valueOf(event: Event): number {
    return (event.target as HTMLInputElement).valueAsNumber;
  }
}
