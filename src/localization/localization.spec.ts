/*
 * These tests drive LocalizationService against a stubbed fetch, which answers from a table of
 * functions, one for each language code. A test changes what the backend does by putting another
 * function in the table: one that answers, never settles, rejects, or waits for the test to
 * release it. The table outlives a single test, so the German entry is put back before each one.
 */
import { TestBed } from '@angular/core/testing';
import { EventsService } from '../platform/events';
import { LocalizationService } from './localization';

describe('LocalizationService', () => {
  const dictionaries: Record<string, () => Promise<unknown>> = {};

  beforeEach(() => {
    // A code without an entry must answer 404: the service takes that as "no dictionary" and sets
    // no timer to ask again, unlike after a failed request.
    vi.stubGlobal('fetch', async (url: string) => {
      const code = /dictionary_(\w+)\.json/.exec(url)![1];
      if (!dictionaries[code]) return new Response('', { status: 404 });
      return new Response(JSON.stringify(await dictionaries[code]()));
    });
    // 'odd' has neither key nor value and is filtered out. The entry 'setLanguage' passes as a
    // text like any other, and the method of that name still has to work in the second call below.
    dictionaries['DE'] = async () => [
      { key: 'cancel', value: 'Abbrechen' },
      { key: 'only_here', value: 'neu' },
      'odd',
      { key: 'setLanguage', value: 'a text, no operation' },
    ];
  });
  afterEach(() => vi.unstubAllGlobals());

  it('lays a language over the built-in texts, and tells only of a change that the player asked for', async () => {
    const localization = TestBed.inject(LocalizationService);
    const heard = vi.fn();
    TestBed.inject(EventsService).subscribe('languageChanged', heard);
    const ok = localization.texts.ok;
    await localization.setLanguage('DE', false);
    expect(localization.texts.cancel).toBe('Abbrechen');
    expect(document.documentElement.lang).toBe('de');
    expect(localization.texts.ok).toBe(ok);
    expect(localization.find('only_here')).toBe('neu');
    expect(localization.DB_echoes).toBe('echoes');
    expect(heard).not.toHaveBeenCalled();
    // 'xx' is no known language, so it falls back to EN. The event comes from announce being true.
    await localization.setLanguage('xx', true);
    expect(localization.lang).toBe('EN');
    expect(heard).toHaveBeenCalledOnce();
  });

  it('keeps the texts when a dictionary is missing', async () => {
    const localization = TestBed.inject(LocalizationService);
    const cancel = localization.texts.cancel;
    await localization.setLanguage('NL', false);
    expect(localization.texts.cancel).toBe(cancel);
    expect(localization.DB_meta).toBe('meta_NL');
    expect(localization.episodesFor('ha3')).toBe('episodes_NL');
    expect(localization.episodesFor('kst')).toBe('episodes_EN');
  });

  it('goes on without a dictionary that does not come, and asks again', async () => {
    vi.useFakeTimers();
    const localization = TestBed.inject(LocalizationService);
    const { cancel } = localization.texts;
    dictionaries['DE'] = () => new Promise(() => {});
    void localization.setLanguage('DE', false);
    const ready = vi.fn();
    void localization.ready.then(ready);
    // Five seconds outlast the four that setLanguage waits, so ready completes while the request
    // still hangs.
    await vi.advanceTimersByTimeAsync(5_000);
    expect([ready.mock.calls.length, localization.lang, localization.texts.cancel]).toEqual([1, 'DE', cancel]);

    dictionaries['DE'] = () => Promise.reject(new Error('The connection is gone'));
    void localization.loadPreviewDictionary('DE');
    await vi.advanceTimersByTimeAsync(5_000);
    dictionaries['DE'] = async () => [{ key: 'cancel', value: 'Abbrechen' }];
    // The failed request set a timer of 15 seconds, of which 5 have passed; 15 more bring it to
    // fire and read the new entry.
    await vi.advanceTimersByTimeAsync(15_000);
    expect(localization.texts.cancel).toBe('Abbrechen');
    vi.useRealTimers();
  });

  it('ends with the language that was asked for last, whichever file comes last', async () => {
    let arrive!: (entries: unknown) => void;
    dictionaries['FR'] = () => new Promise(resolve => (arrive = resolve));
    const localization = TestBed.inject(LocalizationService);
    const french = localization.setLanguage('FR', false);
    await localization.setLanguage('DE', false);
    // French was load 1 and German load 2, so this late answer is dropped before it writes a text.
    arrive([{ key: 'cancel', value: 'Annuler' }]);
    await french;
    expect(localization.texts.cancel).toBe('Abbrechen');
  });
});
