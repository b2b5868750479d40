import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { setVariables } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';
import { readAddresses } from './router-table.ts';

test('the first screen takes the place of the cover', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('#boot-splash')).toHaveCount(0);
  await expect(page.locator('.ion-page').last()).toBeVisible();
});

for (const address of readAddresses()) {
  test(`${address} opens, and everybody gets through, by day and by night`, async ({ page, context, backend }) => {
    for (const darkmode of ['always', 'never']) {
      await setVariables(context, backend.address, [`stt_darkmode=${darkmode}`]);
      await page.goto(address);
      await expect(page.locator('#boot-splash')).toHaveCount(0);
      await expect(page.locator('.ion-page:not(.ion-page-hidden)').last()).toBeVisible();
      await expectNoBarrier(page);
    }
  });
}

test('addresses that no screen takes lead to the first screen', async ({ page }) => {
  for (const address of ['/start', '/support-inbox/x', '/applets/feed/..%2Fkst', '/applets/ugc/a%2Fb']) {
    await page.goto(address);
    await expect.poll(() => new URL(page.url()).pathname, { message: address }).toMatch(/^\/(applets|onboarding)/);
  }
  await page.goto('/applets/episodes/ab%20c');
  await expect(page).toHaveURL(/\/applets\/spinoffs\?details=ab%20c$/);
  await page.goto('/flicker');
  await expect(page).toHaveURL(/\/minigame-levels\?game=flicker$/);
});

test('a screen whose code does not come is opened anew, or the missing connection is told', async ({
  page,
  context,
}) => {
  await page.goto('/applets');
  const settings = page.getByRole('button', { name: 'Settings' });
  await page.getByRole('button', { name: 'More' }).tap();
  // By now the app has fetched the code of the alert that tells.
  await page.waitForTimeout(5_500);
  await context.setOffline(true);
  await settings.tap();
  await expect(page.locator('ion-alert')).toContainText('connect to the Internet');
  await page.getByRole('button', { name: 'OK' }).tap();
  await context.setOffline(false);

  await page.route('**/chunk-*.js', route => route.abort(), { times: 1 });
  await page.getByRole('button', { name: 'More' }).tap();
  await settings.tap();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

async function expectNoBarrier(page: Page): Promise<void> {
  const { violations } = await new AxeBuilder({ page })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    // The scale of the page is fixed: the phone's text size does its work.
    .disableRules(['meta-viewport'])
    .analyze();
  expect(violations.map(({ id, nodes }) => `${id}: ${nodes.map(node => node.target).join(', ')}`)).toEqual([]);
}
