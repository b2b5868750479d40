/**
 * Changes that are stored, but not yet certain: while they were under way, somebody may have taken away what led there. That
 * tells only the news of the write, or another look at the steps where no news come.
 */
import { untracked } from '@angular/core';
import type { Timers } from '../kit/timers';
import { DocumentError } from '../platform/documents';
import { Graph, idOf, type Step } from './item-graph';
import { NEWS_MS, type KnownSteps } from './known-steps';
import type { Form, Operation, Steps } from './operations';

interface Around<T extends Step> {
  known: KnownSteps<T>;
  form: Pick<Form<T>, 'startsOf'>;
  timers: Timers;
  /** Whether the story leads to what they bring. */
  tell(operations: readonly Operation<T>[], isTold: boolean): void;
}

export class StoredChanges<T extends Step> {
  private readonly around: Around<T>;
  private uncertain: readonly Operation<T>[] = [];

  constructor(around: Around<T>) {
    this.around = around;
  }

  add(operations: readonly Operation<T>[]): void {
    const isCertain = ({ texts, outcome }: Operation<T>) => !texts.size || !outcome?.isTold;
    this.around.tell(operations.filter(isCertain), true);
    const uncertain = operations.filter(operation => !isCertain(operation));
    if (!uncertain.length) return;
    this.uncertain = [...this.uncertain, ...uncertain];
    // The news may have been quicker than the answer.
    this.hear();
    this.around.timers.later(() => void this.look(uncertain), NEWS_MS);
  }

  /** There are news of the steps. */
  hear(): void {
    const { known } = this.around;
    const untold = untracked(known.untold);
    const isHeard = ({ texts }: Operation<T>) => ![...texts].some(id => untold.has(id));
    this.decide(this.uncertain.filter(isHeard), untracked(known.steps));
  }

  private async look(operations: readonly Operation<T>[]): Promise<void> {
    const { known } = this.around;
    if (!operations.some(operation => this.uncertain.includes(operation))) return;
    known.outdate();
    try {
      this.decide(operations, await known.newest());
    } catch (error) {
      if (!(error instanceof DocumentError)) throw error;
      this.decide(operations, untracked(known.steps));
    }
  }

  private decide(operations: readonly Operation<T>[], steps: Steps<T>): void {
    const open = operations.filter(operation => this.uncertain.includes(operation));
    if (!open.length) return;
    this.uncertain = this.uncertain.filter(operation => !open.includes(operation));
    const graph = new Graph([...steps.values()]);
    const reached = new Set([...graph.reachedFrom(this.around.form.startsOf(graph))].map(idOf));
    const isTold = ({ texts }: Operation<T>) => [...texts].every(id => !steps.has(id) || reached.has(id));
    this.around.tell(open.filter(isTold), true);
    this.around.tell(
      open.filter(operation => !isTold(operation)),
      false,
    );
  }
}
