/** What players write under the posts. Others read it once it is approved, its author at once. */
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { KESTRINE } from '../engine/story-worlds';
import { Auth } from '../platform/auth';
import { Documents, Stop } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { EventsService } from '../shell/events';
import { AuthorService } from '../studio/model/author';

export const COMMENT_NAME_MAX = 32;
export const COMMENT_TEXT_MAX = 1000;

const MOST_PER_POST = 300;
/** Where there is no author's profile. The community's stories ask for the same name. */
const STORED_NAME = 'ugc_comment_name';

export interface PlayerComment {
  id: string;
  /** The post, and the story world in which it was read. */
  post: string;
  ctx: string;
  /** Author: account and name. */
  uid: string;
  n: string;
  m: string;
  lang: string;
  at: number;
  /** "pending" until somebody has read it; "approved" shows it to everybody. */
  st: string;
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

type Written = Omit<PlayerComment, 'id'>;
type Comments = readonly PlayerComment[];

@Injectable({ providedIn: 'root' })
export class PlayerCommentsService {
  private readonly documents = inject(Documents);
  private readonly store = inject(KeyValueStore);
  private readonly auth = inject(Auth);
  private readonly author = inject(AuthorService);

  private readonly language = signal('EN');
  private readonly uid = computed(() => this.auth.user()?.uid ?? '');

  /** It may have arrived although no answer came. Sent again, it is the same comment. */
  private unanswered: Written | null = null;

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

  /** A locked name is that of an author's profile. */
  async resolveName(): Promise<{ name: string; locked: boolean }> {
    const { pseudonym } = this;
    if (pseudonym) return { name: pseudonym, locked: true };
    const stored = await this.store.get(STORED_NAME).catch(() => null);
    return { name: String(stored ?? '').trim(), locked: false };
  }

  async post(
    post: string,
    context: string | null,
    name: string,
    text: string,
    target?: ReplyTarget | null,
  ): Promise<void> {
    const { pseudonym } = this;
    const n = cut(pseudonym || name.trim(), COMMENT_NAME_MAX);
    const m = cut(text.trim(), COMMENT_TEXT_MAX);
    const uid = this.uid();
    if (!uid || !n || !m) throw new Error('incomplete');
    if (!pseudonym) await this.store.set(STORED_NAME, n).catch(() => {});
    const before = this.unanswered;
    const isAgain = before?.uid === uid && before.post === post && before.m === m;
    const isReply = !!target?.n && m.includes(`@${target.n}`);
    const comment: Written = {
      post,
      ctx: context ?? KESTRINE.context,
      uid,
      n,
      m,
      lang: this.language(),
      at: isAgain ? before.at : Date.now(),
      st: 'pending',
      ...(isReply && { rn: cut(target.n, COMMENT_NAME_MAX), ...(target.id && { re: target.id }) }),
    };
    const id = `${uid}_${comment.at}`;
    this.unanswered = comment;
    if (!this.mine().some(known => known.id === id)) {
      // It is not kept to be sent later: the player still has it in the field.
      await this.documents.transaction(async transaction => transaction.set(['socials2_comments', id], comment));
    }
    this.unanswered = null;
  }

  private get pseudonym(): string {
    return this.author.profile.n?.trim() ?? '';
  }

  private watch(
    where: readonly (readonly [string, '==', string])[],
    changed: (comments: Comments) => void,
    limit?: number,
  ): Stop {
    return this.documents.watchList<Written>(
      ['socials2_comments'],
      { where, ...(limit && { limit }) },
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

function cut(text: string, most: number): string {
  return text.length > most ? text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '') : text;
}
