/** The sounds of lock-on. */
import { chord, GameSounds, Tone, Voices } from '../frame/sounds';
import { LockOnLook } from './rules';

/**
 * A hit is made anew for its ring and its precision, while a miss and a win are fixed for the
 * look.
 */
interface LookSounds {
  /** Each ring sounds higher than the last. */
  hit(ring: number, perfect: boolean): Voices;
  miss: Voices;
  win: Voices;
}

const SOUNDS: Readonly<Record<LockOnLook, LookSounds>> = {
  hack: {
    // Both tones climb with the ring: for ring 2 the first has 1120 and 2000, the second 1640. A
    // perfect hit spreads one more tone into the list, any other hit an empty array. `satisfies
    // Tone` has that literal checked as a tone before it is spread.
    hit: (i, perfect) => ({
      tones: [
        ['square', 880 + 120 * i, 1_760 + 120 * i, 0.07, 0.05],
        ['square', 1_320 + 160 * i, null, 0.05, 0.035, 0.06],
        ...(perfect ? [['sine', 2_640, null, 0.18, 0.04, 0.1] satisfies Tone] : []),
      ],
    }),
    miss: { tones: [['sawtooth', 160, 70, 0.35, 0.09]], noise: [0.25, 0.12, 2_400, 0.6] },
    win: { tones: chord('square', [660, 880, 1_320, 1_760], 0.09, 0.04, 0.07) },
  },
  safe: {
    // The ring is left out of account here, so hits differ only by being perfect or not.
    hit: (_, perfect) => ({
      tones: [
        ['sine', 90, 50, 0.25, 0.22],
        ...(perfect ? [['triangle', 1_250, null, 0.4, 0.05, 0.02] satisfies Tone] : []),
      ],
      noise: [0.08, 0.5, 1_800, 2.5],
    }),
    miss: { tones: [['sawtooth', 220, 180, 0.3, 0.05]], noise: [0.4, 0.35, 600, 0.8] },
    win: {
      tones: [
        ['sine', 70, 40, 0.6, 0.3],
        ['triangle', 520, null, 0.7, 0.04, 0.25],
      ],
      noise: [0.25, 0.4, 900, 1],
    },
  },
  occult: {
    // The first two tones keep the ratio 2 to 3 on every ring, since 110 to 165 is the same as 660
    // to 990: ring 3 has 990 and 1485.
    hit: (i, perfect) => ({
      tones: [
        ['sine', 660 + 110 * i, null, 1.2, 0.1],
        ['sine', 990 + 165 * i, null, 1.4, 0.05, 0.02],
        ...(perfect ? [['sine', 1_980 + 220 * i, null, 1.6, 0.03, 0.05] satisfies Tone] : []),
      ],
    }),
    miss: {
      tones: [
        ['triangle', 150, 60, 0.5, 0.12],
        ['sine', 155, 62, 0.6, 0.08],
      ],
    },
    win: { tones: chord('sine', [523, 659, 784, 1_047], 2.2, 0.06, 0.12) },
  },
};

export class LockOnSounds extends GameSounds {
  hit = (look: LockOnLook, ring: number, perfect: boolean) => this.play(SOUNDS[look].hit(ring, perfect));
  miss = (look: LockOnLook) => this.play(SOUNDS[look].miss);
  win = (look: LockOnLook) => this.play(SOUNDS[look].win);
  /** `near` is 1 at the mark. */
  click = (near: number) => this.play({ noise: [0.018, 0.03 + 0.6 * near, 2_600 + 1_400 * near, 4] });
}
