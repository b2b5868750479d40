/** The look that the player has given to a game, where it has two. */
import { inject, signal } from '@angular/core';
import { KeyValueStore } from '../../platform/key-value-store';

export type DeskLook = 'radio' | 'hack';

/** Null for what is none of them. */
export const deskLook = (name: unknown): DeskLook | null => (name === 'radio' || name === 'hack' ? name : null);

export abstract class ChosenLook {
  private readonly store = inject(KeyValueStore);
  protected abstract readonly key: string;
  private readonly chosen = signal<DeskLook | null>(null);
  protected abstract readonly first: DeskLook;
  private loading: Promise<void> | null = null;

  /** Who reads it is redrawn when it changes. */
  get theme(): DeskLook {
    return this.chosen() ?? this.first;
  }

  load(): Promise<void> {
    return (this.loading ??= this.read());
  }

  async toggle(): Promise<void> {
    const look = this.theme === 'radio' ? 'hack' : 'radio';
    this.chosen.set(look);
    await this.store.set(this.key, look);
  }

  private async read(): Promise<void> {
    const stored = await this.store.get(this.key).catch(() => null);
    // The player may have chosen meanwhile.
    this.chosen.update(chosen => chosen ?? deskLook(stored));
  }
}
