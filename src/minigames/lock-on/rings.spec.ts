/*
 * Checks the rules of the game without a canvas or a clock: reading levels, building rings,
 * judging taps, turning and the star count. Most tests build a state with a fixed chance, place a
 * target at a known angle and tap. The functions change that state in place, so the taps within a
 * test build on each other and their order matters.
 */
import { LockOnEngineState, MARK, newRings, offsetOf, tapRing, TURN, turnRings } from './rings';
import { LockOnLevel, parseLevelId, starsFor, themeForType, TUTORIAL_PARAMS } from './rules';

const DEGREE = Math.PI / 180;

/**
 * Chance is fixed at 0.5, so a level yields the same rings each time, with the wobble's phase at
 * half a turn.
 */
function playing(level: LockOnLevel, practice = false): LockOnEngineState {
  return {
    skin: 'hack',
    params: level,
    practice,
    phase: 'play',
    rings: newRings(level, () => 0.5),
    active: 0,
    misses: 0,
    perfects: 0,
    flash: 0,
    flashCol: '',
    shake: 0,
    wonAt: 0,
    pulse: 0,
  };
}

/** Taps while the target stands so far past the mark, after some whole turns. */
function tapAt(state: LockOnEngineState, degrees: number) {
  // The three whole turns prove that unwrapped angles are judged correctly.
  state.rings[state.active].angle = MARK + degrees * DEGREE + 3 * TURN;
  return tapRing(state, 1_000);
}

it.each([
  [null, 'easy', 3, 3],
  [' HA4_lockon_hard_1 ', 'hard', 4, 3],
  ['lockon_easy_hard_rings12_misses0', 'hard', 7, 1],
  ['lockon_rings1_misses9_ringsx', 'easy', 2, 5],
])('reads the level %s', (id, difficulty, rings, misses) => {
  expect(parseLevelId(id)).toMatchObject({ difficulty, rings, misses });
});

it('narrows and quickens the rings towards the middle', () => {
  const rings = newRings(parseLevelId('nightmare_rings7'), Math.random);
  // The width falls by 2 degrees a ring until the floor: the last two would be 7 and 5 but stay at
  // 8.
  expect(rings.map(({ zone }) => Math.round(zone / DEGREE))).toEqual([17, 15, 13, 11, 9, 8, 8]);
  expect(rings.map(({ speed }) => (speed / TURN).toFixed(3)).slice(0, 3)).toEqual(['0.600', '0.672', '0.744']);
  // Rings start 0.6 to 1.4 half turns away, so never nearer than 0.6; the limit leaves room for
  // rounding.
  for (const ring of rings) expect(Math.abs(offsetOf(ring))).toBeGreaterThan(0.59 * Math.PI);
});

it('judges a tap by where the target stands, however often it has turned', () => {
  const state = playing(parseLevelId('easy'));
  // The first zone is about 34 degrees wide, so 17 to one side is its edge.
  expect(tapAt(state, 17.1)).toEqual({ hit: false, lost: false });
  expect(tapAt(state, 16.9)).toMatchObject({ hit: true, perfect: false, ring: 0 });
  // The next target waits somewhere else than under the mark.
  expect(Math.abs(offsetOf(state.rings[1]))).toBeGreaterThan(Math.PI / 3);
  // Perfect is the inner 28 percent, about 4.5 degrees to each side here.
  expect(tapAt(state, -4)).toMatchObject({ perfect: true, won: false });
  expect(tapAt(state, 0)).toMatchObject({ won: true });
  expect([state.phase, state.perfects, state.misses]).toEqual(['solving', 2, 1]);
});

it('is lost with the last miss, and never while one practises', () => {
  const state = playing(parseLevelId('easy_misses2'));
  // Read before the taps, because each miss raises the speed in the ring itself, the fatal one
  // too.
  const { speed } = state.rings[0];
  expect([tapAt(state, 90), tapAt(state, 90)]).toEqual([
    { hit: false, lost: false },
    { hit: false, lost: true },
  ]);
  expect([state.phase, state.rings[0].speed / speed]).toEqual(['failing', 1.08 ** 2]);

  const practice = playing(TUTORIAL_PARAMS, true);
  for (let n = 0; n < 200; n++) expect(tapAt(practice, 90)).toEqual({ hit: false, lost: false });
  expect(practice.misses).toBe(0);
});

it('turns the ring that is next, and lets the others drift', () => {
  const state = playing(parseLevelId('easy'));
  const [outer, inner] = state.rings.map(({ angle }) => angle);
  // A chance of 1 prevents a reversal, and at time 0 the wobble's sine is practically 0, leaving
  // the plain speed.
  turnRings(state, 0.05, 0, () => 1);
  expect(state.rings[0].angle - outer).toBeCloseTo(0.3 * TURN * 0.05);
  expect(state.rings[1].angle - inner).toBeCloseTo(-0.05 * 0.05);
  // On the safe, a waiting ring must not drift.
  state.skin = 'safe';
  const still = state.rings[1].angle;
  turnRings(state, 0.05, 0, () => 1);
  expect(state.rings[1].angle).toBe(still);
});

it('knows stars and looks', () => {
  expect([0, 1, 2, 4].map(starsFor)).toEqual([3, 2, 1, 1]);
  expect(['lockon_safe', 'reset_cam', null].map(themeForType)).toEqual(['safe', 'hack', 'hack']);
});
