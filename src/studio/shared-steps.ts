/**
 * What several authors change at once: the items of a scene, or the nodes of a storyboard. What an author does stands on their
 * screen at once and waits here until it is stored. Where others were quicker, it is done once more, to what they have left;
 * so nobody's change takes back another one, however late it comes. Without a connection it waits, also when its author has
 * left the screen.
 *
 *     this.steps.change(draft => draft.lead(item.i, 'end'), outlook)
 */
import { computed, DestroyRef, inject, Injectable, signal, untracked } from '@angular/core';
import { Timers } from '../kit/timers';
import { Auth } from '../platform/auth';
import {
  deleteField,
  DocumentError,
  Documents,
  type CollectionPath,
  type DocumentPath,
  type Found,
  type Transaction,
} from '../platform/documents';
import { compare, freshId } from '../platform/documents/values';
import { Draft, forksBefore, type Outlook } from './draft';
import { Graph, idOf, nextsOf, type Step } from './item-graph';
import { Storing } from './model/storing';
import { authorPlace } from './places';

/** How the steps lie in their documents. */
export interface Form<T extends Step> {
  read(document: Found<object>): T;
  store(step: T): object;
  startsOf(graph: Graph<T>): readonly T[];
  /** What in it would be missed. */
  textsIn(step: T): readonly string[];
  /** Makes a step the first one, or one like all others. */
  asStart(step: T, isStart: boolean): T;
}

/** Does one thing to the steps. It answers false where the story no longer leads to the place that it is for. */
export type Work<T extends Step> = (draft: Draft<T>, ids: IdSource) => unknown;

export interface IdSource {
  next(): string;
}

interface Operation<T extends Step> {
  work: Work<T>;
  seen: Outlook<T>;
  ids: SameIds;
  /** The steps that it brings. Once they are there, it is done. */
  made: Set<string>;
  /** On its author's screen: to which of them the story led, and which texts it lost. */
  reached?: ReadonlySet<string>;
  lost?: ReadonlySet<string>;
  end(isStored: boolean): void;
}

type Steps<T> = ReadonlyMap<string, T>;

interface Played<T extends Step> {
  steps: Steps<T>;
  operations: readonly Operation<T>[];
  touched: ReadonlySet<string>;
  reliesOn: ReadonlySet<string>;
  /** Those that found no place. */
  homeless: ReadonlySet<Operation<T>>;
  /** Those that would have taken along what their authors never saw. */
  declined: ReadonlySet<Operation<T>>;
}

const FIRST_PAUSE_MS = 500;
const LONGEST_PAUSE_MS = 5_000;
/** So long the news of a write may take after its answer. */
const NEWS_MS = 3_000;
/** A hosted database writes no more than 500 documents together. */
const MOST_TOGETHER = 100;

/** Somebody has written what a change relies on. */
class Overtaken extends Error {}
/** It was stored, and only the answer was lost. */
class StoredBefore extends Error {}

@Injectable({ providedIn: 'root' })
export class SharedSteps {
  private readonly documents = inject(Documents);
  private readonly auth = inject(Auth);
  private readonly storing = inject(Storing);
  private readonly timers = new Timers();
  private readonly open = new Map<string, StepsAt<never>>();

  constructor() {
    const stop = this.documents.whenConnected(() => this.open.forEach(steps => steps.tryAgain()));
    inject(DestroyRef).onDestroy(stop);
  }

  at<T extends Step>(path: CollectionPath, form: Form<T>): StepsAt<T> {
    const name = path.join('/');
    const { documents, storing, timers } = this;
    const receipt = () => authorPlace(this.auth.user()?.uid ?? '', 'receipts', path.join('-'));
    if (!this.open.has(name))
      this.open.set(name, new StepsAt({ documents, storing, timers, path, form, receipt }) as never);
    return this.open.get(name) as unknown as StepsAt<T>;
  }
}

interface Around<T extends Step> {
  documents: Documents;
  storing: Storing;
  timers: Timers;
  path: CollectionPath;
  form: Form<T>;
  /** Where the author's last write leaves word that it was stored. */
  receipt(): DocumentPath;
}

export class StepsAt<T extends Step> {
  private readonly around: Around<T>;
  /** As the backend has told them. */
  private readonly heard = signal<Steps<T>>(new Map());
  private documents: ReadonlyMap<string, object> = new Map();
  /** Written, but not told yet. */
  private readonly written = signal<Steps<T | null>>(new Map());
  private readonly waiting = signal<readonly Operation<T>[]>([]);
  /** Read anew where what was heard is too old to write on. */
  private fresh: Steps<T> | null = null;
  private isSending = false;
  /** Sent, but nobody knows whether it has arrived. */
  private tried: { id: string; operations: readonly Operation<T>[] } | null = null;
  private pause = FIRST_PAUSE_MS;
  /** Ends the pause between two tries. */
  tryAgain = () => {};
  /** After a refusal nobody knows which one was refused. */
  private isOneByOne = false;

  private readonly stored = computed(() => laidOver(this.heard(), this.written()));
  private readonly played = computed(() => this.play(this.stored(), this.waiting()));
  readonly steps = computed(() => this.played().steps);
  readonly all = computed((): readonly T[] => [...this.steps().values()]);
  /** What waits to be stored. */
  readonly unsent = computed(() => this.played().touched);
  readonly isAllStored = computed(() => !this.waiting().length);
  /** Of these, all in which more than a link is new. */
  readonly unsentTexts = computed((): ReadonlySet<string> => {
    const [stored, steps] = [this.stored(), this.steps()];
    const isLinkOnly = (id: string) =>
      stored.has(id) && isSame({ ...stored.get(id), n: '' }, { ...steps.get(id), n: '' });
    return new Set([...this.unsent()].filter(id => !isLinkOnly(id)));
  });

  constructor(around: Around<T>) {
    this.around = around;
  }

  /** Takes all that a watch has found. What is there keeps its place, and what is new comes last. */
  hear(found: readonly Found<object>[]): void {
    const { read } = this.around.form;
    const before = untracked(this.heard);
    const changed = found.filter(({ id, data }) => this.documents.get(id) !== data);
    this.documents = new Map(found.map(({ id, data }) => [id, data]));
    const kept = [...before].filter(([id]) => this.documents.has(id));
    const told = new Set(changed.map(({ id }) => id));
    this.written.update(
      written => new Map([...written].filter(([id]) => !told.has(id) && before.has(id) === this.documents.has(id))),
    );
    this.heard.set(new Map([...kept, ...changed.map(document => [document.id, read(document)] as const)]));
    this.fresh = null;
    this.tryAgain();
  }

  /** Answers whether it was stored. Until then it waits, however long that takes. */
  change(work: Work<T>, seen: Omit<Outlook<T>, 'steps'>, ids: IdSource): Promise<boolean> {
    const steps = untracked(this.steps);
    return new Promise(resolve => {
      const operation = {
        work,
        seen: { ...seen, steps },
        ids: new SameIds(ids),
        made: new Set<string>(),
        end: resolve,
      };
      this.waiting.update(waiting => [...waiting, operation]);
      untracked(() => {
        this.played();
        void this.send();
      });
    });
  }

  private async send(): Promise<void> {
    if (this.isSending) return;
    this.isSending = true;
    while (this.waiting().length) {
      try {
        await this.sendNext();
        this.pause = FIRST_PAUSE_MS;
      } catch (error) {
        if (error instanceof StoredBefore) this.end(this.tried!.operations, () => true);
        if (error instanceof StoredBefore) this.tried = null;
        if (error instanceof Overtaken || error instanceof StoredBefore) await this.readAnew();
        else if (isPassing(error)) await this.rest();
        else this.refuse(error);
      }
    }
    this.isSending = false;
  }

  private async sendNext(): Promise<void> {
    if (this.tried) await this.checkReceipt(path => this.around.documents.get(path));
    const base = this.fresh ?? untracked(this.stored);
    const waiting = untracked(this.waiting);
    const played = this.play(base, this.isOneByOne ? waiting.slice(0, 1) : waiting, MOST_TOGETHER);
    const { operations, homeless, declined } = played;
    // Before anything comes back to its author, we look whether its place has really gone.
    if ((homeless.size || declined.size) && !this.fresh) throw new Overtaken();
    const ids = [...played.touched].filter(id => !isSame(base.get(id), played.steps.get(id)));
    if (ids.length) await this.write(base, played, ids);
    this.isOneByOne = false;
    this.note(played, ids);
    this.end(operations, operation => !homeless.has(operation));
    if (homeless.size) this.around.storing.tellHomeless();
    if (this.startsOf(base).length) return;
    const [start] = this.startsOf(played.steps);
    if (start) await this.joinStarts(idOf(start));
  }

  private async write(
    base: Steps<T>,
    { steps, reliesOn, operations }: Played<T>,
    ids: readonly string[],
  ): Promise<void> {
    const { documents, path, form } = this.around;
    const receipt = this.around.receipt();
    const before = !!this.tried;
    const own = { id: freshId(), operations };
    const read = [...new Set([...reliesOn, ...ids])];
    const check = async ({ get }: Transaction, id: string) => {
      const data = await get<object>([...path, id]);
      if (!isSame(data ? form.read({ id, data }) : undefined, base.get(id))) throw new Overtaken();
    };
    await documents.transaction(async transaction => {
      if (before) await this.checkReceipt(path => transaction.get(path));
      await Promise.all(read.map(id => check(transaction, id)));
      this.tried = own;
      transaction.set(receipt, { id: own.id });
      for (const id of ids) {
        const [before, after] = [base.get(id), steps.get(id)];
        const place = [...path, id];
        if (!after) transaction.delete(place);
        else if (before) transaction.update(place, difference(form.store(before), form.store(after)));
        else transaction.set(place, form.store(after));
      }
    });
    this.tried = null;
  }

  private async checkReceipt(get: (path: DocumentPath) => Promise<{ id: string } | null>): Promise<void> {
    const last = await get(this.around.receipt());
    if (last && last.id === this.tried?.id) throw new StoredBefore();
  }

  /** The operations in their order, each on what the ones before have left; as many as may be written together. */
  private play(base: Steps<T>, waiting: readonly Operation<T>[], most = Infinity): Played<T> {
    let steps = base;
    const operations: Operation<T>[] = [];
    const touched = new Set<string>();
    const reliesOn = new Set<string>();
    const homeless = new Set<Operation<T>>();
    const declined = new Set<Operation<T>>();
    for (const operation of waiting) {
      if (operations.length && touched.size >= most) break;
      operations.push(operation);
      if ([...operation.made].some(id => base.has(id))) continue;
      operation.ids.rewind(steps);
      const draft = new Draft(steps, operation.seen);
      const hasPlace = operation.work(draft, operation.ids) !== false;
      for (const id of draft.reliesOn) reliesOn.add(id);
      const { put, gone } = draft.changes;
      const outcome = hasPlace ? this.judge(steps, draft, operation, reliesOn) : 'homeless';
      if (outcome === 'homeless') homeless.add(operation);
      if (outcome === 'declined') declined.add(operation);
      if (outcome !== 'done') continue;
      for (const step of put) if (!steps.has(idOf(step))) operation.made.add(idOf(step));
      for (const id of [...put.map(idOf), ...gone]) touched.add(id);
      steps = draft.result;
    }
    return { steps, operations, touched, reliesOn, homeless, declined };
  }

  /** The story leads to all to which it led, but for what the author took away on their own screen. */
  private judge(
    before: Steps<T>,
    draft: Draft<T>,
    operation: Operation<T>,
    reliesOn: Set<string>,
  ): 'done' | 'homeless' | 'declined' {
    const { put, gone } = draft.changes;
    const { startsOf, textsIn } = this.around.form;
    const [old, next] = [new Graph([...before.values()]), new Graph(draft.all)];
    const starts = startsOf(next);
    const [reachedBefore, reachedNow] = [old.reachedFrom(startsOf(old)), next.reachedFrom(starts)];
    const reached = new Set([...reachedNow].map(idOf));
    const lost = [...reachedBefore].map(idOf).filter(id => !reached.has(id));
    const texts = new Set([...reachedNow].flatMap(textsIn));
    const missing = [...reachedBefore].flatMap(textsIn).filter(id => !texts.has(id));
    const made = put.map(idOf).filter(id => !before.has(id));
    operation.reached ??= new Set(made.filter(id => reached.has(id)));
    operation.lost ??= new Set(missing);
    for (const id of made) for (const fork of forksBefore(next, starts, id)) if (before.has(fork)) reliesOn.add(fork);
    // Where one way to a step ends, another one must still be there.
    for (const id of [...lost, ...put.map(idOf), ...gone]) {
      if (lost.includes(id)) reliesOn.add(id);
      const step = before.get(id);
      for (const target of step ? nextsOf(step) : [])
        if (reached.has(target)) for (const link of next.linksTo(target)) reliesOn.add(idOf(link.step));
    }
    if (made.some(id => operation.reached!.has(id) && !reached.has(id))) return 'homeless';
    return missing.every(id => operation.lost!.has(id)) ? 'done' : 'declined';
  }

  private startsOf(steps: Steps<T>): readonly T[] {
    return this.around.form.startsOf(new Graph([...steps.values()]));
  }

  /** Two authors may have begun in the same moment: one beginning goes on where the other one ends. */
  private async joinStarts(id: string): Promise<void> {
    await this.readAnew();
    if (!this.fresh || this.startsOf(this.fresh).length < 2) return;
    const { form } = this.around;
    const join: Work<T> = draft => {
      const own = draft.find(id);
      const starts = this.startsOf(draft.result);
      const other = starts.find(step => idOf(step) !== id);
      if (!own || !other || !starts.includes(own)) return;
      const last = new Graph(draft.all).shownPath(other).at(-1)!;
      draft.put(form.asStart(own, false));
      draft.lead(idOf(last), id);
    };
    void this.change(join, { shownOf: step => step.o?.find(({ i }) => i === step.chs) }, { next: () => '' });
  }

  private async readAnew(): Promise<void> {
    const { documents, path, form } = this.around;
    try {
      const found = await documents.list<object>(path);
      this.fresh = new Map(found.map(document => [document.id, form.read(document)]));
    } catch (error) {
      if (isPassing(error)) await this.rest();
      else this.refuse(error);
    }
  }

  /** What is written stands on the screen until the watch tells of it. */
  private note({ steps }: Played<T>, ids: readonly string[]): void {
    if (this.fresh) this.fresh = steps;
    const heard = untracked(this.heard);
    const untold = ids.filter(id => !isSame(heard.get(id), steps.get(id)));
    if (!untold.length) return;
    const written = new Map(untold.map(id => [id, steps.get(id) ?? null]));
    this.written.update(others => new Map([...others, ...written]));
    const forget = () => this.written.update(all => new Map([...all].filter(([id, step]) => written.get(id) !== step)));
    this.around.timers.later(forget, NEWS_MS);
  }

  private end(operations: readonly Operation<T>[], isStored: (operation: Operation<T>) => boolean): void {
    this.waiting.update(waiting => waiting.filter(operation => !operations.includes(operation)));
    for (const operation of operations) operation.end(isStored(operation));
  }

  private refuse(error: unknown): void {
    if (!this.isOneByOne && untracked(this.waiting).length > 1) return void (this.isOneByOne = true);
    this.isOneByOne = false;
    this.tried = null;
    void this.around.storing.store(() => Promise.reject(error));
    this.end(untracked(this.waiting).slice(0, 1), () => false);
  }

  /** Until the next try, or until there is news: then the line is back. */
  private rest(): Promise<void> {
    return new Promise(resolve => {
      this.tryAgain = resolve;
      this.around.timers.later(resolve, this.pause);
      this.pause = Math.min(this.pause * 2, LONGEST_PAUSE_MS);
    });
  }
}

/** Gives the same ids each time when an operation is done once more. */
class SameIds implements IdSource {
  private readonly source: IdSource;
  private given: string[] = [];
  private place = 0;
  private taken: ReadonlyMap<string, unknown> = new Map();

  constructor(source: IdSource) {
    this.source = source;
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

/** What passes by itself: no connection, a crowd, or a backend that asks for patience. */
const isPassing = (error: unknown) =>
  error instanceof DocumentError && ['unavailable', 'aborted', 'resource-exhausted'].includes(error.code);

const isSame = (one: object | undefined, other: object | undefined) =>
  one === other || compare(withoutGaps(one), withoutGaps(other)) === 0;

/** No document keeps a field without a value. */
const withoutGaps = (step: object | undefined) => step && JSON.parse(JSON.stringify(step));

function laidOver<T>(heard: Steps<T>, written: Steps<T | null>): Steps<T> {
  if (!written.size) return heard;
  const steps = new Map(heard);
  for (const [id, step] of written) {
    if (step) steps.set(id, step);
    else steps.delete(id);
  }
  return steps;
}

/** The fields that differ. */
function difference(before: object, after: object): object {
  const [old, next] = [before, after] as Record<string, unknown>[];
  const names = [...new Set([...Object.keys(old), ...Object.keys(next)])];
  const changed = names.filter(name => compare(old[name], next[name]) !== 0);
  return Object.fromEntries(changed.map(name => [name, next[name] === undefined ? deleteField() : next[name]]));
}
