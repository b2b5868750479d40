/*
 * Pins the geometry and the lit states of the rings, and the numerals at both ends of their range.
 */
import { rankNumeral, ringPaths } from './growth-rings';

it('draws a ring for each rank, the newest one fresh', () => {
  const { rings, pith } = ringPaths(3, 2, false);
  expect(pith).toEqual({ x: 47.4, y: 52.1 });
  expect(rings.map(({ index, lit, fresh }) => [index, lit, fresh])).toEqual([
    [1, true, false],
    [2, true, true],
    [3, false, false],
  ]);
  // The outermost ring is centred on 50, so its path starts straight above the middle.
  expect(rings[2].d).toMatch(/^M50\.00 7\.96L.*Z$/);
  expect(ringPaths(0, 0, false).rings).toMatchObject([{ lit: false, fresh: false }]);
});

it('writes ranks as a Roman counts', () => {
  expect([1, 4, 8, 12, 13, 0].map(rankNumeral)).toEqual(['I', 'IV', 'VIII', 'XII', '13', '0']);
});
