/**
 * A challenge, and all that a player has to do with it. To most, authors submit a story that they have published. Others
 * belong to a story's feed: for those, players write a scene, alone or with a friend.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { HifiService } from '../../sound/hifi';
import { EngineService } from '../../engine/engine';
import type { SceneInfo } from '../../engine/story-format';
import { Ask } from '../../kit/ask';
import { CardButton } from '../../kit/card-button';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent, watching } from '../../kit/loading';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { NoticeComponent } from '../../kit/notice';
import { oneAtATime } from '../../kit/one-at-a-time';
import { Sheets } from '../../kit/open-sheet';
import { PageComponent } from '../../kit/page';
import { pagedList } from '../../kit/paged-list';
import { LocalizationService } from '../../localization/localization';
import { CollectionPath, Documents, Found, isPathSegment } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { AuthorService } from '../../studio/model/author';
import type { WithId } from '../../studio/model/live-list';
import { ProjectService } from '../../studio/model/project';
import { Storing } from '../../studio/model/storing';
import { StoryRow } from '../../studio/pages/project/story-row';
import { SlidingRow } from '../../studio/pages/sliding-row';
import { cataloguePlace, challengePlace } from '../../studio/places';
import { type CatalogueEntry, isScene, type StudioProject, type StudioScene } from '../../studio/records';
import { WORDS } from '../../studio/words';
import { CugcService } from '../cugc';
import { submissionCopyPlace } from '../places';
import type { Challenge, ChallengeInvite, ChallengeSubmission, ChallengeSubmissionCopy } from '../records';
import { ChallengeBrief } from './challenge-brief';
import { ChallengeDrafts } from './challenge-drafts';
import { type ChallengePlace, ChallengeSubmissions } from './challenge-submissions';

/**
 * Both a value of `feed` in the address and the name of the folder where such challenges lie.
 */
const FEED = 'lkh';
/**
 * Size of the first page of submissions; later pages take the larger number below.
 */
const FIRST_SUBMISSIONS = 2;
const MORE_SUBMISSIONS = 20;

/**
 * The address leads: `place` is derived from it, and the challenge, its submissions, the player's
 * copies, projects and chats all follow `place`. Actions go on to the services for drafts,
 * submissions and projects, and what they write comes back through the watched documents. Handlers
 * that read `place()!` count on a valid address.
 */
@Component({
  selector: 'app-challenge',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ...[PageComponent, LoadingComponent, NoticeComponent, CardButton, CardRow, IconComponent],
    ...[ChallengeBrief, SlidingRow, StoryRow],
  ],
  templateUrl: './challenge-page.html',
  styleUrl: './challenge-page.scss',
})
export class ChallengePage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly author = inject(AuthorService);
  private readonly project = inject(ProjectService);
  private readonly cugc = inject(CugcService);
  private readonly entries = inject(ChallengeSubmissions);
  private readonly drafts = inject(ChallengeDrafts);
  private readonly engine = inject(EngineService);
  private readonly hifi = inject(HifiService);
  private readonly navigation = inject(NavigationService);
  private readonly storing = inject(Storing);
  private readonly overlay = inject(LoadingOverlay);
  private readonly sheets = inject(Sheets);
  private readonly ask = inject(Ask);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);

  private readonly feed = computed(() => this.address()?.get('feed') ?? '');
  /**
   * Wider than the folder test below: `feed=lkh` and `feed=true` both turn this on, but only the
   * first looks in the `lkh` folder. An absent, empty or "false" value turns it off.
   */
  protected readonly feedMode = computed(() => !['', 'false'].includes(this.feed()));
  /**
   * Each run builds a new object, so without `equal` any change in the address, such as another
   * `invite`, would look like another place to all that depends on it. An id that cannot be part
   * of a path gives null.
   */
  private readonly place = computed<ChallengePlace | null>(
    () => {
      const id = this.address()?.get('challengeId') ?? '';
      return isPathSegment(id) ? { id, folder: this.feed() === FEED ? FEED : 'challenges' } : null;
    },
    { equal: (one, other) => one?.id === other?.id && one?.folder === other?.folder },
  );

  /**
   * A document that does not exist stays null instead of becoming an object with nothing but an
   * id. The id is spread last, so it wins over a field of that name.
   */
  protected readonly challenge = watching<Challenge | null, ChallengePlace>(
    ({ id, folder }, changed, failed) =>
      this.documents.watch<Challenge>(challengePlace(id, folder), found => changed(found && { ...found, id }), failed),
    this.place,
  );
  /**
   * True for an unusable address as well as for a challenge that is not there, but not while it is
   * still loading.
   */
  protected readonly isMissing = computed(() => !this.place() || this.challenge.state() === 'empty');

  /**
   * Feed submissions are ordered by `rtn`, highest first, the others by their name. Without a
   * place there is no list to ask for.
   */
  protected readonly submissions = pagedList<ChallengeSubmission>(() => {
    const place = this.place();
    if (!place) return null;
    return {
      path: challengePlace(place.id, place.folder, 'submissions'),
      ...(this.feedMode() ? { orderBy: 'rtn', descending: true } : { orderBy: 'n' }),
      first: FIRST_SUBMISSIONS,
      limit: MORE_SUBMISSIONS,
      isLive: true,
    };
  });
  /**
   * What the player has submitted to this challenge, read from their own copies rather than sought
   * among everyone's submissions. It needs both the user and the place, and follows a change of
   * either.
   */
  private readonly copies = watching<readonly Found<ChallengeSubmissionCopy>[], CollectionPath>(
    (path, ...heard) => this.documents.watchList(path, { orderBy: 'n' }, ...heard),
    () => {
      const [uid, place] = [this.author.uid, this.place()];
      return uid && place ? submissionCopyPlace(uid, place.id) : null;
    },
  );
  protected readonly ownSubmissions = computed(() => this.copies.value()?.map(({ data }) => data) ?? []);

  /**
   * Without the check on `id`, undefined would equal undefined, and projects that belong to no
   * challenge would be listed here.
   */
  protected readonly projects = computed(() => {
    const id = this.place()?.id;
    return id ? this.author.projects.filter(({ chall }) => chall === id) : [];
  });
  /**
   * Counts the visits to the page. The number itself is not used; its change makes the effect on
   * the scenes run again.
   */
  private readonly entered = signal(0);

  /** Running ones first, then the latest. */
  protected readonly chats = computed(() =>
    this.engine.echoesRegistry
      .filter(({ challId }) => challId && challId === this.place()?.id)
      .sort((a, b) => Number(!!b.running) - Number(!!a.running) || (b.touched ?? 0) - (a.touched ?? 0)),
  );

  /**
   * Absent when the page was opened without an invitation; the loader below then gets null and
   * reads nothing.
   */
  private readonly inviteId = computed(() => this.address()?.get('invite'));
  private readonly found = loading(
    id => this.documents.get<ChallengeInvite>(['cugc', 'invites', 'invites', id]),
    () => (isPathSegment(this.inviteId()) ? this.inviteId() : null),
  );
  /**
   * Invitations of another kind are treated as if there were none.
   */
  protected readonly invite = computed(() => {
    const invite = this.found.value();
    return invite?.ty === 'challenge' ? invite : null;
  });
  protected readonly hasJoined = computed(() => this.author.projects.some(({ id }) => id === this.invite()?.prjId));
  /**
   * The name is given through a function because `replaceAll` reads signs such as `$&` in a plain
   * string as patterns, and a player's name may contain them.
   */
  protected readonly inviteText = computed(() =>
    this.texts.challenge_inviteNotice.replaceAll('[username]', () => this.invite()?.usn ?? ''),
  );

  constructor() {
    // Not awaited: `chats` is computed from the registry.
    void this.engine.loadEchoesRegistry();
    // Only `feedMode` is tracked. Signals that `syncProjects` reads would otherwise start this
    // effect again.
    effect(() => this.feedMode() && untracked(() => this.author.syncProjects()));
    // Another project that was opened meanwhile has closed these.
    effect(() => {
      // Read only to depend on it: coming back to the page leaves the ids unchanged, and they
      // alone would not run this again.
      this.entered();
      const ids = this.projects().map(({ id }) => id);
      untracked(() => {
        for (const id of ids) this.project.syncScenes(id);
      });
    });
    // Narrowed to the track, so that a change to the title or status of the challenge does not
    // start the same music again.
    const music = computed(() => this.challenge.value()?.mu);
    effect(() => {
      const track = music();
      if (track) untracked(() => void this.hifi.ambient_switch(track));
    });
  }

  /**
   * Ionic keeps pages alive beneath others, so a return runs this hook but not the constructor.
   */
  ionViewWillEnter(): void {
    this.entered.update(times => times + 1);
  }

  /**
   * Empty until the project has been opened here, and free of entries that `isScene` turns down.
   */
  protected scenesOf = ({ id }: WithId<StudioProject>) => this.project.projects[id]?.scenes.filter(isScene) ?? [];

  protected readonly acceptInvite = oneAtATime(async () => {
    if (!this.isSignedIn()) return;
    // Kept apart from `isAnswered`: the player hears that the invitation is over only if the call
    // went through and the answer was no. A call that failed is not mistaken for a refusal.
    let isAccepted = false;
    const isAnswered = await this.overlay.during(true, this.texts.oneMomentPlease, () =>
      this.storing.store(async () => (isAccepted = await this.cugc.acceptInviteToChallenge(this.inviteId()!))),
    );
    if (isAnswered && !isAccepted) {
      await this.ask.tell({ header: this.texts.invitation, message: this.texts.challenge_inviteOver });
    }
  });

  /** One that was withdrawn since says so there. */
  protected async pushContent(id: string): Promise<void> {
    await this.storing.store(async () => {
      // A missing entry becomes an empty object, so it takes the episode branch and the page there
      // has to deal with it.
      const { ty, prj } = (await this.documents.get<CatalogueEntry>(cataloguePlace(id))) ?? {};
      // A chat needs its project too: entry `bell_rope` with `prj` "bell" opens as "bell",
      // "bell_rope". Other entries stand for themselves and pass their id twice.
      if (ty === 'ech') this.navigation.pushCUGC_content(prj!, id, 'echo');
      else this.navigation.pushCUGC_content(id, id, 'episode');
    });
  }

  protected pushProject = (id: string) => this.navigation.pushCUGC_project(id);
  protected pushScene = (projectId: string, sceneId: string) => this.navigation.pushCUGC_editor(projectId, sceneId);

  /**
   * Scenes are submitted as project and scene joined by an underscore. In feed mode `bell_rope`
   * opens scene "rope" of "bell"; an id without a second part opens as a project.
   */
  protected openSubmission(id: string): void {
    const [projectId, sceneId] = id.split('_');
    if (this.feedMode() && sceneId) this.pushScene(projectId, sceneId);
    else this.pushProject(id);
  }

  /**
   * A running chat is resumed; any other leads to its page in the catalogue.
   */
  protected async openChat({ i, running }: SceneInfo): Promise<void> {
    if (running) await this.navigation.openChat(i);
    else await this.pushContent(i);
  }

  protected async promptSubmitProject(): Promise<void> {
    if (!this.isSignedIn()) return;
    const project = await this.sheets.open<WithId<StudioProject>>(
      () => import('../../studio/pages/picker/selectproject-page').then(m => m.SelectprojectPage),
      { label: 'Projekte' },
    );
    // The sheet was closed without a choice.
    if (!project) return;
    // An untitled project gets an empty name here, which `submit` replaces. Whether the story is
    // published is checked there as well. Whole stories name no authors, hence the null in `by`.
    const { id, d, im, n = '' } = project;
    await this.entries.submit(this.place()!, { id, d, im, n, by: null });
  }

  protected exportAndSubmitScene = (projectId: string, sceneId: string) =>
    this.entries.submitScene(this.place()!, projectId, sceneId);

  /**
   * Publishes the scene again under the same id, so the earlier submission is overwritten rather
   * than joined by a second. An id without a scene part does nothing.
   */
  protected async reExportAndSubmitScene(id: string): Promise<void> {
    const [projectId, sceneId] = id.split('_');
    if (sceneId) await this.exportAndSubmitScene(projectId, sceneId);
  }

  protected async createProjectForChallenge(): Promise<void> {
    const challenge = this.challenge.value();
    // The title is needed because the project is named after it. It is checked before the sign-in,
    // so no notice appears while the challenge is still loading.
    if (challenge?.t && this.isSignedIn()) await this.drafts.begin(challenge, this.place()!.folder);
  }

  protected deleteScene({ id }: WithId<StudioProject>, scene: StudioScene): Promise<boolean> {
    // The project must have been opened by the effect above, for its scenes are passed along with
    // the one to delete.
    return this.storing.store(() => this.cugc.deleteSceneFromScenes(id, scene, this.project.projects[id].scenes));
  }

  protected async promptWithdrawSubmission(id: string): Promise<void> {
    // While the challenge is open, withdrawing needs no question. Once it is closed, the player
    // must confirm first.
    const isOpen = this.challenge.value()?.open;
    if (isOpen || (await this.ask.confirm(WORDS.challenge.closed))) await this.entries.withdraw(this.place()!, id);
  }

  /**
   * Shows the notice as well as answering, so callers simply stop on false. The notice is not
   * awaited.
   */
  private isSignedIn(): boolean {
    const { error: subHeader, settings_account_notLoggedIn: message } = this.texts;
    if (!this.author.uid) void this.ask.tell({ subHeader, message });
    return !!this.author.uid;
  }
}
