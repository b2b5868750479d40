/**
 * What authors are writing: the next line of a scene, or a word to the team. It lies on the phone, by place and author, until it
 * is sent or the field is emptied by hand. What could not be sent comes back in front of it, also when its author has left.
 */
import { inject, Injectable, signal, untracked } from '@angular/core';
import { Auth } from '../platform/auth';
import { freshId } from '../platform/documents/values';
import { KeyValueStore } from '../platform/key-value-store';

const KEPT = 'studio_returned_';

interface Sent {
  /** The same for each try. */
  id: string;
  text: string;
  isUnderWay?: boolean;
}

interface Written {
  sent: readonly Sent[];
  /** Behind what came back; null where nobody has typed. */
  typed: string | null;
}

const NOTHING: Written = { sent: [], typed: null };

@Injectable({ providedIn: 'root' })
export class UnsentLines {
  private readonly store = inject(KeyValueStore);
  private readonly auth = inject(Auth);
  private readonly written = signal<Readonly<Record<string, Written>>>({});
  /** Until then, nothing is written over what an earlier app has left. */
  private recalling: Promise<void> | null = this.recall();

  /** What is to stand in the field there. Whoever asks in an effect hears of what comes back later, too. */
  at(place: string): string {
    const { sent, typed } = this.written()[this.keyOf(place)] ?? NOTHING;
    return linesOf(typed === null ? sent.filter(isBack) : [...sent.filter(isBack), { text: typed }]);
  }

  /** What its author has made of it. */
  keep(place: string, text: string): Promise<void> {
    return this.change(place, ({ sent }) => {
      const front = linesOf(sent.filter(isBack));
      if (front && text === front) return { sent, typed: null };
      if (front && text.startsWith(`${front}\n`)) return { sent, typed: text.slice(front.length + 1) };
      return { sent: sent.filter(isUnderWay), typed: text || null };
    });
  }

  /** Once this completes, the text is safe. It stands behind what came back before. */
  leave(place: string, text: string): Promise<void> {
    return this.change(place, ({ sent, typed }) => ({ sent: [...sent, { id: freshId(), text }], typed }));
  }

  /**
   * Sends what stands there, and what came back by itself. The field is empty at once. Until `store` answers that a text has
   * arrived, the phone keeps it.
   */
  async send(place: string, store: (text: string, id: string) => Promise<boolean>): Promise<boolean> {
    const { sent, typed } = untracked(this.written)[this.keyOf(place)] ?? NOTHING;
    const sending = [...sent.filter(isBack), ...(typed ? [{ id: freshId(), text: typed }] : [])];
    const underWay = sending.map(one => ({ ...one, isUnderWay: true }));
    void this.change(place, () => ({ sent: [...sent.filter(isUnderWay), ...underWay], typed: null }));
    while (sending.length && (await store(sending[0].text, sending[0].id))) this.forget(place, [sending.shift()!.id]);
    if (!sending.length) return true;
    const ids = sending.map(({ id }) => id);
    const comesBack = (one: Sent) => (ids.includes(one.id) ? { ...one, isUnderWay: false } : one);
    void this.change(place, written => ({ ...written, sent: written.sent.map(comesBack) }));
    return false;
  }

  /** These have arrived, whatever was heard of them. */
  forget(place: string, ids: readonly string[]): void {
    const { sent } = untracked(this.written)[this.keyOf(place)] ?? NOTHING;
    if (!sent.some(({ id }) => ids.includes(id))) return;
    void this.change(place, ({ sent, typed }) => ({ sent: sent.filter(({ id }) => !ids.includes(id)), typed }));
  }

  private async change(place: string, work: (written: Written) => Written): Promise<void> {
    const key = this.keyOf(place);
    this.written.update(all => ({ ...all, [key]: work(all[key] ?? NOTHING) }));
    if (this.recalling) await this.recalling;
    const { sent, typed } = untracked(this.written)[key];
    const kept = { sent: sent.map(({ id, text }) => ({ id, text })), typed };
    await this.store.write({ [key]: sent.length || typed ? kept : undefined });
  }

  private async recall(): Promise<void> {
    // Without a store there is nothing left over.
    const keys = (await this.store.keys().catch(() => [])).filter(key => key.startsWith(KEPT));
    const found = await this.store.getMany<Written | string>(keys);
    this.written.update(all => {
      const recalled = keys.map((key, n) => [key, behind(read(found[n]), all[key])]);
      return { ...all, ...Object.fromEntries(recalled) };
    });
    this.recalling = null;
  }

  private keyOf(place: string): string {
    return `${KEPT}${this.auth.user()?.uid ?? ''}_${place}`;
  }
}

const isUnderWay = ({ isUnderWay }: Sent) => !!isUnderWay;
const isBack = (one: Sent) => !isUnderWay(one);
const linesOf = (texts: readonly { text: string }[]) => texts.map(({ text }) => text).join('\n');

/** Earlier apps kept the text alone. */
const read = (found: Written | string | null): Written =>
  typeof found === 'string' ? { sent: [], typed: found } : (found ?? NOTHING);

/** Behind what an earlier app has left, where somebody was quick to type. */
function behind({ sent, typed }: Written, now?: Written): Written {
  if (!now) return { sent, typed };
  return { sent: [...sent, ...(typed ? [{ id: freshId(), text: typed }] : []), ...now.sent], typed: now.typed };
}
