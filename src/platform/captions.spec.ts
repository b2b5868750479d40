/*
 * Asks the service for films in several languages on a test backend, and counts the reads of
 * documents and the warnings on the console. The counts show what is remembered between calls, the
 * results what becomes of damaged or missing captions.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { Documents } from './documents';
import { testBackend } from '../testing/backend';
import { CaptionsService } from './captions';

it('reads the captions of a film once for each language', async () => {
  const backend = testBackend({
    documents: {
      'captions/langs/EN/blink': { captions: ['one', 2, null] },
      'captions/langs/DE/blink': { captions: ['eins'] },
      'captions/langs/EN/broken': { captions: 'one' },
    },
  });
  TestBed.configureTestingModule({ providers: backend.providers });
  const get = vi.spyOn(TestBed.inject(Documents), 'get');
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const captions = TestBed.inject(CaptionsService);
  const load = (...films: [string, string][]) =>
    Promise.all(films.map(async ([film, lang]) => (await captions.load(film, lang))?.captions ?? null));

  // No language and "en" both mean EN, so three calls made at the same time need two reads.
  // Entries that are no text turn into empty ones and keep their place.
  expect(await load(['blink', ''], ['blink', 'en'], ['blink', 'de'])).toEqual([
    ['one', '', ''],
    ['one', '', ''],
    ['eins'],
  ]);
  expect(get).toHaveBeenCalledTimes(2);
  // Captions that are no list give null quietly; only an error that is thrown on the way warns,
  // which happens once among these three.
  expect(await load(['broken', 'EN'], ['nowhere', 'EN'], ['../blink', 'EN'])).toEqual([null, null, null]);
  expect(warn).toHaveBeenCalledTimes(1);
  await load(['nowhere', 'EN']);
  expect(get).toHaveBeenCalledTimes(5);
});
