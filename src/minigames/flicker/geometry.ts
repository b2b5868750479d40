/** Measures strokes and zones, all in parts of the symbol's square. */
import type { Point, Stroke, Zone } from './pen.ts';

/** Visits the points at every `step` of a way, and answers how far it has gone on since the last one. */
export function walk([x, y]: Point, to: Point, step: number, gone: number, visit: (point: Point) => void): number {
  const [dx, dy] = [to[0] - x, to[1] - y];
  const length = Math.hypot(dx, dy);
  let next = step - gone;
  for (; next <= length; next += step) visit([x + (dx * next) / length, y + (dy * next) / length]);
  return length - (next - step);
}

/** A stroke's first point, and one at every `step` behind it. */
export function resamplePath(stroke: Stroke, step: number): Point[] {
  const points = stroke.slice(0, 1);
  let gone = 0;
  for (let i = 1; i < stroke.length; i++)
    gone = walk(stroke[i - 1], stroke[i], step, gone, point => points.push(point));
  return points;
}

export function pathLength(stroke: Stroke): number {
  return stroke.slice(1).reduce((sum, [x, y], i) => sum + Math.hypot(x - stroke[i][0], y - stroke[i][1]), 0);
}

export function distanceToStrokes([x, y]: Point, strokes: readonly Stroke[]): number {
  let least = Infinity;
  for (const stroke of strokes) {
    let from = stroke[0];
    for (const to of stroke) {
      least = Math.min(least, squareToLine(x, y, from[0], from[1], to[0], to[1]));
      from = to;
    }
  }
  return Math.sqrt(least);
}

/** How much room is left between a zone and the strokes; none when one of their points lies in it. */
export function zoneClearance(zone: Zone, strokes: readonly Stroke[]): number {
  if (strokes.some(stroke => stroke.some(point => pointInZones(point, [zone])))) return 0;
  const [x, y, width, height] = zone;
  const border = [0, 1, 2, 3, 4, 5, 6].flatMap((k): Point[] => [
    [x + (width * k) / 6, y],
    [x + (width * k) / 6, y + height],
    [x, y + (height * k) / 6],
    [x + width, y + (height * k) / 6],
  ]);
  return Math.min(...border.map(point => distanceToStrokes(point, strokes)));
}

/** Whether less than `margin` lies between them, both across and down. */
export function zonesNear(one: Zone, other: Zone, margin: number): boolean {
  const ends = (zone: Zone, axis: 0 | 1) => zone[axis] + zone[axis + 2] + margin;
  return ([0, 1] as const).every(axis => one[axis] < ends(other, axis) && other[axis] < ends(one, axis));
}

/** The edge belongs to a zone. */
export function pointInZones([px, py]: Point, zones: readonly Zone[]): boolean {
  return zones.some(([x, y, width, height]) => px >= x && px <= x + width && py >= y && py <= y + height);
}

/** The square of the distance, as only the least one needs its root. Runs too often to take points apart. */
function squareToLine(px: number, py: number, x: number, y: number, toX: number, toY: number): number {
  const [dx, dy] = [toX - x, toY - y];
  const square = dx * dx + dy * dy;
  const part = square && Math.max(0, Math.min(1, ((px - x) * dx + (py - y) * dy) / square));
  return (px - x - part * dx) ** 2 + (py - y - part * dy) ** 2;
}
