/** What players have typed into a field, as it waits on the phone until the backend has it. */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../platform/auth';
import { Documents } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';

export interface TypedWords {
  text: string;
  /** What stood there when they were typed. */
  before: string;
  /** What its author had sent there since. */
  sent?: readonly string[];
}

/** A place is a document and a field in it. Without one, nothing is kept. */
@Injectable({ providedIn: 'root' })
export class UnsentWords {
  private readonly store = inject(KeyValueStore);
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);

  async keep(place: string, words: TypedWords): Promise<void> {
    if (place) await this.store.set(this.keyOf(place), words).catch(() => {});
  }

  async recall(place: string): Promise<TypedWords | null> {
    return place ? this.store.get<TypedWords>(this.keyOf(place)).catch(() => null) : null;
  }

  /** What was typed there while nobody was signed in becomes the player's, and no copy stays for the next one. */
  async takeOver(place: string): Promise<void> {
    const keys = [this.keyOf(place), this.keyOf(place, '')];
    if (keys[0] === keys[1]) return;
    const [own, words] = await this.store.getMany<TypedWords>(keys).catch(() => []);
    if (!words) return;
    // What the player had begun before stays, unless this goes on with it.
    const kept = own && !words.text.startsWith(own.text) ? own : words;
    await this.store.write({ [keys[0]]: kept, [keys[1]]: undefined }).catch(() => {});
  }

  async forget(place: string): Promise<void> {
    if (place) await this.store.remove(this.keyOf(place)).catch(() => {});
  }

  /** For words that were sent. Whoever has typed others meanwhile keeps those. */
  async forgetOnceStored(place: string, text: string): Promise<void> {
    if (!place) return;
    const key = this.keyOf(place);
    try {
      await this.documents.settled();
      const kept = await this.store.get<TypedWords>(key);
      if (kept?.text === text) await this.store.remove(key);
    } catch {
      // They come back, and are found to be stored then.
    }
  }

  /** Several players may use one phone. */
  private keyOf(place: string, uid = this.auth.user()?.uid ?? ''): string {
    return `typed_${uid}_${place}`;
  }
}
