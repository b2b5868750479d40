/**
 * Observes a part of a card, but only while the browser draws the card: in a long feed, hundreds of observers would be
 * asked in each frame. Gives back what ends it.
 */
const CARD = 'app-post-card';
const CHANGE = 'contentvisibilityautostatechange';
/** Until then, the observer has told that the part is out of sight. */
const ENDS_AFTER_MS = 500;

export function observeInCard(part: Element, observer: IntersectionObserver): () => void {
  // The block in which the card stands may be left out, too.
  const block = part.closest(CARD)?.parentElement;
  const isTold = !!block && `on${CHANGE}` in block;
  const isDrawn = () => part.checkVisibility({ contentVisibilityAuto: true });
  let leaving: ReturnType<typeof setTimeout> | undefined;
  const follow = ({ target }: Event) => {
    if (!(target as Element).contains(part)) return;
    clearTimeout(leaving);
    if (isDrawn()) observer.observe(part);
    else leaving = setTimeout(() => observer.unobserve(part), ENDS_AFTER_MS);
  };
  if (isTold) block.addEventListener(CHANGE, follow, { capture: true });
  if (!isTold || isDrawn()) observer.observe(part);
  return () => {
    clearTimeout(leaving);
    block?.removeEventListener(CHANGE, follow, { capture: true });
    observer.disconnect();
  };
}
