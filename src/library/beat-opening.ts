/** Decides what a tap on a beat means, and starts it. */
import { inject, Injectable } from '@angular/core';
import { sceneIdOf } from '../engine/beat-lookups';
import { FeedBeat } from '../engine/beats';
import { EngineService } from '../engine/engine';
import { FeedService } from '../engine/feed';
import { playedKey } from '../engine/story-variables';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { BOTTOM_SHEET } from '../kit/bottom-sheet';
import { oneAtATime } from '../kit/one-at-a-time';
import { Sheets } from '../kit/open-sheet';
import { LocalizationService } from '../localization/localization';
import { mediaUrl } from '../platform/media';
import { Overlays } from '../platform/overlays';
import { DataService } from '../shell/data';
import { InstanceService } from '../shell/instance';
import { NavigationService } from '../shell/navigation';
import { TelemetryService } from '../shell/telemetry';
import { FeedJournal } from './feed-journal';

/**
 * A tap goes through openItem, which settles the cases that end without a chat and passes the rest
 * to openContest or executeItem. executeItem records the tap, asks the engine to open the chat
 * and, when the engine answers false, lets offerAgain ask the player whether to run executeItem
 * once more.
 */
@Injectable({ providedIn: 'root' })
export class BeatOpening {
  private readonly feeds = inject(FeedService);
  private readonly engine = inject(EngineService);
  private readonly varias = inject(VariasService);
  private readonly telemetry = inject(TelemetryService);
  private readonly journal = inject(FeedJournal);
  private readonly navigation = inject(NavigationService);
  private readonly overlays = inject(Overlays);
  private readonly sheets = inject(Sheets);
  private readonly ask = inject(Ask);
  private readonly data = inject(DataService);
  private readonly instance = inject(InstanceService);
  private readonly texts = inject(LocalizationService).texts;

  /** `isNew`: it stands at the top of the list, where what it unlocks will appear. */
  readonly openItem = oneAtATime(async (feedId: string, beat: FeedBeat, isNew: boolean): Promise<void> => {
    // Checked before anything else, so a mock instance never reaches the version check, the
    // telemetry or the progress below.
    if (this.instance.mock) return this.feeds.mockFeed(feedId);
    // Without `vc`, or with 0, a beat is open to every version. With `vc` 120, version 119 gets
    // the alert and version 120 goes on.
    if (beat.vc && beat.vc > this.data.versionCode) {
      return this.navigation.presentAlert(this.texts.outdatedAppVersion, this.texts.pleaseUpdate);
    }
    return beat.contest ? this.openContest(beat) : this.executeItem(feedId, beat, isNew);
  });

  async executeItem(feedId: string, beat: FeedBeat, isNew: boolean): Promise<void> {
    this.telemetry.logEvent(`feed_chat_open_${feedId}`, {});
    // Not awaited: the chat need not wait until the time of the tap is stored.
    void this.varias.keepHere(playedKey(feedId), Date.now());
    if (isNew) this.feeds.requestReturnToTop(feedId);

    // Both ids are needed for a chat. A beat with only `bot` just moves the progress on, and one
    // with neither goes straight to the journal.
    if (beat.prj && beat.scn) {
      const isOpen = await this.openChat(feedId, beat.prj, beat.scn, this.historyOf(feedId, beat));
      // Progress moves on even if the chat did not open, and before the player is asked to try
      // again.
      void this.feeds.updateProgress(feedId, beat.prog);
      if (!isOpen) await this.offerAgain(feedId, beat, isNew);
    } else if (beat.bot) {
      void this.feeds.updateProgress(feedId, beat.prog);
    }
    if (this.instance.feed) void this.journal.trackProgress(feedId, beat);
  }

  async openContest(beat: FeedBeat): Promise<void> {
    const name = beat.n ?? '';
    const title = beat.t || name;
    const answer = await this.sheets.open<{ action: string }>(
      () => import('../alerts/contest-intro-modal').then(m => m.ContestIntroModalComponent),
      { ...BOTTOM_SHEET, label: title, inputs: { title, teaser: beat.txt ?? '', name, coverUrl: contestCover(beat) } },
    );
    // A sheet closed without an answer, or a beat without a contest id, leaves the player where
    // they are.
    if (answer?.action === 'open' && beat.contestId) this.navigation.pushCUGC_contest(beat.contestId);
  }

  /**
   * In a community feed `prj` is itself the id of the feed to open, so it goes in as `feedId` and
   * the outer feed id is dropped.
   */
  private openChat(feedId: string, projectId: string, sceneId: string, history: string | null): Promise<boolean> {
    return this.feeds.isCugcFeed(feedId)
      ? this.engine.openCommunityEcho({ feedId: projectId, sceneId, historySceneId: history, keepStarted: true })
      : this.engine.openEcho({ feedId, projectId, sceneId, historySceneId: history });
  }

  /** The chat before this one with the same contact: its last lines stand above the new ones. */
  private historyOf(feedId: string, { i, cid }: FeedBeat): string | null {
    const beats = this.feeds.feeds[feedId].feed;
    // Earlier chats stand further down the list: for a beat at place 2 of 5 only places 3 and 4
    // are searched.
    const place = beats.findIndex(beat => beat.i === i);
    if (!cid || place < 0) return null;
    // The nearest active beat of the contact wins. If that one has no scene the answer is null,
    // even when an older one has.
    const before = beats.slice(place + 1).find(beat => beat.active && beat.cid === cid);
    return before?.scn ? sceneIdOf(before, feedId, this.feeds.isCugcFeed(feedId)) : null;
  }

  private async offerAgain(feedId: string, beat: FeedBeat, isNew: boolean): Promise<void> {
    // The engine may have asked for the language: then nothing has failed.
    if (this.overlays.hasAlert()) return;
    const { feed_chatMissing: subHeader, feed_chatMissing_b, refused_other, tryAgain: yes } = this.texts;
    const message = this.engine.isEchoUnreachable() ? feed_chatMissing_b : refused_other;
    // Goes back to executeItem, not openItem, so the version is not checked twice. A chat that
    // fails again ends up here again, for as long as the player says yes.
    if (await this.ask.confirm({ subHeader, message, yes })) await this.executeItem(feedId, beat, isNew);
  }
}

/**
 * A name without one of these endings gets `.jpg`: `summer` becomes `summer.jpg`, `summer.PNG`
 * stays because case is ignored, and `summer.gif` becomes `summer.gif.jpg`. Without a cover the
 * result is an empty string, and mediaUrl is not called.
 */
function contestCover({ cov }: FeedBeat): string {
  if (!cov) return '';
  return mediaUrl('images', /\.(jpe?g|png|webp)$/i.test(cov) ? cov : `${cov}.jpg`);
}
