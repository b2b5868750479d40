/** The rings of a level, how they turn, and what a tap does to them. Time and chance come from outside. */
import { Chance, numbered } from '../frame/seeds';
import { LockOnLevel, LockOnLook } from './rules';

interface LockOnSegment {
  /** Length, as a part of its place. */
  w: number;
  /** Brightness. */
  b: number;
}

export interface LockOnRing {
  /** Where its target stands; not wrapped. */
  angle: number;
  /** Radians a second. */
  speed: number;
  /** Clockwise is 1. */
  dir: 1 | -1;
  /** How wide it can be hit. */
  zone: number;
  locked: boolean;
  /** How far from the mark it was hit. */
  lockFrom: number;
  /** It glides onto the mark: from 0 to 1. */
  lockT: number;
  perfect: boolean;
  wob: number;
  /** Glows after a miss: from 1 to 0. */
  missT: number;
  seed: number;
  segs: readonly LockOnSegment[];
  /** The last step of its dial that it has passed. */
  tick: number;
  /** Its number in the combination. */
  target: number;
}

export interface LockOnEngineState {
  skin: LockOnLook;
  params: LockOnLevel | null;
  /** In the tutorial misses are not counted. */
  practice: boolean;
  phase: 'idle' | 'play' | 'solving' | 'failing';
  /** The outermost comes first. */
  rings: LockOnRing[];
  /** The ring to lock next. */
  active: number;
  misses: number;
  perfects: number;
  flash: number;
  flashCol: '' | 'hit' | 'miss';
  shake: number;
  wonAt: number;
  pulse: number;
}

export type Tap = { hit: true; perfect: boolean; ring: number; won: boolean } | { hit: false; lost: boolean };

/** Straight up; every hit is measured from here. */
export const MARK = -Math.PI / 2;
export const TURN = 2 * Math.PI;
const DEGREE = Math.PI / 180;
const CLICKS_A_TURN = 40;
const PERFECT_PART = 0.28;
const DRIFT = 0.05;
const FASTER_AFTER_MISS = 1.08;
const NARROWEST_DEGREES = 8;

/** From half a turn before the mark to half a turn behind it. */
export function offsetOf({ angle }: Pick<LockOnRing, 'angle'>): number {
  return ((((angle - MARK + Math.PI) % TURN) + TURN) % TURN) - Math.PI;
}

export function isHot(state: LockOnEngineState): boolean {
  const ring = state.rings[state.active];
  return !!ring && Math.abs(offsetOf(ring)) <= ring.zone / 2;
}

export function newRings({ rings, speed, zone, tier }: LockOnLevel, chance: Chance): LockOnRing[] {
  let target = Math.floor(100 * chance());
  return Array.from({ length: rings }, (_, n) => {
    const next = numbered(1_000 + 77 * n + 991 * tier);
    const side = n % 2 ? -1 : 1;
    target = (target + 25 + Math.floor(50 * chance())) % 100;
    return {
      angle: MARK + side * Math.PI * (0.6 + 0.8 * chance()),
      speed: speed * (1 + 0.12 * n) * TURN,
      dir: side,
      zone: Math.max(NARROWEST_DEGREES, zone - 2 * n) * DEGREE,
      locked: false,
      lockFrom: 0,
      lockT: 1,
      perfect: false,
      wob: TURN * chance(),
      missT: 0,
      seed: 100 * chance(),
      segs: Array.from({ length: 18 + 3 * n }, () => ({ w: 0.5 + 0.45 * next(), b: 0.35 + 0.65 * next() })),
      tick: 0,
      target,
    };
  });
}

/** Answers how near the mark the active ring's dial has clicked; nothing when it has not. */
export function turnRings(state: LockOnEngineState, seconds: number, nowMs: number, chance: Chance): number | null {
  const { rings, active, phase, skin, params } = state;
  let click: number | null = null;
  state.flash = Math.max(0, state.flash - 3 * seconds);
  state.shake = Math.max(0, state.shake - 3 * seconds);
  state.pulse = Math.max(0, state.pulse - 1.6 * seconds);
  rings.forEach((ring, n) => {
    if (ring.locked) {
      ring.lockT = Math.min(1, ring.lockT + 6 * seconds);
      return;
    }
    ring.missT = Math.max(0, ring.missT - 2.5 * seconds);
    const isTurning = n === active && (phase === 'idle' || phase === 'play');
    if (!isTurning) {
      if (skin !== 'safe') ring.angle += ring.dir * DRIFT * seconds;
      return;
    }
    // The dial stands still until the number before has settled.
    if (skin === 'safe' && n > 0 && rings[n - 1].lockT < 1) return;
    const speed = ring.speed * (1 + params!.wobble * Math.sin((1.7 * nowMs) / 1_000 + ring.wob));
    if (phase === 'play' && params!.flip > 0 && chance() < params!.flip * seconds * 0.5)
      ring.dir = ring.dir > 0 ? -1 : 1;
    ring.angle += ring.dir * speed * seconds;
    const tick = Math.floor(ring.angle / (TURN / CLICKS_A_TURN));
    if (tick === ring.tick) return;
    ring.tick = tick;
    if (phase === 'play') click = (1 - Math.abs(offsetOf(ring)) / Math.PI) ** 6;
  });
  return click;
}

/** Only while the level is played. */
export function tapRing(state: LockOnEngineState, nowMs: number): Tap {
  const index = state.active;
  const ring = state.rings[index];
  const offset = offsetOf(ring);
  state.flash = 1;
  if (Math.abs(offset) > ring.zone / 2) {
    ring.missT = 1;
    state.flashCol = 'miss';
    state.shake = 1;
    if (state.practice) return { hit: false, lost: false };
    state.misses++;
    ring.speed *= FASTER_AFTER_MISS;
    const lost = state.misses >= state.params!.misses;
    if (lost) state.phase = 'failing';
    return { hit: false, lost };
  }

  const perfect = Math.abs(offset) <= (PERFECT_PART * ring.zone) / 2;
  Object.assign(ring, { locked: true, lockFrom: offset, lockT: 0, perfect });
  if (perfect) state.perfects++;
  state.flashCol = 'hit';
  state.pulse = 1;
  const next = state.rings[++state.active];
  if (next) next.angle = MARK + ((next.target - ring.target) / 100) * TURN;
  else {
    state.phase = 'solving';
    state.wonAt = nowMs;
  }
  return { hit: true, perfect, ring: index, won: !next };
}

/** Where a ring is drawn: a locked one glides onto the mark. */
export function drawnAngle(ring: LockOnRing): number {
  return ring.locked ? MARK + ring.lockFrom * (1 - ring.lockT) ** 3 : ring.angle;
}
