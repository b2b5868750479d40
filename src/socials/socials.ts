/**
 * The town's social network: its feed, what stories release into it, its filters and reactions. It comes up with the
 * app, so the work lies in files that are fetched when a screen or a story needs them.
 */
import { inject, Injectable } from '@angular/core';
import { KESTRINE } from '../engine/story-worlds';
import { LocalizationService } from '../localization/localization';
import { methodsOnDemand } from '../platform/later';
import { liveFields } from '../platform/live-fields';
import { PostFilter, Reaction, resolveLanguage, SocialPost } from './posts';

export type { SocialPost } from './posts';

const START = {
  /** Newest first. */
  posts: [] as readonly SocialPost[],
  /** Older posts may exist. */
  hasMoreBefore: true,
  /** What is loaded stays when more cannot be read. */
  feedState: 'loading' as 'loading' | 'ready' | 'failed',
  currentLoadedContext: null as string | null,
  currentLoadedLanguage: null as string | null,

  /** While it is set, `filtered` stands in place of the feed. */
  filter: null as PostFilter | null,
  filtered: [] as readonly SocialPost[],
  filteredMore: false,
  filteredLoading: false,
  hasFilterFailed: false,
};

const feed = () => import('./feed').then(m => m.SocialsFeed);
const filters = () => import('./filters').then(m => m.SocialsFilters);
const counters = () => import('./counters').then(m => m.PostCounters);
const mocks = () => import('./screenshot-posts').then(m => m.ScreenshotPosts);

@Injectable({ providedIn: 'root' })
export class SocialsService extends liveFields(START) {
  private readonly localization = inject(LocalizationService);

  /** How many posts come at a time. */
  readonly limit = 7;

  private readonly inFeed = methodsOnDemand(feed);
  private readonly load = this.inFeed('load');
  private readonly release = this.inFeed('trigger');
  private readonly fetch = this.inFeed('fetchPost');
  private readonly fetchNewest = this.inFeed('fetchNewest');

  private readonly inFilters = methodsOnDemand(filters);
  private readonly filterCategories = this.inFilters('showCategories');
  private readonly filterThread = this.inFilters('openThread');

  private readonly react = methodsOnDemand(counters)('give');
  private readonly mock = methodsOnDemand(mocks);

  readonly loadOlderPosts = this.inFeed('loadOlder');

  /** Without a context it is the town's own feed, without a language that of the app. */
  loadPosts(older = false, context = KESTRINE.context, language?: string): Promise<void> {
    return older ? this.loadOlderPosts() : this.load(context, this.resolveLanguage(language));
  }

  fetchPost(postId: string, context = KESTRINE.context, language?: string): Promise<SocialPost | null> {
    return this.fetch(postId, context, this.resolveLanguage(language));
  }

  /** Of the town's own feed, also before the feed was opened; nothing when it cannot be read. */
  newestPost(): Promise<SocialPost | null> {
    return this.fetchNewest(this.resolveLanguage());
  }

  /** A story has released a post. Answers it when there is one to show. */
  trigger(postId: string, at: number): Promise<SocialPost | null> {
    return this.release(postId, at, this.resolveLanguage());
  }

  showCategories(categories: readonly string[], context = KESTRINE.context, language?: string): Promise<void> {
    return this.filterCategories(categories, context, this.resolveLanguage(language));
  }

  openThread(thread: string, name: string, context = KESTRINE.context, language?: string): Promise<void> {
    return this.filterThread(thread, name, context, this.resolveLanguage(language));
  }

  readonly loadMoreFiltered = this.inFilters('loadMoreFiltered');
  readonly closeFilter = this.inFilters('closeFilter');

  give = (post: SocialPost, reaction: Reaction) => this.react(post, reaction);
  giveHeart = (post: SocialPost) => this.give(post, 'heart');
  giveThumb = (post: SocialPost) => this.give(post, 'thumb');
  giveClap = (post: SocialPost) => this.give(post, 'clap');
  giveShock = (post: SocialPost) => this.give(post, 'shock');

  readonly mockKestrinePost = this.mock('mockKestrinePost');
  readonly mockKestrineUnknownPost = this.mock('mockKestrineUnknownPost');

  resolveLanguage(language = this.localization.lang) {
    return resolveLanguage(language);
  }
}
