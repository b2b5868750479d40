/**
 * Observes a part of a card, but only while the browser draws the card: in a long feed, hundreds of observers would be
 * asked in each frame. Gives back what ends it.
 */
const CARD = 'app-post-card';
const CHANGE = 'contentvisibilityautostatechange';
/** Until then, the observer has told that the part is out of sight. */
const ENDS_AFTER_MS = 500;

export function observeInCard(part: Element, observer: IntersectionObserver): () => void {
  const card = part.closest(CARD);
  const isTold = !!card && `on${CHANGE}` in card;
  let leaving: ReturnType<typeof setTimeout> | undefined;
  const follow = (event: Event) => {
    if (event.target !== card) return;
    clearTimeout(leaving);
    if ((event as ContentVisibilityAutoStateChangeEvent).skipped) {
      leaving = setTimeout(() => observer.unobserve(part), ENDS_AFTER_MS);
    } else observer.observe(part);
  };
  if (isTold) card.addEventListener(CHANGE, follow);
  if (!isTold || part.checkVisibility({ contentVisibilityAuto: true })) observer.observe(part);
  return () => {
    clearTimeout(leaving);
    card?.removeEventListener(CHANGE, follow);
    observer.disconnect();
  };
}
