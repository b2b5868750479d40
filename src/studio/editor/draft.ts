/**
 * The scene as one operation leaves it: what it changes is collected here, from the items as they now stand, and written
 * together.
 */
import { forks } from '../item-graph';
import type { StudioItem, StudioOption } from '../records';
import { shownOption, type Shown } from './shown-path';

export interface Changes {
  put: readonly StudioItem[];
  gone: readonly string[];
}

export class Draft {
  private readonly items: Map<string, StudioItem>;
  private readonly touched = new Set<string>();
  private readonly shown: Shown;

  constructor(items: readonly StudioItem[], shown: Shown) {
    this.items = new Map(items.map(item => [item.i, item]));
    this.shown = shown;
  }

  find(id: string | null | undefined): StudioItem | undefined {
    return id ? this.items.get(id) : undefined;
  }

  get all(): readonly StudioItem[] {
    return [...this.items.values()];
  }

  put(item: StudioItem): void {
    this.items.set(item.i, item);
    this.touched.add(item.i);
  }

  drop(id: string): void {
    this.items.delete(id);
    this.touched.add(id);
  }

  /** Where the story goes on behind an item: a fork goes on from its shown answer. */
  nextOf(item: StudioItem): string {
    const next = forks(item) ? this.optionOf(item)?.n : item.n;
    return next || 'end';
  }

  /** Leads an item, or the shown answer of a fork, to another one. */
  lead(id: string, n: string): void {
    const item = this.find(id);
    if (!item) return;
    if (forks(item)) this.changeOption(item, this.optionOf(item)?.i, { n });
    else this.put({ ...item, n });
  }

  changeOption(item: StudioItem, optionId: string | undefined, change: Partial<StudioOption>): void {
    const chs = this.optionOf(item)?.i ?? item.chs;
    const o = item.o?.map(option => (option.i === optionId ? { ...option, ...change } : option));
    this.put({ ...item, chs, o });
  }

  /** All links to an item, each answer's included, lead to another one. */
  redirect(from: string, to: string): void {
    for (const item of this.all) {
      if (forks(item)) {
        if (!item.o?.some(({ n }) => n === from)) continue;
        this.put({ ...item, o: item.o.map(option => (option.n === from ? { ...option, n: to } : option)) });
      } else if (item.n === from) {
        this.put({ ...item, n: to });
      }
    }
  }

  optionOf(item: StudioItem): StudioOption | undefined {
    return shownOption(item, this.shown) ?? item.o?.[0];
  }

  get changes(): Changes {
    const ids = [...this.touched];
    return { put: ids.flatMap(id => this.find(id) ?? []), gone: ids.filter(id => !this.items.has(id)) };
  }
}
