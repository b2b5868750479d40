/**
 * Shares the time among all who wait: first among the addresses that they come from, then among the players at each.
 * Whoever has had the least of it comes next, one task at a time.
 */

/** Who asks for something, or has caused it. */
export interface Asker {
  /** The address that they come from. */
  readonly from: string;
  /** All who have not signed in count as one. */
  readonly uid: string | null;
  /** Jobs take their turns as if they came from elsewhere: whoever has caused them may have much to ask beside that. */
  readonly isJob?: true;
}

export interface Task {
  /** Where it may not take long yet, it can throw `TakesLong`, and is put off. */
  work(mayTakeLong: boolean): unknown;
  done(value: unknown): void;
  failed(error: unknown): void;
  wasPutOff?: true;
}

export class TakesLong extends Error {}

export interface Turn {
  readonly task: Task;
  readonly asker: Asker;
  readonly line: Line;
}

export interface Line {
  readonly tasks: Task[];
  readonly asker: Asker;
  /** Whether it is passed over for now. */
  rests(): boolean;
}

/** Who comes after a rest is served at once, and has saved up no more than this. */
const SAVED_MS = 20;
/** Above what others have spent and not saved up. */
const PUT_OFF_MS = 100;
const TIDIES_EVERY_MS = 10_000;

export class Turns {
  private readonly waiting = new Set<Line>();
  private readonly addresses = new Shares();
  private readonly players = new Map<string, Shares>();
  private tidiesAt = 0;

  newLine(asker: Asker, rests = () => false): Line {
    return { tasks: [], asker, rests };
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

  /**
   * Lets all go first who want less: of a hundred strangers from as many addresses, each could begin with something long before
   * anybody has had less time than they.
   */
  putOff({ task, asker, line }: Turn): void {
    this.charge(asker, PUT_OFF_MS);
    this.addFirst(line, [{ ...task, wasPutOff: true }]);
  }

  /** At least one, and as many as there are until it is over: it hears how much more time the next address has had than the first. */
  *take(isOver: (moreMs: number) => boolean): Iterable<Turn> {
    let line = this.next();
    const firstSpentMs = line && this.addresses.spentBy(placeOf(line.asker));
    while (line) {
      this.waiting.delete(line);
      const task = line.tasks.shift()!;
      if (line.tasks.length) this.waiting.add(line);
      const { asker } = line;
      // Only here: it has had the least time. Who arrives is put beside it, not beside whoever was told a long answer.
      this.addresses.begin(placeOf(asker));
      this.playersAt(asker).begin(asker.uid ?? '');
      const end = this.spend(asker);
      try {
        yield { task, asker, line };
      } finally {
        end();
      }
      line = this.next();
      if (line && isOver(this.addresses.spentBy(placeOf(line.asker)) - firstSpentMs!)) return;
    }
  }

  /** Somebody has something to do again. */
  arrive(asker: Asker): void {
    this.tidy();
    this.addresses.arrive(placeOf(asker));
    this.playersAt(asker).arrive(asker.uid ?? '');
  }

  /** Begins work for somebody; the answer ends it. */
  spend(asker: Asker): () => void {
    const began = performance.now();
    return () => this.charge(asker, performance.now() - began);
  }

  charge(asker: Asker, ms: number): void {
    this.addresses.spend(placeOf(asker), ms);
    this.playersAt(asker).spend(asker.uid ?? '', ms);
  }

  /** Those who have had the least time come first. */
  inOrder<T>(all: Iterable<T>, askerOf: (one: T) => Asker): T[] {
    return Array.from(all, one => ({ one, spent: this.spentBy(askerOf(one)) }))
      .sort((a, b) => a.spent[0] - b.spent[0] || a.spent[1] - b.spent[1])
      .map(({ one }) => one);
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
    if (!this.waiting.has(line)) this.arrive(line.asker);
    this.waiting.add(line);
  }

  private next(): Line | undefined {
    let next: Line | undefined;
    let least = [Infinity, Infinity];
    for (const line of this.waiting) {
      const spent = this.spentBy(line.asker);
      const isLess = spent[0] < least[0] || (spent[0] === least[0] && spent[1] < least[1]);
      if (isLess && !line.rests()) [next, least] = [line, spent];
    }
    return next;
  }

  private spentBy(asker: Asker): [atAddress: number, byPlayer: number] {
    return [this.addresses.spentBy(placeOf(asker)), this.playersAt(asker).spentBy(asker.uid ?? '')];
  }

  private playersAt(asker: Asker): Shares {
    const place = placeOf(asker);
    let players = this.players.get(place);
    if (!players) this.players.set(place, (players = new Shares()));
    return players;
  }

  private tidy(): void {
    const now = performance.now();
    if (now < this.tidiesAt) return;
    this.tidiesAt = now + TIDIES_EVERY_MS;
    this.addresses.tidy();
    for (const [from, players] of this.players) {
      players.tidy();
      if (players.isEmpty()) this.players.delete(from);
    }
  }
}

const placeOf = ({ from, isJob }: Asker) => (isJob ? `jobs of ${from}` : from);

/**
 * How much time each has had, by name. Who leaves and comes again wins nothing: it is forgotten only once the others have had
 * as much.
 */
class Shares {
  private readonly spentMs = new Map<string, number>();
  /** What the last one served had spent before. */
  private reachedMs = 0;
  /** That when it was last tidied: who waits for a job to begin keeps their place meanwhile. */
  private reachedBeforeMs = 0;

  arrive(name: string): void {
    this.spentMs.set(name, Math.max(this.spentBy(name), this.reachedMs - SAVED_MS));
  }

  begin(name: string): void {
    this.reachedMs = Math.max(this.reachedMs, this.spentBy(name));
  }

  spend(name: string, ms: number): void {
    this.spentMs.set(name, this.spentBy(name) + ms);
  }

  spentBy(name: string): number {
    return this.spentMs.get(name) ?? this.reachedMs;
  }

  isEmpty(): boolean {
    return !this.spentMs.size;
  }

  tidy(): void {
    for (const [name, spentMs] of this.spentMs) if (spentMs <= this.reachedBeforeMs) this.spentMs.delete(name);
    this.reachedBeforeMs = this.reachedMs;
  }
}
