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
