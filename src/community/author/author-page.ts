/** An author as everybody sees them, with their stories, and the way to become their friend. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent, watching } from '../../kit/loading';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { Documents, isPathSegment } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { AuthorService } from '../../studio/model/author';
import type { WithId } from '../../studio/model/live-list';
import { StoryRow } from '../../studio/pages/project/story-row';
import { authorPlace } from '../../studio/places';
import { RequestForm } from '../friends/request-form';
import type { AuthorExport } from '../records';
import { Monogram } from './monogram';
import { type ShownAuthor, watchAuthor } from './shown-author';

@Component({
  selector: 'app-author',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, IconComponent, StoryRow, RequestForm, Monogram],
  templateUrl: 'author-page.html',
  styleUrl: 'author-page.scss',
})
export class AuthorPage {
  private readonly documents = inject(Documents);
  private readonly author = inject(AuthorService);
  private readonly navigation = inject(NavigationService);
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);

  /**
   * An address without `authorId` gives an empty string, which the code below treats as no author.
   */
  protected readonly authorId = computed(() => this.address()?.get('authorId') ?? '');
  protected readonly shown = watching<ShownAuthor | null, string>(
    (id, changed, failed) => watchAuthor(this.documents, id, changed, failed),
    this.authorId,
  );
  protected readonly authorInfo = computed(() => this.shown.value()?.info);
  /**
   * While nothing is loaded, or there is no such author, all three shelves are there but empty,
   * each with its `none` text. Private episodes are left out here. Each story is copied with its
   * title `t` as `n` too; the copy keeps `id`, `ty` and `prj`, which `pushContent` needs.
   */
  protected readonly shelves = computed(() => {
    const { stories = [], collections = [] } = this.shown.value() ?? {};
    return [
      { title: 'Serien', none: 'Noch keine Serien', stories: collections },
      {
        title: 'Episoden',
        none: 'Noch keine Episoden',
        stories: stories.filter(({ ty, priv }) => ty === 'episode' && !priv),
      },
      { title: 'Echos', none: 'Noch keine Echos', stories: stories.filter(({ ty }) => ty === 'echo') },
    ].map(shelf => ({ ...shelf, stories: shelf.stories.map(story => ({ ...story, n: story.t })) }));
  });

  /** Read once: who becomes a friend meanwhile still sees what they have sent. */
  private readonly friendship = loading(
    place => this.documents.get(place),
    computed(() => {
      // There is a place to look only for somebody signed in, on the page of another author, whose
      // id can be part of a path. An id like `a/b` would otherwise point to a different place in
      // the database.
      const [uid, authorId] = [this.author.uid, this.authorId()];
      return uid && uid !== authorId && isPathSegment(authorId) ? authorPlace(uid, 'friends', authorId) : null;
    }),
  );
  /**
   * Offered only once the lookup has found no friendship. While it is still running or has failed,
   * nothing is offered, so a friend is not asked to send a request.
   */
  protected readonly showRequestOption = computed(() => this.friendship.state() === 'empty');
  protected readonly newRequestMessage = signal('');
  protected readonly requestSent = signal(false);

  /**
   * When the request does not go through, the message stays in the field to be sent again. After
   * success the field is emptied, and `requestSent` stays true as long as this page lives.
   */
  protected readonly createFriendRequest = oneAtATime(async () => {
    if (!(await this.author.createFriendRequest(this.authorId(), this.newRequestMessage()))) return;
    this.newRequestMessage.set('');
    this.requestSent.set(true);
  });

  protected pushCollection = ({ id }: { id: string }) => this.navigation.pushCUGC_collection(id);
  /**
   * The first argument is the project: an episode is its own, an echo names it in `prj`. So `fog`
   * opens as `fog`, `fog`, `episode`, and its echo `fog_bell` as `fog`, `fog_bell`, `echo`. An
   * echo without `prj` passes an empty project.
   */
  protected pushContent = ({ id, ty, prj }: WithId<AuthorExport>) =>
    this.navigation.pushCUGC_content(ty === 'echo' ? (prj ?? '') : id, id, ty ?? '');
}
