/*
 * Drives the molerts service against fake modals and checks what is shown, in which order and with
 * which words. The mocked `create` records every modal in `modals`, and the mocked ErrorHandler
 * records every error in `troubles`; both start empty for each test. A test raises cards through
 * the service, dismisses the fakes by hand as a player would, and looks at what the queue does
 * next.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '../platform/modal-controller';
import { beforeEach, expect, it, vi } from 'vitest';
import { VariasService } from '../shell/variables/varias';
import { EventsService } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { MolertsService } from './molerts';

/** A modal that remembers what becomes of it. */
class FakeModal {
  readonly options: ModalOptions;
  isShown = false;
  private isOver!: () => void;
  /**
   * The executor runs at once, so `isOver` is filled in before anyone can dismiss the modal.
   */
  private readonly over = new Promise<void>(resolve => (this.isOver = resolve));

  constructor(options: ModalOptions) {
    this.options = options;
  }

  get inputs(): Record<string, unknown> {
    return this.options.componentProps as Record<string, unknown>;
  }

  async present(): Promise<void> {
    // The text `broken` makes opening fail. The modal has been created by then, so it keeps its
    // place in `modals` but never counts as shown.
    if (this.inputs['text'] === 'broken') throw new Error('broken');
    this.isShown = true;
  }

  async dismiss(): Promise<void> {
    this.isShown = false;
    // Settles what `onDidDismiss` returns, which is how the service learns that a modal has gone.
    // A second dismissal changes nothing, as a promise settles once.
    this.isOver();
  }

  onDidDismiss = () => this.over;
  remove(): void {}
}

/**
 * In order of creation, including the closed ones and those that failed to open, so indexes in the
 * tests count these as well.
 */
let modals: FakeModal[];
let troubles: unknown[];
let molerts: MolertsService;

/**
 * The titles of the cards on screen right now.
 */
const titles = () => modals.filter(modal => modal.isShown).map(modal => modal.inputs['title']);
const say = (title: string, text = '') => molerts.show({ title, text });

beforeEach(() => {
  modals = [];
  troubles = [];
  const create = async (options: ModalOptions) => {
    const modal = new FakeModal(options);
    modals.push(modal);
    return modal;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalController, useValue: { create } },
      { provide: ErrorHandler, useValue: { handleError: (error: unknown) => troubles.push(error) } },
    ],
  });
  // Injected only after the providers are set, so that the service gets the fakes.
  molerts = TestBed.inject(MolertsService);
});

it('shows one card at a time, in the order in which they were raised', async () => {
  // All four calls resolve while the first card is still open, so raising a card does not wait for
  // its turn. The repeated title is deliberate: equal cards are not merged.
  await Promise.all([say('first'), say('second'), say('second'), say('last')]);
  for (const title of ['first', 'second', 'second', 'last']) {
    expect(titles()).toEqual([title]);
    await modals.find(modal => modal.isShown)!.dismiss();
    // Gives the queue one more turn to present the next card.
    await Promise.resolve();
  }
  expect(titles()).toEqual([]);
  await say('later');
  expect(titles()).toEqual(['later']);
  // Four cards and the later one, each with an id of its own, even the two that are alike.
  expect(new Set(modals.map(modal => modal.options.id)).size).toBe(5);
});

it('goes on after a card that fails to open', async () => {
  await say('alone', 'broken');
  await say('first');
  await say('second', 'broken');
  await say('third');
  // Index 0 is the card that failed alone, so this closes `first`. The queue must then pass over
  // `second` and reach `third`.
  await modals[1].dismiss();
  await vi.waitFor(() => expect(titles()).toEqual(['third']));
  expect(troubles).toHaveLength(2);
});

it('leaves out what comes by itself when its code is missing, and tells who has tapped', async () => {
  // Worded as a browser words it when a dynamic import cannot be loaded.
  const missing = new TypeError('Failed to fetch dynamically imported module');
  vi.spyOn(TestBed.inject(ModalController), 'create').mockRejectedValue(missing);
  // The toast comes by itself, so its failure stays silent. The card raised after it fails in the
  // same way and must reach the ErrorHandler.
  await molerts.toast_ticketsGained(2);
  expect(troubles).toEqual([]);
  await say('card');
  expect(troubles).toEqual([missing]);
});

it('shows no news over a chat, nor on the way into one, and holds up no other card with it', async () => {
  // Loaded before the clock is faked, so that the import does not have to finish under a clock
  // that stands still.
  await import('./new-post-card');
  vi.useFakeTimers();
  const router = TestBed.inject(Router);
  const code = Promise.withResolvers<void>();
  // The guard holds the navigation open until `code` resolves, like a chat whose code is slow to
  // arrive.
  const slowly = { canActivate: [() => code.promise.then(() => true)], children: [] };
  router.resetConfig([
    { path: 'chat/late', ...slowly },
    { path: '**', children: [] },
  ]);
  const isStillNew = vi.fn(async () => true);
  const news = () => modals[0].isShown;
  await router.navigateByUrl('/chat/1');
  void molerts.alert_newPost({ id: 'bakery' }, () => {}, isStillNew);
  // Each stop in town is shorter than the second of quiet that `ChatInSight` asks for, so the
  // chats are not yet counted as left.
  for (const address of ['/applets/kst', '/chat/2', '/applets/kst']) {
    await vi.advanceTimersByTimeAsync(500);
    await router.navigateByUrl(address);
  }
  void router.navigateByUrl('/chat/late');
  // The address is still the town's for this whole minute. Only the pending navigation tells that
  // a chat is on its way.
  await vi.advanceTimersByTimeAsync(60_000);
  code.resolve();
  await vi.advanceTimersByTimeAsync(60_000);
  // The news is still waiting for the chat to end, and this card opens nonetheless.
  await say('card');
  expect([news(), titles()]).toEqual([false, ['card']]);

  // Its turn comes while the player is in the next chat.
  await router.navigateByUrl('/applets/kst');
  // Long enough for the chat to count as left, but the open card still keeps the news back.
  await vi.advanceTimersByTimeAsync(1_000);
  await router.navigateByUrl('/chat/3');
  await modals[1].dismiss();
  await vi.advanceTimersByTimeAsync(60_000);
  // `isStillNew` has not been asked either: the question waits until the news could really be
  // shown.
  expect([news(), isStillNew.mock.calls.length]).toEqual([false, 0]);

  await router.navigateByUrl('/applets/kst');
  await vi.advanceTimersByTimeAsync(1_000);
  expect(news()).toBe(true);
  // Later tests wait with `vi.waitFor` and need the real clock.
  vi.useRealTimers();
});

it('shows the music toast over an open card, for its own time', async () => {
  vi.useFakeTimers();
  const isOver = vi.fn();
  await say('card');
  await molerts.toast_music(8_000, () => {}, isOver);
  const [card, toast] = modals;
  // One millisecond short of the toast's time, both are still up. The next one takes the toast
  // away and leaves the card alone.
  await vi.advanceTimersByTimeAsync(7_999);
  expect([card.isShown, toast.isShown]).toEqual([true, true]);
  await vi.advanceTimersByTimeAsync(1);
  expect([card.isShown, toast.isShown]).toEqual([true, false]);
  expect(isOver).toHaveBeenCalledOnce();
});

it('tells who waits that the wait card has closed, also when it had to queue', async () => {
  const isOver = vi.fn();
  await say('card');
  await molerts.alert_waitOptions(4, 30, 'Mira', () => {}, isOver);
  await modals[0].dismiss();
  // The wait card had to queue, so closing the first card must not be taken for its own end.
  await vi.waitFor(() => expect(modals[1].isShown).toBe(true));
  expect(isOver).not.toHaveBeenCalled();
  await modals[1].dismiss();
  expect(isOver).toHaveBeenCalledOnce();
});

it('greets an episode that the engine has unlocked', async () => {
  // Nothing is called on the service here. It listens from the moment `beforeEach` injects it, and
  // the card appears some time after the event.
  TestBed.inject(EventsService).publish('STB_unlocked', 'kst_1');
  await vi.waitFor(() => expect(modals[0]?.inputs).toMatchObject({ contentId: 'kst_1', title: 'Episode' }));
});

const UNKNOWN = 'Sorry. An unknown error has occurred.';

// Each row holds a name, the call that raises the card, and the inputs it must carry. A backend
// message loses its prefix and its code in brackets, while the space before the code stays; if
// nothing else is left, the unknown error is shown. Codes given to `alert_error` are appended in
// square brackets instead.
it.each<[string, () => Promise<void>, object]>([
  [
    'words in their order',
    () => molerts.alert_basic('Lake', 'Frozen', 'Mind the ice.', '', 'snowflake'),
    {
      title: 'Lake',
      subtitle: 'Frozen',
      text: 'Mind the ice.',
      icon: 'snowflake',
      iconColor: '--WARNING',
      buttons: [],
    },
  ],
  ['no details', () => molerts.alert_error(), { title: 'Error', text: UNKNOWN }],
  ['a code', () => molerts.alert_error(2013), { text: `${UNKNOWN} [2013]` }],
  ['a text', () => molerts.alert_error(2011, null, 'Taken.'), { title: 'Error', text: 'Taken. [2011]' }],
  [
    'a message of the backend',
    () => molerts.alert_errorBackend(new Error('Firebase: No such account. (auth/user-not-found).')),
    { text: 'No such account. ' },
  ],
  [
    'a bare code of the backend',
    () => molerts.alert_errorBackend({ message: 'Firebase: (auth/x)' }),
    { text: UNKNOWN },
  ],
  ['no message', () => molerts.alert_errorBackend(null), { text: UNKNOWN }],
  [
    'tickets',
    () => molerts.alert_ticketsGained(12),
    { title: '12 Tickets', text: '12 Tickets have found their way into your pocket.' },
  ],
  [
    'a single ticket',
    () => molerts.alert_ticketsGained(1),
    { title: '1 Ticket', text: 'A Ticket has found its way into your pocket.' },
  ],
  [
    'pumpkins',
    () => molerts.alert_nutritionGained(5),
    {
      title: '5 Jack-O',
      text: 'You have received 5 Jack-O / Nutrition. With it, you can skip 5 pauses and collect 10 Tickets along the way.',
    },
  ],
])('puts the words together for %s', async (_, raise, words) => {
  await raise();
  // Compares only the inputs that a row lists; others may be present.
  expect(modals[0].inputs).toMatchObject(words);
});

it('names the currency as this build does', async () => {
  // Set before the card is raised. With `feed` on, the same call is titled `5 Jack-O`, as the
  // table above shows.
  Object.assign(TestBed.inject(InstanceService), { feed: false });
  await molerts.alert_nutritionGained(5);
  expect(titles()).toEqual(['5 Nutrition']);
});

it('tells the new balance with the won tickets', async () => {
  // The stored balance already counts the won tickets: it is told as 42, not as 44.
  await TestBed.inject(VariasService).setVariable('sys_tickets', 42);
  await molerts.toast_ticketsGained(2);
  expect(modals[0].inputs).toMatchObject({ heading: '2 Tickets collected', text: 'You have 42 Tickets' });
});
