/*
 * These tests play whole runs of the sequence page against its timers. `open` replaces the random
 * deal with known tiles, opens the page and returns helpers that tap tiles and find the lit one.
 * Each wait is chosen to land just before or after a timer of the page, so the numbers depend on
 * the tempo of 500 in `LEVEL` and on the page's own delays.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { openGame } from '../frame/testing/open-game';
import { SequenceGamePage } from './game-page';
import { SequenceEngine } from './rules';

/** Two rounds: the tiles 0 and 1, then 0, 1 and 2. */
const LEVEL = 'chain_grid3x3_rounds2_start2_time20_miss1_tempo500';

async function open(inputs: Record<string, unknown> = {}, hasSeen = true) {
  if (hasSeen) await TestBed.inject(KeyValueStore).set('sequence_tutorial_seen_chain', true);
  // Must be in place before the page opens, since a run whose rules were seen deals its first
  // round at once.
  const deal = vi
    .spyOn(TestBed.inject(SequenceEngine), 'newRound')
    .mockImplementation((_, index) => ({ index, sequence: [0, 1, 2].slice(0, index + 2), input: [] }));
  const game = await openGame(SequenceGamePage, { modalLevelId: LEVEL, ...inputs });
  // Gives the first tile with the mark, or -1 when no tile has it.
  const shown = (mark: string) =>
    [...game.element.querySelectorAll('.tile')].findIndex(tile => tile.classList.contains(mark));
  return {
    ...game,
    deal,
    lit: () => shown('lit'),
    tap: async (...tiles: number[]) => {
      for (const tile of tiles) game.click('.tile', tile);
      await game.wait(0);
    },
  };
}

it('shows each tile, and takes taps only when all were shown', async () => {
  const game = await open();
  // `openGame` has waited half a second already.
  await game.wait(20);
  expect(game.lit()).toBe(0);
  // Still the watching phase: tile 5 would be a miss, yet none is counted.
  await game.tap(0, 5);
  expect(game.text()).toContain('Drops 1');
  // At 840 ms the first light is out: it came at 500 and lasts 62 % of 500, which is 310.
  await game.wait(320);
  expect(game.lit()).toBe(-1);
  await game.wait(200);
  expect(game.lit()).toBe(1);
  // The last light goes out at 1 310, and taps count from 1 330.
  await game.wait(400);
  expect(game.text()).toContain('Replay the route');
  await game.tap(0, 1);
  expect(game.text()).toContain('Hops 1/2');
  await game.wait(900);
  expect(game.text()).toContain('Routing');
  // Three tiles take 500 + 2 × 500 + 310 + 20 = 1 830 ms.
  await game.wait(2_000);
  await game.tap(0, 1, 2);
  expect(game.element.querySelector('.verdict')!.textContent).toContain('Chain complete');
  expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', LEVEL);
  await game.wait(1_099);
  expect(game.closedWith()).toEqual([]);
  await game.wait(1);
  expect(game.closedWith()).toEqual([undefined]);
});

it('deals a round anew after a miss, and is lost with one more than are forgiven', async () => {
  const game = await open();
  await game.wait(1_000);
  await game.tap(0, 7);
  expect(game.text()).toContain('Packet dropped');
  // Ignored, because the round is already wrong.
  await game.tap(1);
  // 1 000 ms until the new deal and 1 330 until it takes taps.
  await game.wait(2_400);
  expect(game.deal.mock.calls.map(([, index]) => index)).toEqual([0, 0]);
  await game.tap(8);
  expect(game.text()).toContain('Traced');
  await game.wait(1_300);
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', LEVEL);
  expect(game.closedWith()).toEqual([undefined]);
});

it('ends with its time, also while tiles are shown', async () => {
  const game = await open({ debugPauseMode: true });
  // With the half second of opening this is 19.4 s. The time ends at 20 s, before the next round
  // is due at 20.3 s, and that round must then not light up.
  await game.wait(18_900);
  await game.tap(0, 1);
  await game.wait(1_000);
  expect(game.element.querySelector('.verdict')!.textContent).toContain('Trace complete');
  await game.wait(2_000);
  expect(game.lit()).toBe(-1);
  expect(game.closedWith()).toEqual([undefined]);
  expect(game.lost).not.toHaveBeenCalled();
});

it('waits while its rules are read, and shows the same tiles again', async () => {
  const game = await open({}, false);
  expect(game.text()).toContain('Follow the hops');
  // The clock is set but does not run before the first start.
  await game.wait(30_000);
  expect(game.text()).toContain('Trace 0:20');
  game.click('app-tutorial-card button');
  await game.wait(1_300);
  game.click('[aria-label="How to play"]');
  await game.wait(30_000);
  expect(game.text()).toContain('Trace 0:19');
  game.click('app-tutorial-card button');
  await game.wait(520);
  expect(game.lit()).toBe(0);
  // Closing the rules replays the round in hand instead of dealing another.
  expect(game.deal).toHaveBeenCalledOnce();
  expect(await TestBed.inject(KeyValueStore).get('sequence_tutorial_seen_chain')).toBe(true);
});
