/*
 * Opens the same chat in two windows of one browser context and checks that just one of them
 * plays. The later window takes over and the earlier one shows a notice, until a tap there turns
 * the roles around. The whole course runs twice, with the browser's Web Locks and without them, so
 * both ways of agreeing have to give the same result.
 */
import { setVariables } from '../tools/set-variables.ts';
import { expectNoBarrier } from './barriers.ts';
import { expect, test } from './app.ts';

for (const hasLocks of [true, false]) {
  test(`one window plays at a time, ${hasLocks ? 'by locks' : 'also where the browser has none'}`, async ({
    page,
    context,
    backend,
  }) => {
    // An init script of the context runs in each of its pages before the app's own scripts, so the
    // second window has no locks either.
    if (!hasLocks) await context.addInitScript('delete Navigator.prototype.locks');
    await setVariables(context, backend.address, ['stt_darkmode=never', 'stt_lang=DE', 'sys_prog_kst=100']);
    await page.goto('/applets/feed/kst');
    const chat = '[data-feed-anchor-id=kst_goodnight]';
    await expect(page.locator(chat)).toBeVisible();

    const later = await context.newPage();
    await later.goto('/applets/feed/kst');
    await expect(later.locator(chat)).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Dein Telefon liegt in einem anderen Tab' })).toBeVisible();
    await expectNoBarrier(page);

    await page.getByRole('button', { name: 'Hier weiterspielen' }).tap();
    await expect(page.locator(chat)).toBeVisible();
    // The window that takes over again has to be where it was, in the same chat.
    await expect(page).toHaveURL(/\/applets\/feed\/kst$/);
    await expect(later.getByRole('button', { name: 'Hier weiterspielen' })).toBeVisible();
  });
}
