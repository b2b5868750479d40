/** Tells when nobody scrolls: what is prepared ahead would make the list under the finger stumble. */

/** What scrolls within a component of the framework tells nobody outside, but fingers and wheels are heard. */
const MOVES = ['touchmove', 'wheel'];

/** Gives back what ends it. */
export function onMove(listener: () => void): () => void {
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
