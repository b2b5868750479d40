/*
 * Describes each sound of a memory round as plain numbers and hands them to the inherited play.
 */
import { chord, GameSounds } from '../frame/sounds';

/** Paper, and a few notes. */
export class MemorySounds extends GameSounds {
  /**
   * The random part puts the third value between 1900 and 2600, so that flips in a row differ
   * slightly.
   */
  flip = () => this.play({ noise: [0.07, 0.3, 1_900 + 700 * Math.random(), 0.9] });
  /** A pair; one that was pinned rings. */
  file = (isPinned: boolean) =>
    this.play({
      tones: isPinned ? chord('triangle', [587, 880], 0.5, 0.09, 0.09) : [['sine', 196, 147, 0.18, 0.12]],
      noise: [0.12, 0.35, 1_100, 0.7],
    });
  refuse = () => this.play({ tones: [['triangle', 150, 105, 0.22, 0.13]] });
  win = () => this.play({ tones: chord('triangle', [587, 740, 880, 1_175], 0.9, 0.08, 0.08) });
  lose = () => this.play({ tones: chord('triangle', [294, 277, 220], 0.9, 0.09, 0.2) });
}
