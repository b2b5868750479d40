import { chord, GameSounds } from '../frame/sounds';

/** Magnets on a steel planner, and the station's jingle. */
export class RadioScheduleSounds extends GameSounds {
  lift = () => this.play({ tones: [['sine', 300, 420, 0.06, 0.06]], noise: [0.02, 0.16, 3_200, 1.5] });
  /** The fuller the day, the higher it rings. */
  place = (fillPct: number) =>
    this.play({ tones: [['triangle', 220 + 2.2 * fillPct, 160, 0.11, 0.16]], noise: [0.035, 0.4, 1_900, 1.1] });
  clash = () => this.play({ tones: chord('sawtooth', [196, 208], 0.26, 0.035, 0) });
  onAir = () => this.play({ tones: chord('triangle', [392, 523, 659, 587, 784], 0.7, 0.09, 0.13) });
}
