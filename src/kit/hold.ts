/**
 * Reports a press that is held. The click that ends it reaches nothing, neither the element nor what has opened over it. The
 * keys Shift and F10, or the menu key, do the same.
 */
import { DestroyRef, Directive, inject, input, output } from '@angular/core';

const HOLD_MS = 480;
const MOVED_PX = 10;

@Directive({
  selector: '[lkhHold]',
  host: {
    '[style.-webkit-touch-callout]': "'none'",
    '[style.user-select]': "'none'",
    '(pointerdown)': 'press($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'release()',
    '(pointercancel)': 'release()',
    '(pointerleave)': 'release()',
    '(contextmenu)': 'keepMenuAway($event)',
    '(keydown)': 'holdByKey($event)',
    '[attr.aria-keyshortcuts]': "lkhHoldOff() ? null : 'Shift+F10'",
  },
})
export class LkhHoldDirective {
  readonly lkhHold = output<void>();
  readonly lkhHoldOff = input(false);

  private timer: ReturnType<typeof setTimeout> | undefined;
  private start = { x: 0, y: 0 };

  constructor() {
    inject(DestroyRef).onDestroy(() => this.release());
  }

  protected press(event: PointerEvent): void {
    this.release();
    if (this.lkhHoldOff() || (event.pointerType === 'mouse' && event.button !== 0)) return;
    this.start = { x: event.clientX, y: event.clientY };
    this.timer = setTimeout(() => {
      this.timer = undefined;
      swallowClick();
      this.lkhHold.emit();
    }, HOLD_MS);
  }

  protected move(event: PointerEvent): void {
    const moved = Math.max(Math.abs(event.clientX - this.start.x), Math.abs(event.clientY - this.start.y));
    if (moved > MOVED_PX) this.release();
  }

  protected release(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  protected keepMenuAway(event: Event): void {
    if (!this.lkhHoldOff()) event.preventDefault();
  }

  protected holdByKey(event: KeyboardEvent): void {
    const isMenu = event.key === 'ContextMenu' || (event.key === 'F10' && event.shiftKey);
    if (!isMenu || this.lkhHoldOff()) return;
    event.preventDefault();
    this.lkhHold.emit();
  }
}

/** The one that ends a hold, wherever it lands. Some phones send none: the next press is meant again. */
export function swallowClick(): void {
  const swallow = (click: MouseEvent) => {
    // Keys click, too, and so does the app itself.
    if (!click.detail) return;
    click.stopImmediatePropagation();
    click.preventDefault();
  };
  const stop = () => window.removeEventListener('click', swallow, { capture: true });
  window.addEventListener('click', swallow, { capture: true });
  window.addEventListener('pointerdown', stop, { capture: true, once: true });
}
