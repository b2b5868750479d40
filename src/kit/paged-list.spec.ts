/*
 * Drives `pagedList` over a small test backend holding posts numbered by time, two to a page
 * unless a test says otherwise. `settle` lets effects and the backend finish, then gives the rows
 * as one string together with what lies behind them. The tests page to the end, reload, change the
 * query, cut the connection and add posts in between.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { testBackend } from '../testing/backend';
import { pagedList, PagedQuery } from './paged-list';

const PATH = ['socials', 'posts', 'EN'];
const post = (at: number) => ({ [`socials/posts/EN/p${at}`]: { at } });
const posts = (...times: number[]) => Object.assign({}, ...times.map(post)) as Record<string, object>;

function start(query: Partial<PagedQuery>, documents = posts(1, 2, 3, 4, 5)) {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  const asked = signal<PagedQuery | null>({ path: PATH, orderBy: 'at', descending: true, limit: 2, ...query });
  const list = TestBed.runInInjectionContext(() => pagedList<{ at: number }>(asked));
  const settle = async () => {
    // Effects start their reading on a tick, and its answer may change signals that need another
    // tick, so one round is not relied on.
    for (let turn = 0; turn < 3; turn++) {
      TestBed.tick();
      await backend.quiet();
    }
    return [
      list
        .value()
        ?.map(({ data }) => data.at)
        .join(' '),
      list.end(),
    ];
  };
  const more = () => {
    list.more();
    return settle();
  };
  return { asked, backend, list, more, settle };
}

it.each([false, true])('goes on to its end, whether it is live: %s', async isLive => {
  const { asked, list, more, settle } = start({ isLive });
  expect(await settle()).toEqual(['5 4', 'more']);
  expect(await more()).toEqual(['5 4 3 2', 'more']);
  expect(await more()).toEqual(['5 4 3 2 1', 'nothing']);
  // The reload asks for as many rows as are shown, five. Five come back, which is not fewer than
  // asked, so the end reads 'more' until the next page turns out empty.
  await list.reload();
  expect(await settle()).toEqual(['5 4 3 2 1', 'more']);
  expect(await more()).toEqual(['5 4 3 2 1', 'nothing']);
  asked.set({ path: PATH, limit: 3, where: [['at', '<', 3]] });
  expect(await settle()).toEqual(['1 2', 'nothing']);
});

it('hears what is new when it is live, and else when it is read again', async () => {
  const { backend, list, settle } = start({ isLive: true });
  await settle();
  backend.ship(posts(6));
  expect(await settle()).toEqual(['6 5', 'more']);
  // The live query holds two rows, so with 5 gone the next one, 4, moves up.
  backend.ship({ 'socials/posts/EN/p5': null });
  expect(await settle()).toEqual(['6 4', 'more']);
  expect(list.state()).toBe('ready');
});

it('keeps its rows when no more can be read, and tries again', async () => {
  const { backend, list, more, settle } = start({});
  await settle();
  backend.cut();
  // An error while more is loading touches only `end`. The list's own state stays 'ready', and the
  // next try starts behind the same last row, 4.
  expect(await more()).toEqual(['5 4', 'failed']);
  expect(list.state()).toBe('ready');
  backend.restore();
  expect(await more()).toEqual(['5 4 3 2', 'more']);
});

it('reads what comes behind the last entry, though others have come before it', async () => {
  const { backend, list, more, settle } = start({});
  await settle();
  backend.ship(posts(6, 7));
  // Reading continues behind row 4, so 6 and 7 shift nothing. The reload then takes four rows from
  // the top.
  expect(await more()).toEqual(['5 4 3 2', 'more']);
  await list.reload();
  expect(await settle()).toEqual(['7 6 5 4', 'more']);
});
