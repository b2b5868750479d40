/** Two friends on two phones: one invites, the other joins, and both play their halves to the end. */
import type { Page } from '@playwright/test';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';

const DAY_MS = 86_400_000;

const player = (name: string) => ({ variables: { usr_name: name, usr_gender: 'female', stt_darkmode: 'never' } });

/** Reads both chats of a half. Tells whether the second one has waited for the friend. */
async function cross(page: Page, friend: string, startsAnew = false): Promise<boolean> {
  const game = page.locator('.slot').filter({ hasText: friend });
  await expect(game).toContainText('Your turn');
  await game.getByRole('button', { name: friend }).tap();
  const chats = page.locator('app-feed-chat-row');
  await chats.first().tap();
  await play(page, friend);
  await chats.getByRole('button', { name: new RegExp(`^${friend}`) }).tap();
  if (startsAnew) await restart(page);
  return play(page, friend);
}

/** Answers, and then wants to read it once more: the question takes the same answer. */
async function restart(page: Page): Promise<void> {
  const answers = page.locator('app-decision-options button');
  await answers.last().tap();
  await page.locator('app-chat-header').getByRole('button', { name: 'Restart' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Restart' }).tap();
  await expect(answers).toHaveCount(1);
  await expect(page).toHaveURL(/\/chat/);
}

/** Gives the first answer to everything, up to the end of the chat. Tells whether the story has waited for the friend. */
async function play(page: Page, friend: string): Promise<boolean> {
  const footer = page.locator('app-chat-footer');
  const waiting = footer.getByText(`Waiting for ${friend}`);
  const wayBack = footer.getByRole('button', { name: 'Back' });
  const answers = page.locator('app-decision-options button');
  let hasWaited = false;
  for (;;) {
    await expect(answers.or(waiting).or(wayBack).first()).toBeVisible();
    if (await wayBack.isVisible()) {
      await wayBack.tap();
      return hasWaited;
    }
    if (await answers.first().isVisible()) await answers.first().tap();
    else hasWaited = true;
    await page.waitForTimeout(100);
  }
}

test('two friends cross the lake together, and each waits for the other', async ({ newPhone }) => {
  // It is a whole story.
  test.slow();
  const [ada, bea] = [await newPhone(player('Ada')), await newPhone(player('Bea'))];
  // Ada has set her clock ahead, to skip a wait.
  await runFast(ada, Date.now() + 2 * DAY_MS);
  await runFast(bea);
  for (const page of [ada, bea]) {
    // The town thinks more of who reads to the end.
    await page.addLocatorHandler(page.locator('ion-modal[class*=ALERT] app-reputation'), card => card.tap());
  }

  await ada.goto('/applets/stories?details=far');
  await ada.getByRole('button', { name: 'New game' }).tap();
  await ada.getByRole('group', { name: 'Character' }).getByRole('button', { name: 'The boat' }).tap();
  const code = await ada.locator('.slot--open app-coop-code .visually-hidden').textContent();
  await expectNoBarrier(ada);

  await bea.goto(`/coop/far/${code!.replaceAll(' ', '')}`);
  const join = bea.getByRole('button', { name: 'Join' });
  await expect(join).toBeInViewport({ ratio: 1 });
  await join.tap();
  expect(await Promise.all([cross(ada, 'Bea'), cross(bea, 'Ada', true)])).toEqual([true, true]);

  await ada.goto('/applets/stories?details=far');
  await expect(ada.locator('.slot').filter({ hasText: 'Bea' })).toContainText('Completed');
});
