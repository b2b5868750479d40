/** The sounds of the merge game: paper, wood and a small bell. */
import { chord, GameSounds } from '../frame/sounds';

/** Two tones up with each tier. */
const TIER = 2 ** (2 / 12);

export class MergeSounds extends GameSounds {
  lift = () => this.play({ noise: [0.04, 0.16, 2_400, 1.2] });
  put = () => this.play({ tones: [['sine', 150, 70, 0.1, 0.22]], noise: [0.05, 0.22, 700, 1] });
  spawn = () => this.play({ tones: [['sine', 260, 520, 0.09, 0.1]], noise: [0.03, 0.1, 1_800, 1] });
  refuse = () => this.play({ tones: [['triangle', 130, 95, 0.16, 0.16]] });
  /** The higher the tier, the higher it rings. */
  merge = (tier: number) => {
    const root = 330 * TIER ** tier;
    this.play({ tones: [['sine', 120, 60, 0.12, 0.2], ...chord('triangle', [root, root * 1.5], 0.32, 0.09, 0.06)] });
  };
  serve = () => this.play({ tones: chord('sine', [1_175, 1_568], 0.7, 0.08, 0.09), noise: [0.06, 0.3, 500, 1] });
  win = () => this.play({ tones: chord('triangle', [523, 659, 784, 1_047], 0.8, 0.09, 0.08) });
  lose = () => this.play({ tones: [['sawtooth', 180, 60, 0.5, 0.07]], noise: [0.12, 0.5, 400, 0.8] });
}
