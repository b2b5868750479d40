/**
 * A scene or a storyboard as one operation leaves it: what it changes is collected here, from the steps as they now stand,
 * and written together.
 */
import { forks, idOf, type Step, type StepOption } from './item-graph';

export interface Changes<T> {
  put: readonly T[];
  gone: readonly string[];
}

type OptionOf<T> = T extends { o?: readonly (infer O)[] } ? O & StepOption : StepOption;

export class Draft<T extends Step> {
  private readonly steps: Map<string, T>;
  private readonly touched = new Set<string>();
  private readonly shownOf: (step: T) => StepOption | undefined;

  /** `shownOf` tells which option of a fork the author sees. */
  constructor(steps: readonly T[], shownOf: (step: T) => StepOption | undefined) {
    this.steps = new Map(steps.map(step => [idOf(step), step]));
    this.shownOf = shownOf;
  }

  find(id: string | null | undefined): T | undefined {
    return id ? this.steps.get(id) : undefined;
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
    return (this.shownOf(step) ?? step.o?.[0]) as OptionOf<T> | undefined;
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
    const chs = this.optionOf(step)?.i ?? step.chs;
    const o = step.o?.map(option => (option.i === optionId ? { ...option, ...change } : option));
    this.put({ ...step, chs, o });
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

  get changes(): Changes<T> {
    const ids = [...this.touched];
    return { put: ids.flatMap(id => this.find(id) ?? []), gone: ids.filter(id => !this.steps.has(id)) };
  }
}
