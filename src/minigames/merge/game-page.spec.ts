/*
 * Plays the merge page through its rendered cells, notes and buttons, once as a timed level and
 * once from its own address. Saved game and tutorial flag go into the store before the page opens,
 * because it reads them while starting. In the timed tests chance is fixed at 0, which makes new
 * customers predictable, and waiting moves the clock, the delayed closing and the order counter
 * along. The results are read from the text on the screen, the calls for won and lost, and what
 * the services have stored.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { openScreen } from '../../testing/screen';
import { openGame } from '../frame/testing/open-game';
import { BOARD_CELLS } from './catalogue';
import type { MergeGameState } from './engine';
import { MergeGamePage } from './game-page';
import { MergeService } from './saved-game';

/**
 * One wish each, so a single right item completes the order.
 */
const customer = (id: number, want: number) => ({ id, emoji: '👮', wants: [want], done: [false] });
/** The first customer asks for more than anybody has reached, so that all others stay modest. */
const CUSTOMERS = [customer(1, 9), customer(2, 1), customer(3, 1), customer(4, 1), customer(5, 1)];

function aGame(cells: readonly number[]): MergeGameState {
  // Cells that are not given stay empty: aGame([1, 1]) fills cells 0 and 1 only.
  const board = Array.from({ length: BOARD_CELLS }, (_, cell) => cells[cell] ?? 0);
  // "as const" keeps 'idle' a literal, which the phase of the state demands.
  const rest = { selectedIndex: -1, highestMerged: {}, animations: {}, activeTab: 'board', phase: 'idle' } as const;
  return { board, customers: CUSTOMERS, ...rest };
}

async function open(cells: readonly number[], inputs: Record<string, unknown> = {}, hasSeenTutorial = true) {
  const store = TestBed.inject(KeyValueStore);
  // Has to be finished before the page opens, which would otherwise find no saved game and begin a
  // new one.
  await store.write({ merge_save: aGame(cells), merge_tutorial_seen: hasSeenTutorial });
  // Every new customer asks for an empty cup.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  // The given inputs come last, so a test can replace the level.
  const game = await openGame(MergeGamePage, { modalLevelId: 'merge_1', ...inputs });
  return {
    ...game,
    async tap(...cells: number[]) {
      for (const cell of cells) {
        game.click('.board-cell', cell);
        await game.wait(1);
      }
    },
    // The tap selects the item, then note 1 is the second customer, who wants a 1. The one who
    // follows takes the same place and wants a 1 again, so this can be repeated as long as there
    // are items.
    async serve(cell: number) {
      await this.tap(cell);
      game.click('.note', 1);
      await game.wait(20);
    },
    async press(name: string) {
      // The label has to match exactly. Without such a button the click throws and the test fails
      // here.
      [...game.element.querySelectorAll('button')].find(button => button.textContent.trim() === name)!.click();
      await game.wait(1);
    },
  };
}

it('is won with the seventh order, and counts them from one try to the next', async () => {
  const game = await open([1, 1, 1, 1, 1, 1, 1]);
  for (const cell of [0, 1, 2]) await game.serve(cell);
  expect(game.text()).toContain('3/7');
  // The board is written anew, but the orders are kept apart from it: 3 from the first try and 4
  // from this one make 7.
  const again = await open([1, 1, 1, 1]);
  expect(again.text()).toContain('3/7');
  for (const cell of [0, 1, 2, 3]) await again.serve(cell);
  expect(again.won).toHaveBeenCalledExactlyOnceWith('wait', 'merge_1');
  // Winning is reported at once, while the page stays open for another 400 ms.
  expect(again.closedWith()).toEqual([]);
  await again.wait(400);
  expect(again.closedWith()).toEqual([undefined]);
  // The statistics run across both tries, but the case is closed only once.
  expect(await TestBed.inject(MergeService).getStats()).toMatchObject({ totalCustomersServed: 7, totalCasesClosed: 1 });
});

it('is lost when the time is up, and moves nothing after that', async () => {
  const game = await open([1, 1]);
  // The whole limit of 90 seconds.
  await game.wait(90_000);
  expect(game.text()).toContain('Time Up');
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', 'merge_1');
  // Once the time is up, taps get no state to work on, so the 1 is not served.
  await game.serve(0);
  expect(game.text()).toContain('0/7');
  await game.wait(900);
  expect(game.closedWith()).toEqual([undefined]);
  expect(game.won).not.toHaveBeenCalled();
});

it('lets the clock wait until the tutorial has been tried', async () => {
  const game = await open([1, 1, 1, 1], {}, false);
  await game.press('START INVESTIGATING');
  // The first card is gone, but the clock rests until a merge has brought the second one and that
  // is closed too.
  await game.wait(5_000);
  // Merges the first two items, which brings up the second card.
  await game.tap(0, 1);
  expect(game.text()).toContain('1:30');
  await game.press('START THE CASE');
  await game.wait(10_000);
  expect(game.text()).toContain('1:20');
  // Opens the tutorial again, which stops the clock at 1:20.
  game.click('header button', 1);
  await game.wait(5_000);
  expect(game.text()).toContain('1:20');
  expect(await TestBed.inject(MergeService).hasSeenTutorial()).toBe(true);
  // The tutorial is known by now, so the second card follows without a merge.
  await game.press('START INVESTIGATING');
  await game.press('START THE CASE');
  await game.wait(5_000);
  // 90 seconds less the 10 and the 5 that were played. The pause in between costs nothing.
  expect(game.text()).toContain('1:15');
});

it('keeps the board when the player leaves, and finds the one that a story has changed', async () => {
  const service = TestBed.inject(MergeService);
  await service.saveGameState(aGame([1, 1]));
  await service.markTutorialSeen();
  const { page, element, text, settle } = await openScreen(MergeGamePage, { continue: 'true' });
  const cell = (nth: number) => element.querySelectorAll<HTMLElement>('.board-cell')[nth];
  // Without a level there is no time limit.
  expect(text()).not.toContain('Time');
  cell(0).click();
  await settle();
  cell(1).click();
  // Leaves right after the merge, long before the autosave, so the leaving itself has to save.
  page.ionViewWillLeave();
  expect((await service.loadGameState())!.board.slice(0, 2)).toEqual([0, 2]);
  // Stands for a change that is made while another screen lies on top.
  await service.saveGameState(aGame([7]));
  page.ionViewWillEnter();
  await settle();
  expect(cell(0).ariaLabel).toContain('Coffee Pot');
});

it('leads back to a new game, from its first moment on, when the browser loads its address again', async () => {
  const service = TestBed.inject(MergeService);
  await service.markTutorialSeen();
  const { element } = await openScreen(MergeGamePage);
  await vi.waitFor(() => expect(element.querySelectorAll('.board-cell')).not.toHaveLength(0));
  // The address has changed without a tap: a reload now continues this game.
  expect(TestBed.inject(Location).path()).toBe('/merge/game?continue=true');
  expect(await service.loadGameState()).not.toBeNull();
});

it('goes on with a board that was saved without the rest', async () => {
  const { board } = aGame([7]);
  // Only the board is stored, with neither customers nor selection.
  await TestBed.inject(KeyValueStore).write({ merge_save: { board }, merge_tutorial_seen: true });
  const { element } = await openScreen(MergeGamePage, { continue: 'true' });
  expect(element.querySelector('.board-cell')!.ariaLabel).toContain('Coffee Pot');
});

it('never puts a new game in the place of one that could not be read', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // Only the first read fails. Later ones reach the real method.
  const read = vi.spyOn(MergeService.prototype, 'loadGameState').mockRejectedValueOnce(new Error('busy'));
  const game = await open([7]);
  expect(game.text()).toContain('Try Again');
  read.mockRestore();
  await game.press('Try Again');
  await game.wait(10);
  // The 7 is still there, so the failed start has not saved a new game over it.
  expect(game.element.querySelector('.board-cell')!.ariaLabel).toContain('Coffee Pot');
});
