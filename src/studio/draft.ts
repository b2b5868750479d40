/**
 * A scene or a storyboard while one operation changes it: from the steps as they now stand, and from what its author saw when
 * they began. Where others have written meanwhile, the operation may be done once more, to their steps.
 */
import { forks, idOf, shownOption, type Shown, type Step, type StepOption } from './item-graph';

export interface Changes<T> {
  put: readonly T[];
  gone: readonly string[];
}

/** What the author looked at. */
export interface Outlook<T extends Step> {
  steps: ReadonlyMap<string, T>;
  shown: Shown;
}

/** Behind a step, or behind one option of a fork. */
interface Way {
  id: string;
  optionId?: string;
  n: string;
}

type OptionOf<T> = T extends { o?: readonly (infer O)[] } ? O & StepOption : StepOption;

export class Draft<T extends Step> {
  private readonly steps: Map<string, T>;
  private readonly touched = new Set<string>();
  private readonly seen: Outlook<T>;
  /** The steps that must still be so when the changes are written. */
  readonly reliesOn = new Set<string>();

  constructor(steps: ReadonlyMap<string, T>, seen: Outlook<T>) {
    this.steps = new Map(steps);
    this.seen = seen;
  }

  find(id: string | null | undefined): T | undefined {
    if (!id || id === 'end') return undefined;
    this.reliesOn.add(id);
    return this.steps.get(id);
  }

  get all(): readonly T[] {
    return [...this.steps.values()];
  }

  put(step: T): void {
    this.steps.set(idOf(step), step);
    this.touched.add(idOf(step));
  }

  drop(id: string): void {
    this.steps.delete(id);
    this.touched.add(id);
  }

  optionOf(step: T): OptionOf<T> | undefined {
    const before = this.seen.steps.get(idOf(step));
    // What was one line then is the first answer of what a co-author has made of it.
    const shown = before && !forks(before) ? undefined : shownOption(step, this.seen.shown);
    return (shown ?? step.o?.[0]) as OptionOf<T> | undefined;
  }

  /** Where the story goes on behind a step: a fork goes on from the option that is shown. */
  nextOf(step: T): string {
    return (forks(step) ? this.optionOf(step)?.n : step.n) || 'end';
  }

  /** Leads a step, or the shown option of a fork, to another one. */
  lead(id: string, n: string): void {
    const step = this.find(id);
    if (!step) return;
    if (forks(step)) this.changeOption(step, this.optionOf(step)?.i, { n } as Partial<OptionOf<T>>);
    else this.put({ ...step, n });
  }

  changeOption(step: T, optionId: string | undefined, change: Partial<OptionOf<T>>): void {
    const o = step.o?.map(option => (option.i === optionId ? { ...option, ...change } : option));
    this.put({ ...step, o });
  }

  /** All links to a step, each option's included, lead to another one. */
  redirect(from: string, to: string): void {
    for (const step of this.all) {
      if (!forks(step)) {
        if (step.n === from) this.put({ ...step, n: to });
      } else if (step.o?.some(({ n }) => n === from)) {
        this.put({ ...step, o: step.o.map(option => (option.n === from ? { ...option, n: to } : option)) });
      }
    }
  }

  /**
   * Puts a new step behind one that the author saw, and behind all that others have put there meanwhile. Answers whether the
   * story still leads there.
   */
  putBehind(id: string, make: (next: string) => T): boolean {
    const way = this.wayBehind(id);
    if (!way) return false;
    const step = make(way.n);
    this.leadWay(way, idOf(step));
    this.put(step);
    return true;
  }

  /** Leads the open end behind a step, or behind what others have put there meanwhile, to another step. */
  join(id: string, to: string, optionId?: string): boolean {
    const way = this.wayBehind(id, optionId);
    if (!way || way.id === to || this.steps.has(way.n) || !this.find(to)) return false;
    this.leadWay(way, to);
    return true;
  }

  get changes(): Changes<T> {
    const ids = [...this.touched];
    return { put: ids.flatMap(id => this.steps.get(id) ?? []), gone: ids.filter(id => !this.steps.has(id)) };
  }

  get result(): ReadonlyMap<string, T> {
    return this.steps;
  }

  private wayBehind(id: string, optionId?: string): Way | undefined {
    const from = this.find(id);
    if (!from) return undefined;
    const before = this.seen.steps.get(id);
    const shown =
      before?.o?.find(({ i }) => i === optionId) ?? (before && forks(before) && shownOption(before, this.seen.shown));
    // The answer behind which the author wrote may have gone.
    if (shown && !forks(from) && !isText(from, shown)) return undefined;
    const answer = shown && forks(from) ? from.o?.find(({ i }) => i === shown.i) : undefined;
    if (shown && forks(from) && !answer) return undefined;
    let way: Way | undefined = answer ? { id, optionId: answer.i, n: answer.n || 'end' } : this.wayOf(from);
    const passed = new Set([id]);
    while (way && this.steps.has(way.n) && !this.seen.steps.has(way.n) && !passed.has(way.n)) {
      passed.add(way.n);
      way = this.wayOf(this.find(way.n)!);
    }
    return way;
  }

  private wayOf(step: T): Way | undefined {
    const id = idOf(step);
    if (!forks(step)) return { id, n: step.n || 'end' };
    const option = this.optionOf(step);
    return option && { id, optionId: option.i, n: option.n || 'end' };
  }

  private leadWay({ id, optionId }: Way, n: string): void {
    const step = this.steps.get(id)!;
    if (optionId === undefined) this.put({ ...step, n });
    else this.changeOption(step, optionId, { n } as Partial<OptionOf<T>>);
  }
}

/** Whether a line is what has become of an answer. */
const isText = (step: Step, answer: StepOption) => (step as { m?: string }).m === (answer as { m?: string }).m;
