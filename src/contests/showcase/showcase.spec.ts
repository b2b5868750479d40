/** The contests of a story world, and the way to another one. */
import { TestBed } from '@angular/core/testing';
import { expect, it, onTestFinished, vi } from 'vitest';
import { VariasService } from '../../shell/variables/varias';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { ContestsPage } from './contests-page';

/**
 * Keyed by document path. Both worlds carry `con`, the key that the showcase hands to
 * `findWorlds`.
 */
const WORLDS = {
  'contexts/lkh': { ord: 1, t: 'Kestrine', con: true },
  'contexts/shb': { ord: 2, t: 'Murmurwell', con: true },
};
/**
 * `prog` is held against the progress of the player: at 200 the contests with 0 and 100 are listed
 * and the one with 900 is not. `o` gives the order, which is 2 before 1 for players and 1, 2, 3
 * for pictures.
 */
const CONTESTS = {
  'contests/lkh/EN/lamp1': { id: 'lamp1', t: 'The lamp', tsr: 'It is off.', prog: 0, o: 1 },
  'contests/lkh/EN/bell': { id: 'bell', t: 'Seven bells', prog: 100, o: 2 },
  'contests/lkh/EN/last': { id: 'last', t: 'The end', prog: 900, o: 3 },
};

/**
 * The variables are stored before the screen opens, because the page reads them while it loads its
 * first list.
 */
async function open(
  documents: Record<string, object>,
  variables: Record<string, number | boolean> = {},
  isCut = false,
) {
  const backend = testBackend({ documents });
  // Cut before the page exists, so that even its first read fails.
  if (isCut) backend.cut();
  TestBed.configureTestingModule({ providers: backend.providers });
  const varias = TestBed.inject(VariasService);
  for (const [key, value] of Object.entries(variables)) await varias.setVariable(key, value);
  const screen = await openScreen(ContestsPage);
  // Polls, since the list arrives some time after the screen has opened.
  const shows = (text: string) => expect.poll(screen.text).toContain(text);
  return { ...screen, backend, shows, titles: () => screen.all('app-community-title').map(title => title.textContent) };
}

it('lists what the player has read far enough for, and leads to the other worlds', async () => {
  const { shows, tap, titles, text } = await open({ ...WORLDS, ...CONTESTS }, { sys_prog_kst: 200 });
  const push = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_contest').mockReturnValue();
  await shows('It is off.');
  expect(titles()).toEqual(['Seven bells', 'The lamp']);
  // A card is one button, so its text is the title, the world and the teaser run together.
  await tap('The lampKestrineIt is off.');
  expect(push).toHaveBeenCalledExactlyOnceWith('lamp1');
  expect(await TestBed.inject(VariasService).getVariable('ach_contests')).toBe(true);

  await tap('Murmurwell');
  await shows('There are no contests for “Murmurwell” yet. Switch to another story to see its contests.');
  // Checked only after the text of the new world has appeared, as the old list could still be
  // standing before that.
  expect(text()).not.toContain('Seven bells');
});

it('shows all of them for a picture of the game, in the language that the makers step to', async () => {
  // Only the lamp exists under ES, so its other title can appear only if the list is read again
  // after the key.
  const german = { 'contests/lkh/ES/lamp1': { id: 'lamp1', t: 'La lámpara', prog: 0, o: 1 } };
  const { shows, titles } = await open({ ...WORLDS, ...CONTESTS, ...german }, { dev_screenshotMode: true });
  await shows('The end');
  expect(titles()).toEqual(['The lamp', 'Seven bells', 'The end']);
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'l' }));
  await shows('La lámpara');
});

it('tells what cannot be reached from what is not there', async () => {
  // The read gives up only after a while. Faked time lets the test skip that wait, and the real
  // timers come back even if the test fails.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { backend, shows, tap, text } = await open({ 'contexts/lkh': WORLDS['contexts/lkh'] }, {}, true);
  await vi.advanceTimersByTimeAsync(10_000);
  await shows('Try again');
  // An unreachable backend must not look like an empty list. The empty text may come only after a
  // read that worked.
  expect(text()).not.toContain('There are no contests yet.');
  backend.restore();
  await tap('Try again');
  await shows('There are no contests yet.');
});
