/** What the bookshop has. */
import { Injectable } from '@angular/core';
import { ShopCatalog } from '../shop/shop-catalog';
import { Audiobook, BookstoreMeta, placeholderOf, wholeStore } from './books';

@Injectable({ providedIn: 'root' })
export class BookstoreCatalogService extends ShopCatalog<BookstoreMeta, Audiobook> {
  protected readonly names = { applet: 'audiobooks', folder: 'bookstore', goods: 'books', one: 'book' };
  protected override readonly readStore = wholeStore;

  /**
   * Empty while nothing is loaded and after a failure too; booksLoaded and booksError tell these
   * cases apart.
   */
  get books(): readonly Audiobook[] {
    return this.goods() ?? [];
  }

  get booksLoaded(): boolean {
    // An empty list is truthy, so a shop without books still counts as loaded.
    return !!this.goods();
  }

  /** The last try to read the books came to nothing. */
  get booksError(): boolean {
    return this.goods() === null;
  }

  loadAllBooks = () => this.loadGoods();
  getBook = (id: string) => this.getOne(id);
  bookSync = (id: string) => this.oneSync(id);

  protected read(_id: string, stored: Audiobook): Audiobook {
    // The stored fields come last and win; the placeholder only fills gaps, such as an empty list
    // for missing chapters.
    return { ...placeholderOf(stored), ...stored };
  }

  protected override isSold(book: Audiobook): boolean {
    return super.isSold(book) && !!book.languages?.length;
  }
}
