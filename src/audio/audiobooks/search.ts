/** What stands on the shelves under a word or a subject. */
import { Audiobook, BookCategory } from './books';

/** Words under which the books turn up that nobody shows. */
const SECRET_WORDS = ['brosca', '8260'];

export function searchBooks(
  books: readonly Audiobook[],
  typed: string,
  category: BookCategory | null,
  categories: readonly BookCategory[],
): Audiobook[] {
  const words = typed.trim().toLowerCase();
  const has = (text: string | undefined) => !!text?.toLowerCase().includes(words);
  return books.filter(book => {
    const { title, author, narrator, cat, chapters, secret } = book;
    if (secret && !(words && (has(title) || SECRET_WORDS.some(word => word.includes(words))))) return false;
    if (category && cat !== category.id) return false;
    const subject = categories.find(({ id }) => id === cat)?.name;
    return !words || [title, author, narrator, subject, ...chapters.map(chapter => chapter.title)].some(has);
  });
}

export function countIn(books: readonly Audiobook[], { id }: BookCategory): number {
  return books.filter(({ cat, secret }) => cat === id && !secret).length;
}
