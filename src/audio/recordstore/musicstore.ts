/** What the record shop has. */
import { Injectable } from '@angular/core';
import type { OpeningHours } from '../shop/opening-hours';
import { ShopCatalog } from '../shop/shop-catalog';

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

interface ShopNote {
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
export class MusicstoreService extends ShopCatalog<MusicstoreMeta, RecordAlbum> {
  protected readonly names = { applet: 'musicstore', folder: 'recordstore', goods: 'albums', one: 'album' };

  get albums(): readonly RecordAlbum[] {
    return this.goods() ?? [];
  }

  get albumsLoaded(): boolean {
    return !!this.goods();
  }

  loadAllAlbums = () => this.loadGoods();
  getAlbum = (albumId: string) => this.getOne(albumId);
  albumSync = (albumId: string) => this.oneSync(albumId);

  protected read(id: string, stored: Partial<RecordAlbum>): RecordAlbum {
    return { title: '', artist: '', year: 0, genre: '', cover: '', tracks: [], ...stored, id };
  }
}
