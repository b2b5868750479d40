/** The feed of one story world: follows its newest posts, pages back into older ones, and holds what is still to come. */
import { effect, inject, Injectable, untracked } from '@angular/core';
import { KESTRINE } from '../engine/story-worlds';
import { Change, CollectionPath, DocumentError, Documents, Found, isPathSegment, Stop } from '../platform/documents';
import { EventsService } from '../platform/events';
import { PostCounters } from './counters';
import { KnownPosts, postsPath } from './known-posts';
import { isUsable, PostDocument, PostLanguage, SocialPost } from './posts';
import { ReleasedPosts } from './released-posts';
import { SocialsService } from './socials';
import { TownNews } from './town-news';

/** Of a page of seven. */
const LEAST_SHOWN = 4;

/**
 * An id with its document. `data.at` orders the feed, and a whole entry serves as the cursor for
 * the next older page.
 */
type Written = Found<PostDocument>;

/**
 * Everything that arrives, from the watched window or from paging, goes into `read`; `arrange`
 * then derives from it the list in `SocialsService` that is shown. So a post that may not be shown
 * yet is not lost and appears once the progress allows it. `load` has to come first, as it sets
 * the path without which nothing is paged or arranged.
 */
@Injectable({ providedIn: 'root' })
export class SocialsFeed {
  private readonly documents = inject(Documents);
  private readonly events = inject(EventsService);
  private readonly news = inject(TownNews);
  private readonly socials = inject(SocialsService);
  private readonly released = inject(ReleasedPosts);
  private readonly known = inject(KnownPosts);
  private readonly counters = inject(PostCounters);

  /** All that was read, also what may not be shown yet. */
  private readonly read = new Map<string, Written>();
  /** Nobody comes by once more when the player returns from another world. */
  private readonly greeted = new WeakSet<SocialPost>();
  /**
   * Also tells whether an answer is still wanted: after waiting, methods compare it with the path
   * they began with and give up if another feed was loaded meanwhile.
   */
  private path: CollectionPath | null = null;
  /**
   * Ends the watching. It is null while nothing is watched, which lets `load` start again after a
   * failure.
   */
  private sync_posts: Stop | null = null;

  constructor() {
    // Who has come further finds more.
    effect(() => {
      // Read only so that the effect depends on it. The arranging is untracked, or whatever it
      // reads would set off the effect as well.
      void this.known.progress;
      untracked(() => this.read.size && this.arrange());
    });
  }

  async load(context: string, language: PostLanguage): Promise<void> {
    const { socials } = this;
    const isSame = socials.currentLoadedContext === context && socials.currentLoadedLanguage === language;
    // Being the same feed is not enough: it must also be watched and have posts, otherwise it is
    // loaded again.
    if (isSame && this.sync_posts && socials.posts.length) return;
    // When the same feed is loaded again, what was read stays and remains visible meanwhile.
    if (!isSame) {
      this.read.clear();
      socials.posts = [];
    }
    socials.currentLoadedContext = context;
    socials.currentLoadedLanguage = language;
    socials.hasMoreBefore = false;
    // `hear` recognises the first answer by this state, so it has to be set before the watching
    // starts.
    socials.feedState = 'loading';
    this.sync_posts?.();
    this.sync_posts = null;

    // Set before the wait, so that of two loads in quick succession only the later one goes on to
    // watch.
    const path = (this.path = postsPath(context, language));
    await this.known.readProgress();
    if (this.path !== path) return;
    this.sync_posts = this.documents.watchList<PostDocument>(
      path,
      { where: [['at', '<', Date.now()]], orderBy: 'at', descending: true, limit: socials.limit },
      (found, changes) => void this.hear(path, found, changes),
      error => this.fail(path, error),
    );
    if (context === KESTRINE.context) void this.findReleased(language);
  }

  async loadOlder(): Promise<void> {
    const { path, socials } = this;
    if (!path || !this.read.size) return;
    try {
      let page: Written[];
      do {
        // Found anew in each round, since `read` has grown by the last page. Otherwise the loop
        // would fetch the same page over and over.
        const last = this.inOrder().at(-1);
        page = await this.documents.list<PostDocument>(path, {
          orderBy: 'at',
          descending: true,
          limit: socials.limit,
          startAfter: last,
        });
        if (this.path !== path) return;
        for (const post of page) this.read.set(post.id, post);
        // A page that is not full is the last one. With pages of seven, three that may be shown
        // make the loop read on, and four end it.
        socials.hasMoreBefore = page.length === socials.limit;
      } while (socials.hasMoreBefore && this.isThin(page));
      socials.feedState = 'ready';
    } catch (error) {
      if (!(error instanceof DocumentError)) throw error;
      console.error('Error loading older posts:', error);
      // What was read before the failure is kept and still arranged below.
      if (this.path === path) socials.feedState = 'failed';
    }
    this.arrange();
  }

  async fetchPost(postId: string, context: string, language: PostLanguage): Promise<SocialPost | null> {
    const loaded = this.socials.posts.find(({ id }) => id === postId);
    // One condition for two cases: a loaded post is returned as the same object, and an id that
    // cannot be part of a path gives null without a request.
    if (loaded || !isPathSegment(postId)) return loaded ?? null;
    const path = postsPath(context, language);
    const data = await this.documents.get<PostDocument>([...path, postId]).catch(() => null);
    // A post that is not active or lies in the future counts as not found, as does a failed read.
    return data?.act && data.at <= Date.now() ? { ...data, id: postId } : null;
  }

  async fetchNewest(language: PostLanguage): Promise<SocialPost | null> {
    const path = postsPath(KESTRINE.context, language);
    const [post] = await this.documents
      .list<PostDocument>(path, { where: [['at', '<', Date.now()]], orderBy: 'at', descending: true, limit: 1 })
      .catch(() => []);
    return post ? { ...post.data, id: post.id } : null;
  }

  /** A story has released one. */
  async trigger(postId: string, at: number, language: PostLanguage): Promise<SocialPost | null> {
    const post = await this.released.release(postId, at, language);
    // The released post is returned in any case; the feed is only arranged anew if it is in that
    // language.
    if (post && this.socials.currentLoadedLanguage === language) this.tell();
    return post;
  }

  private async findReleased(language: PostLanguage): Promise<void> {
    await this.released.refresh(language);
    if (this.socials.currentLoadedLanguage === language) this.tell();
  }

  private async hear(
    path: CollectionPath,
    found: readonly Written[],
    changes: readonly Change<PostDocument>[],
  ): Promise<void> {
    if (this.path !== path) return;
    const { socials } = this;
    const isFirst = socials.feedState === 'loading';
    const before = socials.posts;
    // Take a full window whose last post has the time 100: a removed one of time 90 was pushed out
    // and stays, one of time 150 is gone. If the window is not full, every removal counts, and an
    // empty `found` is not asked for its last post.
    for (const { type, id, data } of changes) {
      if (type !== 'removed') this.read.set(id, { id, data });
      // Newer posts push the last one out of the window that is watched; only what is missing inside it has gone.
      else if (found.length < socials.limit || data.at > found.at(-1)!.data.at) this.read.delete(id);
    }
    // Only the first answer may decide this. Later ones show the newest posts again and know
    // nothing of how far paging has come.
    if (isFirst) socials.hasMoreBefore = found.length === socials.limit;
    // `loadOlder` sets the state itself, to ready or failed, so it is not touched here afterwards.
    if (isFirst && socials.hasMoreBefore && this.isThin(found)) await this.loadOlder();
    else socials.feedState = 'ready';
    if (this.path !== path) return;
    this.tell();
    const [newest] = socials.posts;
    if (!newest) return;
    for (const post of socials.posts) {
      // A change to the post that was on top counts again, even if it was greeted before. Posts
      // that came by paging are not among the changes and are passed over.
      const isNews = post.id === before[0]?.id || !this.greeted.has(post);
      if (!isNews || !changes.some(({ id }) => id === post.id)) continue;
      this.greeted.add(post);
      // The welcome goes to the newest post, whichever one changed. Three new posts at once give
      // it three welcomes, thus 30 on each total.
      this.counters.welcome(newest);
    }
    void this.news.know(newest.id);
  }

  private fail(path: CollectionPath, error: DocumentError): void {
    if (this.path !== path) return;
    console.error('[SOCIALS] onSnapshot ERROR for path:', path.join('/'), error.code, error.message);
    // Clearing the stop function lets the next `load` of the same feed through. The posts already
    // shown stay.
    this.sync_posts?.();
    this.sync_posts = null;
    this.socials.feedState = 'failed';
    this.events.publish('socialsDataChanged');
  }

  private tell(): void {
    this.arrange();
    this.events.publish('socialsDataChanged');
  }

  /** Puts what may be shown into the order of its time. */
  private arrange(): void {
    const { socials, path } = this;
    if (!path) return;
    const posts = this.known.usable(this.inOrder(), path);
    // Compares the objects themselves. If nothing has changed, the old array stays in place and
    // whoever holds it sees no new one.
    const isSame = posts.length === socials.posts.length && posts.every((post, place) => post === socials.posts[place]);
    const released = this.releasedAmong(posts);
    if (released.length) socials.posts = [...posts, ...released].sort((a, b) => b.at - a.at);
    else if (!isSame) socials.posts = posts;
  }

  /** Those that are older than what was read wait until paging has come to their time. */
  private releasedAmong(posts: readonly SocialPost[]): SocialPost[] {
    const { socials, released } = this;
    const isHere =
      socials.currentLoadedContext === KESTRINE.context && socials.currentLoadedLanguage === released.triggeredLanguage;
    if (!isHere || !posts.length) return [];
    // If the oldest post read has the time 100 and more lie before it, a released one of time 90
    // waits and one of time 120 is shown. Once the end is reached, all may come.
    const end = socials.hasMoreBefore ? this.inOrder().at(-1)!.data.at : -Infinity;
    // A released post that is also in the feed would otherwise stand there twice.
    const ids = new Set(posts.map(({ id }) => id));
    return [...released.triggeredPosts.values()].filter(({ id, at }) => at >= end && !ids.has(id));
  }

  /**
   * Newest first. Paging and the limit for released posts rely on the last entry being the oldest.
   */
  private inOrder(): Written[] {
    return [...this.read.values()].sort((a, b) => b.data.at - a.data.at);
  }

  /** Where hardly anything may be shown yet, the player would have asked in vain. */
  private isThin(page: readonly Written[]): boolean {
    return page.filter(post => this.isShown(post)).length < LEAST_SHOWN;
  }

  private isShown(post: Written | undefined): boolean {
    // The time is taken at each call, so the same post can pass later without having been read
    // again.
    return !!post && isUsable(post.data, this.known.progress, Date.now());
  }
}
