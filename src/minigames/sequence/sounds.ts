/** Each tile has a tone of its own, so that a sequence can also be remembered as a tune. */
import { chord, Tone, Voices } from '../frame/sounds';
import type { SequenceLook } from './rules';

interface LookSounds {
  tile(hertz: number): Voices;
  wrong: Voices;
  won: Voices;
  lost: Voices;
}

/** A minor scale, in half tones. */
const SCALE = [0, 2, 3, 5, 7, 8, 10];
const LOWEST_HERTZ = 196;

export function toneOf(tile: number): number {
  const octave = Math.floor(tile / SCALE.length);
  return LOWEST_HERTZ * 2 ** (octave + SCALE[tile % SCALE.length] / 12);
}

export const SEQUENCE_SOUNDS: Readonly<Record<SequenceLook, LookSounds>> = {
  // A card that is put down on the table, and a muffled piano next door.
  interrogation: {
    tile: hertz => ({
      tones: [
        ['triangle', hertz, null, 0.5, 0.12],
        ['sine', hertz * 2, null, 0.3, 0.04],
      ],
      noise: [0.05, 0.25, 900, 1.2],
    }),
    wrong: { tones: [['sawtooth', 110, 82, 0.4, 0.06]], noise: [0.12, 0.4, 400, 0.8] },
    won: { tones: chord('triangle', [196, 294, 392, 494], 1.4, 0.08, 0.11) },
    lost: { tones: chord('triangle', [196, 185, 147], 1, 0.09, 0.2) },
  },
  chain: {
    tile: hertz => ({
      tones: [
        ['square', hertz, null, 0.09, 0.04],
        ['sine', hertz * 2, hertz, 0.16, 0.06],
      ],
    }),
    wrong: { tones: [['sawtooth', 190, 60, 0.35, 0.07]], noise: [0.2, 0.12, 2_600, 0.6] },
    won: { tones: chord('square', [523, 784, 1_047, 1_568], 0.12, 0.035, 0.07) },
    lost: { tones: chord('sawtooth', [220, 165, 110], 0.3, 0.05, 0.14) },
  },
  // A music box.
  recall: {
    tile: hertz => ({ tones: bell(hertz * 2) }),
    wrong: { tones: [['triangle', 165, 123, 0.5, 0.12]] },
    won: { tones: [523, 659, 784, 1_047].flatMap((hertz, n) => bell(hertz, 0.13 * n)) },
    lost: { tones: [523, 494, 392].flatMap((hertz, n) => bell(hertz, 0.24 * n)) },
  },
};

function bell(hertz: number, delay = 0): Tone[] {
  return [
    ['sine', hertz, null, 1.1, 0.09, delay],
    ['sine', hertz * 2.76, null, 0.35, 0.02, delay],
  ];
}
