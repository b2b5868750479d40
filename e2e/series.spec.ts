/** An author ties stories together, and a reader finds them in the order in which they are meant. */
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

test('a new series finds its stories, their order and its readers', async ({ newPhone }) => {
  // The author starts from a prepared state and the reader from a phone of their own, so the
  // reader sees the series by way of its publication.
  const [wren, reader] = [await newPhone(STATES.series), await newPhone({ variables: { stt_darkmode: 'never' } })];
  await wren.goto('/quest_collections');
  await wren.getByRole('button', { name: 'Neue Serie' }).tap();
  const fresh = wren.getByRole('button', { name: 'Ohne Titel', exact: true });
  // The count waits until the new series is in the list beside another of the same name. The last
  // of the two is then opened as the new one.
  await expect(fresh).toHaveCount(2);
  await expectNoBarrier(wren);
  await fresh.last().tap();

  const editor = wren.locator('app-collectionadmin');
  await editor.getByRole('textbox', { name: 'Titel' }).fill('Nasse Sachen');
  // Each story must stand last in the list before the next is added, so the order before the move
  // is known: the umbrella, then the glove.
  for (const story of ['Schirm Nr. 7', 'Ein Handschuh, links']) {
    await editor.getByRole('button', { name: 'Projekt hinzufügen' }).tap();
    await wren.locator('ion-modal').getByRole('button', { name: story }).tap();
    await expect(wren.locator('ion-modal')).toBeHidden();
    await expect(editor.getByRole('listitem').last()).toContainText(story);
  }
  const up = editor.getByRole('button', { name: 'Nach oben: Ein Handschuh, links' });
  await up.press('Enter');
  await expect(editor.getByRole('listitem').first()).toContainText('Handschuh');
  // The button moves along with its row. Keeping the focus lets somebody at a keyboard press it
  // again.
  await expect(up).toBeFocused();
  await expectNoBarrier(wren);
  await editor.getByRole('button', { name: 'Veröffentlichen' }).tap();

  await reader.goto('/quest_catalogue?mode=collections');
  await reader.getByRole('button', { name: 'Nasse Sachen' }).tap();
  const stories = reader.locator('app-collection').getByRole('listitem');
  // A list of texts is matched in its order, so the glove has to come before the umbrella, the
  // reverse of how they were added.
  await expect(stories).toContainText(['Ein Handschuh, links', 'Schirm Nr. 7']);
  await expectNoBarrier(reader);
});
