/**
 * Moves the list. It is anchored at its end: what changes above never moves what the player reads, and a short
 * conversation stands at the bottom. So the distance to the end is `-scrollTop`.
 */
import { afterNextRender, inject, Injectable, Injector, signal } from '@angular/core';
import { Conversation } from './conversation';
import { wantsLessMotion } from '../kit/canvas';

const AT_BOTTOM_PX = 40;
const GLIDE_MS = 400;
const SCRAPE_MS = 120;
/** Earlier lines join the list before the player gets there. */
const MORE_WITHIN_PX = 2_000;
const MORE_LINES = 8;
/** Enough for the screen, and for the way until the next ones are there. */
const FIRST_LINES = 30;
const NEWEST_LINES = 40;
/** Lines that leave the list make the rest be painted anew, so they leave it together. */
const SPARE_LINES = 20;
const MOST_LINES = 300;
/** Where the player asks for earlier lines. */
const SHORT_AT_FIRST = 11;
const SHORT = 9;

@Injectable()
export class Scrolling {
  private readonly conversation = inject(Conversation);
  private readonly injector = inject(Injector);
  private content: HTMLElement | null = null;
  private container: HTMLElement | null = null;

  readonly isAtBottom = signal(true);
  /** Lights the line under the header while the player scrolls to the end. */
  readonly headerScrape = signal(false);
  private lastTop = 0;
  private scrapeTimer: ReturnType<typeof setTimeout> | undefined;
  /** A finger lies on the list. */
  private isHeld = false;
  /** Where the list stood when something joined it meanwhile. */
  private heldAt: number | null = null;
  /** Where it is on its way to by itself. */
  private boundFor: 'start' | 'end' | null = null;

  private readonly listeners: Partial<Record<string, (event: Event) => void>> = {
    scroll: () => this.onScroll(),
    scrollend: () => (this.boundFor = null),
    wheel: () => (this.boundFor = null),
    touchstart: ({ target }) => {
      this.isHeld = true;
      this.boundFor = null;
      // Only what was touched hears of the end, should it leave the list before.
      for (const end of ['touchend', 'touchcancel']) target!.addEventListener(end, this.release, { once: true });
    },
  };

  /** Outside of templates: a scroll draws nothing anew unless it changes something. */
  attachScrollListener(content: HTMLElement, container: HTMLElement): void {
    this.detachScrollListener();
    [this.content, this.container] = [content, container];
    for (const [event, listener] of Object.entries(this.listeners)) {
      content.addEventListener(event, listener!, { passive: true });
    }
  }

  detachScrollListener(): void {
    for (const [event, listener] of Object.entries(this.listeners)) {
      this.content?.removeEventListener(event, listener!);
    }
    clearTimeout(this.scrapeTimer);
    this.headerScrape.set(false);
    this.isHeld = false;
  }

  onScroll(): void {
    const { scrollTop, scrollHeight, clientHeight } = this.content!;
    this.isAtBottom.set(-scrollTop < AT_BOTTOM_PX);
    if (this.isAtBottom() && this.boundFor === 'end') this.boundFor = null;
    this.setHeaderScrapeActive(scrollTop);
    const above = scrollHeight - clientHeight + scrollTop;
    if (above < MORE_WITHIN_PX && !this.conversation.isShort) this.prolongChat(MORE_LINES);
  }

  setHeaderScrapeActive(scrollTop: number): void {
    const isDown = scrollTop > this.lastTop;
    this.lastTop = scrollTop;
    if (!isDown) return;
    this.headerScrape.set(true);
    clearTimeout(this.scrapeTimer);
    this.scrapeTimer = setTimeout(() => this.headerScrape.set(false), SCRAPE_MS);
  }

  /** Who reads further up stays there, unless by `force`. `cap` makes the list short again. */
  scrollToBottom({ force = false, cap = false } = {}): void {
    if (!this.isAtBottom() && !force) return;
    this.boundFor = this.isAtBottom() ? null : 'end';
    this.content?.scrollTo({ top: 0, behavior: motion() });
    if (cap) this.doCapChat();
  }

  /** To where the conversation begins; a very long one goes there in several steps. */
  scrollToTop(): void {
    if (!this.conversation.isShort) this.prolongChat(MOST_LINES);
    this.boundFor = 'start';
    // The earlier lines are drawn by then.
    requestAnimationFrame(() => this.goToStart());
  }

  private goToStart(): void {
    this.content?.scrollTo({ top: -this.content.scrollHeight, behavior: motion() });
  }

  /** The newest lines are enough to begin with. */
  showNewest(): void {
    const { lineCount, isShort, unlisted } = this.conversation;
    unlisted.set(Math.max(0, lineCount() - (isShort ? SHORT_AT_FIRST : FIRST_LINES)));
  }

  prolongChat(count: number): void {
    this.conversation.unlisted.update(unlisted => Math.max(0, unlisted - count));
  }

  /** Takes early lines out of the list, as long as nobody looks at them. */
  doCapChat(): void {
    const { lineCount, isShort, unlisted } = this.conversation;
    const [kept, spare] = isShort ? [SHORT, 0] : [NEWEST_LINES, SPARE_LINES];
    const isLong = lineCount() - unlisted() > kept + spare;
    if (isLong && this.isAtBottom()) unlisted.set(lineCount() - kept);
  }

  /**
   * Something changes at the end of the list. Who looks at it sees the lines glide to their places; who reads further
   * above, or holds a finger on the list, keeps what is there, unless the change is their own (`goToEnd`).
   */
  glide(change: () => void, goToEnd = false): void {
    const { content, container } = this;
    const before = container?.offsetHeight ?? 0;
    const wasAtBottom = this.isAtBottom() || this.heldAt !== null;
    change();
    if (!content || !container) return;
    const moved = () => {
      const grown = container.offsetHeight - before;
      if (this.boundFor === 'end') return;
      if (!goToEnd && (!wasAtBottom || this.isHeld)) {
        if (!grown) return;
        content.scrollTop -= grown;
        if (wasAtBottom) this.heldAt = content.scrollTop;
        if (this.boundFor === 'start') this.goToStart();
        return;
      }
      // Close to the end is not there yet: the last line would stand under the large button.
      const way = grown - content.scrollTop;
      if (content.scrollTop) content.scrollTop = 0;
      if (!way || motion() !== 'smooth') return;
      const glide = [{ transform: `translateY(${way}px)` }, { transform: 'none' }];
      container.animate(glide, { duration: GLIDE_MS, easing: 'cubic-bezier(0.2, 0.7, 0.2, 1)' });
    };
    afterNextRender({ mixedReadWrite: moved }, { injector: this.injector });
  }

  private readonly release = () => {
    this.isHeld = false;
    const hasStayed = this.heldAt !== null && Math.abs(this.content!.scrollTop - this.heldAt) < AT_BOTTOM_PX;
    this.heldAt = null;
    if (hasStayed) this.scrollToBottom({ force: true });
  };
}

function motion(): ScrollBehavior {
  return wantsLessMotion() ? 'instant' : 'smooth';
}
