/**
 * Reads the content catalogue of the current language and keeps it.
 *
 * One document counts the changes of every list. A list is fetched again only when its counter rose; until then its
 * local copy serves.
 */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Documents } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { EventsService } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { Catalogue, CatalogueName, EchoInfo } from './catalogue';
import { FirerrService } from './firerr';
import { StoryboardInfo } from './story-format';

type Counters = Record<string, number>;

interface Versions {
  /** Where the stored ones lie. */
  key: string;
  cloud: Counters;
  /** As they were when each list was last fetched. */
  stored: Counters;
}

const COUNTERS: Record<CatalogueName, string> = {
  episodes: 'e',
  contacts: 'c',
  notifications: 'n',
  cosmos: 'cos',
  tags: 'tgs',
  tools: 'tls',
  tracks: 'trk',
  discoveries: 'd',
};

/** Each build has lists of its own. */
const PER_BUILD: readonly CatalogueName[] = ['notifications', 'discoveries'];

/** The other lists stay in the previous language until the next start. */
const RESET_WITH_LANGUAGE: readonly CatalogueName[] = ['contacts', 'episodes', 'discoveries'];

@Injectable({ providedIn: 'root' })
export class MetaService {
  private readonly documents = inject(Documents);
  private readonly store = inject(KeyValueStore);
  private readonly localization = inject(LocalizationService);
  private readonly instance = inject(InstanceService);
  private readonly firerr = inject(FirerrService);

  /** Set once the lists of the music picker are joined in the kept record. */
  tracksMerged = false;

  /** Readers share what is kept here: what one adds, the next one finds. */
  private lists: Partial<Catalogue> = {};
  private readonly loading = new Map<string, Promise<unknown>>();
  /** Null until they are read. */
  private versions: Promise<Versions | null> | null = null;
  private storyboardInfo = new Map<string, Promise<StoryboardInfo>>();
  private echoInfos = new Map<string, Promise<EchoInfo>>();

  constructor() {
    inject(EventsService).subscribe('languageChanged', () => this.reset());
  }

  async getEpisodes(): Promise<Catalogue['episodes']> {
    return (await this.load('episodes')) ?? [];
  }

  async getContacts(): Promise<Catalogue['contacts']> {
    return (await this.load('contacts', this.localization.texts.signal_contacts)) ?? [];
  }

  /** Nobody asks for these: they are looked for whenever the player comes back, so a failure goes unmentioned. */
  async getNotifications(): Promise<Catalogue['notifications']> {
    return (await this.load('notifications', null)) ?? {};
  }

  async getCosmos(): Promise<Catalogue['cosmos']> {
    return (await this.load('cosmos')) ?? [];
  }

  async getTags(): Promise<Catalogue['tags']> {
    return (await this.load('tags')) ?? [];
  }

  async getTools(): Promise<Catalogue['tools']> {
    return (await this.load('tools')) ?? [];
  }

  async getTracks(): Promise<Catalogue['tracks']> {
    return (await this.load('tracks')) ?? { tracks: [], membertracks: [] };
  }

  async getDiscoveries(): Promise<Catalogue['discoveries']> {
    return (await this.load('discoveries')) ?? {};
  }

  /** An empty record when there is none. */
  getStoryboardInfo(id: string | number): Promise<StoryboardInfo> {
    const key = String(id);
    return this.readOnce(this.storyboardInfo, key, this.localization.episodesFor(key));
  }

  /** An empty record when there is none. */
  getEchoInfo(id: string): Promise<EchoInfo> {
    return this.readOnce(this.echoInfos, id, this.localization.DB_echoesInfo);
  }

  /** Whether the backend's list is newer than the local copy. */
  async checkMeta(name: string): Promise<boolean> {
    return (await this.findOutdated(name as CatalogueName)) !== null;
  }

  /** Until the next start no list counts as changed: local copies serve the new language, or the backend does. */
  reset(): void {
    for (const name of RESET_WITH_LANGUAGE) delete this.lists[name];
    this.loading.clear();
    this.storyboardInfo = new Map();
    this.echoInfos = new Map();
    this.versions = Promise.resolve({ key: this.localKey(), cloud: {}, stored: {} });
  }

  private load<K extends CatalogueName>(
    name: K,
    offlineText: string | null = this.localization.texts.signal_blank,
  ): Promise<Catalogue[K] | undefined> {
    const held = this.lists[name];
    if (held && !(Array.isArray(held) && !held.length)) return Promise.resolve(held);

    const running = this.loading.get(name) as Promise<Catalogue[K] | undefined> | undefined;
    if (running) return running;
    const loading = this.find(name, offlineText)
      .then(list => {
        // The language changed meanwhile: this list is no longer asked for.
        if (this.loading.get(name) === loading) this.lists[name] = list;
        return list;
      })
      .finally(() => {
        if (this.loading.get(name) === loading) this.loading.delete(name);
      });
    this.loading.set(name, loading);
    return loading;
  }

  private async find<K extends CatalogueName>(name: K, offlineText: string | null): Promise<Catalogue[K] | undefined> {
    const collection = this.localization.DB_meta;
    const key = this.localKey(name);

    const outdated = await this.findOutdated(name);
    if (outdated) {
      try {
        const { found, value } = await this.fetch(name, collection, key);
        if (found) {
          outdated.stored[COUNTERS[name]] = outdated.cloud[COUNTERS[name]];
          await this.writeLocal(outdated.key, outdated.stored);
        }
        return value;
      } catch {
        // The next call tries again.
        return undefined;
      }
    }
    const copy = await this.readLocal<Catalogue[K]>(key);
    if (copy) return copy;
    try {
      return (await this.fetch(name, collection, key)).value;
    } catch (error) {
      if (offlineText !== null) this.firerr.error(error, offlineText);
      return undefined;
    }
  }

  private async fetch<K extends CatalogueName>(
    name: K,
    collection: string,
    key: string,
  ): Promise<{ found: boolean; value?: Catalogue[K] }> {
    const document = await this.documents.get<Record<string, Catalogue[K]>>([collection, name]);
    if (!document) return { found: false };
    const value = document[PER_BUILD.includes(name) ? `${name}_${this.instance.instance}` : name];
    await this.writeLocal(key, value);
    return { found: true, value };
  }

  /** The counters when the list's rose, otherwise null. */
  private async findOutdated(name: CatalogueName): Promise<Versions | null> {
    const counter = COUNTERS[name];
    if (this.instance.isDemo || !counter) return null;
    const reading = (this.versions ??= this.readVersions());
    const versions = await reading;
    if (!versions && this.versions === reading) this.versions = null;
    return versions && (versions.cloud[counter] ?? 0) > (versions.stored[counter] ?? 0) ? versions : null;
  }

  private async readVersions(): Promise<Versions | null> {
    const key = this.localKey();
    const cloud = await this.documents.get<Counters>([this.localization.DB_meta, 'meta']).catch(() => null);
    if (!cloud) return null;
    const stored = await this.readLocal<Counters>(key);
    if (stored) return { key, cloud, stored };
    // A new installation has no lists yet, so it misses no change.
    await this.writeLocal(key, cloud);
    return { key, cloud, stored: { ...cloud } };
  }

  private readOnce<T extends object>(records: Map<string, Promise<T>>, id: string, collection: string): Promise<T> {
    const known = records.get(id);
    if (known) return known;
    const record = this.documents
      .get<T>([collection, id])
      .catch(error => {
        this.firerr.error(error, this.localization.texts.signal_blank);
        return null;
      })
      .then(found => found ?? ({} as T));
    records.set(id, record);
    return record;
  }

  private localKey(name?: CatalogueName): string {
    return `${this.localization.lang}_meta${name ? `_${name}` : ''}`;
  }

  /** A copy that cannot be read is no copy. */
  private async readLocal<T>(key: string): Promise<T | null> {
    try {
      return JSON.parse((await this.store.get<string>(key)) ?? 'null') as T | null;
    } catch {
      return null;
    }
  }

  /** The copy only saves a read: without it the backend is asked again. */
  private async writeLocal(key: string, value: unknown): Promise<void> {
    await this.store.set(key, JSON.stringify(value)).catch(() => {});
  }
}
