/*
 * Checks the pure rules of reputation against the real table of points and ranks, so a change to
 * that table can break these numbers. It covers balances turned into ranks, and requests and won
 * games turned into payments.
 */
import { earningFor, earningForWin, halloweekPoints, rankInfo, ReputationRules } from './reputation-rules';

// Only the named fields are compared. '60' is parsed and lies 30 into the 70 points between 30 and
// 100; 3,999.6 rounds up into the top rank. Too large, negative or unreadable balances count as 0.
it.each([
  [0, { rank: 1, name: 'stranger', toNext: 30, progress: 0 }],
  ['60', { points: 60, rank: 2, from: 30, next: { name: 'regular', from: 100 }, toNext: 40, progress: 30 / 70 }],
  [3_999.6, { points: 4_000, rank: 8, next: null, toNext: 0, progress: 1 }],
  [1_500_000, { points: 0, rank: 1 }],
  [-5, { points: 0, rank: 1 }],
  ['many', { points: 0, rank: 1 }],
])('finds the rank of %s points', (points, standing) => {
  expect(rankInfo(points, ReputationRules)).toMatchObject(standing);
});

it('pays a longer halloweek run better', () => {
  const runs = [9, 10, 19, 20, 25, '29', 30, 400, undefined, 'x'];
  // The highest step reached pays, not the sum: '29' still gets the 3 of step 25, and 400 gets the
  // 5 of step 30.
  expect(runs.map(turns => halloweekPoints(turns, ReputationRules.sources))).toEqual([0, 1, 1, 2, 3, 3, 5, 5, 0, 0]);
});

// A one-time source ignores its id. `visitHours` stands among the sources but is a setting, not
// something to be paid for, so it yields null.
it.each([
  [
    { source: 'episode', id: 'hu1' },
    { key: 'episode:hu1', points: 50, show: true },
  ],
  [
    { source: 'achievement', id: 'ach_radio' },
    { key: 'achievement:ach_radio', points: 10, show: false },
  ],
  [
    { source: 'profileName', id: 'again' },
    { key: 'profileName', points: 10, show: false },
  ],
  [
    { source: 'halloweek', turns: 24 },
    { key: null, points: 2, show: false },
  ],
  [{ source: 'scene', id: '' }, null],
  [{ source: 'visitHours', id: 'x' }, null],
  [{ id: 'x' }, null],
])('decides what %o is worth', (request, earning) => {
  expect(earningFor(request, ReputationRules)).toEqual(earning);
});

it('pays most for a game that is won at once', () => {
  const win = { mngId: 'wait', levelId: 'one', firstTry: true };
  expect(earningForWin(win, ReputationRules)).toEqual({ key: 'wait:one', points: 6, show: true });
  expect(earningForWin({ ...win, firstTry: false }, ReputationRules)?.points).toBe(4);
  expect(earningForWin({ ...win, levelId: '' }, ReputationRules)).toBeNull();
});
