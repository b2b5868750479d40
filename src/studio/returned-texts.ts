/**
 * Texts that come back to their author: those that found no place in their scene, and those on which the app was closed before
 * they were stored. They wait here until their author has the scene open.
 */
import { inject, Injectable, signal, untracked } from '@angular/core';
import { freshId } from '../platform/documents/values';
import { KeyValueStore } from '../platform/key-value-store';

interface Returned {
  sceneId: string;
  text: string;
}

const KEPT = 'unsent_line_';

@Injectable({ providedIn: 'root' })
export class ReturnedTexts {
  private readonly store = inject(KeyValueStore);
  private readonly waiting = signal<readonly Returned[]>([]);
  /** What this app is still sending. */
  private readonly own = new Set<string>();

  leave(sceneId: string, text: string): void {
    this.waiting.update(waiting => [...waiting, { sceneId, text }]);
  }

  /** Each can be taken once. Whoever asks in an effect hears of later ones, too. */
  take(sceneId: string): string[] {
    const texts = this.waiting().filter(one => one.sceneId === sceneId);
    if (texts.length) untracked(() => this.waiting.update(waiting => waiting.filter(one => !texts.includes(one))));
    return texts.map(({ text }) => text);
  }

  /** Keeps a text on the phone until it is known whether it was stored, and answers that. */
  async whileSent(sceneId: string, text: string, sending: Promise<boolean>): Promise<boolean> {
    const key = KEPT + freshId();
    this.own.add(key);
    void this.store.set(key, { sceneId, text } satisfies Returned);
    const isStored = await sending;
    void this.store.remove(key);
    return isStored;
  }

  /** Finds what the app was closed on. Some of it may have arrived all the same. */
  async recall(sceneId: string, hasArrived: (text: string) => boolean): Promise<void> {
    const keys = (await this.store.keys()).filter(key => key.startsWith(KEPT) && !this.own.has(key));
    const kept = await this.store.getMany<Returned>(keys);
    for (const [place, one] of kept.entries()) {
      if (one?.sceneId !== sceneId) continue;
      await this.store.remove(keys[place]);
      if (!hasArrived(one.text)) this.leave(sceneId, one.text);
    }
  }
}
