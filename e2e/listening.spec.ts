/*
 * Follows sound across the applets. The first test starts the radio, then a record, then an
 * audiobook, moving by the dock so that the app isn't loaded anew in between, and waits for each
 * player to show before it goes on. The second starts from a song in a chat, plays it in the shop,
 * and closes the shop to find the chat's lines again.
 */
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';

test('the radio gives way to a record, and the record to a book', async ({ newPhone }) => {
  const page = await newPhone(STATES['records']);
  // Ionic keeps pages that were left in the document and marks them as hidden. Without this
  // filter, a button of an earlier applet with the same name could be found first.
  const button = (name: string | RegExp) =>
    page.locator('.ion-page:not(.ion-page-hidden)').getByRole('button', { name }).first();
  const record = page.locator('app-musicstore app-player-bar');
  const openApplet = async (name: string) => {
    const dock = page.getByRole('navigation', { name: 'Applets' });
    await dock.getByRole('button', { name: 'More' }).first().tap();
    // The dock may hold the same name more than once, so the first visible one is tapped.
    await dock.getByRole('button', { name }).filter({ visible: true }).first().tap();
  };

  await page.goto('/applets/radio');
  await button(/Night Water/).tap();
  await expect(button('Pause')).toBeVisible();

  await openApplet('Music');
  await button(/^Weather for Moths/).tap();
  await button(/Soft Collision/).tap();
  await expect(record).toContainText('Soft Collision');
  await expectNoBarrier(page);

  await openApplet('Audiobooks');
  await button('Play').tap();
  await expect(page.locator('app-audiobooks app-player-bar')).toBeVisible();
});

test('a song in a chat leads into the shop, which closes over the same chat', async ({ newPhone }) => {
  const page = await newPhone({ variables: { usr_name: 'Mara', dev_debugMode: true } });
  await runFast(page);
  await page.goto('/applets/feed/kst');
  await page.getByRole('button', { name: /Press everything once/ }).tap();
  await page.getByRole('button', { name: 'View album' }).first().tap();
  await page.locator('ion-modal').getByRole('button', { name: 'Play', exact: true }).tap();
  await expect(page.locator('app-musicstore app-player-bar')).toContainText('Low Water');
  await page.getByRole('button', { name: 'Close the shop' }).tap();
  // The shop has to be gone from the document and not just covered, with the chat there again
  // without a new goto.
  await expect(page.locator('app-musicstore')).toHaveCount(0);
  await expect(page.locator('app-chat-line').first()).toBeVisible();
});
