/** Asks what the game may collect, before a story begins or goes on. */
import { inject, Injectable } from '@angular/core';
import { ConsentService } from '../shell/consent';

@Injectable({ providedIn: 'root' })
export class ConsentPrompts {
  private readonly consent = inject(ConsentService);

  /** Completes when the player has answered; a failure never keeps them from the story. */
  async show(): Promise<void> {
    try {
      await this.consent.showConsentBannerIfNeeded();
      await this.consent.setupConsentListenerForAtt();
    } catch (error) {
      console.error('Error showing consent prompts:', error);
    }
  }
}
