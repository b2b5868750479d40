/*
 * These tests cover the sequence rules without the page: reading ids, picking photos, dealing
 * tiles and judging taps. One engine serves them all, as it keeps nothing between calls and hands
 * back new rounds.
 */
import { rng } from '../frame/seeds';
import { recallPicturesFor } from './faces';
import { parseSequenceLevelId, SEQUENCE_DEFAULTS, SequenceEngine, sequenceLength } from './rules';

const engine = new SequenceEngine();

describe('a level', () => {
  it.each([
    [null, {}],
    ['GRID4X4_ROUNDS6', { cols: 4, rows: 4, rounds: 6 }],
    [
      'test_0000_grid3x3_rounds2_start2_time90_miss3_tempo700_1',
      { cols: 3, rows: 3, rounds: 2, start: 2, timeLimit: 90, misses: 3, tempo: 700 },
    ],
    ['grid1x9_time5_tempo100_rounds40', { cols: 2, rows: 5, timeLimit: 10, tempo: 200, rounds: 12 }],
    ['grid4x4_grid5x5_misses2_grid4', { cols: 5, rows: 5 }],
    ['ha4_16_chain_miss0_step0', { theme: 'chain', misses: 0, step: 0 }],
  ])('is what its id says: %s', (id, params) => {
    // `toEqual` passes over undefined, so ids without a look need no `theme` here. Numbers out of
    // range are clamped, a grid of 1 × 9 to 2 × 5, and the last complete grid wins.
    expect(parseSequenceLevelId(id)).toEqual({ ...SEQUENCE_DEFAULTS, ...params });
  });

  it('shows the photos of its story', () => {
    expect(recallPicturesFor('ha4_21_recall_grid4x4')).toHaveLength(20);
    for (const id of ['blightmoor_24_recall', 'constructor_1', null]) expect(recallPicturesFor(id)).toHaveLength(25);
  });
});

it('lights more tiles each round, 20 at most, and none twice in a row', () => {
  const params = parseSequenceLevelId('grid2x2_start12_step3_rounds12');
  // Round 3 would have 12 + 3 × 3 = 21 tiles and is cut to 20.
  expect([0, 1, 2, 3, 11].map(round => sequenceLength(params, round))).toEqual([12, 15, 18, 20, 20]);
  // Seeded, so that each run deals the same tiles.
  const { sequence } = engine.newRound(params, 3, rng('tiles'));
  expect(new Set(sequence)).toEqual(new Set([0, 1, 2, 3]));
  expect(sequence.filter((tile, n) => tile === sequence[n - 1])).toEqual([]);
});

it('asks for the same tile again after a wrong tap', () => {
  const round = { index: 0, sequence: [4, 1, 4], input: [] };
  const first = engine.tap(round, 4);
  expect(first.result).toBe('correct');
  // A wrong tap returns the round unchanged, so tile 1 is still the one expected.
  expect(engine.tap(first.round, 4)).toEqual({ round: first.round, result: 'wrong' });
  const second = engine.tap(first.round, 1);
  expect(engine.tap(second.round, 4)).toMatchObject({ round: { input: [4, 1, 4] }, result: 'complete' });
  // Taps copy the input and leave the round passed in as it was.
  expect(round.input).toEqual([]);
});
