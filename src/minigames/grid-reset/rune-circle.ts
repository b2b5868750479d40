/** The chalk circle behind the rune stones, in a box of 100 by 100. */
const at = (radius: number, turns: number) => {
  const angle = turns * 2 * Math.PI;
  return [50 + radius * Math.cos(angle), 50 + radius * Math.sin(angle)].map(value => Number(value.toFixed(2)));
};
/**
 * Angles start at the right and y grows downwards, so a quarter turn back is the top.
 */
const TOP = -0.25;
const POINTS = 7;

/**
 * Three and seven share no divisor, so one stroke meets all seven points.
 */
const points = Array.from({ length: POINTS }, (_, n) => at(42, TOP + (3 * n) / POINTS));
export const STAR = `M${points.map(point => point.join(' ')).join('L')}Z`;
export const DOTS = points.map(([x, y]) => ({ x, y }));
export const TICKS = Array.from(
  { length: 48 },
  (_, n) => `M${at(45.5, n / 48).join(' ')}L${at(48, n / 48).join(' ')}`,
).join('');
