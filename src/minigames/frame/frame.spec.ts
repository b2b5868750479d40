/*
 * Checks what the minigames share: the page that reports and closes, the opener that leads to it,
 * the reading of level ids, the stored results, the seeded chance and the countdown. A tiny page
 * without a template stands in for a real game, and spies on the injected services record what
 * goes out. Where time matters, fake timers move it by hand, so a delayed close or a tick comes
 * only when a test advances the clock.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../../platform/modal-controller';
import { vi } from 'vitest';
import { MinigamesService } from '../../engine/minigames';
import { Ask } from '../../kit/ask';
import { BackButton } from '../../kit/back';
import { TelemetryService } from '../../shell/telemetry';
import { Countdown } from './countdown';
import { harder, LevelId } from './level-id';
import { LevelResults } from './level-stats';
import { LEVEL_TYPES } from './level-types';
import { MinigamePage } from './minigame-page';
import { MinigameOpener } from './opener';
import { nextState, rng } from './seeds';

/**
 * Opens the inherited steps of a game to the tests, which call them in the order a real page
 * would.
 */
@Component({ changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
class TinyGame extends MinigamePage {
  begin(): void {
    this.attempt.prepare('tiny', this.modalLevelId());
    this.attempt.start();
  }

  /**
   * Closes 400 ms after the win has been dealt with, so a test can step in between the two.
   */
  async win(): Promise<void> {
    await this.won();
    this.later(() => this.dismiss('won'), 400);
  }

  next(): void {
    this.again();
  }
}

/**
 * Sets the inputs as the modal would, by name, before any method of the game runs.
 */
const anInstance = (inputs: Record<string, unknown>) => {
  const fixture = TestBed.createComponent(TinyGame);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  return fixture;
};
const inStory = { asModal: true, modalId: 'm', modalLevelId: 'a_easy', modalMngId: 'wait' };

describe('a game', () => {
  beforeEach(() => vi.useFakeTimers());

  it('reports its win, and closes itself and nothing else', async () => {
    // The report fails on purpose: the win must still be counted and the game must still close.
    const report = vi
      .spyOn(TestBed.inject(MinigamesService), 'reportLevelComplete')
      .mockRejectedValue(new Error('full'));
    const dismiss = vi.spyOn(TestBed.inject(ModalController), 'dismiss').mockResolvedValue(true);
    const count = vi.spyOn(TestBed.inject(TelemetryService), 'verify').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    const { componentInstance: game } = anInstance(inStory);
    game.begin();
    await game.win();
    expect(report).toHaveBeenCalledWith('wait', 'a_easy');
    vi.advanceTimersByTime(400);
    // The game has closed by now, so pressing back must not bring a second dismissal.
    TestBed.inject(BackButton).press();
    // Whole call lists are compared, so an extra call fails too. The last argument names the
    // game's own modal, which keeps others open.
    expect(dismiss.mock.calls).toEqual([[{ outcome: 'won' }, undefined, 'm']]);
    expect(count.mock.calls.flat()).toEqual(['minigame_start_tiny_a_easy', 'minigame_success_tiny_a_easy']);
  });

  it('remembers a win while the next level is played', async () => {
    const dismiss = vi.spyOn(TestBed.inject(ModalController), 'dismiss').mockResolvedValue(true);
    const { componentInstance: game } = anInstance({ ...inStory, debugPauseMode: true });
    await game.win();
    game.next();
    // The clock has not moved since the win, so this dismissal comes from the back button and not
    // from the delayed close. It still tells of the win, though another round has begun.
    TestBed.inject(BackButton).press();
    expect(dismiss.mock.calls).toEqual([[{ outcome: 'won' }, undefined, 'm']]);
  });

  it('that is only tried reports nothing, and one that was left closes nothing later', async () => {
    const report = vi.spyOn(TestBed.inject(MinigamesService), 'reportLevelComplete');
    const dismiss = vi.spyOn(TestBed.inject(ModalController), 'dismiss').mockResolvedValue(true);
    const fixture = anInstance({ ...inStory, debugPauseMode: true });
    await fixture.componentInstance.win();
    // Leaves before the 400 ms are over. The second that follows would set off the close if it
    // were still waiting.
    fixture.destroy();
    vi.advanceTimersByTime(1_000);
    expect([report.mock.calls, dismiss.mock.calls]).toEqual([[], []]);
  });
});

describe('the way into a game', () => {
  const presented = vi.fn();
  // Is dismissed at once with a win, so `open` resolves without a player.
  const modal = { present: async () => {}, onDidDismiss: async () => ({ data: { outcome: 'won' } }) };
  // Kept before `beforeEach` replaces it, to be put back at the end.
  const { page } = LEVEL_TYPES.flicker;

  beforeEach(() => {
    presented.mockReset().mockResolvedValue(modal);
    vi.spyOn(TestBed.inject(ModalController), 'create').mockImplementation(presented);
    vi.spyOn(console, 'warn').mockReturnValue();
    Object.assign(LEVEL_TYPES.flicker, { page: async () => TinyGame });
  });
  // Other test files share the table.
  afterAll(() => void Object.assign(LEVEL_TYPES.flicker, { page }));

  it('counts a try and hands over the level', async () => {
    const attempt = vi.spyOn(TestBed.inject(MinigamesService), 'markLevelAttempted');
    const run = TestBed.inject(MinigameOpener).open({ id: 'a', ty: 'flicker' }, { mngId: 'wait' });
    expect(await run).toEqual({ outcome: 'won' });
    expect(attempt).toHaveBeenCalledWith('wait', 'a');
    // The opener makes up the modal's id. The page must get the same one, or it could not close
    // itself. The theme is null because the row of `flicker` has none.
    const [{ id, componentProps }] = presented.mock.calls[0];
    expect(componentProps).toEqual({
      asModal: true,
      modalId: id,
      modalLevelId: 'a',
      modalMngId: 'wait',
      modalTheme: null,
    });
  });

  // `toString` is inherited by every plain object, so it shows that only the table's own rows
  // count as types. The other two rows break the loading of the page and the search for the level.
  it.each([
    ['a type that no game has', 'toString', {}],
    ['code that does not arrive', 'flicker', { page: () => Promise.reject(new TypeError('import')) }],
    ['a level that does not exist', 'flicker', { hasLevel: async () => false }],
  ])('costs no try with %s, and says so', async (_, ty, flicker) => {
    Object.assign(LEVEL_TYPES.flicker, flicker);
    const attempt = vi.spyOn(TestBed.inject(MinigamesService), 'markLevelAttempted');
    const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
    const opens = vi.fn();
    expect(await TestBed.inject(MinigameOpener).open({ id: 'a', ty }, { mngId: 'wait', opens })).toBeNull();
    // All three stay untouched: the try is counted, and `opens` called, only once the level is
    // sure to open.
    expect([attempt.mock.calls, opens.mock.calls, presented.mock.calls]).toEqual([[], [], []]);
    expect(tell).toHaveBeenCalledOnce();
    // `beforeEach` renews the page alone. Left in place, this answer would keep later tests from
    // opening the type.
    Object.assign(LEVEL_TYPES.flicker, { hasLevel: undefined });
  });
});

it('reads what a game asks for in the id of a level', () => {
  // Holds both "easy" and "hard", of which the later one counts. 999 is cut to 180, 3 lies within
  // its range, and "pass" is missing and so undefined. The grid of 9 by 1 is brought to 5 by 2.
  const id = new LevelId('HA1_4_flicker_spiral_easy_time999_flashes3_hard_grid9x1_2');
  expect(id.word(['circle', 'spiral'])).toBe('spiral');
  expect(id.word(['easy', 'hard'])).toBe('hard');
  expect([id.number('time', 10, 180), id.number('flashes', 0, 20), id.number('pass', 20, 95)]).toEqual([
    180,
    3,
    undefined,
  ]);
  expect(id.grid(2, 5)).toEqual({ columns: 5, rows: 2 });
  // "veryhard" is taken as a whole and not as the "hard" inside it. The hardest level stays as it
  // is, and so does an id without a difficulty.
  expect(['a_veryhard_1', 'a_hard', 'nightmare', 'a'].map(harder)).toEqual([
    'a_nightmare_1',
    'a_veryhard',
    'nightmare',
    'a',
  ]);
});

it('keeps the best run of each level, and counts a level once', async () => {
  class TinyResults extends LevelResults {
    protected readonly key = 'tiny_stats';
  }
  // The base class injects its store while it is constructed, which needs an injection context.
  const results = TestBed.runInInjectionContext(() => new TinyResults());
  await results.updateLevelScore('a', 900, 3, 5, 60);
  // A worse run of the same level: 900 points and 3 stars stay, while moves (5 + 7) and seconds
  // (60 + 30) add up.
  await results.updateLevelScore('a', 400, 1, 7, 30);
  expect(await results.getStats()).toEqual({
    levelsCompleted: 1,
    totalMoves: 12,
    totalTimePlayed: 90,
    bestScores: { a: 900 },
    starsEarned: { a: 3 },
  });
});

it('repeats its chance with the same seed', () => {
  const next = rng('reset_easy');
  const drawn = [next(), next(), next(), next()].map(value => value.toFixed(8));
  // Fixed values, so that a change to the generator shows up: it would deal other levels for the
  // same seeds.
  expect(drawn).toEqual(['0.95855976', '0.06751230', '0.45633287', '0.43364884']);
  expect([nextState(1), nextState(nextState(1))]).toEqual([16_807, 282_475_249]);
});

it('loses no time while it stands still or the phone sleeps', () => {
  vi.useFakeTimers();
  const ended = vi.fn();
  const countdown = new Countdown(ended);
  countdown.start(10);
  vi.advanceTimersByTime(4_000);
  countdown.stop();
  vi.advanceTimersByTime(60_000);
  expect(countdown.seconds()).toBe(6);
  countdown.resume();
  vi.advanceTimersByTime(5_900);
  // Of the 6 seconds 100 ms are left, which still show as 1. The next tick ends it, and the long
  // wait after that must not end it again.
  expect([countdown.seconds(), ended.mock.calls.length]).toEqual([1, 0]);
  vi.advanceTimersByTime(10_000);
  expect([countdown.seconds(), ended.mock.calls.length]).toEqual([0, 1]);
});
