/**
 * What players say about a community story, and where they say it. It lies over the screen that asks for it:
 *
 *     this.sheets.open(() => import('../comments/ugc-comments-page').then(m => m.UgcCommentsPage), {
 *       ...BOTTOM_SHEET,
 *       label: texts.ugc_comments,
 *       inputs: { storyId },
 *     });
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { LoadingComponent, watching } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { Documents, type Query } from '../../platform/documents';
import { CommentField, SendComment } from '../../socials/comment-thread/comment-field';
import { CommentThreads } from '../../socials/comment-thread/comment-threads';
import { CommentWriter } from '../../socials/comment-thread/comment-writer';
import { ThreadSheet } from '../../socials/comment-thread/thread-sheet';
import { colorOf } from '../looks';
import { storyCardPlace } from '../places';
import type { CommunityStoryEntry } from '../records';
import { CommunityTitle } from '../../studio/lettering/title';
import { CommunityComment, STORY_COMMENTS, storyThreads } from './story-comments';

/**
 * Shows a story's comments in threads and sends new ones. Two live lists feed the threads: the
 * newest approved comments by anybody, and all of the player's own in whatever state, so that
 * writers see theirs while it is still in review. storyThreads merges them by id, and the count is
 * taken from the approved list alone. The story's own entry gives the heading, the colours and the
 * title that is stored with a new comment. Sending is left to the shared writer, and the new
 * comment comes back through the list of the player's own.
 */
const MOST_COMMENTS = 300;

@Component({
  selector: 'app-ugc-comments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ThreadSheet, CommunityTitle, CommentThreads, CommentField, LoadingComponent],
  host: { '[style.--comment-accent]': 'color().accent', '[style.--timber]': 'color().timber' },
  templateUrl: './ugc-comments-page.html',
  styleUrl: './ugc-comments-page.scss',
})
export class UgcCommentsPage {
  private readonly documents = inject(Documents);
  private readonly writer = inject(CommentWriter);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly sheet = viewChild.required(ThreadSheet);

  readonly storyId = input('');

  private readonly story = watching<CommunityStoryEntry | null, string>(
    (id, ...heard) => this.documents.watch(storyCardPlace(id), ...heard),
    () => this.storyId() || null,
  );
  /**
   * Until the story has arrived, or if it has no title, the general word for comments stands in
   * its place.
   */
  protected readonly heading = computed(() => {
    const { t, tf } = this.story.value() ?? {};
    return { t: t || this.texts.ugc_comments, tf };
  });
  protected readonly color = computed(() => colorOf(this.story.value()?.col));

  protected readonly uid = this.writer.uid;
  private readonly approved = this.watchComments(() => [['st', '==', 'approved']], MOST_COMMENTS);
  /**
   * Waits for a user id, as null means that nothing is asked for. It has no limit, so an old
   * comment of the player's is found even if it is not among the newest approved ones.
   */
  private readonly own = this.watchComments(() => (this.uid() ? [['uid', '==', this.uid()]] : null));
  protected readonly comments = computed(() =>
    storyThreads(this.own.value() ?? [], this.approved.value() ?? [], this.uid()),
  );
  protected readonly approvedCount = computed(() => this.approved.value()?.length ?? 0);
  /** Nothing while nobody knows. */
  protected readonly countText = computed(() => {
    // While loading or after a failure the list is empty as well, and "none" would then be a false
    // statement.
    if (!['ready', 'empty'].includes(this.approved.state())) return '';
    const count = this.approvedCount();
    if (!count) return this.texts.ugc_comments_none;
    return count === 1 ? this.texts.ugc_comments_one : this.texts.ugc_comments_many.replace('{count}', String(count));
  });

  /**
   * One state for both lists. Comments that are there are shown even if the approved list has
   * failed; with none to show, its state decides, so a failure becomes visible and can be tried
   * again.
   */
  protected readonly shown = {
    reload: this.approved.reload,
    state: computed(() => {
      if (!this.storyId()) return 'empty';
      // Waits for the player's own comments, so that they do not drop in after the others are
      // already on the screen.
      if (this.uid() && this.own.state() === 'loading') return 'loading';
      return this.comments().length ? 'ready' : this.approved.state();
    }),
  };

  protected readonly name = this.writer.name;
  protected readonly placeholder = computed(() => {
    const { name, locked } = this.name();
    return locked ? this.texts.ugc_comment_as.replace('{name}', name) : this.texts.ugc_write_comment;
  });

  /**
   * If sending fails, the error passes on to the caller and the sheet is not scrolled.
   */
  protected readonly post: SendComment = async (name, text) => {
    await this.writer.send({
      folder: STORY_COMMENTS,
      about: { prj: this.storyId() },
      name,
      text,
      more: { pt: this.story.value()?.t ?? '' },
    });
    // The newest thread stands first, so this is where the new comment appears.
    this.sheet().scrollToTop();
  };

  close(): void {
    this.sheet().close();
  }

  /** The newest, where there are many. */
  private watchComments(which: () => Query['where'] | null, limit?: number) {
    // Without a limit no order is asked for either, since storyThreads sorts by time anyway. With
    // one, the order decides which comments are left out: the oldest. The document's id is added
    // after its data, so it prevails over a field of that name.
    return watching<readonly CommunityComment[], NonNullable<Query['where']>>(
      (where, changed, failed) =>
        this.documents.watchList<Omit<CommunityComment, 'id'>>(
          STORY_COMMENTS,
          { where, ...(limit && { orderBy: 'at', descending: true, limit }) },
          found => changed(found.map(({ id, data }) => ({ ...data, id }))),
          failed,
        ),
      () => {
        // The story is part of every query. Without a story, or while the caller's own condition
        // is null, there is no query at all.
        const where = this.storyId() && which();
        return where ? [['prj', '==', this.storyId()], ...where] : null;
      },
    );
  }
}
