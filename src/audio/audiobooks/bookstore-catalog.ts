/** What the bookshop has: its store document and its books, in the player's language or else in English. */
import { inject, Injectable } from '@angular/core';
import { Sharing } from '../../kit/sharing';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';
import { liveFields } from '../../platform/live-fields';
import { inLanguageOf } from '../shop/in-language';
import { Audiobook, BookstoreMeta, placeholderOf, wholeStore } from './books';

/** A book that lacks a part leaves the others their shelf. */
const whole = (book: Audiobook): Audiobook => ({ ...placeholderOf(book), ...book });

@Injectable({ providedIn: 'root' })
export class BookstoreCatalogService extends liveFields({
  meta: null as BookstoreMeta | null,
  /** The last try to read the store document found none. */
  metaError: false,
  books: [] as readonly Audiobook[],
  booksLoaded: false,
  /** The last try to read the books came to nothing. */
  booksError: false,
  /** Counts the books that came one by one: who reads `bookSync` hears of them. */
  fetched: 0,
}) {
  private readonly documents = inject(Documents);
  private readonly inLanguage = inLanguageOf('audiobooks');
  private readonly localization = inject(LocalizationService);
  private readonly liveBook = new Map<string, Audiobook>();
  private readonly loads = new Sharing();
  private loadedLang: string | null = null;

  async loadMetadata(): Promise<void> {
    const lang = this.syncLang();
    if (this.meta) return;
    await this.loads.run(`meta ${lang}`, async () => {
      const read = (language: string) => this.documents.get<BookstoreMeta>(['bookstore', 'store', 'langs', language]);
      const found = await this.inLanguage(lang, 'store doc', read);
      if (lang !== this.loadedLang) return;
      this.meta = found && wholeStore(found);
      this.metaError = !found;
    });
  }

  async loadAllBooks(): Promise<void> {
    const lang = this.syncLang();
    if (this.booksLoaded) return;
    await this.loads.run(`books ${lang}`, async () => {
      const found = await this.inLanguage(lang, 'books', async language => {
        const books = await this.documents.list<Audiobook>(['bookstore', 'books', language]);
        return books.length ? books.map(({ data }) => whole(data)) : null;
      });
      if (lang !== this.loadedLang) return;
      this.booksError = !found;
      if (!found) return;
      this.books = found.filter(({ active, languages }) => active !== false && languages?.length);
      for (const book of this.books) this.liveBook.set(book.id, book);
      this.booksLoaded = true;
      this.fetched++;
    });
  }

  /** Null when there is no such book, or when it cannot be read now. */
  async getBook(id: string): Promise<Audiobook | null> {
    const lang = this.syncLang();
    const known = this.liveBook.get(id);
    if (known || !isPathSegment(id)) return known ?? null;
    const read = (language: string) => this.documents.get<Audiobook>(['bookstore', 'books', language, id]);
    const found = await this.inLanguage(lang, `book doc ${id}`, read);
    const book = found && whole(found);
    if (book && lang === this.loadedLang) {
      this.liveBook.set(id, book);
      this.fetched++;
    }
    return book;
  }

  bookSync(id: string): Audiobook | undefined {
    return this.fetched ? this.liveBook.get(id) : undefined;
  }

  private syncLang(): string {
    const lang = this.localization.storeLang();
    if (this.loadedLang !== null && lang !== this.loadedLang) {
      this.meta = null;
      this.metaError = false;
      this.books = [];
      this.booksLoaded = false;
      this.booksError = false;
      this.liveBook.clear();
    }
    this.loadedLang = lang;
    return lang;
  }
}
