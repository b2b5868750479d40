/** The player's letters with the support. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class SupportInboxService {
  announceReplies(): void {}
}
