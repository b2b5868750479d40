/**
 * Copies the story variables into the player's own tree of the backend, one document each. A copy that does not arrive is
 * sent again, until the account has told that it has it: `Ledger` remembers that.
 *
 * Balances, the places in the stories and what the player writes are not copied but brought together, as two phones may
 * change them at once: `account/sync/` does that.
 */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../../platform/auth';
import { DocumentError, Documents, isOffline } from '../../platform/documents';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../instance';
import { cloudGroup, CloudVariable, OTHER_GROUP } from './cloud-groups';
import { BALANCES, earningOf } from './earnings';
import { KnownCopy } from './known-copy';
import { Ledger } from './ledger';
import { belongsTo, PLACE } from './story-places';
import { textOf, typed, VarValue } from './variable-values';
import { WrittenVariable } from './variable-writes';

const NEVER_IN_CLOUD = ['stt_theme', 'stt_track', 'event', 'tracking'];

const STORED = 'var_';
const ANSWERED_WITHIN_MS = 1_000;
const RESTS_FOR_MS = 10 * 60_000;
/** So many travel together. */
const BATCH = 400;

/** A variable on its way to the backend. */
interface Copy {
  readonly key: string;
  value: VarValue;
}

@Injectable({ providedIn: 'root' })
export class CloudVariables {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly instance = inject(InstanceService);
  private readonly store = inject(KeyValueStore);
  private readonly ledger = inject(Ledger);

  /** By key, the one copy that holds what this device holds: no other is sent any more, or counts as confirmed. */
  private readonly latest = new Map<string, Copy>();
  private readonly confirmed: Copy[] = [];
  private readonly underWay = new Set<Promise<void>>();
  private noting: Promise<void> | undefined;
  private readonly known = inject(KnownCopy);
  readonly syncVars = this.known.syncVars;

  /** Until then nobody asks again by themselves. */
  restsUntil = 0;

  /** Brings balances and places together when they have changed. The account fills it in. */
  whenOwed: () => void = () => {};

  /** Whether a write is copied: what is stored as a list or a record belongs to this device. */
  isCopied({ key, value, text, noSync }: WrittenVariable): boolean {
    if (noSync || value === null || key.includes('cnt_') || NEVER_IN_CLOUD.includes(key)) return false;
    return this.syncVars[key] !== value && !isJson(text);
  }

  /** Entries that remember these writes until the account has them; `before` reads what was held. */
  marksFor(written: readonly WrittenVariable[], before: (key: string) => VarValue): Changes {
    const won = earningOf(written, before);
    const isInGain = (key: string) => !!won && (BALANCES.includes(key) || won.once.some(({ name }) => name === key));
    const keys = written.filter(one => this.isCopied(one) && !isInGain(one.key)).map(({ key }) => key);
    for (const key of keys) {
      this.latest.delete(key);
      // Until the backend confirms the next copy nobody knows what it holds.
      delete this.syncVars[key];
    }
    return { ...this.ledger.markUnsent(keys, before), ...(won && this.ledger.earn(won)) };
  }

  pathOf(uid: string, key: string): string[] {
    return ['sync', uid, cloudGroup(key, this.instance.instance), key];
  }

  /** Whether another phone has told the account of this already. Nobody waits long for the answer. */
  async isInAccount(key: string): Promise<boolean> {
    const uid = await this.ledger.ownerOfDevice();
    if (!uid) return false;
    const { promise: isLate, resolve } = Promise.withResolvers<null>();
    const late = setTimeout(() => resolve(null), ANSWERED_WITHIN_MS);
    const copy = this.documents.get<CloudVariable>(this.pathOf(uid, key)).catch(() => null);
    const found = await Promise.race([copy, isLate]);
    clearTimeout(late);
    return !!found?.v;
  }

  /** All variables of this device that may travel, with what the copy should hold. */
  async everything(): Promise<Map<string, VarValue>> {
    const keys = (await this.store.keys()).filter(key => key.startsWith(STORED)).map(key => key.slice(STORED.length));
    return this.valuesOf(keys);
  }

  async copy(key: string, value: VarValue): Promise<void> {
    if (!key) {
      console.log('NO KEY');
      return;
    }
    await this.onItsWay(this.sendOne(key, value));
  }

  private async onItsWay(sending: Promise<void>): Promise<void> {
    this.underWay.add(sending);
    await sending.finally(() => this.underWay.delete(sending));
  }

  private async sendOne(key: string, value: VarValue): Promise<void> {
    try {
      await this.ledger.ready;
      const uid = (await this.auth.ready())?.uid;
      if (uid && this.ledger.isOwner(uid)) await this.send(uid, [this.begin(key, value)]);
    } catch (error) {
      console.error(`ERROR 1: ${key} -> ${value}`, error);
    }
  }

  /**
   * Sends the copies that were left behind when the connection was gone or the app ended, as they are by now. Fails when
   * there is no connection.
   */
  sendUnsent(uid: string): Promise<void> {
    // What is on its way is not sent twice, and counts as sent only when it has arrived.
    return this.onItsWay(Promise.allSettled(this.underWay).then(() => this.sendLeft(uid)));
  }

  private async sendLeft(uid: string): Promise<void> {
    if (uid !== (await this.ledger.ownerOfDevice())) return;
    const copies = this.ledger.unsentCopies().map(key => this.begin(key, null));
    const values = await this.valuesOf(copies.map(({ key }) => key));
    for (const copy of copies) copy.value = values.get(copy.key) ?? null;
    // What is a list by now, or gone, is not the copy's any more.
    const gone = copies.filter(({ value }) => value === null);
    if (gone.length) await this.confirm(gone);
    const answered = await this.answeredElsewhere(uid, copies);
    const left = copies.filter(({ key, value }) => value !== null && !answered.includes(key));
    await Promise.all(inBatches(left).map(batch => this.send(uid, batch)));
  }

  /** A chat takes back what it has decided as it is opened. But what was answered in it elsewhere meanwhile stays. */
  private async answeredElsewhere(uid: string, copies: readonly Copy[]): Promise<string[]> {
    const opened = [...this.ledger.unsentStories()].filter(story => !this.ledger.isUnsent(PLACE.run + story));
    const takenBack = copies.filter(({ key, value }) => {
      const isPlain = cloudGroup(key, this.instance.instance) === OTHER_GROUP;
      return value === false && isPlain && opened.some(story => belongsTo(story, key));
    });
    if (!takenBack.length) return [];
    const known = await this.known.held();
    const isAnswered = async ({ key }: Copy) => {
      const found = (await this.documents.get<CloudVariable>(this.pathOf(uid, key)))?.v;
      return !!found && found !== known?.get(key) ? key : [];
    };
    const answered = (await Promise.all(takenBack.map(isAnswered))).flat();
    // From now on it is news to this device.
    await this.store.write(this.ledger.agreement(answered.map(key => [key, null])));
    return answered;
  }

  private begin(key: string, value: VarValue): Copy {
    const copy = { key, value };
    this.latest.set(key, copy);
    return copy;
  }

  private readonly isLatest = (copy: Copy) => this.latest.get(copy.key) === copy;

  /** Fails when there is no connection. A value that the database refuses for good holds up no other. */
  private async send(uid: string, copies: readonly Copy[]): Promise<void> {
    const sent = copies.filter(this.isLatest);
    if (!sent.length) return;
    try {
      // Now or never: what is sent again later is what is right then.
      await this.documents.transaction(async transaction => {
        for (const { key, value: v } of sent) transaction.set(this.pathOf(uid, key), { v } satisfies CloudVariable);
      });
    } catch (error) {
      if (isOffline(error)) throw error;
      // Somebody else is signed in by now, or too much was saved from here: that is about no single value.
      const isAboutAll = this.auth.user()?.uid !== uid || this.restsAfter(error);
      if (sent.length === 1 || isAboutAll) {
        console.error(`ERROR 1: ${sent[0].key} -> ${sent[0].value}`, error);
        return;
      }
      const half = Math.ceil(sent.length / 2);
      await this.send(uid, sent.slice(0, half));
      await this.send(uid, sent.slice(half));
      return;
    }
    if (this.ledger.isOwner(uid)) await this.confirm(sent);
  }

  /** What is confirmed together is noted together; what was written again meanwhile is still on its way. */
  private confirm(copies: readonly Copy[]): Promise<void> {
    this.confirmed.push(...copies);
    return (this.noting ??= Promise.resolve().then(async () => {
      this.noting = undefined;
      const agreed = this.confirmed.splice(0).filter(this.isLatest);
      // What could not be noted is sent once more.
      await this.store.write(this.ledger.agreement(agreed.map(({ key, value }) => [key, value]))).catch(() => {});
    }));
  }

  /** Rests where too much was saved from here, as nothing at all is taken then. Answers whether that was why. */
  restsAfter(error: unknown): boolean {
    const isFull = !!(error as DocumentError).retryInMs;
    if (isFull) this.restsUntil = Date.now() + RESTS_FOR_MS;
    return isFull;
  }

  private async valuesOf(keys: readonly string[]): Promise<Map<string, VarValue>> {
    const stored = await this.store.getMany(keys.map(key => STORED + key));
    const values = new Map<string, VarValue>();
    keys.forEach((key, n) => {
      const value = typed(key, stored[n]);
      if (value === null || isJson(textOf(stored[n]))) return;
      values.set(key, typeof value === 'number' ? Math.trunc(value) : value);
    });
    return values;
  }
}

export function inBatches<T>(all: readonly T[]): T[][] {
  return Array.from({ length: Math.ceil(all.length / BATCH) }, (_, n) => all.slice(n * BATCH, (n + 1) * BATCH));
}

function isJson(text: string | undefined): boolean {
  if (!text || !/^\s*[[{]/.test(text)) return false;
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}
