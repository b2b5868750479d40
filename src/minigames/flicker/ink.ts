/** What the player draws, scored while it grows. Places are parts of the symbol's square. */
import { pointInZones } from './geometry';
import type { Point, Zone } from './pen';
import type { FlickerLevel } from './rules';
import { passes, StrokeTracer, type TraceResult } from './stroke-tracer';
import { SYMBOLS } from './symbols';
import type { InkPoint } from './traces';

/** Nearer points would only cost time. */
const LEAST_STEP = 0.004;
/** A finger that stands still this long has finished, as if it had been lifted. */
const REST_MS = 1_000;

export class Ink {
  readonly strokes: InkPoint[][] = [];
  /** The last of them, while a finger draws it. */
  private current: InkPoint[] | null = null;
  private readonly tracer: StrokeTracer;

  private readonly level: FlickerLevel;
  private readonly zones: readonly Zone[];

  constructor(level: FlickerLevel, zones: readonly Zone[]) {
    this.level = level;
    this.zones = zones;
    this.tracer = new StrokeTracer(SYMBOLS[level.symbol], level.tolerance, level.offBudget);
  }

  get isDrawing(): boolean {
    return !!this.current;
  }

  /** Too much of it has gone astray. */
  get isLost(): boolean {
    return this.tracer.lost;
  }

  /** Answers false where the finger touches a zone. */
  begin(point: Point, now: number): boolean {
    if (pointInZones(point, this.zones)) return false;
    this.strokes.push((this.current = [[...point, now]]));
    this.tracer.beginStroke(point);
    return true;
  }

  /** Answers false where the finger touches a zone: then the whole stroke is taken back. */
  draw(point: Point, now: number): boolean {
    const last = this.current?.at(-1);
    if (!this.current || !last) return true;
    if (pointInZones(point, this.zones)) {
      this.strokes.pop();
      this.lift();
      this.tracer.rebuild(this.strokes.map(stroke => stroke.map(([x, y]) => [x, y])));
      return false;
    }
    if (Math.hypot(point[0] - last[0], point[1] - last[1]) <= LEAST_STEP) return true;
    this.current.push([...point, now]);
    this.tracer.addPoint(point);
    return true;
  }

  lift(): void {
    this.current = null;
  }

  /** It is good enough, and drawn to its end. */
  isDone(now: number): boolean {
    const drawnAt = this.current?.at(-1)?.[2] ?? -Infinity;
    return now - drawnAt >= REST_MS && this.isGood();
  }

  isGood(): boolean {
    return passes(this.tracer.result(false), this.level);
  }

  clear(): void {
    this.strokes.length = 0;
    this.lift();
    this.tracer.reset();
  }

  result(): TraceResult {
    return this.tracer.result();
  }
}
