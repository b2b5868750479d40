/**
 * Moves the list of lines, so that nobody loses their place: who writes at the end stays there, whatever comes, and who
 * reads further above keeps what they see.
 */
import { afterNextRender, inject, Injectable, Injector } from '@angular/core';
import { wantsLessMotion } from '../../../kit/canvas';

const AT_END_PX = 80;
const BELOW_TOP_PX = 100;
const GLIDE_MS = 180;
const RESTS_AFTER_MS = 100;

@Injectable()
export class ListScroll {
  private readonly injector = inject(Injector);
  private list: HTMLElement | null = null;
  private lines: HTMLElement | null = null;
  private isAtEnd = true;
  /** On its way to the end, from further above. */
  private isComing = false;
  private lastTop = 0;
  private lastHeight = 0;
  private anchor: { line: HTMLElement; top: number } | null = null;
  private resting: ReturnType<typeof setTimeout> | undefined;

  /** Answers how to let go of it. */
  attach(list: HTMLElement, lines: HTMLElement): () => void {
    this.list = list;
    this.lines = lines;
    const sizes = new ResizeObserver(() => this.settle());
    sizes.observe(list);
    sizes.observe(lines);
    const scrolled = () => this.logScroll();
    list.addEventListener('scroll', scrolled, { passive: true });
    return () => {
      sizes.disconnect();
      list.removeEventListener('scroll', scrolled);
      clearTimeout(this.resting);
      this.list = this.lines = null;
    };
  }

  scrollToTop(): void {
    this.isAtEnd = false;
    this.glideTo(0);
  }

  /** Only who is there already, unless it is their own line. */
  scrollToBottom(force = false): void {
    if (!this.list || (!this.isAtEnd && !force)) return;
    this.isComing = !this.isNearEnd();
    this.isAtEnd = true;
    this.glideTo(this.list.scrollHeight);
  }

  /** To a line, as soon as it stands. */
  scrollToPathStep(id: string): void {
    afterNextRender(
      () => {
        const line = this.find(id);
        if (!line) return;
        this.isAtEnd = false;
        this.glideTo(line.offsetTop - BELOW_TOP_PX);
      },
      { injector: this.injector },
    );
  }

  /** Moves as little as it takes to see the line. */
  reveal(id: string): void {
    const { list } = this;
    const line = this.find(id);
    if (!list || !line) return;
    const above = list.scrollTop - line.offsetTop;
    const below = line.offsetTop + line.offsetHeight - list.scrollTop - list.clientHeight;
    if (above > 0) this.glideTo(line.offsetTop);
    else if (below > 0) this.glideTo(list.scrollTop + below);
  }

  /** What follows is about to change: the line stays where it is. */
  hold(id: string): void {
    const line = this.find(id);
    if (!line) return;
    this.isAtEnd = false;
    this.anchor = { line, top: line.offsetTop };
  }

  private find(id: string): HTMLElement | null {
    return this.lines?.querySelector<HTMLElement>(`[id="${CSS.escape(id)}"]`) ?? null;
  }

  private glideTo(top: number): void {
    this.list?.scrollTo({ top, behavior: wantsLessMotion() ? 'instant' : 'smooth' });
  }

  private logScroll(): void {
    const { scrollTop } = this.list!;
    if (this.isNearEnd()) {
      this.isAtEnd = true;
      this.isComing = false;
    } else if (scrollTop < this.lastTop) {
      this.isAtEnd = false;
    }
    this.lastTop = scrollTop;
    clearTimeout(this.resting);
    this.resting = setTimeout(() => this.remember(), RESTS_AFTER_MS);
  }

  private isNearEnd(): boolean {
    const { scrollTop, scrollHeight, clientHeight } = this.list!;
    return scrollHeight - clientHeight - scrollTop <= AT_END_PX;
  }

  /** Lines, or the room for them, have changed. It is not yet painted. */
  private settle(): void {
    const { list, lines, anchor } = this;
    if (!list || !lines) return;
    const grown = lines.offsetHeight - this.lastHeight;
    this.lastHeight = lines.offsetHeight;
    if (this.isAtEnd && this.isComing) {
      this.glideTo(list.scrollHeight);
    } else if (this.isAtEnd) {
      const before = list.scrollTop;
      list.scrollTop = list.scrollHeight;
      if (grown > 0 && grown < list.clientHeight / 2) this.glideIn(Math.min(grown, list.scrollTop - before));
    } else if (anchor?.line.isConnected) {
      list.scrollTop += anchor.line.offsetTop - anchor.top;
    }
    this.isAtEnd ||= this.isNearEnd();
    this.remember();
  }

  private glideIn(distance: number): void {
    if (distance <= 0 || wantsLessMotion()) return;
    this.lines!.animate([{ transform: `translateY(${distance}px)` }, { transform: 'none' }], {
      duration: GLIDE_MS,
      easing: 'cubic-bezier(0.2, 0.8, 0.3, 1)',
    });
  }

  /** The first line in sight holds the list when something changes above it. */
  private remember(): void {
    if (!this.list || this.isAtEnd) return void (this.anchor = null);
    const { scrollTop } = this.list;
    const lines = this.lines!.children as HTMLCollectionOf<HTMLElement>;
    let [first, last] = [0, lines.length - 1];
    while (first < last) {
      const middle = (first + last) >> 1;
      if (lines[middle].offsetTop + lines[middle].offsetHeight > scrollTop) last = middle;
      else first = middle + 1;
    }
    const line = lines.item(first);
    this.anchor = line && { line, top: line.offsetTop };
  }
}
