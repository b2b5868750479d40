/*
 * Opens the reputation toast and the rank card on a faked clock and checks when they fill, close
 * or lead on. A shared helper puts spies on the modal's dismissal and on navigation, then shows
 * the page with a sample moment that each case can alter. The cases move the clock by hand and
 * compare text, bar width and recorded calls.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../platform/modal-controller';
import { NavigationService } from '../shell/navigation';
import { openScreen } from '../testing/screen';
import { ReputationMoment, ReputationPage } from './reputation-page';

const MOMENT: ReputationMoment = {
  gained: 6,
  label: 'Reputation',
  rank: 2,
  ranksTotal: 8,
  rankName: 'Tourist',
  nextName: 'Regular',
  progressFrom: 0.2,
  progressTo: 0.4,
  subtitle: 'New rank',
  text: 'Word gets around.',
  ok: 'OK',
};

/**
 * The spies have to stand before the screen opens, so that no call reaches the real controller or
 * router. Fields in `moment` override the sample one by one.
 */
async function open(mode: 'gain' | 'rankUp', moment: Partial<ReputationMoment> = {}) {
  const dismiss = vi.spyOn(TestBed.inject(ModalController), 'dismiss').mockResolvedValue(true);
  const forward = vi.spyOn(TestBed.inject(NavigationService), 'navigateForward').mockReturnValue();
  const card = await openScreen(ReputationPage, { mode, moment: { ...MOMENT, ...moment }, modalId: 'card' });
  return { card, dismiss, forward };
}

// The page sets its timers as it starts, so the clock must be faked before a case opens it.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('fills the way to the next rank, and goes by itself', async () => {
  const { card, dismiss } = await open('gain');
  const way = card.element.querySelector<HTMLElement>('.way span')!;
  expect([card.text(), way.style.width]).toEqual(['+6 ReputationTouristRegular', '20%']);
  await vi.advanceTimersByTimeAsync(800);
  expect(way.style.width).toBe('40%');
  // 800 + 3,600 is 4,400 ms, just short of the 4,500 at which the toast closes; the next 200 cross
  // that mark.
  await vi.advanceTimersByTimeAsync(3_600);
  expect(dismiss).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(200);
  expect(dismiss).toHaveBeenCalledExactlyOnceWith(undefined, undefined, 'card');
});

it('has no way to go at the top rank', async () => {
  const { card } = await open('gain', { nextName: '', rankName: 'Town Legend' });
  expect(card.text()).toBe('+6 ReputationTown Legend');
  expect(card.all('.way')).toEqual([]);
});

it('leads to the profile once the game that paid has closed', async () => {
  const { card, dismiss, forward } = await open('gain');
  // Stands in for an open game: the page looks for this class every 100 ms, for at most 2,000.
  // After 500 ms it must therefore still be waiting.
  const game = document.body.appendChild(document.createElement('div'));
  game.className = 'MINIGAME__MODAL';
  await card.tap(card.text());
  expect(dismiss).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(500);
  expect(forward).not.toHaveBeenCalled();
  game.remove();
  await vi.advanceTimersByTimeAsync(100);
  expect(forward).toHaveBeenCalledExactlyOnceWith('/me');
});

it('shows a new rank until it is tapped', async () => {
  const { card, dismiss } = await open('rankUp');
  // A rank card sets no closing timer, so even a minute changes nothing.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(dismiss).not.toHaveBeenCalled();
  expect(card.text()).toBe('IINew rankTouristWord gets around.OK');
  await card.tap('OK');
  expect(dismiss).toHaveBeenCalledOnce();
});
