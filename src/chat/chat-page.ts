/**
 * The chat: a scene is played here, from its first line to its end.
 *
 * The page only binds its areas together. What one can do here stands below, each in one line that leads to its area.
 *
 *   conversation  what the screen shows, worked out from the engine's records and the clock; every area reads it
 *     lines         which lines there are, and in which order; what the screen adds to them (`mark`)
 *     ahead         what is still to come, and what the clock says of it
 *   setup         takes a scene to the screen, with `history` above it
 *   planning      asks the engine what comes next, and `questions` the player
 *   playback      looks at the clock once a second: shows due lines (`arrivals`, `effects`), offers `decisions`, ends the
 *                 scene (`endings`; `scene-ends` goes on when the chat is left)
 *   skipping      what the large button does, and the `games` that fill a wait; `button-icon` is the drawing on it
 *   restarts      plays a scene from its start again
 *   scrolling     the list, which is anchored at its end
 *   people        profiles, portraits and wallpapers
 *   partner       the other player of a story for two
 *   media         pictures and sounds
 *   staged        a chat that nobody has played, for pictures of the game
 *   cards         the ways out that a story offers, with its `links`; `leaving` has those of the header
 *
 * `frame` and `footer` stand around the list. Both, and the lines, take their colours from the `look` of the scene.
 * A row of the list is drawn by `list/chat-line`, from a `Line` alone: a copy that changes when its record does. `film`
 * is drawn in a row, too; `contacts` and `pictures` have the screens that open over the chat.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  OnDestroy,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { ViewDidLeave, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { Scene } from '../engine/story-format';
import { LasercutButton } from '../kit/lasercut-button';
import { NoticeComponent } from '../kit/notice';
import { HifiService } from '../sound/hifi';
import { LocalizationService } from '../localization/localization';
import { EventsService, Subscription } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { hideSplash } from '../shell/launch-cover';
import { pageQuery } from '../shell/page-query';
import { PreviewLanguage } from '../shell/preview-language';
import { VibrationService } from '../shell/vibration';
import { Arrivals } from './arrivals';
import { ButtonIcon } from './button-icon';
import { Cards } from './cards';
import { Conversation } from './conversation';
import { Decisions } from './decisions';
import { Endings } from './endings';
import { ChatFooter } from './footer/chat-footer';
import { ChatHeader } from './frame/chat-header';
import { EndCards } from './frame/end-cards';
import { Veil } from './frame/veil';
import { WallpaperHint } from './frame/wallpaper-hint';
import { gameOverLine } from './game-over-lines';
import { Games } from './games';
import { Glossary } from './glossary';
import { History } from './history';
import { LeavingChat } from './leaving-chat';
import { ChatLinks } from './chat-links';
import { ChatLine } from './list/chat-line';
import { LOOK_MARKERS, lookOf } from './look';
import { Media } from './media';
import { NotificationPrompt } from './notification-prompt';
import { Partner } from './partner';
import { ChatPeople } from './chat-people';
import { Planning } from './planning';
import { Playback } from './playback';
import { Questions } from './questions';
import { Restarts } from './scene-restart';
import { SceneEnds } from './scene-ends';
import { Scrolling } from './scrolling';
import { Setup } from './setup';
import { ChatSkipping } from './chat-skipping';
import { Staged } from './staged';

@Component({
  selector: 'app-chat',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonContent,
    ChatFooter,
    ChatHeader,
    ChatLine,
    EndCards,
    LasercutButton,
    NoticeComponent,
    Veil,
    WallpaperHint,
  ],
  providers: [
    Arrivals,
    ButtonIcon,
    Conversation,
    Decisions,
    Endings,
    Games,
    History,
    LeavingChat,
    NotificationPrompt,
    Partner,
    ChatPeople,
    Planning,
    Playback,
    PreviewLanguage,
    Questions,
    Restarts,
    Scrolling,
    Setup,
    ChatSkipping,
    Staged,
  ],
  host: { '(document:keydown)': 'staged.previewMockChatLanguage($event)' },
  templateUrl: './chat-page.html',
  styleUrl: './chat-page.scss',
})
export class ChatPage implements ViewWillEnter, ViewWillLeave, ViewDidLeave, OnDestroy {
  protected readonly conversation = inject(Conversation);
  protected readonly setups = inject(Setup);
  protected readonly playback = inject(Playback);
  protected readonly decisions = inject(Decisions);
  protected readonly endings = inject(Endings);
  protected readonly scrolling = inject(Scrolling);
  private readonly skipping = inject(ChatSkipping);
  private readonly games = inject(Games);
  protected readonly people = inject(ChatPeople);
  protected readonly staged = inject(Staged);
  private readonly partner = inject(Partner);
  protected readonly arrivals = inject(Arrivals);
  private readonly planning = inject(Planning);
  private readonly questions = inject(Questions);
  private readonly history = inject(History);
  private readonly restarts = inject(Restarts);
  private readonly prompt = inject(NotificationPrompt);
  private readonly ends = inject(SceneEnds);
  private readonly media = inject(Media);
  private readonly cards = inject(Cards);
  private readonly links = inject(ChatLinks);
  private readonly glossary = inject(Glossary);
  private readonly leavings = inject(LeavingChat);
  private readonly hifi = inject(HifiService);
  private readonly vibration = inject(VibrationService);
  private readonly events = inject(EventsService);
  protected readonly instance = inject(InstanceService);
  protected readonly texts = inject(LocalizationService).texts;

  private readonly query = pageQuery();
  /** What lies in the address, read when the page is entered first. */
  progNext = false;
  purrInfo: unknown = null;
  private askedFor: unknown;

  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly footer = viewChild.required(ChatFooter);

  protected readonly gamerOverPrank = signal('');
  protected readonly look = computed(() => lookOf(this.conversation.info() ?? {}, !!this.people.wallpaper));
  protected readonly marker = computed(() => LOOK_MARKERS[this.look()]);
  protected readonly lastStale = computed(() => this.conversation.staleHistory().at(-1)?.i);
  protected readonly hintsWallpaper = computed(
    () => this.look() === 'plain' && this.conversation.loaded() && this.people.hintWallpaper(),
  );

  private readonly skips: Subscription;
  private leaving: Subscription[] = [];

  constructor() {
    this.skips = this.events.subscribe('executedSkip', ({ messagesToAdjustInCurrentScene }) =>
      this.processSkip(messagesToAdjustInCurrentScene),
    );
    // The lines before stay above.
    this.playback.setUp = scene => this.setup(scene, true);
    this.staged.letGo = () => this.letGo();
    this.decisions.screen = () => [this.container().nativeElement, this.footer().footerButton().nativeElement];
    afterNextRender(() => this.attachScrollListener());
    effect(() => {
      this.query();
      untracked(() => {
        // A link may name another scene while this one is open.
        if (this.conversation.isActive()) this.enterAgain();
      });
    });
    effect(() => {
      if (this.conversation.state() === 'waiting') untracked(() => this.askForNotificationsWhenIdle());
    });
  }

  // The screen comes and goes

  ionViewWillEnter(): void {
    hideSplash();
    this.conversation.isActive.set(true);
    this.leaving = [
      ...(['goToSocials', 'goToRadio'] as const).map(event => this.events.subscribe(event, () => this.pop())),
      this.events.subscribe('chatOpenedAgain', () => this.enterAgain()),
    ];
    void this.enter();
  }

  ionViewWillLeave(): void {
    this.conversation.isActive.set(false);
    this.letGo();
    this.leaving.forEach(subscription => subscription.unsubscribe());
    this.setups.leave();
    this.vibration.cleanup();
    void this.hifi.clip_stopAll();
  }

  ionViewDidLeave(): void {
    this.prompt.leave();
  }

  ngOnDestroy(): void {
    this.skips.unsubscribe();
    this.stopChatMessageDelivery();
    this.detachScrollListener();
    this.decisions.fuse.stop();
  }

  /** Nobody looks at the scene any more. It goes on by itself, unless the player has to answer. */
  private letGo(): void {
    this.stopChatMessageDelivery();
    const scene = this.conversation.scene();
    if (!scene || this.decisions.isOpen || this.staged.isScreenshot()) return;
    this.ends.watch({ scene, feedId: this.conversation.feedId(), ahead: this.conversation.followAhead() });
  }

  /** What the address names is opened while a chat stands here. */
  private enterAgain(): void {
    this.letGo();
    this.askedFor = undefined;
    void this.enter();
  }

  private async enter(): Promise<void> {
    void this.staged.enter();
    const { sceneId, progNext, purrInfo, historySourceSceneId } = this.query();
    this.progNext = this.endings.progNext = progNext === true || progNext === 'true';
    this.purrInfo = purrInfo;
    this.history.historySourceSceneId = (historySourceSceneId as string) || null;
    // Another scene may have taken the place of the one that was asked for.
    const isAskedAgain = sceneId === this.askedFor && this.conversation.loaded();
    this.askedFor = sceneId;
    await this.loadChat(isAskedAgain ? this.conversation.sceneId() : String(sceneId ?? ''));
    if (!this.conversation.isActive() || !this.conversation.loaded()) return;
    this.later();
    this.playback.start();
  }

  // Setting up

  loadChat = (sceneId: string) => this.setups.loadChat(sceneId);
  setup = (scene: Scene, isNext = false) => this.setups.setup(scene, isNext);
  markMessagesRead = () => this.setups.markMessagesRead();
  willAskForGender = (level: number) => this.questions.willAskForGender(level);
  doAskForGender = (level: number) => this.questions.doAskForGender(level);
  later(): void {
    this.randomizeGameOverPrank();
    this.markMessagesRead();
  }

  // Playing

  continueEcho = () => this.planning.continueEcho();
  checkState = () => this.playback.checkState();
  scheduleMessageDelivery = () => this.playback.scheduleMessageDelivery();
  nextDueMessage = () => this.playback.nextDueMessage();
  receiveMessage: Playback['receiveMessage'] = line => this.playback.receiveMessage(line);
  cancelMessageDelivery = () => this.playback.cancelMessageDelivery();
  stopChatMessageDelivery = () => this.playback.stopChatMessageDelivery();
  willProcessEnd = () => this.endings.willProcessEnd(Date.now());

  expandDecision = () => this.decisions.expandDecision();
  attemptSendMessage: Decisions['sendMessage'] = async (line, option, position) => {
    if (!this.staged.isScreenshot()) await this.sendMessage(line, option, position);
  };
  sendMessage: Decisions['sendMessage'] = (line, option, position) =>
    this.decisions.sendMessage(line, option, position);
  triggerSendAnimation = () => this.decisions.fuse.start();
  randomizeGameOverPrank = () => this.gamerOverPrank.set(gameOverLine(Math.random));

  useButton = () => this.skipping.useButton(() => this.leavePage());
  requestSkip = () => this.skipping.requestSkip();
  executeSkip = () => this.skipping.executeSkip();
  onSkipNowTap = () => this.skipping.onSkipNowTap();
  launchLevel: Games['launchLevel'] = level => this.games.launchLevel(level);
  playMinigame = () => this.games.playNext();
  playSpecificLevel: Games['playSpecificLevel'] = level => this.games.playSpecificLevel(level);
  onStageTap = () => this.games.playNext();
  skipSheetPlay = () => this.games.playNext();
  openSkipSheet = () => this.games.openSkipSheet();
  closeSkipSheet = () => this.games.closeSkipSheet();
  dismissSkipSheet = () => this.games.dismissSkipSheet();
  processSkip: ChatSkipping['processSkip'] = moved => this.skipping.processSkip(moved);
  restartScene = () => this.restarts.restartScene();
  restartEcho = () => this.restarts.restartEcho();

  coopProbe = () => this.partner.coopProbe();
  coopChanged: Partner['coopChanged'] = event => this.partner.coopChanged(event);
  coopNudge = () => this.partner.coopNudge();

  // The list

  loadStaleHistory: History['loadStaleHistory'] = count => this.history.loadStaleHistory(count);
  borrowMessagesFromPreviousScene: History['borrowMessagesFromPreviousScene'] = count =>
    this.history.borrowMessagesFromPreviousScene(count);
  prolongChat = (count: number) => this.scrolling.prolongChat(count);
  doCapChat = () => this.scrolling.doCapChat();
  scrollToBottom = (force = false, cap = false) => this.scrolling.scrollToBottom({ force, cap });
  scrollToTop = () => this.scrolling.scrollToTop();
  attachScrollListener = () =>
    this.scrolling.attachScrollListener(this.content().nativeElement, this.container().nativeElement);
  detachScrollListener = () => this.scrolling.detachScrollListener();

  // People, and other screens

  pushContact: ChatPeople['pushContact'] = contact => this.people.pushContact(contact);
  presentMainProfile = () => this.people.presentMainProfile();
  presentProfile: ChatPeople['presentProfile'] = contact => this.people.presentProfile(contact);
  selectWallpaper = () => this.people.selectWallpaper();
  loadWallpaper = () => this.people.loadWallpaper();
  askForNotificationsWhenIdle = () => this.prompt.askForNotificationsWhenIdle();
  askForNotificationsIfNotAsked = () => this.prompt.askForNotificationsIfNotAsked();

  tapImage: Media['tapImage'] = picture => this.media.tapImage(picture);
  showImage: Media['showImage'] = picture => this.media.showImage(picture);
  toggleAud: Media['toggleAud'] = message => this.media.toggleAud(message);
  seekAud: Media['seekAud'] = (message, fraction) => this.media.seekAud(message, fraction);
  toggleSnippet: Media['toggleSnippet'] = snippet => this.media.toggleSnippet(snippet);
  toggleMusic: Media['toggleMusic'] = song => this.media.toggleMusic(song);
  playSongAsBackground: Media['playSongAsBackground'] = song => this.media.playSongAsBackground(song);
  openAlbumInStore: Media['openAlbumInStore'] = song => this.media.openAlbumInStore(song);

  getContent: Cards['getContent'] = message => this.cards.getContent(message);
  openLink: ChatLinks['openLink'] = link => this.links.openLink(link);
  launchLink: ChatLinks['launchLink'] = link => this.links.launchLink(link);
  presentGlossar: Glossary['presentGlossar'] = message => this.glossary.presentGlossar(message);

  pushInfo = () => this.leavings.pushInfo();
  pop = () => this.leavePage();
  leavePage = () => this.leavings.leavePage();
}
