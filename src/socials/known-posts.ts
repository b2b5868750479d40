/** Turns what was read into posts of the screen. The feed, its filters and the threads share one record for each. */
import { inject, Injectable } from '@angular/core';
import { progressKey } from '../engine/story-variables';
import { KESTRINE } from '../engine/story-worlds';
import { VariasService } from '../shell/variables/varias';
import { CollectionPath, Found } from '../platform/documents';
import { liveRecord } from '../platform/live-record';
import { FEATURES } from '../shell/features';
import { PostCounters } from './counters';
import { isUsable, PostDocument, PostLanguage, PostWeather, SocialPost } from './posts';

type Kind = (value: unknown) => boolean;

const anything: Kind = () => true;
const text: Kind = value => typeof value === 'string';
const record: Kind = value => typeof value === 'object' && value !== null;
const listOf =
  (kind: Kind): Kind =>
  value =>
    Array.isArray(value) && value.every(kind);

/** What a post may do without, and does when it is of another kind: one slip must not cost the player the feed. */
const WRITTEN: Readonly<Record<Exclude<keyof PostDocument, 'at'>, Kind>> = {
  act: anything,
  prog: anything,
  n: text,
  pic: text,
  prl: text,
  date: text,
  t: text,
  imgs: listOf(text),
  vid: text,
  aud: text,
  audw: text,
  wx: value => record(value) && text((value as PostWeather).from) && listOf(record)((value as PostWeather).days),
  poll: record,
  coms: listOf(record),
  resp: text,
  respics: listOf(text),
  cta: text,
  deep: text,
  did: text,
  lnk: text,
  thr: text,
  thrn: text,
  cat: text,
  cata: text,
};

/** Leaves out what nobody could show. */
export function readable(post: PostDocument): PostDocument {
  const fields = Object.entries(post).filter(
    ([field, value]) => WRITTEN[field as keyof typeof WRITTEN]?.(value) ?? true,
  );
  return Object.fromEntries(fields) as unknown as PostDocument;
}

/** The posts of every story world wait for this one. */
const PROGRESS = progressKey(KESTRINE.feed);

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
  take({ id, data: written }: Found<PostDocument>, path: CollectionPath): SocialPost {
    const data = readable(written);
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
  for (const field of Object.keys(WRITTEN) as (keyof typeof WRITTEN)[]) {
    if (!(field in data)) delete post[field];
  }
  return Object.assign(post, data);
}
