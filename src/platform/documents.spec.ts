/** What the app may rely on when it reads, writes and watches documents. */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { TestBackend } from '../testing/backend';
import { BACKENDS } from '../testing/hosted/backend';
import {
  addToList,
  Change,
  deleteField,
  DocumentError,
  Documents,
  Found,
  increment,
  Query,
  removeFromList,
  serverTime,
} from './documents';

// Runs the whole suite once for each entry of `BACKENDS`, which gives the name for `%s` and the
// function that opens the backend. An expectation here binds them all, so what only one of them
// does can't be asserted.
describe.each(BACKENDS)('%s', (_, open) => {
  let backend: TestBackend;
  let documents: Documents;
  /** The player's own variables. */
  let own: readonly string[];

  // The sign-in comes before `own`, as the player's id is part of that path. `own` has three
  // segments and so is a collection; `[...own, 'x']` has four and is a document.
  beforeEach(async () => {
    backend = await open({ answersAll: true, documents: { 'feed/kst': { v: 1 } } });
    documents = backend.player.documents;
    const { uid } = await backend.player.auth.signInAnonymously();
    own = ['sync', uid, 'vars'];
  });

  // Compares name and code only, so backends may word their messages differently. A `LateWrite`
  // matches `unavailable` too, because the constructor of `DocumentError` sets its name.
  const refusal = (code: string) => expect.objectContaining({ name: 'DocumentError', code });

  describe('reading', () => {
    it('answers null for a missing document and refuses what is no path', async () => {
      expect(await documents.get(['feed', 'none'])).toBeNull();
      // One name for each rule of `isPathSegment`: empty, a step upwards, a slash, a reserved
      // name, and 501 characters where 500 are the most.
      const names = ['', '..', 'a/b', '__id__', 'x'.repeat(501)];
      // Paths of no, one and three segments name no document. The bad names stand in paths of two,
      // so there only the name can be the reason for the refusal.
      for (const path of [[], ['feed'], ['feed', 'kst', 'beats'], ...names.map(name => ['feed', name])]) {
        await expect(documents.get(path)).rejects.toEqual(refusal('invalid-argument'));
      }
      await expect(documents.list(['feed', 'kst'])).rejects.toEqual(refusal('invalid-argument'));
    });

    it('counts what a query finds, for who may read it', async () => {
      for (const [id, act] of Object.entries({ a: true, b: false, c: true }))
        await documents.set([...own, id], { act });
      expect(await documents.count(own, { where: [['act', '==', true]] })).toBe(2);
      // Counting needs the right to read, though no document is sent. An answer of 0 would look
      // like an empty collection.
      await expect(documents.count(['sync', 'other', 'vars'], {})).rejects.toEqual(refusal('permission-denied'));
    });

    it('finds documents by their fields', async () => {
      // `d` has no `prog`, `a` and `e` have no `act`, and the `prog` of `e` is a text. Orders and
      // ranges have to cope with missing fields and mixed kinds.
      const beats = {
        a: { prog: 300 },
        b: { prog: 100, act: true },
        c: { prog: 200, act: true },
        d: { act: true },
        e: { prog: '250' },
      };
      for (const [id, data] of Object.entries(beats)) await documents.set([...own, id], data);

      // By `prog` come b 100, c 200, a 300 and then e, since texts rank behind numbers; d has no
      // place. By `act` all values are equal and the ids decide, and `descending` turns these
      // round as well: behind d come c and b. The range `< 300` without an order sorts by `prog`
      // and leaves out e, because a comparison holds only within one kind.
      const cases: [Query, string][] = [
        [{}, 'abcde'],
        [{ startAfter: { id: 'b', data: beats.b } }, 'cde'],
        [{ orderBy: 'prog' }, 'bcae'],
        [{ orderBy: 'prog', descending: true }, 'eacb'],
        [{ orderBy: 'prog', startAfter: { id: 'b', data: beats.b }, limit: 1 }, 'c'],
        [{ orderBy: 'act', startAfter: { id: 'b', data: beats.b } }, 'cd'],
        [{ orderBy: 'act', descending: true, startAfter: { id: 'd', data: beats.d } }, 'cb'],
        [{ where: [['act', '==', true]] }, 'bcd'],
        [
          {
            where: [
              ['prog', '>=', 100],
              ['prog', '<', 300],
            ],
            orderBy: 'prog',
          },
          'bc',
        ],
        [{ where: [['prog', '<', 300]] }, 'bc'],
        [{ where: [['act', '==', true]], orderBy: 'prog', descending: true }, 'cb'],
      ];
      for (const [query, ids] of cases) {
        const found = await documents.list(own, query);
        expect(found.map(({ id }) => id).join(''), JSON.stringify(query)).toBe(ids);
      }
    });

    it('lists collections below documents that do not exist', async () => {
      // Only the document `one` is written. `missing` is merely a segment of its path, so listing
      // `own` must not make up a document for it.
      await documents.set([...own, 'missing', 'parts', 'one'], { n: 1 });
      expect(await documents.list([...own, 'missing', 'parts'])).toEqual([{ id: 'one', data: { n: 1 } }]);
      expect(await documents.list(own)).toEqual([]);
    });
  });

  describe('writing', () => {
    it('sets whole documents, merges into records and updates fields', async () => {
      const path = [...own, 'x'];
      await expect(documents.update(path, { a: 1 })).rejects.toEqual(refusal('not-found'));

      await documents.merge(path, { a: { b: 1, c: 1 }, d: 1 });
      // The merge goes into the record `a`, so `b` stays beside the new `c`. A field that is
      // undefined is dropped, not stored as null.
      await documents.merge(path, { a: { c: 2 }, e: undefined });
      expect(await documents.get(path)).toEqual({ a: { b: 1, c: 2 }, d: 1 });

      // Unlike a merge, an update replaces the whole field: `b` is gone from `a`, while `d`, which
      // wasn't given, stays.
      await documents.update(path, { a: { c: 3 } });
      expect(await documents.get(path)).toEqual({ a: { c: 3 }, d: 1 });

      await documents.set(path, { f: 1 });
      expect(await documents.get(path)).toEqual({ f: 1 });

      await expect(documents.create(path, {})).rejects.toEqual(refusal('already-exists'));
      await documents.delete(path);
      expect(await documents.get(path)).toBeNull();
    });

    it('works out values that depend on the stored ones', async () => {
      const path = [...own, 'x'];
      await documents.set(path, { n: 1, list: ['a', { b: 1 }], old: 1 });
      // `n` becomes 1 + 2 = 3, and the missing `fresh.n` counts from 0 to -1. Of 'a' and 'c' only
      // 'c' is appended, as the list holds 'a' already.
      await documents.merge(path, {
        n: increment(2),
        fresh: { n: increment(-1) },
        list: addToList('a', 'c'),
        old: deleteField(),
        at: serverTime(),
      });
      // The record given here is another object than the stored one. It is found by its content,
      // which leaves ['a', 'c'].
      await documents.update(path, { list: removeFromList({ b: 1 }) });
      expect(await documents.get(path)).toEqual({
        n: 3,
        fresh: { n: -1 },
        list: ['a', 'c'],
        at: { seconds: expect.any(Number), nanoseconds: expect.any(Number) },
      });
    });

    it('gives new documents an id of letters and digits', async () => {
      const id = await documents.add(own, { n: 1 });
      expect(id).toMatch(/^[A-Za-z0-9]{20}$/);
      expect(await documents.get([...own, id])).toEqual({ n: 1 });
    });

    it('refuses what no document can hold', async () => {
      const path = [...own, 'x'];
      // `storable` turns down the first five: a change inside a list, a list in a list, a number
      // that isn't finite, a reserved field name and a function. It has no rule on length, so the
      // text of 1,048,576 characters has to be refused elsewhere for its size.
      const impossible = [
        { list: [{ n: increment(1) }] },
        { list: [[1]] },
        { n: NaN },
        { __proto__x__: 1 },
        { f: () => 1 },
        { big: 'x'.repeat(1024 * 1024) },
      ];
      for (const data of impossible)
        await expect(documents.set(path, data)).rejects.toEqual(refusal('invalid-argument'));
      expect(await documents.get(path)).toBeNull();
    });

    it('writes a batch as a whole or not at all', async () => {
      const [a, b] = [
        [...own, 'a'],
        [...own, 'b'],
      ];
      // The first write would succeed alone. It must leave no trace when the second one finds no
      // document `b`.
      await expect(
        documents.batch([
          { type: 'set', path: a, data: { n: 1 } },
          { type: 'update', path: b, data: { n: 1 } },
        ]),
      ).rejects.toEqual(refusal('not-found'));
      expect(await documents.get(a)).toBeNull();

      // Writes of a batch build on each other in their order: the update finds the document that
      // the set has just made, and 1 + 1 is 2.
      await documents.batch([
        { type: 'set', path: a, data: { n: 1 } },
        { type: 'update', path: a, data: { n: increment(1) } },
      ]);
      expect(await documents.get(a)).toEqual({ n: 2 });
    });

    it('runs a transaction again when somebody wrote meanwhile', async () => {
      const path = [...own, 'count'];
      const countUp = () =>
        documents.transaction(async transaction => {
          const { n } = (await transaction.get<{ n: number }>(path)) ?? { n: 0 };
          transaction.set(path, { n: n + 1 });
          return n + 1;
        });
      // All ten start together, so several read the same `n`. Whoever is overtaken has to run its
      // work again with a fresh read; ten different results show that no two commits built on the
      // same number.
      const counts = await Promise.all(Array.from({ length: 10 }, countUp));
      expect(new Set(counts).size).toBe(10);
      expect(await documents.get(path)).toEqual({ n: 10 });
    });
  });

  it('calls a write `unavailable` when no answer comes', async () => {
    backend.cut();
    vi.useFakeTimers();
    // The expectation is attached before the clock moves. Otherwise the promise would be rejected
    // while nobody handles it. The fake timers have to be in place before the write, so that its
    // wait of ten seconds runs on them.
    const isLate = expect(documents.set([...own, 'x'], {})).rejects.toEqual(refusal('unavailable'));
    await vi.advanceTimersByTimeAsync(10_000);
    await isLate;
  });

  it('sends nothing later that found no connection, and goes on with the next question', async () => {
    const path = [...own, 'x'];
    const heard: unknown[] = [];
    documents.watch(path, value => heard.push(value));
    await documents.set(path, { n: 1 });
    backend.cut();
    const lost = refusal('unavailable');
    // This question finds out that there is no answer. The ones after it are then refused without
    // being sent.
    await expect(documents.list(own)).rejects.toEqual(lost);
    await expect(documents.get(['feed', 'kst'])).rejects.toEqual(lost);
    await expect(documents.create([...own, 'y'], {})).rejects.toEqual(lost);
    await expect(documents.set(path, { n: 2 })).rejects.toEqual(lost);
    // Somebody else writes on the backend's side while the app is cut off. If the app's `n: 2`
    // arrived late, it would overwrite this 3.
    await backend.write(path.join('/'), { n: 3 });

    backend.restore({ atOnce: false });
    // Until the connection is back `list` is refused, and the empty list in its place keeps the
    // poll going. Finding `x` alone with 3 shows that neither the creation of `y` nor `n: 2` was
    // sent afterwards.
    await expect.poll(() => documents.list(own).catch(() => [])).toEqual([{ id: 'x', data: { n: 3 } }]);
    await documents.set([...own, 'y'], {});
    expect(backend.read(path.join('/'))).toEqual({ n: 3 });
    // The watch from before the cut has to catch up by itself, with no new call to `watch`.
    await expect.poll(() => heard.at(-1)).toEqual({ n: 3 });
  });

  it('tells of a connection once the old line speaks again, where somebody has heard that there is none', async () => {
    await documents.get(['feed', 'kst']);
    const connected = vi.fn();
    documents.whenConnected(connected);
    vi.useFakeTimers();
    backend.enterTunnel();
    // This refusal is the condition for what follows: an old connection counts as new only after
    // somebody has heard `unavailable`.
    const failed = expect(documents.create([...own, 'x'], {})).rejects.toEqual(refusal('unavailable'));
    await vi.advanceTimersByTimeAsync(15_000);
    await failed;
    expect(connected).not.toHaveBeenCalled();
    backend.leaveTunnel();
    // The timers are still fake here; `vi.waitFor` moves them on with each check.
    await vi.waitFor(() => expect(connected).toHaveBeenCalled());
  });

  describe('watching', () => {
    /** What a watcher of a list has heard, each time as "ids: changes". */
    function listen(query: Query, path = own): string[] {
      const heard: string[] = [];
      const tell = (found: readonly Found<unknown>[], changes: readonly Change<unknown>[]) =>
        heard.push(
          `${found.map(({ id }) => id).join('')}: ${changes.map(({ type, id }) => `${type} ${id}`).join(', ')}`,
        );
      documents.watchList(path, query, tell);
      return heard;
    }

    it('hears what others write, and what leaves a limited window', async () => {
      const heard = listen({ orderBy: 'n', limit: 2 });
      const elsewhere = (id: string, n: number) => backend.write([...own, id].join('/'), { n });
      // Lets the first, empty result arrive alone. It is heard as ': ', since a first answer is
      // told even without changes.
      await backend.quiet();
      await elsewhere('a', 3);
      await elsewhere('b', 2);
      await elsewhere('c', 1);
      // `a` is outside the window of two before and after this write, so nobody hears of it. The
      // next write puts `b` behind `a`: the window goes from c 1, b 2 to c 1, a 4. Removals are
      // told before additions.
      await elsewhere('a', 4);
      await elsewhere('b', 5);
      await backend.quiet();
      expect(heard).toEqual([': ', 'a: added a', 'ba: added b', 'cb: removed a, added c', 'ca: removed b, added a']);
    });

    it('hears own writes at once and in order, and hears them taken back', async () => {
      const wrote = (n: number) => ({ n, by: 'me' });
      const values: unknown[] = [];
      documents.watch([...own, 'x'], value => values.push(value));
      const list = listen({ where: [['n', '>', 1]] });
      await backend.quiet();

      // The three writes start without waiting for each other. The watcher hears all three values
      // before the first 'done', so they are shown ahead of the backend's answers.
      const writes = [1, 2, 3].map(n => documents.set([...own, 'x'], wrote(n)).then(() => values.push('done')));
      await Promise.all(writes);
      expect(values).toEqual([null, wrote(1), wrote(2), wrote(3), 'done', 'done', 'done']);

      // The player may write `x` but not the feed, which refuses the batch as a whole. By then the
      // watcher has heard 9 and must hear 3 again.
      const forbidden = documents.batch([
        { type: 'set', path: [...own, 'x'], data: wrote(9) },
        { type: 'set', path: ['feed', 'kst'], data: {} },
      ]);
      await expect(forbidden).rejects.toEqual(refusal('permission-denied'));
      // What is new is heard once the backend has agreed.
      await expect(documents.create([...own, 'x'], { n: 9 })).rejects.toEqual(refusal('already-exists'));
      await backend.quiet();
      // Skips the seven entries checked above. 9 appears once, from the batch: the refused
      // `create` is a transaction and shows nothing beforehand.
      expect(values.slice(7)).toEqual([wrote(9), wrote(3)]);
      // `n` = 1 fails the condition, so `x` is added with 2. It is modified with 3, with 9 and
      // with the return to 3.
      expect(list).toEqual([': ', 'x: added x', 'x: modified x', 'x: modified x', 'x: modified x']);
    });

    it('counts an own increment only once', async () => {
      const path = [...own, 'x'];
      const values: unknown[] = [];
      await documents.set(path, { n: 0 });
      documents.watch<{ n: number }>(path, value => values.push(value?.n));
      await backend.quiet();
      await Promise.all([1, 2, 3].map(() => documents.merge(path, { n: increment(1) })));
      await backend.quiet();
      // An increment is shown at once and later confirmed. Were it applied again on top of the
      // confirmed value, a number above 3 or a repeated one would turn up.
      expect(values).toEqual([0, 1, 2, 3]);
    });

    it('is silent after its end, and when it is refused tells why', async () => {
      const changed = vi.fn();
      const failed = vi.fn();
      // The second pair of brackets ends the watch right away, so even the write to `x` below must
      // not reach `changed`.
      documents.watch([...own, 'x'], changed)();
      documents.watch(['sync', 'somebody', 'vars', 'x'], changed, failed);
      documents.watch(['feed', '..'], changed, failed);
      await documents.set([...own, 'x'], { n: 1 });
      await backend.quiet();
      expect(changed).not.toHaveBeenCalled();
      // Sorted, because the two refusals may come in either order. The impossible path is also
      // reported through `failed` and not thrown by `watch`.
      expect(failed.mock.calls.map(([error]) => (error as DocumentError).code).sort()).toEqual([
        'invalid-argument',
        'permission-denied',
      ]);
    });

    it('gives each listener records of its own', async () => {
      // Spoils the record it was given. The second watcher must still hear 1, so neither a shared
      // cache nor another listener may hold this same object.
      documents.watch<{ v: number }>(['feed', 'kst'], feed => (feed!.v = 99));
      await backend.quiet();
      const heard = vi.fn();
      documents.watch(['feed', 'kst'], heard);
      await backend.quiet();
      expect(heard).toHaveBeenCalledExactlyOnceWith({ v: 1 });
    });
  });
});
