/** Counts how runs of a level begin and end: each id is sent once a run. */
export class MinigameAttempt {
  private suffix: string | null = null;
  private started = false;
  private ended = false;
  private abandoned = false;

  private readonly send: (id: string) => void;

  constructor(send: (id: string) => void) {
    this.send = send;
  }

  prepare(runType: string, levelId: string | null): void {
    if (this.abandoned) return;
    this.suffix = levelId ? `${runType}_${levelId}` : null;
    this.started = this.ended = false;
  }

  start(): void {
    if (!this.suffix || this.started || this.ended) return;
    this.started = true;
    this.send(`minigame_start_${this.suffix}`);
  }

  finish(result: 'success' | 'failure'): void {
    if (!this.started || this.ended) return;
    this.ended = true;
    this.send(`minigame_${result}_${this.suffix}`);
  }

  /** The player has left: nothing is counted any more. */
  abandon(): void {
    this.abandoned = this.ended = true;
  }
}
