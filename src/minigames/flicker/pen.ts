/** Draws the strokes of symbols on a field of 100 by 100; the game measures them in parts of that field, from 0 to 1. */
export type Point = readonly [x: number, y: number];
export type Stroke = readonly Point[];
export type Zone = readonly [x: number, y: number, width: number, height: number];

const FIELD = 100;
const CURVE_STEPS = 16;
const TURN = 2 * Math.PI;

/** A path such as "M12 80H88L50 14Z", in the capital letters M, L, H, V, Q, C and Z. */
export function pen(path: string): Stroke {
  const points: Point[] = [];
  for (const [, command, numbers] of path.matchAll(/([MLHVQCZ])([^A-Z]*)/g)) {
    const [x, y] = points.at(-1) ?? [0, 0];
    const to = numbers.trim().split(/ +/).filter(Boolean).map(Number);
    if (command === 'Z') points.push(points[0]);
    else if (command === 'H') points.push([to[0], y]);
    else if (command === 'V') points.push([x, to[0]]);
    else if (to.length === 2) points.push([to[0], to[1]]);
    else points.push(...curve([x, y, ...to]));
  }
  return scaled(points);
}

/** A stroke and its mirror image. */
export function pair(path: string): Stroke[] {
  const half = pen(path);
  return [half, mirrored(half)];
}

/** One closed stroke from its right half, which runs from the upper middle to the lower one. */
export function whole(path: string): Stroke {
  const half = pen(path);
  return [...half, ...mirrored(half).toReversed().slice(1)];
}

export function circle(x: number, y: number, radius: number): Stroke {
  return ellipse(x, y, radius, radius);
}

export function ellipse(x: number, y: number, width: number, height: number): Stroke {
  return along(72, part => [x + width * Math.cos(TURN * part), y + height * Math.sin(TURN * part)]);
}

/** Clockwise from one angle to another, in degrees; 0 is at the top. */
export function arc(x: number, y: number, radius: number, from: number, to: number): Stroke {
  const angle = (part: number) => ((from + (to - from) * part) / 360) * TURN;
  return along(24, part => [x + radius * Math.sin(angle(part)), y - radius * Math.cos(angle(part))]);
}

/** The first tip points up; the stroke goes on to every `next` tip until it is back. */
export function star(x: number, y: number, radius: number, tips: number, next: number): Stroke {
  return along(tips, part => {
    const angle = TURN * part * next;
    return [x + radius * Math.sin(angle), y - radius * Math.cos(angle)];
  });
}

/** Points at equal steps; `place` is given the part of the way, from 0 to 1. */
export function along(steps: number, place: (part: number) => Point): Stroke {
  return scaled(Array.from({ length: steps + 1 }, (_, step) => place(step / steps)));
}

function mirrored(stroke: Stroke): Stroke {
  return stroke.map(([x, y]) => [1 - x, y]);
}

function scaled(points: readonly Point[]): Stroke {
  return points.map(([x, y]) => [x / FIELD, y / FIELD]);
}

/** Two or three more points pull a line into a curve: the steps of de Casteljau, with the start left out. */
function curve(pulls: readonly number[]): Point[] {
  return Array.from({ length: CURVE_STEPS }, (_, step) => {
    const part = (step + 1) / CURVE_STEPS;
    let rest = pulls;
    while (rest.length > 2) rest = rest.slice(2).map((to, i) => rest[i] + (to - rest[i]) * part);
    return [rest[0], rest[1]];
  });
}
