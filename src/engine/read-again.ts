/** Lets the player read a story once more from an earlier point, or begin it anew. */
import { inject, Injectable } from '@angular/core';
import { HifiService } from '../sound/hifi';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { UtilService } from '../shell/util';
import { STEP } from './beats';
import { FeedService } from './feed';
import { markOf } from './feed-run';
import { OldAnswers } from './old-answers';
import { Restarting } from './app-restart';
import { Story } from './story';
import { progressKey, reachedKey, replayKey, restartedKey, runKey } from './story-variables';
import { KESTRINE } from './story-worlds';
import { countOf } from '../shell/variables/variable-values';
import { VariableWrite } from '../shell/variables/variable-writes';
import { VariasService } from '../shell/variables/varias';

/** The player chooses among every fifth step. */
const CHOICES_EVERY = 5;
/** Until then the change has arrived in the cloud, too. */
const RESTARTS_AFTER_MS = 500;

@Injectable({ providedIn: 'root' })
export class Rereading {
  private readonly feed = inject(FeedService);
  private readonly varias = inject(VariasService);
  private readonly story = inject(Story);
  private readonly oldAnswers = inject(OldAnswers);
  private readonly overlays = inject(Overlays);
  private readonly ask = inject(Ask);
  private readonly hifi = inject(HifiService);
  private readonly util = inject(UtilService);
  private readonly restarting = inject(Restarting);
  private readonly texts = inject(LocalizationService).texts;

  async replay(feedId: string, done: (entered: boolean) => void): Promise<void> {
    const progress = await this.feed.getProgress(feedId);
    if (await this.varias.getVariable(replayKey(feedId))) {
      // The player may have read on beyond the point where they had been.
      const reached = Math.max(progress, await this.varias.getCount(reachedKey(feedId)));
      await this.continueFrom(feedId, reached, { key: replayKey(feedId), val: false });
      return done(false);
    }
    const { re_play, re_play_chooseProgress, cancel, ok } = this.texts;
    const choices = Array.from(
      { length: Math.floor(progress / STEP / CHOICES_EVERY) + 1 },
      (_, i) => i * CHOICES_EVERY,
    );
    const begin = async (chosen: number) => {
      const now = Date.now();
      const marks = [
        { key: reachedKey(feedId), val: progress },
        { key: replayKey(feedId), val: now },
      ];
      await this.continueFrom(feedId, chosen * STEP, ...marks);
      done(true);
    };
    await this.overlays.showAlert({
      header: re_play,
      message: re_play_chooseProgress.replace('[x]', String(Math.floor(progress / STEP))),
      inputs: choices.map(value => ({ type: 'radio', value, label: String(value) })),
      buttons: [
        { text: cancel, role: 'cancel' },
        { text: ok, handler: (chosen: unknown) => void (typeof chosen === 'number' && begin(chosen)) },
      ],
    });
  }

  async restart(feedId: string, title: string | null): Promise<void> {
    const { restart, restartFeed_message, restartFeed_messageWithTitle } = this.texts;
    const message = title ? restartFeed_messageWithTitle.replace('[title]', () => title) : restartFeed_message;
    if (await this.ask.confirm({ header: restart, message, yes: restart, danger: true })) await this.beginAnew(feedId);
  }

  private async beginAnew(feedId: string): Promise<void> {
    const address = feedId === KESTRINE.legacyFeed ? undefined : `/applets/feed/${feedId}`;
    const now = Date.now();
    const writes: VariableWrite[] = [
      { key: progressKey(feedId), val: 0 },
      { key: runKey(feedId), change: runs => countOf(runs) + 1 },
      { key: restartedKey(feedId), val: now },
      { key: markOf(feedId, 'std', now), val: true },
      { key: replayKey(feedId), val: false },
      // Its first chat may open only once the feed has moved on to it, as without a connection.
      ...(await this.oldAnswers.ofProject(feedId)),
      ...(address ? [{ key: 'homescreen_last_used_applet_route', val: address, noSync: true }] : []),
    ];
    await this.story.inTurn(() => this.story.change(writes, () => this.story.dropWaiting(this.linesOf(feedId))));
    await this.util.sleep(RESTARTS_AFTER_MS);
    await this.hifi.cleanup();
    // Whoever knows stories of players alone would be asked at the start to choose their first one.
    this.restarting.reload(address);
  }

  /** What still waits in the chats of the feed belongs to the story that ends now. */
  private linesOf(feedId: string) {
    const scenes = this.story.echoes.filter(({ feed }) => feed === feedId);
    return this.story.queue.of(...scenes.map(({ i }) => i));
  }

  private async continueFrom(feedId: string, progress: number, ...marks: VariableWrite[]): Promise<void> {
    await this.varias.writeTogether([{ key: progressKey(feedId), val: progress }, ...marks]);
    void this.feed.getFeed(feedId, true);
  }
}
