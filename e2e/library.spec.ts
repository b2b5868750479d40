/*
 * Checks the ways into a story from the shelf and from the home screen, including those that can't
 * begin at once. One test browses the shelf, switches the episode pictures and starts a different
 * story. Another cuts the connection before a story is opened and restores it afterwards. The last
 * opens the details of stories that can't be played yet. The sheets are closed and seen to be gone
 * before the next tap, which they would otherwise catch.
 */
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { STATES } from '../src/testing/states/index.ts';

test('who only looks around begins another story', async ({ newPhone }) => {
  const page = await newPhone(STATES.reader);
  await page.goto('/applets/spinoffs');
  const hero = page.locator('app-hero-rail');
  await hero.getByRole('button', { name: 'Farshore' }).last().tap();
  await expect(hero.locator('.dots [aria-current=true]')).toHaveAccessibleName('Farshore');

  await page.locator('app-episode-rail .card').filter({ hasText: '3. The Glass House' }).tap();
  const sheet = page.locator('ion-modal');
  await expect(sheet.getByRole('heading', { name: '3. The Glass House' })).toBeInViewport();
  await sheet.getByRole('button', { name: 'Illustrated' }).tap();
  await expectNoBarrier(page);
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  // The choice made in the sheet has to show on the shelf behind it, here by the name of the
  // picture file.
  await expect(page.locator('app-episode-rail .card img').first()).toHaveAttribute('src', /widescreen/);
  // The shelf was laid out anew meanwhile.
  await expect(hero.locator('.dots [aria-current=true]')).toHaveAccessibleName('Farshore');

  await page
    .locator('app-spotlight-story')
    .filter({ has: page.getByAltText('Murmurwell') })
    .tap();
  await sheet.getByRole('button', { name: 'Start' }).tap();
  await expect(page).toHaveURL(/\/applets\/feed\/shb$/);
  await expect(page.locator('app-feed-chat-row').first()).toBeVisible();
});

test('a story that is opened without a connection begins once there is one', async ({ newPhone }) => {
  const page = await newPhone(STATES['reader']);
  // The wait begins before goto and is awaited later, so that a script which loads early isn't
  // missed. The word boundary tells the pages apart: app-spinoff matches, app-spinoffs doesn't.
  const pageCode = page.waitForResponse(
    async answer => answer.url().endsWith('.js') && /app-spinoff\b/.test(await answer.text()),
  );
  await page.goto('/applets/spinoffs');
  // The page comes ahead, but not all that it begins with.
  await page.evaluate(address => import(address).then(() => {}), (await pageCode).url());
  // The alert's element has to be defined before the connection is cut, since its code could not
  // be fetched afterwards.
  await page.waitForFunction(() => customElements.get('ion-alert'));
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'Continue Driftglass' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'OK' }).tap();
  await page.context().setOffline(false);
  // Nothing is tapped after the connection returns, so the story has to begin by itself.
  await expect(page.locator('app-spinoff app-feed-chat-row')).toContainText('Wick');
});

test('a story that is not out yet, or that waits for a friend, opens its details from the home screen', async ({
  page,
}) => {
  await page.goto('/applets');
  const sheet = page.locator('ion-modal');
  // Mirefall comes twice, to see that its sheet opens again after it was closed and another story
  // was shown in between.
  for (const story of ['Mirefall', 'Farshore', 'Mirefall']) {
    await page.getByRole('button', { name: 'More', exact: true }).tap();
    await page.locator('app-homescreen .grid').getByRole('button', { name: story }).tap();
    await expect(sheet.getByRole('heading', { name: story, exact: true })).toBeInViewport();
    await page.keyboard.press('Escape');
    await expect(sheet).toHaveCount(0);
  }
});
