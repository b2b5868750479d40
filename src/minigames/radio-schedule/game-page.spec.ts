/*
 * Plays the radio schedule page through its rendered buttons, with level documents served by a
 * test backend. One test fills a small day from start to stored result, including a piece that is
 * taken back. The other opens levels that can't be played and expects the page to say so.
 */
import { TestBed } from '@angular/core/testing';
import { testBackend } from '../../testing/backend';
import { openGame } from '../frame/testing/open-game';
import { RadioScheduleGamePage } from './game-page';
import { RsService } from './levels';

/**
 * The news covers one of four cells, hence 25% at the start. The ad takes the two cells of the
 * right column and the talk the last one. Both lists are JSON text, as the level reader expects.
 */
const DAY = {
  name: 'A Day',
  order: 1,
  difficulty: 'easy',
  cols: 2,
  rows: 2,
  fixed: '[{"type":"news","cells":[[0,0]]}]',
  pieces: '[{"type":"ad","shape":"v2"},{"type":"talk","shape":"dot"}]',
};

function open(levelId: string) {
  const documents = {
    'radio-schedule/day': DAY,
    'radio-schedule/broken': { ...DAY, pieces: 'oops' },
    'radio-schedule/solved': { ...DAY, pieces: '[]' },
  };
  TestBed.configureTestingModule(testBackend({ documents }));
  vi.spyOn(console, 'warn').mockReturnValue();
  return openGame(RadioScheduleGamePage, { levelId, asModal: false });
}

it('is filled by taps on cards and cells, and keeps the result', async () => {
  const game = await open('day');
  // A made-up click has a detail of 0, which the tray takes as a choice without pointer events.
  // The wait outlasts the 800 ms of the pop and of the delay before the final card.
  const tap = async (selector: string, nth: number) => {
    game.element.querySelectorAll(selector)[nth].dispatchEvent(new MouseEvent('click', { bubbles: true }));
    await game.wait(1_000);
  };
  expect(game.text()).toContain('25%');
  // Nothing waits for a cell yet.
  await tap('app-schedule-grid button', 3);
  // With the ad chosen, a tap on the lower right cell lays it over cells 1 and 3. The tap on cell
  // 1 then lifts it again, which brings the count back to two.
  await tap('app-piece-tray button', 0);
  await tap('app-schedule-grid button', 3);
  expect(game.text()).toContain('1 segments remaining');
  await tap('app-schedule-grid button', 1);
  expect(game.text()).toContain('2 segments remaining');
  await tap('app-piece-tray button', 0);
  await tap('app-schedule-grid button', 1);
  await tap('app-piece-tray button', 1);
  await tap('app-schedule-grid button', 2);
  expect(game.text()).toMatch(/100% filled · 00:0\dScore: 1200/);
  expect(await TestBed.inject(RsService).getStats()).toMatchObject({
    levelsCompleted: 1,
    starsEarned: { day: 3 },
  });
});

// The first has no document at all, the second has pieces that are not JSON, and the third has
// none to place.
it.each(['missing', 'broken', 'solved'])('says so when its level is %s', async levelId => {
  const game = await open(levelId);
  expect(game.text()).toContain('lost in the fog');
});
