/**
 * What a shop of the town has: a store document, and goods that come all at once or one by one. They are read in the
 * player's language, else in English. What cannot be had is asked for anew the next time; the console tells why.
 */
import { inject, signal } from '@angular/core';
import { Sharing } from '../../kit/sharing';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';

const ENGLISH = 'EN';

export abstract class ShopCatalog<Meta, Item extends { id: string; active?: boolean }> {
  private readonly documents = inject(Documents);
  private readonly localization = inject(LocalizationService);
  private readonly loads = new Sharing();
  private loadedLang: string | null = null;

  /** What the console calls the shop, where its documents lie, and what it sells. */
  protected abstract readonly names: { applet: string; folder: string; goods: string; one: string };

  // Null where the last try found nothing.
  private readonly store = signal<Meta | null | undefined>(undefined);
  protected readonly goods = signal<readonly Item[] | null | undefined>(undefined);
  private readonly known = signal<ReadonlyMap<string, Item>>(new Map());
  /** Asked for, and the shop has none. */
  private readonly unknown = new Set<string>();

  get meta(): Meta | null {
    return this.store() ?? null;
  }

  get metaError(): boolean {
    return this.store() === null;
  }

  async loadMetadata(): Promise<void> {
    const lang = this.syncLang();
    if (this.store()) return;
    await this.loads.run(`store ${lang}`, async () => {
      const found = await this.inLanguage(lang, 'store doc', language =>
        this.documents.get<Meta>([this.names.folder, 'store', 'langs', language]),
      );
      if (lang === this.loadedLang) this.store.set(found ? this.readStore(found) : null);
    });
  }

  protected async loadGoods(): Promise<void> {
    const lang = this.syncLang();
    if (this.goods()) return;
    const { folder, goods } = this.names;
    await this.loads.run(`goods ${lang}`, async () => {
      const found = await this.inLanguage(lang, goods, async language => {
        const items = await this.documents.list<Item>([folder, goods, language]);
        return items.length ? items.map(({ id, data }) => this.read(id, data)) : null;
      });
      if (lang !== this.loadedLang) return;
      const sold = found?.filter(item => this.isSold(item)) ?? null;
      this.goods.set(sold);
      this.know(sold ?? []);
    });
  }

  /** Null when there is no such thing, or when it cannot be read now. */
  protected async getOne(id: string): Promise<Item | null> {
    const lang = this.syncLang();
    const known = this.oneSync(id);
    if (known || !isPathSegment(id)) return known ?? null;
    const { folder, goods, one } = this.names;
    const found = await this.inLanguage(lang, `${one} doc ${id}`, language =>
      this.documents.get<Item>([folder, goods, language, id]),
    );
    if (found === null) this.unknown.add(id);
    const item = found ? this.read(id, found) : null;
    if (item && lang === this.loadedLang) this.know([item]);
    return item;
  }

  /** There is no such thing, as far as we have heard. */
  isUnknown(id: string): boolean {
    return this.unknown.has(id) || !isPathSegment(id);
  }

  protected oneSync(id: string): Item | undefined {
    return this.known().get(id);
  }

  /** What a document lacks must not keep the rest from being shown. */
  protected abstract read(id: string, stored: Item): Item;

  protected readStore(stored: Meta): Meta {
    return stored;
  }

  /** What is withdrawn can still be opened by its id. */
  protected isSold({ active }: Item): boolean {
    return active !== false;
  }

  private know(items: readonly Item[]): void {
    this.known.update(known => new Map([...known, ...items.map(item => [item.id, item] as const)]));
  }

  private syncLang(): string {
    const lang = this.localization.storeLang();
    if (this.loadedLang !== null && lang !== this.loadedLang) {
      this.store.set(undefined);
      this.goods.set(undefined);
      this.known.set(new Map());
      this.unknown.clear();
    }
    this.loadedLang = lang;
    return lang;
  }

  /** Null when there is none, undefined when that cannot be said now. */
  private async inLanguage<T>(
    lang: string,
    what: string,
    read: (lang: string) => Promise<T | null>,
  ): Promise<T | null | undefined> {
    const { applet } = this.names;
    try {
      const found = (await read(lang)) ?? (lang === ENGLISH ? null : await read(ENGLISH));
      if (!found) console.warn(`[${applet}] ${what} not found`);
      return found;
    } catch (error) {
      console.warn(`[${applet}] ${what} fetch failed`, error);
      return undefined;
    }
  }
}
