/** How much the keyboard covers of the window's lower end, in px; nothing where the window makes room for it. */
import { DestroyRef, inject, Signal, signal } from '@angular/core';

export function coveredByKeyboard(): Signal<number> {
  const covered = signal(0);
  const seen = window.visualViewport;
  if (!seen) return covered;
  const measure = () => {
    // Who has zoomed in sees less of the window, too.
    const isKeyboard = Math.round(seen.scale) === 1;
    covered.set(isKeyboard ? Math.max(0, Math.round(window.innerHeight - seen.height - seen.offsetTop)) : 0);
  };
  const events = ['resize', 'scroll'];
  for (const event of events) seen.addEventListener(event, measure);
  inject(DestroyRef).onDestroy(() => {
    for (const event of events) seen.removeEventListener(event, measure);
  });
  return covered;
}
