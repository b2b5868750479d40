/** What a screen leaves behind does not stand in the way on the next one. */
import type { Page } from '@playwright/test';
import { setVariables } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';

const answers = (page: Page) => page.locator('app-chat app-decision-options button');

/** Tobin writes back while the player is elsewhere. */
async function leaveTobinWithAnAnswer(page: Page): Promise<void> {
  // Opens the chat, gives the first answer and waits until no answers are offered before stepping
  // back, so that the reply comes while the player is on another page.
  await page.locator('[data-feed-anchor-id=kst_goodnight]').tap();
  await answers(page).first().tap();
  await expect(answers(page)).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL(/\/applets\/feed\/kst$/);
}

async function followHim(page: Page): Promise<void> {
  // The tap waits for the toast to appear, so callers can use this right after they have moved to
  // another page.
  await page.locator('ion-toast').getByRole('button', { name: 'Open' }).tap();
  await expect(page).toHaveURL(/\/chat\/\?sceneId=kst_goodnight/);
}

test('who is called from the record shop into a chat can answer there', async ({ page }) => {
  await page.goto('/applets/feed/kst');
  await leaveTobinWithAnAnswer(page);
  await page.getByRole('button', { name: 'More' }).tap();
  await page.getByRole('button', { name: 'Music' }).tap();
  await expect(page).toHaveURL(/\/applets\/musicstore$/);
  await followHim(page);
  // The lowest: the dock would lie over it.
  await answers(page).last().tap({ timeout: 20_000 });
});

test('a question goes with the chat that it is asked in', async ({ page, context, backend }) => {
  // Set before the page loads, so that the chat already finds both values when it opens.
  await setVariables(context, backend.address, ['dev_debugMode=true', 'usr_gender=female']);
  await page.goto('/applets/feed/kst');
  await leaveTobinWithAnAnswer(page);
  await page.locator('[data-feed-anchor-id=kst_sampler_wallpaper]').tap();
  await page.locator('app-chat').getByRole('button', { name: 'Restart' }).tap();
  // The alert has to be open before the toast is followed. Otherwise its absence at the end would
  // say nothing.
  await expect(page.locator('ion-alert')).toBeVisible();
  await followHim(page);
  // Nobody answers the question, so it has to go because its chat was left. The count also covers
  // an alert that is hidden but still in the document.
  await expect(page.locator('ion-alert')).toHaveCount(0, { timeout: 20_000 });
});
