/*
 * Runs the store against an IndexedDB in memory, which the first import has to install before a
 * store opens anything. The tests share that database server, so those that build an
 * `IndexedStore` by name each take a name of their own. A second store under the same name plays
 * another page or a later start, and shows what has really been stored. Failures of the browser
 * are played by spies on the IndexedDB prototypes and on `open`.
 */
import 'fake-indexeddb/auto';
import { BrowserStore } from './browser-store';
import { IndexedStore } from './indexed-store';

describe('IndexedStore', () => {
  it('keeps values with their types, and writes several keys in one step', async () => {
    const store = new IndexedStore('types');
    const value = { list: [1, null], at: new Date(7), map: new Map([['a', 1]]) };
    await store.write({ value, flag: false, text: '7', gone: 1 });
    // Undefined removes a key, which then reads as null and is missing from `keys`.
    await store.write({ gone: undefined, count: 7 });
    expect(await store.getMany(['value', 'flag', 'text', 'gone', 'count'])).toEqual([value, false, '7', null, 7]);

    // A function cannot be cloned into the database. The count in the same write must fail with
    // it, so 7 stays.
    const half = store.write({ count: 8, broken: () => {} });
    await expect(half).rejects.toThrow();
    expect(await store.get('count')).toBe(7);
    expect(await store.keys()).toEqual(['count', 'flag', 'text', 'value']);
  });

  it('keeps long work in one step, and shows it what it has written', async () => {
    const store = new IndexedStore('one');
    await store.write({ a: 1, b: 2 });
    // Looks at the same database from outside: it sees 1 and 2 until the long step has ended.
    const before = new IndexedStore('one');
    await store.asOne(async () => {
      await store.set('a', { n: 1 });
      await store.remove('b');
      expect(await store.getMany(['a', 'b', 'c'])).toEqual([{ n: 1 }, null, null]);
      expect(await before.getMany(['a', 'b'])).toEqual([1, 2]);
    });
    expect(await before.getMany(['a', 'b'])).toEqual([{ n: 1 }, null]);
    // Once the step is over, a write goes straight to the database again, and the other store sees
    // it.
    await store.set('a', 3);
    expect(await before.get('a')).toBe(3);
  });

  it('goes on where the phone has closed the database, whenever it says so', async () => {
    const store = new IndexedStore('sleep');
    await store.set('a', 1);
    const open = vi.spyOn(IDBDatabase.prototype, 'transaction');
    // Throws once, when the transaction is opened; the next call is the real one.
    open.mockImplementationOnce(() => {
      throw new DOMException('The connection is closing', 'InvalidStateError');
    });
    expect(await store.get('a')).toBe(1);

    const get = vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementationOnce(() => {
      const request = {} as IDBRequest & { error: unknown };
      // The other way to fail: the request is returned first and reports its error later, when the
      // store has had time to set `onerror`.
      queueMicrotask(() => {
        request.error = new DOMException('Connection to Indexed Database server lost', 'UnknownError');
        request.onerror!(new Event('error'));
      });
      return request;
    });
    expect(await store.get('a')).toBe(1);
    // Once for the lost request and once for its repetition.
    expect(get).toHaveBeenCalledTimes(2);
    vi.restoreAllMocks();
  });

  it('ends when its page is put away, and leaves what it was still writing to the next one', async () => {
    const before = new IndexedStore('away');
    await before.claim();
    await before.write({ a: 1, b: 1, c: 1 });
    // Not awaited, so it is still under way when the page goes.
    void before.write({ a: 2, b: undefined });
    dispatchEvent(new Event('pagehide'));
    const kinds = { n: 3, set: new Set(['x', new Map([['y', [1]]])]) };
    // Comes after `pagehide` and still has to reach the next store, with the nested set and map
    // intact.
    void before.set('c', kinds);

    const next = new IndexedStore('away');
    await next.claim();
    expect(await next.getMany(['a', 'b', 'c'])).toEqual([2, null, kinds]);
    await next.set('a', 4);
    // A third start finds 4: what was left behind is applied once, and not again over newer
    // values.
    const last = new IndexedStore('away');
    await last.claim();
    expect(await last.get('a')).toBe(4);
  });

  it('gives way to the memory where the browser refuses to store, and only there', async () => {
    const open = vi.spyOn(indexedDB, 'open');
    const fail = (name: string) => () => {
      throw new DOMException('No', name);
    };
    open.mockImplementation(fail('SecurityError'));
    const refused = new BrowserStore();
    await refused.set('a', 1);
    expect(await refused.get('a')).toBe(1);

    // Another error, and just at the first opening. The value must then be in the database, where
    // a fresh `IndexedStore` finds it, and not in memory.
    open.mockReset().mockImplementationOnce(fail('QuotaExceededError'));
    const later = new BrowserStore();
    await later.set('b', 2);
    expect(await new IndexedStore().get('b')).toBe(2);
    vi.restoreAllMocks();
  });
});
