/** Shares the time among all who wait: whoever has had the least of it comes next, one task at a time. */

export interface Task {
  work(): unknown;
  done(value: unknown): void;
  failed(error: unknown): void;
}

/** The time of one player, or of all who come from one address and have not signed in, over however many lines. */
export interface Share {
  spentMs: number;
}

export interface Line {
  readonly tasks: Task[];
  share: Share;
  /** Whether it is passed over for now. */
  rests(): boolean;
}

/** Who comes after a rest is served at once, and has saved up no more than this. */
const SAVED_MS = 20;

export class Turns {
  private readonly waiting = new Set<Line>();
  /** What the last one served had spent before. */
  private reachedMs = 0;

  newLine(rests = () => false): Line {
    return { tasks: [], share: this.newShare(), rests };
  }

  newShare(): Share {
    return { spentMs: this.reachedMs };
  }

  add(line: Line, ...tasks: readonly Task[]): void {
    line.tasks.push(...tasks);
    this.wait(line);
  }

  /** Before all that waits already. */
  addFirst(line: Line, tasks: readonly Task[]): void {
    line.tasks.unshift(...tasks);
    if (line.tasks.length) this.wait(line);
  }

  /** At least one, and as many as there are until the time is over. */
  *take(isOver: () => boolean): Iterable<Task> {
    for (let line = this.next(); line; line = isOver() ? undefined : this.next()) {
      this.waiting.delete(line);
      const task = line.tasks.shift()!;
      if (line.tasks.length) this.waiting.add(line);
      const end = this.spend(line.share);
      try {
        yield task;
      } finally {
        end();
      }
    }
  }

  /** Somebody has something to do again. */
  arrive(share: Share): void {
    share.spentMs = Math.max(share.spentMs, this.reachedMs - SAVED_MS);
  }

  /** Begins work for somebody; the answer ends it. */
  spend(share: Share): () => void {
    this.reachedMs = Math.max(this.reachedMs, share.spentMs);
    const began = performance.now();
    return () => void (share.spentMs += performance.now() - began);
  }

  hasWork(): boolean {
    for (const line of this.waiting) if (!line.rests()) return true;
    return false;
  }

  end(line: Line): void {
    line.tasks.length = 0;
    this.waiting.delete(line);
  }

  private wait(line: Line): void {
    if (!this.waiting.has(line)) this.arrive(line.share);
    this.waiting.add(line);
  }

  private next(): Line | undefined {
    let next: Line | undefined;
    for (const line of this.waiting) {
      if ((!next || line.share.spentMs < next.share.spentMs) && !line.rests()) next = line;
    }
    return next;
  }
}
