import { observeInCard } from './card-sight';

it('observes a part of a card only while the browser draws the card', () => {
  vi.useFakeTimers();
  const block = document.createElement('div');
  // Older browsers tell nothing: there the part is observed all the time.
  Object.assign(block, { oncontentvisibilityautostatechange: null });
  const card = block.appendChild(document.createElement('app-post-card'));
  const part = card.appendChild(document.createElement('p'));
  part.checkVisibility = () => false;
  const observer = { observe: vi.fn(), unobserve: vi.fn(), disconnect: vi.fn() };
  const draws = (isDrawn: boolean, what: Element = card) => {
    part.checkVisibility = () => isDrawn;
    what.dispatchEvent(new Event('contentvisibilityautostatechange'));
  };

  const end = observeInCard(part, observer as unknown as IntersectionObserver);
  expect(observer.observe).not.toHaveBeenCalled();
  draws(true);
  expect(observer.observe).toHaveBeenCalledExactlyOnceWith(part);

  // The observer has the time to tell that the part has left: a film pauses then.
  draws(false);
  expect(observer.unobserve).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1_000);
  expect(observer.unobserve).toHaveBeenCalledExactlyOnceWith(part);

  draws(true, block);
  expect(observer.observe).toHaveBeenCalledTimes(2);

  end();
  draws(true);
  expect(observer.observe).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
