/*
 * Feeds eleven evenly spaced numbers to the draw: nine give different lines, the last two the
 * comfort.
 */
import { gameOverLine } from './game-over-lines';

it('comforts twice as often as it mocks in any one way', () => {
  const lines = Array.from({ length: 11 }, (_, n) => gameOverLine(() => n / 11));
  expect(new Set(lines).size).toBe(10);
  expect(lines[9]).toBe(lines[10]);
  expect(lines[9]).toContain('not the end');
});
