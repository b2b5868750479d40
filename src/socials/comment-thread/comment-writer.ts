/** Under which name players comment, and how a comment is sent: once, however often they have to try on a poor line. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { Auth } from '../../platform/auth';
import { CollectionPath, DocumentPath, Documents, isOffline } from '../../platform/documents';
import { KeyValueStore } from '../../platform/key-value-store';
import { SharedClock } from '../../platform/shared-clock';
import { AuthorService } from '../../studio/model/author';
import { BegunComments, type Commented } from './begun-comments';

export const COMMENT_NAME_MAX = 32;
export const COMMENT_TEXT_MAX = 1000;

/** Where there is no author's profile. */
const STORED_NAME = 'ugc_comment_name';

export interface WrittenComment {
  /** Author: account and name. */
  uid: string;
  n: string;
  m: string;
  at: number;
  /** "pending" until somebody has read it; "approved" shows it to everybody. */
  st: string;
}

interface Draft {
  folder: CollectionPath;
  about: Commented;
  name: string;
  text: string;
  /** Further fields. */
  more?: object;
}

@Injectable({ providedIn: 'root' })
export class CommentWriter {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly store = inject(KeyValueStore);
  private readonly auth = inject(Auth);
  private readonly author = inject(AuthorService);
  private readonly begun = inject(BegunComments);

  readonly uid = computed(() => this.auth.user()?.uid ?? '');

  private readonly storedName = signal('');
  private readonly reading = this.readName();
  private readonly pseudonym = computed(() => this.author.profile.n?.trim() ?? '');
  /** A locked one is that of an author's profile. */
  readonly name = computed(() => ({ name: this.pseudonym() || this.storedName(), locked: !!this.pseudonym() }));

  async resolveName(): Promise<{ name: string; locked: boolean }> {
    await this.reading;
    return this.name();
  }

  async send({ folder, about, name, text, more }: Draft): Promise<void> {
    const pseudonym = this.pseudonym();
    const uid = this.uid();
    const n = cut(pseudonym || name, COMMENT_NAME_MAX);
    const m = cut(text, COMMENT_TEXT_MAX);
    if (!uid || !n || !m) throw new Error('incomplete');
    if (!pseudonym) {
      this.storedName.set(n);
      await this.store.set(STORED_NAME, n).catch(() => {});
    }

    // It may have arrived although no answer came. Sent again, it is the same comment.
    const { sent } = this.begun.at(about);
    const at = sent?.text === m ? sent.at : await this.clock.now();
    const comment: WrittenComment = { ...about, ...more, uid, n, m, at, st: 'pending' };
    await this.begun.change(about, { sent: { text: m, at } });
    await this.write([...folder, `${uid}_${at}`], comment);
    this.begun.end(about, m);
  }

  private async write(place: DocumentPath, comment: WrittenComment): Promise<void> {
    try {
      // It is not kept to be sent later: the player still has it in the field.
      await this.documents.transaction(async transaction => transaction.set(place, comment));
    } catch (error) {
      // Nobody writes a comment twice. If it is there, the last try has arrived.
      if (isOffline(error) || !(await this.documents.get(place).catch(() => null))) throw error;
    }
  }

  private async readName(): Promise<void> {
    const stored = await this.store.get(STORED_NAME).catch(() => null);
    this.storedName.set(String(stored ?? '').trim());
  }
}

/** Trimmed, and never through the middle of a letter. */
export function cut(text: string, most: number): string {
  const trimmed = text.trim();
  return trimmed.length > most ? trimmed.slice(0, most).replace(/[\uD800-\uDBFF]$/, '') : trimmed;
}
