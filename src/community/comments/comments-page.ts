/** What readers say about a story of the studio's catalogue. Each has one comment, which they can change. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { Ask } from '../../kit/ask';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent, watching } from '../../kit/loading';
import { oneAtATime } from '../../kit/one-at-a-time';
import { pagedList } from '../../kit/paged-list';
import { PageComponent } from '../../kit/page';
import { UnsentWords } from '../../kit/unsent-words';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment, Write } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { pageQuery } from '../../shell/page-query';
import { AuthorService } from '../../studio/model/author';
import { Storing } from '../../studio/model/storing';
import { cataloguePlace, projectPlace } from '../../studio/places';
import { WORDS } from '../../studio/words';
import { inOrderOfArrival } from '../arrival';
import { CatalogueComment, CommentReport, REPORTS, WaitingComment, waitingPlace } from './catalogue-comments';

/**
 * Lists a story's comments page by page and lets the reader write, change or delete their own.
 * What is sent goes to a waiting place, not into the list; the page watches both that and the
 * published comment, and the waiting one takes precedence in the text field. Words being typed are
 * also kept on the phone under a key made of story and reader, and are forgotten once sent or
 * deleted. The story's admins can report comments. Nearly everything hangs on the story id from
 * the address and on the reader's id, and the watches rest while the latter is missing.
 */
const FIRST = 3;
const MORE = 10;
/** No story has this id. */
const NOWHERE = '-';

@Component({
  selector: 'app-comments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, CardRow, IconComponent],
  templateUrl: './comments-page.html',
  styleUrl: './comments-page.scss',
})
export class CommentsPage {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly author = inject(AuthorService);
  private readonly storing = inject(Storing);
  private readonly ask = inject(Ask);
  private readonly localization = inject(LocalizationService);
  private readonly unsent = inject(UnsentWords);
  private readonly query = pageQuery();

  /**
   * The id comes from the page's address and goes into document paths. One that cannot be a path
   * segment is replaced, so the paths stay well formed and simply lead to nothing.
   */
  readonly contentId = computed(() => {
    const { contentId } = this.query();
    return isPathSegment(contentId) ? contentId : NOWHERE;
  });

  protected readonly list = pagedList<CatalogueComment>(() => ({
    path: cataloguePlace(this.contentId(), 'comments'),
    orderBy: 'at',
    descending: true,
    first: FIRST,
    limit: MORE,
    isLive: true,
  }));
  /**
   * Sending a comment again gives it a new time, which would move it to the top of a list sorted
   * by time. Here it keeps the place where it first arrived.
   */
  protected readonly comments = inOrderOfArrival(this.list.value);

  /** It may not be among those that are shown. */
  private readonly own = watching<CatalogueComment | null, { contentId: string; uid: string }>(
    ({ contentId, uid }, ...heard) => this.documents.watch(cataloguePlace(contentId, 'comments', uid), ...heard),
    () => this.reader(),
  );
  private readonly waiting = watching<WaitingComment | null, { contentId: string; uid: string }>(
    ({ contentId, uid }, ...heard) => this.documents.watch(waitingPlace(contentId, uid), ...heard),
    () => this.reader(),
  );
  /**
   * With "before" published and "after" waiting, this is "after", so writers go on from their last
   * words. Once the waiting document is gone, the published one counts again.
   */
  private readonly latest = computed(() => this.waiting.value() ?? this.own.value());
  protected readonly hasOwnComment = computed(() => !!this.latest());
  /** What the reader has begun to write stays, whatever arrives. */
  readonly inputText = linkedSignal<string, string>({
    // A text that differs from the stored one it started from counts as begun and is kept. If
    // "mine" was stored and the field holds "mine, bu", a newly stored "other" changes nothing;
    // had the field still held "mine", it would now show "other". After sending, the stored text
    // equals the typed one, so later changes come through again.
    source: () => this.latest()?.m ?? '',
    computation: (stored, before) => (before && before.value !== before.source ? before.value : stored),
  });

  /** Under which the phone keeps it until it is sent. */
  private readonly begunPlace = computed(() => {
    // The key holds both the reader and the story, so that words begun for one story do not turn
    // up under another. Without a reader it is empty.
    const reader = this.reader();
    return reader ? [...waitingPlace(reader.contentId, reader.uid), 'm'].join('/') : '';
  });

  private readonly role = watching<unknown, { contentId: string; uid: string }>(
    ({ contentId, uid }, ...heard) => this.documents.watch(projectPlace(contentId, 'admins', uid), ...heard),
    () => this.reader(),
  );
  /**
   * Only the existence of the document counts, not what is in it.
   */
  protected readonly isAdmin = computed(() => !!this.role.value());
  private readonly reportedComments = signal<readonly string[]>([]);

  constructor() {
    // Runs again when the story or the reader changes. The recall is untracked so that signals
    // read at its start do not become further reasons to run it.
    effect(() => {
      const place = this.begunPlace();
      untracked(() => void this.recall(place));
    });
  }

  /**
   * Keeps the stored text beside the new one, so that it is known from which state the reader
   * began.
   */
  protected write(text: string): void {
    this.inputText.set(text);
    void this.unsent.keep(this.begunPlace(), { text, before: this.latest()?.m ?? '' });
  }

  /**
   * Reading takes a while, in which the reader may type or the page may turn to another story. The
   * kept words are therefore put in only if the field still equals the stored text and the key is
   * still the same.
   */
  private async recall(place: string): Promise<void> {
    const begun = await this.unsent.recall(place);
    const isUntouched = this.inputText() === (this.latest()?.m ?? '');
    if (begun?.text && isUntouched && place === this.begunPlace()) this.inputText.set(begun.text);
  }

  protected isOwn = (id: string) => id === this.author.uid;

  protected dateOf({ at }: CatalogueComment): string {
    return at ? new Date(at).toLocaleDateString(this.localization.lang.toLowerCase()) : '';
  }

  /**
   * Sends the text, or deletes the comment if the field is empty or holds a single blank.
   */
  readonly pushOwnComment = oneAtATime(async () => {
    const { uid } = this.author;
    if (!uid) return;
    const prj = this.contentId();
    const waiting = waitingPlace(prj, uid);
    // Taken before the first await, so that what is sent and what is forgotten afterwards are the
    // same words, even if the reader types on.
    const [m, place] = [this.inputText(), this.begunPlace()];
    if (m === '' || m === ' ') {
      if (!this.hasOwnComment()) return;
      // Both copies go in one batch. If only the waiting one went, the published one would come
      // back into the field as the latest.
      const places = [cataloguePlace(prj, 'comments', uid), waiting];
      const gone = places.map((path): Write => ({ type: 'delete', path }));
      if (!(await this.storing.store(() => this.documents.batch(gone)))) return;
      void this.unsent.forgetOnceStored(place, m);
      return void this.ask.tell(WORDS.comments.deleted);
    }
    const write = async () => {
      // Name and time are fetched within the write, so a failure there is handled like a failure
      // to store.
      const n = (await this.author.ownName()) || WORDS.comments.nobody;
      const comment: WaitingComment = { prj, uid, m, n, at: await this.clock.now(), st: 'pending' };
      await this.documents.set(waiting, comment);
    };
    const isSent = await this.storing.storeNowOrLater(write, () => void this.ask.tell(WORDS.comments.saved));
    // If it was not sent, the kept words stay for the next visit.
    if (isSent) void this.unsent.forgetOnceStored(place, m);
  });

  /**
   * Emptying the field first is what leads pushOwnComment into its deleting branch.
   */
  async deleteOwnComment(): Promise<void> {
    this.write('');
    await this.pushOwnComment();
  }

  readonly reportComment = oneAtATime(async (cid: string, { uid, n, m }: CatalogueComment) => {
    const report: CommentReport = { prj: this.contentId(), cid, uid, rid: this.author.uid, ty: 'comment', n, m };
    const tell = () => void this.ask.tell(WORDS.comments.reported);
    // A comment already reported since the page was opened gets the same answer without a second
    // report. Its id is noted only after sending, so a failed report can be tried again.
    if (this.reportedComments().includes(cid)) return tell();
    const isSent = await this.storing.storeNowOrLater(() => this.documents.add(REPORTS, report), tell);
    if (isSent) this.reportedComments.update(reported => [...reported, cid]);
  });

  private reader() {
    const { uid } = this.author;
    return uid ? { contentId: this.contentId(), uid } : null;
  }
}
