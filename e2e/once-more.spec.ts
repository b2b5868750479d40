/** What goes well the first time goes well the second time: writing, listening, playing and reading. */
import type { Page } from '@playwright/test';
import { STATES } from '../src/testing/states/index.ts';
import { fillStore } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';

const MAKER = { var_stt_lang: 'EN', var_dev_debugMode: 'true', var_usr_name: 'Wren', gridreset_tutorial_seen: true };

/**
 * Takes the first visible match, since pages that were left may stay in the document with buttons
 * of the same name.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

test('the same letter can be sent twice', async ({ newPhone }) => {
  const phone = await newPhone(STATES['letters']);
  await phone.goto('/support');
  const letters = phone.locator('app-letter-bubble', { hasText: 'Is anybody there?' });
  // The count has to rise to 1 and then to 2, so a second letter that replaced the first, or was
  // dropped as a duplicate, would fail.
  for (const sent of [1, 2]) {
    await phone.getByPlaceholder('Write a message').fill('Is anybody there?');
    await button(phone, 'Send').tap();
    await expect(letters).toHaveCount(sent);
  }
  // After the reload both letters have to come back from what was stored.
  await phone.reload();
  await expect(letters).toHaveCount(2);
});

test('the radio goes on where it was paused, and a book where it was 15 seconds ago', async ({ newPhone }) => {
  const page = await newPhone(STATES['books']);
  // What sounds stands on no page.
  await page.addInitScript(() => {
    // The original play is kept and called with the same element, so playback goes on as usual
    // while window.sound points to whatever was started last. The script runs before the app's own
    // in each document, so no start is missed.
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      Object.assign(window, { sound: this });
      return play.call(this);
    };
  });
  // Gives the position in seconds, or 0 as long as nothing has been started.
  const place = () => page.evaluate(() => (window as { sound?: HTMLMediaElement }).sound?.currentTime ?? 0);

  await page.goto('/applets/radio');
  await button(page, /Night Water/).tap();
  await expect.poll(place).toBeGreaterThan(2);
  await button(page, 'Pause').tap();
  await expect(button(page, 'Play')).toBeVisible();
  // Read only once the Play button is back, so that the pause has taken effect.
  const paused = await place();
  await button(page, 'Play').tap();
  await expect(button(page, 'Pause')).toBeVisible();
  // The first check catches a jump back to an earlier place, the second a player that shows Pause
  // but stands still.
  expect(await place()).toBeGreaterThanOrEqual(paused);
  await expect.poll(place).toBeGreaterThan(paused);

  // A full load makes a new window, so the radio's element is forgotten and place starts from 0
  // again.
  await page.goto('/applets/audiobooks');
  await button(page, /The Man Who Took Back a Lake/).tap();
  await button(page, 'Resume · Ch. 2').tap();
  await expect.poll(place).toBeGreaterThan(7);
  await button(page, 'Pause').tap();
  const before = await place();
  await button(page, '+30s').tap();
  await button(page, '−15s').tap();
  // Thirty seconds on and fifteen back make 15. The precision of -1 allows a difference of less
  // than 5 seconds: from 8, anything between 18 and 28 passes. That leaves room for the time that
  // goes by if the book plays on.
  await expect.poll(place).toBeCloseTo(before + 15, -1);
});

test('a level can be won at the second try, and once more where its chat begins anew', async ({ context, backend }) => {
  await fillStore(context, backend.address, MAKER);
  const page = await context.newPage();
  const game = page.locator('app-gridreset-game');
  // Wins the open board by its hints. It finds the game by its element alone, so it serves the
  // list of levels as well as the chat.
  const win = async () => {
    const hint = game.getByRole('button', { name: 'Hint' });
    // There are as many hints as moves to make.
    for (const left of [2, 1, 0]) {
      await hint.tap();
      await expect(hint).toContainText(String(left));
      await game.locator('[aria-describedby=gridreset-hint]').tap();
    }
  };

  await page.goto('/minigame-levels');
  await button(page, 'Grid Reset').tap();
  await button(page, 'Easy 4×4').tap();
  const retry = game.getByRole('button', { name: 'Retry' });
  // There are seven moves, and who switches the same cameras on and off wastes them.
  for (let move = 0; move < 7; move++) await game.locator('.cell').first().tap();
  // The lost board has to be set back first, since the hints that win counts on belong to a fresh
  // one.
  await retry.tap();
  await win();
  await expect(game.getByRole('button', { name: 'Next level' })).toBeVisible();

  await page.goto('/applets/feed/kst');
  await page.locator('[data-feed-anchor-id=kst_sampler_games]').tap();
  const line = page.locator('app-chat-line', { hasText: 'Nobody saw that.' });
  // The first round wins and restarts the chat, and the second wins again and ends there.
  for (const isFirst of [true, false]) {
    await button(page, 'The camera wall').tap();
    await page.getByRole('dialog').getByRole('button', { name: 'Play to continue' }).tap();
    await win();
    await expect(line).toBeVisible();
    if (!isFirst) break;
    await page.locator('app-chat-header').getByRole('button', { name: 'Restart' }).tap();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Restart' }).tap();
    // The line of the first round has to be gone, or the second round's check would pass on it
    // without a win.
    await expect(line).toHaveCount(0);
  }
});
