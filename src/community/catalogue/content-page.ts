/** A story of the catalogue: what it is about, what others say, and the way into it. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { UserService } from '../../account/user';
import { EngineService } from '../../engine/engine';
import { MetaService } from '../../engine/meta';
import { VariasService } from '../../shell/variables/varias';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent, watching } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';
import { webUrl } from '../../platform/media';
import { EventsService } from '../../platform/events';
import { InstanceService } from '../../shell/instance';
import { NavigationService } from '../../shell/navigation';
import { pageQuery } from '../../shell/page-query';
import { ShareService } from '../../kit/share';
import { awardsOf } from '../../studio/awards';
import { Medal, StoryAwards } from '../../studio/pages/project/story-awards';
import { cataloguePlace, challengePlace, collectionPlace, projectPlace } from '../../studio/places';
import type { CatalogueEntry, ProjectCredit } from '../../studio/records';
import { WORDS } from '../../studio/words';
import type { CatalogueComment } from '../comments/catalogue-comments';
import { PosterHead } from './poster-head';
import { PublishedStory, readStory, StoryPlace } from './published-story';
import { storyLink } from '../../studio/story-link';
import { StoryVote } from './story-vote';

/**
 * Presents one story of the catalogue and starts it in the engine. The address gives the id, and
 * the place of the story is taken from the address or, when that names no type, from the watched
 * catalogue entry. Once the place is known, the story, credits, challenges and collections are
 * loaded from it, while comments need the id alone. Titles, awards and the text of the play button
 * are derived from these parts and from the reader's variables, and the build decides how much of
 * it is shown.
 */
const SHOWN_COMMENTS = 3;
/** No story has this id. */
const NOWHERE = '-';

/**
 * Put together from two documents: id and lkh come from the link in the project, the rest from the
 * challenge itself.
 */
interface Challenge {
  id: string;
  t?: string;
  ic?: string;
  lkh?: boolean;
}

@Component({
  selector: 'app-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [...[PageComponent, LoadingComponent, CardRow, IconComponent], ...[PosterHead, StoryAwards, StoryVote]],
  templateUrl: './content-page.html',
  styleUrl: './content-page.scss',
})
export class ContentPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly engine = inject(EngineService);
  private readonly meta = inject(MetaService);
  private readonly varias = inject(VariasService);
  private readonly user = inject(UserService);
  private readonly events = inject(EventsService);
  private readonly share = inject(ShareService);
  protected readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly nameless = WORDS.comments.nobody;
  /** The main build shows less. */
  protected readonly reducedUI = inject(InstanceService).instance === 'lkhapp';

  private readonly query = pageQuery();
  /**
   * An unusable id becomes the one that no story has, so the reads below still get a text and
   * simply find nothing.
   */
  protected readonly contentId = computed(() => plain(this.query()['contentId']));
  /**
   * Watched and not just read, so a story withdrawn meanwhile changes the page. The place, the
   * reason for an absent story and the awards all draw on it.
   */
  private readonly entry = watching<CatalogueEntry | null, string>(
    (id, ...heard) => this.documents.watch(cataloguePlace(id), ...heard),
    this.contentId,
  );
  /** A shared address names the story alone; the rest stands in its entry. */
  protected readonly place = computed<StoryPlace | null>(
    () => {
      // Each run builds a new object. Comparing the text of both keeps the place the same when
      // only other fields of the entry change, which would otherwise load the story again.
      const contentId = this.contentId();
      const { projectId, type } = this.query();
      if (type) return { contentId, projectId: plain(projectId), type: String(type) };
      // Null holds the story back; guessing now could load an echo as an episode.
      if (this.entry.state() === 'loading') return null;
      // The entry { ty: 'ech', prj: 'fog' } for fog_bell gives an echo in the project fog. Without
      // an entry it is taken for an episode, whose own id is also that of its project.
      const { ty, prj } = this.entry.value() ?? {};
      return { contentId, projectId: plain(prj ?? contentId), type: ty === 'ech' ? 'echo' : 'episode' };
    },
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );
  /**
   * Empty for whoever is not logged in; readStory then skips the question whether the reader is an
   * author.
   */
  private readonly authorId = computed(() => (this.user.authenticated ? (this.user.currentUser?.uid ?? '') : ''));

  protected readonly story = loading(
    async ({ place, uid }) => {
      const story = await readStory(this.documents, place, uid);
      // The marks are fetched before the story is handed out, so the play button does not first
      // offer a beginning to somebody who has already read it.
      if (story) await this.varias.getVariables(marksOf(story));
      return story;
    },
    computed(() => {
      const place = this.place();
      return place && { place, uid: this.authorId() };
    }),
  );
  /** The story may come to its end while its reader looks at this page. */
  protected readonly progress = computed(() => {
    const story = this.story.value();
    // Relies on marksOf naming the mark for begun first and the one for finished second.
    const [started, completed] = story ? marksOf(story).map(key => !!this.varias.vars[key]) : [false, false];
    return { started, completed };
  });
  /**
   * Only an explicit false means withdrawn. Without an entry, or without l in it, the story counts
   * as not yet published.
   */
  protected readonly whyMissing = computed(() =>
    this.entry.value()?.l === false
      ? this.texts.ugc_currently_offline
      : 'Dieser Inhalt scheint noch nicht veröffentlicht zu sein.',
  );
  protected readonly typeDisplay = computed(() => {
    if (this.reducedUI) return 'Chat';
    return this.place()?.type === 'echo' ? 'Echo' : 'Episode';
  });

  protected readonly comments = loading(
    id =>
      this.documents.list<CatalogueComment>(cataloguePlace(id, 'comments'), {
        orderBy: 'at',
        descending: true,
        limit: SHOWN_COMMENTS,
      }),
    this.contentId,
  );
  /**
   * Being a plain text, it stays equal when only the type or the content id of the place changes,
   * so what hangs on the project is not read again.
   */
  private readonly projectId = computed(() => this.place()?.projectId);
  protected readonly credits = loading(
    id => this.documents.list<ProjectCredit>(projectPlace(id, 'credits')),
    this.projectId,
  );
  protected readonly challenges = loading(id => this.readChallenges(id), this.projectId);
  protected readonly collections = loading(
    id => this.readCollections(id),
    () => (this.reducedUI ? null : this.projectId()),
  );
  /**
   * The reduced interface shows no worlds, so the null key spares it the reading.
   */
  private readonly worlds = loading(
    () => this.meta.getCosmos(),
    () => !this.reducedUI || null,
  );

  /**
   * Everything rests on the entry: without one there are no medals, not even the facts. The facts
   * come first, and an award with the code new is presented as information.
   */
  protected readonly awards = computed<readonly Medal[]>(() => {
    const entry = this.entry.value();
    if (!entry) return [];
    const awards = awardsOf(entry, Date.now()).map(award => ({
      ...award,
      kind: award.code === 'new' ? 'Info' : 'Award',
    }));
    return this.reducedUI ? awards : [...this.facts(entry), ...awards];
  });

  /**
   * Limited to episodes, because an echo shares its project id with the project and would
   * otherwise be taken for archived along with it.
   */
  protected readonly isArchived = computed(
    () =>
      this.place()?.type === 'episode' &&
      this.engine.storyboardsRegistry.some(({ i, archived }) => i === this.projectId() && archived),
  );

  constructor() {
    void this.engine.loadStoryboardsRegistry();
  }

  ionViewWillEnter(): void {
    // Progress, comments and credits may have changed while another page was open. The entry is
    // not among them, since it is watched anyway.
    for (const part of [this.story, this.comments, this.credits]) part.refresh();
  }

  protected playText(): string {
    const { started, completed } = this.progress();
    // Begun and finished opens, begun alone offers a restart, and anything else counts as not yet
    // played.
    if (started && completed) return this.texts.open;
    return started ? this.texts.restart : this.texts.playNow;
  }

  /**
   * An episode is requested by its content id. For an echo the reduced interface asks by content
   * id too, while the fuller one passes the id that the story carries itself.
   */
  async unlockContent({ i }: PublishedStory): Promise<void> {
    const { projectId, contentId, type } = this.place()!;
    if (type === 'episode') await this.engine.STB_requestFromCUGC(contentId);
    // What is published without a language lies in one document for all of them.
    else if (this.reducedUI) await this.engine.openEchoOrTell({ projectId, sceneId: contentId, isLenient: true });
    else await this.engine.ECH_requestFromCUGC(projectId, i, true);
  }

  /**
   * An episode takes the same way as on the first opening; only an echo has a call of its own for
   * being replayed.
   */
  async playAgain(): Promise<void> {
    const { projectId, contentId, type } = this.place()!;
    if (type === 'episode') await this.engine.STB_requestFromCUGC(contentId);
    else await this.engine.replayEchoOrTell({ projectId, sceneId: contentId, isLenient: true });
  }

  async unarchive(): Promise<void> {
    // The overview is told only after this has succeeded; if it fails, no event goes out.
    await this.engine.STB_unarchive(this.place()!.projectId);
    this.events.publish('updateStoryboardsOverview');
  }

  protected pushComments = () => this.navigation.pushCUGC_comments(this.contentId());

  protected shareStory(title: string): void {
    void this.share.shareMessage(WORDS.sharing, storyLink(this.contentId()), title);
  }

  protected coverOf = (id: string) => webUrl('cover', 'square', `${id}.jpg`);
  protected logoOf = (id: string) => webUrl('logos_n', `${id}.png`);

  private async readChallenges(projectId: string): Promise<Challenge[]> {
    const links = await this.documents.list<{ lkh?: boolean }>(projectPlace(projectId, 'challenges'));
    // All are read at once, yet the result keeps the order of the links.
    const found = await Promise.all(
      links.map(async ({ id, data: { lkh } }) => {
        const place = challengePlace(id, lkh ? 'lkh' : 'challenges');
        // One challenge that cannot be read must not spoil the others: it becomes null, then an
        // empty list, and flat drops it.
        const challenge = await this.documents.get<Challenge>(place).catch(() => null);
        // The id and lkh of the link come last, so that fields of the same name in the document
        // cannot replace them.
        return challenge ? [{ ...challenge, id, lkh }] : [];
      }),
    );
    return found.flat();
  }

  private async readCollections(projectId: string): Promise<{ id: string; n?: string }[]> {
    const links = await this.documents.list(projectPlace(projectId, 'collections'));
    // Unlike a challenge, a collection that cannot be read stays in the list with nothing but its
    // id, as spreading null adds no fields.
    const read = async ({ id }: { id: string }) => ({
      ...(await this.documents.get<{ n?: string }>(collectionPlace(id)).catch(() => null)),
      id,
    });
    return Promise.all(links.map(read));
  }

  /** What other builds tell beside the awards. */
  private facts({ msgc = 0, priv }: CatalogueEntry): Medal[] {
    // The count in the published story comes before that of the entry, which serves until the
    // story has loaded; with neither it is 0.
    const { meta, msgc: length = msgc } = this.story.value() ?? {};
    // Follows the order of the story's own list. An id without a matching world adds nothing, and
    // neither does any id before the worlds have loaded.
    const worlds = (meta?.cos ?? []).flatMap(id => this.worlds.value()?.filter(({ i }) => i === id) ?? []);
    return [
      {
        kind: 'Info',
        title: 'Nachrichten',
        caption: `${length} Nachrichten`,
        icon: 'comment-dots',
        message: `Die Story hat ${msgc} Nachrichten. (Nicht alle davon wirst du bei einem einzigen Durchlauf zu sehen bekommen.)`,
      },
      ...worlds.map(({ t = '', d = '', ic = '' }) => {
        return { kind: 'Story-World', title: t, caption: t, icon: ic, message: d };
      }),
      ...(priv
        ? [
            {
              kind: 'Info',
              title: 'Privat',
              caption: 'Privat',
              icon: 'lock',
              message: 'Dieses Projekt erscheint nicht in den offenen Listen des Katalogs.',
            },
          ]
        : []),
    ];
  }
}

/** The variables that tell whether it was begun, and read to its end. */
function marksOf({ i, epi }: PublishedStory): string[] {
  // The episode fog gives fog_std and fog_cmp, the echo fog_bell gives ech_fog_bell_std and
  // ech_fog_bell_cmp. The prefix keeps an echo apart from an episode with the same id.
  const key = epi ? i : `ech_${i}`;
  return [`${key}_std`, `${key}_cmp`];
}

/**
 * Used for what the address says and for the project named by an entry, since both end up as parts
 * of a document path.
 */
const plain = (id: unknown) => (isPathSegment(id) ? id : NOWHERE);
