/*
 * Takes a newcomer from the root address through the onboarding to the feed of the preselected
 * story, and opens the root again to land there directly. The two other tests disturb the line:
 * one cuts it for a while after the onboarding shows, the other breaks off the first request for
 * the main script.
 */
import { expect, test } from './app.ts';

test('a newcomer chooses a first story, and is back in it at the next start', { tag: '@hosted' }, async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL(/\/onboarding$/);
  await expect(page.locator('#boot-splash')).toHaveCount(0);
  const kestrine = page.getByRole('button', { name: 'Kestrine', exact: true });
  await expect(kestrine).toHaveAttribute('aria-pressed', 'true');

  await page.getByRole('button', { name: 'Show More: Kestrine' }).tap();
  const sheet = page.locator('ion-modal');
  await expect(sheet.getByRole('heading')).toContainText(['Kestrine', 'The lamp']);
  await sheet.getByRole('button', { name: 'Close' }).tap();
  await expect(sheet).toBeHidden();

  const goOn = page.getByRole('button', { name: 'Continue' });
  await goOn.tap();
  // The same button leads through all the steps, so the heading tells which one is reached. It has
  // to be wholly on the screen before the next tap, as mere presence in the DOM would not show
  // that the step has come.
  await expect(page.getByRole('heading', { name: 'More features' })).toBeInViewport({ ratio: 1 });
  await goOn.tap();
  await expect(page.getByRole('heading', { name: 'Help us improve this app' })).toBeInViewport({ ratio: 1 });
  await goOn.tap();
  await expect(page).toHaveURL(/\/applets\/feed\/kst$/);
  await expect(page.getByRole('group', { name: 'Favourites' })).toBeVisible();

  await page.goto('/');
  await expect(page).toHaveURL(/\/applets\/feed\/kst$/);
  await expect(page.locator('#boot-splash')).toHaveCount(0);
});

test('a newcomer whose connection was gone for a moment can still read more of a story', async ({ page, context }) => {
  await page.goto('/');
  const more = page.getByRole('button', { name: 'Show More: Kestrine' });
  await expect(more).toBeVisible();
  await context.setOffline(true);
  // The code for it is fetched meanwhile.
  await page.waitForTimeout(3_000);
  await context.setOffline(false);
  await more.tap();
  await expect(page.locator('ion-modal').getByRole('heading')).toContainText(['Kestrine', 'The lamp']);
});

test('a game whose code is lost on the way comes by itself once the line is back', async ({ page }) => {
  let lost = 0;
  // lost++ yields the count before this request: 0 for the first, which is broken off, and 1 for
  // the second, which goes through. The final 2 thus means exactly one new attempt.
  await page.route(/\/main-\w+\.js$/, route => (lost++ ? route.continue() : route.abort('connectionreset')));
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Continue' })).toBeVisible();
  expect(lost).toBe(2);
});
