/** Wherever a chat leads, the player is still there a second later. */
import type { Page } from '@playwright/test';
import { setVariables } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';
import { runFast } from './fast-clock.ts';

/**
 * toHaveURL is content with the first moment at which the address fits. The second look, a second
 * later, notices when the app has been led on somewhere else since.
 */
async function expectToStay(page: Page, address: RegExp): Promise<void> {
  await expect(page).toHaveURL(address);
  await page.waitForTimeout(1_000);
  await expect(page).toHaveURL(address);
}

test('a link, a card and "Restart" lead out of a chat, and the way back to where it was opened', async ({
  page,
  context,
  backend,
}) => {
  await setVariables(context, backend.address, ['dev_debugMode=true', 'usr_gender=female']);
  await runFast(page);
  await page.goto('/applets/feed/kst');
  const chat = page.locator('app-chat');
  const openChat = (scene: string) => page.locator(`[data-feed-anchor-id=${scene}]`).tap();

  await openChat('kst_sampler_plain');
  await chat.getByRole('link', { name: 'Complaints' }).tap();
  await expectToStay(page, /\/support$/);
  await page.goBack();
  await expectToStay(page, /\/applets\/feed\/kst$/);

  await openChat('kst_sampler_wallpaper');
  await chat.getByRole('button', { name: 'Restart' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Restart' }).tap();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expectToStay(page, /\/chat\//);

  const card = chat.getByRole('button', { name: 'Will it stay dry?' });
  const answers = chat.locator('app-decision-options button');
  // Answers question after question until the card appears. With two questions before it, the loop
  // taps twice and ends in its third round. first() is needed, as a card and answers that show
  // together would be several matches, which the assertion refuses.
  for (;;) {
    await expect(answers.or(card).first()).toBeVisible();
    if (await card.isVisible()) break;
    await answers.first().tap();
    // Without this wait the next round could tap the answers to the same question again.
    await expect(answers).toHaveCount(0);
  }
  await card.tap();
  await expectToStay(page, /\/applets\/weather$/);
});

test('"Restart" begins a chat anew as often as one likes, also where nothing lies beneath it', async ({ page }) => {
  await runFast(page);
  await page.goto('/applets/feed/kst');
  await page.locator('[data-feed-anchor-id]').first().tap();
  const chat = page.locator('app-chat').last();
  const answers = chat.locator('app-decision-options button');
  // Gives the first answer and returns the bubble in which it is said. The text is read before the
  // tap, since the options may be gone afterwards.
  const answer = async () => {
    await expect(answers.first()).toBeVisible();
    const said = chat.locator('.bubble', { hasText: (await answers.first().textContent())!.trim() });
    await answers.first().tap();
    await expect(said).toBeVisible();
    return said;
  };
  await expect(answers.first()).toBeVisible();
  await page.reload();
  let said = await answer();
  for (const _ of [1, 2, 3]) {
    await chat.getByRole('button', { name: 'Restart' }).tap();
    await page.locator('ion-alert').getByRole('button', { name: 'Restart' }).tap();
    // The earlier answer has to be gone, or the bubble found next could still be the old one.
    await expect(said).toHaveCount(0);
    said = await answer();
  }
});

test('who taps a chat without a connection is told so at once, also right after the start', async ({
  page,
  context,
}) => {
  await page.goto('/applets/feed/kst');
  const chat = page.locator('[data-feed-anchor-id]').first();
  await expect(chat).toBeVisible();
  await context.setOffline(true);
  // Listening begins before the tap, as a dialog that came earlier than the listener would be
  // missed. The four seconds therefore include the tap.
  const told = page.waitForEvent('dialog', { timeout: 4_000 });
  await chat.tap();
  const dialog = await told;
  expect(dialog.message()).toMatch(/connect/);
  await dialog.accept();
});
