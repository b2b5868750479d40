/**
 * Texts that found no place in their scene. They come back into its field, and lie on the phone, by scene and author, until
 * they are sent or the field is emptied by hand.
 */
import { inject, Injectable, signal, untracked } from '@angular/core';
import { Auth } from '../platform/auth';
import { KeyValueStore } from '../platform/key-value-store';

const KEPT = 'studio_returned_';

@Injectable({ providedIn: 'root' })
export class ReturnedTexts {
  private readonly store = inject(KeyValueStore);
  private readonly auth = inject(Auth);
  private readonly texts = signal<Readonly<Record<string, string>>>({});
  private readonly recalled = this.recall();

  /** What has come back to the player there; empty if nothing has. Whoever asks in an effect hears of later ones, too. */
  at(place: string): string {
    return this.texts()[this.keyOf(place)] ?? '';
  }

  /** Once this completes, the text is safe. It stands behind what came back before. */
  async leave(place: string, text: string): Promise<void> {
    await this.recalled;
    const before = untracked(() => this.at(place));
    await this.keep(place, before ? `${before}\n${text}` : text);
  }

  /** What the player has made of it: nothing once the field is empty. */
  async keep(place: string, text: string): Promise<void> {
    const key = this.keyOf(place);
    this.texts.update(texts => ({ ...texts, [key]: text }));
    await this.store.write({ [key]: text || undefined });
  }

  private async recall(): Promise<void> {
    // Without a store there is nothing left over.
    const keys = (await this.store.keys().catch(() => [])).filter(key => key.startsWith(KEPT));
    const found = await this.store.getMany<string>(keys);
    this.texts.set(Object.fromEntries(keys.map((key, n) => [key, found[n] ?? ''])));
  }

  private keyOf(place: string): string {
    return `${KEPT}${this.auth.user()?.uid ?? ''}_${place}`;
  }
}
