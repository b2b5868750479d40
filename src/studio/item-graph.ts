/**
 * Where a story goes on: over the items of a scene and over the nodes of a storyboard alike. Both lead to what `n` names;
 * where they fork, each option does. "end" and names that nobody bears end a way. Every walk ends at loops.
 */
export interface Step {
  /** Of a storyboard's node. */
  id?: string;
  /** Of an item. */
  i?: string;
  n?: string | null;
  /** An item that forks. */
  spl?: boolean;
  /** A node that forks. */
  que?: boolean;
  o?: readonly StepOption[];
  /** The option whose way is shown. */
  chs?: string;
}

export interface StepOption {
  i: string;
  n?: string | null;
}

/** An item's own id counts, as copies carry the ids of other documents. */
export const idOf = (step: Step): string => step.i ?? step.id ?? '';

export const forks = (step: Step): boolean => !!(step.spl || step.que);

export interface Link<T extends Step> {
  step: T;
  option?: StepOption;
}

export class Graph<T extends Step> {
  private readonly byId: ReadonlyMap<string, T>;
  private links: ReadonlyMap<string, readonly Link<T>[]> | undefined;

  readonly steps: readonly T[];

  constructor(steps: readonly T[]) {
    this.steps = steps;
    this.byId = new Map(steps.map(step => [idOf(step), step]));
  }

  find(id: string | null | undefined): T | undefined {
    return id ? this.byId.get(id) : undefined;
  }

  /** All that can be reached from here, "end" and missing names included, each once. */
  following(id: string): Set<string> {
    const found = new Set<string>();
    const open = [id];
    while (open.length) {
      const step = this.find(open.pop()!);
      for (const next of step ? nextsOf(step) : []) {
        if (found.has(next)) continue;
        found.add(next);
        open.push(next);
      }
    }
    return found;
  }

  /** The steps that can be reached from the given ones, those included. */
  reachedFrom(starts: readonly T[]): Set<T> {
    const ids = starts.flatMap(start => [idOf(start), ...this.following(idOf(start))]);
    return new Set(ids.flatMap(id => this.find(id) ?? []));
  }

  /** One way through, along the option that each fork shows; it ends at a fork that shows none. */
  shownPath(start: T | undefined): T[] {
    const path = new Set<T>();
    for (let step = start; step && !path.has(step); step = this.find(shownNext(step))) path.add(step);
    return [...path];
  }

  /** The links to a step: who leads there, and by which option. */
  linksTo(id: string): readonly Link<T>[] {
    this.links ??= linksOf(this.steps);
    return this.links.get(id) ?? [];
  }
}

function linksOf<T extends Step>(steps: readonly T[]): Map<string, Link<T>[]> {
  const links = new Map<string, Link<T>[]>();
  const add = (next: string | null | undefined, link: Link<T>) => {
    if (!next) return;
    const known = links.get(next);
    if (known) known.push(link);
    else links.set(next, [link]);
  };
  for (const step of steps) {
    if (forks(step)) step.o?.forEach(option => add(option.n, { step, option }));
    else add(step.n, { step });
  }
  return links;
}

/** Where a storyboard begins: at the node that says so, else at the first to which nobody leads. */
export function startOf<T extends Step & { s?: boolean }>(graph: Graph<T>): T | undefined {
  const led = new Set(graph.steps.flatMap(nextsOf));
  return graph.steps.find(({ s }) => s) ?? graph.steps.find(step => !led.has(idOf(step)));
}

/** Where a step leads, each way once a link. */
export function nextsOf(step: Step): string[] {
  const links = forks(step) ? (step.o ?? []).map(({ n }) => n) : [step.n];
  return links.filter(n => !!n) as string[];
}

/** By the id of a step that forks: the option that its author looks at. */
export type Shown = Readonly<Record<string, string>>;

export function shownOption<O extends StepOption>(
  step: Omit<Step, 'o'> & { o?: readonly O[] },
  shown: Shown,
): O | undefined {
  const chosen = shown[idOf(step)] ?? step.chs;
  return step.o?.find(({ i }) => i === chosen) ?? step.o?.find(({ i }) => i === step.chs);
}

/** The option that a fork shows; one that shows none is treated as showing the first. */
export function chosenOption<O extends StepOption>(step: { o?: readonly O[]; chs?: string }): O | undefined {
  return step.o?.find(({ i }) => i === step.chs) ?? step.o?.[0];
}

function shownNext(step: Step): string | null | undefined {
  return forks(step) ? step.o?.find(({ i }) => i === step.chs)?.n : step.n;
}
