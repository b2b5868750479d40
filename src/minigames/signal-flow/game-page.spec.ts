/*
 * Plays small levels through the whole game page, with a test backend that supplies the documents.
 * Each test opens the page as a modal by its level id, presses tiles as a pointer would, and waits
 * as long as the page delays its closing or its notice. What counts is seen from outside: the
 * calls for won and lost, the closing, the text and the stored stars.
 */
import { TestBed } from '@angular/core/testing';
import { testBackend } from '../../testing/backend';
import { openGame } from '../frame/testing/open-game';
import { SignalFlowGamePage } from './game-page';
import { SfService } from './levels';

const tile = (sides: number[], more = {}) => ({
  sides,
  locked: false,
  blocked: false,
  isSource: false,
  isTarget: false,
  ...more,
});
/** One turn of the second tile solves it. */
const LEVEL = {
  order: 1,
  difficulty: 'easy',
  cols: 1,
  rows: 2,
  tiles: JSON.stringify([tile([0, 2], { isSource: true }), tile([1, 3], { isTarget: true })]),
  sources: [{ row: 0, col: 0 }],
  targets: [{ row: 1, col: 0 }],
  par: 1,
  minMoves: 1,
};

async function open(inputs: Record<string, unknown>) {
  // Both tiles stand upright here, so the signal runs through before any move.
  const solved = JSON.stringify([tile([0, 2], { isSource: true }), tile([0, 2], { isTarget: true })]);
  const documents = {
    'signal-flow/one': LEVEL,
    'signal-flow/broken': { order: 2, tiles: '[' },
    'signal-flow/solved': { ...LEVEL, tiles: solved },
  };
  TestBed.configureTestingModule(testBackend({ documents }));
  // The page warns when it finds no level, which some of these tests bring about on purpose.
  vi.spyOn(console, 'warn').mockReturnValue();
  const game = await openGame(SignalFlowGamePage, inputs);
  return {
    ...game,
    // The board acts on pointerdown, so a click event is not needed.
    turn: (nth: number) => game.element.querySelectorAll('.frame button')[nth].dispatchEvent(new Event('pointerdown')),
  };
}

it('reports a win, keeps the result and closes', async () => {
  const game = await open({ modalLevelId: 'one' });
  game.turn(1);
  expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', 'one');
  await game.wait(700);
  expect(game.closedWith()).toEqual([undefined]);
  expect((await TestBed.inject(SfService).getStats()).starsEarned).toEqual({ one: 3 });
});

it('is lost with the last move, and takes no turn after it', async () => {
  const game = await open({ modalLevelId: 'one' });
  // Two turns put the first tile upright again. The third would complete the line, so the test
  // fails if a move is still accepted once the budget is spent.
  game.turn(0);
  game.turn(0);
  game.turn(1);
  await game.wait(500);
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', 'one');
  expect(game.text()).toContain('SIGNAL LOST');
  expect(game.won).not.toHaveBeenCalled();
});

it.each(['broken', 'solved'])('closes when there is no such level, and a %s one counts as none', async modalLevelId => {
  const game = await open({ modalLevelId });
  expect(game.closedWith()).toEqual([undefined]);
});
