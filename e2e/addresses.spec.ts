/*
 * Opens the addresses of the router table one by one and expects a usable screen at each, then
 * tries addresses that no screen takes and code that fails to load. `expectScreen` is the common
 * measure: the cover is gone and a page is visible. Failures are brought about from outside, by
 * cutting the connection or aborting requests for the app's chunks.
 */
import type { Page } from '@playwright/test';
import { setVariables } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { readAddresses } from './router-table.ts';

test('the first screen takes the place of the cover', async ({ page }) => {
  await page.goto('/');
  await expectScreen(page);
});

// Makes a test of its own for each address, so that a failure names it and the others still run.
for (const address of readAddresses()) {
  test(`${address} opens, and everybody gets through, by day and by night`, async ({ page, context, backend }) => {
    await page.goto(address);
    await expectScreen(page);
    await expectNoBarrier(page);
    // The variable is set from outside the page, so the reload is needed before the second look.
    await setVariables(context, backend.address, ['stt_darkmode=never']);
    await page.reload();
    await expectScreen(page);
    await expectNoBarrier(page);
  });
}

test('addresses that no screen takes lead to the first screen', async ({ page }) => {
  for (const address of ['/start', '/support-inbox/x', '/applets/feed/..%2Fkst', '/applets/ugc/a%2Fb']) {
    await page.goto(address);
    // Polls, because the app changes the address only after the page has loaded. The message tells
    // which of the four failed, as they share one test.
    await expect.poll(() => new URL(page.url()).pathname, { message: address }).toMatch(/^\/(applets|onboarding)/);
  }
  await page.goto('/applets/episodes/ab%20c');
  // The library looks for the story, and tidies its address.
  await expect(page).toHaveURL(/\/applets\/spinoffs(\?details=ab%20c)?$/);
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
  // The app fetches the code of the alert that tells once it has come up.
  await page.waitForFunction(() => customElements.get('ion-alert'));
  await context.setOffline(true);
  await settings.tap();
  await expect(page.locator('ion-alert')).toContainText('connect to the Internet');
  await page.getByRole('button', { name: 'OK' }).tap();
  await context.setOffline(false);

  // Only the first request for a chunk fails. The screen can open only if the app asks again, as
  // the test taps no second time.
  await page.route('**/chunk-*.js', route => route.abort(), { times: 1 });
  await page.getByRole('button', { name: 'More' }).tap();
  await settings.tap();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

test('a page whose code does not come starts again by itself', async ({ page }) => {
  // Such a window loads a page of its own in place of the app.
  await page.addInitScript("sessionStorage.setItem('larkmoorhills_gave_way', 'en')");
  await page.route('**/chunk-*.js', route => route.abort());
  await page.goto('/applets');
  await expect(page.locator('#boot-splash')).toHaveCount(0);
  await expect(page.locator('html')).toHaveClass('booting');
  // From here on chunks get through, but the test does not reload: the heading appears only if the
  // page starts again on its own.
  await page.unroute('**/chunk-*.js');
  await expect(page.getByRole('heading', { name: 'Your phone lies in another tab' })).toBeVisible();
});

async function expectScreen(page: Page): Promise<void> {
  await expect(page.locator('#boot-splash')).toHaveCount(0);
  // Several pages can be in the document at once; the last one that is not hidden is the one on
  // top.
  await expect(page.locator('.ion-page:not(.ion-page-hidden)').last()).toBeVisible();
}
