/*
 * Checks the wait with games through `viewOf`, `nearestWait` and `skipFormatCut`, without a
 * component or a real clock. The helpers build a wait of 60 minutes with four levels that ends at
 * minute 60, and each test passes its own `now`, so the expected times follow from plain
 * arithmetic.
 */
import { NOTHING_AHEAD } from '../ahead';
import { nearestWait, skipFormatCut, viewOf, Wait } from './minigame-view';

const MINUTE = 60_000;
const levels = (...ids: string[]) => ids.map(id => ({ id, ty: 'flicker' }));
const aWait = (wait: Partial<Wait>) =>
  ({ i: 'm1', p: 60, at: 60 * MINUTE, mngLev: levels('a', 'b', 'c', 'd'), ...wait }) as Wait;
const results = (completed: string[] = [], failed: string[] = []) => ({ completed, failed, attempts: () => 1 });

// Four levels share 60 minutes, so a win is worth 15, but no more than what is left: with 10
// minutes to go it saves 10.
it.each([
  [25 * MINUTE, '15m'],
  [10 * MINUTE, '10m'],
])('with %i ms left says what a win saves: %s', (left, cut) => {
  const view = viewOf(aWait({}), results(['a'], ['b']), 1, 60 * MINUTE - left);
  expect(view.levelViews.map(({ state, cut }) => `${state} ${cut}`.trim())).toEqual([
    'cleared',
    'failed',
    `next ${cut}`,
    `future ${cut}`,
  ]);
});

it('opens a gate level by level, and a lost one stays open', () => {
  const view = viewOf(aWait({ gate: true }), results(['a', 'b'], ['c']), 1, 0);
  expect(view.next?.id).toBe('c');
  // Two of four levels are open, so half the ring is drawn: 0.5 * 628.3 gives 314.2, and 360 * 0.5
  // - 90 gives 90.
  expect(view.ring).toEqual({ dash: '314.2 629', rotate: 90 });
  expect(view.gateInfo?.reputation).toBe(4);
  expect(view.levelViews.map(({ cut }) => cut)).toEqual(['', '', '', '']);
});

it('offers no game before its own wait', () => {
  const plain = { ...aWait({}), i: 'm0', at: 30 * MINUTE, mng: false };
  // The later line goes in first, so the result depends on sorting by time and not on the order of
  // the map.
  const lines = new Map([aWait({ mng: true }), plain].map(line => [line.i, line]));
  const offered = [0, 30 * MINUTE, 60 * MINUTE].map(now => nearestWait({ ...NOTHING_AHEAD, lines }, now)?.i);
  expect(offered).toEqual([undefined, 'm1', undefined]);
});

it('shows a game that it does not know as a search', () => {
  const of = (ty: string) => viewOf({ ...aWait({}), mngLev: [{ id: 'a', ty }] }, results([], []), 1, 0).nextSkin;
  // 'toString' stands for names that every plain object inherits; a bare key lookup would find
  // something there.
  expect(['a game of tomorrow', 'toString', 'signalflow', 'chain'].map(of)).toEqual([
    'hidden_object',
    'hidden_object',
    'broadcast',
    'chain',
  ]);
});

it('writes short times', () => {
  expect([0, 45_000, 5 * MINUTE, 125_000].map(skipFormatCut)).toEqual(['', '45s', '5m', '2:05']);
});
