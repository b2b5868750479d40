/**
 * Where keyboards and screen readers are. A new screen begins at its title, and one that the player comes back to where
 * they left it. While a card covers the screen, the Tab key stays in it: in whatever says `aria-modal="true"`. Once it has
 * closed, they are where they were before, and the screen has not moved.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { topOverlay } from '../platform/overlays';

const CARDS = ['Alert', 'ActionSheet', 'Loading', 'Modal'];
const STOPS = ['button', 'input', 'textarea', 'select', 'a[href]', '[tabindex="0"]'];

@Injectable({ providedIn: 'root' })
export class KeptFocus {
  /** What had the focus on the screens that the player has left. */
  private readonly left = new WeakMap<Element, Element>();
  /** What had the focus before these cards opened. */
  private readonly covered = new WeakMap<Element, HTMLElement>();
  /** What has lost the focus in this instant. */
  private lost: HTMLElement | null = null;

  constructor() {
    const listeners = {
      keydown: (event: Event) => (event as KeyboardEvent).key === 'Tab' && keepInside(event as KeyboardEvent),
      ionViewWillLeave: ({ target }: Event) => this.leave(target as Element),
      ionViewDidEnter: ({ target }: Event) => this.enter(target as HTMLElement),
      focusout: ({ target }: Event) => this.lose(target as HTMLElement),
      ...Object.fromEntries(
        CARDS.flatMap(card => [
          [`ion${card}WillPresent`, ({ target }: Event) => this.cover(target as Element)],
          [`ion${card}DidDismiss`, ({ target }: Event) => this.uncover(target as Element)],
        ]),
      ),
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

  /** The framework takes the focus away right before it opens a card. */
  private lose(element: HTMLElement): void {
    this.lost = element;
    queueMicrotask(() => (this.lost = null));
  }

  private cover(card: Element): void {
    if (this.lost) this.covered.set(card, this.lost);
  }

  /** Left to the framework, the screen would scroll there. */
  private uncover(card: Element): void {
    const focused = document.activeElement as HTMLElement | null;
    if (focused && focused !== document.body && !card.contains(focused)) return;
    // A field always shows that it has the focus, and would hand that on to a button that was only tapped.
    focused?.blur();
    this.covered.get(card)?.focus({ preventScroll: true });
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
