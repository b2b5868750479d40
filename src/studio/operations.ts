/**
 * What authors have done and what is not stored yet. Each operation is done to the steps as others have left them, as often as
 * they change, until it is stored or finds no place any more.
 */
import type { Found } from '../platform/documents';
import { Draft, type Outlook } from './draft';
import { Graph, idOf, nextsOf, type Step } from './item-graph';

/** How the steps lie in their documents, and what can be done to them. */
export interface Form<T extends Step, W extends Works<T> = Works<T>> {
  works: W;
  ids: IdSource;
  read(document: Found<object>): T;
  store(step: T): object;
  startsOf(graph: Graph<T>): readonly T[];
  /** What in it would be missed. */
  textsIn(step: T): readonly string[];
  /** Makes a step the first one, or one like all others. */
  asStart(step: T, isStart: boolean): T;
}

/**
 * Does one thing to the steps. It answers false where the story no longer leads to the place that it is for, and `OVERTAKEN`
 * where a co-author has written there meanwhile.
 */
export type Work<T extends Step> = (draft: Draft<T>, ids: IdSource) => unknown;

export const OVERTAKEN = 'overtaken';

/** All that authors do, by name. The details are plain records, as they may wait on the phone while the app is closed. */
export type Works<T extends Step> = Readonly<
  Record<string, (draft: Draft<T>, details: never, ids: IdSource) => unknown>
>;

export interface IdSource {
  next(): string;
}

export interface Operation<T extends Step> {
  work: Work<T>;
  seen: Outlook<T>;
  ids: SameIds;
  /** The steps that it brings. Once they are there, it is done. */
  made: Set<string>;
  /** The steps in which it brings a new text. */
  texts: ReadonlySet<string>;
  outcome?: Outcome;
  /** What its author has typed for it. */
  typed?: string;
  /** The field that shows it until it is stored. */
  field?: string;
  /** Under which it waits on the phone. */
  key?: string;
  /** From an earlier app. Its field will ask for it once more. */
  isLeftOver?: boolean;
  end(isStored: boolean): void;
}

/** What an operation did on its author's screen: which texts it took away, and whether the story led to those that it brought. */
export interface Outcome {
  lost: ReadonlySet<string>;
  isTold: boolean;
}

export type Steps<T> = ReadonlyMap<string, T>;

export interface Played<T extends Step> {
  steps: Steps<T>;
  operations: readonly Operation<T>[];
  touched: ReadonlySet<string>;
  reliesOn: ReadonlySet<string>;
  /** Those that found no place, or would have taken along what their authors never saw. */
  homeless: ReadonlySet<Operation<T>>;
  /** Of them, those whose place is there, with the words of a co-author. */
  overtaken: ReadonlySet<Operation<T>>;
}

/** The operations in their order, each on what the ones before have left; as many as may be written together. */
export function play<T extends Step>(
  form: Form<T>,
  base: Steps<T>,
  waiting: readonly Operation<T>[],
  most = Infinity,
): Played<T> {
  let steps = base;
  const operations: Operation<T>[] = [];
  const touched = new Set<string>();
  const reliesOn = new Set<string>();
  const homeless = new Set<Operation<T>>();
  const overtaken = new Set<Operation<T>>();
  for (const operation of waiting) {
    if (operations.length && touched.size >= most) break;
    operations.push(operation);
    if ([...operation.made].some(id => base.has(id))) continue;
    operation.ids.rewind(steps);
    const draft = new Draft(steps, operation.seen);
    const answer = operation.work(draft, operation.ids);
    if (answer === OVERTAKEN) overtaken.add(operation);
    const hasPlace = answer !== false && answer !== OVERTAKEN;
    for (const id of draft.reliesOn) reliesOn.add(id);
    const { put, gone } = draft.changes;
    if (!hasPlace || !holds(form, steps, draft, operation, reliesOn)) {
      homeless.add(operation);
      continue;
    }
    for (const step of put) if (!steps.has(idOf(step))) operation.made.add(idOf(step));
    for (const id of [...put.map(idOf), ...gone]) touched.add(id);
    steps = draft.result;
  }
  return { steps, operations, touched, reliesOn, homeless, overtaken };
}

/**
 * Whether the story leads to what the operation brings, as it did on its author's screen, and still tells all but what they
 * saw go.
 */
function holds<T extends Step>(
  { startsOf, textsIn }: Form<T>,
  before: Steps<T>,
  draft: Draft<T>,
  operation: Operation<T>,
  reliesOn: Set<string>,
): boolean {
  const { put, gone } = draft.changes;
  const keysOf = (step: T | undefined) => (step ? textsIn(step).map(text => `${idOf(step)} ${text}`) : []);
  const [old, next] = [new Graph([...before.values()]), new Graph(draft.all)];
  const [reachedBefore, reachedNow] = [old.reachedFrom(startsOf(old)), next.reachedFrom(startsOf(next))];
  const reached = new Set([...reachedNow].map(idOf));
  const texts = new Set([...reachedNow].flatMap(keysOf));
  const missing = [...reachedBefore].flatMap(keysOf).filter(text => !texts.has(text));
  const bringing = put.filter(step => {
    const known = keysOf(before.get(idOf(step)));
    return keysOf(step).some(text => !known.includes(text));
  });
  // Once they are stored, it brings them no more.
  if (bringing.length) operation.texts = new Set(bringing.map(idOf));
  const isTold = bringing.every(step => reached.has(idOf(step)));
  operation.outcome ??= { lost: new Set(missing), isTold };
  // Where one way to a step ends, another one must still be there, from its beginning.
  const sure = [...startsOf(next), ...put.filter(step => reached.has(idOf(step)))];
  const lost = [...reachedBefore].map(idOf).filter(id => !reached.has(id));
  for (const id of [...lost, ...put.map(idOf), ...gone]) {
    if (lost.includes(id)) reliesOn.add(id);
    const step = before.get(id);
    for (const target of step ? nextsOf(step) : [])
      if (reached.has(target)) for (const id of wayTo(next, sure, target)) reliesOn.add(id);
  }
  const { outcome } = operation;
  return (isTold || !outcome.isTold) && missing.every(text => outcome.lost.has(text));
}

/** The shortest way to a step from any of the given ones, those two included. */
function wayTo<T extends Step>(graph: Graph<T>, from: readonly T[], wanted: string): string[] {
  const before = new Map<string, string | null>(from.map(step => [idOf(step), null]));
  // What is added while it goes on is passed, too.
  for (const id of before.keys()) {
    if (before.has(wanted)) break;
    for (const next of nextsOf(graph.find(id) ?? {})) if (!before.has(next)) before.set(next, id);
  }
  const way: string[] = [];
  for (let id: string | null | undefined = wanted; id; id = before.get(id)) way.push(id);
  return way;
}

/** Gives the same ids each time when an operation is done once more. */
export class SameIds implements IdSource {
  private readonly source: IdSource;
  readonly given: string[];
  private place = 0;
  private taken: ReadonlyMap<string, unknown> = new Map();

  constructor(source: IdSource, given: readonly string[] = []) {
    this.source = source;
    this.given = [...given];
  }

  next(): string {
    return (this.given[this.place++] ??= this.fresh());
  }

  rewind(taken: ReadonlyMap<string, unknown>): void {
    this.place = 0;
    this.taken = taken;
  }

  /** A clock that was set back may have come to this moment before: an old line would be written over. */
  private fresh(): string {
    const id = this.source.next();
    return this.taken.has(id) ? this.fresh() : id;
  }
}
