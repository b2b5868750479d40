/*
 * Each sound is a plain description handed to the inherited play. Only decrypt varies, taking as
 * many notes as there are cells.
 */
import { chord, GameSounds } from '../frame/sounds';

/**
 * decrypt(3) sounds 523, 587 and 698. Past six cells slice finds no more, so the chord stays at
 * six notes.
 */
const SCALE_HZ = [523, 587, 698, 784, 880, 1_047];

/** Keys, and data that runs. */
export class DecryptSounds extends GameSounds {
  place = () => this.play({ tones: [['triangle', 330, 440, 0.09, 0.1]], noise: [0.03, 0.3, 2_600, 1.2] });
  /** The more cells at once, the higher it climbs. */
  decrypt = (cells: number) =>
    this.play({ tones: chord('triangle', SCALE_HZ.slice(0, cells), 0.16, 0.06, 0.07), noise: [0.45, 0.1, 3_400, 0.8] });
  useUp = () => this.play({ tones: chord('sine', [784, 1_175], 0.28, 0.07, 0.06) });
  help = () => this.play({ tones: [['triangle', 220, 880, 0.3, 0.08]] });
  win = () => this.play({ tones: chord('triangle', [523, 659, 784, 1_047], 0.8, 0.08, 0.09) });
  lose = () => this.play({ tones: chord('triangle', [233, 220, 165], 0.8, 0.1, 0.18) });
}
