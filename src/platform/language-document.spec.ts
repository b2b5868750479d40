/*
 * Checks the fallback to English, the keeping of answers and the retry after a failure, against a
 * test backend whose connection can be cut.
 */
import { TestBed } from '@angular/core/testing';
import { testBackend } from '../testing/backend';
import { Documents } from './documents';
import { LanguageDocuments } from './language-document';

it('reads English where a language has nothing, keeps what it found, and tries a failed read again', async () => {
  const backend = testBackend();
  TestBed.configureTestingModule({ providers: backend.providers });
  const spoken = TestBed.inject(LanguageDocuments);
  const read = (id: string) => spoken.read(language => ['library', 'langs', language, id], 'DE');
  backend.ship({ 'library/langs/EN/fog': { t: 'Fog' }, 'library/langs/DE/lamp': { t: 'Licht' } });

  // The failed German read is thrown before English is tried, and is not kept as missing.
  backend.cut();
  await expect(read('fog')).rejects.toMatchObject({ code: 'unavailable' });
  backend.restore();
  const asked = vi.spyOn(TestBed.inject(Documents), 'get');
  expect((await read('fog'))?.data).toEqual({ t: 'Fog' });
  expect(await read('lamp')).toEqual({ language: 'DE', data: { t: 'Licht' } });
  expect(await read('none')).toBeNull();
  // Five by now: two for fog, one for lamp, two for none, as a missing document is kept too.
  const count = asked.mock.calls.length;
  await Promise.all(['fog', 'lamp', 'none'].map(read));
  expect(asked).toHaveBeenCalledTimes(count);
});
