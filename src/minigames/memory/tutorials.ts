/** Remembers which looks of memory the player has been shown. */
import { inject, Injectable } from '@angular/core';
import { TutorialMarks } from '../frame/tutorial-mark';
import type { MemoryLook } from './levels';

const GAME = 'memory';

@Injectable({ providedIn: 'root' })
export class MemoryService {
  private readonly marks = inject(TutorialMarks);

  hasSeenTutorial(theme: MemoryLook): Promise<boolean> {
    return this.marks.hasSeen(GAME, named(theme));
  }

  markTutorialSeen(theme: MemoryLook): Promise<void> {
    return this.marks.markSeen(GAME, named(theme));
  }

  async resetAllData(): Promise<void> {
    await this.marks.reset(GAME);
    await this.marks.reset(GAME, 'keepsakes');
  }
}

/** The detective's look was there first: its mark names none. */
const named = (theme: MemoryLook) => (theme === 'detective' ? undefined : theme);
