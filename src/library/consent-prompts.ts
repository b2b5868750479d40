/** Asks what the game may collect, before a story begins or goes on. */
import { Injectable } from '@angular/core';
import { furtherService } from '../platform/further-services';

@Injectable({ providedIn: 'root' })
export class ConsentPrompts {
  private readonly consent = furtherService(() => import('../shell/consent').then(m => m.ConsentService));

  /** Completes when the player has answered; a failure never keeps them from the story. */
  async show(): Promise<void> {
    try {
      const consent = await this.consent();
      await consent.showConsentBannerIfNeeded();
      await consent.setupConsentListenerForAtt();
    } catch (error) {
      console.error('Error showing consent prompts:', error);
    }
  }
}
