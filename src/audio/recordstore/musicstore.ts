/** What the record shop has: its store document and its records, in the player's language or else in English. */
import { inject, Injectable, signal } from '@angular/core';
import { Sharing } from '../../kit/sharing';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';
import { liveFields } from '../../platform/live-fields';
import { inLanguageOf } from '../shop/in-language';
import type { OpeningHours } from '../shop/opening-hours';

export interface CounterNote {
  text: string;
  /** A file among the images, or a full address. */
  photo?: string;
  name: string;
  role: string;
}

export interface RecordTrack {
  /** Counted from 1; part of its file's name. */
  n: number;
  title: string;
  /** In seconds. */
  duration: number;
}

export interface RecordAlbum {
  id: string;
  /** Withdrawn from the search when false. */
  active?: boolean;
  title: string;
  artist: string;
  year: number;
  genre: string;
  cover: string;
  tracks: RecordTrack[];
  /** On a strip of tape at its shelf. */
  tag?: string;
  counterNote?: CounterNote;
  /** Only who looks for it finds it. */
  secret?: boolean;
}

export type AlbumSummary = Pick<RecordAlbum, 'id' | 'title' | 'artist' | 'cover'> & Partial<RecordAlbum>;

export interface ShopNote {
  who: string;
  lines: string[];
}

export interface MusicstoreMeta {
  shop: {
    name: string;
    blurb: string;
    hours: OpeningHours;
  };
  shopSign: {
    staff: Record<string, { initials: string; tint: 'ember' | 'slate' | 'plum' | 'moss' }>;
    /** Who stands behind the counter, and from which hour the evening begins. */
    shifts: { default: string; weekend: string; evening: string; eveningFrom: number };
    notes: {
      beforeOpen: ShopNote;
      afterClose: ShopNote;
      closedAllDay: ShopNote;
      open: Record<string, string[]>;
    };
  };
  genres?: string[];
  storefront: {
    featured?: AlbumSummary[];
    racks?: AlbumSummary[];
    staffPicks?: AlbumSummary[];
    chart?: AlbumSummary[];
  };
}

@Injectable({ providedIn: 'root' })
export class MusicstoreService extends liveFields({
  meta: null as MusicstoreMeta | null,
  /** The last try to read the store document found none. */
  metaError: false,
  albums: [] as readonly RecordAlbum[],
  albumsLoaded: false,
}) {
  private readonly documents = inject(Documents);
  private readonly inLanguage = inLanguageOf('musicstore');
  private readonly localization = inject(LocalizationService);
  private readonly liveAlbum = signal<ReadonlyMap<string, RecordAlbum>>(new Map());
  private readonly loads = new Sharing();
  private loadedLang: string | null = null;

  async loadMetadata(): Promise<void> {
    const lang = this.syncLang();
    if (this.meta) return;
    await this.loads.run(`meta ${lang}`, async () => {
      const found = await this.inLanguage(lang, 'store doc', language => this.fetchStoreDoc(language));
      if (lang !== this.loadedLang) return;
      this.meta = found;
      this.metaError = !found;
    });
  }

  async loadAllAlbums(): Promise<void> {
    const lang = this.syncLang();
    if (this.albumsLoaded) return;
    await this.loads.run(`albums ${lang}`, async () => {
      const found = await this.inLanguage(lang, 'albums', language => this.fetchAlbums(language));
      if (!found || lang !== this.loadedLang) return;
      this.albums = found.filter(({ active }) => active !== false);
      this.know(this.albums);
      this.albumsLoaded = true;
    });
  }

  /** Null when there is no such record, or when it cannot be read now. */
  async getAlbum(albumId: string): Promise<RecordAlbum | null> {
    const lang = this.syncLang();
    const known = this.albumSync(albumId);
    if (known || !isPathSegment(albumId)) return known ?? null;
    const found = await this.inLanguage(lang, `album doc ${albumId}`, language => this.fetchAlbum(language, albumId));
    if (found && lang === this.loadedLang) this.know([found]);
    return found;
  }

  albumSync(albumId: string): RecordAlbum | undefined {
    return this.liveAlbum().get(albumId);
  }

  private know(albums: readonly RecordAlbum[]): void {
    this.liveAlbum.update(known => new Map([...known, ...albums.map(album => [album.id, album] as const)]));
  }

  private syncLang(): string {
    const lang = this.localization.storeLang();
    if (this.loadedLang !== null && lang !== this.loadedLang) {
      this.meta = null;
      this.metaError = false;
      this.albums = [];
      this.albumsLoaded = false;
      this.liveAlbum.set(new Map());
    }
    this.loadedLang = lang;
    return lang;
  }

  private fetchStoreDoc(lang: string): Promise<MusicstoreMeta | null> {
    return this.documents.get(['recordstore', 'store', 'langs', lang]);
  }

  private async fetchAlbums(lang: string): Promise<RecordAlbum[] | null> {
    const found = await this.documents.list<RecordAlbum>(['recordstore', 'albums', lang]);
    return found.length ? found.map(({ id, data }) => readAlbum(id, data)) : null;
  }

  private async fetchAlbum(lang: string, albumId: string): Promise<RecordAlbum | null> {
    const found = await this.documents.get<RecordAlbum>(['recordstore', 'albums', lang, albumId]);
    return found && readAlbum(albumId, found);
  }
}

/** What it lacks must not keep the rest from being shown. */
function readAlbum(id: string, stored: Partial<RecordAlbum>): RecordAlbum {
  return { title: '', artist: '', year: 0, genre: '', cover: '', tracks: [], ...stored, id };
}
