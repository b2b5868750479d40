/** Reputation as a tree trunk: one growth ring for each rank. */
const PROPORTIONS = {
  big: { innermost: 15.5, pith: { x: -1.4, y: 1.1 } },
  small: { innermost: 8, pith: { x: -2.6, y: 2.1 } },
};
/**
 * Relative weights, not units of the drawing. From the thirteenth ring on they repeat.
 */
const WIDTHS = [1.2, 0.85, 1.1, 0.8, 1.15, 0.9, 1.1, 0.85, 1.15, 0.85, 1.05, 0.9];
const MIDDLE = 50;
const OUTERMOST = 41;
const POINTS = 96;
const NUMERALS = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X', 'XI', 'XII'];

interface TrunkRing {
  /** 1 for the innermost. */
  index: number;
  /**
   * The data of a closed SVG path.
   */
  d: string;
  lit: boolean;
  /** The newest of the lit ones. */
  fresh: boolean;
}

export interface Trunk {
  rings: TrunkRing[];
  pith: { x: number; y: number };
}

/** Drawn in a square of 100 by 100. */
export function ringPaths(count: number, lit: number, big: boolean): Trunk {
  const { innermost, pith } = PROPORTIONS[big ? 'big' : 'small'];
  // At least one ring is drawn even for a count of 0, which also keeps `total` from being 0.
  const widths = Array.from({ length: Math.max(count, 1) }, (_, ring) => WIDTHS[ring % WIDTHS.length]);
  const total = widths.reduce((sum, width) => sum + width, 0);
  let sum = 0;
  const rings = widths.map((width, ring) => {
    sum += width;
    // Runs up to 1 at the last ring, so the trunk ends at `OUTERMOST` however many rings it has.
    // With three small rings the weights add up to 3.15; the first gets 1.2 / 3.15 = 0.38 and a
    // radius of about 20.6.
    const share = sum / total;
    const index = ring + 1;
    const radius = innermost + (OUTERMOST - innermost) * share;
    // The centre moves from near the pith to the exact middle as the rings grow.
    const x = MIDDLE + pith.x * (1 - share);
    const y = MIDDLE + pith.y * (1 - share);
    return { index, d: outline(index, x, y, radius, 0.6 + 0.4 * share), lit: index <= lit, fresh: index === lit };
  });
  return { rings, pith: { x: MIDDLE + pith.x, y: MIDDLE + pith.y } };
}

/** Roman from 1 to 12. */
export function rankNumeral(rank: number): string {
  // Rank 0 and ranks above 12 find no entry and come out as plain digits.
  return NUMERALS[rank - 1] ?? String(rank);
}

/** All rings share the large waves; the small ones are each ring's own. */
function outline(ring: number, x: number, y: number, radius: number, wobble: number): string {
  // The extra point falls on the first one again. All waves run a whole number of times around, so
  // the ends meet without a step.
  const points = Array.from({ length: POINTS + 1 }, (_, step) => {
    const angle = (step / POINTS) * 2 * Math.PI;
    const shared =
      0.022 * Math.sin(angle + 0.6) +
      0.02 * Math.sin(2 * angle + 1.9) +
      0.013 * Math.sin(3 * angle + 4.1) +
      0.008 * Math.sin(5 * angle + 2.2);
    const own =
      0.006 * Math.sin(4 * angle + 1.7 * ring) +
      0.004 * Math.sin(7 * angle + 2.9 * ring) +
      0.003 * Math.sin(11 * angle + 4.3 * ring);
    const distance = radius * (1 + wobble * shared + own);
    // A quarter turn back, so that the path starts at the top.
    const turn = angle - Math.PI / 2;
    return `${(x + distance * Math.cos(turn)).toFixed(2)} ${(y + distance * Math.sin(turn)).toFixed(2)}`;
  });
  return `M${points.join('L')}Z`;
}
