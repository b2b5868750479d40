import type { BrowserContext, Page } from '@playwright/test';
import { fillStore } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';

/** Begins the chat in which each answer leads to a wait with games, and opens the first game. */
async function openGame(context: BrowserContext, address: string, answer: string): Promise<Page> {
  const variables = { var_stt_lang: 'EN', var_dev_debugMode: 'true', var_usr_name: 'Wren' };
  await fillStore(context, address, { ...variables, gridreset_tutorial_seen: true });
  const page = await context.newPage();
  await page.goto('/applets/feed/kst');
  await page.locator('[data-feed-anchor-id=kst_sampler_games]').tap();
  await page.getByRole('button', { name: answer }).tap();
  await page.getByRole('dialog', { name: 'Play to continue' }).getByRole('button', { name: 'Play to continue' }).tap();
  return page;
}

test('a story waits behind a game, and goes on once it is won', async ({ context, backend }) => {
  const page = await openGame(context, backend.address, 'The lamps');
  const game = page.locator('app-gridreset-game');
  const hint = game.getByRole('button', { name: 'Hint' });
  // There are as many hints as moves to make.
  for (const left of [2, 1, 0]) {
    await hint.tap();
    await expect(hint).toContainText(String(left));
    await game.locator('[aria-describedby=gridreset-hint]').tap();
  }
  await expect(game).toHaveCount(0);
  await expect(page.locator('app-chat-line', { hasText: 'I can hear my own screws' })).toBeVisible();
});
