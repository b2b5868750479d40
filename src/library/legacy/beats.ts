/** Opens the beats of the older page. Of two chapters the first is finished before the next begins. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { FeedBeat } from '../../engine/beats';
import { EngineService } from '../../engine/engine';
import { FeedService } from '../../engine/feed';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { DataService } from '../../shell/data';
import { InstanceService } from '../../shell/instance';
import { NavigationService } from '../../shell/navigation';
import { FeedJournal } from '../feed-journal';

/**
 * The id under which the feed, its progress and its journal are addressed throughout this class.
 */
const { feed: FEED } = KESTRINE;

/** What a photo knows of the beat that it belongs to is enough, too. */
export type OpenableBeat = Pick<FeedBeat, 'i' | 'prog'> & Partial<FeedBeat>;

@Injectable({ providedIn: 'root' })
export class LegacyBeats {
  private readonly feeds = inject(FeedService);
  private readonly engine = inject(EngineService);
  private readonly varias = inject(VariasService);
  private readonly molerts = inject(MolertsService);
  private readonly journal = inject(FeedJournal);
  private readonly navigation = inject(NavigationService);
  private readonly data = inject(DataService);
  private readonly instance = inject(InstanceService);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * The checks run in a fixed order: mock instance, app version, unfinished chapter before. The
   * first one that applies ends the opening, so progress isn't written for a beat that was turned
   * away.
   */
  async openItem(beat: OpenableBeat): Promise<void> {
    if (this.instance.mock) return this.feeds.mockFeed(FEED);
    // A beat without `vc` needs no particular version. With `vc` 12 and a version code of 11 the
    // alert appears; with 12 and 12 the beat goes on.
    if (beat.vc && beat.vc > this.data.versionCode) {
      return this.navigation.presentAlert(this.texts.outdatedAppVersion, this.texts.pleaseUpdate);
    }
    // A beat that isn't upcoming skips the lookup. The callback sends the previous beat through
    // `openItem` again, so it meets the same checks.
    const previous = beat.upcoming ? await this.unfinishedBefore(beat) : null;
    if (previous) await this.molerts.alert_feedOptions(() => void this.openItem(previous));
    else await this.executeItem(beat);
  }

  private async executeItem(beat: OpenableBeat): Promise<void> {
    const { prj, scn, bot, prog } = beat;
    if (prj && scn) await this.engine.openEchoOrTell({ projectId: prj, sceneId: scn, source: 'official' });
    // Awaiting the engine first means that a failed opening leaves the progress as it was. A beat
    // with only `bot` still moves it; one with neither a scene nor a bot doesn't.
    if ((prj && scn) || bot) await this.feeds.updateProgress(FEED, prog);
    if (this.instance.feed) void this.journal.trackProgress(FEED, beat as FeedBeat);
  }

  /** The newest beat opens in any case, and so does one that has begun. */
  private async unfinishedBefore({ i, scn }: OpenableBeat): Promise<FeedBeat | null> {
    const beats = this.feeds.createFeed(FEED).feed;
    const place = beats.findIndex(beat => beat.i === i);
    // The list runs from newest to oldest, so the chapter before stands one place further on: in
    // [300, 200, 100] beat 200 at place 1 finds 100. Place 0, an unknown beat (-1) and the oldest
    // beat all yield undefined.
    const previous = place > 0 ? beats.at(place + 1) : undefined;
    if (!previous) return null;
    const marks = await this.varias.getVariables([`ech_${scn}_std`, `ech_${previous.scn}_cmp`]);
    return marks.some(Boolean) ? null : previous;
  }
}
