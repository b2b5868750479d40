/** Random runs that can be played again: the same number has the same chance and the same time. */

type Play = (number: number, steps: number) => Promise<void>;

/** All that services draw and all that they wait for comes from the test. */
export function repeatably(play: Play, stepsToWarmUp: number): Play {
  let isWarm = false;
  const playOne: Play = async (number, steps) => {
    vi.useFakeTimers({ now: 1_000_000 });
    const random = vi.spyOn(Math, 'random').mockImplementation(randomOf(number));
    try {
      await play(number, steps);
    } finally {
      vi.useRealTimers();
      random.mockRestore();
    }
  };
  return async (number, steps) => {
    // The first run fetches code that the next ones have, and so it would differ from the same one later.
    const isFirst = !isWarm;
    isWarm = true;
    if (isFirst) await playOne(0, stepsToWarmUp);
    await playOne(number, steps);
  };
}

/** Answers whole numbers from 0 on, below the end. */
export function belowOf(seed: number): (end: number) => number {
  const chance = randomOf(seed);
  return end => Math.floor(chance() * end);
}

/** Answers numbers from 0 to 1 that look like chance. */
function randomOf(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
