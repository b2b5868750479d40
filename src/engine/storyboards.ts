/** Starts episodes: fetches them, and asks the player where one is on this device already. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { DocumentError } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { EventsService } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { TelemetryService } from '../shell/telemetry';
import { UtilService } from '../shell/util';
import { FirerrService } from './firerr';
import { LoadingOverlay } from '../kit/loading-overlay';
import { PENDING } from '../shell/variables/pending';
import { PublishedStoryboards } from './published-storyboards';
import { Sharing } from '../kit/sharing';
import { SceneStarts } from './starting';
import { StoryboardCopies } from './storyboard-copies';
import { Story } from './story';
import { Scene, Storyboard, StoryboardInfo } from './story-format';
import { leadingInteger } from '../shell/variables/variable-values';
import { VariasService } from '../shell/variables/varias';

/** Screens that show the old run have time to leave it. */
const SETTLES_MS = 2_000;
const START = '/start';

@Injectable({ providedIn: 'root' })
export class Storyboards {
  private readonly store = inject(KeyValueStore);
  private readonly story = inject(Story);
  private readonly starts = inject(SceneStarts);
  private readonly copies = inject(StoryboardCopies);
  private readonly published = inject(PublishedStoryboards);
  private readonly varias = inject(VariasService);
  private readonly instance = inject(InstanceService);
  private readonly signal = inject(SignalService);
  private readonly util = inject(UtilService);
  private readonly firerr = inject(FirerrService);
  private readonly loading = inject(LoadingOverlay);
  private readonly navigation = inject(NavigationService);
  private readonly telemetry = inject(TelemetryService);
  private readonly events = inject(EventsService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;
  /** Who asks for the start of an episode that is about to start gets that one. */
  private readonly starting = new Sharing();

  async start(storyboardId: string, force: boolean): Promise<{ start: boolean }> {
    const stored = await this.story.storyboard(storyboardId);
    // From here on the player decides.
    if (stored) await this.store.remove(PENDING.episode + storyboardId);
    // Two players start theirs together.
    if (stored?.info.coop) return { start: false };
    if (!this.signal.connected) {
      this.signal.alertNoConnection(this.texts.signal_blank);
      return { start: false };
    }
    return { start: await this.search(storyboardId, force) };
  }

  /** Fetches and starts an episode. One that is on this device is started again if the player wants it, or by force. */
  async search(storyboardId: string, force: boolean): Promise<boolean> {
    const stored = await this.story.storyboard(storyboardId);
    if (!stored || force) return this.startFresh(storyboardId);
    void this.offerRestart(stored);
    return false;
  }

  /** Starts an episode again, in its newest version if the player wants it. */
  async checkUpdates(stored: Storyboard): Promise<void> {
    const id = stored.info.i;
    const published = await this.published.header(id).catch(() => null);
    if (!published || !isNewer(published, stored.info)) return this.restart(id, true);
    const { content_update_1: subHeader, content_update_2: message, noThanks: stay, yes: update } = this.texts;
    const choice = await this.ask.choose({ subHeader, message }, { stay, update });
    if (choice === 'stay') await this.restart(id, true);
    if (choice === 'update') await this.updateAndStart(published);
  }

  /** `label` tells the statistics from where the episode was started. */
  async downloadAndStart(header: StoryboardInfo, label: string): Promise<void> {
    await this.startOnce(header.i, () => this.startNew(header, label));
  }

  async updateAndStart(header: StoryboardInfo): Promise<void> {
    await this.startOnce(header.i, async () => {
      await this.loading.during(true, this.texts.content_updatingEpisode, () => this.fetchAndStart(header));
      this.navigation.navigateRoot(START);
    });
  }

  /** Answers the start scene. What is on this device stays until everything has arrived, and if there are no scenes. */
  async download(header: StoryboardInfo, starts = false): Promise<string | null> {
    const scenes = await this.published.scenes(header.i);
    return scenes.length ? this.copies.put(header, scenes, 'official', starts) : null;
  }

  async downloadForSimulation(storyboardId: string): Promise<StoryboardInfo> {
    const header = await this.headerOf(storyboardId);
    await this.download(header);
    return header;
  }

  /** Makes an episode unplayed, and starts it if asked to. */
  async restart(storyboardId: string, startsAgain: boolean): Promise<void> {
    if (!startsAgain) {
      await this.copies.reset(storyboardId, false);
      return this.util.sleep(SETTLES_MS);
    }
    await this.startOnce(storyboardId, async () => {
      const first = await this.copies.reset(storyboardId, true);
      await this.util.sleep(2 * SETTLES_MS);
      if (first) await this.starts.startPending(first);
    });
  }

  async restartScene(sceneId: string): Promise<Scene | null> {
    await this.copies.resetScene(sceneId);
    await this.util.sleep(SETTLES_MS);
    return this.starts.startPending(sceneId);
  }

  private async offerRestart(stored: Storyboard): Promise<void> {
    const { content_restart_1: subHeader, content_restart_2: message, restart: yes } = this.texts;
    if (await this.ask.confirm({ subHeader, message, yes })) await this.checkUpdates(stored);
  }

  private startFresh(storyboardId: string): Promise<boolean> {
    // In the other builds the screen that starts a story tells that it loads.
    const { feed, spinoff } = this.instance;
    return this.startOnce(storyboardId, () =>
      this.loading.during(!feed && !spinoff, this.texts.content_loadingEpisode, async () =>
        this.startNew(await this.headerOf(storyboardId), 'start'),
      ),
    );
  }

  /** Answers whether it worked; if not, the player has been told why. */
  private startOnce(storyboardId: string, work: () => Promise<void>): Promise<boolean> {
    return this.starting.run(storyboardId, async () => {
      try {
        await work();
        return true;
      } catch (error) {
        const isMissing = error instanceof DocumentError && error.code === 'not-found';
        if (isMissing) await this.store.remove(PENDING.episode + storyboardId);
        this.firerr.error(error, this.texts.signal_blank);
        return false;
      }
    });
  }

  private async startNew(header: StoryboardInfo, method: string): Promise<void> {
    const { i, ugc, cugc } = header as StoryboardInfo & { cugc?: boolean };
    await this.fetchAndStart(header);
    if (!this.instance.feed && !this.instance.spinoff) {
      this.events.publish('STB_unlocked', i);
      this.navigation.navigateRoot(START);
    }
    if (ugc || cugc) return;
    const start = { ep: i, day: await this.varias.getVariable('usr_day'), method };
    this.telemetry.logEvent('episode_start', start);
    this.telemetry.logEvent(`episode_start_${i}`, start);
  }

  private async fetchAndStart(header: StoryboardInfo): Promise<void> {
    const first = await this.download(header, true);
    if (!first) throw new DocumentError('not-found', `Storyboard "${header.i}" has no start`);
    await this.starts.startPending(first);
  }

  private async headerOf(storyboardId: string): Promise<StoryboardInfo> {
    const header = await this.published.header(storyboardId);
    if (!header) throw new DocumentError('not-found', `There is no storyboard "${storyboardId}"`);
    return header;
  }
}

/** The second counter tells of smaller changes, to those who have it already. */
function isNewer(published: StoryboardInfo, stored: StoryboardInfo): boolean {
  const isGreater = (one: unknown, other: unknown) => (leadingInteger(one) ?? 0) > (leadingInteger(other) ?? 0);
  return isGreater(published.v, stored.v) || (!!stored.u && isGreater(published.u, stored.u));
}
