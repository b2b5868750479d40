/*
 * Checks where the feed stands when a reader returns to it. After a detour to the settings, a row
 * must be as far from the top as topOf measured before; after one of the newest chats was opened,
 * the feed must begin at its header again. Both halves run on one page, the second from where the
 * first left the feed.
 */
import type { Page } from '@playwright/test';
import { setVariables } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';

/** How far the row stands below the top of the screen. */
const topOf = (page: Page, row: string) =>
  page.evaluate(
    id => Math.round(document.querySelector(`[data-feed-anchor-id=${id}]`)!.getBoundingClientRect().top),
    row,
  );

test('whoever comes back to a story finds it where they left it, or at the top where something new has come', async ({
  page,
  context,
  backend,
}) => {
  await setVariables(context, backend.address, ['sys_prog_kst=1900']);
  await page.goto('/applets/feed/kst');
  await page.getByRole('button', { name: 'All Conversations' }).tap();
  const row = page.locator('[data-feed-anchor-id=kst_volume]');
  await row.scrollIntoViewIfNeeded();
  const before = await topOf(page, 'kst_volume');

  await page.getByRole('button', { name: 'Settings' }).first().tap();
  await expect(page).toHaveURL(/\/settings$/);
  await page.goBack();
  await expect.poll(() => topOf(page, 'kst_volume')).toBe(before);

  const oneOfTheNewest = page.locator('[data-feed-anchor-id=kst_two_ways]');
  await oneOfTheNewest.scrollIntoViewIfNeeded();
  // The header must be partly out of view first, or finding the whole of it there later would
  // prove nothing.
  await expect(page.locator('app-feed-header')).not.toBeInViewport({ ratio: 1 });
  await oneOfTheNewest.tap();
  await expect(page).toHaveURL(/\/chat/);
  await page.goBack();
  await expect(page.locator('app-feed-header')).toBeInViewport({ ratio: 1 });
});
