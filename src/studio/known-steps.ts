/** The steps as they are stored, as far as this phone knows: from a watch, from what it has written, or read anew. */
import { computed, signal, untracked } from '@angular/core';
import type { Timers } from '../kit/timers';
import type { CollectionPath, Documents, Found } from '../platform/documents';
import { compare } from '../platform/documents/values';
import type { Step } from './item-graph';
import type { Steps } from './operations';

/** So long the news of a write may take after its answer. */
export const NEWS_MS = 3_000;

interface Source<T extends Step> {
  documents: Documents;
  timers: Timers;
  path: CollectionPath;
  form: { read(document: Found<object>): T };
}

export class KnownSteps<T extends Step> {
  private readonly source: Source<T>;
  private readonly heard = signal<Steps<T>>(new Map());
  private found: ReadonlyMap<string, object> = new Map();
  /** Written here, but not told yet. */
  private readonly written = signal<Steps<T | null>>(new Map());
  /** Read anew, and more than what was heard since. */
  private fresh: Steps<T> | null = null;
  /** Somebody has written what nobody has told yet. */
  private isOutdated = false;

  readonly steps = computed(() => laidOver(this.heard(), this.written()));
  readonly untold = computed((): ReadonlySet<string> => new Set(this.written().keys()));

  constructor(source: Source<T>) {
    this.source = source;
  }

  /** Takes all that a watch has found. What is there keeps its place, and what is new comes last. */
  hear(found: readonly Found<object>[]): void {
    const { read } = this.source.form;
    const before = untracked(this.heard);
    const changed = found.filter(({ id, data }) => this.found.get(id) !== data);
    this.found = new Map(found.map(({ id, data }) => [id, data]));
    const kept = [...before].filter(([id]) => this.found.has(id));
    const told = new Set(changed.map(({ id }) => id));
    this.written.update(
      written => new Map([...written].filter(([id]) => !told.has(id) && before.has(id) === this.found.has(id))),
    );
    this.heard.set(new Map([...kept, ...changed.map(document => [document.id, read(document)] as const)]));
    this.fresh = null;
  }

  /** What the next write builds on. */
  async newest(): Promise<Steps<T>> {
    if (this.isOutdated) await this.readAnew();
    return this.fresh ?? untracked(this.steps);
  }

  /** Whether that was read, and not only heard. */
  get isRead(): boolean {
    return !!this.fresh;
  }

  outdate(): void {
    this.isOutdated = true;
  }

  /** What was written stands on the screen until the watch tells of it. */
  note(steps: Steps<T>, ids: readonly string[]): void {
    if (this.fresh) this.fresh = steps;
    const heard = untracked(this.heard);
    const untold = ids.filter(id => !isSame(heard.get(id), steps.get(id)));
    if (!untold.length) return;
    const written = new Map(untold.map(id => [id, steps.get(id) ?? null]));
    this.written.update(others => new Map([...others, ...written]));
    const forget = () => this.written.update(all => new Map([...all].filter(([id, step]) => written.get(id) !== step)));
    this.source.timers.later(forget, NEWS_MS);
  }

  private async readAnew(): Promise<void> {
    const { documents, path, form } = this.source;
    const found = await documents.list<object>(path);
    this.fresh = new Map(found.map(document => [document.id, form.read(document)]));
    this.isOutdated = false;
  }
}

export const isSame = (one: object | undefined, other: object | undefined) =>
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
