/*
 * Plays whole games through the page's own canvas, with pointer events in and texts, reports and
 * the closing outcome out. Points are given in shares of the symbol's square and turned into
 * screen pixels by open, so each stroke must name the square that is in use: the tutorial's
 * differs from the level's. Between strokes game.wait lets time pass, since a trace is only judged
 * in the frame loop.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { openGame } from '../frame/testing/open-game';
import { FlickerGamePage } from './flicker-page';
import type { Point } from './pen';
import { aBrush } from './testing/brush';

/**
 * The squares below follow from this size by the page's squareOf: 0.86 * 400 = 344 is less than
 * 0.78 * 600, and (600 - 344) / 2 = 128.
 */
const SCREEN = { W: 400, H: 600 };
/** Where the symbol lies on it. */
const SQUARE = { S: 344, OX: 28, OY: 128 };
/**
 * 0.8 * 400 = 320, and 175 + (600 - 175 - 320) / 2 - 32 = 195.5.
 */
const TUTORIAL_SQUARE = { S: 320, OX: 40, OY: 195.5 };
const ZONE: Point = [0.5, 0.5];

/**
 * One turn has 61 points, the last on top of the first, so that the ring closes.
 */
const around = (radius: number, turns = 1): Point[] =>
  Array.from({ length: 60 * turns + 1 }, (_, step) => {
    const angle = (2 * Math.PI * step) / 60;
    return [0.5 + radius * Math.cos(angle), 0.5 + radius * Math.sin(angle)];
  });
const CIRCLE = around(0.32);

async function open(inputs: Record<string, unknown> = {}) {
  // The page reads its size from the canvas's parent, hence the spies on the prototype.
  vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(SCREEN.W);
  vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(SCREEN.H);
  const game = await openGame(FlickerGamePage, { modalLevelId: 'flicker_circle_easy', ...inputs }, aBrush());
  const canvas = game.element.querySelector('canvas')!;
  // A dispatched event has no real pointer behind it that could be captured.
  canvas.setPointerCapture = () => {};
  const touch = (type: string, [x, y]: Point, { S, OX, OY }: typeof SQUARE) => {
    const at = { clientX: OX + S * x, clientY: OY + S * y };
    canvas.dispatchEvent(new PointerEvent(type, { pointerId: 1, ...at }));
  };
  // Leaves the finger down, for games decided while it still draws.
  const hold = ([first, ...rest]: readonly Point[], square = SQUARE) => {
    touch('pointerdown', first, square);
    for (const point of rest) touch('pointermove', point, square);
  };
  // The finger is raised over the zone on purpose: raising it costs nothing. The wait gives a
  // frame the time to judge.
  const trace = async (points: readonly Point[], square = SQUARE) => {
    hold(points, square);
    touch('pointerup', ZONE, square);
    await game.wait(20);
  };
  return { ...game, hold, trace };
}

describe('with the rules known', () => {
  beforeEach(() => TestBed.inject(KeyValueStore).set('flicker_tutorial_seen', true));

  it('is won by a good trace, reports it and closes in its time', async () => {
    const game = await open();
    // A stroke that ends in a zone costs a candle, and is gone.
    await game.trace([...around(0.4), ZONE]);
    expect(game.element.querySelector('.candles')!.getAttribute('aria-label')).toBe('2 of 3');
    // Two strokes, the second drawn backwards, add up to one trace; the first half alone doesn't
    // win.
    await game.trace(CIRCLE.slice(0, 30));
    expect(game.won).not.toHaveBeenCalled();
    await game.trace(CIRCLE.slice(30).toReversed());
    expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', 'flicker_circle_easy');
    expect(game.text()).toContain('Accuracy 100%');
    await game.wait(1_600);
    expect(game.text()).toContain('Done');
    expect(game.closedWith()).toEqual([]);
    // With the 1,600 before, this reaches the 2,900 ms after which a won game closes.
    await game.wait(1_300);
    expect(game.closedWith()).toEqual([{ outcome: 'won' }]);
  });

  it.each([
    ['three touches', 'Failed', 2_500],
    ['ink far from the symbol', 'Too inaccurate', 3_500],
    ['the end of its time', "Time's up", 1_900],
  ])('is lost by %s', async (reason, verdict, closesAfter) => {
    const game = await open();
    if (reason === 'three touches') {
      // The full circle before the second touch mustn't win, and the fourth touch comes after the
      // loss and mustn't report it again.
      for (const stroke of [[ZONE], [...CIRCLE, ZONE], [ZONE], [ZONE]]) await game.trace(stroke);
    } else if (reason === 'the end of its time') await game.wait(40_000);
    else game.hold(around(0.42, 2));
    await game.wait(1_650);
    expect(game.text()).toContain(verdict);
    expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', 'flicker_circle_easy');
    // The verdict's delay plus 1,900 ms: 600, 1,600 or 0 for the three reasons.
    await game.wait(closesAfter);
    expect(game.closedWith()).toEqual([{ outcome: 'lost' }]);
    expect(game.won).not.toHaveBeenCalled();
  });

  it.each([
    ['has rested for a second', 0, 900],
    ['the end of the time stops', 9_400, 300],
  ])('is won by a finger that %s', async (_, before, tooSoon) => {
    // In the second case 9,400 + 300 + 400 passes the ten seconds while the finger has rested for
    // only 700 ms, so the clock decides.
    const game = await open({ modalLevelId: 'flicker_circle_time10' });
    await game.wait(before);
    game.hold(CIRCLE);
    await game.wait(tooSoon);
    expect(game.won).not.toHaveBeenCalled();
    await game.wait(400);
    expect(game.won).toHaveBeenCalledOnce();
  });

  it('begins anew after a look at the help, and is left without a word', async () => {
    const game = await open();
    await game.trace([ZONE]);
    game.click('[aria-label="How to play"]');
    await game.wait(0);
    game.click('.tip .key');
    await game.trace(around(0.32), TUTORIAL_SQUARE);
    await game.wait(700);
    expect(game.text()).toContain("Don't touch the red areas.");
    game.click('.tip .key');
    await game.wait(0);
    expect(game.element.querySelector('.candles')!.getAttribute('aria-label')).toBe('3 of 3');
    game.click('[aria-label=Close]');
    // Longer than the level's 40 seconds, so a clock still running would report a loss.
    await game.wait(60_000);
    expect([game.closedWith(), game.won.mock.calls, game.lost.mock.calls]).toEqual([[undefined], [], []]);
  });
});

it('teaches newcomers, and lets them try as often as they like', async () => {
  const game = await open();
  expect(game.text()).toContain('Remember this symbol.');
  game.click('.tip .key');
  await game.trace(around(0.42, 2), TUTORIAL_SQUARE);
  expect(game.text()).toContain('Too far off. Try again.');
  await game.trace(CIRCLE, TUTORIAL_SQUARE);
  await game.wait(700);
  game.click('.tip .key');
  await game.wait(0);
  expect(game.text()).toContain('Time 0:40');
  expect(await TestBed.inject(KeyValueStore).get('flicker_tutorial_seen')).toBe(true);
});
