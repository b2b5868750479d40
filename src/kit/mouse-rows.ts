/**
 * Rows that a finger moves sideways follow the mouse, too: they have no bar to take hold of, and most mice have no wheel
 * for them. The arrow keys move them by themselves.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';

const MOVED_PX = 6;
/** These do something else with a mouse that is moved. */
const OWN_MOVES = 'input, textarea, select, [contenteditable], [draggable=true]';

interface Grip {
  row: HTMLElement;
  x: number;
  scrollLeft: number;
  isMoving: boolean;
}

@Injectable({ providedIn: 'root' })
export class MouseRows {
  private grip: Grip | null = null;

  constructor() {
    const listeners = {
      pointerdown: (event: PointerEvent) => this.take(event),
      pointermove: (event: PointerEvent) => this.move(event),
      pointerup: () => this.letGo(),
      pointercancel: () => this.letGo(),
      // The browser would drag a picture away, or mark words.
      dragstart: (event: Event) => this.grip && event.preventDefault(),
      selectstart: (event: Event) => this.grip && event.preventDefault(),
    };
    const entries = Object.entries(listeners) as [string, EventListener][];
    for (const [type, listener] of entries) document.addEventListener(type, listener, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      for (const [type, listener] of entries) document.removeEventListener(type, listener, { capture: true });
    });
  }

  private take({ pointerType, button, target, clientX }: PointerEvent): void {
    if (pointerType !== 'mouse' || button !== 0 || (target as Element).closest(OWN_MOVES)) return;
    const row = rowOf(target as Element);
    if (row) this.grip = { row, x: clientX, scrollLeft: row.scrollLeft, isMoving: false };
  }

  private move({ clientX, buttons }: PointerEvent): void {
    const { grip } = this;
    if (!grip) return;
    // Released outside of the window.
    if (!buttons) return this.letGo();
    const moved = clientX - grip.x;
    if (!grip.isMoving && Math.abs(moved) < MOVED_PX) return;
    grip.isMoving = true;
    grip.row.style.scrollSnapType = 'none';
    grip.row.scrollLeft = grip.scrollLeft - moved;
  }

  private letGo(): void {
    const { grip } = this;
    this.grip = null;
    if (!grip?.isMoving) return;
    grip.row.style.scrollSnapType = '';
    // The click that the release brings about is none of the player's.
    const swallow = (click: Event) => click.stopImmediatePropagation();
    addEventListener('click', swallow, { capture: true });
    setTimeout(() => removeEventListener('click', swallow, { capture: true }));
  }
}

/** None where something on the way takes fingers for itself. */
function rowOf(target: Element): HTMLElement | null {
  for (let element: Element | null = target; element; element = element.parentElement) {
    const { overflowX, touchAction } = getComputedStyle(element);
    if (touchAction === 'none') return null;
    const isRow = (overflowX === 'auto' || overflowX === 'scroll') && element.scrollWidth > element.clientWidth + 1;
    if (isRow) return element as HTMLElement;
  }
  return null;
}
