/** Tells when nobody scrolls: what is prepared ahead would make the list under the finger stumble. */

/** What scrolls within a component of the framework tells nobody outside, but fingers and wheels are heard. */
const MOVES = ['touchmove', 'wheel'];

/** A list runs on when the finger has left it. */
const RUNS_ON_MS = 1_000;

/** Tells when somebody begins to scroll, and when that has ended. Gives back what ends it. */
export function watchScrolling(changed: (isScrolled: boolean) => void): () => void {
  let ending: ReturnType<typeof setTimeout> | undefined;
  const stopListening = onMove(() => {
    if (!ending) changed(true);
    clearTimeout(ending);
    ending = setTimeout(() => {
      ending = undefined;
      changed(false);
    }, RUNS_ON_MS);
  });
  return () => {
    clearTimeout(ending);
    stopListening();
  };
}

function onMove(listener: () => void): () => void {
  for (const move of MOVES) document.addEventListener(move, listener, { passive: true });
  return () => {
    for (const move of MOVES) document.removeEventListener(move, listener);
  };
}

/** Does the work as soon as nothing has moved for so long. Gives back what calls it off. */
export function whenStill(ms: number, work: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      stopListening();
      work();
    }, ms);
  };
  const stopListening = onMove(wait);
  wait();
  return () => {
    clearTimeout(timer);
    stopListening();
  };
}
