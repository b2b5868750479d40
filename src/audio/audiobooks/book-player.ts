/**
 * Reads books aloud, chapter by chapter. The sound goes on when the bookshop is left, and whoever comes back finds the
 * book and its place. Progress and listened time are kept while the shop is open.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import type { PluginListenerHandle } from '@capacitor/core';
import { twoDigits } from '../../kit/clock-text';
import { LocalizationService } from '../../localization/localization';
import { TelemetryService } from '../../shell/telemetry';
import { HifiService } from '../../sound/hifi';
import { AdvancedAudio, AudioQueueItem, AudioState } from '../../sound/plugin/advanced-audio';
import { BookProgresses } from './book-progress';
import { Audiobook, BookChapter, chapterUrl, fmtDur, lengthOf, recordedIn, secondsIn } from './books';
import { BookstoreCatalogService } from './bookstore-catalog';

/**
 * The first part of every audio id built here, as in ab::lake::2. By it trackOf tells these books
 * from other sound on the same channel.
 */
const OURS = 'ab';
/**
 * A narrator with exactly this text is replaced by the author's name where the sound is announced.
 */
const BY_THEMSELVES = 'the author';
/**
 * Used twice: a place within the first second is not worth a jump, and a position up to a second
 * short of the wanted one counts as reached.
 */
const RESUMES_AFTER_S = 1;
/** Who stops so close to the end has heard the book. */
const NEARLY_DONE_S = 30;
/**
 * Positions come in steps and may miss the exact end, so the last second and a half of the last
 * chapter counts as the end.
 */
const DONE_S = 1.5;
/**
 * Skipping ahead stops this far from the end, so that it does not run over into the next chapter.
 */
const LAST_STOP_S = 0.5;

/**
 * A chapter's own number, not its place in the list; 0 is the opening.
 */
interface CurrentTrack {
  bookId: string;
  n: number;
}

@Injectable()
export class BookPlayer {
  private readonly hifi = inject(HifiService);
  private readonly catalog = inject(BookstoreCatalogService);
  private readonly telemetry = inject(TelemetryService);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;
  private readonly books = inject(BookProgresses);

  /**
   * Null while nothing of ours is loaded. The other signals are reset together with it in silence.
   */
  readonly current = signal<CurrentTrack | null>(null);
  readonly playing = signal(false);
  readonly chapterPos = signal(0);
  /** 0 while it is not known. */
  readonly chapterDur = signal(0);
  readonly playerOpen = signal(false);
  readonly chaptersOpen = signal(false);

  /** The channel starts at 0; the first sound leads to where the player had stopped. */
  private pendingSeek: number | null = null;
  /** A freshly loaded queue is idle for a moment. */
  private nativeStarting = false;

  /**
   * Null also when a book is playing that the catalog does not hold yet, so readers must allow for
   * sound without a book.
   */
  readonly currentBook = computed(() => {
    const current = this.current();
    return (current && this.catalog.bookSync(current.bookId)) ?? null;
  });
  readonly currentChapter = computed((): BookChapter | null => {
    // No track and the opening both give 0, and both mean no chapter. A number the book does not
    // have falls back to the first chapter.
    const { n } = this.current() ?? { n: 0 };
    const chapters = this.currentBook()?.chapters ?? [];
    return n ? (chapters.find(chapter => chapter.n === n) ?? chapters[0] ?? null) : null;
  });

  /**
   * Two sources drive the signals: the state tells what is loaded and whether it plays, the
   * position reports tell how far it is. Being destroyed saves the place and ends both, but does
   * not stop the sound. The listener arrives as a promise, so its removal waits for it.
   */
  constructor() {
    const destroyed = inject(DestroyRef);
    const following = this.hifi.state$.subscribe(state => this.onAudioState(state));
    const listener: Promise<PluginListenerHandle> = AdvancedAudio.addListener(
      'albumPositionChanged',
      ({ audioId, position, duration }) => this.onPosition(audioId, position, duration),
    );
    destroyed.onDestroy(() => {
      this.books.persistProgress(true);
      following.unsubscribe();
      void listener.then(handle => handle.remove());
    });
  }

  /**
   * The language the book is actually read in, which may differ from the page's. Lengths,
   * addresses and progress must all use this one, or they would not belong to the same recording.
   */
  langOf = (book: Audiobook) => recordedIn(book, this.localization.lang);
  introDur = (book: Audiobook) => secondsIn(book.introS, this.langOf(book));
  hasIntro = (book: Audiobook) => this.introDur(book) > 0;
  chDur = (book: Audiobook, chapter: BookChapter) => secondsIn(chapter.dur, this.langOf(book));
  bookDuration = (book: Audiobook) => lengthOf(book, this.langOf(book));
  progressFraction = (book: Audiobook) => this.books.progressFraction(book, this.langOf(book));

  isBookCurrent = (id: string) => this.current()?.bookId === id;
  isBookPlaying = (id: string) => this.playing() && this.isBookCurrent(id);
  isChapterCurrent = (book: Audiobook, chapter: BookChapter) =>
    this.isBookCurrent(book.id) && this.current()?.n === chapter.n;
  isOpeningCurrent = (book: Audiobook) => this.isBookCurrent(book.id) && this.current()?.n === 0;

  progressLabel(book: Audiobook): string {
    const record = this.books.progress()[book.id];
    // A finished book has no place to tell, though its record is still there.
    if (!record || record.fin) return '';
    const { audiobooks_chapterAbbrev, audiobooks_left } = this.texts;
    const chapter = book.chapters.find(({ n }) => n === record.n)?.title ?? `${audiobooks_chapterAbbrev}${record.n}`;
    return `${chapter} · ${this.timeLeft(book)} ${audiobooks_left}`;
  }

  /**
   * The share still unheard of the whole length: 3600 seconds with 0.3 heard leave 2520, shown as
   * 42m.
   */
  timeLeft(book: Audiobook): string {
    return fmtDur(this.bookDuration(book) * (1 - this.progressFraction(book)));
  }

  listenLabel({ id }: Audiobook): string {
    const { audiobooks_listenAgain, audiobooks_resumeChapter, audiobooks_startListening } = this.texts;
    if (this.books.isFinished(id)) return audiobooks_listenAgain;
    return this.books.hasProgress(id)
      ? `${audiobooks_resumeChapter}${this.books.progress()[id].n}`
      : audiobooks_startListening;
  }

  /**
   * The shelf comes first, then the sound. Starting is not awaited, so the player opens at once; a
   * book already playing is left alone, and a paused one goes on.
   */
  async listen(book: Audiobook): Promise<void> {
    await this.books.ensureOnShelf(book.id);
    if (!this.isBookCurrent(book.id)) void this.resume(book);
    else if (!this.playing()) void this.togglePlay();
    this.openPlayer();
  }

  /**
   * Unlike listen, this does not open the player, and for the current book it is a switch: a
   * second call pauses it.
   */
  async quickPlay(book: Audiobook | null | undefined): Promise<void> {
    if (!book) return;
    if (this.isBookCurrent(book.id)) return this.togglePlay();
    await this.books.ensureOnShelf(book.id);
    await this.resume(book);
  }

  async playOpening(book: Audiobook): Promise<void> {
    await this.books.ensureOnShelf(book.id);
    // The first chapter is named as well, for a book without a recorded opening: playback then
    // begins there.
    if (!this.isOpeningCurrent(book)) void this.beginPlayback(book, book.chapters[0]?.n ?? 1, 0, true);
    this.openPlayer();
  }

  /**
   * Starts the chapter from its beginning, without the opening. If it is already the current one,
   * only the player opens and its place is kept.
   */
  async playChapter(book: Audiobook, chapter: BookChapter): Promise<void> {
    await this.books.ensureOnShelf(book.id);
    if (!this.isChapterCurrent(book, chapter)) void this.beginPlayback(book, chapter.n, 0);
    this.openPlayer();
  }

  async togglePlay(): Promise<void> {
    if (this.current()) await this.hifi.album_togglePlayPause();
  }

  /**
   * Keeps the target inside the chapter: at 95 of 100 seconds, 30 ahead gives 99.5, and at 10, 30
   * back gives 0. While the length is unknown there is no upper bound.
   */
  skipBy(seconds: number): void {
    const end = this.chapterDur() ? this.chapterDur() - LAST_STOP_S : Infinity;
    this.seekTo(Math.max(0, Math.min(end, this.chapterPos() + seconds)));
  }

  seekTo(seconds: number): void {
    if (!this.current()) return;
    // A place still waiting to be resumed is dropped, or the next position report would pull the
    // player back to it. The shown position moves at once, without waiting for the channel.
    this.pendingSeek = null;
    this.chapterPos.set(seconds);
    void this.hifi.album_seekTo(seconds);
  }

  async stopPlayback(): Promise<void> {
    // Saved first, while the book is still current. Then silence clears the track before the
    // channel stops, so the idle state that follows finds nothing current and lose returns early.
    this.books.persistProgress(true);
    // What ends by the player's own wish is not heard to its end.
    this.silence();
    await this.hifi.album_stop();
  }

  openPlayer(): void {
    this.chaptersOpen.set(false);
    this.playerOpen.set(true);
  }

  closePlayer(): void {
    this.chaptersOpen.set(false);
    this.playerOpen.set(false);
    this.books.persistProgress(true);
  }

  toggleChapters(): void {
    this.chaptersOpen.update(isOpen => !isOpen);
  }

  private async resume(book: Audiobook): Promise<void> {
    // The saved places must be in before the record is looked up, or a book would start over. If
    // they cannot be read, it still plays.
    await this.books.load().catch(() => {});
    const record = this.books.progress()[book.id];
    if (record && !record.fin) return this.beginPlayback(book, record.n, record.pos);
    // Without a record, or with a finished one, the book begins anew with its opening; the old
    // record goes first.
    this.books.forget(book.id);
    await this.beginPlayback(book, book.chapters[0]?.n ?? 1, 0, true);
  }

  private async beginPlayback(book: Audiobook, n: number, pos: number, withOpening = false): Promise<void> {
    const opening = { n: 0, title: this.texts.audiobooks_opening, dur: book.introS ?? {} };
    // The opening is played only if it was asked for, the place is 0 and the book has one in this
    // language.
    const beginsWithOpening = withOpening && !pos && this.hasIntro(book);
    const list = beginsWithOpening ? [opening, ...book.chapters] : book.chapters;
    if (!list.length) return;
    // An unknown chapter number makes findIndex return -1, which is raised to 0, so the book
    // starts with its first chapter.
    const index = beginsWithOpening
      ? 0
      : Math.max(
          0,
          list.findIndex(chapter => chapter.n === n),
        );
    this.books.touchProgress(book, list[index].n, pos);
    await this.startChannel(book, list, index, pos);
  }

  private async startChannel(book: Audiobook, list: readonly BookChapter[], index: number, pos: number): Promise<void> {
    const lang = this.langOf(book);
    // Set before the load, so that the idle state of the new queue is not taken for its end, which
    // would clear everything set below.
    this.nativeStarting = true;
    this.current.set({ bookId: book.id, n: list[index].n });
    this.chapterPos.set(pos);
    this.chapterDur.set(secondsIn(list[index].dur, lang));
    // A place of 125 is kept for the first position report to jump to; 0.8 is not worth it and the
    // chapter starts from 0.
    this.pendingSeek = pos > RESUMES_AFTER_S ? pos : null;
    this.playing.set(true);
    // The whole list is queued, so the channel moves from chapter to chapter by itself and
    // onAudioState merely follows. The ids must keep the form that trackOf takes apart. The
    // opening goes without a number; chapter 2 reads 02 · Part 2.
    const items = list.map(({ n, title }): AudioQueueItem => ({
      audioId: [OURS, book.id, n].join('::'),
      url: chapterUrl(book.id, lang, n),
      title: n ? `${twoDigits(n)} · ${title}` : title,
      artist: book.narrator === BY_THEMSELVES ? book.author : book.narrator,
      album: book.title,
      artwork: '',
    }));
    try {
      // The queue must be loaded before the toggle, which then starts it.
      await this.hifi.album_load(items, index);
      await this.hifi.album_togglePlayPause();
      this.telemetry.verify(`audiobook_${book.id}`);
    } catch (error) {
      console.warn('[audiobooks] album channel failed', error);
      // Lifted here too, or later idle states would go on being ignored after a failed start.
      this.nativeStarting = false;
      this.silence();
    }
  }

  private onAudioState({ album }: AudioState): void {
    const track = trackOf(album.currentTrack?.audioId);
    const isHeard = track !== null && album.status !== 'idle';
    // While starting, idle or foreign states are skipped; the first state with our track ends the
    // waiting.
    if (this.nativeStarting && !isHeard) return;
    this.nativeStarting = false;
    if (!isHeard) return this.lose();
    this.playing.set(album.status === 'playing');
    const { position, duration } = album.currentTrack!;
    const current = this.current();
    // The track differs when the channel has moved to its next chapter, or when a new page finds a
    // book already playing.
    if (current?.bookId !== track.bookId || current.n !== track.n) {
      this.current.set(track);
      // A book that was left playing goes on where it is.
      this.chapterPos.set(position);
      const book = this.catalog.bookSync(track.bookId);
      const chapter = book?.chapters.find(({ n }) => n === track.n);
      // Until the channel reports a length, the book's own figure serves; 0 if the book is not
      // loaded.
      this.chapterDur.set(book && chapter ? this.chDur(book, chapter) : 0);
      // Without a connection the channel runs through chapters that nobody hears: a new one counts once it sounds.
      if (book && position) this.books.touchProgress(book, track.n, position);
    }
    if (duration > 0) this.chapterDur.set(duration);
  }

  private onPosition(audioId: string, position: number, duration: number): void {
    const track = trackOf(audioId);
    const current = this.current();
    // Reports for another track are dropped, such as a late one from the chapter just left; they
    // would write its position into the new one.
    if (!current || track?.bookId !== current.bookId || track.n !== current.n) return;
    // With 125 wanted, a first report at 0 leads to a jump and is not recorded, so the saved place
    // is not overwritten by 0. The wish is cleared beforehand, so the jump is tried once and the
    // following reports count as usual.
    const wanted = this.pendingSeek;
    this.pendingSeek = null;
    if (wanted !== null && position < wanted - RESUMES_AFTER_S) return void this.hifi.album_seekTo(wanted);
    this.chapterPos.set(position);
    if (duration > 0) this.chapterDur.set(duration);
    // Each report accepted while playing adds one second of listening, so the sum depends on how
    // often the channel reports.
    if (this.playing()) this.books.listenedSeconds.update(seconds => seconds + 1);
    const book = this.currentBook();
    if (!book) return;
    this.books.touchProgress(book, current.n, position);
    // For a last chapter of 200 seconds this holds from 198.5 on. An unknown length does not
    // finish a book.
    if (this.isLastChapter() && duration > 0 && position >= duration - DONE_S) this.books.markFinished(book);
    this.books.persistProgress();
  }

  /** Its queue has ended, or something else plays. */
  private lose(): void {
    const book = this.currentBook();
    if (!this.current()) return;
    // If the last chapter has 200 seconds, a stop at 170 or later finishes the book. This must be
    // settled before silence, which clears the track, position and length it is reckoned from.
    const isNearlyDone = this.chapterDur() > 0 && this.chapterPos() >= this.chapterDur() - NEARLY_DONE_S;
    if (book && this.isLastChapter() && isNearlyDone) this.books.markFinished(book);
    this.silence();
    this.books.persistProgress(true);
  }

  private isLastChapter(): boolean {
    // With neither track nor book both sides are undefined and equal, so the callers make sure of
    // a book first.
    return this.current()?.n === this.currentBook()?.chapters.at(-1)?.n;
  }

  /**
   * Resets what the page shows and closes the player. It touches neither the channel nor the saved
   * progress; callers see to those.
   */
  private silence(): void {
    this.playing.set(false);
    this.current.set(null);
    this.chapterPos.set(0);
    this.chapterDur.set(0);
    this.playerOpen.set(false);
    this.chaptersOpen.set(false);
  }
}

/**
 * Takes apart what startChannel has put together: ab::lake::0 gives lake and 0. Another owner, a
 * missing part or no id at all gives null, the last because parsing undefined yields NaN.
 */
function trackOf(audioId: string | undefined): CurrentTrack | null {
  const [owner, bookId, number] = audioId?.split('::') ?? [];
  const n = parseInt(number, 10);
  return owner === OURS && bookId && Number.isInteger(n) ? { bookId, n } : null;
}
