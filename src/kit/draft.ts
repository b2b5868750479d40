/**
 * What stands in a field: the stored text, also when another phone changes it, until the player types one of their own.
 *
 *     readonly name = draftOf(() => this.vars['usr_name']);
 *
 * It was typed if it differs from the stored one; only then is there something to store.
 */
import { linkedSignal, WritableSignal } from '@angular/core';

export function draftOf(stored: () => string): WritableSignal<string> {
  return linkedSignal<string, string>({
    source: stored,
    computation: (now, before) => (before && before.value !== before.source ? before.value : now),
  });
}
