/**
 * Brings the balances of this phone and the account together. What was won or paid here is added to what the account has,
 * once: the same transaction leaves a receipt, which a second try reads when the answer was lost.
 */
import { inject, Injectable } from '@angular/core';
import { DocumentError, Documents } from '../../platform/documents';
import { KeyValueStore } from '../../platform/key-value-store';
import { freshId } from '../../platform/documents/values.ts';
import { CloudVariable } from '../../shell/variables/cloud-groups';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { Earning, PaidMark } from '../../shell/variables/earnings';
import { Ledger } from '../../shell/variables/ledger';
import { countOf, VarValue } from '../../shell/variables/variable-values';
import { VariasService } from '../../shell/variables/varias';

/** Of each phone, what the account has taken over from it last. */
export const RECEIPTS = 'won_by';
/** What is paid only once, beside the variables that say so. */
export const PAID_ONCE = 'won_once';
/** Tells this phone's receipts from those of the player's other phones. */
const PHONE = 'sync_phone';
const NEVER_FALLS = 'sys_reputation';
/** So much travels together. */
const BATCH = 100;

interface Receipt {
  ids: readonly string[];
}

@Injectable({ providedIn: 'root' })
export class Balances {
  private readonly documents = inject(Documents);
  private readonly store = inject(KeyValueStore);
  private readonly cloud = inject(CloudVariables);
  private readonly ledger = inject(Ledger);
  private readonly varias = inject(VariasService);

  /** Fails without a connection; the next one goes on. */
  async settle(uid: string): Promise<void> {
    while ((await this.ledger.ownerOfDevice()) === uid && !this.store.hasStopped) {
      if (!(await this.settleSome(uid))) return;
    }
  }

  /** Whether the player has been on another phone: each leaves a receipt when they come to it. */
  async areChangedElsewhere(uid: string): Promise<boolean> {
    const phone = await this.phone();
    return (await this.documents.list(['sync', uid, RECEIPTS])).some(({ id }) => id !== phone);
  }

  /** Takes over what other phones have made of the account's balances. */
  async hear(uid: string, news: readonly (readonly [balance: string, sum: VarValue])[]): Promise<void> {
    // Nobody takes reputation away, but earlier releases still send what they hold.
    const hasFallen = ([key, sum]: (typeof news)[number]) =>
      key === NEVER_FALLS && this.withOwed(key, sum) < countOf(this.varias.vars[key]);
    const fallen = news.filter(hasFallen).map(([key]) => key);
    if (fallen.length) await this.store.write(this.ledger.markUnsent(fallen));
    const clear = news.filter(([key]) => !this.ledger.isOwed(key));
    const writes = clear.map(([key, sum]) => ({ key, change: () => this.withOwed(key, sum), noSync: true }));
    if (writes.length) await this.varias.writeTogether(writes);
    // Nobody knows whether this news already holds what was sent from here: who adds it up finds out.
    if (clear.length < news.length) await this.settle(uid);
  }

  /** What the account has, with what it does not know yet. */
  private withOwed(balance: string, inAccount: unknown): number {
    return Math.max(0, countOf(inAccount) + this.ledger.owedOf(balance));
  }

  /** Answers whether there may be more. */
  private async settleSome(uid: string): Promise<boolean> {
    const phone = await this.phone();
    await this.varias.getVariables(this.ledger.owed().first);
    const { earned, first } = this.ledger.owed();
    if (!earned.length && !first.length) return false;
    const sent = earned.slice(0, BATCH);
    const held = new Map(first.map(key => [key, countOf(this.varias.vars[key]) - this.ledger.owedOf(key)] as const));
    const known = new Set(earned.map(({ id }) => id));
    const inAccount = await this.add(uid, ['sync', uid, RECEIPTS, phone], { sent, held, known });

    const writes = [...inAccount.keys()].map(key => ({
      key,
      change: () => this.withOwed(key, inAccount.get(key)),
      noSync: true,
      silent: true,
    }));
    return this.varias.writeTogether(writes, () =>
      this.ledger.isOwner(uid) ? { ...this.ledger.settled(sent), ...this.ledger.agreement(held) } : null,
    );
  }

  private async phone(): Promise<string> {
    const known = await this.store.get<string>(PHONE);
    if (known) return known;
    const phone = freshId();
    await this.store.set(PHONE, phone);
    return phone;
  }

  /** Answers the account's balances. */
  private add(
    uid: string,
    receipt: readonly string[],
    { sent, held, known }: { sent: readonly Earning[]; held: ReadonlyMap<string, number>; known: ReadonlySet<string> },
  ): Promise<Map<string, number>> {
    const keys = [...new Set([...held.keys(), ...sent.flatMap(({ by }) => Object.keys(by))])];
    const marks = new Map(sent.flatMap(({ once }) => once).map(mark => [mark.name, this.pathOf(uid, mark)] as const));
    return this.documents.transaction(async transaction => {
      // Another window goes on with them, and its receipts tell nothing of older ones.
      if (this.store.hasStopped) throw new DocumentError('unavailable');
      const read = (path: readonly string[]) => transaction.get<CloudVariable>(path);
      const arrived = (await transaction.get<Receipt>(receipt))?.ids ?? [];
      const balances = new Map<string, number>();
      for (const key of keys) {
        const sum = countOf((await read(this.cloud.pathOf(uid, key)))?.v);
        balances.set(key, Math.max(sum, held.get(key) ?? 0));
      }
      const paid = new Set<string>();
      for (const [name, path] of marks) if ((await read(path))?.v) paid.add(name);

      for (const { id, by, once } of sent) {
        if (arrived.includes(id) || once.some(({ name }) => paid.has(name))) continue;
        for (const { name } of once) {
          paid.add(name);
          transaction.set(marks.get(name)!, { v: true });
        }
        for (const [key, amount] of Object.entries(by)) balances.set(key, balances.get(key)! + amount);
      }
      for (const [key, sum] of balances) {
        balances.set(key, Math.max(0, sum));
        transaction.set(this.cloud.pathOf(uid, key), { v: balances.get(key)! });
      }
      // What was sent before and has not been confirmed here is asked for again.
      const ids = new Set([...arrived.filter(id => known.has(id)), ...sent.map(({ id }) => id)]);
      transaction.set(receipt, { ids: [...ids] } satisfies Receipt);
      return balances;
    });
  }

  private pathOf(uid: string, { name, isVariable }: PaidMark): string[] {
    return isVariable ? this.cloud.pathOf(uid, name) : ['sync', uid, PAID_ONCE, name];
  }
}
