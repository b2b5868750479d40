/*
 * Fills a test backend past its limit and checks that both a document write and a profile change
 * are refused with the waiting time in the message.
 */
import { expect, it, vi } from 'vitest';
import { FILLED_FROM_ADDRESS } from '../../backend/limits.ts';
import { testBackend } from '../testing/backend';
import { ENGLISH } from './english';
import { whyRefused } from './refusals';

it('says when a network that has saved too much can go on, and lets it read', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const backend = testBackend();
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const { dailyRoom } = backend['backend'];
  dailyRoom.freeOnDisk = 0;
  dailyRoom.add('test', 2 * FILLED_FROM_ADDRESS.least);
  const refused = [documents.set(['sync', uid, 'vars', 'x'], { v: 1 }), auth.updateProfile({ displayName: 'Ada' })];
  for (const work of refused) {
    const error = await work.catch(reason => reason);
    // A write that got through would not give this text, so the check also proves the refusal.
    expect(whyRefused(error, ENGLISH)).toBe('Too much was saved from your network. Try again in 24 h.');
  }
  // Null shows two things: reading still works, and the refused write left nothing behind.
  expect(await documents.transaction(({ get }) => get(['sync', uid, 'vars', 'x']))).toBeNull();
});
