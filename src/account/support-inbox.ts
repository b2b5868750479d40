/** The player's letters with the support. */
import { Injectable } from '@angular/core';
import { liveFields } from '../platform/live-fields';

@Injectable({ providedIn: 'root' })
export class SupportInboxService extends liveFields({ unread: false }) {
  announceReplies(): void {}
}
