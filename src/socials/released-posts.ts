/** Posts that the player's own stories have released. They stay in the feed for good, at the time of their release. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../shell/variables/varias';
import { Documents, isPathSegment } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { liveRecord } from '../platform/live-record';
import { FEATURES } from '../shell/features';
import { PostCounters } from './counters';
import { readable } from './known-posts';
import { PostDocument, PostLanguage, SocialPost } from './posts';

/**
 * The listed names of variables begin with var_, while getVariable takes them without it.
 */
const RELEASES = `var_${FEATURES.triggeredPostPrefix}`;
/** What was read of them, so that they are there without a network. */
const KEPT = 'trgpost_';

/**
 * One is kept for each post, not for each language: reading another language replaces it.
 */
interface KeptPost {
  lang: PostLanguage;
  post: PostDocument;
}

/**
 * Both release and refresh load through loadTriggered and put the result into triggeredPosts. All
 * posts in that map are in triggeredLanguage, and speak empties it when the language changes.
 */
@Injectable({ providedIn: 'root' })
export class ReleasedPosts {
  private readonly documents = inject(Documents);
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);
  private readonly counters = inject(PostCounters);

  readonly triggeredPosts = new Map<string, SocialPost>();
  triggeredLanguage: PostLanguage | null = null;

  /** Reads it fresh. */
  async release(postId: string, at: number, language: PostLanguage): Promise<SocialPost | null> {
    // Written as !(at > 0) so that NaN is refused too.
    if (!FEATURES.socials2 || !isPathSegment(postId) || !(at > 0)) return null;
    // Loaded before speak, so a failed read leaves the posts of the former language in place.
    const post = await this.loadTriggered(postId, at, language, true);
    if (!post) return null;
    // Has to come before set, since it may empty the map.
    this.speak(language);
    this.triggeredPosts.set(postId, post);
    return post;
  }

  /** Finds again what was released in earlier runs. */
  async refresh(language: PostLanguage): Promise<void> {
    if (!FEATURES.socials2) return;
    // Set before the first await, so that the check in the loop can tell when a later call has
    // chosen another language.
    this.speak(language);
    const releases = (await this.varias.returnVariables()).filter(key => key.startsWith(RELEASES));
    for (const key of releases) {
      const postId = key.slice(RELEASES.length);
      const at = Number(await this.varias.getVariable(FEATURES.triggeredPostPrefix + postId));
      // A post that is held with the same time is skipped. One released again at another time is
      // loaded anew.
      if (!isPathSegment(postId) || !(at > 0) || this.triggeredPosts.get(postId)?.at === at) continue;
      const post = await this.loadTriggered(postId, at, language);
      // The player may have changed the language meanwhile.
      if (this.triggeredLanguage !== language) return;
      if (post) this.triggeredPosts.set(postId, post);
    }
  }

  async loadTriggered(postId: string, at: number, language: PostLanguage, isFresh = false): Promise<SocialPost | null> {
    // Unless it has to be fresh, the kept copy wins and the network is not asked. Only an explicit
    // act of false stops a post here; a missing mark does not.
    const written = (!isFresh && (await this.readKept(postId, language))) || (await this.read(postId, language));
    if (!written || written.act === false) return null;
    // Id, time and date come after the written fields and so replace them.
    const post = liveRecord<SocialPost>({
      ...readable(written),
      id: postId,
      at,
      date: dayText(at, language),
      triggered: true,
    });
    // Not awaited: the post is returned without waiting for its counts.
    void this.counters.applyInteractions(post);
    return post;
  }

  private speak(language: PostLanguage): void {
    if (this.triggeredLanguage !== language) this.triggeredPosts.clear();
    this.triggeredLanguage = language;
  }

  private async readKept(postId: string, language: PostLanguage): Promise<PostDocument | null> {
    try {
      // A null from the store becomes the text 'null', which parses to null. Anything unreadable
      // throws and counts as not kept.
      const kept = JSON.parse(String(await this.store.get(KEPT + postId))) as KeptPost | null;
      return kept?.lang === language ? kept.post : null;
    } catch {
      return null;
    }
  }

  private async read(postId: string, language: PostLanguage): Promise<PostDocument | null> {
    const path = [...FEATURES.socialRoot, 'triggered', language, postId];
    // A failed read looks the same as a missing post.
    const post = await this.documents.get<PostDocument>(path).catch(() => null);
    const kept: KeptPost | null = post && { lang: language, post };
    // If keeping fails, the post is still returned.
    if (kept) await this.store.set(KEPT + postId, JSON.stringify(kept)).catch(() => {});
    return post;
  }
}

/** "October 5" */
function dayText(at: number, language: string): string {
  const day = new Date(at);
  try {
    // Throws on a malformed language tag; the plain English date then takes its place.
    return day.toLocaleDateString(language.toLowerCase(), { month: 'long', day: 'numeric' });
  } catch {
    return day.toDateString();
  }
}
