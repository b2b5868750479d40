/** A page in another language, for pictures of the game. */
import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { testBackend } from '../testing/backend';
import { PreviewLanguage } from './preview-language';

it('shows the next language, and that of the app again', async () => {
  const host = { provide: ElementRef, useValue: new ElementRef(document.body) };
  TestBed.configureTestingModule({ providers: [...testBackend().providers, PreviewLanguage, host] });
  const preview = TestBed.inject(PreviewLanguage);
  // Replaced so that no dictionary is loaded; the calls alone tell which language was asked for.
  const show = vi.spyOn(TestBed.inject(LocalizationService), 'loadPreviewDictionary').mockResolvedValue();
  // Nothing is chosen yet, so it steps on from the app's EN to the code after it.
  expect(await preview.showNext()).toBe('ES');
  // Loads something only because ES was chosen; it drops that choice first, then asks for the
  // app's own language.
  await preview.end();
  expect(preview.language()).toBe('EN');
  expect(show.mock.calls).toEqual([['ES'], ['EN']]);
});
