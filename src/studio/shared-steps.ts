/**
 * What several authors change at once: the items of a scene, or the nodes of a storyboard. What an author does stands on their
 * screen at once and waits here until it is stored. Where others were quicker, it is done once more, to what they have left;
 * so nobody's change takes back another one, however late it comes. Without a connection it waits, also when its author has
 * left the screen or closed the app.
 *
 *     this.steps.change('part', { i: item.i }, { shown })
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
import { forks, Graph, idOf, type Shown, type Step } from './item-graph';
import { Storing } from './model/storing';
import {
  play,
  SameIds,
  type Form,
  type IdSource,
  type Operation,
  type Played,
  type Steps,
  type Work,
  type Works,
} from './operations';
import { authorPlace } from './places';
import { ReturnedTexts, type Returned } from './returned-texts';
import { UnsentChanges } from './unsent-changes';

export type { Form, IdSource, Works };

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
  private readonly unsent = inject(UnsentChanges);
  private readonly returned = inject(ReturnedTexts);
  private readonly timers = new Timers();
  private readonly open = new Map<string, StepsAt<never, never>>();

  constructor() {
    const stop = this.documents.whenConnected(() => this.open.forEach(steps => steps.tryAgain()));
    inject(DestroyRef).onDestroy(stop);
  }

  at<T extends Step, W extends Works<T>>(path: CollectionPath, form: Form<T, W>): StepsAt<T, W> {
    const name = path.join('/');
    const { documents, storing, unsent, returned, timers } = this;
    const uid = () => this.auth.user()?.uid ?? '';
    if (!this.open.has(name))
      this.open.set(name, new StepsAt({ documents, storing, unsent, returned, timers, path, form, uid }) as never);
    return this.open.get(name) as unknown as StepsAt<T, W>;
  }
}

interface Around<T extends Step, W extends Works<T>> {
  documents: Documents;
  storing: Storing;
  unsent: UnsentChanges;
  returned: ReturnedTexts;
  timers: Timers;
  path: CollectionPath;
  form: Form<T, W>;
  uid(): string;
}

/** What the author looks at while they change something. */
interface Sight {
  shown: Shown;
  /** What they have typed for it comes back to them where the app was closed meanwhile, and it finds no place any more. */
  typed?: Returned;
}

export class StepsAt<T extends Step, W extends Works<T> = Works<T>> {
  private readonly around: Around<T, W>;
  /** As the backend has told them. */
  private readonly heard = signal<Steps<T>>(new Map());
  private documents: ReadonlyMap<string, object> = new Map();
  private hasHeard = false;
  /** It has heard how the steps are, and knows what an earlier app has left to do. */
  private isReady = false;
  /** Written, but not told yet. */
  private readonly written = signal<Steps<T | null>>(new Map());
  private readonly waiting = signal<readonly Operation<T>[]>([]);
  /** Read anew where what was heard is too old to write on. */
  private fresh: Steps<T> | null = null;
  private isSending = false;
  /** Sent, but nobody knows whether it has arrived. */
  private tried: { id: string; operations: readonly Operation<T>[] } | null = null;
  /** Stored, but what led there may have gone in the same moment. */
  private unsure: readonly Operation<T>[] = [];
  private pause = FIRST_PAUSE_MS;
  /** Ends the pause between two tries. */
  tryAgain = () => {};
  /** After a refusal nobody knows which one was refused. */
  private isOneByOne = false;

  private readonly stored = computed(() => laidOver(this.heard(), this.written()));
  private readonly played = computed(() => play(this.around.form, this.stored(), this.waiting()));
  readonly steps = computed(() => this.played().steps);
  readonly all = computed((): readonly T[] => [...this.steps().values()]);
  /** What waits to be stored. */
  readonly unsent = computed(() => this.played().touched);
  /** What is different here from what the watch has told: it waits to be stored, or the news of it are still on their way. */
  readonly untold = computed((): ReadonlySet<string> => new Set([...this.written().keys(), ...this.unsent()]));
  readonly isAllStored = computed(() => !this.waiting().length);
  /** Of these, all in which more than a link is new. */
  readonly unsentTexts = computed((): ReadonlySet<string> => {
    const [stored, steps] = [this.stored(), this.steps()];
    const isLinkOnly = (id: string) =>
      stored.has(id) && isSame({ ...stored.get(id), n: '' }, { ...steps.get(id), n: '' });
    return new Set([...this.unsent()].filter(id => !isLinkOnly(id)));
  });

  constructor(around: Around<T, W>) {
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
    this.lookAfterHeard();
    this.tryAgain();
    if (this.hasHeard) return;
    this.hasHeard = true;
    void this.recall();
  }

  /** Answers whether it was stored. Until then it waits, however long that takes. */
  change<K extends keyof W & string>(
    work: K,
    details: Parameters<W[K]>[1],
    { shown, typed }: Sight = { shown: {} },
  ): Promise<boolean> {
    const { form, unsent, uid, path } = this.around;
    const steps = untracked(this.steps);
    return new Promise(resolve => {
      const operation: Operation<T> = {
        work: (draft, ids) => form.works[work](draft, details as never, ids),
        seen: { steps, shown },
        ids: new SameIds(form.ids),
        made: new Set(),
        texts: new Set(),
        end: resolve,
      };
      this.add(operation);
      const { ids, made, texts, outcome } = operation;
      const saw = [...steps.values()].map(step => (forks(step) ? step : idOf(step)));
      const done = { work, details, shown, saw, typed, ids: ids.given, made, texts, outcome };
      operation.key = unsent.keep({ place: path.join('/'), uid: uid(), ...done });
      void this.send();
    });
  }

  /** Does it here at once, so that it knows what it does on its author's screen. */
  private add(operation: Operation<T>): void {
    this.waiting.update(waiting => [...waiting, operation]);
    untracked(this.played);
  }

  /** Goes on with what the app was closed on. */
  private async recall(): Promise<void> {
    const { form, unsent, returned, uid, path } = this.around;
    // Without a store there is nothing left over.
    const kept = await unsent.recall(path.join('/'), uid()).catch(() => []);
    const operations = kept.map(
      ({ key, work, details, shown, saw, typed, ids, made, texts, outcome }): Operation<T> => {
        const steps = saw.map(step => (typeof step === 'string' ? { i: step } : step) as T);
        return {
          work: (draft, source) => form.works[work](draft, details as never, source),
          seen: { steps: new Map(steps.map(step => [idOf(step), step])), shown },
          ids: new SameIds(form.ids, ids),
          ...{ key, made: new Set(made), texts, outcome },
          end: isStored => {
            if (!isStored && typed) returned.leave(typed);
          },
        };
      },
    );
    const id = kept.findLast(({ receipt }) => receipt)?.receipt;
    if (id) this.tried = { id, operations: operations.filter((_, n) => kept[n].receipt === id) };
    this.waiting.update(waiting => [...operations, ...waiting]);
    this.isReady = true;
    void this.send();
  }

  private async send(): Promise<void> {
    if (this.isSending || !this.isReady) return;
    this.isSending = true;
    while (this.waiting().length) {
      try {
        await this.sendNext();
        this.pause = FIRST_PAUSE_MS;
      } catch (error) {
        if (error instanceof StoredBefore) this.confirm(this.tried!.operations);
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
    const played = play(this.around.form, base, this.isOneByOne ? waiting.slice(0, 1) : waiting, MOST_TOGETHER);
    const { operations, homeless } = played;
    // Before anything comes back to its author, we look whether its place has really gone.
    if (homeless.size && !this.fresh) throw new Overtaken();
    const ids = [...played.touched].filter(id => !isSame(base.get(id), played.steps.get(id)));
    if (ids.length) await this.write(base, played, ids);
    this.isOneByOne = false;
    this.note(played, ids);
    this.confirm(operations.filter(operation => !homeless.has(operation)));
    this.turnAway([...homeless]);
    if (this.startsOf(base).length) return;
    const [start] = this.startsOf(played.steps);
    if (start) await this.joinStarts(idOf(start));
  }

  private async write(
    base: Steps<T>,
    { steps, reliesOn, operations, homeless }: Played<T>,
    ids: readonly string[],
  ): Promise<void> {
    const { documents, path, form, unsent } = this.around;
    const receipt = this.receipt();
    const before = !!this.tried;
    const own = { id: freshId(), operations: operations.filter(operation => !homeless.has(operation)) };
    const read = [...new Set([...reliesOn, ...ids])];
    const check = async ({ get }: Transaction, id: string) => {
      const data = await get<object>([...path, id]);
      if (!isSame(data ? form.read({ id, data }) : undefined, base.get(id))) throw new Overtaken();
    };
    await documents.transaction(async transaction => {
      if (before) await this.checkReceipt(path => transaction.get(path));
      await Promise.all(read.map(id => check(transaction, id)));
      this.tried = own;
      const keys = own.operations.flatMap(({ key }) => key ?? []);
      unsent.noteReceipt(keys, own.id);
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
    const last = await get(this.receipt());
    if (last && last.id === this.tried?.id) throw new StoredBefore();
  }

  /** Where the author's last write leaves word that it was stored. */
  private receipt(): DocumentPath {
    return authorPlace(this.around.uid(), 'receipts', this.around.path.join('-'));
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
    const seen = { steps: untracked(this.steps), shown: {} };
    this.add({ work: join, seen, ids: new SameIds(form.ids), made: new Set(), texts: new Set(), end: () => {} });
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

  /**
   * They are stored. But while they were under way, somebody may have taken away what led there: that tells only the news of
   * the write, or another look at the steps where no news come.
   */
  private confirm(operations: readonly Operation<T>[]): void {
    this.waiting.update(waiting => waiting.filter(operation => !operations.includes(operation)));
    const isSure = ({ texts, outcome }: Operation<T>) => !texts.size || !outcome?.isTold;
    for (const operation of operations) if (isSure(operation)) this.end(operation, true);
    const unsure = operations.filter(operation => !isSure(operation));
    if (!unsure.length) return;
    this.unsure = [...this.unsure, ...unsure];
    // The news may have been quicker than the answer.
    this.lookAfterHeard();
    this.around.timers.later(async () => {
      if (!unsure.some(operation => this.unsure.includes(operation))) return;
      await this.readAnew();
      this.lookAfter(unsure, this.fresh ?? untracked(this.stored));
    }, NEWS_MS);
  }

  private lookAfterHeard(): void {
    const written = untracked(this.written);
    const isHeard = ({ texts }: Operation<T>) => ![...texts].some(id => written.has(id));
    this.lookAfter(this.unsure.filter(isHeard), untracked(this.stored));
  }

  private lookAfter(operations: readonly Operation<T>[], steps: Steps<T>): void {
    const open = operations.filter(operation => this.unsure.includes(operation));
    if (!open.length) return;
    this.unsure = this.unsure.filter(operation => !open.includes(operation));
    const graph = new Graph([...steps.values()]);
    const reached = new Set([...graph.reachedFrom(this.around.form.startsOf(graph))].map(idOf));
    const isLost = ({ texts }: Operation<T>) => [...texts].some(id => steps.has(id) && !reached.has(id));
    for (const operation of open) if (!isLost(operation)) this.end(operation, true);
    this.turnAway(open.filter(isLost));
  }

  /** What they bring goes back to its author. */
  private turnAway(operations: readonly Operation<T>[]): void {
    this.waiting.update(waiting => waiting.filter(operation => !operations.includes(operation)));
    for (const operation of operations) this.end(operation, false);
    if (operations.some(({ texts }) => texts.size)) this.around.storing.tellHomeless();
  }

  private refuse(error: unknown): void {
    if (!this.isOneByOne && untracked(this.waiting).length > 1) return void (this.isOneByOne = true);
    this.isOneByOne = false;
    this.tried = null;
    void this.around.storing.store(() => Promise.reject(error));
    const [refused] = untracked(this.waiting);
    this.waiting.update(waiting => waiting.slice(1));
    if (refused) this.end(refused, false);
  }

  private end(operation: Operation<T>, isStored: boolean): void {
    if (operation.key) this.around.unsent.forget(operation.key);
    operation.end(isStored);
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
