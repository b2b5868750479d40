/*
 * Drives the page as a player would, clicking cells and letting time pass, then reads back the
 * text, the reported result and the way it closed. The first test marks the tutorial as seen, so
 * play begins by itself. The second does so too and loses a level of one move. The third leaves
 * the mark unset and walks through the tutorial into the level.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { openGame } from '../frame/testing/open-game';
import { GridResetGamePage } from './grid-reset-page';

const open = (inputs: Record<string, unknown> = {}) =>
  openGame(GridResetGamePage, { modalLevelId: 'reset_easy', ...inputs });
const knowTheRules = () => TestBed.inject(KeyValueStore).set('gridreset_tutorial_seen', true);

it('is won by the last light, reports it and closes in its time', async () => {
  await knowTheRules();
  const game = await open();
  for (const cell of [2, 8, 15]) game.click('.cell', cell);
  expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', 'reset_easy');
  // From the corner to the farthest cell.
  await game.wait(700 + 6 * 55);
  expect(game.text()).toContain('3 moves · Par 3');
  // Closing is due 3000 + 6 * 55 = 3330 ms after the last tap. 1030 have passed, so this stops one
  // millisecond short.
  await game.wait(2_299);
  expect(game.closedWith()).toEqual([]);
  await game.wait(1);
  expect(game.closedWith()).toEqual([{ outcome: 'won' }]);
});

it('is lost with the last move, and takes no tap after it', async () => {
  await knowTheRules();
  const game = await open({ modalLevelId: 'reset_easy_taps1_moves1', debugPauseMode: true });
  const lit = () => game.element.querySelectorAll('.on').length;
  // One press has set this board up: in a corner it lit three cells, and elsewhere more.
  game.click('.cell', lit() === 3 ? 5 : 0);
  await game.wait(0);
  const left = lit();
  // The level has one move and it is spent, so this tap must leave the lights alone.
  game.click('.cell', 1);
  await game.wait(10_000);
  expect(lit()).toBe(left);
  expect(game.text()).toContain('Trace detected');
  // Only tried: nothing counts, and the player decides what comes next.
  expect([game.lost.mock.calls, game.closedWith()]).toEqual([[], []]);
});

it('teaches newcomers, and then begins with the whole level', async () => {
  const game = await open();
  game.click('.cell');
  await game.wait(650);
  expect(game.text()).toContain('That switched its neighbours too.');
  // Cell 4 undoes the press that set up the first step. The second step was set up by 0 and 8.
  game.click('.cell', 4);
  await game.wait(900);
  game.click('.cell', 0);
  game.click('.cell', 8);
  await game.wait(900);
  game.click('.card .key');
  await game.wait(0);
  expect(game.element.querySelectorAll('.cell')).toHaveLength(16);
  expect(await TestBed.inject(KeyValueStore).get('gridreset_tutorial_seen')).toBe(true);
});
