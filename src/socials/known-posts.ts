/** Turns what was read into posts of the screen. The feed, its filters and the threads share one record for each. */
import { inject, Injectable } from '@angular/core';
import { KESTRINE } from '../engine/story-worlds';
import { VariasService } from '../engine/varias';
import { CollectionPath, Found } from '../platform/documents';
import { liveRecord } from '../platform/live-record';
import { FEATURES } from '../shell/features';
import { PostCounters } from './counters';
import { isUsable, PostDocument, PostLanguage, SocialPost } from './posts';

/** What a post may do without. */
const WRITTEN = [
  'act',
  'prog',
  'n',
  'pic',
  'prl',
  'date',
  't',
  'imgs',
  'vid',
  'aud',
  'audw',
  'wx',
  'poll',
  'coms',
  'resp',
  'respics',
  'cta',
  'deep',
  'did',
  'lnk',
  'thr',
  'thrn',
  'cat',
  'cata',
] as const satisfies readonly (keyof PostDocument)[];

/** The posts of every story world wait for this one. */
const PROGRESS = `sys_prog_${KESTRINE.feed}`;

export function postsPath(context: string, language: PostLanguage): CollectionPath {
  return [...FEATURES.socialRoot, context === KESTRINE.context ? 'posts' : context, language];
}

@Injectable({ providedIn: 'root' })
export class KnownPosts {
  private readonly counters = inject(PostCounters);
  private readonly varias = inject(VariasService);

  private readonly posts = new Map<string, SocialPost>();

  /** Who calls this while a screen is drawn is told when the player has come further. */
  get progress(): number {
    return Number(this.varias.vars[PROGRESS]) || 0;
  }

  async readProgress(): Promise<void> {
    await this.varias.getVariable(PROGRESS);
  }

  usable(found: readonly Found<PostDocument>[], path: CollectionPath): SocialPost[] {
    const now = Date.now();
    return found.filter(({ data }) => isUsable(data, this.progress, now)).map(one => this.take(one, path));
  }

  /** One that has changed keeps its numbers and the player's marks. */
  take({ id, data }: Found<PostDocument>, path: CollectionPath): SocialPost {
    const key = [...path, id].join('/');
    const known = this.posts.get(key);
    if (known) return renew(known, data);
    const post = liveRecord<SocialPost>({ ...data, id });
    this.posts.set(key, post);
    void this.counters.applyInteractions(post);
    return post;
  }
}

/** The fields that the network adds stay. */
function renew(post: SocialPost, data: PostDocument): SocialPost {
  for (const field of WRITTEN) {
    if (!(field in data)) delete post[field];
  }
  return Object.assign(post, data);
}
