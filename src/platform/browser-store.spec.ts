/*
 * Puts a BrowserStore on top of a store in memory and lets single writes fail, to see what becomes
 * of the changes. They have to come along with a later write, count as kept for whoever reads, and
 * give way to anything newer. Where time matters, fake timers drive the repetition; the other
 * cases trigger the next write themselves.
 */
import { vi } from 'vitest';
import { BrowserStore } from './browser-store';
import { Changes, MemoryStore } from './key-value-store';

const full = new DOMException('No room', 'QuotaExceededError');

describe('what the store has failed to keep', () => {
  // The store calls claim() on the inner one before anything else, which a MemoryStore is given
  // here. Leaving out the turns means that no other window takes part.
  const storing = () => {
    const inner = Object.assign(new MemoryStore(), { claim: async () => {} });
    return { inner, store: new BrowserStore(undefined, inner as never), write: vi.spyOn(inner, 'write') };
  };

  it('comes with the next write, as it stands then', async () => {
    const { inner, store, write } = storing();
    // Only the first write fails. The second one carries its changes too: the newer scene wins,
    // the 5 tickets are added, and the undefined value is a removal that leaves no key behind.
    write.mockRejectedValueOnce(full);
    await expect(store.write({ scene: 'one line', tickets: 5, gone: undefined })).rejects.toBe(full);
    await store.write({ scene: 'two lines' });
    expect(Object.fromEntries(inner.values)).toEqual({ scene: 'two lines', tickets: 5 });
  });

  it('reads as if it were kept, so that nothing that was done is done again', async () => {
    const { inner, store, write } = storing();
    // Put in past the spied write, so that the inner store still holds it when the removal fails.
    // Reads must nevertheless give null, and keys() must leave it out.
    inner.values.set('to start', 'echo');
    write.mockRejectedValueOnce(full);
    await store.write({ 'to start': undefined, tickets: 5 }).catch(() => {});
    expect(await store.getMany(['to start', 'tickets'])).toEqual([null, 5]);
    expect([await store.get('to start'), await store.keys()]).toEqual([null, ['tickets']]);
  });

  it('comes before another window takes over', async () => {
    const { inner, store, write } = storing();
    write.mockRejectedValueOnce(new DOMException('Asleep', 'UnknownError'));
    await store.write({ tickets: 5 }).catch(() => {});
    // No write follows here: the store has registered an empty write for the handover, and that
    // one takes the missed changes along.
    await store.handOver();
    expect(Object.fromEntries(inner.values)).toEqual({ tickets: 5 });
  });

  it('does not come back over what was written meanwhile', async () => {
    const { inner, store, write } = storing();
    let fail!: (error: unknown) => void;
    // Keeps the first write open until fail() is called, so that a second one can overtake it.
    write.mockImplementationOnce(() => new Promise((_, reject) => (fail = reject)));
    const first = store.write({ name: 'Ada', tickets: 5 });
    // This strikes the name from the changes of the write that is still open. When that one fails,
    // only the tickets are left to repeat, and Ada does not replace Grace.
    await store.set('name', 'Grace');
    fail(full);
    await expect(first).rejects.toBe(full);
    await store.write({});
    expect(Object.fromEntries(inner.values)).toEqual({ name: 'Grace', tickets: 5 });
  });

  it('worries the player once, when the store has taken nothing for a while', async () => {
    vi.useFakeTimers();
    const { store, write } = storing();
    store.cannotKeep = vi.fn();
    write.mockRejectedValue(full);
    await store.write({ tickets: 5 }).catch(() => {});
    // The write is repeated every 5 seconds and trouble is reported from 15 seconds on: the
    // failures at 0, 5 and 10 seconds stay quiet, the one at 15 tells the player, and later ones
    // do not tell again.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.cannotKeep).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(store.cannotKeep).toHaveBeenCalledOnce();
    // Lets the last repetition succeed, so that no further one is set up.
    write.mockResolvedValue();
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
  });

  it('is repeated when nobody writes, unless it can never be stored or all was cleared', async () => {
    vi.useFakeTimers();
    const { inner, store, write } = storing();
    const failWith = async (error: Error, changes: Changes) => {
      write.mockRejectedValueOnce(error);
      await store.write(changes).catch(() => {});
    };
    // What cannot be cloned would fail each time and is dropped at once, while the next failure is
    // forgotten because of clear(). Only the tickets are left for the timer to bring.
    await failWith(new DOMException('No', 'DataCloneError'), { broken: 1 });
    await failWith(full, { cleared: 1 });
    await store.clear();
    await failWith(full, { tickets: 5 });
    await vi.advanceTimersByTimeAsync(10_000);
    expect(Object.fromEntries(inner.values)).toEqual({ tickets: 5 });
    vi.useRealTimers();
  });
});
