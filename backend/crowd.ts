/** All connections from one address: they are read only as its turns come. */
import { TURN_MS } from './limits.ts';

export interface Line {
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
}
