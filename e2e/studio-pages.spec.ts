/** Somebody who only wanted to see what a studio looks like has a story out before going to bed. */
import type { Page } from '@playwright/test';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

/** On the settings: "0" is a tap on the heading "App-Info", "1" one on the line beneath. */
const WAY_IN = '10101011';

const dashboard = (page: Page) => page.locator('app-project');

/**
 * The text is typed key by key, as a person would. The wait for the bubble matters to callers that
 * leave the screen right afterwards.
 */
async function say(page: Page, text: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Write a message...' }).pressSequentially(text);
  await page.getByRole('button', { name: 'Send', exact: true }).tap();
  await expect(page.locator('app-item-block .bubble', { hasText: text })).toBeVisible();
}

/**
 * Does not wait for the alert to close, so a caller has to check next for something that appears
 * after the answer.
 */
async function answer(page: Page, text: string): Promise<void> {
  await page.locator('ion-alert').getByRole('button', { name: text, exact: true }).tap();
}

/** Publishes the story as it is, or anew. */
async function publish(page: Page, button: string): Promise<void> {
  // The dashboard's button opens a question, and its answer starts the publishing. The
  // congratulation is awaited before it is closed, so whoever calls this twice begins the second
  // round after the first is done. The button's name is a parameter because it changes once a
  // version is out.
  await dashboard(page).getByRole('button', { name: button }).tap();
  await answer(page, 'Fortfahren');
  await expect(page.getByText('Glückwunsch!')).toBeVisible();
  await answer(page, 'Schließen');
}

test('a new author writes a story, plays, publishes and updates it, and takes it back', async ({ newPhone }) => {
  test.slow();
  const page = await newPhone({ email: 'ivo@example.com', variables: { stt_lang: 'EN', stt_darkmode: 'never' } });
  await page.goto('/settings');
  // The eight digits give five taps on the line and three on the heading, in turn until the last
  // two, which both fall on the line: 1, 0, 1, 0, 1, 0, 1, 1.
  for (const digit of WAY_IN) {
    if (digit === '0') await page.getByRole('heading', { name: 'App-Info' }).tap();
    else await page.getByRole('button', { name: 'Build' }).tap();
  }
  // The studio opens with an empty list, so the project made below is this author's first.
  await expect(page.getByText('Du hast keine offenen Projekte.')).toBeVisible();
  await expectNoBarrier(page);

  await page.getByRole('button', { name: 'Neues Projekt' }).tap();
  const title = page.getByRole('textbox', { name: 'Titel' });
  await expect(title).toHaveValue('Draft 1');
  await title.fill('Nachtbus');
  await title.press('Enter');
  await expect(dashboard(page).getByRole('heading', { name: 'Celebrate' })).toBeHidden();
  await expectNoBarrier(page);
  // Kept because the playtest leads out of the dashboard. The test comes back by this address and
  // not by steps back through the chat.
  const address = page.url();

  await page.getByRole('button', { name: 'Cover', exact: true }).tap();
  await page.getByRole('button', { name: 'Cover 5', exact: true }).tap();
  // The choice must show as made before the screen is left.
  await expect(page.getByRole('button', { name: 'Cover 5', exact: true })).toHaveAttribute('aria-pressed', 'true');
  await page.goBack();
  await page.getByRole('button', { name: 'Charaktere', exact: true }).tap();
  await page.getByRole('button', { name: 'Eigenen Charakter erstellen' }).tap();
  // The keyboard types into whatever has the focus, so the name would be lost if the field did not
  // have it yet.
  await expect(page.getByRole('textbox', { name: 'Name' })).toBeFocused();
  await page.keyboard.type('Jonte');
  await page.getByRole('button', { name: 'Bild 7', exact: true }).tap();
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).tap();
  await expect(page.getByRole('button', { name: 'Jonte', exact: true })).toBeVisible();
  await expectNoBarrier(page);
  await page.goBack();

  await page.getByRole('button', { name: 'Szenen', exact: true }).tap();
  await page.getByRole('button', { name: 'New Scene' }).tap();
  await answer(page, 'Neue Szene');
  await page.getByRole('textbox', { name: 'Neue Szene' }).fill('Endstation');
  await answer(page, 'OK');
  await page.getByRole('button', { name: 'Endstation' }).tap();
  await page.getByRole('button', { name: 'Öffnen' }).tap();
  await say(page, 'Wer sitzt da noch?');
  // Two steps back: from the scene's editor to the scenes, and from there to the dashboard.
  await page.goBack();
  await page.goBack();

  await dashboard(page).getByRole('button', { name: 'Testspielen' }).tap();
  await expect(page.locator('app-chat .bubble', { hasText: 'Wer sitzt da noch?' })).toBeVisible();

  await page.goto(address);
  await publish(page, 'Veröffentlichen Das Popcorn');
  await expect(dashboard(page).getByRole('heading', { name: 'Nachtbus (Episode)' })).toBeVisible();
  await expect(dashboard(page).getByText('Ver. 1 exportiert am')).toBeVisible();
  await expectNoBarrier(page);

  // The same steps again, though this time they have to raise the version from 1 to 2 and not make
  // another episode.
  await publish(page, 'Update Veröffentlichen');
  await expect(dashboard(page).getByText('Auf Ver. 2 aktualisiert am')).toBeVisible();

  // Once the story is withdrawn, the button to the catalogue offers a preview. Tapping the notice
  // that it is not shown puts it back, and the button leads to the catalogue again.
  await dashboard(page).getByRole('button', { name: 'Zurückziehen' }).tap();
  await expect(dashboard(page).getByRole('button', { name: 'Katalog-Vorschau' })).toBeVisible();
  await dashboard(page).getByRole('button', { name: 'Die Story wird momentan nicht im Katalog angezeigt.' }).tap();
  await expect(dashboard(page).getByRole('button', { name: 'in Katalog ansehen' })).toBeVisible();
});
