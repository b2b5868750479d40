/** The applet of one story that is no feed: the chats of the episode that the player is in. */
import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute, NavigationError, NavigationSkipped, Router } from '@angular/router';
import type { ViewDidEnter, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { ContextService } from '../engine/contexts';
import { CoopService } from '../engine/coop';
import { ChatOverview } from '../engine/overview';
import { VariasService } from '../shell/variables/varias';
import { HomescreenService } from '../home/homescreen';
import { readArt } from '../home/looks';
import { ThemeService } from '../home/theme';
import { Ask } from '../kit/ask';
import { wantsLessMotion } from '../kit/canvas';
import { FeltButtons } from '../kit/felt-buttons';
import { IconComponent } from '../kit/icon';
import { Sheets } from '../kit/open-sheet';
import { LocalizationService } from '../localization/localization';
import { liveFields } from '../platform/live-fields';
import { mediaUrl } from '../platform/media';
import { EventsService, Subscription } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { hideSplash } from '../shell/launch-cover';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { TelemetryService } from '../shell/telemetry';
import { Launch } from '../shell/launch';
import { ChatOutlines } from './chat-outlines';
import { CoverStyles } from './cover-styles';
import { FeedChatRow } from './feed-chat-row';
import { FeedHeader } from './feed-header';
import { FeedNote } from './feed-note';
import { artVersionQuery } from '../engine/spinoffs/series-art';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { SpinoffProgress } from '../engine/spinoffs/spinoff-progress';
import { SpinoffsService } from '../engine/spinoffs/spinoffs';
import { isEpisodeOf } from '../engine/spinoffs/story-words';
import { lastUsedKey } from '../engine/story-variables';
import { StoryFaces } from './story-faces';
import { nextEpisodeOf, toEpisodeRows } from './story-page-chats';
import { CoopBar } from './story-page-coop-bar';
import { StoryRun } from './story-page-run';

const WOODS = '/assets/img/misc/woods-silhouette.png';
const LIBRARY = '/applets/spinoffs';
const SCROLL_MS = 400;

/** Whoever opens one of these has found it. */
const DISCOVERIES: Readonly<Record<string, string>> = { drfgl: 'ach_driftglass', ha2: 'ach_blightmoor' };

@Component({
  selector: 'app-spinoff',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, ChatOutlines, CoopBar, FeedChatRow, FeedHeader, FeedNote, IconComponent],
  providers: [StoryRun],
  templateUrl: './story-page.html',
  styleUrl: './story-page.scss',
  hostDirectives: [FeltButtons],
})
export class SpinoffAppletPage
  extends liveFields({
    currentSpinoff: null as string | null,
    currentEpisodeId: null as string | null,
    currentSpinoffLogo: null as string | null,
    isLoading: false,
    isVisible: false,
    isDebugMode: false,
  })
  implements ViewWillEnter, ViewDidEnter, ViewWillLeave
{
  private readonly spinoffs = inject(SpinoffsService);
  private readonly progress = inject(SpinoffProgress);
  private readonly coop = inject(CoopService);
  /** Of a story for two. */
  protected readonly run = inject(StoryRun);
  private readonly faces = inject(StoryFaces);
  private readonly coverStyles = inject(CoverStyles);
  private readonly varias = inject(VariasService);
  private readonly contexts = inject(ContextService);
  private readonly homescreen = inject(HomescreenService);
  private readonly theme = inject(ThemeService);
  private readonly launch = inject(Launch);
  private readonly events = inject(EventsService);
  private readonly navigation = inject(NavigationService);
  private readonly network = inject(SignalService);
  private readonly telemetry = inject(TelemetryService);
  private readonly ask = inject(Ask);
  private readonly sheets = inject(Sheets);
  private readonly location = inject(Location);
  protected readonly instance = inject(InstanceService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly content = viewChild(IonContent);

  protected readonly story = computed(() => this.getCurrentSpinoffObject());
  protected readonly overview = computed(() => this.spinoffs.storyboards[this.currentSpinoff ?? '']);
  protected readonly rows = computed(() => {
    const overview = this.overview();
    return overview ? toEpisodeRows(overview, this.varias.vars, this.run.coopRun) : [];
  });
  /** Behind the one whose chats are shown: until the next one is there, another tap asks for it again. */
  protected readonly nextEpisodeId = computed(() =>
    nextEpisodeOf(this.story(), this.overview()?.i ?? this.currentEpisodeId),
  );
  protected readonly nextCover = computed(() => {
    const next = this.nextEpisodeId();
    return next ? this.faces.episodeCoverUrl(this.story()!, next) : '';
  });
  /** Stands in for a story without a cover. */
  private readonly phoneHero = signal('');
  protected readonly heroSrc = computed(() => {
    const story = this.story();
    if (!story?.cov) return this.phoneHero();
    const isEpisode = story.ty === 'series' && this.currentEpisodeId;
    return isEpisode ? this.faces.episodeCoverUrl(story, this.currentEpisodeId!) : this.faces.coverUrlFor(story);
  });
  protected readonly logo = computed(() => {
    const id = this.currentSpinoffLogo;
    return id && !this.instance.mock ? mediaUrl('logos', `logo_${id}.png`) + artVersionQuery(id) : '';
  });

  /** The player has gone on to another screen: nothing may lead them away from there. */
  private isLeft = false;
  /** It makes way for another screen as soon as the player is back, or the connection. */
  private isStillToLeave = false;
  /** The story that was asked for last is the one that comes. */
  private latestLoad = {};
  private readonly subscriptions: Subscription[] = [];

  constructor() {
    super();
    void this.varias.getVariables(['usr_gender', 'usr_name']);
    hideSplash();
    const route = inject(ActivatedRoute).paramMap.subscribe(params => {
      const id = params.get('id');
      if (!id) return;
      void this.contexts.setCurrentContext(id);
      void this.loadSpinoff(id, this.goneOnTo() ?? params.get('episodeId'));
    });
    const ways = inject(Router).events.subscribe(event => {
      if (this.isLeft || this.isLoading || this.currentEpisodeId) return;
      // Who taps the same tile once more breaks off that the page makes way.
      if (event instanceof NavigationSkipped) this.leaveFor(this.story());
      // Without a connection the next screen's code is missing.
      else if (event instanceof NavigationError) this.isStillToLeave = true;
    });
    this.launch.booted = true;
    // Without a connection nothing begins.
    effect(() => {
      if (this.network.connected && this.isVisible) untracked(() => this.beginMissed());
    });
    inject(DestroyRef).onDestroy(() => {
      this.isLeft = true;
      for (const subscription of [route, ways, ...this.subscriptions]) subscription.unsubscribe();
    });
  }

  ionViewWillEnter(): void {
    this.isLeft = false;
  }

  async ionViewDidEnter(): Promise<void> {
    this.isVisible = true;
    this.listen();
    this.isDebugMode = !!(await this.varias.getVariable('dev_debugMode'));
    if (this.isStillToLeave) return this.leaveFor(this.story());
    if (this.currentSpinoff && !this.isLoading) {
      void this.contexts.setCurrentContext(this.currentSpinoff);
      await Promise.all([this.refreshSpinoffChats(), this.refreshRun()]);
    }
    await this.loadHeroImage();
  }

  ionViewWillLeave(): void {
    this.isVisible = false;
    this.isLeft = true;
  }

  // The story

  async loadSpinoff(id: string, episodeId: string | null): Promise<void> {
    const load = (this.latestLoad = {});
    this.isLoading = true;
    this.currentSpinoff = id;
    try {
      await this.begin(load, id, episodeId);
    } finally {
      // Without a connection the code of what begins a story may be missing.
      if (this.latestLoad === load) this.isLoading = false;
    }
  }

  private async begin(load: object, id: string, episodeId: string | null): Promise<void> {
    if (Object.hasOwn(DISCOVERIES, id)) await this.varias.keepHere(DISCOVERIES[id], true);
    await this.spinoffs.getSpinoffs();
    await this.coverStyles.load(this.spinoffs.spinoffs);
    if (this.latestLoad !== load) return;
    const story = this.getCurrentSpinoffObject();
    if (!story || story.ty === 'feed' || this.spinoffs.isUpcoming(story)) return this.leaveFor(story);

    await this.homescreen.registerAppletUsageByRoute(`/applets/spinoff/${id}`);
    if (this.latestLoad !== load) return;
    this.run.coopRun = null;
    if (story.ty !== 'coop') await this.startEpisode(story, episodeId);
    else if (!(await this.showRun(story, episodeId))) return this.leaveFor(story);
    if (this.latestLoad !== load) return;
    await this.spinoffs.getChats(id);
    await this.loadHeroImage();
  }

  /**
   * What cannot be read leads back; what is not out yet, and what waits for a partner, makes way for its details. What
   * is told as a feed has its page there.
   */
  private leaveFor(story: SpinoffInfo | null): void {
    this.isStillToLeave = this.isLeft;
    if (this.isLeft) return;
    const details = { queryParams: { details: story?.id } };
    if (!story) void this.navigation.pop(LIBRARY);
    else if (this.spinoffs.isUpcoming(story)) {
      this.navigation.navigateForward(LIBRARY, { ...details, replaceUrl: true });
    } else if (story.ty === 'coop') this.navigation.navigateRoot('/applets/stories', details);
    else this.navigation.navigateRoot(`/applets/feed/${story.id}`, { replaceUrl: true });
  }

  private async startEpisode(story: SpinoffInfo, asked: string | null): Promise<void> {
    // Links may be old, or wrong.
    const isOwn = story.ty === 'series' && !!asked && isEpisodeOf(story, asked);
    const episodeId = isOwn ? asked : await this.progress.storyboardOf(story);
    this.currentEpisodeId = this.currentSpinoffLogo = episodeId;
    await this.spinoffs.startEpisode(story.id, episodeId);
  }

  /** Only a run that has started has something to show; the lobby starts it. */
  private async showRun(story: SpinoffInfo, asked: string | null): Promise<boolean> {
    const run = await this.coop.runFor(asked || (await this.progress.storyboardOf(story)));
    if (!run?.started) return false;
    this.run.coopRun = run;
    this.currentEpisodeId = run.stb;
    this.currentSpinoffLogo = story.id;
    await this.varias.keepHere(lastUsedKey(story.id), run.stb);
    await this.run.refreshCoop();
    return true;
  }

  private beginMissed(): void {
    if (this.isStillToLeave) return this.leaveFor(this.story());
    if (!this.currentEpisodeId || this.isLoading || this.overview()) return;
    void this.loadSpinoff(this.currentSpinoff!, this.currentEpisodeId);
  }

  private async refreshRun(): Promise<void> {
    const { coopRun } = this.run;
    if (!coopRun || this.coop.runOf(coopRun.stb)) return this.run.refreshCoop();
    // The player has left the game.
    this.run.coopRun = null;
    this.leaveFor(this.story());
  }

  async refreshSpinoffChats(): Promise<void> {
    if (this.currentSpinoff) await this.spinoffs.getChats(this.currentSpinoff);
  }

  getCurrentSpinoffObject(): SpinoffInfo | null {
    return this.spinoffs.spinoffs.find(({ id }) => id === this.currentSpinoff) ?? null;
  }

  isCurrentSpinoffASeries(): boolean {
    return this.story()?.ty === 'series';
  }

  hasNextEpisode(): boolean {
    return !!this.nextEpisodeId();
  }

  async selectNextStoryboardOfSeries(storyId: string): Promise<void> {
    const next = this.nextEpisodeId();
    if (next) await this.playStoryboard({ id: storyId }, next);
    else await this.navigation.pop();
  }

  playStoryboard({ id }: Pick<SpinoffInfo, 'id'>, episodeId: string): Promise<void> {
    this.currentSpinoffLogo = this.currentEpisodeId = episodeId;
    // The address goes on naming the episode with which it was opened, also when the browser loads the page anew.
    this.location.replaceState(this.location.path(), '', { ...this.entry(), goneOnTo: episodeId });
    return this.loadSpinoff(id, episodeId);
  }

  private entry = () => this.location.getState() as { goneOnTo?: string } | null;
  private goneOnTo = () => this.entry()?.goneOnTo;

  // What the player can do

  openChat(chat: ChatOverview): void {
    this.telemetry.logEvent(`spinoff_chat_open_${this.currentSpinoff}`);
    this.spinoffs.pushChat(chat);
  }

  async promptRestartCurrentEpisodeOfSpinoff(): Promise<void> {
    const { content_restartEpisode: subHeader, content_restart_2: message, confirm: yes } = this.texts;
    if (await this.ask.confirm({ subHeader, message, yes })) this.restartCurrentEpisodeOfSpinoff();
  }

  /** It closes by itself when the player opens a game there. */
  async openCoopLobby(): Promise<void> {
    await this.sheets.open(() => import('./story-page-lobby').then(m => m.LobbySheet), {
      label: this.texts.coop_kind,
      cssClass: 'COOP_SHEET',
      breakpoints: [0, 1],
      initialBreakpoint: 1,
      inputs: { story: this.currentSpinoff, current: this.run.coopRun!.stb },
    });
  }

  restartCurrentEpisodeOfSpinoff(): void {
    if (this.currentEpisodeId) this.spinoffs.restartEpisode(this.currentEpisodeId);
  }

  /** The library shows the story with its episodes. */
  promptSelectEpisode(): void {
    if (!this.isCurrentSpinoffASeries()) return;
    this.navigation.navigateForward(LIBRARY, { queryParams: { details: this.currentSpinoff } });
  }

  toggleTheme = () => this.theme.toggleTheme();
  pushSettings = () => this.navigation.pushSettings();
  scrollToTop = () => this.content()?.scrollToTop(wantsLessMotion() ? 0 : SCROLL_MS);

  // The look

  /** The colours that come with the picture are those of the whole phone: another page may have its own by now. */
  async loadHeroImage(): Promise<void> {
    const story = this.getCurrentSpinoffObject();
    // Another picture would only flash by.
    if (this.isLoading && !story) return;
    const art = story?.cov ? null : readArt(await this.varias.getVariable('hero_lkh'));
    if (!art) this.phoneHero.set(WOODS);
    else if (art.src) this.phoneHero.set(mediaUrl('heros', art.src));
    if (this.isLeft) return;
    if (art) this.theme.setPalette(art.palette);
    else void this.theme.resetPalette();
  }

  // For the makers

  pushSimulation(): void {
    if (this.currentEpisodeId) this.navigation.pushSimulation(this.currentEpisodeId);
  }

  openSceneList(): void {
    if (this.currentEpisodeId) this.navigation.pushSceneList({ episodeId: this.currentEpisodeId });
  }

  private listen(): void {
    if (this.subscriptions.length) return;
    this.subscriptions.push(
      this.events.subscribe('updateStoryboardsOverview', () => {
        if (!this.isVisible) return;
        void this.refreshSpinoffChats();
        void this.refreshRun();
      }),
      this.events.subscribe('coopChanged', () => {
        if (this.isVisible) void this.refreshRun();
      }),
    );
  }
}
