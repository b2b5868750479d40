/** Counts the posts that are newer than the player's last visit, not yet seen, and still below the screen. */
import { inject, Injectable, signal } from '@angular/core';
import { isPostSeen } from '../parts/seen';
import { SocialsService } from '../socials';

const LAST_VISIT = 'socials_feed_visit';
/** A card counts as reached when so much of it is in sight. */
const IN_SIGHT_PX = 48;
const GAP_PX = 14;
const BELOW_HEADER_PX = 12;
const SCROLL_MS = 520;
const LOOK_EVERY_MS = 150;

/** For one page. */
@Injectable()
export class NewBelow {
  private readonly socials = inject(SocialsService);

  readonly count = signal(0);
  /** Above the window's lower edge, in pixels. */
  readonly bottom = signal(GAP_PX);

  /** Never, when it is the first visit: then all is new. */
  private readonly newSince = readVisit() || Infinity;
  private looking?: ReturnType<typeof setTimeout>;
  private page: Element | null = null;

  constructor() {
    this.storeVisit();
  }

  storeVisit(): void {
    try {
      localStorage.setItem(LAST_VISIT, String(Date.now()));
    } catch {
      // Then the next visit counts from an earlier one.
    }
  }

  /** While no page is told, there is nothing below. */
  follow(page: Element | null): void {
    this.page = page;
    this.check();
  }

  /** However often it is asked, it looks a few times a second: a feed of hundreds takes a moment. */
  check(): void {
    this.looking ??= setTimeout(() => {
      this.looking = undefined;
      const { length } = this.newCardsBelow();
      this.count.set(length);
      if (length) this.bottom.set(Math.round(window.innerHeight - fold() + GAP_PX));
    }, LOOK_EVERY_MS);
  }

  async go(): Promise<void> {
    const [card] = this.newCardsBelow();
    const content = this.page?.querySelector('ion-content');
    if (!card || !content) return this.count.set(0);
    const area = await content.getScrollElement();
    const covered = this.page?.querySelector('ion-header')?.getBoundingClientRect().bottom ?? 0;
    const target = area.scrollTop + card.getBoundingClientRect().top - covered - BELOW_HEADER_PX;
    await content.scrollToPoint(undefined, Math.max(0, target), SCROLL_MS);
  }

  /** The topmost first. */
  private newCardsBelow(): Element[] {
    if (!this.page || this.socials.filter) return [];
    const news = this.socials.posts.filter(({ id, at }) => at > this.newSince && !isPostSeen(id));
    if (!news.length) return [];
    const ids = new Set(news.map(({ id }) => id));
    const end = fold() - IN_SIGHT_PX;
    const cards = [...this.page.querySelectorAll<HTMLElement>('[data-post]')]
      .filter(({ dataset }) => ids.has(dataset['post']!))
      // The browser need not lay out what is inside a card to tell where the card is.
      .map(({ parentElement }) => parentElement!);
    const first = cards.findIndex(card => card.getBoundingClientRect().top > end);
    return first < 0 ? [] : cards.slice(first);
  }
}

/** Where the dock begins, or else the window ends. */
function fold(): number {
  const top = document.querySelector('.homescreen-overlay-content')?.getBoundingClientRect().top ?? 0;
  return top > 0 && top < window.innerHeight ? top : window.innerHeight;
}

function readVisit(): number {
  try {
    return Number(localStorage.getItem(LAST_VISIT)) || 0;
  } catch {
    return 0;
  }
}
