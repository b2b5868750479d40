/** A reader goes along the shelves of the studio's catalogue, and says something about a story. */
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

test('a reader finds a story, comments on it, and thinks again', async ({ newPhone }) => {
  const page = await newPhone(STATES.catalogue);
  // Ionic keeps the screens left behind in the DOM and marks them as hidden. This locator leaves
  // those out and is looked up anew at each use, so it follows the reader forth and back.
  const reader = page.locator('.ion-page:not(.ion-page-hidden)');
  await page.goto('/quest_catalogue');
  await expect(reader.getByText('Meinung der Redaktion:')).toBeVisible();
  await expectNoBarrier(page);
  await reader.getByRole('tab', { name: 'Serien' }).tap();
  await expect(reader.getByRole('button', { name: 'Nachtschicht' })).toBeVisible();
  await reader.getByRole('tab', { name: 'Alle', exact: true }).tap();
  await reader.getByRole('button', { name: 'Schirm Nr. 7' }).tap();

  await expect(reader.getByRole('button', { name: 'Open', exact: true })).toBeVisible();
  await expect(reader.getByText('ok aber das Summen')).toBeVisible();
  await expectNoBarrier(page);
  await reader.getByRole('button', { name: 'Kommentar schreiben' }).tap();
  const field = reader.getByRole('textbox', { name: 'Kommentar eingeben...' });
  // Sends a comment and waits until its alert is gone, which would otherwise lie over the field
  // when the next one is written.
  const send = async (text: string) => {
    await field.fill(text);
    await reader.getByRole('button', { name: 'Kommentar abschicken' }).tap();
    await page.locator('ion-alert').getByRole('button', { name: 'OK' }).tap();
    await expect(page.locator('ion-alert')).toBeHidden();
  };
  await send('Nummer 8 bin ich.');
  await send('Nummer 8 bin ich nicht.');
  // Both texts contain "Nummer 8 bin", and the assertion takes exactly one article. It fails if
  // the second comment stands beside the first instead of replacing it.
  await expect(reader.getByRole('article').filter({ hasText: 'Nummer 8 bin' })).toHaveText(/bin ich nicht\./);
  await expectNoBarrier(page);

  await page.goBack();
  await expect(reader.getByText('Nummer 8 bin ich nicht.')).toBeVisible();
  await page.goBack();
  await expect(reader.getByRole('tab', { name: 'Alle', exact: true, selected: true })).toBeVisible();
});

test('a shared address opens the story, also after a reload while its code did not come', async ({ newPhone }) => {
  const page = await newPhone(STATES.catalogue);
  const code = /\/chunk-[^/]+\.js$/;
  // The name of any chunk fits the pattern, so the one to lose is told by its text. The others go
  // on with the answer already fetched.
  await page.route(code, async route => {
    const response = await route.fetch();
    return (await response.text()).includes('[[`app-content`]]') ? route.abort() : route.fulfill({ response });
  });
  // Else the game would soon start again by itself.
  await page.route('/', route => route.abort());
  await page.goto('/start?story=umbrella7_hum');
  await expect(page.locator('#boot-splash')).toHaveCount(0);
  // Only the loss of the code ends here; the root address stays blocked through the reload.
  await page.unroute(code);
  await page.reload();
  await page.getByRole('button', { name: 'Play now' }).tap();
  await expect(page.locator('app-chat').locator('.bubble').getByText('Der Umschlag summt')).toBeVisible();
});
