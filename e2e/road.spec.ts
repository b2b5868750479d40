/*
 * Plays an evening and the next morning as two pages of one browser context, so that what the
 * first page stored is there for the second. The night is skipped by closing the first page and
 * opening another whose clock starts later. The words that the player chose are kept in the test
 * meanwhile, and are looked for again in the reopened chat. Answering goes on until the chat
 * offers its way back, and the next chat must then run by itself.
 */
import type { BrowserContext, Locator, Page } from '@playwright/test';
import { setVariables } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';

/** Opens the app at the given time, from which on it runs fast. */
async function openApp(context: BrowserContext, at: string): Promise<Page> {
  const page = await context.newPage();
  // The clock is set before goto, so the app starts with it. A time without a zone is read in the
  // zone of the test process.
  await runFast(page, new Date(at).getTime());

  const question = page.getByRole('alertdialog');
  // Playwright runs these handlers whenever their button or field is in the way of an action or a
  // check, so the steps below need not know when a question comes up.
  await page.addLocatorHandler(question.getByRole('button', { name: 'Not now' }), button => button.tap());
  await page.addLocatorHandler(question.getByPlaceholder('Name'), async name => {
    await name.fill('Wren');
    await question.getByRole('button', { name: 'OK' }).tap();
  });
  await page.goto('/');
  return page;
}

const openAnswer = (page: Page): Locator => page.locator('app-decision-options button').first();
const lines = (page: Page): Locator => page.locator('app-chat-line');

/** Takes the first option, and tells what it says. */
async function answer(page: Page): Promise<string> {
  // The first open answer is another button as soon as the next question is there. The id pins the
  // one that is tapped, so that the wait below is for this button to go.
  const id = await openAnswer(page).getAttribute('id');
  const option = page.locator(`[id="${id}"]`);
  const words = (await option.textContent())!.trim();
  await option.tap();
  // The next question may be there already.
  await expect(option).toBeHidden();
  return words;
}

test('the whole road: a first story, its first chat, a night away from the phone, and the next chat', async ({
  context,
  backend,
}) => {
  let page = await openApp(context, '2026-12-22T22:41:00');
  const goOn = page.getByRole('button', { name: 'Continue' });
  for (const heading of ['Choose your first story', 'More features', 'Help us improve this app']) {
    await expect(page.getByRole('heading', { name: heading })).toBeInViewport({ ratio: 1 });
    await goOn.tap();
  }
  await expect(page).toHaveURL(/\/applets\/feed\/kst$/);

  await page.getByRole('button', { name: /goodnight mara/ }).tap();
  const said = [await answer(page), await answer(page)];
  await expect(lines(page).filter({ hasText: said[1] })).toBeVisible();
  await expectNoBarrier(page);
  await page.close();

  await setVariables(context, backend.address, ['stt_darkmode=never']);
  page = await openApp(context, '2026-12-23T07:30:00');
  await expect(page).toHaveURL(/\/applets\/feed\/kst$/);
  const first = page.locator('[data-feed-anchor-id=kst_goodnight]');
  await expect(first).not.toContainText('You: ');
  await first.tap();
  for (const words of said) await expect(lines(page).filter({ hasText: words })).toBeVisible();

  await expect(openAnswer(page)).toBeVisible();
  await expectNoBarrier(page);

  const wayBack = page.locator('app-chat-footer').getByRole('button', { name: 'Back' });
  while (!(await wayBack.isVisible())) {
    await answer(page);
    // isVisible does not wait, so the loop may look again only when a next question or the way
    // back is there.
    await expect(openAnswer(page).or(wayBack)).toBeVisible();
  }
  await wayBack.tap();

  const next = page.locator('[data-feed-anchor-id=kst_counter]');
  await next.tap();
  await expect(lines(page).nth(2)).toBeVisible();
});
