/*
 * Plays whole runs of decrypt on the real page, with levels from a test backend and time moved on
 * by wait(). Chips and buttons are pressed as a player would press them, and the outcome is read
 * from the page's text, from the won and lost spies and from what the game closed with. The stored
 * statistics and the tutorial flag are checked through DecryptService.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { testBackend } from '../../testing/backend';
import { openGame } from '../frame/testing/open-game';
import { DecryptGamePage } from './game-page';
import { DecryptService } from './levels';

const row = (...colors: string[]) => colors.map(color => (color ? { color } : null));
/**
 * The wall is stored as JSON text, the chips as plain objects. What is passed in more comes last
 * and so replaces the defaults, as bufferSize does for the long level.
 */
const level = (wall: string[][], chips: unknown[][], more = {}) => ({
  order: 1,
  par: 1,
  bufferSize: 1,
  codeWall: JSON.stringify({ cols: wall[0].length, pattern: wall }),
  dataGrid: { pieces: chips },
  ...more,
});
/**
 * The part after the slash is the id that a test opens. In the broken level the rows of the wall
 * differ in length.
 */
const LEVELS = {
  /** The first chip wins it, the second one loses it. */
  'decrypt/one': level([['red', 'red', 'red']], [row('red', 'blue')], { name: 'Porch Light' }),
  'decrypt/long': level([['blue'], ['red'], ['red']], [row('red', 'blue')], { fillTarget: 1, bufferSize: 2 }),
  'decrypt/swept': level([['red'], ['red']], [row('red', 'blue')], { powerUps: [{ type: 'virus', count: 1 }] }),
  'decrypt/broken': level([['red', 'red'], ['red']], [row('red')]),
};

/**
 * The test module has to be configured before anything is injected from it, and the tutorial flag
 * stored before the page opens, or the page would start by teaching.
 */
async function open(inputs: Record<string, unknown>, hasSeenTutorial = true) {
  TestBed.configureTestingModule(testBackend({ documents: LEVELS }));
  vi.spyOn(console, 'warn').mockReturnValue();
  if (hasSeenTutorial) await TestBed.inject(KeyValueStore).set('dc_tutorial_seen', true);
  const game = await openGame(DecryptGamePage, inputs);
  const chips = () => game.element.querySelectorAll('app-data-grid app-data-core');
  return {
    ...game,
    // The chips are looked up anew for each tap, as the grid changes between them, and wait(0)
    // lets the page settle.
    tap: async (nth: number) => {
      chips()[nth].querySelector('button')!.dispatchEvent(new Event('pointerdown'));
      await game.wait(0);
    },
    label: (name: string) => game.element.querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click(),
  };
}

it('decrypts three cells at once, reports the win, keeps the result and closes', async () => {
  const game = await open({ modalLevelId: 'one' });
  await game.tap(0);
  await game.wait(50 + 550 + 390);
  // 990 ms after the tap the run is not yet won; the 10 ms that follow make it a full second.
  expect(game.won).not.toHaveBeenCalled();
  await game.wait(10);
  expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', 'one');
  expect(game.closedWith()).toEqual([undefined]);
  // One chip, as many as par allows, earns three stars.
  expect((await TestBed.inject(DecryptService).getStats()).starsEarned).toEqual({ one: 3 });
});

it('is lost when the slots are full and nothing fits, and can then be left without a question', async () => {
  const game = await open({ modalLevelId: 'one' });
  // The wall has no blue cell, so this chip fills the only slot and can never leave it.
  await game.tap(1);
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', 'one');
  expect(game.text()).toContain('OVERFLOW');
  game.click('.over .key');
  await game.wait(0);
  expect(game.closedWith()).toEqual([undefined]);
});

it('begins anew while a slot is still at work, and nothing of the old run goes on', async () => {
  // Opened as a page of its own here, not as a modal.
  const game = await open({ modalLevelId: 'swept', modalMngId: null, asModal: false, levelId: 'swept' });
  await game.tap(0);
  // The virus empties the grid while the slot decrypts. The cells that remain do not matter.
  game.click('app-powerup-bar button');
  await game.wait(0);
  await game.tap(1);
  await game.wait(1_000);
  expect(game.text()).toContain('DECRYPTED');
  // Starts the new run from the panel that ends the old one.
  game.click('.over .key');
  await game.wait(3_000);
  expect(game.text()).not.toContain('DECRYPTED');
  // The clock counts just the 3,000 ms since the restart; the second spent on the old run is not
  // in it.
  expect(game.text()).toContain('00:03');
  expect(game.element.querySelectorAll('.busy')).toHaveLength(0);
});

it('teaches the first time, with the one chip that fits', async () => {
  const game = await open({ modalLevelId: 'long' }, false);
  expect(game.text()).toContain('TAP THE CHIP');
  // The blue chip does not match the red cell at the floor, so the tutorial stays at its step.
  await game.tap(1);
  expect(game.text()).toContain('TAP THE CHIP');
  await game.tap(0);
  await game.wait(500);
  expect(game.text()).toContain('Clear the display');
  // Reaching the last card is not enough; the flag is stored once that card is dismissed.
  expect(await TestBed.inject(DecryptService).hasSeenTutorial()).toBe(false);
  game.click('.card .key');
  await game.wait(0);
  expect(await TestBed.inject(DecryptService).hasSeenTutorial()).toBe(true);
});

it('says that a broken level cannot be played, and leads back', async () => {
  const game = await open({ modalLevelId: 'broken' });
  expect(game.text()).toContain('It has cost you nothing.');
  game.click('blm-card-button button');
  await game.wait(0);
  expect(game.closedWith()).toEqual([undefined]);
  // Leaving a level that could not start must not count as a defeat.
  expect(game.lost).not.toHaveBeenCalled();
});
