/*
 * Runs the prompt with fake timers and a fake notifications service, once for each kind of
 * overlay, to show that the question is put off while one is open and comes once it is gone.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { NotificationsService } from '../alerts/notifications';
import { NotificationPrompt } from './notification-prompt';

it.each(['ion-alert', 'ion-modal'])('asks who waits for the next line, but not over an open %s', async overlay => {
  vi.useFakeTimers();
  const askForNotifications = vi.fn();
  TestBed.configureTestingModule({
    providers: [NotificationPrompt, { provide: NotificationsService, useValue: { askForNotifications } }],
  });
  const open = document.body.appendChild(document.createElement(overlay));
  await vi.advanceTimersByTimeAsync(100);
  // The real element, which other tests bring along, hides until it is presented.
  open.classList.remove('overlay-hidden');
  TestBed.inject(NotificationPrompt).askForNotificationsWhenIdle();
  // The prompt looks again every 3 seconds, so it meets the overlay about 20 times in this minute.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(askForNotifications).not.toHaveBeenCalled();
  open.remove();
  await vi.advanceTimersByTimeAsync(3_000);
  expect(askForNotifications).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
