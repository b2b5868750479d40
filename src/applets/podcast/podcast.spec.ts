/*
 * Checks the pure functions with fixed numbers, then walks through the whole page as a user would.
 * The walk is one long chain: each tap relies on the view, the loaded episode and the clock that
 * the taps before it left behind. The expected texts depend on the catalogue's records and their
 * order.
 */
import { openScreen } from '../../testing/screen';
import { EPISODES } from './catalogue';
import { chapterAt, chapterDuration, episodesOf, newBadge, searchShows, wave } from './figures';
import { PodcastPage } from './podcast-page';

it('works out waves, chapters and lists', () => {
  // Bar 0 has envelope 0.4 and no ripple: 0.15 + 0.65 * 0.8975 * 0.4.
  expect(wave('abc')[0]).toBeCloseTo(0.3834, 4);
  expect([wave('abc').length, Math.min(...wave('x')) >= 0.1, Math.max(...wave('x')) < 0.785]).toEqual([72, true, true]);
  expect(newBadge('abc')).toBe(1);
  const [first] = EPISODES;
  expect(first.chapters!.map((_, n) => chapterDuration(first, n))).toEqual([240, 540, 900, 660, 540, 240]);
  expect([chapterAt(first, 1060), chapterAt(EPISODES[1], 5)]).toEqual([2, -1]);
  const places = (show: string) => episodesOf(show).map(episode => EPISODES.indexOf(episode) + 1);
  // Places count from 1, and 3 comes twice because cold-harbour's own episode is also among the
  // first five.
  expect([places('the-long-hallway'), places('cold-harbour')]).toEqual([
    [5, 1, 2, 3, 4],
    [3, 1, 2, 3, 4],
  ]);
  expect([searchShows('  '), searchShows('DAVIT').map(({ id }) => id)]).toEqual([[], ['cold-harbour']]);
});

it('plays, finds its way back, and loads the episode whose chapter is tapped', async () => {
  // Must come before the page opens, so that the player's interval runs on the fake clock.
  vi.useFakeTimers();
  const screen = await openScreen(PodcastPage);
  await screen.tap('Open');
  expect(screen.text()).toContain('17:40-34:19');
  await screen.tap('1×');
  await screen.tap('Play');
  await vi.advanceTimersByTimeAsync(10_000);
  await screen.settle();
  // Ten ticks at speed 1.2 move 17:40 on by 12 s.
  expect(screen.text()).toContain('17:52');
  await screen.tap('+30 s');
  await screen.tap('Back');
  await screen.tap('Browse');
  screen.all('.card')[2].click();
  await screen.settle();
  await screen.tap('Following');
  expect(screen.text()).toMatch(/Follow 112K/);
  screen.all('.row')[0].click();
  await screen.settle();
  await screen.tap('Resume');
  expect(screen.text()).toContain('The Ferry List');
  await screen.tap('Back');
  await screen.tap('Back');
  expect(screen.text()).toContain('Cold Harbour');
  await screen.tap('Home');
  screen.all('.featured')[0].click();
  await screen.settle();
  await screen.tap('Show all 6 chapters →');
  // Another episode is loaded by now, so none of these chapters is the current one.
  expect(screen.text()).not.toContain('● Now');
  screen.all('.row')[1].click();
  await screen.settle();
  // The second chapter starts after the first one's 240 s.
  expect(screen.text()).toContain('4:00');
  await screen.leave();
});
