/**
 * The numbers under which the phone knows the notifications. The rule gives some of them the same one; then the later
 * takes the next free number, so that none replaces or cancels another's.
 */
import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../platform/key-value-store';

const STORED = 'notification_numbers';
const WITHOUT_ID = 1;
const WITHOUT_TEXT = 7_777;
const SUMMARY_IS_HIGHER_BY = 222;
export const REMINDER_NUMBERS = [11_110, 11_111, 11_112, 11_113, 11_114];

type Id = string | null | undefined;

/** The number that a message should have; a feed's beat has an empty scene. */
export function convertToNumericId(sceneId: Id, messageId: Id): number {
  if (sceneId == null || messageId == null) return WITHOUT_ID;
  let sum = 0;
  for (let index = 0; index < messageId.length; index++) sum += messageId.charCodeAt(index);
  return sum || WITHOUT_TEXT;
}

@Injectable({ providedIn: 'root' })
export class NotificationNumbers {
  private readonly store = inject(KeyValueStore);
  /** Who has which number, and when it shows. */
  private held = new Map<string, { number: number; time: number }>();
  private isLoaded = false;

  /** Comes before any use. */
  async load(): Promise<void> {
    if (this.isLoaded) return;
    const stored = await this.store.get<typeof this.held>(STORED).catch(() => null);
    if (stored instanceof Map) this.held = stored;
    this.isLoaded = true;
  }

  /** Should this fail, the rule still finds nearly all numbers at the next start. */
  async save(): Promise<void> {
    await this.store.set(STORED, this.held).catch(() => {});
  }

  take(sceneId: Id, messageId: Id, time: number): number {
    return this.hold(ownerOf(sceneId, messageId), convertToNumericId(sceneId, messageId), time);
  }

  /** For the entry that gathers the messages of which this is the first. */
  takeSummary(sceneId: Id, messageId: Id, time: number): number {
    const wanted = this.take(sceneId, messageId, time) + SUMMARY_IS_HIGHER_BY;
    return this.hold(summaryOf(sceneId, messageId), wanted, time);
  }

  /** The numbers of the message and of the entry that gathers others with it, both free from now on. */
  release(sceneId: Id, messageId: Id): [message: number, summary: number] {
    const owner = ownerOf(sceneId, messageId);
    const summaryOwner = summaryOf(sceneId, messageId);
    const number = this.find(owner, convertToNumericId(sceneId, messageId));
    const summary = this.find(summaryOwner, number + SUMMARY_IS_HIGHER_BY);
    this.held.delete(owner);
    this.held.delete(summaryOwner);
    return [number, summary];
  }

  private hold(owner: string, wanted: number, time: number): number {
    const number = this.find(owner, wanted);
    for (const [other, { number: held }] of this.held) {
      // What had the number before has been shown.
      if (held === number) this.held.delete(other);
    }
    this.held.set(owner, { number, time });
    return number;
  }

  /** The owner's number, else the first free one from the wanted one on. */
  private find(owner: string, wanted: number): number {
    const own = this.held.get(owner);
    if (own) return own.number;
    const now = Date.now();
    const taken = new Set(REMINDER_NUMBERS);
    for (const { number, time } of this.held.values()) if (time > now) taken.add(number);
    let free = wanted;
    while (taken.has(free)) free++;
    return free;
  }
}

const ownerOf = (...ids: Id[]) => JSON.stringify(ids);
const summaryOf = (sceneId: Id, messageId: Id) => ownerOf(sceneId, messageId, 'summary');
