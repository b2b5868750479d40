/** Tells the makers how far players come in a feed, if the player agrees. */
import { inject, Injectable } from '@angular/core';
import { FeedBeat } from '../engine/beats';
import { FeedService } from '../engine/feed';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { Auth } from '../platform/auth';
import { Documents } from '../platform/documents';
import { SharedClock } from '../platform/shared-clock';
import { notificationPermission } from '../platform/phone/local-notifications';
import { ConsentService } from '../shell/consent';

/**
 * Each advance is written to two places: one document per player with the furthest point, and one
 * for each point reached. The first also serves as the memory that `isNews` compares against.
 */
@Injectable({ providedIn: 'root' })
export class FeedJournal {
  private readonly feeds = inject(FeedService);
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly consent = inject(ConsentService);
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);

  /** Nothing that fails here reaches the player. */
  async trackProgress(feedId: string, beat: FeedBeat): Promise<void> {
    // Consent comes before everything else, so without it nothing is read or written.
    if (!(await this.consent.hasConsent('measurement'))) return;
    const uid = this.auth.user()?.uid;
    if (!uid) return;
    const latest = ['journ', feedId, 'journ', uid];
    if (!(await this.isNews(latest, beat.prog))) return;

    // `scn` is left out altogether when the beat has none, rather than stored as undefined.
    const record = {
      i: beat.i,
      prog: beat.prog,
      at: await this.clock.now(),
      lang: this.localization.lang,
      u: uid,
      feed: this.feeds.feeds[feedId].feedSegment,
      nut: await this.varias.getCount('sys_nutrition'),
      tik: await this.varias.getCount('sys_tickets'),
      granted: (await notificationPermission()) ?? 'unknown',
      ...(beat.scn && { scn: beat.scn }),
    };
    // Progress and player together make the key, so player 'x' at 600 gets '600_x' and leaves the
    // entry for 500 alone.
    const reached = ['journ', feedId, 'purr', `${beat.prog}_${uid}`];
    // The two writes do not depend on each other: if one is rejected, the other still goes through
    // and the caller sees no error.
    await Promise.allSettled([latest, reached].map(path => this.documents.set(path, record)));
  }

  private async isNews(latest: string[], progress: number): Promise<boolean> {
    try {
      const before = await this.documents.get<{ prog?: number }>(latest);
      // No record, or one with progress 0, counts as news. An equal progress does not, so opening
      // the same beat twice writes once.
      return !before?.prog || progress > before.prog;
    } catch {
      // When the old record cannot be read, the write is tried all the same.
      return true;
    }
  }
}
