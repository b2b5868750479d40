/** The pages of the book: which one lies open, what lies on it, and where new pieces find their place. */
import {
  afterNextRender,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injectable,
  Injector,
  signal,
  untracked,
} from '@angular/core';
import { loading } from '../../kit/loading';
import { Chrome } from './chrome';
import { SCRAPBOOK_PAGE_MAX, ScrapbookEntry, ScrapbookLeaf } from './entries';
import { isDarkPaper, lookOf, paperOf, PieceLook, spotFor, TakenArea } from './layout';
import { Placement, ScrapbookService } from './scrapbook';

export interface ScrapbookPiece {
  /** The one in the book, which changes in place: a change is drawn from a new piece around it. */
  entry: ScrapbookEntry;
  look: PieceLook;
  /** Not yet: it is laid out unseen, to be measured. */
  placed: boolean;
}

const STILL_AFTER_MS = 1_600;
const PLACE_AFTER_MS = 30;
const WITH_WORDS = ['text', 'message', 'post', 'person', 'song', 'face', 'link'];

@Injectable()
export class Leaves {
  private readonly scrapbook = inject(ScrapbookService);
  private readonly chrome = inject(Chrome);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly book = loading(() => this.open());
  readonly current = signal(0);
  /** The way that the last turn went. */
  readonly turn = signal<'' | 'next' | 'prev'>('');
  readonly pieces = signal<readonly ScrapbookPiece[]>([]);
  /** Pieces drop onto a page that has just been opened; later they stay where they are. */
  readonly still = signal(false);

  private pages: readonly ScrapbookLeaf[] = [];
  /** What the book was stored as when it was drawn last. */
  private drawn: unknown;
  private readonly revision = signal(0);
  private shownKey = '';
  private stillTimer: ReturnType<typeof setTimeout> | undefined;

  readonly count = computed(() => (this.revision(), this.pages.length));
  /** The open page, in a new record whenever it may have changed. */
  readonly leaf = computed(() => {
    this.revision();
    const page = this.pages.at(this.current());
    return page && viewOf(page);
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.stillTimer));
  }

  /** The record in the book. */
  get page(): ScrapbookLeaf | undefined {
    return this.pages[this.current()];
  }

  get canvas(): HTMLElement | null {
    return this.host.querySelector('.canvas');
  }

  elementOf(entry: ScrapbookEntry): HTMLElement | null {
    const pieces = [...(this.canvas?.children ?? [])] as HTMLElement[];
    return pieces.find(({ dataset }) => dataset['key'] === entry.key) ?? null;
  }

  isBehind(): boolean {
    const stored = this.scrapbook.stored();
    return this.drawn !== undefined && this.drawn !== stored;
  }

  /** Draws the book as it is by now. The same page stays open, or the one before it if that was torn out. */
  follow(): void {
    this.pages = this.scrapbook.openPages();
    this.drawn = this.scrapbook.stored();
    const open = this.pages.findIndex(({ key }) => key === this.shownKey);
    if (open < 0) this.turn.set(this.shownKey && 'prev');
    this.current.update(current => (open < 0 ? Math.min(Math.max(0, current - 1), this.pages.length - 1) : open));
    this.show();
  }

  /** Draws the open page anew. */
  private show(): void {
    this.revision.update(revision => revision + 1);
    const { page } = this;
    if (!page) {
      this.pieces.set([]);
      return;
    }
    if (page.key !== this.shownKey) this.dropPieces(page);
    this.pieces.set(
      page.entries.map(entry => ({
        entry,
        look: lookOf(page.key, entry),
        placed: entry.x !== undefined && entry.y !== undefined,
      })),
    );
    if (this.pieces().some(({ placed }) => !placed))
      afterNextRender(() => void this.placeSoon(page), { injector: this.injector });
  }

  /** One piece has changed. */
  redraw(entry: ScrapbookEntry): void {
    this.pieces.update(pieces => pieces.map(piece => (piece.entry === entry ? { ...piece } : piece)));
  }

  /** Answers whether there is such a page to turn to. */
  turnTo(index: number): boolean {
    const current = this.current();
    if (index < 0 || index >= this.pages.length || index === current) return false;
    this.turn.set(index > current ? 'next' : 'prev');
    this.chrome.awake();
    this.current.set(index);
    this.show();
    return true;
  }

  turnToLast(): void {
    this.turnTo(this.pages.length - 1);
  }

  private async open(): Promise<readonly ScrapbookLeaf[]> {
    await this.scrapbook.openBook();
    untracked(() => {
      this.follow();
      this.chrome.awake();
    });
    return this.pages;
  }

  private dropPieces(page: ScrapbookLeaf): void {
    this.shownKey = page.key;
    this.still.set(false);
    clearTimeout(this.stillTimer);
    this.stillTimer = setTimeout(() => this.still.set(true), STILL_AFTER_MS);
  }

  private async placeSoon(page: ScrapbookLeaf): Promise<void> {
    // Words are as wide as their letters.
    await document.fonts?.ready;
    setTimeout(() => this.placeNew(page), PLACE_AFTER_MS);
  }

  private placeNew(page: ScrapbookLeaf): void {
    const { canvas } = this;
    // A page that is out of sight has no size: its pieces are placed when it is shown.
    if (page !== this.page || !canvas?.clientWidth || !canvas.clientHeight) return;
    const { clientWidth: W, clientHeight: H } = canvas;
    const taken: TakenArea[] = [];
    const spots: Placement[] = [];
    page.entries.forEach((entry, index) => {
      const element = this.elementOf(entry);
      if (!element) return;
      const { offsetWidth: w, offsetHeight: h } = element;
      if (entry.x === undefined || entry.y === undefined) {
        const spot = spotFor(page.key, entry, index, page.entries.length, w, h, W, H, taken);
        spots.push({ entry, ...spot });
        taken.push({ x: (spot.x / 100) * W, y: (spot.y / 100) * H, w, h, words: hasWords(entry) });
      } else {
        const scale = scaleOf(entry);
        const x = (entry.x / 100) * W - (w * (scale - 1)) / 2;
        const y = (entry.y / 100) * H - (h * (scale - 1)) / 2;
        taken.push({ x, y, w: w * scale, h: h * scale, words: hasWords(entry) });
      }
    });
    // Its saving draws the page anew.
    if (spots.length) this.scrapbook.placeEntries(page, spots);
  }
}

export function scaleOf(entry: ScrapbookEntry): number {
  return entry.s ?? 1;
}

export function angleOf({ entry, look }: Pick<ScrapbookPiece, 'entry' | 'look'>): number {
  return entry.r ?? look.angle;
}

function hasWords({ kind, caption, from }: ScrapbookEntry): boolean {
  return WITH_WORDS.includes(kind) || (kind === 'photo' && !!caption) || (kind === 'story' && !!from);
}

export type LeafView = ReturnType<typeof viewOf>;

function viewOf(page: ScrapbookLeaf) {
  const paper = paperOf(page.paper);
  return {
    page,
    key: page.key,
    title: page.title,
    titleStyle: page.titleStyle ?? 'marker',
    paper,
    isDark: isDarkPaper(paper),
    isFull: page.entries.length >= SCRAPBOOK_PAGE_MAX,
    isEmpty: !page.entries.length,
  };
}
