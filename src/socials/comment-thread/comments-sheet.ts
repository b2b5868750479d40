/** All comments of one post, over the feed. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { KESTRINE } from '../../engine/story-worlds';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { PlayerCommentsService } from '../player-comments';
import { CharacterComment } from '../posts';
import { CommentField, SendComment } from './comment-field';
import { CommentThreads } from './comment-threads';
import { CommentWriter } from './comment-writer';
import { ThreadSheet } from './thread-sheet';
import { CommentRow, threadsOf } from './threads';

/**
 * Joins the characters' comments and the players' into one list of threads, and hands what the
 * player does to the service or to the field. The threads are derived and not stored: a switched
 * translation changes only the set of originals, from which they are built again. After sending,
 * the sheet waits this long and then looks for the new comment's row in the page.
 */
const SHOWS_OWN_AFTER_MS = 500;

@Component({
  selector: 'app-socials-comments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThreadSheet, CommentThreads, CommentField, IconComponent],
  templateUrl: './comments-sheet.html',
  styleUrl: './comments-sheet.scss',
})
export class SocialsCommentsPage implements OnInit {
  private readonly service = inject(PlayerCommentsService);
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  protected readonly texts = inject(LocalizationService).texts;
  private readonly field = viewChild.required(CommentField);

  readonly postId = input.required<string>();
  readonly postName = input('');
  readonly postPic = input('');
  readonly postText = input('');
  /** The story world in which the post was read. */
  readonly ctx = input<string>(KESTRINE.context);
  readonly characterComments = input<readonly CharacterComment[]>([]);

  private readonly originals = signal<ReadonlySet<string>>(new Set());
  protected readonly threads = computed(() =>
    threadsOf(this.characterComments(), this.service.forPost(this.postId()), this.service, this.originals()),
  );
  /**
   * Each thread counts as one for its root plus its replies: two threads with three and no replies
   * make five.
   */
  protected readonly count = computed(() =>
    this.threads().reduce((count, { replies }) => count + 1 + replies.length, 0),
  );
  protected readonly name = inject(CommentWriter).name;
  protected readonly isSignedIn = computed(() => !!this.service.currentUid());

  /**
   * A required input cannot be read in the constructor yet, so watching starts here, with the post
   * that is set at this moment.
   */
  ngOnInit(): void {
    this.service.watchPosts([this.postId()]);
  }

  /**
   * An arrow function, so that `this` holds when it is handed on as a value. If posting fails, the
   * error goes to the caller and nothing scrolls.
   */
  protected readonly send: SendComment = async (name, text, target) => {
    await this.service.post(this.postId(), this.ctx(), name, text, target);
    setTimeout(() => this.showOwn(), SHOWS_OWN_AFTER_MS);
  };

  protected answer({ name, comment }: CommentRow): void {
    // What a character says has no stored comment, so its answer goes without an id and carries
    // the name alone.
    this.field().answer({ id: comment?.id, n: name });
  }

  protected toggleTranslation({ key }: CommentRow): void {
    const originals = new Set(this.originals());
    // `delete` tells whether the key was there: if so, it is out now and the translation returns;
    // if not, it goes in. A copy is changed because the signal would not notice a change within
    // the same set.
    if (!originals.delete(key)) originals.add(key);
    this.originals.set(originals);
  }

  protected portraitOf = (file: string) => mediaUrl('contacts', file);

  /** The newest that the player has written. */
  private showOwn(): void {
    const own = this.service.forPost(this.postId()).filter(comment => this.service.isMine(comment));
    // Without own comments this gives undefined; the selector then matches no row, and the sheet
    // stays where it is.
    const newest = own.reduce((latest, comment) => (comment.at > latest.at ? comment : latest), own[0]);
    this.host.querySelector(`[data-comment="${newest?.id}"]`)?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
}
