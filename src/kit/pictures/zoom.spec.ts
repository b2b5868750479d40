/*
 * Checks how a held picture moves: follow turns the fingers' way into a view, and settle corrects
 * that view for rest.
 */
import { follow, settle, WHOLE } from './zoom';

it('keeps what the fingers hold under them', () => {
  const before = [
    { x: 0, y: 0 },
    { x: 100, y: 0 },
  ];
  const after = [
    { x: 10, y: 20 },
    { x: 210, y: 20 },
  ];
  // The spread doubles from 100 to 200; the middle goes from 50 to 110, so x becomes 110 - 50 * 2
  // = 10.
  const view = follow(WHOLE, before, after);
  expect(view.scale).toBe(2);
  const shownAt = ({ x, y }: { x: number; y: number }) => ({ x: view.x + x * view.scale, y: view.y + y * view.scale });
  expect(before.map(shownAt)).toEqual(after);
  expect(follow(view, [after[0]], [{ x: 0, y: 0 }])).toEqual({ scale: 2, x: 0, y: 0 });
});

// At scale 2, (800 - 400) / 2 = 200 of the width hide at each side, while 600 of height in 800
// hide nothing.
it.each([
  ['a smaller one becomes whole', { scale: 0.8, x: 30, y: 9 }, WHOLE],
  ['no gap opens at the side', { scale: 2, x: 500, y: 0 }, { scale: 2, x: 200, y: 0 }],
  ['what is lower than the screen stays in its middle', { scale: 2, x: 0, y: 90 }, { scale: 2, x: 0, y: 0 }],
])('comes to rest: %s', (_, view, rest) => {
  expect(settle(view, { width: 400, height: 300 }, { width: 400, height: 800 })).toEqual(rest);
});
