/*
 * Renders single cards as components, with a mocked `dismiss` standing where the modal controller
 * would be. Each test opens its page through `open` with plain inputs, acts on the resulting DOM,
 * and then reads either that DOM or the calls that reached `dismiss`. The mock is shared by all
 * tests, so its calls are cleared before each one.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../platform/modal-controller';
import { beforeEach, expect, it, vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { AlertsPage } from './alerts-page';
import { ReplyPage } from './reply-page';
import { WaitPage } from './wait-page';

const dismiss = vi.fn(async () => true);

beforeEach(() => {
  dismiss.mockClear();
  // One test has a handler that throws. By default TestBed rethrows errors that reach Angular's
  // ErrorHandler, which would fail that test before its expectations run.
  TestBed.configureTestingModule({
    providers: [{ provide: ModalController, useValue: { dismiss } }],
    rethrowApplicationErrors: false,
  });
});

function open(page: Type<unknown>, inputs: Record<string, unknown>): HTMLElement {
  const fixture = TestBed.createComponent(page);
  // `modalId` comes first, so a test can still override it through its own inputs.
  for (const [name, value] of Object.entries({ modalId: 'card', ...inputs }))
    fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  return fixture.nativeElement;
}

function tap(card: HTMLElement, text: string): void {
  const buttons = [...card.querySelectorAll('button')];
  buttons.find(button => button.textContent.includes(text))!.click();
}

it('closes a card once a choice is made, whatever becomes of it, and takes no second one', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const handler = vi.fn(() => {
    throw new Error('broken');
  });
  const card = open(AlertsPage, { buttons: [{ text: 'Delete', color: '--DANGER', handler }] });
  tap(card, 'Delete');
  // The mocked `dismiss` takes nothing off the screen, so the button is still there to be tapped
  // again, as it is while a real card fades out.
  tap(card, 'Delete');
  expect(handler).toHaveBeenCalledOnce();
  expect(dismiss).toHaveBeenCalledWith(undefined, undefined, 'card');
});

it('shows texts as they are written', () => {
  const card = open(AlertsPage, { title: '<b>Hi</b>', text: '<img src=x onerror=alert(1)>' });
  expect(card.textContent).toContain('<b>Hi</b>');
  expect(card.querySelector('b, img')).toBeNull();
});

it('counts down to the next conversation and then closes', () => {
  vi.useFakeTimers();
  // `$&` has a meaning in the replacement string of `replace`. The name must come out as written,
  // only in capitals.
  const card = open(WaitPage, { minutes: 1, seconds: 1, previousItemName: 'Mi$&ra' });
  const clock = () => {
    TestBed.tick();
    return card.querySelector('[role=timer]')!.textContent;
  };
  expect(card.textContent).toContain("'MI$&RA'");
  expect(clock()).toBe('1:01');
  // 61 seconds less 2 leave 0:59, and 58 more leave 0:01. Only the second after that closes the
  // card.
  vi.advanceTimersByTime(2_000);
  expect(clock()).toBe('0:59');
  vi.advanceTimersByTime(58_000);
  expect([clock(), dismiss.mock.calls.length]).toEqual(['0:01', 0]);
  vi.advanceTimersByTime(1_000);
  expect(dismiss).toHaveBeenCalledOnce();
});

it('keeps the wait card open while its reader taps it', () => {
  vi.useFakeTimers();
  const card = open(WaitPage, { minutes: 9 });
  const tapCard = () => card.querySelector<HTMLElement>('blm-card')!.click();
  tapCard();
  vi.advanceTimersByTime(600);
  tapCard();
  vi.advanceTimersByTime(600);
  // This tap lands beside the inner card, 600 ms after the last tap on it, and is ignored. The one
  // 800 ms after that tap closes it.
  card.click();
  vi.advanceTimersByTime(200);
  expect(dismiss).not.toHaveBeenCalled();
  card.click();
  vi.advanceTimersByTime(1);
  expect(dismiss).toHaveBeenCalledOnce();
});

it('names the gifts that still wait in a reply', async () => {
  await TestBed.inject(LocalizationService).complete();
  // The second gift carries `rd` and must not be named, so only the tickets remain.
  const gifts = [
    { id: 'a', c: 'tickets', n: 50 },
    { id: 'b', c: 'nutrition', n: 10, rd: 1 },
  ];
  const card = open(ReplyPage, { message: { m: 'Hello.', gifts } });
  expect(card.querySelector('.gifts')!.textContent.trim()).toBe('50 Tickets');
  expect(card.querySelector('.kicker')!.textContent).toBe('You have a new reply');
});
