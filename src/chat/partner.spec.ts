/** The chat of a story for two, while the partner plays on another phone. */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { CoopService } from '../engine/coop';
import { DUO } from '../engine/coop/testing/duo';
import { StoryPlayer } from '../engine/testing/story-player';
import { goTo } from '../testing/address';
import { testBackend } from '../testing/backend';
import { ChatPage } from './chat-page';

/**
 * Starts a story for two with this player as `a` and Bea as `b`, opens its scene in a chat page
 * and hands back the tools the tests share. The order counts: both sign in, the run is created,
 * Bea takes her seat, and only when the run knows her name does the story begin.
 */
async function openLake() {
  const backend = testBackend({ documents: DUO });
  const bea = backend.newPlayer();
  await backend.player.auth.signInAnonymously();
  const { uid } = await bea.auth.signInAnonymously();

  const player = new StoryPlayer({
    scenes: [],
    variables: { usr_name: 'Ada' },
    providers: backend.providers,
  });
  const coop = TestBed.inject(CoopService);
  const run = await coop.create('duo', 'a');
  const path = ['coop', run.run];
  // Bea's own client writes this, so it reaches the run as a change from outside, which the next
  // line waits for.
  await bea.documents.update(path, { b: { u: uid, n: 'Bea', g: 'female' } });
  await vi.waitFor(() => expect(run.partner?.n).toBe('Bea'));
  await goTo({ sceneId: await player.engine.COOP_start(run) });

  const page: ComponentFixture<ChatPage> = TestBed.createComponent(ChatPage);
  page.autoDetectChanges();
  page.componentInstance.ionViewWillEnter();
  const element: HTMLElement = page.nativeElement;
  // The leave hook is not awaited, so imports and a second of timers are run out before a test
  // looks at what leaving has done.
  const leave = async () => {
    page.componentInstance.ionViewWillLeave();
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(1_000);
  };
  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  // Waits until the answer is on the screen, then clicks the button whose trimmed text is exactly
  // that. The time afterwards lets the following lines arrive one by one; a short `waitMs` stops
  // the test before they do.
  const choose = async (answer: string, waitMs = 10_000) => {
    await vi.waitFor(() => expect(element.textContent).toContain(answer));
    [...element.querySelectorAll<HTMLElement>('app-decision-options button')]
      .find(({ textContent }) => textContent.trim() === answer)!
      .click();
    await wait(waitMs);
  };
  // White space is folded into single blanks, so the state and the button beside it read as one
  // text: `Waiting for Bea Ping Bea`.
  const footer = () => element.querySelector('app-state-line')!.textContent.replace(/\s+/g, ' ').trim();
  // Turns `notifications.waitForFriend` into `waitForFriend`; any other call gives an empty array,
  // which `flatMap` drops.
  const notifications = () => player.calls.flatMap(([name]) => name.match(/^notifications\.(.*)/)?.[1] ?? []);
  return { backend, bea, run, path, element, wait, choose, footer, leave, notifications };
}

// Supplies an empty `scrollTo` only where the test's DOM has none.
beforeEach(() => {
  Element.prototype.scrollTo ??= () => {};
});

it('waits for the partner, calls them, and goes on at once when they have answered', async () => {
  const { backend, bea, path, element, wait, choose, footer, leave, notifications } = await openLake();
  await choose('Row left');
  expect(notifications().at(-1)).toBe('waitForFriend');
  expect(element.textContent).toContain('It is dark, and she has the lamp.');
  expect(footer()).toBe('Waiting for Bea Ping Bea');
  // While the page is open a time stands here; after `leave` the test finds 0.
  expect(backend.read(`${path.join('/')}/seen/a`)?.['at']).toBeGreaterThan(0);

  const call = async () => {
    element.querySelector<HTMLElement>('app-state-line button')!.click();
    await vi.dynamicImportSettled();
    await wait(1_000);
  };
  await call();
  expect(footer()).toBe('Bea got your ping');
  // The note stands for 4 seconds, then the state and the button come back.
  await wait(4_000);
  expect(footer()).toBe('Waiting for Bea Ping Bea');
  await call();
  expect(footer()).toBe('You can ping again in 10 min.');

  await bea.documents.create([...path, 'vars', 'co_lamp'], { v: true, by: 'b', at: 1 });
  await wait(10_000);
  expect(element.textContent).toContain('There is the light!');
  await leave();
  expect(backend.read(`${path.join('/')}/seen/a`)).toEqual({ at: 0 });
});

it('goes on with an answer that was there before the story came to it', async () => {
  const { bea, path, element, wait, choose, leave } = await openLake();
  // Only 200 ms pass, less than the first line needs to appear, so Bea's answer is written before
  // the story gets to where it waits.
  await choose('Row left', 200);
  await bea.documents.create([...path, 'vars', 'co_lamp'], { v: true, by: 'b', at: 1 });
  await wait(15_000);
  expect(element.textContent).toContain('There is the light!');
  await leave();
});

it('tells that the partner has left, and offers no call', async () => {
  const { bea, path, wait, choose, footer, leave } = await openLake();
  await choose('Row left');
  await bea.documents.set([...path, 'vars', '_left_b'], { v: true, by: 'b', at: 1 });
  await wait(1_000);
  // The whole footer is compared, so this also proves that no ping button is left.
  expect(footer()).toBe('Bea left the game');
  await leave();
});
