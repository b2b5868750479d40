import { observeInCard } from './card-sight';

it('observes a part of a card only while the browser draws the card', () => {
  vi.useFakeTimers();
  const card = document.createElement('app-post-card');
  // Older browsers tell nothing: there the part is observed all the time.
  Object.assign(card, { oncontentvisibilityautostatechange: null });
  const part = card.appendChild(document.createElement('p'));
  part.checkVisibility = () => false;
  const observer = { observe: vi.fn(), unobserve: vi.fn(), disconnect: vi.fn() };
  const draws = (isDrawn: boolean) =>
    card.dispatchEvent(Object.assign(new Event('contentvisibilityautostatechange'), { skipped: !isDrawn }));

  const end = observeInCard(part, observer as unknown as IntersectionObserver);
  expect(observer.observe).not.toHaveBeenCalled();
  draws(true);
  expect(observer.observe).toHaveBeenCalledExactlyOnceWith(part);

  // The observer has the time to tell that the part has left: a film pauses then.
  draws(false);
  expect(observer.unobserve).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1_000);
  expect(observer.unobserve).toHaveBeenCalledExactlyOnceWith(part);

  end();
  draws(true);
  expect(observer.observe).toHaveBeenCalledTimes(1);
  vi.useRealTimers();
});
