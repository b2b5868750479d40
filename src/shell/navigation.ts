/** The door through which every screen opens another. */
import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { LocalizationService } from '../localization/localization';
import { forgetLeftScreen } from '../platform/browser-history';
import { EventsService } from '../platform/events';
import { Overlays } from '../platform/overlays';
import { DataService } from './data';
import { encodeQuery, PageQuery } from './page-query';
import { RateService } from './rate';
import { VariasService } from './variables/varias';

export interface NavigationOptions {
  queryParams?: PageQuery;
  animated?: boolean;
  replaceUrl?: boolean;
}

/** What a chat is told as it opens. */
export interface ChatQuery {
  /** At the end of its scene the chat goes on to the next one by itself. */
  progNext?: unknown;
  viaHistory?: boolean;
  purrInfo?: unknown;
  /** The scene whose last lines stand above the new ones. */
  historySourceSceneId?: string | null;
}

const HOME = '/applets';
/** The applet route that the player was on last, also in the run before. */
export const LAST_APPLET = 'homescreen_last_used_applet_route';

@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);
  private readonly overlays = inject(Overlays);
  private readonly events = inject(EventsService);
  private readonly data = inject(DataService);
  private readonly texts = inject(LocalizationService).texts;
  private readonly varias = inject(VariasService);

  /** The screens that were opened as a root, and the one on top. */
  private readonly roots = new WeakSet<object>();
  private top: object = this;
  private readonly topIsRoot = signal(false);
  /** The call that opens one, until its screen comes. */
  private opensRoot: object | null = null;

  /** The applet from which the last root was opened, such as the one whose post leads to another applet. */
  private madeWay: string | null = null;

  /** The screen from which the player has come to sign in. */
  private asksToSignIn: string | null = null;

  constructor() {
    inject(RateService);
  }

  /** Screens with a back button hide it while this is true. */
  get isRoot(): boolean {
    return this.topIsRoot();
  }

  setRoot(flag: boolean): void {
    if (flag) this.roots.add(this.top);
    else this.roots.delete(this.top);
    this.topIsRoot.set(flag);
  }

  /**
   * The outlet tells which screen comes to the top, as not only this service leads there: the phone's back button and
   * its swipe, the browser and links do, too.
   */
  screenEnters(screen: object): void {
    this.top = screen;
    this.setRoot(!!this.opensRoot || this.roots.has(screen));
    this.opensRoot = null;
  }

  /** Signing in starts the app anew. It opens here if the player was sent to sign in, else where it always does. */
  get afterSignIn(): string {
    return (this.router.url === '/account' && this.asksToSignIn) || '/';
  }

  /** Who opens a screen over one of these waits for it first. */
  navigateRoot(url: string, options?: NavigationOptions): void | Promise<void> {
    return this.openRoot(url, options);
  }

  navigateForward(url: string, options?: NavigationOptions): void | Promise<void> {
    return this.openOver(url, options);
  }

  /** Where nothing lies beneath, it leads to the applet that has made way, else to the last one, else to `home`. */
  async pop(home = HOME): Promise<void> {
    if (await this.leave()) return;
    const last = this.madeWay ?? String((await this.varias.getVariable(LAST_APPLET)) ?? '');
    this.navigateRoot(last && !`${this.router.url}/`.startsWith(`${last}/`) ? last : home);
    this.madeWay = null;
  }

  /** Chats never stack: an open one makes way for the next. */
  async openChat(sceneId: string, asked: ChatQuery = {}): Promise<void> {
    const { progNext = false, viaHistory = false, purrInfo = null, historySourceSceneId = null } = asked;
    const options = { queryParams: { sceneId, progNext, viaHistory, purrInfo, historySourceSceneId } };
    if (await this.leaveChat()) return void this.navigateForward('/chat/', options);
    const { url } = this.router;
    await this.navController.navigateRoot('/chat/', withQuery(options));
    // The router has taken it for where the player is already, and told nobody.
    if (this.router.url === url) this.events.publish('chatOpenedAgain');
  }

  pushChat = (
    sceneId: string,
    progNext?: unknown,
    viaHistory?: boolean,
    purrInfo?: unknown,
    historySourceSceneId?: string | null,
  ) => this.openChat(sceneId, { progNext, viaHistory, purrInfo, historySourceSceneId });

  async pushLink(link: string): Promise<void> {
    await this.leaveChat();
    if (link.startsWith('/start')) this.navigateRoot(link);
    else this.navigateForward(link);
  }

  pushQuestEditor(): void {
    void this.navController.navigateBack('/quest_overview');
  }

  async presentAlert(subHeader: string, message: string): Promise<void> {
    await this.overlays.showAlert({
      subHeader,
      message,
      buttons: [this.texts.ok],
    });
  }

  pushAccount = (asks: string | null = null) => {
    this.asksToSignIn = asks;
    this.push('/account');
  };
  /** From a screen that is only for those who are signed in: they come back to it. */
  pushSignIn = () => this.pushAccount(this.router.url);
  pushSettings = () => this.push('/settings');
  pushSupport = () => this.push('/support');
  pushSupportInbox = () => this.push('/support');
  pushRestore = () => this.push('/support');
  pushLanguage = () => this.push('/language');
  pushThemes = () => this.push('/themes');
  pushTheme = (themeId: string) => this.push('/theme', { themeId });
  pushPath = () => this.push('/path');
  pushProfile = (contact: unknown) => this.push('/profile', { contact });
  pushCoop = (code = '') => this.push(code ? `/coop/${encodeURIComponent(code)}` : '/coop');
  pushSimulation = (episodeId: string) => this.push('/simulation', { episodeId });
  pushSceneList = (params: PageQuery) => this.push('/scenelist', params);

  pushCUGC_overview = () => this.push('/quest_overview');
  pushCUGC_projects = () => this.push('/quest_projects');
  pushCUGC_project = (projectId: string) => this.push('/quest_project', { projectId });
  pushCUGC_scenes = (projectId: string) => this.push('/quest_scenes', { projectId });
  pushCUGC_scenesarchive = (projectId: string) => this.push('/quest_scenesarchive', { projectId });
  pushCUGC_editor = (projectId: string, sceneId: string, presetId: string | null = null) =>
    this.push('/quest_editor', { projectId, sceneId, presetId });
  pushCUGC_sequencer = (projectId: string, sceneId: string) => this.push('/sequencer', { projectId, sceneId });
  pushCUGC_music = (projectId: string, sceneId: string, previousTrackId: string) =>
    this.push('/quest_music', { projectId, sceneId, previousTrackId });
  pushCUGC_chat = (projectId: string) => this.push('/quest_chat', { projectId });
  pushCUGC_contacts = (projectId: string) => this.push('/quest_contacts', { projectId });
  pushCUGC_context = (projectId: string) => this.push('/context', { projectId });
  pushCUGC_metadata = (projectId: string) => this.push('/quest_metadata', { projectId });
  pushCUGC_drafting = (projectId: string) => this.push('/quest_drafting', { projectId });
  pushCUGC_covers = (projectId: string) => this.push('/quest_covers', { projectId });
  pushCUGC_collabs = (projectId: string) => this.push('/quest_collabs', { projectId });
  pushCUGC_rights = (projectId: string, coAuthorId: string) => this.push('/quest_rights', { projectId, coAuthorId });
  pushCUGC_export = (projectId: string) => this.push('/quest_export', { projectId });
  pushCUGC_content = (projectId: string, contentId: string, type: string) =>
    this.push('/quest_content', { projectId, contentId, type });
  pushCUGC_comments = (contentId: string) => this.push('/quest_comments', { contentId });
  pushCUGC_catalogue = (_mode = 'featured') => this.push('/quest_catalogue');
  pushCUGC_author = (authorId: string) => this.push('/quest_author', { authorId });
  pushCUGC_friends = () => this.push('/quest_friends');
  pushCUGC_friendslist = (projectId: string | null = null, mode = 'normal') =>
    this.push('/quest_friendslist', { projectId, mode });
  pushCUGC_applies = () => this.push('/quest_applies');
  pushCUGC_invites = () => this.push('/quest_invites');
  pushCUGC_collections = () => this.push('/quest_collections');
  pushCUGC_collection = (collectionId: string) => this.push('/quest_collection', { collectionId });
  pushCUGC_collectionadmin = (collectionId: string) => this.push('/quest_collectionadmin', { collectionId });
  pushCUGC_challenges = (collaborate: unknown) => this.push('/quest_challenges', { collaborate });
  pushCUGC_challenge = (challengeId: string, feed: unknown = null, invite: unknown = null) =>
    this.push('/quest_challenge', { challengeId, ...(feed ? { feed } : {}), ...(invite ? { invite } : {}) });
  pushCUGC_contest = (presetId: string) => this.push('/contest', { presetId });
  pushCUGC_contribution = (presetId: string, contributionId: string) =>
    this.push('/contribution', { presetId, contributionId });
  pushCUGC_submission = (presetId: string, authorId: string, submissionId: string) =>
    this.push('/submission', { presetId, authorId, submissionId });
  pushCUGC_guidelines = (section = '') => this.push('/guidelines', { section });

  // Screens that the app no longer has. Whoever still asks for one finds nothing but a line in the console.
  pushBot = removed('Bot');
  pushContact = removed('Contact');
  pushContactById = removed('Contact');
  pushZerur = removed('Contact');
  pushContacts = removed('Contacts');
  pushHistory = removed('History');
  pushSerial = removed('Serial');
  pushSerials = removed('Serials');
  pushChall = removed('Chall');
  pushTruck = removed('Truck');
  pushList = removed('List');
  pushStart = removed('Start');
  pushStartWithSpinoff = removed('Start');
  pushBlog = removed('Blog');
  pushGlossary = removed('Glossary');
  pushEchoes = removed('Echoes');
  pushSearch = removed('Search');
  pushScheme = removed('Scheme');
  pushDesk = removed('Desk');
  pushMixin = (..._unused: unknown[]): void => {};

  private async openOver(url: string, options?: NavigationOptions): Promise<void> {
    await this.navController.navigateForward(url, withQuery(options));
  }

  private async openRoot(url: string, options?: NavigationOptions): Promise<void> {
    const opening = (this.opensRoot = {});
    this.madeWay = this.router.url.startsWith('/applets/') ? this.router.url : null;
    await this.navController.navigateRoot(url, withQuery(options));
    // It has come, or another one was asked for meanwhile.
    if (this.opensRoot !== opening) return;
    this.opensRoot = null;
    // It was on top already.
    if (this.router.url === url) this.setRoot(true);
  }

  private push(url: string, query?: PageQuery): void {
    this.navigateForward(url, query && { queryParams: query });
  }

  /** Not possible where nothing lies beneath the chat. */
  private async leaveChat(): Promise<boolean> {
    return this.data.page_main !== 'chat' || (await this.leave());
  }

  private async leave(): Promise<boolean> {
    if (!(await this.navController.pop())) return false;
    await forgetLeftScreen(this.router);
    return true;
  }
}

function withQuery(options?: NavigationOptions): NavigationOptions | undefined {
  return options?.queryParams ? { ...options, queryParams: encodeQuery(options.queryParams) } : options;
}

function removed(word: string) {
  return (..._unused: unknown[]): void => console.log(`${word} navigation called but feature is removed`);
}
