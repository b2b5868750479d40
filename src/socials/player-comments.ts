/** What players write under the posts. Others read it once it is approved, its author at once. */
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { KESTRINE } from '../engine/story-worlds';
import { Documents, Stop } from '../platform/documents';
import { EventsService } from '../platform/events';
import {
  COMMENT_NAME_MAX,
  COMMENT_TEXT_MAX,
  CommentWriter,
  cut,
  WrittenComment,
} from './comment-thread/comment-writer';

const COMMENTS = ['socials2_comments'];
/** The newest. */
const MOST_PER_POST = 300;

export interface PlayerComment extends WrittenComment {
  id: string;
  /** The post, and the story world in which it was read. */
  post: string;
  ctx: string;
  lang: string;
  /** Whom it answers: name, and comment. */
  rn?: string;
  re?: string;
  /** Translations, by language. */
  tr?: Partial<Record<string, string>>;
  /** The language that it is really written in. */
  sl?: string;
  /** Somebody of the stories speaks. */
  ch?: boolean;
}

export interface ReplyTarget {
  /** None when somebody of the stories is answered. */
  id?: string;
  n: string;
}

export interface TextPart {
  text: string;
  mention: boolean;
}

type Comments = readonly PlayerComment[];

@Injectable({ providedIn: 'root' })
export class PlayerCommentsService {
  private readonly documents = inject(Documents);
  private readonly writer = inject(CommentWriter);
  private readonly uid = this.writer.uid;

  private readonly language = signal('EN');

  private readonly watchers = new Map<string, Stop>();
  private readonly approved = signal<Readonly<Record<string, Comments>>>({});
  private readonly mine = signal<Comments>([]);
  private readonly byPost = computed(() => merge(this.mine(), Object.values(this.approved()).flat()));

  constructor() {
    effect(onCleanup => {
      const uid = this.uid();
      untracked(() => this.mine.set([]));
      if (uid) onCleanup(this.watch([['uid', '==', uid]], comments => this.mine.set(comments)));
    });
    const events = inject(EventsService);
    effect(() => {
      this.byPost();
      this.language();
      untracked(() => events.publish('socialsCommentsChanged'));
    });
  }

  currentUid = () => this.uid();

  setLanguage(code: string): void {
    this.language.set(code.toUpperCase() || 'EN');
  }

  /** Those that are watched already go on. */
  watchPosts(postIds: readonly string[]): void {
    for (const post of postIds) {
      if (!post || this.watchers.has(post)) continue;
      const query = [
        ['post', '==', post],
        ['st', '==', 'approved'],
      ] as const;
      const show = (comments: Comments) => this.approved.update(all => ({ ...all, [post]: comments }));
      this.watchers.set(post, this.watch(query, show, MOST_PER_POST));
    }
  }

  /** Oldest first. */
  forPost(postId: string): Comments {
    return this.byPost().get(postId) ?? [];
  }

  isMine({ uid }: PlayerComment): boolean {
    return !!this.uid() && uid === this.uid();
  }

  isCharacter({ ch }: PlayerComment): boolean {
    return !!ch;
  }

  isTranslated(comment: PlayerComment): boolean {
    const written = comment.sl || comment.lang;
    return !this.isMine(comment) && written !== this.language() && !!comment.tr?.[this.language()];
  }

  text(comment: PlayerComment, isOriginal = false): string {
    return (!isOriginal && this.isTranslated(comment) && comment.tr?.[this.language()]) || comment.m;
  }

  resolveName = () => this.writer.resolveName();

  async post(
    post: string,
    context: string | null,
    name: string,
    text: string,
    target?: ReplyTarget | null,
  ): Promise<void> {
    const isReply = !!target?.n && cut(text, COMMENT_TEXT_MAX).includes(`@${target.n}`);
    await this.writer.send({
      folder: COMMENTS,
      about: { post },
      name,
      text,
      more: {
        ctx: context ?? KESTRINE.context,
        lang: this.language(),
        ...(isReply && { rn: cut(target.n, COMMENT_NAME_MAX), ...(target.id && { re: target.id }) }),
      },
    });
  }

  private watch(
    where: readonly (readonly [string, '==', string])[],
    changed: (comments: Comments) => void,
    limit?: number,
  ): Stop {
    return this.documents.watchList<Omit<PlayerComment, 'id'>>(
      COMMENTS,
      { where, ...(limit && { orderBy: 'at', descending: true, limit }) },
      found => changed(found.map(({ id, data }) => ({ ...data, id }))),
      // What was read stays.
      () => {},
    );
  }
}

/** Cuts the text so that the name which it answers can stand out. */
export function commentParts(text: string, answeredName: string | undefined): TextPart[] {
  const mention = `@${answeredName}`;
  const at = answeredName ? text.indexOf(mention) : -1;
  if (at < 0) return [{ text, mention: false }];
  return [
    { text: text.slice(0, at), mention: false },
    { text: mention, mention: true },
    { text: text.slice(at + mention.length), mention: false },
  ].filter(part => part.text);
}

/** The player's own go before the same ones as everybody reads them. */
function merge(mine: Comments, approved: Comments): Map<string, PlayerComment[]> {
  const all = new Map<string, PlayerComment>();
  for (const comment of [...mine, ...approved]) if (!all.has(comment.id)) all.set(comment.id, comment);
  return Map.groupBy(
    [...all.values()].sort((a, b) => (a.at ?? 0) - (b.at ?? 0)),
    ({ post }) => post,
  );
}
