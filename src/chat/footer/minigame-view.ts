/** What the skip sheet shows of a wait with games. */
import { clockText, stopwatchText } from '../../kit/clock-text';
import { Ahead } from '../ahead';
import { PlannedMessage } from '../../engine/looking-ahead';
import { MinigameLevelRef } from '../../engine/story-format';
import { LevelType, shownType } from '../../minigames/frame/level-types';
import { ReputationRules, winPoints } from '../../profile/rewards/reputation-rules';

export interface LevelView {
  ty: string;
  id: string;
  skin: LevelType;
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
  levels: readonly MinigameLevelRef[];
  total: number;
  done: number;
  next?: MinigameLevelRef;
  levelViews: readonly LevelView[];
  nextCut: string;
  nextSkin: LevelType | '';
  remainingLabel: string;
  remainingFraction: number;
  /** The stroke pattern of the dial's ring, and where it begins. */
  ring: { dash: string; rotate: number };
  gateInfo?: { free: boolean; canPlay: boolean; reputation: number };
}

/** What was won and lost in the wait so far. */
export interface Results {
  completed: readonly string[];
  failed: readonly string[];
  attempts(levelId: string): number;
}

export type Wait = PlannedMessage & { mngLev: MinigameLevelRef[] };

const MINUTE_MS = 60_000;
const CENTRE_PX = 116;
const RADIUS_PX = 100;
const RING_PX = 2 * Math.PI * RADIUS_PX;

/** The next line, if games stand before it. Those of later lines begin with their own wait. */
export function nearestWait({ lines }: Ahead, now: number): Wait | undefined {
  return [...lines.values()]
    .filter(({ at }) => at > now)
    .sort((one, other) => one.at - other.at)
    .slice(0, 1)
    .find((line): line is Wait => !!line.mng && !!line.mngLev?.length);
}

export const sessionIdOf = ({ mngId, i }: Pick<Wait, 'mngId' | 'i'>) => mngId || i;

function pauseOf({ p }: Pick<Wait, 'p'>, pauseFactor: number): number {
  return Math.round(((Number(p) || 0) / (pauseFactor || 1)) * MINUTE_MS);
}

/** What each won level takes off a wait. */
export function reductionOf(wait: Wait, pauseFactor: number): number {
  return Math.max(1, Math.round(pauseOf(wait, pauseFactor) / wait.mngLev.length));
}

export function viewOf(
  wait: Wait,
  { completed, failed, attempts }: Results,
  pauseFactor: number,
  now: number,
): MinigameView {
  const levels = wait.mngLev;
  const gate = !!wait.gate;
  const pause = pauseOf(wait, pauseFactor);
  const remaining = Math.min(Math.max(0, wait.at - now), pause);
  const isOpen = ({ id }: MinigameLevelRef) => !completed.includes(id) && (gate || !failed.includes(id));
  const next = levels.find(isOpen);
  const done = levels.filter(({ id }) => completed.includes(id)).length;
  const fraction = gate ? (levels.length - done) / levels.length : pause ? remaining / pause : 0;
  const cut = gate ? '' : skipFormatCut(Math.min(reductionOf(wait, pauseFactor), remaining));

  const levelViews = levels.map((level, index): LevelView => {
    const angle = ((index + 0.5) / levels.length) * 2 * Math.PI - Math.PI / 2;
    const state = completed.includes(level.id)
      ? 'cleared'
      : !isOpen(level)
        ? 'failed'
        : level === next
          ? 'next'
          : 'future';
    return {
      ...level,
      skin: shownType(level.ty),
      state,
      cut: isOpen(level) ? cut : '',
      nodeX: CENTRE_PX + RADIUS_PX * Math.cos(angle),
      nodeY: CENTRE_PX + RADIUS_PX * Math.sin(angle),
    };
  });

  return {
    mngId: sessionIdOf(wait),
    gate,
    levels,
    total: levels.length,
    done,
    next,
    levelViews,
    nextCut: next ? cut : '',
    nextSkin: next ? shownType(next.ty) : '',
    remainingLabel: stopwatchText(remaining / 1_000),
    remainingFraction: fraction,
    ring: { dash: `${(fraction * RING_PX).toFixed(1)} ${Math.ceil(RING_PX)}`, rotate: 360 * (1 - fraction) - 90 },
    ...(gate && {
      gateInfo: {
        free: true,
        canPlay: true,
        reputation: winPoints(!next || !attempts(next.id), ReputationRules),
      },
    }),
  };
}

/** "45s", "5m", "2:05". */
export function skipFormatCut(ms: number): string {
  const seconds = Math.round(ms / 1_000);
  if (seconds <= 0) return '';
  if (seconds < 60) return `${seconds}s`;
  const rest = seconds % 60;
  return rest ? clockText(seconds) : `${seconds / 60}m`;
}
