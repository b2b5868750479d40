/** Two players who write find each other, and sit down to one story. */
import type { Page } from '@playwright/test';
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

/**
 * The title names the invitation, the project's button and its heading on Bea's side, so one
 * constant keeps the three lookups in step.
 */
const STORY = 'Schirm Nr. 7';

/**
 * Taps the button by its whole text and waits until the alert is hidden, since an alert that is
 * still closing could catch the caller's next tap.
 */
async function answer(page: Page, text: string): Promise<void> {
  await page.locator('ion-alert').getByRole('button', { name: text, exact: true }).tap();
  await expect(page.locator('ion-alert')).toBeHidden();
}

test('an author befriends another one, who joins their project', async ({ newPhone }) => {
  const [wren, bea] = [await newPhone(STATES.author), await newPhone({ email: 'bea@example.com' })];
  await bea.goto('/quest_overview');
  const pseudonym = bea.getByRole('textbox', { name: 'Pseudonym' });
  await pseudonym.fill('Bea');
  await pseudonym.press('Enter');
  await bea.getByRole('button', { name: 'Friends' }).tap();
  const ownId = bea.getByRole('textbox', { name: 'Meine Author-ID' });
  // This check retries until the ID has arrived, whereas inputValue reads once. Without the wait,
  // an empty ID could end up in Wren's request.
  await expect(ownId).not.toHaveValue('');
  const authorId = await ownId.inputValue();

  await wren.goto('/quest_friends');
  await wren.getByRole('textbox', { name: 'AuthorID' }).fill(authorId);
  await wren.getByRole('textbox', { name: 'Nachricht' }).fill('Mir fehlt ein Ende.');
  await wren.getByRole('button', { name: 'Anfrage abschicken' }).tap();
  await answer(wren, 'OK');
  await expect(wren.getByRole('heading', { name: 'Verschickte Anfragen' })).toBeVisible();
  await expectNoBarrier(wren);

  // Bea has neither reloaded nor moved since she opened Friends, so the request has to reach a
  // page that is already open.
  await expect(bea.getByText('Mir fehlt ein Ende.')).toBeVisible();
  await bea.getByRole('button', { name: 'Annehmen: Wren' }).tap();
  await answer(bea, 'OK');

  await wren.goto('/quest_collabs?projectId=umbrella7');
  await wren.getByRole('button', { name: 'Einladen' }).tap();
  await wren.getByRole('button', { name: 'Bea', exact: true }).tap();
  await expect(wren.getByText('Eine Einladung wurde verschickt.')).toBeVisible();
  await answer(wren, 'OK');
  await expectNoBarrier(wren);

  await bea.goBack();
  await bea.getByRole('button', { name: 'Projects' }).tap();
  await bea.getByRole('button', { name: `${STORY} Möchtest du die Einladung annehmen?` }).tap();
  await answer(bea, 'Annehmen');
  // The invitation's question is no longer part of the name, so the expression fixes just how the
  // name begins and leaves open what follows the title.
  await bea.getByRole('button', { name: new RegExp(`^${STORY}`) }).tap();
  await expect(bea.locator('app-project').getByRole('heading', { name: STORY, exact: true })).toBeVisible();

  await wren.goBack();
  // The article is chosen by the heading inside it, so that the profile button belongs to Bea and
  // not to another member.
  const member = wren.getByRole('article').filter({ has: wren.getByRole('heading', { name: 'Bea' }) });
  await member.getByRole('button', { name: 'Profil öffnen' }).tap();
  await expect(wren.getByText('Noch keine Episoden')).toBeVisible();
  await expectNoBarrier(wren);
});
