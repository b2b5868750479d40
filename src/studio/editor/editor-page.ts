/**
 * The editor in which several authors write one scene together. Everybody calls it by the names below; the work is done by
 * area in the files beside, over the state in `desk.ts`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  signal,
  Type,
  untracked,
  viewChild,
} from '@angular/core';
import { NgComponentOutlet } from '@angular/common';
import { ActivatedRoute } from '@angular/router';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { HifiService } from '../../sound/hifi';
import { IconComponent } from '../../kit/icon';
import { coveredByKeyboard } from '../../kit/keyboard';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { DataService } from '../../shell/data';
import { EventsService } from '../../platform/events';
import { NavigationService } from '../../shell/navigation';
import { ClosedProjects } from '../closed-projects';
import { ExportSrvService } from '../model/export';
import { FirstLines } from '../first-lines';
import type { StudioItem } from '../records';
import { WORDS } from '../words';
import { Composing } from './composing';
import { EditorDesk } from './desk';
import { BranchGraph } from './graph/branch-graph';
import { BranchGraphPanel } from './graph/branch-graph-panel';
import { indicatorsOf } from './indicators';
import { BranchLinks } from './branch-links';
import { LiveScene } from './live-scene';
import { MakersTools } from './makers-tools';
import { EditorMenus } from './menus/editor-menus';
import { ItemDetails } from './menus/item-details';
import { Languages } from './menus/languages';
import { Shortcuts } from './menus/shortcuts';
import { WritingPresence } from './writing-presence';
import { Composer } from './screen/composer';
import type { ComposerAction } from './screen/composer-actions';
import { InputField } from './screen/input-field';
import type { ItemAction } from './screen/item-actions';
import { ListScroll } from './screen/list-scroll';
import { PathList } from './screen/path-list';
import { Speakers } from './screen/speakers';
import { SuggestionButtons, type SuggestionAction } from './screen/suggestion-buttons';
import type { PathItem } from './shown-path';
import { ChallengeTools } from './tools/challenge-tools';
import { Companions } from './tools/companions';
import { ContestMedia } from './tools/contest-media';
import { ItemClipboard } from './tools/item-clipboard';
import { SceneTools } from './tools/scene-tools';
import { Sending } from './tools/sending';

/**
 * Joins the editor's screen to the helpers it provides for itself. The address decides which
 * project and scene the desk opens; effects then follow the news of that scene, fill in its main
 * contact, switch the music and leave when it is closed. Controls come in through `call`, which
 * finds the member named like the action, and such a member hands over to the helper for its area.
 * Wishes from the storyboard and first lines wait in `wanted` until scene, role and contacts have
 * arrived. Key events and subscriptions last only while the page is shown, which the two Ionic
 * hooks record in `isShown`.
 */
type HeaderAction = 'changeTitle' | 'jumpToEnd' | 'presentOptions';

/**
 * The helpers are provided here and not in the root, so each editor page has its own desk, scene
 * and tools, and they end with it. Two pages on the navigation stack thus do not share their
 * state.
 */
@Component({
  selector: 'app-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonHeader,
    IonToolbar,
    IonButtons,
    IonTitle,
    IonContent,
    IconComponent,
    PathList,
    Composer,
    BranchGraphPanel,
    SuggestionButtons,
    NgComponentOutlet,
  ],
  providers: [
    ...[LiveScene, EditorDesk, WritingPresence, Composing, BranchLinks, Speakers, InputField, ListScroll, BranchGraph],
    ...[
      EditorMenus,
      ItemDetails,
      Languages,
      Shortcuts,
      ChallengeTools,
      Companions,
      ContestMedia,
      ItemClipboard,
      MakersTools,
      SceneTools,
      Sending,
    ],
  ],
  templateUrl: 'editor-page.html',
  styleUrl: 'editor-page.scss',
})
export class EditorPage implements ViewWillEnter, ViewWillLeave {
  protected readonly desk = inject(EditorDesk);
  protected readonly composing = inject(Composing);
  protected readonly presence = inject(WritingPresence);
  private readonly links = inject(BranchLinks);
  protected readonly field = inject(InputField);
  protected readonly scrolling = inject(ListScroll);
  protected readonly graph = inject(BranchGraph);
  protected readonly sending = inject(Sending);
  private readonly menus = inject(EditorMenus);
  private readonly details = inject(ItemDetails);
  private readonly companions = inject(Companions);
  private readonly media = inject(ContestMedia);
  private readonly sceneTools = inject(SceneTools);
  private readonly shortcuts = inject(Shortcuts);
  private readonly makers = inject(MakersTools);
  private readonly firstLines = inject(FirstLines);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly readOnly = WORDS.editor.readOnly;
  protected readonly keyboard = coveredByKeyboard();
  private readonly exports = inject(ExportSrvService);
  private readonly events = inject(EventsService);
  private readonly navigation = inject(NavigationService);
  private readonly closedProjects = inject(ClosedProjects);
  private readonly page = inject(DestroyRef);
  private readonly hifi = inject(HifiService);
  private readonly data = inject(DataService);
  /**
   * Has no initial value, so its type allows undefined; that is why the address is read with `?.`
   * and empty defaults.
   */
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);
  /**
   * Stands between the scene and the player on purpose: setting an equal string notifies nobody,
   * so news of the scene that leave its music alone do not start it again.
   */
  private readonly music = signal('');
  /**
   * Null until the assistant is first opened. Closing does not reset it, so the panel's component
   * stays.
   */
  protected readonly assistant = signal<Type<unknown> | null>(null);
  /** What the storyboard wants to be done here. */
  private readonly wanted = signal<(() => Promise<void>) | null>(null);
  /**
   * Follows the Ionic hooks and not the life of the component, since Ionic can keep a page alive
   * beneath another one.
   */
  protected readonly isShown = signal(false);

  /**
   * A required query throws when it is read before the view exists. Both are read in an effect,
   * not in the constructor's own run.
   */
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  /**
   * `read` asks for the element even if the reference stands on a component.
   */
  private readonly lines = viewChild.required('lines', { read: ElementRef });

  /**
   * The scene alone is not enough: without role and contacts, nobody can tell who may write or who
   * speaks. While there is no mirror, this is false.
   */
  protected readonly isReady = computed(
    () => this.desk.live.hasArrived() && !!this.desk.mirror()?.has('doc', 'role', 'contacts'),
  );

  /**
   * The effects are created here because `effect` needs an injection context; Angular ends them
   * together with the page.
   */
  constructor() {
    const { desk } = this;
    effect(() => {
      const address = this.address();
      const projectId = address?.get('projectId') ?? '';
      const preset = address?.get('presetId') ?? '';
      // An address can carry the word "null" where there is no contest. `presetId=null` becomes an
      // empty string here and does not count as a contest of that name.
      desk.presetId.set(preset === 'null' ? '' : preset);
      desk.live.open(projectId, address?.get('sceneId') ?? '');
      // `open` comes first, as it decides which scene this question is about. For a closed one,
      // none of the project's lists are requested.
      if (desk.live.isClosed()) return;
      const { project } = desk;
      project.syncProject(projectId);
      project.syncContacts(projectId);
      project.syncScenes(projectId);
      project.syncContexts(projectId);
      project.syncAuthors(projectId);
    });
    effect(() => {
      if (!this.isShown() || !(desk.live.isClosed() || desk.mirror()?.isClosed)) return;
      // `leaveClosed` reads signals of its own, which must not become triggers of this effect. It
      // sets `isShown` to false first, so the next run stops at the check above and the page is
      // left once.
      untracked(() => this.leaveClosed());
    });
    // Who begins a scene is its main contact. Asked once: what is written here comes back here as news.
    let begun = '';
    effect(() => {
      const { live } = desk;
      const scene = live.scene();
      // The item marked `frs` begins the scene. If there is none, or it has no speaker yet, the
      // effect waits for further news.
      const start = live.items().find(({ frs }) => frs);
      const isOpen = this.isReady() && !desk.isReadOnly();
      // Readers who may not write must not trigger a write, hence `isOpen`. A main contact that is
      // already there is kept.
      if (!isOpen || !scene || scene.c || !start?.c || begun === scene.id) return;
      // Noted before the write: until its news arrive, the scene still looks as if it had no main
      // contact, and another run would write again. Being an id, it lets a different scene opened
      // on the same page have its turn.
      begun = scene.id;
      void live.updateScene({ c: start.c });
    });
    effect(() => this.music.set(desk.live.scene()?.mu?.i ?? ''));
    effect(() => {
      // A scene without music makes no call, so whatever is playing is left as it is.
      if (this.music()) void this.hifi.ambient_switch(this.music());
    });
    effect(onCleanup => {
      // `listenKeyEvents` answers with the function that stops listening. It runs when the page is
      // hidden or destroyed, so a page beneath another one does not react to keys.
      if (this.isShown()) onCleanup(this.shortcuts.listenKeyEvents());
    });
    effect(onCleanup => {
      if (!this.isShown()) return;
      // Taken off the object and called without it later, so both must work without a `this` from
      // their caller.
      const { parseScene, suggestAllAnswers } = this.makers;
      // The events only note the wish. `set` stores the function without calling it, and a later
      // wish replaces one that has not begun.
      const asked = [
        this.events.subscribe('parseScene', () => this.wanted.set(parseScene)),
        this.events.subscribe('shadow_createAlternativeOptionForAllItems', () => this.wanted.set(suggestAllAnswers)),
      ];
      onCleanup(() => asked.forEach(subscription => subscription.unsubscribe()));
    });
    effect(() => {
      const dialogue = this.isReady() ? this.firstLines.take(desk.sceneId()) : undefined;
      // Wrapped so that the dialogue goes along as an argument; asked for by the event,
      // `parseScene` is called without one.
      if (dialogue !== undefined) this.wanted.set(() => this.makers.parseScene(dialogue));
    });
    // Before the scene has arrived, nobody knows what is in it.
    effect(() => {
      const wanted = this.isReady() && this.wanted();
      if (!wanted) return;
      // Emptied before the work begins, so that no further run starts the same wish a second time.
      this.wanted.set(null);
      // Signals that the operation reads before its first `await` would otherwise become triggers
      // of this effect.
      void untracked(wanted);
    });
    // `attach` answers with its own undoing, which runs before the next attachment and when the
    // page is destroyed.
    effect(onCleanup => onCleanup(this.scrolling.attach(this.list().nativeElement, this.lines().nativeElement)));
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
    this.isShown.set(true);
  }

  ionViewWillLeave(): void {
    const { desk } = this;
    this.isShown.set(false);
    // A scene that has not arrived, or is closed, has no path worth telling. Publishing it would
    // overwrite the storyboard's indicators with those of an empty scene.
    if (!desk.live.hasArrived() || desk.live.isClosed()) return;
    this.events.publish('editor-scene-indicators', {
      sceneId: desk.sceneId(),
      projectId: desk.projectId(),
      indicators: indicatorsOf(desk.pathway()),
    });
  }

  // The screen
  pop = () => this.navigation.pop();
  scrollToTop = () => this.scrolling.scrollToTop();
  scrollToBottom = (force = false) => this.scrolling.scrollToBottom(force);
  scrollToPathStep = (id: string) => this.scrolling.scrollToPathStep(id);
  /**
   * `blur` wins over `want`. With neither, the field is focused only on the terms of
   * `focusWhileTyping`, so a plain call does not force it.
   */
  focusInputArea = (want = false, blur = false) => {
    if (blur) this.field.blur();
    else if (want) this.field.focus();
    else this.field.focusWhileTyping();
  };

  /** What a control asks for is done by the operation of its name. */
  protected call(action: HeaderAction | ComposerAction | ItemAction | SuggestionAction, ...given: PathItem[]): void {
    // The parameter's type admits only names that are members here, so an action without its
    // operation does not compile. The cast merely evens out their different parameters.
    const operation = this[action] as (...given: PathItem[]) => unknown;
    // `apply` gives `this` back to the operations that are methods and not arrow functions, such
    // as `switchOption`. The result is not waited for.
    void operation.apply(this, given);
  }

  // The way through the scene
  segmentChanged(item: StudioItem, optionId: string): void {
    // Has to come before `show`, which exchanges the lines behind the fork.
    this.scrolling.hold(item.i);
    this.desk.show(item.i, optionId);
  }

  /**
   * Works on the last fork of the shown path and takes the first answer that is not chosen. With
   * answers A, B and C, A gives way to B, and B to A. Without a fork or a second answer nothing
   * happens.
   */
  switchOption(): void {
    const fork = this.desk.path().findLast(({ spl }) => spl);
    const other = fork?.o?.find(({ i }) => i !== fork.chs);
    if (fork && other) this.desk.show(fork.i, other.i);
  }

  /**
   * While a link is being drawn, the tapped line becomes its target. While a line is being edited,
   * a tap does nothing, so the focus stays where it is.
   */
  tapMessage(item: PathItem): void {
    if (this.links.linking()) void this.link_finishNew(item);
    else if (this.desk.inputMode() !== 'editing') this.focusStep(item.i);
  }

  focusStep(id: string): void {
    this.desk.focusedStepId.set(id);
    this.scrolling.reveal(id);
  }

  link_startNew = (item: StudioItem) => this.links.startNew(item);
  link_startNewDelayed = (item: StudioItem) => this.links.startNew(item);
  link_finishNew = (target: StudioItem) => this.links.finishNew(target);
  link_break = (item: StudioItem) => this.links.break(item);
  connectToSameNext = () => this.links.connectToSameNext();

  // Composing
  sendMessage = () => this.sending.sendMessage();
  autoSendMessage = () => this.sending.autoSendMessage();
  sendAndAutoCorrect = () => this.sending.sendAndAutoCorrect();

  /**
   * `oneAtATime` is there for the quick second tap, which must not add another fork while the
   * first is being stored.
   */
  addDecision = oneAtATime(() => {
    this.scrollToBottom(true);
    // An answer is the player's to give, so the fork gets the player's contact, or none if the
    // project has no player.
    return this.composing.addStep('decision', 'Option 1', this.presence.player()?.id);
  });

  stopInserting = () => this.composing.stopInserting();
  deleteStep = (item: PathItem) => this.composing.deleteStep(item);

  playtest = () => this.exports.playtestScene(this.desk.projectId(), this.desk.sceneId());

  // For makers
  fab_button1 = () => this.makers.suggestAnswer();
  fab_button2 = () => this.makers.suggestAnswers();
  fab_button3 = () => this.makers.acceptSuggestions();
  fab_button4 = () => this.makers.discardSuggestions();
  fab_button5 = () => this.makers.suggestAllAnswers();

  /** Closed, it keeps what was typed. */
  async editorialAssistant_toggleChat(): Promise<void> {
    // Imported on demand, so those who never open the assistant do not load it. Later calls get
    // the module that is already loaded.
    const { AssistantPanel } = await import('./assistant/assistant-panel');
    // From the second time on this is the same class, so the signal does not change and the panel
    // is not built anew.
    this.assistant.set(AssistantPanel);
    this.desk.editorialAssistant_chatOpen.update(isOpen => !isOpen);
  }

  // Menus, and what stands beside a line
  presentOptions = () => this.menus.presentOptions();
  contextMenu = (item: StudioItem) => this.menus.contextMenu(item);
  tapTrash = (item: PathItem) => this.details.tapTrash(item);
  switchContact = (item: PathItem) => this.details.switchContact(item);
  changeVariaToggle = (item: PathItem) => this.details.changeVariaToggle(item);
  editKey = (item: PathItem) => this.details.editKey(item);
  editPauseMinutes = (item: PathItem) => this.details.editPauseMinutes(item);
  removePause = (item: PathItem) => this.details.removePause(item);
  switchEffect = (item: PathItem) => this.details.switchEffect(item);
  removeEffect = (item: PathItem) => this.details.removeEffect(item);

  // Screens that open beside the scene
  openContacts = () => this.companions.openContacts();
  openComments = (item: PathItem) => this.companions.openChat('comment', item);
  editCard = (item: PathItem) => this.companions.editCard(item);
  placeImage = () => this.media.placeImage();

  // The scene as a whole
  changeTitle = () => this.sceneTools.changeTitle();
  jumpToEnd = () => this.sceneTools.jumpToEnd();

  private leaveClosed(): void {
    // Also ends key events and subscriptions, before anything else is asked or shown.
    this.isShown.set(false);
    const project = this.desk.mirror();
    // If project and scene are both closed, the project counts. Otherwise the scene alone is gone,
    // and the message says so.
    if (project?.isClosed) this.closedProjects.leave(this.page, project);
    else this.closedProjects.leave(this.page, undefined, WORDS.editor.gone);
  }
}
