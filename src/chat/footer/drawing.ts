/** Outlines of simple shapes, written as paths. */
type Point = readonly [x: number, y: number];

export function circle(x: number, y: number, radius: number): string {
  // Starts at the leftmost point and goes round in two half circles, since an arc whose ends
  // coincide draws nothing. circle(28, 28, 22) runs from 6 28 by 44 to the right and back by -44.
  return `M${n(x - radius)} ${n(y)}a${radius} ${radius} 0 1 0 ${n(2 * radius)} 0a${radius} ${radius} 0 1 0 ${n(-2 * radius)} 0z`;
}

/** A card around its centre, turned clockwise. */
export function card(x: number, y: number, width: number, height: number, corner = 0, degrees = 0): string {
  const [w, h] = [width / 2, height / 2];
  const corners: Point[] = [
    [-w, -h],
    [w, -h],
    [w, h],
    [-w, h],
  ];
  const sides: Point[] = [
    [1, 0],
    [0, 1],
    [-1, 0],
    [0, -1],
  ];
  const at = (px: number, py: number) => point(turned([px, py], degrees, [x, y]));
  // Each corner is entered along one side and left along the next. For the upper left, index 0,
  // `sides[3]` comes in upwards, so `before` lies `corner` below it and `after` lies `corner` to
  // its right.
  const steps = corners.map(([px, py], index) => {
    const [inX, inY] = sides[(index + 3) % 4];
    const [outX, outY] = sides[index];
    const before = at(px - inX * corner, py - inY * corner);
    const after = at(px + outX * corner, py + outY * corner);
    // Without rounding both points fall on the corner itself, so one is enough. The `L` that joins
    // the steps draws the straight sides.
    return corner ? `${before}A${corner} ${corner} 0 0 1 ${after}` : before;
  });
  return `M${steps.join('L')}z`;
}

/** From its upper left corner. */
export function box(x: number, y: number, width: number, height: number, corner = 0): string {
  return card(x + width / 2, y + height / 2, width, height, corner);
}

export function line(...points: readonly Point[]): string {
  return `M${points.map(point).join('L')}`;
}

/** Points on a circle, the first at the top. */
export function around(x: number, y: number, radius: number, count: number, degrees = 0): Point[] {
  return Array.from({ length: count }, (_, index) => turned([0, -radius], degrees + (index * 360) / count, [x, y]));
}

export function star(x: number, y: number, radius: number, inner: number, tips: number, degrees = 0): string {
  const outside = around(x, y, radius, tips, degrees);
  // Half a step on from the tips, 36 degrees for five, so that each inner point falls between two
  // tips.
  const inside = around(x, y, inner, tips, degrees + 180 / tips);
  return `${line(...outside.flatMap((tip, index) => [tip, inside[index]]))}z`;
}

/** Short strokes that point to the middle. */
export function ticks(x: number, y: number, inner: number, outer: number, count: number, degrees = 0): string {
  const ends = around(x, y, outer, count, degrees);
  return around(x, y, inner, count, degrees)
    .map((start, index) => line(start, ends[index]))
    .join('');
}

/** A part of a circle, clockwise; 0 degrees is the top. */
export function arc(x: number, y: number, radius: number, from: number, to: number): string {
  const [start, end] = [from, to].map(degrees => point(turned([0, -radius], degrees, [x, y])));
  // The first flag picks the longer way round once the span passes 180 degrees. A span of 360
  // would bring both ends together and draw nothing.
  return `M${start}A${radius} ${radius} 0 ${to - from > 180 ? 1 : 0} 1 ${end}`;
}

export function dashedCircle(x: number, y: number, radius: number, dashes: number, share: number): string {
  const step = 360 / dashes;
  // Dashes are centred on their step, the first at the top: 8 with a share of 0.55 cover 24.75 of
  // every 45 degrees.
  return Array.from({ length: dashes }, (_, index) =>
    arc(x, y, radius, (index - share / 2) * step, (index + share / 2) * step),
  ).join('');
}

export function spiral(x: number, y: number, radius: number, turns: number): string {
  // About 10 degrees a step, so 2.6 turns take 94. With 0 turns the divisions below yield NaN.
  const steps = Math.ceil(turns * 36);
  return line(
    ...Array.from({ length: steps + 1 }, (_, step) =>
      turned([0, (-radius * step) / steps], (step / steps) * turns * 360, [x, y]),
    ),
  );
}

/** One shape for each cell of a grid whose mark is set, row by row: "x.x ..x". */
export function grid(marks: string, cell: (column: number, row: number) => string): string {
  return marks
    .split(' ')
    .flatMap((row, y) => [...row].map((mark, x) => (mark === 'x' ? cell(x, y) : '')))
    .join('');
}

function turned([x, y]: Point, degrees: number, [aroundX, aroundY]: Point): Point {
  const angle = (degrees * Math.PI) / 180;
  // y grows downwards, so positive degrees turn clockwise: [0, -10] by 90 becomes [10, 0].
  return [aroundX + x * Math.cos(angle) - y * Math.sin(angle), aroundY + x * Math.sin(angle) + y * Math.cos(angle)];
}

function point([x, y]: Point): string {
  return `${n(x)} ${n(y)}`;
}

function n(value: number): number {
  // Two decimals keep the paths short and drop the tails that sine and cosine leave, such as
  // 6.1e-17.
  return Math.round(value * 100) / 100;
}
