/** What the skip sheet shows of a pause with games. */
import { MinigameLevelRef } from '../../engine/story-format';

export interface LevelView {
  ty: string;
  id: string;
  skin: string;
  state: 'cleared' | 'failed' | 'next' | 'future';
  /** The time that a win saves. */
  cut: string;
  /** Where its node stands on the dial, in pixels. */
  nodeX: number;
  nodeY: number;
}

export interface MinigameView {
  mngId: string;
  /** The pause ends only when all levels are won, or when the player skips it. */
  gate: boolean;
  levels: MinigameLevelRef[];
  total: number;
  done: number;
  next?: MinigameLevelRef;
  levelViews: LevelView[];
  nextCut: string;
  nextSkin: string;
  remainingLabel: string;
  remainingFraction: number;
  /** The stroke pattern of the dial's ring, and where it begins. */
  ring: { dash: string; rotate: number };
  gateInfo?: { free: boolean; canPlay: boolean; reputation: number };
}
