/** Remembers that the player has finished a game's tutorial; a look may have one of its own. */
import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../../platform/key-value-store';

@Injectable({ providedIn: 'root' })
export class TutorialMarks {
  private readonly store = inject(KeyValueStore);

  /** A mark that cannot be read counts as not seen. */
  async hasSeen(game: string, look?: string): Promise<boolean> {
    return (await this.store.get(keyOf(game, look)).catch(() => null)) === true;
  }

  /** One that cannot be stored keeps no level from starting: the tutorial comes again. */
  async markSeen(game: string, look?: string): Promise<void> {
    await this.store.set(keyOf(game, look), true).catch(error => console.warn(`[${game}] tutorial`, error));
  }

  async reset(game: string, look?: string): Promise<void> {
    await this.store.remove(keyOf(game, look));
  }
}

const keyOf = (game: string, look?: string) => `${game}_tutorial_seen${look ? `_${look}` : ''}`;
