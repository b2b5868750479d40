/** Remembers which looks of sequence the player has been shown. */
import { inject, Injectable } from '@angular/core';
import { TutorialMarks } from '../frame/tutorial-mark';
import { SEQUENCE_LOOKS, SequenceLook } from './rules';

/**
 * Each call passes this name together with a look, so a mark belongs to the pair of both.
 */
const GAME = 'sequence';

@Injectable({ providedIn: 'root' })
export class SequenceService {
  private readonly marks = inject(TutorialMarks);

  hasSeenTutorial(look: SequenceLook): Promise<boolean> {
    return this.marks.hasSeen(GAME, look);
  }

  markTutorialSeen(look: SequenceLook): Promise<void> {
    return this.marks.markSeen(GAME, look);
  }

  async resetAllData(): Promise<void> {
    // One look after the other: a reset that fails ends the loop, and the looks after it keep
    // their marks.
    for (const look of SEQUENCE_LOOKS) await this.marks.reset(GAME, look);
  }
}
