/** Lets screens that change by themselves wait while somebody scrolls. */
import { DestroyRef, inject, linkedSignal, signal, Signal } from '@angular/core';
import { watchScrolling } from '../platform/still';

/** Whether anything is scrolled. */
export function scrolling(): Signal<boolean> {
  const isScrolled = signal(false);
  inject(DestroyRef).onDestroy(watchScrolling(isScrolled.set));
  return isScrolled.asReadonly();
}

/** Follows a signal, but keeps what it shows while anything is scrolled: a list would move away under the finger. */
export function calm<T>(source: () => T, isScrolled = scrolling()): Signal<T> {
  return linkedSignal<{ now: T; isScrolled: boolean }, T>({
    source: () => ({ now: source(), isScrolled: isScrolled() }),
    // Whoever scrolls while nothing is there yet gets the first of it at once.
    computation: ({ now, isScrolled }, before) => (isScrolled && before?.value !== undefined ? before.value : now),
  });
}
