/** The guidelines of contests, read and confirmed. */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { IabService } from '../../shell/iab';
import { SheetComponent } from '../../kit/sheet';
import { goTo } from '../../testing/address';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { GuidelinesPage } from './guidelines-page';

// The fetch stub in the language test would otherwise stay in place for the tests that follow.
afterEach(() => vi.unstubAllGlobals());

/**
 * The address is set before the screen opens, so the page finds the section in its query from the
 * start.
 */
async function open(inputs = {}, section = '') {
  TestBed.configureTestingModule({ providers: testBackend().providers });
  await goTo({ section });
  return openScreen(GuidelinesPage, inputs);
}

it('marks the section that was asked for, and shows no numbers', async () => {
  const { all } = await open({}, 'selection');
  expect(all('section').length).toBe(6);
  // The class "sought" goes to the one section whose id equals the query value.
  expect(all('.sought').map(({ id }) => id)).toEqual(['ANCHOR_selection']);
  // toContain compares whole strings here, so a heading that kept its number, such as "6. Voting
  // and winners", would fail.
  expect(all('h2').map(({ textContent }) => textContent.trim())).toContain('Voting and winners');
});

it('closes with a confirmation only when the terms are accepted, too', async () => {
  const { all, tap, text } = await open({ asModal: true, mode: 'confirm' });
  // Both spies replace what they watch: no dialog waits for a tap, and no sheet has to be there to
  // close.
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const close = vi.spyOn(SheetComponent.prototype, 'close').mockReturnValue();
  expect(text()).toContain('our terms and conditions apply.');
  await tap('Confirm guidelines');
  // The box is still empty, so the first tap brings the message and leaves the sheet open.
  expect([tell.mock.calls.length, close.mock.calls.length]).toEqual([1, 0]);
  all('input')[0].click();
  await tap('Confirm guidelines');
  expect(close).toHaveBeenCalledExactlyOnceWith({ confirmed: true });
});

it('leads to the terms in German or English', async () => {
  // No dictionary: the texts stay English.
  vi.stubGlobal('fetch', async () => new Response('[]'));
  const { all, settle, text } = await open({ asModal: true, mode: 'confirm' });
  const create = vi.spyOn(TestBed.inject(IabService), 'create').mockReturnValue();
  all('a')[0].click();
  const localization = TestBed.inject(LocalizationService);
  await localization.setLanguage('DE', false);
  // This tail begins with a full stop, so the card must put no space between it and the link.
  localization.texts.guidelines_terms_2 = '. Sie gelten.';
  await settle();
  // The sentence ends with the link.
  expect(text()).toContain('terms and conditions. Sie gelten.');
  all('a')[0].click();
  // Eight characters hold the language and the ending: the first click came before the switch to
  // German, the second after it.
  expect(create.mock.calls.map(([address]) => address.slice(-8))).toEqual(['_EN.html', '_DE.html']);
});
