/**
 * The storyboard of a project: one way through the story, scene by scene, with its forks. Everybody calls the page by the
 * names below; the work is done in `board.ts` and, for the makers' tools, in `tools/`.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, effect, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { Sheets } from '../../kit/open-sheet';
import { PageComponent } from '../../kit/page';
import { methodsOnDemand } from '../../platform/later';
import { DataService } from '../../shell/data';
import { EventsService } from '../../platform/events';
import { NavigationService } from '../../shell/navigation';
import type { SceneIndicators } from '../editor/indicators';
import { MakersRight } from '../makers-right';
import { AuthorService } from '../model/author';
import { ExportSrvService } from '../model/export';
import { ProjectService } from '../model/project';
import { openProject } from '../pages/open-project';
import { projectPlace } from '../places';
import {
  isMarker,
  isScene,
  type BranchMarker,
  type StoryboardNode,
  type StudioContact,
  type StudioScene,
} from '../records';
import { Board, type StepKind, type StepPosition } from './board';
import { BranchMarkerComponent } from './branch-marker';
import { SceneCard, type SceneAction } from './scene-card';
import type { PathEntry } from './shown-storyboard';
import { ToolsPanel } from './tools/tools-panel';

/** The feed that the makers' own storyboard fills. */
const BEATS_FEED = 'shb2';
/**
 * Belongs to BEATS_FEED above. The same pair stands in tools/feed-beats.ts, where exportScenes()
 * looks for existing beats. Change both places together, or the check would look in another folder
 * than the one the upload writes to.
 */
const BEATS_LANGUAGE = 'EN';

@Component({
  selector: 'app-scenes',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ToolsPanel, PageComponent, IonSpinner, SceneCard, BranchMarkerComponent, IconComponent, CardRow],
  providers: [Board],
  templateUrl: 'scenes-page.html',
  styleUrl: 'scenes-page.scss',
})
export class ScenesPage implements ViewWillEnter {
  /**
   * Comes from this component's own providers, so each page has its own board, which ends with the
   * page.
   */
  protected readonly board = inject(Board);
  private readonly author = inject(AuthorService);
  private readonly projects = inject(ProjectService);
  private readonly exportSrv = inject(ExportSrvService);
  private readonly navigation = inject(NavigationService);
  private readonly sheets = inject(Sheets);
  private readonly data = inject(DataService);
  protected readonly isMaker = inject(MakersRight).isMaker;

  /**
   * These modules are named only inside import(), which lets the bundler keep them out of the
   * page's own code. A plain import of them here would undo that. The wrapped methods have to be
   * awaited, even where the result looks immediate.
   */
  private readonly maintenance = methodsOnDemand(() => import('./tools/maintenance').then(m => m.Maintenance));
  readonly restoreDefunctScene = this.maintenance('restoreDefunctScene');
  readonly removeSuggItems = this.maintenance('removeSuggItems');
  readonly downloadEditorScene = this.maintenance('downloadEditorScene');
  readonly exportToFeed = methodsOnDemand(() => import('./tools/feed-beats').then(m => m.FeedBeats))('exportToFeed');

  /**
   * Names the two collections this page reads: the scenes for the way through the story, the
   * contacts for portraits and for the contact sheet.
   */
  protected readonly project = openProject(['scenes', 'contacts']);
  protected readonly isScene = isScene;
  protected readonly isMarker = isMarker;

  /** The cards that are open, whatever others change meanwhile. */
  protected readonly expanded = signal<ReadonlySet<string>>(new Set());
  /** By scene: whether readers have it. It shows once somebody has asked. */
  private readonly published = signal<Readonly<Record<string, boolean>>>({});
  /**
   * Kept apart from the record itself, because an empty record cannot tell "nobody has asked" from
   * "asked, and none was found".
   */
  private readonly showsPublished = signal(false);

  constructor() {
    // The board does not know the route. This effect hands it the project's id at the start and
    // again whenever the id changes.
    effect(() => this.board.projectId.set(this.project.id()));
    const heard = (contents: SceneIndicators) => this.board.updateIndicators(contents);
    const subscription = inject(EventsService).subscribe('editor-scene-indicators', heard);
    // Without this the event service would go on calling a board whose page is gone, and a link
    // begun with startLink() would not be ended on leaving.
    inject(DestroyRef).onDestroy(() => {
      subscription.unsubscribe();
      this.board.stopLink();
    });
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  protected nodesOf = (path: readonly PathEntry[]) => path.map(({ node }) => node);
  protected isMember = () => this.project.isEditor();

  /** Fellows work on the scenes that were opened for them. */
  protected mayEdit({ flw = [] }: StoryboardNode): boolean {
    // A node without flw has no fellows, so only editors of the project may work on it. Otherwise
    // the author's uid has to equal the aid of one of the entries.
    return this.isMember() || flw.some(({ aid }) => aid === this.author.uid);
  }

  protected placeOf = ({ id }: StudioScene) => projectPlace(this.project.id(), 'scenes', id);

  protected pictureOf({ c }: StudioScene): string {
    // Gives an empty string while the mirror is not there, for a scene without a contact and for a
    // contact without a picture. SceneCard's portrait takes an empty picture as none and falls
    // back on the scene's own cim.
    return this.project.mirror()?.contactsById[c ?? '']?.im ?? '';
  }

  /** The shown way ends here while other branches lead on. */
  protected canLink({ next, node }: PathEntry): boolean {
    // Looks at the whole shown way and not only at this entry. A fork further up is what makes
    // other branches possible at a plain scene that ends the way.
    const hasFork = this.board.path().some(entry => isMarker(entry.node));
    // An entry's next is 'end' also where a marker's shown option leads nowhere, so an empty
    // branch can be linked as well. In a story without forks the last scene offers no link.
    return this.isMember() && next === 'end' && (isMarker(node) || hasFork);
  }

  /**
   * Three answers: null before anyone has asked, then true for a scene that was found and false
   * for the others, also for those the question did not cover.
   */
  protected isPublished = ({ id }: StoryboardNode) => (this.showsPublished() ? !!this.published()[id] : null);

  protected showPublished(found: Readonly<Record<string, boolean>>): void {
    // Merges instead of replacing, so asking about one range of scenes keeps the answers for
    // another. For a scene in both, the newer answer wins.
    this.published.update(known => ({ ...known, ...found }));
    this.showsPublished.set(true);
  }

  protected expandScene({ id }: StoryboardNode): void {
    this.expanded.update(open => {
      // A signal compares by identity, so changing the old set in place would not redraw the page.
      // Each tap works on a copy.
      const next = new Set(open);
      // Set.delete answers false when the id was not there, which means the card was closed and
      // has to be opened. One call thus serves both directions.
      if (!next.delete(id)) next.add(id);
      return next;
    });
  }

  requestNewStep(index: number | null, kind: StepKind, position: StepPosition, refId: string | null): void {
    void this.board.requestNewStep(index, kind, position, refId);
  }

  /**
   * A scene without the field counts as not ready, so the first tap sets it to true.
   */
  toggleReady = (scene: StudioScene) => this.board.update(scene, { ready: !scene.ready });
  segmentChanged = (marker: BranchMarker, optionId: string) => this.board.showBranch(marker, optionId);
  saveKeyEdit = (marker: BranchMarker, k: string) => this.board.update(marker, { k });
  breakLink = (node: StoryboardNode) => this.board.breakLink(node);

  /** Notes that begin with "todo" show on the closed card. */
  updateItem = (scene: StudioScene, change: { t: string } | { d: string }, read: string) => {
    if (!('d' in change)) return this.board.rewrite(scene, change, read);
    const todo = /^todo/i.test(change.d) || undefined;
    return this.board.rewrite(scene, { ...change, todo }, read);
  };

  goToEditor = ({ id }: StoryboardNode) => this.navigation.pushCUGC_editor(this.project.id(), id);
  goToArchive = () => this.navigation.pushCUGC_scenesarchive(this.project.id());
  importScene = () => this.projects.importScene_chooseProject(this.project.id(), 0);
  cloneScene = ({ id }: StoryboardNode) => this.projects.cloneScene(this.project.id(), id);
  playtest = ({ id }: StoryboardNode) => this.exportSrv.playtestScene(this.project.id(), id);
  /**
   * The music page gets the present song's id, or an empty string for a scene that has none.
   */
  selectMusic = ({ id, mu }: StudioScene) => this.navigation.pushCUGC_music(this.project.id(), id, mu?.i ?? '');

  async switchContact(scene: StudioScene): Promise<void> {
    // The sheet's code is loaded when it is opened. Its inputs are a snapshot taken at that
    // moment, so contacts that arrive while it is open do not appear in it.
    const contact = await this.sheets.open<StudioContact>(
      () => import('./contact-selector-modal').then(m => m.ContactSelectorModal),
      {
        label: 'Kontakt auswählen',
        inputs: { contacts: this.project.mirror()?.contacts ?? [], currentContactId: scene.c ?? '' },
      },
    );
    // Closing the sheet without a choice gives nothing, and nothing is written. The picture is
    // written together with the contact, even when it is empty, because the portrait of the former
    // contact would otherwise stay in cim.
    if (contact) await this.board.update(scene, { c: contact.id, cim: contact.im ?? '' });
  }

  async selectMusicById(scene: StudioScene): Promise<void> {
    const chosen = await this.sheets.open<{ songId: string }>(
      () => import('./music-selector-modal').then(m => m.MusicSelectorModal),
      { label: 'Music Selection', inputs: { projectId: this.project.id(), currentMusicId: scene.mu?.i ?? '' } },
    );
    // The sheet knows no title for a song, so the id stands in for it. Choosing "s1" stores { i:
    // 's1', t: 's1' }.
    if (chosen) await this.board.update(scene, { mu: { i: chosen.songId, t: chosen.songId } });
  }

  async loadSceneAndExportToFeed(feed: string, scene: StudioScene, language: string): Promise<void> {
    // Fellows may export the scenes opened for them. For all others this ends before anything is
    // prepared or written.
    if (!this.mayEdit(scene)) return;
    const isThere = await this.exportToFeed(this.project.id(), feed, scene, language);
    // Noted only when the export reports success. Alone it does not make the sign visible:
    // isPublished() goes on answering null until showPublished() has run once.
    if (isThere) this.published.update(known => ({ ...known, [scene.id]: true }));
  }

  /**
   * The Record type demands an entry for each SceneAction, so a new action on the card does not
   * compile until it is handled here.
   */
  private readonly actions: Record<SceneAction, (scene: StudioScene) => unknown> = {
    contact: scene => this.switchContact(scene),
    playtest: scene => this.playtest(scene),
    clone: scene => this.cloneScene(scene),
    delete: scene => this.board.requestDeleteStep(scene),
    music: scene => this.selectMusic(scene),
    song: scene => this.selectMusicById(scene),
    open: scene => this.goToEditor(scene),
    // Linking takes two taps on two cards: this one begins at the board, and linkHere hands over
    // the scene where the link ends.
    link: () => this.board.startLink(),
    linkHere: scene => this.board.finishLink(scene),
    restore: scene => this.restoreDefunctScene(this.project.id(), scene),
    removeSuggestions: scene => this.removeSuggItems(this.project.id(), scene),
    // Goes through loadSceneAndExportToFeed(), which notes the success for the published sign. The
    // export entry below writes to another feed and leaves that sign as it is.
    upload: scene => this.loadSceneAndExportToFeed(BEATS_FEED, scene, BEATS_LANGUAGE),
    download: scene => this.downloadEditorScene(this.project.id(), scene),
    export: scene => this.exportToFeed(this.project.id(), 'lkh_1X', scene, 'DE'),
  };

  protected act(scene: StudioScene, action: SceneAction): void {
    // Nobody waits for the result. An action that can fail has to deal with that itself, since no
    // error comes back to the card.
    void this.actions[action](scene);
  }
}
