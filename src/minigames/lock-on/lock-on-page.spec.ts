/*
 * Plays the lock-on page with real pointer and key events while game.wait moves the time on, then
 * checks the text shown and what the page closes with. One test marks the tutorial as seen and so
 * lands in a counted game; the other leaves it unseen and lands in practice, where misses cost
 * nothing.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { openGame } from '../frame/testing/open-game';
import { LockOnGamePage } from './lock-on-page';

it('is lost by hasty taps, and closes with that', async () => {
  await TestBed.inject(KeyValueStore).set('lockon_tutorial_seen', true);
  const game = await openGame(LockOnGamePage, { modalLevelId: 'lockon_easy', modalTheme: 'safe' });
  const tap = (event: Event) => game.element.querySelector('.act')!.dispatchEvent(event);
  // A target never starts near the mark.
  tap(new Event('pointerdown', { bubbles: true }));
  await game.wait(0);
  expect(game.text()).toContain('1 miss');
  // Keys count like touches: with these two there are three misses, and the game is lost.
  tap(new KeyboardEvent('keydown', { key: 'Enter' }));
  tap(new KeyboardEvent('keydown', { key: ' ' }));
  await game.wait(1_000);
  expect(game.text()).toContain('Alarm 0 / 3');
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', 'lockon_easy');
  // Together with the second above this makes 3,200 ms, the time after which a lost game closes
  // itself.
  await game.wait(2_200);
  expect(game.closedWith()).toEqual([{ outcome: 'lost' }]);
});

it('lets newcomers miss as often as they like', async () => {
  const game = await openGame(LockOnGamePage, { modalLevelId: 'lockon_easy' });
  for (let n = 0; n < 5; n++)
    game.element.querySelector('canvas')!.dispatchEvent(new Event('pointerdown', { bubbles: true }));
  await game.wait(0);
  expect(game.text()).toContain('Missed. Wait for it and try again.');
  game.click('[aria-label=Close]');
  // Closing by hand hands over no outcome, unlike a game played to its end.
  expect(game.closedWith()).toEqual([undefined]);
  expect(game.lost).not.toHaveBeenCalled();
});
