/** Who sees little, uses keys, a mouse or a screen reader, or asks for less motion. */
import type { BrowserContext, Page } from '@playwright/test';
import { fillStore } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';

const SMALL = { width: 320, height: 568 };

/** The phone's text size is twice the usual one. */
async function enlarge(context: BrowserContext): Promise<void> {
  // An init script may run before there is any element to hang a style tag on; an adopted sheet
  // needs none. With !important it outdoes the app's own size: from the usual 16 pixels, 1rem
  // becomes 32.
  await context.addInitScript(() => {
    const style = new CSSStyleSheet();
    style.replaceSync('html { font-size: 200% !important; }');
    document.adoptedStyleSheets.push(style);
  });
}

/** Opens the first game behind an answer, as one who has never played it. */
async function openGame(context: BrowserContext, address: string, answer: string): Promise<Page> {
  // Stored before the page is made, so the app finds language and name when it first opens there.
  await fillStore(context, address, { var_stt_lang: 'EN', var_dev_debugMode: 'true', var_usr_name: 'Wren' });
  const page = await context.newPage();
  await page.goto('/applets/feed/kst');
  await page.locator('[data-feed-anchor-id=kst_sampler_games]').tap();
  await page.getByRole('button', { name: answer }).tap();
  await page.getByRole('dialog', { name: 'Play to continue' }).getByRole('button', { name: 'Play to continue' }).tap();
  return page;
}

test.describe('with large letters on a small phone', () => {
  test.use({ viewport: SMALL });

  test('a game shows what its help explains', async ({ context, backend }) => {
    await enlarge(context);
    const page = await openGame(context, backend.address, 'The lamps');
    const game = page.locator('app-gridreset-game');
    // Waits for the tip, and so for the game. all() below does not wait and could return an empty
    // list, with nothing checked.
    const help = (await game.locator('.tip').boundingBox())!;
    for (const cell of await game.locator('.cell').all()) {
      const { y, width, height } = (await cell.boundingBox())!;
      expect(Math.min(width, height)).toBeGreaterThanOrEqual(44);
      // Both boxes are measured from the top of the viewport: a cell at 300 with a height of 48
      // ends at 348, so the help may begin there at the earliest.
      expect(y + height).toBeLessThanOrEqual(help.y);
    }
  });

  test('long words are divided, and not broken', async ({ context, page }) => {
    await enlarge(context);
    await page.goto('/applets/library');
    await expect(page.locator('h1', { hasText: /Lark\u00ADmoor/ })).toBeVisible();
  });
});

test("the keys stay in a game's help, which lies over a chat", async ({ context, backend }) => {
  const page = await openGame(context, backend.address, 'The evidence');
  const help = page.getByRole('dialog', { name: 'Evidence board' });
  const start = page.locator('app-tutorial-card button');
  await start.waitFor();
  // Forwards, back and forwards again: focus must end on the help's button and not in the chat
  // underneath.
  for (const key of ['Tab', 'Shift+Tab', 'Tab']) await page.keyboard.press(key);
  await expect(start).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(help).toHaveCount(0);
  // They go on in the game.
  await expect(page.locator('app-memory-game :focus')).toHaveCount(1);
});

test('a new screen begins at its title, and the dock comes before its lists', async ({ page }) => {
  await page.goto('/applets');
  await page.getByRole('button', { name: 'Socials' }).tap();
  const title = page.locator('app-socials h1');
  await expect(title).toBeFocused();
  expect(await title.evaluate(element => getComputedStyle(element).outlineStyle)).toBe('none');
  // Two steps back from the title reach the dock, which therefore stands before the screen's
  // content in the order of the keys.
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Shift+Tab');
  await expect(page.getByRole('group', { name: 'Favourites' }).getByRole('button', { name: 'More' })).toBeFocused();
});

test.describe('with a mouse', () => {
  // Without touch and phone emulation, the row has to be moved by mouse events alone.
  test.use({ viewport: { width: 1180, height: 820 }, isMobile: false, hasTouch: false });

  test('a row of posters is dragged, and opens none of them', async ({ page }) => {
    await page.goto('/applets/stories');
    const row = page.locator('app-poster-row').first();
    await row.scrollIntoViewIfNeeded();
    const poster = row.getByRole('button').nth(1);
    const before = (await poster.boundingBox())!;
    const [x, y] = [before.x + before.width / 2, before.y + before.height / 3];
    await page.mouse.move(x, y);
    await page.mouse.down();
    // The pointer goes 120 pixels to the left in 8 small moves, as a hand would. A poster at 200
    // must then stand left of 140, and letting go of it must not count as a click.
    await page.mouse.move(x - 60, y, { steps: 4 });
    await page.mouse.move(x - 120, y, { steps: 4 });
    await page.mouse.up();
    expect((await poster.boundingBox())!.x).toBeLessThan(before.x - 60);
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });
});

test('nothing keeps moving where the system asks for less motion', async ({ context, backend }) => {
  const page = await openGame(context, backend.address, 'The rune circle');
  await expect(page.locator('.candles')).toBeVisible();
  // An animation that repeats without end has an endTime of Infinity. Some must be found first, or
  // the zero afterwards would prove nothing.
  const moving = () =>
    page.evaluate(
      () => document.getAnimations().filter(({ effect }) => effect?.getComputedTiming().endTime === Infinity).length,
    );
  expect(await moving()).toBeGreaterThan(0);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await expect.poll(moving).toBe(0);
});

test('a screen reader hears in which language a story stands', async ({ context, backend }) => {
  await fillStore(context, backend.address, { var_stt_lang: 'PL', var_dev_debugMode: 'true', var_usr_name: 'Wren' });
  const page = await context.newPage();
  await page.goto('/applets/feed/kst');
  await page.locator('[data-feed-anchor-id=kst_sampler_games]').tap();
  await expect(page.locator('app-chat .bubble[lang=en]', { hasText: 'keep ewe busy' })).toBeVisible();
  // With the app set to Polish and the story in English, lang=en belongs to the bubbles; the
  // chat's header and title must not be read out as English.
  await expect(page.locator('app-chat header [lang=en], app-chat h1[lang=en]')).toHaveCount(0);
});
