/*
 * Puts plain elements with the buttons, class and `dismiss` that the service looks at into the
 * page, goes to another address, and compares which were dismissed, in which order and with which
 * role.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { vi } from 'vitest';
import { Unanswered } from './unanswered';

it('cancels open questions on the way to another page, and leaves what is still to be read or being opened', async () => {
  const dismissed: string[] = [];
  const open = (tag: string, name: string, buttons: string[], className = '') => {
    const dismiss = (_: undefined, role: string) => dismissed.push(`${name}: ${role}`);
    document.body.append(Object.assign(document.createElement(tag), { buttons, dismiss, className }));
  };
  open('ion-alert', 'question', ['No', 'Yes']);
  open('ion-action-sheet', 'list', ['Delete', 'Cancel']);
  open('ion-alert', 'notice', ['OK']);
  open('ion-alert', 'question about the player', ['He', 'She'], 'stays');
  open('ion-alert', 'next question', ['No', 'Yes'], 'overlay-hidden');
  const router = TestBed.inject(Router);
  router.resetConfig([{ path: '**', children: [] }]);
  // Only now does the service listen to the router, so this comes before the navigation.
  TestBed.inject(Unanswered);
  await router.navigateByUrl('/chat/2');
  // The service dismisses in a timeout, which may come after the navigation has ended.
  await vi.waitFor(() => expect(dismissed).toEqual(['question: cancel', 'list: cancel']));
  document.body.replaceChildren();
});
