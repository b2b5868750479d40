/** All connections from one address: together they take no more memory than they may, and are read only as their turns come. */
import { MOST_BYTES_HELD_FOR_ADDRESS, TURN_MS } from './limits.ts';

export interface Line {
  /** What lies in memory for it: half a message, what waits to be done, and what is not taken up. */
  heldBytes(): number;
  cut(): void;
  /** Takes up nothing more, until it may go on. */
  pause(): void;
  resume(): void;
}

export class Crowd {
  readonly lines = new Set<Line>();
  /** Completes when the next turn of this address comes, once so much time counts for it. */
  private readonly nextTurn: (tookMs: number) => Promise<void>;
  private tookMs = 0;
  private rests = false;

  constructor(nextTurn: (tookMs: number) => Promise<void>) {
    this.nextTurn = nextTurn;
  }

  /** Taking apart what a line says takes time, long before its messages wait for their turn. */
  async took(line: Line, ms: number): Promise<void> {
    this.tookMs += ms;
    if (this.rests) return line.pause();
    if (this.tookMs < TURN_MS) return;
    this.rests = true;
    for (const each of this.lines) each.pause();
    const { tookMs } = this;
    this.tookMs = 0;
    await this.nextTurn(tookMs);
    this.rests = false;
    for (const each of this.lines) each.resume();
  }

  /** Whoever leaves the most lying goes first. The app connects again by itself. */
  cutLargest(): void {
    const sizes = Array.from(this.lines, line => ({ line, bytes: line.heldBytes() }));
    let held = sizes.reduce((sum, { bytes }) => sum + bytes, 0);
    for (const { line, bytes } of sizes.sort((one, other) => other.bytes - one.bytes)) {
      if (held <= MOST_BYTES_HELD_FOR_ADDRESS) return;
      line.cut();
      held -= bytes;
    }
  }
}
