/** The day's copy of a scene, on both backends: as it stood before the day's first change. */
import { expect, it, vi } from 'vitest';
import { WHEN_WRITTEN, type WrittenJob } from '../../backend/functions/index.ts';
import { testBackend } from '../testing/backend';
import { BACKENDS } from '../testing/hosted/backend';
import { projectPlace } from './places';

/**
 * The same scene in three forms: ITEMS as path segments, PATTERN as the key under which the job is
 * registered, COPY as the place where the job stores its result. Project "fog" and scene "shore"
 * have to agree in ITEMS and COPY.
 */
const ITEMS = projectPlace('fog', 'scenes', 'shore', 'items');
const PATTERN = 'cugc/projects/projects/{project}/scenes/{scene}/items/{item}';
const COPY = 'trove/scenes/fog/shore';

const old = ['1', '2', '3', '4'].map(i => ({ i, m: `Line ${i}` }));

it.each(BACKENDS)('keeps all that the first change of the day takes away (%s)', async (_, open) => {
  let lists = 0;
  const seen = new Set<string>();
  const counting: WrittenJob = async written => {
    // The scene was written long ago.
    if (!written.before && written.at['item'] !== '5') return void seen.add(written.at['item']);
    const { data } = written;
    const listAll: typeof data.listAll = (...asked) => (lists++, data.listAll(...asked));
    // The methods are bound because they would lose their `this` as members of a new object.
    const counted = {
      get: data.get.bind(data),
      listAll,
      write: data.write.bind(data),
      transaction: data.transaction.bind(data),
    };
    return WHEN_WRITTEN[PATTERN]({ ...written, data: counted as typeof data });
  };
  const backend = await open({ whenWritten: { [PATTERN]: counting } });
  for (const item of old) await backend.write([...ITEMS, item.i].join('/'), item);
  await expect.poll(() => seen.size).toBe(old.length);
  await backend.quiet();
  await backend.data.write(
    { type: 'delete', path: [...ITEMS, '1'] },
    { type: 'delete', path: [...ITEMS, '2'] },
    { type: 'update', path: [...ITEMS, '3'], data: { m: 'New' } },
    { type: 'set', path: [...ITEMS, '5'], data: { i: '5', m: 'Line 5' } },
  );
  const copied = async () => {
    const copy = await backend.data.get<{ items: { m: string }[] }>(COPY.split('/'));
    return copy?.items.map(({ m }) => m).sort();
  };
  await expect.poll(copied).toEqual(old.map(({ m }) => m));
  await backend.data.write({ type: 'update', path: [...ITEMS, '4'], data: { m: 'Later' } });
  await backend.quiet();
  expect(await copied()).toEqual(old.map(({ m }) => m));
  // Five changed lines in all, but at most two listings: the scene is not read anew for each of
  // them.
  expect(lists).toBeLessThanOrEqual(2);
});

it('keeps the last copy of a scene that was emptied', async () => {
  const backend = testBackend();
  await backend.write(COPY, { at: 1, items: old });
  await backend.write([...ITEMS, '1'].join('/'), { i: '1', m: 'From the start' });
  // Waits until the job has dealt with the new line. Before that, an untouched copy would prove
  // nothing.
  await expect.poll(() => backend.read('trove/days/fog/shore')?.['readAt']).toBeGreaterThan(0);
  expect(backend.read(COPY)).toEqual({ at: 1, items: old });
});

it('keeps it also when all new lines come in one write', async () => {
  const backend = testBackend();
  await backend.write(COPY, { at: 1, items: old });
  const lines = ['1', '2', '3'].map(i => ({ i, m: `New ${i}` }));
  await backend.data.write(...lines.map(data => ({ type: 'set' as const, path: [...ITEMS, data.i], data })));
  // All three lines must be noted in `was` before the copy is compared, since each one starts its
  // own job.
  await expect.poll(() => Object.keys(backend.read('trove/days/fog/shore')?.['was'] ?? {})).toHaveLength(lines.length);
  await backend.quiet();
  expect(backend.read(COPY)).toEqual({ at: 1, items: old });
});

it.each(BACKENDS)('leaves the last copy of a scene that has become too large for one (%s)', async (_, open) => {
  const told = vi.spyOn(console, 'error');
  // The scene was written long ago.
  const job: WrittenJob = async written => void (written.before && (await WHEN_WRITTEN[PATTERN](written)));
  const backend = await open({ whenWritten: { [PATTERN]: job } });
  const copy = { at: 1, items: old };
  await backend.write(COPY, copy);
  // The first round creates the lines, which the job skips; the second changes them. All four are
  // at full size before the first change, so the old state comes to 4 × 300,000 = 1,200,000
  // characters.
  for (const m of ['a', 'b'])
    for (const { i } of old) await backend.write([...ITEMS, i].join('/'), { i, m: m.repeat(300_000) });
  // `readAt` stays at 0 here, whereas a scene that could be dealt with gets a time above it.
  await expect.poll(() => backend.read('trove/days/fog/shore')).toMatchObject({ was: {}, readAt: 0 });
  await backend.quiet();
  expect(backend.read(COPY)).toEqual(copy);
  // Being too large is an expected outcome, so nothing may be logged as an error.
  expect(told).not.toHaveBeenCalled();
});
