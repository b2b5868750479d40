/**
 * Draws on a canvas while something moves and somebody looks:
 *
 *     const stage = new Stage(canvas, ({ brush, now, seconds }) => {
 *       moveLeaves(seconds);
 *       drawLeaves(brush, now);
 *       return leaves.length > 0;
 *     });
 *     stage.resize(300, 200);
 *     stage.wake(); // something has begun to move
 *
 * The canvas is as sharp as the screen; all sizes are the page's own pixels.
 */
export interface Frame {
  brush: CanvasRenderingContext2D;
  now: number;
  /** Since the last frame; never so much that something could jump. */
  seconds: number;
  width: number;
  height: number;
}

const LONGEST_FRAME_S = 0.05;
/** More can hardly be told apart, and costs as much again. */
const MOST_PIXELS = 2;

export class Stage {
  private readonly canvas: HTMLCanvasElement;
  private readonly brush: CanvasRenderingContext2D | null;
  /** Answers whether anything goes on moving. */
  private readonly draw: (frame: Frame) => boolean;
  private readonly sight: IntersectionObserver;
  private width = 0;
  private height = 0;
  private isSeen = true;
  private isMoving = false;
  private frame = 0;
  private before = 0;

  constructor(canvas: HTMLCanvasElement, draw: (frame: Frame) => boolean) {
    this.canvas = canvas;
    this.brush = canvas.getContext('2d');
    this.draw = draw;
    this.sight = new IntersectionObserver(entries => {
      this.isSeen = entries.at(-1)!.isIntersecting;
      if (this.isMoving) this.wake();
    });
    this.sight.observe(canvas);
  }

  resize(width: number, height: number): void {
    const ratio = Math.min(devicePixelRatio || 1, MOST_PIXELS);
    Object.assign(this, { width, height });
    const [wide, high] = [width, height].map(side => Math.round(side * ratio));
    if (this.canvas.width !== wide || this.canvas.height !== high) {
      Object.assign(this.canvas, { width: wide, height: high });
      this.brush?.setTransform(ratio, 0, 0, ratio, 0, 0);
    }
    this.wake();
  }

  /** Draws the next frame, and as many more as it takes. */
  wake(): void {
    this.isMoving = true;
    if (this.frame || !this.isSeen) return;
    this.before = 0;
    this.frame = requestAnimationFrame(this.next);
  }

  end(): void {
    cancelAnimationFrame(this.frame);
    this.sight.disconnect();
  }

  private readonly next = (now: number): void => {
    const { brush, width, height } = this;
    const seconds = this.before ? Math.min(LONGEST_FRAME_S, (now - this.before) / 1_000) : 0;
    this.before = now;
    this.frame = 0;
    this.isMoving = !!brush && width > 0 && height > 0 && this.draw({ brush, now, seconds, width, height });
    if (this.isMoving && this.isSeen) this.frame = requestAnimationFrame(this.next);
  };
}

/** Whether the player has asked the system for less motion. */
export function wantsLessMotion(): boolean {
  return matchMedia('(prefers-reduced-motion: reduce)').matches;
}
