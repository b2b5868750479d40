/** How authors become friends, and how that ends. Only friends write stories together. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { Documents, isPathSegment, Write } from '../../platform/documents';
import { authorPlace, publicInfoOf } from '../places';
import type { AuthorPublicInfo, FriendLink, FriendRequest } from '../records';
import { WORDS } from '../words';
import { AuthorService } from './author';
import { Storing } from './storing';

/** As whom somebody without a name asks. */
const NAMELESS = 'Unknwon';

/**
 * A request is a pair of documents, one in the friendrequests of each author under the id of the
 * other, and a friendship is such a pair in friends. Whoever changes one side has to change the
 * other in the same batch, or the two authors see different things.
 */
@Injectable({ providedIn: 'root' })
export class Friendship {
  private readonly documents = inject(Documents);
  private readonly author = inject(AuthorService);
  private readonly ask = inject(Ask);
  private readonly storing = inject(Storing);

  /** Answers whether it has come to an end. On a lost line the message is worth another try. */
  async request(authorId: string, m: string): Promise<boolean> {
    const { uid } = this.author;
    // Without an addressee or a signed-in author another try would not help, so this counts as an
    // end too.
    if (!authorId || !uid) return true;
    return this.storing.store(async () => {
      // The id is tested before a path is made of it. An unusable id and the author's own both
      // leave other at null, and get the same message as an author who isn't found.
      const isOther = isPathSegment(authorId) && authorId !== uid;
      const other = isOther ? await this.documents.get<AuthorPublicInfo>(publicInfoOf(authorId)) : null;
      if (!other) return this.ask.tell(WORDS.friends.unknown);
      // Both links are read, as each side is judged by itself: where a link already stands, that
      // side gets no request.
      const [name, isTheirs, isMine] = await Promise.all([
        this.author.ownName(),
        this.documents.get(authorPlace(authorId, 'friends', uid)),
        this.documents.get(authorPlace(uid, 'friends', authorId)),
      ]);
      const asked = { acc: false, dec: false, m };
      const writes: Write[] = [];
      if (!isTheirs) {
        // In the addressee's copy "in" is true and n names the asker, in the asker's copy it is
        // false and n names the addressee. An empty name also turns into NAMELESS here.
        const data = { ...asked, in: true, n: name || NAMELESS };
        writes.push({ type: 'set', path: authorPlace(authorId, 'friendrequests', uid), data });
      }
      if (!isMine) {
        const data = { ...asked, in: false, n: other.n ?? '' };
        writes.push({ type: 'set', path: authorPlace(uid, 'friendrequests', authorId), data });
      }
      await this.documents.batch(writes);
      return this.ask.tell(WORDS.friends.sent);
    });
  }

  /** Withdraws one's own, or declines another's. */
  async withdraw({ id }: Pick<FriendRequest, 'id'>): Promise<void> {
    await this.storing.store(() => this.documents.batch(this.endOfRequest(id)));
  }

  async accept({ id }: Pick<FriendRequest, 'id'>): Promise<void> {
    const { uid } = this.author;
    // The two links and the end of the request go in one batch. The id is the other author's, so
    // each link is stored under the id of the friend it points to.
    const isStored = await this.storing.store(() =>
      this.documents.batch([
        { type: 'set', path: authorPlace(uid, 'friends', id), data: { id } },
        { type: 'set', path: authorPlace(id, 'friends', uid), data: { id: uid } },
        ...this.endOfRequest(id),
      ]),
    );
    if (isStored) await this.ask.tell(WORDS.friends.accepted);
  }

  async end({ id, n = 'Friend' }: Pick<FriendLink, 'id' | 'n'>): Promise<void> {
    // Nothing is read or written before the author agrees. The name n serves the question alone;
    // the id decides what is deleted.
    if (!(await this.ask.confirm({ ...WORDS.friends.end, subHeader: n, danger: true }))) return;
    const { uid } = this.author;
    await this.storing.store(() =>
      this.documents.batch([
        { type: 'delete', path: authorPlace(uid, 'friends', id) },
        { type: 'delete', path: authorPlace(id, 'friends', uid) },
        ...this.endOfRequest(id),
      ]),
    );
  }

  /**
   * Deletes both copies, whoever asked. That is why withdraw needs no case for one's own requests
   * and those of others, and why accept and end can use it as well.
   */
  private endOfRequest(id: string): Write[] {
    const { uid } = this.author;
    return [
      { type: 'delete', path: authorPlace(uid, 'friendrequests', id) },
      { type: 'delete', path: authorPlace(id, 'friendrequests', uid) },
    ];
  }
}
