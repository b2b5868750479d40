/*
 * Opens the page with two covers and one member cover, and checks that they form two grids. The
 * pressed cover has to follow the project, whether a tap or a write from elsewhere changes it.
 */
import { expect, it } from 'vitest';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { CoversPage } from './covers-page';

it('shows all covers, and which one the project has', async () => {
  const { backend, read, put } = await aStudioAt();
  backend.ship({ 'meta/covers': { covers: 2, membercovers: 1 } });
  const screen = await openScreen(CoversPage);
  const chosen = () => screen.all('[aria-pressed=true]').map(cover => cover.getAttribute('aria-label'));
  await expect.poll(() => screen.all('div').map(grid => grid.childElementCount)).toEqual([2, 1]);
  expect(chosen()).toEqual([]);

  // Labels count from 1 and files from 0, so "Cover 3" is `_cugc_cov2.jpg`.
  await screen.tap('Cover 3');
  await expect.poll(() => read('')).toHaveProperty('im', '_cugc_cov2.jpg');
  await expect.poll(chosen).toEqual(['Cover 3']);
  await put('', { n: 'Fog', im: '_cugc_cov0.jpg' });
  await expect.poll(chosen).toEqual(['Cover 1']);
});
