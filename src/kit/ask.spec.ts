/*
 * These tests run the real `Ask` against fake overlay controllers, so nothing has to appear on the
 * page. `questions()` registers the fakes and injects the service; what the service presents lands
 * in the shared `open` list. A test then takes an entry from that list and presses a button or
 * dismisses it, which settles the promise that `Ask` returned.
 */
import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { AlertButton, AlertOptions } from '@ionic/angular';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { vi } from 'vitest';
import { Ask, type Words } from './ask';

/** The framework's alerts, whose buttons are pressed here. */
function questions() {
  // Grows when an overlay is presented, not when it is created. A dismissal leaves the entry in,
  // so tests take it out with `pop()`.
  const open: { text(): string; press(label: string, entered?: string): void; dismiss(): void }[] = [];
  const create = async ({ subHeader, buttons = [] }: AlertOptions) => {
    const closed = Promise.withResolvers<void>();
    const dismiss = () => closed.resolve();
    const press = (label: string, text = '') => {
      // The handler must run before the dismissal: the first answer wins, and the null that
      // follows `onDidDismiss` then changes nothing.
      (buttons as AlertButton[]).find(button => button.text === label)!.handler!({ text });
      dismiss();
    };
    const present = async () => void open.push({ text: () => subHeader!, press, dismiss });
    return { present, dismiss, onDidDismiss: () => closed.promise, querySelector: () => null, remove: () => {} };
  };
  // One `create` serves both controllers, so alerts and sheets share the list. Providers must be
  // set before the first `inject`.
  TestBed.configureTestingModule({
    providers: [AlertController, ActionSheetController].map(provide => ({ provide, useValue: { create } })),
  });
  const ask = TestBed.inject(Ask);
  /** Asks, answers, and tells what the asker hears. */
  const hear = async <T>(question: Promise<T>, answer: (alert: (typeof open)[number]) => void) => {
    await vi.waitFor(() => expect(open).toHaveLength(1));
    answer(open.pop()!);
    return question;
  };
  return { ask, hear, open };
}

it('answers what the player said, and nothing when they said nothing', async () => {
  const { ask, hear } = questions();
  const words = { subHeader: 'Well?' };
  const delete_ = () => ask.confirm({ ...words, yes: 'Delete' });
  expect(await hear(delete_(), alert => alert.press('Delete'))).toBe(true);
  expect(await hear(delete_(), alert => alert.press('Cancel'))).toBe(false);
  expect(await hear(delete_(), alert => alert.dismiss())).toBe(false);

  // The key `cancel` becomes null whatever its label says, so "Never" answers the same as a
  // dismissal.
  const choose = () => ask.choose(words, { cancel: 'Never', later: 'Later', now: 'Now' });
  expect(await hear(choose(), alert => alert.press('Later'))).toBe('later');
  expect(await hear(choose(), alert => alert.press('Never'))).toBeNull();
  expect(await hear(choose(), alert => alert.dismiss())).toBeNull();

  // The text is trimmed, so ' Ada ' gives 'Ada'. An empty entry stays '' because `??` replaces
  // only null and undefined, and so differs from "Cancel".
  expect(await hear(ask.askText(words), alert => alert.press('OK', ' Ada '))).toBe('Ada');
  expect(await hear(ask.askText(words), alert => alert.press('OK', ''))).toBe('');
  expect(await hear(ask.askText(words), alert => alert.press('Cancel', 'Ada'))).toBeNull();
});

it('asks once after a double tap, and again once it was answered', async () => {
  const { ask, hear, open } = questions();
  const restart = () => ask.confirm({ subHeader: 'Restart?', yes: 'Restart' });
  const first = restart();
  // Equal words make an equal key, which the first question still holds: this call gets null at
  // once, and `confirm` makes it false.
  expect(await restart()).toBe(false);
  const other = ask.confirm({ subHeader: 'Delete?', yes: 'Delete' });
  await vi.waitFor(() => expect(open.map(question => question.text())).toEqual(['Restart?', 'Delete?']));
  open.pop()!.press('Delete');
  expect(await other).toBe(true);
  expect(await hear(first, alert => alert.press('Restart'))).toBe(true);
  expect(await hear(restart(), alert => alert.press('Restart'))).toBe(true);
});

it.each<[string, (ask: Ask, words: Words) => Promise<unknown>]>([
  ['question', (ask, words) => ask.confirm({ ...words, yes: 'Yes' })],
  ['list', (ask, words) => ask.pick(words, [{ key: 'yes', text: 'Yes' }])],
])('takes a %s back when its asker goes, also before it stands', async (_, put) => {
  const { ask, open } = questions();
  let leave = () => {};
  // `onDestroy` hands back the callback itself, so `forget` merely dismisses once more, which a
  // settled promise ignores.
  const asker = { destroyed: false, onDestroy: (left: () => void) => (leave = left) } as unknown as DestroyRef;
  const question = put(ask, { subHeader: 'Leave?', asker });
  await vi.waitFor(() => expect(open).toHaveLength(1));
  leave();
  expect(await question).toBeFalsy();
  Object.assign(asker, { destroyed: true });
  expect(await put(ask, { subHeader: 'Leave?', asker })).toBeFalsy();
  // The one entry is the first question, still listed after its dismissal. The second was created
  // but never presented.
  expect(open).toHaveLength(1);
});

it('asks nothing on a page that the player has come to meanwhile, but for what stays open', async () => {
  const { ask, open } = questions();
  const router = TestBed.inject(Router);
  router.resetConfig([{ path: '**', children: [] }]);
  const words = { subHeader: 'Restart?', yes: 'Restart' };
  // `once` notes the page before its first await, so all four questions belong to the page before
  // the navigation.
  const late = [ask.confirm(words), ask.pick(words, [{ key: 'yes', text: 'Yes' }])];
  // `tell` has a single button, which keeps it without `staysOpen`.
  const kept = [ask.confirm({ ...words, subHeader: 'He?', staysOpen: true }), ask.tell({ subHeader: 'Done.' })];
  await router.navigateByUrl('/chat/2');
  expect(await Promise.all(late)).toEqual([false, null]);
  expect(open.map(question => question.text())).toEqual(['He?', 'Done.']);
  for (const question of open) question.dismiss();
  await Promise.all(kept);
});
