/** What only a hosted project's documents meet. `../documents.spec.ts` holds what both backends do. */
import { Component, ComponentContainer } from '@firebase/component';
import { FirebaseError, initializeApp } from 'firebase/app';
import { getFirestore } from 'firebase/firestore';
import { expect, it, vi } from 'vitest';
import { openHosted } from '../../testing/hosted/backend';
import { HAS_ENGINE } from '../../testing/hosted/engine';
import { DocumentError } from '../documents';
import { HostedDocuments } from './documents';

// Fake timers replace it later.
const wait = setTimeout;

// Each case lets the token request fail with another code. The transaction has to reject with what
// `toError` makes of that code, not with the client's own error.
it.each([
  ['auth/network-request-failed', 'unavailable'],
  ['auth/user-token-expired', 'permission-denied'],
])('after %s of an account whose token has run out, a transaction is %s', async (trouble, code) => {
  // The app is named after the trouble, so each case has its own container and its own client.
  const phone = initializeApp({ projectId: 'demo-larkmoor' }, trouble);
  const auth = {
    // The listener first hears of the token 'old', and only asking for a new one fails, as with an
    // account that was signed in earlier.
    getUid: () => 'ada',
    getToken: () => Promise.reject(new FirebaseError(trouble, 'No new token')),
    addAuthTokenListener: (tell: (token: string) => void) => queueMicrotask(() => tell('old')),
  };
  const { container } = phone as unknown as { container: ComponentContainer };
  container.addOrOverwriteComponent(new Component('auth-internal' as never, () => auth as never, 'PRIVATE' as never));
  const documents = new HostedDocuments(getFirestore(phone));
  await expect(documents.create(['feed', 'kst'], {})).rejects.toMatchObject({ code });
});

// Fewer than 150 questions in 3,600 seconds means more than 24 seconds between two on average.
// Even after that hour, 60 seconds must be enough to notice that the line is back.
it('asks within seconds whether the line is back, and ever more seldom when it stays away', async () => {
  vi.useFakeTimers();
  const { line } = new HostedDocuments(getFirestore(initializeApp({ projectId: 'demo' }, 'away')));
  const asked = vi.spyOn(line, 'isAnswered').mockResolvedValue(false);
  const told = vi.fn();
  line.whenConnected(told);
  await line.missing(Promise.reject(new DocumentError('unavailable'))).catch(() => {});
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(asked.mock.calls.length).toBeLessThan(150);
  expect(told).not.toHaveBeenCalled();
  asked.mockResolvedValue(true);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(told).toHaveBeenCalledOnce();

  // After a second break of a minute, 7 seconds have to be enough, so the long pauses of the first
  // break must not carry over.
  asked.mockResolvedValue(false);
  await line.missing(Promise.reject(new DocumentError('unavailable'))).catch(() => {});
  await vi.advanceTimersByTimeAsync(60_000);
  asked.mockResolvedValue(true);
  await vi.advanceTimersByTimeAsync(7_000);
  expect(told).toHaveBeenCalledTimes(2);
});

// At 20,000 bytes a second, 250,000 characters take at least 12.5 seconds. `reads` counts the
// attempts, so 1 means that no time limit cut the transaction short and made it start over.
it.runIf(HAS_ENGINE)('brings a thick book over a slow line, and reads it once', async () => {
  const { player, line } = await openHosted();
  const { uid } = await player.auth.signInAnonymously();
  const book = ['sync', uid, 'vars', 'book'];
  await player.documents.set(book, { v: 'x'.repeat(250_000) });
  vi.useFakeTimers();
  line.bytesPerSecond = 20_000;
  let reads = 0;
  let isOver = false;
  const written = player.documents.transaction(async transaction => {
    reads++;
    const { v } = (await transaction.get<{ v: string }>(book))!;
    transaction.set(book, { v: `${v}y` });
  });
  // The loop has to end after a failure too. This chain swallows the error, and awaiting `written`
  // below still brings it up.
  void written.catch(() => {}).finally(() => (isOver = true));
  while (!isOver) {
    // The engine works in real time, and hardly any passes meanwhile.
    await vi.advanceTimersByTimeAsync(line.carries ? 100 : 1);
    // `wait` is the real `setTimeout`, taken before the timers were faked, so the engine gets a
    // real millisecond each round.
    await new Promise(resolve => wait(resolve, 1));
  }
  await written;
  expect(reads).toBe(1);
});
