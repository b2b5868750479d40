/*
 * Follows a maker from the settings into the list of minigame levels, through one won level and
 * back out again. The store is filled before the page exists, so the game starts without its
 * tutorial. The win is made with the game's own hints, then checked in the list before and after a
 * reload, and the way back is walked with the screen's Back button.
 */
import { fillStore } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';

test('a maker plays a level from the list, finds it ticked the next day, and leaves the way they came', async ({
  context,
  backend,
}) => {
  await fillStore(context, backend.address, {
    var_stt_lang: 'EN',
    var_dev_debugMode: 'true',
    gridreset_tutorial_seen: true,
  });
  const page = await context.newPage();
  await page.goto('/settings');
  await page.getByRole('button', { name: 'Minigame levels' }).tap();
  await page.getByRole('button', { name: 'Grid Reset' }).tap();
  await page.getByRole('tab', { name: 'Camera' }).tap();
  const level = page.getByRole('button', { name: 'Easy 4×4' });
  await level.tap();
  const game = page.locator('app-gridreset-game');
  // There are as many hints as moves to make.
  for (const left of [2, 1, 0]) {
    const hint = game.getByRole('button', { name: 'Hint' });
    await hint.tap();
    // The count is read after the tap, so the first round expects 2. Waiting for it ensures that
    // the marked cell belongs to the new hint.
    await expect(hint).toContainText(String(left));
    await game.locator('[aria-describedby=gridreset-hint]').tap();
  }
  await game.getByRole('button', { name: 'Exit' }).tap();
  await expect(level.getByRole('img', { name: 'won' })).toBeVisible();

  // A reload drops what the page held in memory, so the tick that follows has to come from what
  // was stored.
  await page.reload();
  await expect(level.getByRole('img', { name: 'won' })).toBeVisible();
  const list = page.locator('app-minigame-levels');
  // The first Back leads from the levels of Grid Reset to the list of games, and the second to the
  // settings.
  await list.getByRole('button', { name: 'Back' }).tap();
  await expect(list.getByRole('button', { name: 'Lock-On' })).toBeVisible();
  await list.getByRole('button', { name: 'Back' }).tap();
  await expect(page).toHaveURL(/\/settings$/);
});
