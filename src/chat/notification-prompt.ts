/** Offers to tell the player of the next line, when they wait for one or go away from it. */
import { inject, Injectable } from '@angular/core';
import { NotificationsService } from '../alerts/notifications';
import { topOverlay } from '../platform/overlays';

const ASKS_AFTER_MS = 3_000;

@Injectable()
export class NotificationPrompt {
  private readonly notifications = inject(NotificationsService);
  private timer: ReturnType<typeof setTimeout> | undefined;
  private asksWhenLeaving = false;
  private isUsed = false;

  /** Once for each chat that is opened. */
  askForNotificationsWhenIdle(): void {
    if (this.isUsed || this.notifications.session_askForNotifications) return;
    this.isUsed = this.asksWhenLeaving = true;
    this.askSoon();
  }

  askForNotificationsIfNotAsked(): void {
    if (!this.notifications.session_askForNotifications) void this.notifications.askForNotifications(true);
  }

  /** Who skips the wait is not waiting. */
  drop(): void {
    clearTimeout(this.timer);
    this.isUsed = true;
  }

  leave(): void {
    clearTimeout(this.timer);
    if (this.asksWhenLeaving) this.askForNotificationsIfNotAsked();
    this.asksWhenLeaving = false;
  }

  private askSoon(): void {
    this.timer = setTimeout(async () => {
      // Another question comes first, and nobody is asked over a game.
      if (!topOverlay()) this.askForNotificationsIfNotAsked();
      else if (this.asksWhenLeaving) this.askSoon();
    }, ASKS_AFTER_MS);
  }
}
