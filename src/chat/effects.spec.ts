/*
 * Checks what ChatEffects does at exact moments after a line, under fake timers and with mocks for
 * sound, vibration and the darkened element. Nothing is really animated: `brightness` takes the
 * keyframes and timing given to the first `animate` call and works out the opacity itself, so
 * `play` has to come before it.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { HifiService } from '../sound/hifi';
import { Effects } from '../engine/story-format';
import { VibrationService } from '../shell/vibration';
import { ChatEffects } from './effects';

beforeEach(() => vi.useFakeTimers());

// Moments count from the line, so the delay of the fades is included. For `e_ff`, 1000 + 0.05 *
// 3000 = 1150 is the first fully dark moment and 1000 + 0.95 * 3000 = 3850 the last.
it.each<[keyof Effects, { dark: number[]; light: number[] }]>([
  ['e_fl', { dark: [150, 250, 550, 650, 900], light: [0, 400, 800, 1_000] }],
  ['e_ff', { dark: [1_150, 2_500, 3_850], light: [0, 1_000, 4_000] }],
  ['e_sf', { dark: [2_000, 3_500, 5_000], light: [0, 1_000, 6_000] }],
])('darkens conversation and button with %s', (key, { dark, light }) => {
  const { play, brightness } = start();
  play({ eff: true, [key]: true });
  expect(dark.map(brightness)).toEqual(dark.map(() => 0));
  expect(light.map(brightness)).toEqual(light.map(() => 1));
});

it('shakes the phone and sounds', () => {
  const { play, felt, sound } = start();
  play({ e_vb: true, e_sn: true });
  expect([sound, felt].some(spy => spy.mock.calls.length)).toBe(false);

  play({ eff: true, e_vb: true, e_sn: true });
  expect(sound).toHaveBeenCalledWith('receiveMessage');
  vi.advanceTimersByTime(200);
  expect(felt.mock.calls).toEqual([
    ['heavy', 0],
    ['medium', 100],
    ['light', 200],
  ]);
});

function start() {
  const [felt, sound, animate] = [vi.fn(), vi.fn(), vi.fn()];
  const since = Date.now();
  TestBed.configureTestingModule({
    providers: [
      { provide: HifiService, useValue: { sound_play: sound } },
      { provide: VibrationService, useValue: { impact: (strength: string) => felt(strength, Date.now() - since) } },
    ],
  });
  const play = (line: Effects) => TestBed.inject(ChatEffects).play(line, [{ animate }] as unknown as Element[]);
  /** At a moment after the line came. */
  const brightness = (atMs: number) => {
    const [steps, { duration, delay }] = animate.mock.calls[0] as [
      { offset: number; opacity: number }[],
      { duration: number; delay: number },
    ];
    const at = (atMs - delay) / duration;
    // Rounding can put a moment just past its offset; the tolerance still finds the step that ends
    // there.
    const after = steps.findIndex(({ offset }) => offset >= at - 1e-9);
    // At 0 the first step would be found, which has none before it to start from.
    if (at <= 0 || after < 0) return 1;
    const [a, b] = [steps[after - 1], steps[after]];
    return a.opacity + ((b.opacity - a.opacity) * (at - a.offset)) / (b.offset - a.offset);
  };
  return { play, brightness, felt, sound };
}
