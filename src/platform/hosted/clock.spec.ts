/*
 * Checks when the hosted clock asks for the time and what it goes by when no answer comes. A fake
 * reader hands out prepared answers in turn, and undefined once they are used up.
 */
import { expect, it, vi } from 'vitest';
import { HostedClock } from './clock';
import type { PublicDocuments } from './public-documents';

const HOUR_MS = 3_600_000;

it('asks again after an answer that broke off, and goes by the phone for as long as that sleeps', async () => {
  vi.useFakeTimers();
  const ahead = 48 * HOUR_MS;
  const answers = [Promise.reject(new SyntaxError('Unexpected end')), Promise.resolve(Date.now() - ahead)];
  const time = vi.fn(() => answers.shift() ?? Promise.resolve(undefined));
  const clock = new HostedClock({ time } as Partial<PublicDocuments> as PublicDocuments);
  expect(await clock.now()).toBe(Date.now());
  // The first round asks again because the failure was not kept; the second uses the answer it
  // has, which makes two requests in all.
  for (const _ of [1, 2]) expect(await clock.now()).toBe(Date.now() - ahead);
  expect(time).toHaveBeenCalledTimes(2);

  const hidden = vi.spyOn(document, 'hidden', 'get');
  const show = (isShown: boolean) => {
    hidden.mockReturnValue(!isShown);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  show(false);
  // Time goes by, but not for the app.
  vi.setSystemTime(Date.now() + 8 * HOUR_MS);
  show(true);
  // The third request brings undefined, so the 48 hours found earlier are still taken off the
  // phone's new time.
  expect(await clock.now()).toBe(Date.now() - ahead);
  expect(time).toHaveBeenCalledTimes(3);
});
