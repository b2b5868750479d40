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

interface CategoryCursor {
  /** Read and not yet shown, newest first. */
  buffer: SocialPost[];
  /** Further posts are older than this. */
  cursor: number;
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
  /** Released posts of the categories that are still to be shown, newest first. */
  private triggeredWaiting: SocialPost[] = [];

  async showCategories(categories: readonly string[], context: string, language: PostLanguage): Promise<void> {
    const ids = SOCIALS_CATEGORIES.filter(id => categories.includes(id));
    if (!ids.length || ids.length === SOCIALS_CATEGORIES.length) {
      if (this.socials.filter?.kind === 'cats') this.closeFilter();
      return;
    }
    const run = this.startFilter({ kind: 'cats', ids }, context, language);
    await this.known.readProgress();
    const now = Date.now();
    this.catState = new Map(ids.map(id => [id, { buffer: [], cursor: now, more: true }]));
    this.triggeredWaiting = this.triggeredHere()
      .filter(({ cat }) => cat && ids.includes(cat))
      .sort(newestFirst);
    await this.showNextPage(run);
  }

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
    if (run !== this.filterRun) return;
    this.socials.filtered = posts;
    this.finishFilter();
  }

  closeFilter(): void {
    this.clear(null);
    this.finishFilter();
  }

  private startFilter(filter: PostFilter, context: string, language: PostLanguage): number {
    this.clear(filter);
    this.socials.filteredLoading = true;
    this.filterContext = context;
    this.filterLanguage = language;
    this.events.publish('socialsDataChanged');
    return this.filterRun;
  }

  private finishFilter(): void {
    this.socials.filteredLoading = false;
    this.events.publish('socialsDataChanged');
  }

  private clear(filter: PostFilter | null): void {
    this.filterRun++;
    Object.assign(this.socials, { filter, filtered: [], filteredMore: false, hasFilterFailed: false });
    this.catState = new Map();
    this.triggeredWaiting = [];
  }

  private async showNextPage(run: number): Promise<void> {
    const page = await this.nextCategoryPage(run);
    if (run !== this.filterRun) return;
    this.socials.filtered = [...this.socials.filtered, ...page];
    this.finishFilter();
  }

  /** Merges the categories and what was released, newest first. */
  private async nextCategoryPage(run: number): Promise<SocialPost[]> {
    const page: SocialPost[] = [];
    const seen = new Set(this.socials.filtered.map(({ id }) => id));
    while (page.length < this.socials.limit) {
      const states = [...this.catState];
      const dry = states.filter(([, { buffer, more }]) => !buffer.length && more);
      if (dry.length) {
        await Promise.all(dry.map(([category, state]) => this.readCategory(category, state)));
        if (run !== this.filterRun) return [];
        continue;
      }
      const sources = [...states.map(([, { buffer }]) => buffer), this.triggeredWaiting].filter(({ length }) => length);
      if (!sources.length) break;
      const post = sources.reduce((newest, source) => (source[0].at > newest[0].at ? source : newest)).shift()!;
      if (!seen.has(post.id)) page.push(post);
      seen.add(post.id);
    }
    const isMoreRead = [...this.catState.values()].some(({ buffer, more }) => more || buffer.length);
    this.socials.filteredMore = isMoreRead || this.triggeredWaiting.length > 0;
    return page;
  }

  private async readCategory(category: string, state: CategoryCursor): Promise<void> {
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
      state.more = found.length === limit;
      if (!found.length) return;
      state.cursor = found.at(-1)!.data.at;
      state.buffer.push(...this.known.usable(found, path));
      state.buffer.sort(newestFirst);
    } catch (error) {
      state.more = false;
      this.fail('[SOCIALS] category read failed:', error, category);
    }
  }

  private async readThread(thread: string): Promise<SocialPost[]> {
    const path = this.filterPath();
    let posts: SocialPost[];
    try {
      const found = await this.documents.list<PostDocument>(path, {
        where: [['thr', '==', thread]],
        limit: THREAD_MAX,
      });
      posts = this.known.usable(found, path);
    } catch (error) {
      this.fail('[SOCIALS] thread read failed:', error);
      return [];
    }
    const ids = new Set(posts.map(({ id }) => id));
    const released = this.triggeredHere().filter(({ id, thr }) => thr === thread && !ids.has(id));
    return [...posts, ...released].sort((a, b) => a.at - b.at);
  }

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
    const isHere = this.filterContext === KESTRINE.context && triggeredLanguage === this.filterLanguage;
    return isHere ? [...triggeredPosts.values()] : [];
  }
}

function newestFirst(a: SocialPost, b: SocialPost): number {
  return b.at - a.at;
}
