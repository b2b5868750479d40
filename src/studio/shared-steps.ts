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
import { isSame, KnownSteps } from './known-steps';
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
import { UnsentLines } from './unsent-lines';
import { StoredChanges } from './stored-changes';
import { UnsentChanges } from './unsent-changes';

export type { Form, IdSource, Works };

const FIRST_PAUSE_MS = 500;
const LONGEST_PAUSE_MS = 5_000;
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
  private readonly unsentLines = inject(UnsentLines);
  private readonly timers = new Timers();
  private readonly open = new Map<string, StepsAt<never, never>>();

  constructor() {
    const stop = this.documents.whenConnected(() => this.open.forEach(steps => steps.tryAgain()));
    inject(DestroyRef).onDestroy(stop);
  }

  at<T extends Step, W extends Works<T>>(path: CollectionPath, form: Form<T, W>): StepsAt<T, W> {
    const name = path.join('/');
    const { documents, storing, unsent, unsentLines, timers } = this;
    const uid = () => this.auth.user()?.uid ?? '';
    if (!this.open.has(name))
      this.open.set(name, new StepsAt({ documents, storing, unsent, unsentLines, timers, path, form, uid }) as never);
    return this.open.get(name) as unknown as StepsAt<T, W>;
  }
}

interface Around<T extends Step, W extends Works<T>> {
  documents: Documents;
  storing: Storing;
  unsent: UnsentChanges;
  unsentLines: UnsentLines;
  timers: Timers;
  path: CollectionPath;
  form: Form<T, W>;
  uid(): string;
}

/** What the author looks at while they change something. */
interface Sight {
  shown: Shown;
  /** What they have typed for it comes back to them where it finds no place. */
  typed?: string;
  /**
   * Such as "shore/t", spelt like the end of its input's `place`, as a closed field forgets its old words by it. It stays there
   * until it is stored, and beside what a co-author has written meanwhile.
   */
  field?: string;
  /** What stands there, if it is not to come back. */
  text?: string;
}

/**
 * A change waits (`waiting`), is written together with others (`send`), and is certain once the story leads to it (`stored`).
 * Then it ends; one that finds no place ends, too, and gives its text back.
 */
export class StepsAt<T extends Step, W extends Works<T> = Works<T>> {
  private readonly around: Around<T, W>;
  /** Under which its changes and texts lie on the phone. */
  readonly place: string;

  private readonly known: KnownSteps<T>;
  private readonly waiting = signal<readonly Operation<T>[]>([]);
  private readonly stored: StoredChanges<T>;

  /** What an earlier app has left to do waits first. That begins once the steps are there. */
  private begun: Promise<void> | null = null;
  private isSending = false;
  private readonly pauses: Pauses;
  /** The last write, while nobody knows whether it has arrived. */
  private tried: { id: string; operations: readonly Operation<T>[] } | null = null;
  /** After a refusal nobody knows which one was refused. */
  private isOneByOne = false;

  private readonly played = computed(() => play(this.around.form, this.known.steps(), this.waiting()));
  readonly steps = computed(() => this.played().steps);
  readonly all = computed((): readonly T[] => [...this.steps().values()]);
  /** What fields show beneath the texts that they have still to store. */
  readonly beneathFields = computed(() => this.without(({ field }) => !!field));
  /** What waits to be stored. */
  readonly unsent = computed(() => this.played().touched);
  /** What is different here from what the watch has told: it waits to be stored, or the news of it are still on their way. */
  readonly untold = computed((): ReadonlySet<string> => new Set([...this.known.untold(), ...this.unsent()]));
  readonly isAllStored = computed(() => !this.waiting().length);
  /** Of what waits, all in which more than a link is new. */
  readonly unsentTexts = computed((): ReadonlySet<string> => {
    const [stored, steps] = [this.known.steps(), this.steps()];
    const isLinkOnly = (id: string) =>
      stored.has(id) && isSame({ ...stored.get(id), n: '' }, { ...steps.get(id), n: '' });
    return new Set([...this.unsent()].filter(id => !isLinkOnly(id)));
  });

  constructor(around: Around<T, W>) {
    const { form, timers, path } = around;
    this.around = around;
    this.place = path.join('/');
    this.known = new KnownSteps(around);
    this.pauses = new Pauses(timers);
    const tell = (operations: readonly Operation<T>[], isTold: boolean) => this.end(operations, isTold);
    this.stored = new StoredChanges({ known: this.known, form, timers, tell });
  }

  /** Takes all that a watch has found. */
  hear(found: readonly Found<object>[]): void {
    this.known.hear(found);
    this.stored.hear();
    this.tryAgain();
    this.begun ??= this.recall();
    void this.send();
  }

  /** There is news: the line may be back. */
  tryAgain(): void {
    this.pauses.end();
  }

  /** The same for one field: what waits from others may have become its text. */
  beneath = (field: string): Steps<T> => this.without(other => other.field === field);

  /** Where an earlier text from a field still waits, the next one follows it. */
  replaced = (field: string, read: string, textIn: (steps: Steps<T>) => string): string =>
    untracked(() => (textIn(this.beneath(field)) === read ? textIn(this.steps()) : read));

  private without(isLeftOut: (operation: Operation<T>) => boolean): Steps<T> {
    const others = this.waiting().filter(operation => !isLeftOut(operation));
    return play(this.around.form, this.known.steps(), others).steps;
  }

  /** Answers whether it was stored. Until then it waits, however long that takes. */
  change<K extends keyof W & string>(
    work: K,
    details: Parameters<W[K]>[1],
    { shown, typed, field, text }: Sight = { shown: {} },
  ): Promise<boolean> {
    const { form, unsent, unsentLines, uid } = this.around;
    const { place } = this;
    const steps = untracked(this.steps);
    return new Promise(resolve => {
      // What can come back must not be there twice. An earlier one would be replaced by those that follow it.
      const last = field && typed !== undefined && untracked(this.waiting).findLast(other => other.field === field);
      if (last && last.isLeftOver && last.typed === typed)
        return void Object.assign(last, { end: resolve, isLeftOver: false });
      const operation: Operation<T> = {
        work: (draft, ids) => form.works[work](draft, details as never, ids),
        seen: { steps, shown },
        ids: new SameIds(form.ids),
        made: new Set(),
        texts: new Set(),
        ...{ typed, field },
        end: resolve,
      };
      this.add(operation);
      const { ids, made, texts, outcome } = operation;
      const saw = [...steps.values()].map(step => (forks(step) ? step : idOf(step)));
      const done = { work, details, shown, saw, typed, field, text, ids: ids.given, made, texts, outcome };
      operation.key = unsent.keep({ place, uid: uid(), ...done });
      // What had come back is on its way again.
      if (typed && !field && untracked(() => unsentLines.at(place)) === typed) void unsentLines.keep(place, '');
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
    const { form, unsent, uid } = this.around;
    // Without a store there is nothing left over.
    const kept = await unsent.recall(this.place, uid()).catch(() => []);
    const operations = kept.map(
      ({ key, work, details, shown, saw, typed, field, ids, made, texts, outcome }): Operation<T> => {
        const steps = saw.map(step => (typeof step === 'string' ? { i: step } : step) as T);
        return {
          work: (draft, source) => form.works[work](draft, details as never, source),
          seen: { steps: new Map(steps.map(step => [idOf(step), step])), shown },
          ids: new SameIds(form.ids, ids),
          ...{ key, made: new Set(made), texts, outcome, typed, field },
          isLeftOver: true,
          end: () => {},
        };
      },
    );
    const id = kept.findLast(({ receipt }) => receipt)?.receipt;
    if (id) this.tried = { id, operations: operations.filter((_, n) => kept[n].receipt === id) };
    this.waiting.update(waiting => [...operations, ...waiting]);
  }

  private async send(): Promise<void> {
    if (this.isSending || !this.begun) return;
    this.isSending = true;
    await this.begun;
    while (this.waiting().length) {
      try {
        await this.sendNext();
        this.pauses.restart();
      } catch (error) {
        if (isPassing(error)) await this.pauses.pause();
        else if (error instanceof Overtaken) this.known.outdate();
        else if (error instanceof StoredBefore) this.takeAsStored();
        else this.refuse(error);
      }
    }
    this.isSending = false;
  }

  private async sendNext(): Promise<void> {
    const { documents, form } = this.around;
    if (this.tried) await this.checkReceipt(path => documents.get(path));
    const base = await this.known.newest();
    const waiting = untracked(this.waiting);
    const played = play(form, base, this.isOneByOne ? waiting.slice(0, 1) : waiting, MOST_TOGETHER);
    const { steps, touched, operations, homeless, overtaken } = played;
    // Before anything comes back to its author, we look whether its place has really gone.
    if (homeless.size && !this.known.isRead) throw new Overtaken();
    const ids = [...touched].filter(id => !isSame(base.get(id), steps.get(id)));
    if (ids.length) await this.write(base, played, ids);
    this.isOneByOne = false;
    this.known.note(steps, ids);
    this.confirm(operations.filter(operation => !homeless.has(operation)));
    this.waiting.update(waiting => waiting.filter(operation => !homeless.has(operation)));
    this.end([...homeless], false, overtaken);
    const [start] = this.startsOf(steps);
    if (start && !this.startsOf(base).length) this.joinStarts(idOf(start));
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

  private takeAsStored(): void {
    const { operations } = this.tried!;
    this.tried = null;
    this.confirm(operations);
    this.known.outdate();
  }

  private confirm(operations: readonly Operation<T>[]): void {
    this.waiting.update(waiting => waiting.filter(operation => !operations.includes(operation)));
    this.stored.add(operations);
  }

  private refuse(error: unknown): void {
    const [first, ...others] = untracked(this.waiting);
    if (!this.isOneByOne && others.length) return void (this.isOneByOne = true);
    this.isOneByOne = false;
    this.tried = null;
    void this.around.storing.store(() => Promise.reject(error));
    this.waiting.set(others);
    void this.forget(first, false);
  }

  /** The author hears where what they bring has found no place, or one that a co-author has taken. */
  private end(operations: readonly Operation<T>[], isStored: boolean, overtaken: Played<T>['overtaken'] = NONE): void {
    for (const operation of operations) void this.forget(operation, isStored, !overtaken.has(operation));
    if (isStored) return;
    const missed = operations.filter(({ texts, typed }) => texts.size || typed);
    const whyOf = (operation: Operation<T>) =>
      !overtaken.has(operation) ? 'deleted' : operation.field ? 'changedBesideComments' : 'changed';
    for (const why of new Set(missed.map(whyOf))) this.around.storing.tellHomeless(why);
  }

  /** Not before its text is safe in another place. */
  private async forget(operation: Operation<T>, isStored: boolean, isGone = false): Promise<void> {
    const { key, typed, field, isLeftOver, end } = operation;
    const comesBack = !!typed && !isStored && (isGone || !field);
    if (comesBack) await this.around.unsentLines.leave(this.place, typed);
    end(isStored);
    if (key) this.around.unsent.forget(key, isLeftOver && (isStored || comesBack));
  }

  private startsOf(steps: Steps<T>): readonly T[] {
    return this.around.form.startsOf(new Graph([...steps.values()]));
  }

  /** Two authors may have begun in the same moment: one beginning goes on where the other one ends. */
  private joinStarts(id: string): void {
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
    // Only a look at what is stored tells.
    this.known.outdate();
    const seen = { steps: untracked(this.steps), shown: {} };
    this.add({ work: join, seen, ids: new SameIds(form.ids), made: new Set(), texts: new Set(), end: () => {} });
  }
}

const NONE: ReadonlySet<never> = new Set();

/** Between two tries, each longer than the last one. */
class Pauses {
  private readonly timers: Timers;
  private nextMs = FIRST_PAUSE_MS;
  end = () => {};

  constructor(timers: Timers) {
    this.timers = timers;
  }

  pause(): Promise<void> {
    return new Promise(resolve => {
      this.end = resolve;
      this.timers.later(resolve, this.nextMs);
      this.nextMs = Math.min(this.nextMs * 2, LONGEST_PAUSE_MS);
    });
  }

  restart(): void {
    this.nextMs = FIRST_PAUSE_MS;
  }
}

/** What passes by itself: no connection, a crowd, or a backend that asks for patience. */
const isPassing = (error: unknown) =>
  error instanceof DocumentError && ['unavailable', 'aborted', 'resource-exhausted'].includes(error.code);

/** The fields that differ. */
function difference(before: object, after: object): object {
  const [old, next] = [before, after] as Record<string, unknown>[];
  const names = [...new Set([...Object.keys(old), ...Object.keys(next)])];
  const changed = names.filter(name => compare(old[name], next[name]) !== 0);
  return Object.fromEntries(changed.map(name => [name, next[name] === undefined ? deleteField() : next[name]]));
}
