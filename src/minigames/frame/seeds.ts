/** Chance that can be repeated: the same seed always gives the same numbers from 0 up to, not including, 1. */
export type Chance = () => number;

/** For boards and looks that belong to a text, such as a level's id. */
export function rng(seed: string): Chance {
  let state = 1_779_033_703 ^ seed.length;
  for (let i = 0; i < seed.length; i++) {
    state = Math.imul(state ^ seed.charCodeAt(i), 3_432_918_353);
    state = (state << 13) | (state >>> 19);
  }
  return () => {
    state = (state + 1_831_565_813) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
  };
}

const MODULUS = 2_147_483_647;

/** The state after `state`, from 1 to 2147483646; each drawing scales it in its own way. */
export function nextState(state: number): number {
  return (state * 16_807) % MODULUS;
}

/** For drawings that belong to a number. */
export function numbered(seed: number): Chance {
  let state = seed;
  return () => {
    state = nextState(state);
    return (state - 1) / (MODULUS - 1);
  };
}

/** In another order; each is as likely. */
export function shuffled<T>(things: readonly T[], chance: Chance = Math.random): T[] {
  const mixed = [...things];
  for (let last = mixed.length - 1; last > 0; last--) {
    const other = Math.floor(chance() * (last + 1));
    [mixed[last], mixed[other]] = [mixed[other], mixed[last]];
  }
  return mixed;
}
