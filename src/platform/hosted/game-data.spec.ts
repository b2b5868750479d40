/** What the makers' own functions may rely on, wherever they run. */
import { describe, expect, it } from 'vitest';
import type { GameData } from '../../../backend/game-data.ts';
import { testBackend } from '../../testing/backend';
import { HAS_ENGINE } from '../../testing/hosted/engine';
import { hostedProject } from '../../testing/hosted/project';
import { addToList, deleteField, increment, removeFromList, serverTime, type Query } from '../documents';

/**
 * Compares the code alone, because the wording of a message may differ between the backends.
 */
const refusal = (code: string) => expect.objectContaining({ code });

type Data = Pick<GameData, 'get' | 'list' | 'listAll' | 'write' | 'transaction'>;

/**
 * Each form is a function, so every test opens its own backend and finds nothing from the one
 * before.
 */
const FORMS: [string, () => Promise<Data>][] = [['embedded', async () => testBackend({ whenWritten: {} }).data]];
if (HAS_ENGINE) FORMS.push(['hosted', async () => (await hostedProject()).data]);

describe.each(FORMS)('%s', (_, openData) => {
  it('gives back plain records', async () => {
    const data = await openData();
    // The record holds what is easily lost on the way: a time, a name with a dot that must stay
    // one field, and a null within a record within a list.
    const story = { t: 'Fog', at: { seconds: 5, nanoseconds: 6e6 }, 'a.b': 1, cast: [{ n: 'Ada', since: null }] };
    // The undefined field must be left out altogether, as `toStrictEqual` would notice even a key
    // without a value.
    await data.write({ type: 'set', path: ['stories', 'fog'], data: { ...story, nothing: undefined } });
    expect(await data.get(['stories', 'fog'])).toStrictEqual(story);
    expect(await data.list(['stories'])).toStrictEqual([{ id: 'fog', data: story }]);
    expect(await data.get(['stories', 'none'])).toBeNull();
    expect(await data.list(['stories', 'none', 'scenes'])).toEqual([]);
  });

  it('finds documents by their fields', async () => {
    const data = await openData();
    // The IDs and the values of `prog` run in different orders, so the results show which of the
    // two was used. 'd' has no `prog` and drops out wherever that field orders the list.
    const beats = { a: { prog: 300 }, b: { prog: 100, act: true }, c: { prog: 200, act: true }, d: { act: true } };
    await data.write(
      ...Object.entries(beats).map(([id, beat]) => ({ type: 'set' as const, path: ['beats', id], data: beat })),
    );
    // By `prog` the order is b with 100, c with 200, a with 300. Descending with a limit of 2 that
    // leaves 'ac', and starting after b it leaves 'ca'. The last query names no order and still
    // gives 'ca', because a range sorts by its own field.
    const cases: [Query, string][] = [
      [{}, 'abcd'],
      [{ orderBy: 'prog' }, 'bca'],
      [{ orderBy: 'prog', descending: true, limit: 2 }, 'ac'],
      [{ orderBy: 'prog', startAfter: { id: 'b', data: beats.b } }, 'ca'],
      [{ startAfter: { id: 'b', data: beats.b } }, 'cd'],
      [{ where: [['act', '==', true]], orderBy: 'prog' }, 'bc'],
      [{ where: [['prog', '>=', 200]] }, 'ca'],
    ];
    for (const [query, ids] of cases) {
      const found = await data.list(['beats'], query);
      expect(found.map(({ id }) => id).join(''), JSON.stringify(query)).toBe(ids);
    }
  });

  it('goes through all that players have written, however much it is', async () => {
    const data = await openData();
    // 240 letters of 25,000 characters make 6 million in all, half of which match the filter.
    const text = 'x'.repeat(25_000);
    const ids = Array.from({ length: 240 }, (_, n) => `letter${1000 + n}`);
    const toWrite = (id: string) => ({
      ...{ type: 'set' as const, path: ['letters', id] },
      data: { text, st: Number(id.at(-1)) % 2 ? 'open' : '' },
    });
    // Forty letters at a time keep each write at about a million characters, which takes six
    // writes.
    for (let n = 0; n < ids.length; n += 40) await data.write(...ids.slice(n, n + 40).map(toWrite));
    const found: string[] = [];
    for await (const { id } of data.listAll(['letters'], [['st', '==', 'open']])) found.push(id);
    // The numbers in the IDs start at an even 1000, so the letters with an odd index are the ones
    // whose last digit is odd, and those are open.
    expect(found).toEqual(ids.filter((_, n) => n % 2));
  });

  it('works out what depends on the stored values', async () => {
    const data = await openData();
    const path = ['counters', 'fog'];
    // The document doesn't exist yet, so `increment(1)` counts from nothing and stores 1.
    await data.write({
      type: 'merge',
      path,
      data: { start: increment(1), by: { ada: true }, seen: ['a', 'b'], old: 1 },
    });
    // Both writes touch the same document and take effect in order. `seen` goes from a, b to a, b,
    // c and then to b, c, `start` rises to 2, and the merge keeps `ada` beside `bea`.
    await data.write(
      { type: 'merge', path, data: { start: increment(1), by: { bea: true }, seen: addToList('b', 'c') } },
      { type: 'update', path, data: { seen: removeFromList('a'), old: deleteField(), at: serverTime() } },
    );
    expect(await data.get(path)).toEqual({
      start: 2,
      by: { ada: true, bea: true },
      seen: ['b', 'c'],
      at: { seconds: expect.any(Number), nanoseconds: expect.any(Number) },
    });
  });

  it('writes all or nothing, and says why', async () => {
    const data = await openData();
    const path = ['stories', 'fog'];
    await data.write({ type: 'set', path, data: { t: 'Fog' } });
    // This write would succeed alone. It goes along with a failing one, and the list at the end
    // shows that it was not kept.
    const other = { type: 'set', path: ['stories', 'other'], data: {} } as const;
    const update = data.write(other, { type: 'update', path: ['stories', 'none'], data: { t: '' } });
    await expect(update).rejects.toEqual(refusal('not-found'));
    await expect(data.get(['stories', '..'])).rejects.toEqual(refusal('invalid-argument'));
    // A list directly within a list is refused, and the story stored before stays as it was.
    await expect(data.write({ type: 'set', path, data: { list: [[1]] } })).rejects.toEqual(refusal('invalid-argument'));
    expect(await data.list(['stories'])).toEqual([{ id: 'fog', data: { t: 'Fog' } }]);
  });

  it('runs a transaction again when somebody wrote meanwhile, and passes on its own errors', async () => {
    const data = await openData();
    const path = ['counters', 'fog'];
    const countUp = () =>
      data.transaction(async ({ get, set }) => {
        // This document doesn't exist and nobody writes it, so the five transactions compete only
        // for the counter.
        await get(['stories', 'fog']);
        const { n } = (await get<{ n: number }>(path)) ?? { n: 0 };
        set(path, { n: n + 1 });
        return n;
      });
    // Each transaction returns the count it found. If two had built on the same value, a number
    // would appear twice and the counter would end below 5. Sorting is needed because the order in
    // which they get through is open.
    const counts = await Promise.all(Array.from({ length: 5 }, countUp));
    expect(counts.toSorted()).toEqual([0, 1, 2, 3, 4]);
    expect(await data.get(path)).toEqual({ n: 5 });

    // The write comes before the error, so the unchanged 5 afterwards shows that it was dropped.
    // The error itself arrives as thrown, without a code of ours.
    const failed = data.transaction(async ({ set }) => {
      set(path, { n: 0 });
      throw new RangeError('No such story');
    });
    await expect(failed).rejects.toEqual(new RangeError('No such story'));
    expect(await data.get(path)).toEqual({ n: 5 });
  });
});
