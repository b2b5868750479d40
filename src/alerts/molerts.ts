/** Raises every alert and toast of the game, one after the other. */
import { Injectable } from '@angular/core';
import { SocialPost } from '../socials/socials';

@Injectable({ providedIn: 'root' })
export class MolertsService {
  async alert_newPost(_post: SocialPost, _callback: () => void): Promise<void> {}
}
