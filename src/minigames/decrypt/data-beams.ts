/** Sparks that run from decrypted cells to the slots that have taken them. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { Frame, Stage, wantsLessMotion } from '../../kit/canvas';
import { drawnAt } from '../../kit/on-its-side';

const RUN_MS = 500;
const FADES_FROM = 0.7;
/**
 * One small spark for each delay; the last ends 160 + 500 = 660 ms after it was sent.
 */
const PARTICLE_DELAYS_MS = [0, 80, 160];
/** Round a spark, in parts of its size; the last is the spark itself. */
const GLOW = [
  { size: 2.6, opacity: 0.16 },
  { size: 1.8, opacity: 0.3 },
  { size: 1, opacity: 1 },
];

/**
 * Points are in the canvas's own pixels. The time at which it begins may lie ahead.
 */
interface Spark {
  from: readonly [x: number, y: number];
  to: readonly [x: number, y: number];
  color: string;
  radius: number;
  begins: number;
}

/**
 * Each send() adds sparks to a shared list and sizes the canvas; render() moves them by the clock
 * and drops those that have run their time. A new send() does not disturb sparks already on their
 * way.
 */
@Component({
  selector: 'app-data-beams',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<canvas #canvas aria-hidden="true"></canvas>',
  styles: `
    :host {
      position: absolute;
      z-index: 4;
      inset: 0;
      pointer-events: none;
    }
    canvas {
      width: 100%;
      height: 100%;
    }
  `,
})
export class DataBeamsComponent {
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private stage?: Stage;
  private sparks: readonly Spark[] = [];

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const stage = (this.stage = new Stage(this.canvas().nativeElement, frame => this.render(frame)));
      destroyed.onDestroy(() => stage.end());
    });
  }

  /** From a point of the window to the middle of an element. */
  send({ x, y }: { x: number; y: number }, to: Element, color: string): void {
    if (wantsLessMotion()) return;
    const canvas = this.canvas().nativeElement;
    // Both rectangles and the given point are measured in the window; taking off the canvas's
    // corner and dividing by the scale turns them into canvas pixels.
    const own = canvas.getBoundingClientRect();
    const goal = to.getBoundingClientRect();
    const scale = drawnAt(canvas);
    const spark = (radius: number, delayMs: number, [here, there]: readonly [number, number]): Spark => ({
      from: [(x - own.x) / scale + stray(here), (y - own.y) / scale + stray(here)],
      to: [
        (goal.x + goal.width / 2 - own.x) / scale + stray(there),
        (goal.y + goal.height / 2 - own.y) / scale + stray(there),
      ],
      color,
      radius,
      begins: performance.now() + delayMs,
    });
    const particles = PARTICLE_DELAYS_MS.map(delay => spark(2, delay, [5, 4]));
    // The larger spark goes straight from point to middle, while the small ones stray by up to 5
    // pixels at the start and 4 at the goal.
    this.sparks = [...this.sparks, spark(3, 0, [0, 0]), ...particles];
    this.stage?.resize(canvas.clientWidth, canvas.clientHeight);
  }

  private render({ brush, now, width, height }: Frame): boolean {
    brush.clearRect(0, 0, width, height);
    // Goes by the clock, not by frames, so a late frame just drops what is over. It also keeps
    // progress below 1 for the drawing below.
    this.sparks = this.sparks.filter(({ begins }) => now < begins + RUN_MS);
    for (const { from, to, color, radius, begins } of this.sparks) {
      const progress = (now - begins) / RUN_MS;
      // Its delay is not over. It stays in the list, which keeps the result true until it has run.
      if (progress < 0) continue;
      // It gets faster, smaller and at last fainter.
      const way = progress ** 2;
      // Full until 0.7 of the run, then down to 0: at 0.85 it is 0.15 / 0.3 = 0.5.
      const left = Math.min(1, (1 - progress) / (1 - FADES_FROM));
      // Halfway in time a spark has covered only 0.5² = 0.25 of its way.
      const [x, y] = [0, 1].map(side => from[side] + (to[side] - from[side]) * way);
      brush.fillStyle = color;
      for (const { size, opacity } of GLOW) {
        brush.globalAlpha = opacity * left;
        brush.beginPath();
        // The factor falls from 1.5 to 0.5, so a radius of 3 shrinks from 4.5 to 1.5 and never
        // turns negative, which arc() would refuse.
        brush.arc(x, y, radius * size * (1.5 - progress), 0, 2 * Math.PI);
        brush.fill();
      }
    }
    // When the last spark is dropped, the canvas has just been cleared, so nothing of it stays
    // behind.
    return this.sparks.length > 0;
  }
}

const stray = (most: number) => (Math.random() * 2 - 1) * most;
