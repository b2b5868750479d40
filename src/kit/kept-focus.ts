/** While a card covers the screen, the Tab key stays in it: that goes for whatever says `aria-modal="true"`. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { topOverlay } from '../platform/overlays';

const STOPS = ['button', 'input', 'textarea', 'select', 'a[href]', '[tabindex="0"]'];

@Injectable({ providedIn: 'root' })
export class KeptFocus {
  constructor() {
    const keep = (event: KeyboardEvent) => event.key === 'Tab' && keepInside(event);
    document.addEventListener('keydown', keep, { capture: true });
    inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', keep, { capture: true }));
  }
}

function keepInside(event: KeyboardEvent): void {
  const cards = (topOverlay() ?? document).querySelectorAll('[aria-modal=true]');
  const card = [...cards].findLast(element => !element.closest('.ion-page-hidden, .overlay-hidden, [inert]'));
  if (!card) return;
  const stops = [...card.querySelectorAll<HTMLElement>(STOPS.join())].filter(
    stop => !stop.matches(':disabled, [tabindex="-1"]') && !stop.closest('[inert]'),
  );
  const [last, next] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
  const focused = document.activeElement;
  const isAtEdge = focused === last || (event.shiftKey && focused === card);
  if (stops.length && card.contains(focused) && !isAtEdge) return;
  event.preventDefault();
  next?.focus();
}
