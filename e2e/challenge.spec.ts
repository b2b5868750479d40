/** Two friends answer a challenge: one begins a scene and asks the other in, who writes along, and plays what was submitted. */
import type { Page } from '@playwright/test';
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

/**
 * Narrows a phone to the challenge's screen, as other screens in the DOM may have buttons of the
 * same name.
 */
const page = (phone: Page) => phone.locator('app-challenge');

test('friends write a scene for a challenge, submit it and take it back', { tag: '@hosted' }, async ({ newPhone }) => {
  test.slow();
  const [wren, bea] = [await newPhone(STATES.challenger), await newPhone({ email: 'bea@example.com' })];
  // Takes the place of the system's share sheet: the address to be shared is laid down on the
  // window, where the test can read it. It has to be set before the first load, since init scripts
  // run as a document is created.
  await wren.addInitScript(() => {
    Object.assign(navigator, {
      share: ({ url }: ShareData) => Promise.resolve(Object.assign(window, { shared: url })),
    });
  });
  await wren.goto('/quest_challenge?challengeId=wrongnumber&feed=lkh');
  await page(wren).getByRole('button', { name: 'Create new draft' }).tap();
  await expect(wren.locator('app-item-block .bubble', { hasText: 'The kettle has been on' })).toBeVisible();
  await wren.getByRole('button', { name: 'Options', exact: true }).tap();
  await wren.getByRole('button', { name: 'Invite Friend' }).tap();
  const shared = () => wren.evaluate(() => (window as unknown as { shared?: string }).shared);
  await expect.poll(shared).toContain('invite=');

  // The poll has seen "invite=" in it, so it is defined. The address is kept because it serves
  // again after the invitation is accepted, and then shows the open chats.
  const address = (await shared())!;
  await bea.goto(address);
  await expect(page(bea).getByText('Wren has invited you')).toBeVisible();
  await expectNoBarrier(bea);
  await page(bea).getByRole('button', { name: 'Accept invitation' }).tap();
  await expect(page(bea).getByRole('button', { name: 'Draft 2', exact: true })).toBeVisible();
  await page(bea).getByRole('button', { name: 'Open', exact: true }).tap();
  await bea.getByRole('textbox', { name: 'Write a message...' }).pressSequentially('Two sugars.');
  await bea.getByRole('button', { name: 'Send', exact: true }).tap();
  // Wren is still in the editor, so Bea's line must reach her without a reload.
  await expect(wren.locator('app-item-block .bubble', { hasText: 'Two sugars.' })).toBeVisible();

  await wren.goBack();
  await expectNoBarrier(wren);
  await page(wren).locator('.draft', { hasText: 'Draft 2' }).getByRole('button', { name: 'Submit' }).tap();
  const own = page(wren).getByRole('heading', { name: 'No Title (Your submission)' });
  await expect(own).toBeVisible();
  await bea.goBack();
  // Locators are looked up at each use, so this one and the next still hold after the page is
  // loaded again further down.
  const more = page(bea).getByRole('button', { name: 'Load more' });
  await more.tap();
  // Not the chat that she will have begun with it, which stays.
  const submitted = page(bea).locator('.scene', { hasText: 'No Title' });
  await submitted.tap();
  await bea.locator('app-content').getByRole('button', { name: 'Play now' }).tap();
  await expect(bea.locator('app-chat .bubble', { hasText: 'The kettle has been on' })).toBeVisible();
  await bea.goto(address);
  await expect(page(bea).getByRole('heading', { name: 'Open chats' })).toBeVisible();
  await page(bea).getByRole('button', { name: 'No Title Wren' }).first().tap();
  await expect(bea.locator('app-chat .bubble', { hasText: 'The kettle has been on' })).toBeVisible();
  await bea.goto(address);
  await more.tap();
  await expect(submitted).toBeVisible();
  // Bea keeps her list open meanwhile, and the scene has to go from it without a reload.
  await page(wren).getByRole('button', { name: 'Withdraw' }).last().tap();
  await expect(submitted).toBeHidden();
  // The name is matched in part, whatever title stands before it. Exactly one such heading must be
  // left after the withdrawal.
  await expect(page(wren).getByRole('heading', { name: '(Your submission)' })).toHaveCount(1);
});
