/** Keys and screen readers stay in a game when what held them goes, such as the card that has explained it. */
import { afterEveryRender, ElementRef, inject } from '@angular/core';

/** One place behind the other is enough to find back. */
const REMEMBERED = 5;

export function holdKeys(): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let places: HTMLElement[] = [];
  page.addEventListener('focusin', ({ target }) => {
    const place = target as HTMLElement;
    places = [...places.filter(other => other !== place && other.isConnected), place].slice(-REMEMBERED);
  });
  afterEveryRender({
    read: () => {
      if (places.at(-1)?.isConnected !== false) return;
      places = places.filter(place => place.isConnected);
      const isLost = () => !document.activeElement || document.activeElement === document.body;
      if (!isLost()) return;
      places.at(-1)?.focus({ preventScroll: true });
      if (!isLost()) return;
      const title = page.querySelector('h1') ?? page;
      title.setAttribute('tabindex', '-1');
      title.focus({ preventScroll: true });
    },
  });
}
