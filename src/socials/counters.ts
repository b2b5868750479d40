/** What the town thinks of a post: the reactions under it, which players give and take back. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { DocumentError, Documents } from '../platform/documents';
import { EventsService } from '../platform/events';
import { Functions } from '../platform/functions';
import { watchScrolling } from '../platform/still';
import { PostReactionCounts, Reaction, REACTIONS, SocialPost } from './posts';

const NONE: PostReactionCounts = { h: 0, t: 0, c: 0, s: 0 };
const KINDS = Object.values(REACTIONS);

/** What a post gains by being the newest. */
const BONUS = 10;
const CLIMBS_WITHIN_MS = 1_000;

const countersOf = (postId: string) => ['socials', 'posts', 'interactions', postId];

@Injectable({ providedIn: 'root' })
export class PostCounters {
  private readonly documents = inject(Documents);
  private readonly functions = inject(Functions);
  private readonly events = inject(EventsService);

  /** As they were first read in this run. */
  private readonly interactions = new Map<string, PostReactionCounts>();
  private isScrolled = false;

  constructor() {
    inject(DestroyRef).onDestroy(watchScrolling(isScrolled => (this.isScrolled = isScrolled)));
  }

  /** Adds what is stored; until then the post has no numbers. */
  async applyInteractions(post: SocialPost): Promise<void> {
    const counts = await this.read(post.id);
    for (const { total, shown, stored } of KINDS) {
      // The player, or a welcome, may have been faster.
      post[total] = (post[total] ?? 0) + (counts[stored] || 0);
      post[shown] = (post[shown] ?? 0) + (counts[stored] || 0);
    }
  }

  /** People come by at once, one after the other. */
  welcome(post: SocialPost): void {
    for (const { total } of KINDS) post[total] = (post[total] ?? 0) + BONUS;
    this.increaseInteractions(post);
  }

  /** Lets the shown numbers climb to the totals. They rest while one scrolls: each step would have the screen laid out. */
  increaseInteractions(post: SocialPost): void {
    const { total, shown } = KINDS[Math.floor(Math.random() * KINDS.length)];
    if (!this.isScrolled && (post[shown] ?? 0) < (post[total] ?? 0)) post[shown] = (post[shown] ?? 0) + 1;
    if (KINDS.every(kind => (post[kind.shown] ?? 0) >= (post[kind.total] ?? 0))) return;
    setTimeout(() => this.increaseInteractions(post), Math.floor(Math.random() * CLIMBS_WITHIN_MS));
  }

  /** Another tap takes it back, though not from what is stored. */
  async give(post: SocialPost, reaction: Reaction): Promise<void> {
    const { total, shown, mark, stored } = REACTIONS[reaction];
    const by = post[mark] ? -1 : 1;
    post[total] = (post[total] ?? 0) + by;
    post[shown] = (post[shown] ?? 0) + by;
    post[mark] = by > 0;
    if (by < 0) return;
    this.events.publish('reputation', { source: 'reaction', id: post.id });
    try {
      await this.functions.call('react', { post: post.id, reaction: stored });
    } catch (error) {
      // The player has reacted all the same.
      if (!(error instanceof DocumentError)) throw error;
    }
  }

  private async read(postId: string): Promise<PostReactionCounts> {
    const known = this.interactions.get(postId);
    if (known) return known;
    const counts = await this.documents.get<PostReactionCounts>(countersOf(postId)).catch(() => null);
    if (counts) this.interactions.set(postId, counts);
    return counts ?? NONE;
  }
}
