/**
 * Two authors may write behind the same line in the same moment. The later write wins, and nothing leads to the line of the
 * other one any more: their editor hangs it behind what now stands there.
 */
import { effect, inject, Injectable, untracked } from '@angular/core';
import { Timers } from '../../kit/timers';
import type { Draft } from '../draft';
import type { StudioItem } from '../records';
import { EditorDesk } from './desk';
import { openEnd } from './shown-path';

/** By then both writes have arrived. */
const SETTLES_MS = 500;

@Injectable()
export class PassedOver {
  private readonly desk = inject(EditorDesk);
  private readonly timers = new Timers();

  constructor() {
    let before: ReadonlyMap<string, StudioItem> = new Map();
    effect(() => {
      const items = this.desk.pathway();
      const known = before;
      before = new Map(items.map(item => [item.i, item]));
      if (known.size) untracked(() => this.compare(known, items));
    });
  }

  private compare(known: ReadonlyMap<string, StudioItem>, items: readonly StudioItem[]): void {
    const { uid } = this.desk.author;
    const ownStart = items.find(({ frs, ath }) => frs && ath === uid);
    for (const item of items) {
      const old = known.get(item.i);
      if (old === item) continue;
      if (!old) {
        // Both have begun the scene.
        const isEarlier = item.frs && item.ath !== uid && ownStart && Number(item.i) < Number(ownStart.i);
        if (isEarlier) this.later(draft => this.hang(draft, item.i, item.i, ownStart.i));
        continue;
      }
      for (const { i, n } of waysOf(old)) {
        const way = waysOf(item).find(now => now.i === i);
        const lost = way && way.n !== n && !openEnd(n) ? this.desk.getStep(n!) : undefined;
        if (lost?.ath === uid && !lost.frs) this.later(draft => this.hang(draft, item.i, i, lost.i));
      }
    }
  }

  private later(work: (draft: Draft<StudioItem>) => void): void {
    this.timers.later(() => void this.desk.change(work), SETTLES_MS);
  }

  /** At the end of the way on which a line, or one of its answers, leads. */
  private hang(draft: Draft<StudioItem>, id: string, wayId: string, lostId: string): void {
    const lost = draft.find(lostId);
    const from = draft.find(id);
    if (!lost || !from || draft.all.some(item => waysOf(item).some(({ n }) => n === lostId))) return;
    const passed = new Set([id]);
    let next = waysOf(from).find(({ i }) => i === wayId)?.n;
    let last = from;
    for (let step = draft.find(next); step && !passed.has(step.i); step = draft.find(next)) {
      passed.add(step.i);
      last = step;
      next = draft.nextOf(step);
    }
    if (passed.has(lostId)) return;
    if (lost.frs) draft.put({ ...lost, frs: false });
    if (last === from && from.spl) draft.changeOption(from, wayId, { n: lostId });
    else draft.lead(last.i, lostId);
  }
}

/** The links of a line: its own, or those of its answers. */
function waysOf(item: StudioItem): readonly { i: string; n?: string | null }[] {
  return item.spl ? (item.o ?? []) : [item];
}
