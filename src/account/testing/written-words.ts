/** What the player of a random run writes and arranges, and has not taken out again: none of it may get lost. */
import { readBook, writeBook } from '../../profile/scrapbook/book-text';
import { ScrapbookLeaf } from '../../profile/scrapbook/entries';
import { decodeJson, encodeUserText } from '../../profile/me/user-text';
import { Phone } from './phone';

export const WRITTEN = ['scrapbook', 'me_album', 'me_people'];
const QUESTIONS = ['food', 'drink', 'motto'];

interface Seat {
  k: string;
  c?: string;
}

export class WrittenWords {
  private readonly below: (end: number) => number;
  private count = 0;
  /**
   * The exact texts that `lostIn` must find again. An act that takes words out of a variable has
   * to take them out here as well, or they count as lost.
   */
  private readonly kept = new Set<string>();

  constructor(below: (end: number) => number) {
    this.below = below;
  }

  /**
   * The acts work on whichever phone they are given but share one count and one set, so words
   * written on one phone are also expected from the other.
   */
  readonly acts: readonly ((phone: Phone) => Promise<unknown>)[] = [
    phone => this.inBook(phone, pages => pages.push({ key: this.next('page'), title: this.write(), entries: [] })),
    phone => this.onPage(phone, page => (page.title = this.write(page.title))),
    phone =>
      this.onPage(phone, ({ entries }) => entries.push({ key: this.next('note'), kind: 'text', text: this.write() })),
    phone => this.onNote(phone, note => (note.text = this.write(note.text))),
    phone =>
      this.onNote(phone, (note, { entries }) => {
        note.x = this.below(100);
        // Takes the note out and puts it at the end: with the first of a, b, c chosen, the order
        // becomes b, c, a. Its words stay the same, so `kept` does too.
        entries.push(...entries.splice(entries.indexOf(note), 1));
      }),
    phone =>
      this.onNote(phone, (note, { entries }) => {
        this.kept.delete(note.text!);
        entries.splice(entries.indexOf(note), 1);
      }),
    async phone =>
      this.below(3) ||
      this.onPage(phone, (page, pages) => {
        // The title and the notes go with their page, so none of them may be expected any longer.
        for (const words of [page.title, ...page.entries.map(({ text }) => text!)]) this.kept.delete(words);
        pages.splice(pages.indexOf(page), 1);
      }),
    phone => {
      const question = QUESTIONS[this.below(QUESTIONS.length)];
      // Only the question is expected, with its quotes as a JSON key. Both phones may answer it
      // while apart, and then just one of the answers can remain.
      this.kept.add(`"${question}"`);
      return this.inProfile(phone, 'me_album', answers => ({
        ...(answers as object),
        [question]: this.next('answer'),
      }));
    },
    phone =>
      this.onSeats(phone, seats => {
        const k = this.next('seat');
        this.kept.add(k);
        return [...seats, { k }];
      }),
    phone =>
      this.onSeats(phone, (seats, chosen) =>
        seats.map(seat => (seat === chosen ? { ...seat, c: this.next('tobin') } : seat)),
      ),
    phone =>
      this.onSeats(phone, (seats, chosen) => {
        // Without any seats nothing is chosen, and the filter gives back an empty list.
        if (chosen) this.kept.delete(chosen.k);
        return seats.filter(seat => seat !== chosen);
      }),
  ];

  /** What is missing in the variables. */
  lostIn(held: readonly unknown[]): string[] {
    // The variables hold encoded text, so they are decoded before the plain words are looked for.
    const texts = held.map(text => decodeURIComponent(String(text))).join();
    return [...this.kept].filter(words => !texts.includes(words));
  }

  private next(what: string): string {
    // Six digits keep one text from being found inside another: unpadded, `words 1` would seem to
    // be there as long as `words 12` is.
    return `${what} ${String(++this.count).padStart(6, '0')}`;
  }

  private write(instead = ''): string {
    const words = this.next('words');
    this.kept.delete(instead);
    this.kept.add(words);
    return words;
  }

  private inBook(phone: Phone, work: (pages: ScrapbookLeaf[]) => unknown): Promise<unknown> {
    return this.change(phone, 'scrapbook', held => {
      const pages = readBook(held)!;
      work(pages);
      return writeBook(pages);
    });
  }

  private onPage(phone: Phone, work: (page: ScrapbookLeaf, pages: ScrapbookLeaf[]) => unknown): Promise<unknown> {
    // On an empty book the length of 0 ends the expression, so `work` is not called and no number
    // is drawn; the book is still written back.
    return this.inBook(phone, pages => pages.length && work(pages[this.below(pages.length)], pages));
  }

  private onNote(
    phone: Phone,
    work: (note: ScrapbookLeaf['entries'][number], page: ScrapbookLeaf) => unknown,
  ): Promise<unknown> {
    return this.onPage(phone, page => page.entries.length && work(page.entries[this.below(page.entries.length)], page));
  }

  private inProfile(phone: Phone, key: string, work: (record: unknown) => unknown): Promise<unknown> {
    return this.change(phone, key, held => encodeUserText(JSON.stringify(work(decodeJson(held)))));
  }

  /** Once, with what the phone holds by then. */
  private async change({ varias }: Phone, key: string, work: (held: unknown) => string): Promise<void> {
    await varias.getVariable(key);
    let text = '';
    // `work` draws numbers and changes `kept`, so it must run once per act. It runs in the second
    // callback, and `change` merely hands over the finished text, however often it is asked.
    await varias.writeTogether([{ key, change: () => text }], () => {
      text = work(varias.vars[key]);
      return {};
    });
  }

  private onSeats(phone: Phone, work: (seats: readonly Seat[], chosen?: Seat) => readonly Seat[]): Promise<unknown> {
    return this.inProfile(phone, 'me_people', record => {
      const seats = (record ?? []) as readonly Seat[];
      // An empty list still draws below 1, which gives index 0 and so no seat; callers must allow
      // for `chosen` being undefined.
      return work(seats, seats[this.below(seats.length || 1)]);
    });
  }
}
