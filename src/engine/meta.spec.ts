/*
 * Runs the catalogue service against a table of documents and a store in memory. Each start builds
 * a new service, and handing it an earlier store carries over the counters and local copies saved
 * there. The tests change documents between calls or starts, then check the lists that come back,
 * the paths that were read and the alerts that a failure raised.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { DocumentError, Documents } from '../platform/documents';
import { KeyValueStore, MemoryStore } from '../platform/key-value-store';
import { EventsService } from '../platform/events';
import { SignalService } from '../shell/signal';
import { UtilService } from '../shell/util';
import { MetaService } from './meta';

const EPISODES = [{ i: 'lkh', t: 'Larkmoor Hills', ep: [] }];

/** The catalogue over documents that a test may change, and a store that outlives a start. */
function start(documents: Record<string, unknown>, store = new MemoryStore()) {
  // TestBed takes no new providers once something was injected, and the old service would bring
  // its lists in memory along.
  TestBed.resetTestingModule();
  const get = vi.fn(async (path: string[]) => {
    // The await lets a test put a promise here and settle it later. A path that is not listed
    // reads as null, like a missing document.
    const document = (await documents[path.join('/')]) ?? null;
    if (document instanceof Error) throw document;
    // Each read hands out a new copy, so the same reference seen twice must come from what the
    // service keeps.
    return structuredClone(document);
  });
  const signal = { alertNoConnection: vi.fn() };
  const util = { alert: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: store },
      { provide: Documents, useValue: { get } },
      { provide: SignalService, useValue: signal },
      { provide: UtilService, useValue: util },
    ],
  });
  const readPaths = () => get.mock.calls.map(([path]) => path.join('/'));
  return { meta: TestBed.inject(MetaService), store, readPaths, signal, util };
}

describe('the catalogue', () => {
  it('reads a list again only when its counter rose', async () => {
    const documents: Record<string, unknown> = {
      'meta_EN/meta': { e: 1, tgs: 1 },
      'meta_EN/episodes': { episodes: EPISODES },
      'meta_EN/tags': { tags: ['dark'] },
    };
    const first = start(documents);
    // Both lists share one read of the counters. With an empty store these are saved as they are,
    // so nothing counts as changed and the lists are fetched for want of a copy.
    const [episodes, tags] = await Promise.all([first.meta.getEpisodes(), first.meta.getTags()]);
    expect([episodes, tags]).toEqual([EPISODES, ['dark']]);
    expect(await first.meta.getEpisodes()).toBe(episodes);
    expect(first.readPaths()).toEqual(['meta_EN/meta', 'meta_EN/episodes', 'meta_EN/tags']);

    documents['meta_EN/meta'] = { e: 2, tgs: 1 };
    documents['meta_EN/episodes'] = { episodes: [] };
    const second = start(documents, first.store);
    // Stored are e 1 and tgs 1: 2 > 1 fetches the episodes, while 1 > 1 is false and leaves the
    // tags to their local copy.
    expect([await second.meta.getEpisodes(), await second.meta.getTags()]).toEqual([[], ['dark']]);
    expect(second.readPaths()).toEqual(['meta_EN/meta', 'meta_EN/episodes']);

    const third = start(documents, first.store);
    expect(await third.meta.checkMeta('episodes')).toBe(false);
  });

  it('tries a changed list again after a failed read, and says nothing', async () => {
    const documents: Record<string, unknown> = {
      'meta_EN/meta': { e: 2 },
      'meta_EN/episodes': new DocumentError('unavailable'),
    };
    // The older counter makes the list outdated, and a failed read of an outdated list is silent.
    // With an empty store the failure would be reported instead.
    const store = new MemoryStore([['EN_meta', '{"e":1}']]);
    const { meta, signal } = start(documents, store);
    expect(await meta.getEpisodes()).toEqual([]);
    documents['meta_EN/episodes'] = { episodes: EPISODES };
    expect(await meta.getEpisodes()).toEqual(EPISODES);
    expect(signal.alertNoConnection).not.toHaveBeenCalled();
    // The stored counter rises only after a successful read; had the failure raised it, the second
    // call would not have seen a change.
    expect(store.values.get('EN_meta')).toBe('{"e":2}');
  });

  it('says what keeps it from a list that it has no copy of', async () => {
    // Without a counters document no list is outdated, and with no copies each one is fetched
    // directly. Notifications pass null as their offline text, so their failure reaches neither
    // alert.
    const { meta, signal, util } = start({
      'meta_EN/contacts': new DocumentError('unavailable'),
      'meta_EN/tags': new DocumentError('permission-denied'),
      'meta_EN/notifications': new DocumentError('not-found'),
    });
    expect([await meta.getContacts(), await meta.getTags(), await meta.getNotifications()]).toEqual([[], [], {}]);
    expect(signal.alertNoConnection).toHaveBeenCalledWith('Please connect to the Internet to load contact index.');
    expect(util.alert).toHaveBeenCalledExactlyOnceWith('Error', 'Code=permission-denied', expect.any(String));
  });

  it('follows the language with its stories, also when a list is still on its way', async () => {
    const reading = Promise.withResolvers();
    const { meta, store } = start({
      'meta_EN/meta': { e: 9 },
      'meta_EN/episodes': reading.promise,
      'meta_EN/tags': { tags: ['dark'] },
      'meta/episodes': { episodes: [{ i: 'lkh', t: 'Larkmoor', ep: [] }] },
    });
    await meta.getTags();
    // The collection and the local key are taken when the call begins, so this list is still
    // stored under EN after the switch to DE.
    const late = meta.getEpisodes();
    await TestBed.inject(LocalizationService).setLanguage('DE', false);
    TestBed.inject(EventsService).publish('languageChanged');
    reading.resolve({ episodes: EPISODES });
    await late;
    // The reset forgot the running read, so its late result was not kept and this call reads the
    // German list. Tags are not among the lists that a reset drops.
    expect((await meta.getEpisodes())[0].t).toBe('Larkmoor');
    expect(await meta.getTags()).toEqual(['dark']);
    expect(JSON.parse(String(store.values.get('EN_meta_episodes')))).toEqual(EPISODES);
  });

  it('looks each record up once', async () => {
    const { meta, readPaths } = start({ 'episodes_EN/5': { i: '5', n: 'Lake' } });
    const found = await Promise.all([meta.getStoryboardInfo(5), meta.getStoryboardInfo('5')]);
    expect(found[0]).toBe(found[1]);
    expect(found[0].n).toBe('Lake');
    // A missing record is kept as an empty one, so the second call reads nothing.
    expect([await meta.getEchoInfo('none'), await meta.getEchoInfo('none')]).toEqual([{}, {}]);
    expect(readPaths()).toEqual(['episodes_EN/5', 'echoesInfo_EN/none']);
  });
});
