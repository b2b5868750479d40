/** Explains the words that go with a picture. */
import { inject, Injectable } from '@angular/core';
import { Message } from '../engine/story-format';
import { oneAtATime } from '../kit/one-at-a-time';
import { NavigationService } from '../shell/navigation';
import { VibrationService } from '../shell/vibration';

@Injectable({ providedIn: 'root' })
export class Glossary {
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);

  /** The alerts lie on each other, the last entry on top. */
  readonly presentGlossar = oneAtATime(async ({ g = [] }: Message) => {
    void this.vibration.click();
    for (const { k, t } of g) await this.navigation.presentAlert(k, t);
  });
}
