/*
 * Plays whole rounds of the game page in the DOM, with two made-up photographs that are added to
 * the shared table for the time of these tests. The open helper stubs what the page asks of the
 * browser and turns positions in the photograph into pointer events on the print. The tests then
 * read lamps, rings and stars from the page, and let time pass to check when it closes and with
 * what result.
 */
import { openGame } from '../frame/testing/open-game';
import { SecondLookGamePage } from './game-page';
import type { SecondLookPhoto } from './photo';
import { PHOTOS } from './photos';

/** Three changes in a row, and all are shown at "easy". */
const spot = (id: string, x: number, lv: 1 | 2) => ({ id, lv, box: [x, 100, x + 100, 200] as const });
const hall: SecondLookPhoto = {
  id: 'hall',
  w: 1_000,
  h: 2_000,
  original: 'hall-original.jpg',
  changed: 'hall-changed.jpg',
  spots: [spot('cup', 100, 1), spot('pen', 400, 1), spot('key', 700, 2)],
};
/**
 * The yard has an original of its own, which no other test here loads, so its first loading can be
 * made to fail.
 */
const added = { hall, yard: { ...hall, id: 'yard', original: 'yard-original.jpg' } };
beforeAll(() => void Object.assign(PHOTOS, added));
// Other tests go on with the same photos.
afterAll(() => {
  for (const id of Object.keys(added)) Reflect.deleteProperty(PHOTOS, id);
});

/**
 * The inputs given here win over the default level.
 */
async function open(inputs: Record<string, unknown> = {}) {
  HTMLImageElement.prototype.decode = async () => {};
  Element.prototype.setPointerCapture = () => {};
  Element.prototype.animate = vi.fn();
  const game = await openGame(SecondLookGamePage, { modalLevelId: 'secondlook_hall_easy', ...inputs });
  const print = game.element.querySelector('app-secondlook-print')!;
  // Shown at half its size.
  vi.spyOn(game.element.querySelector('.picture')!, 'getBoundingClientRect').mockReturnValue(
    new DOMRect(0, 0, 500, 1_000),
  );
  const drag = async (from: [number, number], to: [number, number]) => {
    for (const [type, [x, y]] of [
      ['pointerdown', from],
      ['pointerup', to],
    ] as const) {
      // Callers count in pixels of the photograph, 1,000 by 2,000, while the picture measures 500
      // by 1,000, hence the halves. A tap at 150 is sent as 75, and the print works out 75 / 500 *
      // 1,000 = 150 again. Distances of a drag are halved as well.
      print.dispatchEvent(new MouseEvent(type, { clientX: x / 2, clientY: y / 2 }));
    }
    await game.wait(0);
  };
  return {
    ...game,
    drag,
    tap: (x: number, y = 150) => drag([x, y], [x, y]),
    /** What is lit or marked on the screen. */
    count: (selector: string) => game.element.querySelectorAll(selector).length,
  };
}

it('is won by the last change, reports it and closes in its time', async () => {
  const game = await open();
  await game.tap(150);
  await game.tap(450);
  // Once more on a ring, and beside everything.
  await game.tap(440);
  expect([game.count('.found .on'), game.count('.missed .on')]).toEqual([2, 0]);
  await game.tap(450, 900);
  expect([game.count('.found .on'), game.count('.missed .on')]).toEqual([2, 1]);
  // The last box ends at 800, so this tap lies 39 pixels beside it and must still count.
  await game.tap(839);
  expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', 'secondlook_hall_easy');
  expect(game.count('.stars .earned')).toBe(2);
  // One millisecond short of CLOSE_WON_AFTER_MS.
  await game.wait(3_199);
  expect(game.closedWith()).toEqual([]);
  await game.wait(1);
  expect(game.closedWith()).toEqual([{ outcome: 'won' }]);
});

it('is lost with the last miss, and shows what was not found', async () => {
  const game = await open({ modalLevelId: 'secondlook_hall_easy_misses2' });
  await game.tap(150);
  await game.tap(150, 900);
  await game.tap(150, 900);
  // Comes after the end and must change nothing: one ring is from the first tap, the other two are
  // late ones.
  await game.tap(450);
  expect([game.count('ellipse'), game.count('ellipse.late')]).toEqual([3, 2]);
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', 'secondlook_hall_easy_misses2');
  await game.wait(4_200);
  expect(game.closedWith()).toEqual([{ outcome: 'lost' }]);
});

it('takes no tap while the original is seen, and turns no more often than the level allows', async () => {
  const game = await open({ modalLevelId: 'secondlook_hall_easy_flips1' });
  // Too short for a turn, and too long for a tap.
  await game.drag([400, 900], [440, 900]);
  // On the screen 80 across and 150 down: wide enough for a swipe, but too steep, and too far for
  // a tap.
  await game.drag([400, 900], [560, 1_200]);
  expect([game.count('.lit'), game.count('.missed .on')]).toEqual([1, 0]);
  // On the screen 50 across, just over the 45 that a swipe needs.
  await game.drag([400, 900], [500, 900]);
  expect(game.count('.lit')).toBe(0);
  // The print takes taps again after 700 for the turn, 4,000 for the look and 740 for landing,
  // 5,440 in all. The tap one millisecond earlier must be lost.
  await game.wait(5_439);
  await game.tap(150);
  await game.wait(1);
  expect(game.count('ellipse')).toBe(0);
  await game.tap(150);
  // No turn is left. Had the print turned all the same, the next tap would find nothing.
  await game.drag([400, 900], [500, 900]);
  await game.tap(450);
  expect([game.count('ellipse'), game.count('.missed .on')]).toEqual([2, 0]);
});

it('goes on to a harder level where it is only tried', async () => {
  const game = await open({ modalMngId: null, debugPauseMode: true });
  for (const x of [150, 450, 750]) await game.tap(x);
  // Longer than both closing times, as a trial stays open until the player leaves.
  await game.wait(10_000);
  expect([game.won.mock.calls, game.closedWith()]).toEqual([[], []]);
  game.click('.keys .main');
  await game.wait(0);
  // "medium" has six turns, and this photograph two changes for it.
  expect([game.count('.turning i'), game.count('.found i'), game.count('ellipse')]).toEqual([6, 2, 0]);
  game.click('.close');
  // The second level was not played, yet the win of the first is what counts.
  expect(game.closedWith()).toEqual([{ outcome: 'won' }]);
});

it('closes without a result when the photograph cannot be had, and asks for it anew the next time', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // The shared helper would put back a decode that succeeds, so this test opens the page itself.
  const open = () => openGame(SecondLookGamePage, { modalLevelId: 'secondlook_yard_easy' });
  HTMLImageElement.prototype.decode = () => Promise.reject(new Error('no such picture'));
  const failed = await open();
  expect(failed.closedWith()).toEqual([undefined]);
  expect(failed.lost).not.toHaveBeenCalled();
  HTMLImageElement.prototype.decode = async () => {};
  const { element } = await open();
  expect(element.querySelector('.blank')).toBeNull();
});
