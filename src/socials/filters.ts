/** Narrows the feed to some categories, newest first, or to one thread, as it was told. */
import { inject, Injectable } from '@angular/core';
import { KESTRINE } from '../engine/story-worlds';
import { CollectionPath, DocumentError, Documents } from '../platform/documents';
import { EventsService } from '../platform/events';
import { KnownPosts, postsPath } from './known-posts';
import { categoryKey, PostDocument, PostFilter, PostLanguage, SOCIALS_CATEGORIES, SocialPost } from './posts';
import { ReleasedPosts } from './released-posts';
import { SocialsService } from './socials';

/** A thread is read whole. */
const THREAD_MAX = 60;

/**
 * Stands for one chosen category while several are merged: `buffer` holds what the merge can take
 * from, `cursor` tells where the next read of that category begins.
 */
interface CategoryCursor {
  /** Read and not yet shown, newest first. */
  buffer: SocialPost[];
  /** Further posts are older than this. */
  cursor: number;
  /**
   * Starts as true so that the first read takes place, and turns false once an answer is shorter
   * than the limit.
   */
  more: boolean;
}

@Injectable({ providedIn: 'root' })
export class SocialsFilters {
  private readonly documents = inject(Documents);
  private readonly events = inject(EventsService);
  private readonly socials = inject(SocialsService);
  private readonly released = inject(ReleasedPosts);
  private readonly known = inject(KnownPosts);

  /** What is read for an earlier filter is dropped when it comes. */
  private filterRun = 0;
  private filterContext: string = KESTRINE.context;
  private filterLanguage: PostLanguage = 'EN';
  private catState = new Map<string, CategoryCursor>();
  /** Without what stories have released. */
  private read: readonly SocialPost[] = [];

  constructor() {
    // What stories have released is found while a filter is open, too.
    this.events.subscribe('socialsDataChanged', () => this.arrange());
  }

  /**
   * Choosing none or all of the categories counts as no filter. That closes an open category
   * filter but leaves an open thread alone.
   */
  async showCategories(categories: readonly string[], context: string, language: PostLanguage): Promise<void> {
    // Filtering the full list keeps its order and drops unknown or repeated ids, so the length can
    // be compared with that of the full list.
    const ids = SOCIALS_CATEGORIES.filter(id => categories.includes(id));
    if (!ids.length || ids.length === SOCIALS_CATEGORIES.length) {
      if (this.socials.filter?.kind === 'cats') this.closeFilter();
      return;
    }
    const run = this.startFilter({ kind: 'cats', ids }, context, language);
    // `usable` judges posts by the player's progress, so this has to come before the first read.
    await this.known.readProgress();
    const now = Date.now();
    this.catState = new Map(ids.map(id => [id, { buffer: [], cursor: now, more: true }]));
    await this.showNextPage(run);
  }

  /**
   * The loading flag is set before anything is awaited, so a second call in the meantime returns
   * at once. The run number stays the same, because this continues the open filter.
   */
  async loadMoreFiltered(): Promise<void> {
    const { socials } = this;
    if (socials.filter?.kind !== 'cats' || !socials.filteredMore || socials.filteredLoading) return;
    socials.filteredLoading = true;
    await this.showNextPage(this.filterRun);
  }

  async openThread(thread: string, name: string, context: string, language: PostLanguage): Promise<void> {
    if (!thread) return;
    const run = this.startFilter({ kind: 'thr', ids: [thread], name }, context, language);
    await this.known.readProgress();
    const posts = await this.readThread(thread);
    // Another filter was opened, or this one closed, while the thread was being read, so these
    // posts no longer belong on the screen.
    if (run !== this.filterRun) return;
    this.read = posts;
    this.finishFilter();
  }

  /**
   * Clearing also raises the run number, so a page still on its way is dropped when it arrives.
   */
  closeFilter(): void {
    this.clear(null);
    this.finishFilter();
  }

  private startFilter(filter: PostFilter, context: string, language: PostLanguage): number {
    this.clear(filter);
    this.socials.filteredLoading = true;
    this.filterContext = context;
    this.filterLanguage = language;
    // Loading is already true here, so `arrange` returns early and the list stays empty until
    // `finishFilter`.
    this.events.publish('socialsDataChanged');
    return this.filterRun;
  }

  private finishFilter(): void {
    // This must come before the event, or `arrange` would take the filter as still loading and
    // show nothing.
    this.socials.filteredLoading = false;
    this.events.publish('socialsDataChanged');
  }

  private clear(filter: PostFilter | null): void {
    this.filterRun++;
    Object.assign(this.socials, { filter, filtered: [], filteredMore: false, hasFilterFailed: false });
    this.catState = new Map();
    this.read = [];
  }

  private async showNextPage(run: number): Promise<void> {
    const page = await this.nextCategoryPage(run);
    if (run !== this.filterRun) return;
    this.read = [...this.read, ...page];
    this.finishFilter();
  }

  /** Puts what stories have released among what was read. What is older waits until paging has come to its time. */
  private arrange(): void {
    const { filter, filteredMore, filteredLoading } = this.socials;
    if (!filter || filteredLoading) return;
    const isThread = filter.kind === 'thr';
    // While more can be read, the oldest post read sets the limit: if that is at 500, a released
    // post at 600 is shown and one at 450 waits. With nothing read yet, all wait. With nothing
    // more to read, as in a thread, all may come in.
    const end = filteredMore ? (this.read.at(-1)?.at ?? Infinity) : -Infinity;
    const ids = new Set(this.read.map(({ id }) => id));
    const released = this.triggeredHere().filter(
      ({ id, at, thr, cat }) => at >= end && !ids.has(id) && filter.ids.includes((isThread ? thr : cat) ?? ''),
    );
    this.socials.filtered = [...this.read, ...released].sort(isThread ? oldestFirst : newestFirst);
  }

  /** Merges the categories, newest first. */
  private async nextCategoryPage(run: number): Promise<SocialPost[]> {
    const page: SocialPost[] = [];
    const seen = new Set(this.read.map(({ id }) => id));
    while (page.length < this.socials.limit) {
      const states = [...this.catState];
      // A category with an empty buffer may still hold the newest post of all, so it is read again
      // before any post is picked.
      const dry = states.filter(([, { buffer, more }]) => !buffer.length && more);
      if (dry.length) {
        const areRead = await Promise.all(dry.map(([category, state]) => this.readCategory(category, state)));
        if (run !== this.filterRun) return [];
        // The next try goes on from here.
        if (areRead.includes(false)) break;
        continue;
      }
      const sources = states.map(([, { buffer }]) => buffer).filter(({ length }) => length);
      if (!sources.length) break;
      // Each buffer has its newest post in front, so comparing the fronts is enough. With buffers
      // at 90, 70 and at 80, the page gets 90, 80, 70. On a tie the category listed earlier goes
      // first.
      const post = sources.reduce((newest, source) => (source[0].at > newest[0].at ? source : newest)).shift()!;
      if (!seen.has(post.id)) page.push(post);
      seen.add(post.id);
    }
    // After a failed read the category still has `more` set, so the player can ask for the next
    // page again.
    this.socials.filteredMore = [...this.catState.values()].some(({ buffer, more }) => more || buffer.length);
    return page;
  }

  /** Answers whether there was an answer. */
  private async readCategory(category: string, state: CategoryCursor): Promise<boolean> {
    const { limit } = this.socials;
    const path = this.filterPath();
    try {
      const found = await this.documents.list<PostDocument>(path, {
        where: [
          ['cata', '>=', `${category}_`],
          ['cata', '<', categoryKey(category, state.cursor)],
        ],
        orderBy: 'cata',
        descending: true,
        limit,
      });
      // A full answer suggests there is more. If it was exactly the last of them, the next read
      // comes back empty and ends the category.
      state.more = found.length === limit;
      if (!found.length) return true;
      // Taken from all that was found, not only from the usable posts. Otherwise an answer without
      // a usable post would leave the cursor in place, and the same read would repeat without end.
      state.cursor = found.at(-1)!.data.at;
      state.buffer.push(...this.known.usable(found, path));
      state.buffer.sort(newestFirst);
      return true;
    } catch (error) {
      this.fail('[SOCIALS] category read failed:', error, category);
      return false;
    }
  }

  private async readThread(thread: string): Promise<SocialPost[]> {
    const path = this.filterPath();
    try {
      // No order is asked for, since `arrange` sorts a thread by time.
      const found = await this.documents.list<PostDocument>(path, {
        where: [['thr', '==', thread]],
        limit: THREAD_MAX,
      });
      return this.known.usable(found, path);
    } catch (error) {
      this.fail('[SOCIALS] thread read failed:', error);
      return [];
    }
  }

  /**
   * Only errors of the document store are turned into a flag for the screen. Anything else is
   * thrown on to the caller.
   */
  private fail(message: string, error: unknown, ...about: string[]): void {
    if (!(error instanceof DocumentError)) throw error;
    console.error(message, ...about, error);
    this.socials.hasFilterFailed = true;
  }

  private filterPath(): CollectionPath {
    return postsPath(this.filterContext, this.filterLanguage);
  }

  private triggeredHere(): SocialPost[] {
    const { triggeredPosts, triggeredLanguage } = this.released;
    // Released posts join only when the filter is on this one story world and in the language they
    // were released in.
    const isHere = this.filterContext === KESTRINE.context && triggeredLanguage === this.filterLanguage;
    return isHere ? [...triggeredPosts.values()] : [];
  }
}

function newestFirst(a: SocialPost, b: SocialPost): number {
  return b.at - a.at;
}

function oldestFirst(a: SocialPost, b: SocialPost): number {
  return a.at - b.at;
}
