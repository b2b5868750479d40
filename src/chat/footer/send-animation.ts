/** Lets the fuse in the footer burn when the player has sent a line: `<app-send-fuse [lit] />` draws it. */
import { signal } from '@angular/core';

/** It burns along the footer and then glows. */
const LASTS_MS = 512 + 450;

export class SendAnimation {
  /** Each time another number; 0 while none burns. The style sheet moves it, so that no frame waits for us. */
  readonly lit = signal(0);

  private count = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** A fuse that still burns starts again. */
  start(): void {
    this.stop();
    this.lit.set(++this.count);
    this.timer = setTimeout(() => this.lit.set(0), LASTS_MS);
  }

  stop(): void {
    clearTimeout(this.timer);
    this.lit.set(0);
  }
}
