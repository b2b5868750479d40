/** Shares the time among all who wait: one task of each, then the next of each. */
import { Refusal } from './refusal.ts';

export interface Task {
  work(): unknown;
  done(value: unknown): void;
  failed(error: unknown): void;
}

export interface Line {
  readonly tasks: Task[];
  /** Whether it is passed over for now. */
  rests(): boolean;
}

const MOST_WAITING = 20_000;

export class Turns {
  /** Those that have something to do, the next one first. */
  private readonly waiting = new Set<Line>();

  newLine(rests = () => false): Line {
    return { tasks: [], rests };
  }

  add(line: Line, task: Task): void {
    if (line.tasks.length >= MOST_WAITING) throw new Refusal('resource-exhausted', 'Too much at once');
    line.tasks.push(task);
    this.waiting.add(line);
  }

  /** At least one, and as many as there are until the time is over. */
  *take(isOver: () => boolean): Iterable<Task> {
    for (let task = this.next(); task; task = isOver() ? undefined : this.next()) yield task;
  }

  private next(): Task | undefined {
    for (const line of this.waiting) {
      if (line.rests()) continue;
      this.waiting.delete(line);
      const task = line.tasks.shift();
      if (line.tasks.length) this.waiting.add(line);
      return task;
    }
    return undefined;
  }

  hasWork(): boolean {
    for (const line of this.waiting) if (!line.rests()) return true;
    return false;
  }

  end(line: Line): void {
    line.tasks.length = 0;
    this.waiting.delete(line);
  }
}
