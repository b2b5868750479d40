/**
 * Comments that players have begun. Each lies on the phone, by player and by what it is about, until it has arrived or its field
 * is emptied.
 */
import { inject, Injectable, signal, untracked } from '@angular/core';
import { Auth } from '../../platform/auth';
import { KeyValueStore } from '../../platform/key-value-store';
import type { ReplyTarget } from '../player-comments';

const KEPT = 'comment_begun_';

export interface BegunComment {
  text: string;
  /** Whom it answers. */
  target: ReplyTarget | null;
  /** As it was sent last, while nobody knows whether it has arrived. */
  sent?: { text: string; at: number };
}

/** The field that names what is commented: `{ post: 'goose' }`. */
export type Commented = Readonly<Record<string, string>>;

const NOTHING: BegunComment = { text: '', target: null };

@Injectable({ providedIn: 'root' })
export class BegunComments {
  private readonly store = inject(KeyValueStore);
  private readonly auth = inject(Auth);
  private readonly begun = signal<Readonly<Record<string, BegunComment>>>({});
  /** Until then, nothing is written over what an earlier app has left. */
  private readonly recalled = this.recall();

  at(about: Commented): BegunComment {
    return this.begun()[this.keyOf(about)] ?? NOTHING;
  }

  /** Once this completes, the phone has it. */
  change(about: Commented, change: Partial<BegunComment>): Promise<void> {
    const key = this.keyOf(about);
    this.begun.update(all => ({ ...all, [key]: { ...NOTHING, ...all[key], ...change } }));
    return this.keep(key);
  }

  /** This text has arrived. Who has written another one meanwhile keeps that. */
  end(about: Commented, arrived: string): void {
    const { text, sent } = untracked(() => this.at(about));
    void this.change(about, {
      ...(text.trim() === arrived && NOTHING),
      ...(sent?.text === arrived && { sent: undefined }),
    });
  }

  private async keep(key: string): Promise<void> {
    await this.recalled;
    const comment = untracked(this.begun)[key];
    await this.store.write({ [key]: comment.text ? comment : undefined }).catch(() => {});
  }

  private async recall(): Promise<void> {
    // Without a store there is nothing left over.
    const keys = (await this.store.keys().catch(() => [])).filter(key => key.startsWith(KEPT));
    const found = await this.store.getMany<BegunComment>(keys).catch(() => []);
    this.begun.update(all => ({ ...Object.fromEntries(keys.map((key, n) => [key, found[n] ?? NOTHING])), ...all }));
  }

  private keyOf(about: Commented): string {
    return `${KEPT}${this.auth.user()?.uid ?? ''}_${Object.entries(about).flat().join('_')}`;
  }
}
