/**
 * Where keyboards and screen readers are. A new screen begins at its title, and one that the player comes back to where
 * they left it. While a card covers the screen, the Tab key stays in it: in whatever says `aria-modal="true"`.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { topOverlay } from '../platform/overlays';

const STOPS = ['button', 'input', 'textarea', 'select', 'a[href]', '[tabindex="0"]'];

@Injectable({ providedIn: 'root' })
export class KeptFocus {
  /** What had the focus on the screens that the player has left. */
  private readonly left = new WeakMap<Element, Element>();

  constructor() {
    const listeners = {
      keydown: (event: Event) => (event as KeyboardEvent).key === 'Tab' && keepInside(event as KeyboardEvent),
      ionViewWillLeave: ({ target }: Event) => this.leave(target as Element),
      ionViewDidEnter: ({ target }: Event) => this.enter(target as HTMLElement),
    };
    const entries = Object.entries(listeners);
    for (const [type, listener] of entries) document.addEventListener(type, listener, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      for (const [type, listener] of entries) document.removeEventListener(type, listener, { capture: true });
    });
  }

  private leave(screen: Element): void {
    if (screen.contains(document.activeElement)) this.left.set(screen, document.activeElement!);
  }

  private enter(screen: HTMLElement): void {
    const isCovered = !!topOverlay() || screen.contains(document.activeElement);
    if (isCovered || screen.parentElement?.localName !== 'ion-router-outlet') return;
    const before = this.left.get(screen);
    const place = (before?.isConnected && before) || screen.querySelector('h1') || screen;
    if (!place.matches(STOPS.join())) place.setAttribute('tabindex', '-1');
    // A chat opens at its end, and a list where it was left.
    (place as HTMLElement).focus({ preventScroll: true });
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
