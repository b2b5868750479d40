/*
 * Checks how a reading passes between loading, failed, empty and ready, with promises that the
 * tests settle by hand. Each call of read leaves an entry in asked, so an index there is the
 * number of the attempt. A changed subject is read only with settle, which runs the effects before
 * it lets promises go on.
 */
import { ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { DocumentError } from '../platform/documents';
import { SignalService } from '../shell/signal';
import { loading, LoadingComponent } from './loading';

/** Answers are given by hand: `answer('a', 1)`. */
function reading() {
  const asked: { about: string; answer(value: unknown): void; fail(error: Error): void }[] = [];
  const about = signal<string | null>(null);
  const read = (wanted: string) => new Promise<unknown>((answer, fail) => asked.push({ about: wanted, answer, fail }));
  const shown = TestBed.runInInjectionContext(() => loading(read, about));
  const settle = async () => {
    TestBed.tick();
    // An answer passes through several promise callbacks. These turns need no timer, so they work
    // under fake ones, too.
    for (let turn = 0; turn < 5; turn++) await Promise.resolve();
    return [shown.state(), shown.value()];
  };
  return { about, asked, settle, shown };
}

it('waits until it is about something, and drops an answer that comes late for something else', async () => {
  const { about, asked, settle } = reading();
  expect(await settle()).toEqual(['loading', undefined]);
  expect(asked).toHaveLength(0);
  about.set('a');
  await settle();
  about.set('b');
  await settle();
  // Answered in reverse: if reading b had not disowned the first request, the late answer would
  // now replace the right one.
  asked[1].answer(['b']);
  asked[0].answer(['a']);
  expect(await settle()).toEqual(['ready', ['b']]);
  about.set('c');
  expect(await settle()).toEqual(['loading', undefined]);
  asked[2].answer([]);
  expect(await settle()).toEqual(['empty', []]);
});

it('keeps what is there while it is read again, and when that fails', async () => {
  const { about, asked, settle, shown } = reading();
  about.set('a');
  await settle();
  // While the first reading is under way, refresh does nothing.
  shown.refresh();
  expect(asked).toHaveLength(1);
  asked[0].answer(1);
  await settle();
  shown.refresh();
  expect(await settle()).toEqual(['ready', 1]);
  // A failure leaves a state of ready alone, so the 1 stays.
  asked[1].fail(new DocumentError('unavailable'));
  expect(await settle()).toEqual(['ready', 1]);
});

it('tries again when asked to, and when the connection is back', async () => {
  const { about, asked, settle, shown } = reading();
  const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
  const network = TestBed.inject(SignalService);
  about.set('a');
  await settle();
  network.connected = false;
  asked[0].fail(new DocumentError('unavailable'));
  expect(await settle()).toEqual(['failed', undefined]);
  // The effect that retries follows the connection, not the state: failing alone starts nothing,
  // this change does.
  network.connected = true;
  expect(await settle()).toEqual(['loading', undefined]);
  expect(report).not.toHaveBeenCalled();
  // A DocumentError goes unreported; any other error is passed to the ErrorHandler.
  const fault = new TypeError('A fault of ours');
  asked[1].fail(fault);
  expect(await settle()).toEqual(['failed', undefined]);
  expect(report).toHaveBeenCalledExactlyOnceWith(fault);
  void shown.reload();
  asked[2].answer(1);
  expect(await settle()).toEqual(['ready', 1]);
});

it('says so when no answer comes, and shows the one that comes late', async () => {
  vi.useFakeTimers();
  const { about, asked, settle } = reading();
  about.set('a');
  await settle();
  // Exactly the limit. It does not cancel the request, so the answer still counts afterwards.
  vi.advanceTimersByTime(10_000);
  expect(await settle()).toEqual(['failed', undefined]);
  asked[0].answer(1);
  expect(await settle()).toEqual(['ready', 1]);
  vi.useRealTimers();
});

it.each([
  ['unavailable', 'Check your connection'],
  ['permission-denied', 'You are not allowed'],
  ['resource-exhausted', 'more than the game can take'],
  ['internal', 'Your connection is fine'],
] as const)('says why nothing is there: %s', async (code, words) => {
  const { about, asked, settle, shown } = reading();
  about.set('a');
  await settle();
  asked[0].fail(new DocumentError(code));
  await settle();
  const notice = TestBed.createComponent(LoadingComponent);
  // The input for a text of its own stays empty, so the words come from the error or the general
  // text.
  notice.componentRef.setInput('of', shown);
  await notice.whenStable();
  expect(notice.nativeElement.textContent).toContain(words);
});
