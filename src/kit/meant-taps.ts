/**
 * A tap reaches what the finger was put on. Lists move while somebody else writes, and notices drop in: the browser gives a
 * tap to whatever lies under the finger when it leaves.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { OVERLAYS } from '../platform/overlays';

const MOVED_PX = 4;

@Injectable({ providedIn: 'root' })
export class MeantTaps {
  private touched: { element: Element; box: DOMRect } | null = null;

  constructor() {
    const listeners = {
      pointerdown: (event: PointerEvent) => this.touch(event),
      pointercancel: () => (this.touched = null),
      click: (event: MouseEvent) => this.tap(event),
    };
    const entries = Object.entries(listeners) as [string, EventListener][];
    for (const [type, listener] of entries) document.addEventListener(type, listener, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      for (const [type, listener] of entries) document.removeEventListener(type, listener, { capture: true });
    });
  }

  private touch({ pointerType, isPrimary, target }: PointerEvent): void {
    if (!isPrimary) return;
    const element = target as Element;
    this.touched = pointerType === 'touch' ? { element, box: element.getBoundingClientRect() } : null;
  }

  private tap(event: MouseEvent): void {
    // Keys click, too, and so does the app itself.
    if (!this.touched || !event.detail) return;
    const { element, box } = this.touched;
    const target = event.target as Element;
    this.touched = null;
    if (element.contains(target) || !takesTaps(element)) return;
    const cover = target.closest<HTMLIonModalElement>(OVERLAYS);
    const isCovered = !!cover && !cover.contains(element);
    // The screen beneath a notice stays in use. Beneath a card it doesn't.
    if (isCovered ? cover.focusTrap !== false : !hasMoved(element, box)) return;
    event.stopImmediatePropagation();
    event.preventDefault();
    if (!element.closest(':disabled')) element.dispatchEvent(new MouseEvent('click', event));
  }
}

/** What has gone by now, or lies on a screen that is about to go, does not. */
function takesTaps(element: Element): boolean {
  return element.getBoundingClientRect().width > 0 && getComputedStyle(element).pointerEvents !== 'none';
}

function hasMoved(element: Element, { left, top }: DOMRect): boolean {
  const now = element.getBoundingClientRect();
  return Math.hypot(now.left - left, now.top - top) > MOVED_PX;
}
