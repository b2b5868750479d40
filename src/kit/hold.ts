/**
 * Reports a press that is held, and keeps the click that ends it from the element. The keys Shift and F10, or the menu
 * key, do the same.
 */
import { DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';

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
  private held = false;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const swallow = (click: Event) => this.swallow(click);
    element.addEventListener('click', swallow, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      this.release();
      element.removeEventListener('click', swallow, { capture: true });
    });
  }

  protected press(event: PointerEvent): void {
    this.release();
    this.held = false;
    if (this.lkhHoldOff() || (event.pointerType === 'mouse' && event.button !== 0)) return;
    this.start = { x: event.clientX, y: event.clientY };
    this.timer = setTimeout(() => {
      this.timer = undefined;
      this.held = true;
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

  private swallow(click: Event): void {
    if (!this.held) return;
    this.held = false;
    click.stopImmediatePropagation();
    click.preventDefault();
  }
}
