/** Lets screens that change by themselves wait while somebody scrolls. */
import { DestroyRef, inject, linkedSignal, signal, Signal } from '@angular/core';
import { onMove } from '../platform/still';
import { Timers } from './timers';

/** A list runs on when the finger has left it. */
const ENDS_AFTER_MS = 1_000;

/** Whether anything is scrolled. */
export function scrolling(): Signal<boolean> {
  const isMoving = signal(false);
  const timers = new Timers();
  const stopListening = onMove(() => {
    isMoving.set(true);
    timers.clear();
    timers.later(() => isMoving.set(false), ENDS_AFTER_MS);
  });
  inject(DestroyRef).onDestroy(stopListening);
  return isMoving.asReadonly();
}

/** Follows a signal, but keeps what it shows while anything is scrolled: a list would move away under the finger. */
export function calm<T>(source: () => T, isMoving = scrolling()): Signal<T> {
  return linkedSignal<{ now: T; isMoving: boolean }, T>({
    source: () => ({ now: source(), isMoving: isMoving() }),
    // Whoever scrolls while nothing is there yet gets the first of it at once.
    computation: ({ now, isMoving }, before) => (isMoving && before?.value !== undefined ? before.value : now),
  });
}
