/**
 * Lets the player put things in another order: what is held for a moment follows the finger, and by Shift and the arrow
 * keys it goes one place back or on.
 *
 *     <button appDrag (picked)="start(book)" (dragged)="follow($event)" (dropped)="keep()" (stepped)="move(book, $event)">
 */
import { DestroyRef, Directive, inject, output } from '@angular/core';
import { swallowClick } from './hold';

/**
 * A press must last this many milliseconds before anything is picked; until then it may still be a
 * tap or a scroll.
 */
const HOLD_MS = 450;
/**
 * Straight-line distance: 6 px across and 8 px down make exactly 10, which still counts as
 * resting.
 */
const MOVED_PX = 10;

/**
 * One press from pointerdown to release; isHeld turns true once the timer has run out.
 */
interface Press {
  pointer: number;
  x: number;
  y: number;
  timer: ReturnType<typeof setTimeout>;
  isHeld: boolean;
}

@Directive({
  selector: '[appDrag]',
  host: {
    'aria-keyshortcuts': 'Shift+ArrowLeft Shift+ArrowRight',
    '(contextmenu)': '$event.preventDefault()',
    '(keydown)': 'step($event)',
    '(pointerdown)': 'press($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'release($event)',
    '(pointercancel)': 'release($event)',
  },
})
export class Drag {
  readonly picked = output<void>();
  readonly dragged = output<PointerEvent>();
  readonly dropped = output<void>();
  readonly stepped = output<-1 | 1>();

  /**
   * Null between presses. While it is set, further pointers are ignored, so a second finger can
   * neither start nor end a drag.
   */
  private held: Press | null = null;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.held?.timer));
  }

  protected press(event: PointerEvent): void {
    if (this.held || event.button !== 0) return;
    // Moves and the release keep arriving here, even when the finger has left the element.
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    // The press is certain to exist when this runs, as release stops the timer before it forgets
    // the press. The click that ends the hold is swallowed, so it opens nothing.
    const timer = setTimeout(() => {
      this.held!.isHeld = true;
      swallowClick();
      this.picked.emit();
    }, HOLD_MS);
    this.held = { pointer: event.pointerId, x: event.clientX, y: event.clientY, timer, isHeld: false };
  }

  protected move(event: PointerEvent): void {
    const press = this.held;
    if (event.pointerId !== press?.pointer) return;
    if (press.isHeld) {
      event.preventDefault();
      this.dragged.emit(event);
    } else if (Math.hypot(event.clientX - press.x, event.clientY - press.y) > MOVED_PX) {
      // The press stays recorded but can no longer become a hold; a new one needs a release first.
      clearTimeout(press.timer);
    }
  }

  protected release(event: PointerEvent): void {
    const press = this.held;
    if (event.pointerId !== press?.pointer) return;
    clearTimeout(press.timer);
    this.held = null;
    // A cancelled pointer comes through here as well, so a drag that the system breaks off also
    // ends in dropped.
    if (press.isHeld) this.dropped.emit();
  }

  protected step(event: KeyboardEvent): void {
    // Other keys give undefined and are left to the browser.
    const by = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 }[event.key] as -1 | 1 | undefined;
    if (!event.shiftKey || !by) return;
    event.preventDefault();
    this.stepped.emit(by);
  }
}
