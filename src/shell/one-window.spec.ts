/*
 * Runs two OneWindow instances over one IndexedDB database, faked in memory, to check whose writes
 * count when a second window takes over. One test lets the windows talk, the other keeps the later
 * one's call from being heard. Both then check that what the earlier window still writes changes
 * nothing.
 */
import 'fake-indexeddb/auto';
import { vi } from 'vitest';
import { IndexedStore } from '../platform/indexed-store';
import { OneWindow } from './one-window';

/** A window on one and the same phone. */
function openWindow(name: string) {
  const leave = vi.fn();
  const { store } = new OneWindow(leave, new IndexedStore(name));
  return { store, leave };
}

describe('two windows', () => {
  // Where there are no locks, a note left by an earlier test would make the first window wait for
  // an answer.
  beforeEach(() => localStorage.clear());

  it('play one after the other: the later begins once the earlier has stored all', async () => {
    const first = openWindow('handover');
    await first.store.set('tickets', 5);
    first.store.beforeHandover(() => first.store.set('scene', 'a last line'));

    const second = openWindow('handover');
    expect(await second.store.getMany(['tickets', 'scene'])).toEqual([5, 'a last line']);
    expect(first.leave).toHaveBeenCalledOnce();
    // Comes too late: it settles without an error, yet the second window still reads 5.
    await first.store.set('tickets', 6);
    await second.store.write({ scene: 'the next one' });
    expect(await second.store.getMany(['tickets', 'scene'])).toEqual([5, 'the next one']);
    expect(second.leave).not.toHaveBeenCalled();
    expect(await second.store.keys()).toEqual(['scene', 'tickets']);
  });

  it('do not wait for one that sleeps, and keep nothing of what it writes when it wakes', async () => {
    const sleeper = openWindow('asleep');
    await sleeper.store.set('tickets', 5);
    // The sleeper never hears that another wants to play, so the second goes on once its one
    // second of patience is over.
    const post = vi.spyOn(BroadcastChannel.prototype, 'postMessage').mockImplementation(() => {});
    const second = openWindow('asleep');
    await second.store.set('tickets', 7);
    post.mockRestore();

    await expect(sleeper.store.write({ tickets: 4, scene: 'old' })).rejects.toThrow();
    await expect(sleeper.store.clear()).rejects.toThrow();
    expect(sleeper.leave).toHaveBeenCalled();
    expect([sleeper.store.hasStopped, second.store.hasStopped]).toEqual([true, false]);
    expect(await second.store.getMany(['tickets', 'scene'])).toEqual([7, null]);
    await second.store.clear();
    await second.store.set('tickets', 1);
    expect(second.leave).not.toHaveBeenCalled();
  });
});
