/**
 * Scores the player's ink against a symbol while it is drawn: how much of the symbol is traced, and how much of the ink
 * lies on it. Strokes count in either direction and in any order.
 */
import { distanceToStrokes, pathLength, resamplePath, walk } from './geometry.ts';
import type { Point, Stroke } from './pen.ts';
import type { FlickerLevel } from './rules.ts';
import type { FlickerSymbol } from './symbols.ts';

export interface Mark {
  x: number;
  y: number;
  /** It lies on the symbol. */
  on: boolean;
}

export interface TraceResult {
  /** The traced part of the symbol. */
  coverage: number;
  /** The part of the ink that lies on the symbol. */
  accuracy: number;
  /** Both together, in percent. */
  score: number;
  /** The traced part of that piece of the symbol of which least is traced. */
  weakest: number;
  marks: readonly Mark[];
}

/** Ink and symbol are compared at points this far apart. */
const SAMPLE_STEP = 0.01;
/** A piece of a stroke that must not be left out. */
const PART_SAMPLES = 25;
/** Dots and small marks may be left out. */
const SHORTEST_REQUIRED = 0.12;
const LEAST_OF_EACH_PART = 0.5;
/** The cosine of some 37 degrees: ink that only crosses a stroke does not trace it. */
const ALONG = 0.8;

export class StrokeTracer {
  // Of the symbol: one entry for each of its points, then one for each of its parts.
  private readonly target: Point[] = [];
  private readonly tdir: Point[] = [];
  private readonly partOf: number[] = [];
  private readonly partSize: number[] = [];
  private readonly partRequired: boolean[] = [];

  // Of the ink.
  private partCovered: number[] = [];
  private nearby: boolean[] = [];
  private covered: boolean[] = [];
  private coveredCount = 0;
  private on = 0;
  private off = 0;
  private marks: Mark[] = [];
  private last: Point | null = null;
  private prevSample: Point | null = null;
  private acc = 0;

  private readonly symbol: FlickerSymbol;
  private readonly tolerance: number;
  private readonly offBudget: number;

  constructor(symbol: FlickerSymbol, tolerance: number, offBudget: number) {
    this.symbol = symbol;
    this.tolerance = tolerance;
    this.offBudget = offBudget;
    for (const stroke of symbol.paths) this.aimAt(stroke);
    this.reset();
  }

  /** Too much ink has gone astray. */
  get lost(): boolean {
    return this.off > this.offBudget * this.target.length;
  }

  reset(): void {
    this.partCovered = this.partSize.map(() => 0);
    this.nearby = [];
    this.covered = [];
    this.coveredCount = this.on = this.off = 0;
    this.marks = [];
    this.last = null;
  }

  beginStroke(point: Point): void {
    this.last = point;
    this.prevSample = null;
    this.acc = 0;
    this.sample(point);
  }

  addPoint(point: Point): void {
    if (!this.last) return this.beginStroke(point);
    this.acc = walk(this.last, point, SAMPLE_STEP, this.acc, at => this.sample(at));
    this.last = point;
  }

  /** As if nothing but these strokes had been drawn. */
  rebuild(strokes: readonly Stroke[]): void {
    this.reset();
    for (const [first, ...rest] of strokes) {
      if (first) this.beginStroke(first);
      for (const point of rest) this.addPoint(point);
    }
  }

  result(withMarks = true): TraceResult {
    const coverage = this.target.length && this.coveredCount / this.target.length;
    const accuracy = this.marks.length && this.on / this.marks.length;
    const score = coverage + accuracy && (200 * coverage * accuracy) / (coverage + accuracy);
    const parts = this.partSize.map((size, part) =>
      this.partRequired[part] && size ? this.partCovered[part] / size : 1,
    );
    return {
      coverage,
      accuracy,
      score: Math.round(score),
      weakest: Math.min(1, ...parts),
      marks: withMarks ? [...this.marks] : [],
    };
  }

  private aimAt(stroke: Stroke): void {
    const points = resamplePath(stroke, SAMPLE_STEP);
    const parts = Math.max(1, Math.round(points.length / PART_SAMPLES));
    const first = this.partSize.length;
    for (let part = 0; part < parts; part++) {
      this.partSize.push(0);
      this.partRequired.push(pathLength(stroke) >= SHORTEST_REQUIRED);
    }
    points.forEach((point, i) => {
      const part = first + Math.min(parts - 1, Math.floor((i / points.length) * parts));
      this.target.push(point);
      this.tdir.push(direction(points[Math.max(0, i - 1)], points[Math.min(points.length - 1, i + 1)]));
      this.partOf.push(part);
      this.partSize[part]++;
    });
  }

  private sample(point: Point): void {
    const on = distanceToStrokes(point, this.symbol.paths) <= this.tolerance;
    if (on) this.on++;
    else this.off++;
    this.marks.push({ x: point[0], y: point[1], on });
    if (this.prevSample) this.cover(this.prevSample, point);
    this.prevSample = point;
  }

  /** Marks what the ink between two samples traces. */
  private cover(from: Point, to: Point): void {
    const [x, y] = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2];
    const [dx, dy] = direction(from, to);
    const covers = this.tolerance + 0.005;
    const reaches = 1.5 * this.tolerance + 0.005;
    for (let i = 0; i < this.target.length; i++) {
      if (this.covered[i]) continue;
      const [awayX, awayY] = [this.target[i][0] - x, this.target[i][1] - y];
      if (Math.abs(awayX) > reaches || Math.abs(awayY) > reaches) continue;
      const away = Math.hypot(awayX, awayY);
      if (away > reaches || Math.abs(dx * this.tdir[i][0] + dy * this.tdir[i][1]) < ALONG) continue;
      if (!this.nearby[i]) this.partCovered[this.partOf[i]]++;
      this.nearby[i] = true;
      if (away > covers) continue;
      this.covered[i] = true;
      this.coveredCount++;
    }
  }
}

export function passes({ score, coverage, weakest }: TraceResult, { pass, coverNeeded }: FlickerLevel): boolean {
  return score >= pass && coverage >= coverNeeded && weakest >= LEAST_OF_EACH_PART;
}

/** One long; none between a point and itself. */
function direction([x, y]: Point, [toX, toY]: Point): Point {
  const length = Math.hypot(toX - x, toY - y) || 1;
  return [(toX - x) / length, (toY - y) / length];
}
