/*
 * Checks how a feed becomes rows, what a scene adds to its row, and how a list is worked through
 * with limited hands. The rows are built by the real functions from tiny feeds and scenes that
 * hold just the fields in question.
 */
import { expect, it } from 'vitest';
import type { Message, Scene } from '../../engine/story-format';
import { eachLimited } from './each-limited';
import { FILTERS, rowsOfFeed, withScene } from './rows';

/**
 * A plain starting row for the scene test.
 */
const ROW = rowsOfFeed([{ i: '1', scn: 'ha4_8', prog: 100 }], [], 0)[0];
const scene = (...messages: Partial<Message>[]) => ({ info: {}, messages }) as unknown as Scene;

it('lists drafts in place of released beats, by their progress and then by their scenes', () => {
  const rows = rowsOfFeed(
    [
      { i: '1', scn: 'b', prog: 200, t: 'Released' },
      { i: '2', scn: 'c', prog: 100 },
      { i: '3', prog: 300 },
    ],
    [
      { i: '1', scn: 'b', prog: 200, t: 'Draft' },
      { i: '4', scn: 'a', prog: 200 },
    ],
    200,
  );
  // Beat 2 comes first with progress 100. "a" and "b" tie at 200 and are ordered by scene, and the
  // beat without a scene stands last under its own id. Progress equal to the given 200 already
  // counts as played.
  expect(rows.map(({ scn, draft, played, contest }) => [scn, draft, played, contest])).toEqual([
    ['c', false, true, false],
    ['a', true, true, false],
    ['b', true, true, false],
    ['3', false, false, true],
  ]);
  expect(rows[2].title).toBe('Draft');
});

it('tells of a scene its games, pauses and media', () => {
  const levels = ['flicker', 'flicker', 'reset_cam'].map(ty => ({ id: ty, ty }));
  const row = withScene(
    ROW,
    scene(
      { i: 'a', mngLev: levels, mngId: 'wait', p: 60 },
      { i: 'b', p: 30, mng: true },
      { i: 'c', p: 0, img: true, snip: true, song: true },
      { i: 'd', d: true, p: [] },
    ),
  );
  expect(row).toMatchObject({
    minigames: ['3× flicker, reset_cam'],
    mngIds: ['wait', 'b'],
    pauses: 1,
    images: 1,
    music: 1,
    missing: false,
  });
  // A scene without messages counts as missing and passes neither filter.
  const missing = withScene(ROW, scene());
  expect([row, missing].map(FILTERS.pause)).toEqual([true, false]);
  expect([row, missing].map(FILTERS.media)).toEqual([true, false]);
  expect(missing.missing).toBe(true);
});

it('works with few hands at once, and goes on behind what fails', async () => {
  let [running, most] = [0, 0];
  const done: number[] = [];
  await eachLimited([1, 2, 3, 4, 5], 2, async item => {
    most = Math.max(most, ++running);
    // Gives way while the item still counts as running, so the other hand can start and `most` can
    // reach 2.
    await Promise.resolve();
    running--;
    if (item === 2) throw new Error('lost');
    done.push(item);
  });
  expect([most, done]).toEqual([2, [1, 3, 4, 5]]);
});
