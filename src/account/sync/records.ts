/**
 * Brings the scrapbook and whatever else the player writes together with the account's, after it has changed here or on
 * another phone. A document holds no more than a megabyte: the rest of a thick book lies beside it.
 */
import { inject, Injectable } from '@angular/core';
import { Documents, Transaction } from '../../platform/documents';
import { freshId } from '../../platform/documents/values.ts';
import { CloudVariable } from '../../shell/variables/cloud-groups';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { Ledger } from '../../shell/variables/ledger';
import { mergeRecords, RecordKey } from '../../shell/variables/player-records';
import { VarValue } from '../../shell/variables/variable-values';
import { VariasService } from '../../shell/variables/varias';

interface StoredRecord extends CloudVariable {
  /** The ids of the documents in which the text goes on. */
  more?: readonly string[];
}

export const REST = 'vars_rest';
/** Records are written in letters of one byte. */
const LONGEST_PART = 1_000_000;

@Injectable({ providedIn: 'root' })
export class Records {
  private readonly documents = inject(Documents);
  private readonly cloud = inject(CloudVariables);
  private readonly ledger = inject(Ledger);
  private readonly varias = inject(VariasService);

  /** Fails without a connection. */
  async merge(uid: string, key: RecordKey): Promise<void> {
    await this.varias.getVariable(key);
    const here = () => (this.varias.vars[key] ?? null) as VarValue;
    // Whatever the player changes meanwhile is merged once more.
    for (let isDone = false; !isDone && this.ledger.isOwner(uid);) {
      const ours = here();
      const before = this.ledger.agreedOn(key, ours);
      const merged = await this.documents.transaction(async transaction => {
        const { text, more } = await this.readWith(transaction, uid, key);
        const merged = mergeRecords(key, before, ours, text);
        if (merged !== text) this.write(transaction, uid, key, String(merged), more);
        return merged;
      });
      const write = { key, change: (now: VarValue) => mergeRecords(key, ours, now, merged), noSync: true };
      await this.varias.writeTogether(merged === ours ? [] : [write], () => {
        if (!this.ledger.isOwner(uid)) return null;
        isDone = here() === ours;
        return isDone ? this.ledger.agreement([[key, merged]]) : this.ledger.unsentSince(key, merged);
      });
    }
  }

  /** All of a record that was found in the account. */
  async read(uid: string, key: RecordKey, { v, more }: StoredRecord): Promise<VarValue> {
    if (!more) return v;
    return this.documents.transaction(async transaction => (await this.readWith(transaction, uid, key)).text);
  }

  private async readWith(
    transaction: Transaction,
    uid: string,
    key: RecordKey,
  ): Promise<{ text: VarValue; more: readonly string[] }> {
    const stored = await transaction.get<StoredRecord>(this.cloud.pathOf(uid, key));
    const more = stored?.more ?? [];
    let text = stored?.v ?? null;
    for (const id of more) text += (await transaction.get<CloudVariable>(['sync', uid, REST, id]))?.v as string;
    return { text, more };
  }

  private write(transaction: Transaction, uid: string, key: RecordKey, text: string, before: readonly string[]): void {
    const length = Math.ceil(text.length / LONGEST_PART);
    const [first = '', ...rest] = Array.from({ length }, (_, n) =>
      text.slice(n * LONGEST_PART, (n + 1) * LONGEST_PART),
    );
    const more = rest.map(v => ({ id: freshId(), v }));
    for (const id of before) transaction.delete(['sync', uid, REST, id]);
    for (const { id, v } of more) transaction.set(['sync', uid, REST, id], { v });
    const stored: StoredRecord = { v: first, ...(more.length && { more: more.map(({ id }) => id) }) };
    transaction.set(this.cloud.pathOf(uid, key), stored);
  }
}
