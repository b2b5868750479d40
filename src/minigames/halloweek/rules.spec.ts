/*
 * Pins the town's rules with made-up answers, applied to the starting town and read back both as
 * values and as an end.
 */
import { afterAnswer, endOf, FACTIONS, HalloweekCardOption, isInDanger, Resources, START } from './rules';

/**
 * Moves follow the order of FACTIONS; a place left out becomes a value of undefined, which counts
 * as 0.
 */
const answer = (...moves: (number | undefined)[]): HalloweekCardOption => ({
  text: '',
  faction_changes: Object.fromEntries(FACTIONS.map((faction, nth) => [faction, { value: moves[nth] }])),
  result: { text: '', speaker: '' },
});
const town = (values: Partial<Resources>): Resources => ({ ...START, ...values });

// From 7.5, a fall of 9 is held at 0. In the last row locals, businesses and officials all reach
// an end, and locals come first in FACTIONS.
it.each([
  ['holds a fall at the lower end', [-9], 'tourists', 0, 'touristsLow'],
  ['holds a rise at the upper end', [0, 0, 8], 'businesses', 15, 'businessesHigh'],
  ['leaves a step before the end', [0, 0, 0, 7], 'officials', 14.5, null],
  ['takes the first faction that gives up', [0, 8, -8, 8], 'locals', 15, 'localsHigh'],
] as const)('%s', (_, moves, faction, value, end) => {
  const after = afterAnswer(START, answer(...moves));
  expect(after[faction]).toBe(value);
  expect(endOf(after)).toBe(end);
});

it('takes what an answer does not name for nothing', () => {
  expect(afterAnswer(START, { ...answer(), faction_changes: { locals: { value: 1 }, officials: {} } })).toEqual(
    town({ locals: 8.5 }),
  );
});

it('warns one step before either end', () => {
  expect([0, 1, 1.5, 13.5, 14, 15].map(value => isInDanger(value))).toEqual([true, true, false, false, true, true]);
});
