/** Lets the fuse in the footer burn when the player has sent a line: `<app-send-fuse [active] [progress] />` draws it. */
import { signal } from '@angular/core';

const BURNS_MS = 512;
const GLOWS_MS = 450;

export class SendAnimation {
  readonly active = signal(false);
  /** In percent. */
  readonly progress = signal(0);

  private frame = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** A fuse that still burns starts again. */
  start(): void {
    this.stop();
    this.active.set(true);
    const lit = performance.now();
    const burn = () => {
      this.progress.set(Math.min(100, ((performance.now() - lit) / BURNS_MS) * 100));
      if (this.progress() < 100) this.frame = requestAnimationFrame(burn);
      else this.timer = setTimeout(() => this.active.set(false), GLOWS_MS);
    };
    burn();
  }

  stop(): void {
    cancelAnimationFrame(this.frame);
    clearTimeout(this.timer);
    this.active.set(false);
  }
}
