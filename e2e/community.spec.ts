/** What an author has just published is found by a player who knows nobody there, and played to its end. */
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';
import { unpublish } from './unpublish.ts';

const STORY = 'Schirm Nr. 7';

test(
  'a story stands in the showcase as soon as it is published, can be read to its end, and hears from its reader',
  { tag: '@hosted' },
  async ({ newPhone, backend }) => {
    // The test leaves the story published. Another run would find it in the showcase from the
    // start, and the check that it is not there yet would fail.
    await unpublish('umbrella7', backend);
    const [wren, reader] = [await newPhone(STATES.author), await newPhone({ variables: { stt_lang: 'DE' } })];
    await reader.goto('/applets/ugc');
    const poster = reader.getByRole('button', { name: STORY }).first();
    // A heading of the showcase is awaited first: on a screen still empty, the poster would count
    // as hidden too.
    await expect(reader.getByRole('heading', { name: 'Enkeltrick' })).toBeVisible();
    await expect(poster).toBeHidden();

    await wren.goto('/quest_project?projectId=umbrella7');
    await wren.getByRole('button', { name: 'Veröffentlichen Das Popcorn' }).tap();
    await wren.locator('ion-alert').getByRole('button', { name: 'Fortfahren' }).tap();
    await expect(wren.getByText('Glückwunsch!')).toBeVisible();

    // The reader's page has not been loaded again since, so the tap waits until the new poster
    // comes in by itself.
    await poster.tap();
    await reader.getByRole('button', { name: 'Geschichte starten' }).tap();
    await expect(reader).toHaveURL(/\/applets\/feed\/umbrella7$/);
    await runFast(reader);
    await reader.reload();
    await reader.getByRole('button', { name: /Ihr Schirm wurde abgegeben/ }).tap();

    const options = reader.locator('app-decision-options button');
    const last = reader.locator('app-chat-line', { hasText: 'Nummer 8 fragt nach Ihnen.' });
    while (!(await last.isVisible())) {
      await expect(last.or(options.first())).toBeVisible();
      if (await last.isVisible()) break;
      // options.first() is looked up at each use and would slip on to the next question. Bound to
      // its id, the locator stays with the answer that was tapped, and the wait below cannot end
      // up watching a new one.
      const option = reader.locator(`[id="${await options.first().getAttribute('id')}"]`);
      await option.tap();
      // The next question may be there already.
      await expect(option).toBeHidden();
    }
    await expectNoBarrier(reader);

    await reader.goto('/applets/ugc');
    await expect(poster).toBeVisible();
    // Read to its end, the story must not be offered for playing on.
    await expect(reader.getByRole('heading', { name: 'Weiterspielen' })).toBeHidden();

    await poster.tap();
    await reader.getByRole('button', { name: 'Kommentare' }).tap();
    await reader.getByRole('textbox', { name: 'Dein Name' }).fill('Bea');
    await reader.getByRole('textbox', { name: 'Schreib einen Kommentar' }).fill('Ich bin Nummer 8.');
    await reader.getByRole('button', { name: 'Absenden' }).tap();
    await expect(reader.getByText('1 Kommentar', { exact: false })).toBeVisible();
    await expectNoBarrier(reader);

    // The author is on another phone, so what she sees has gone through the backend and not just
    // into the reader's page.
    await wren.goto('/applets/ugc/umbrella7');
    await wren.getByRole('button', { name: 'Comments' }).tap();
    await expect(wren.getByText('Ich bin Nummer 8.')).toBeVisible();
  },
);
