/**
 * Pays the player for playing and for taking part in the town's life. Nobody else writes the points: who wants to reward
 * something publishes `reputation` with its source, and what it is worth is decided here.
 */
import { DestroyRef, ErrorHandler, inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { HifiService } from '../../sound/hifi';
import { gain } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { oneAfterAnother } from '../../kit/one-after-another';
import { LocalizationService } from '../../localization/localization';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { EventsService } from '../../platform/events';
import type { ReputationMoment } from '../../alerts/reputation-page';
import {
  earningFor,
  earningForWin,
  rankInfo,
  ReputationEarning,
  ReputationRules,
  ReputationStanding,
} from './reputation-rules';

const STORED = {
  /** The keys of what was paid once. */
  rewarded: 'reputation_rewarded',
  /** What was listened to and has not made a point yet. */
  listenedMs: 'reputation_listen_ms',
  visitedAt: 'reputation_last_visit',
};

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const LISTEN_TICK_MS = 30_000;
/** A phone that slept has not listened for longer, nor for less than nothing if its clock was set back. */
const LONGEST_TICK_MS = MINUTE_MS;

@Injectable({ providedIn: 'root' })
export class ReputationService {
  private readonly varias = inject(VariasService);
  private readonly store = inject(KeyValueStore);
  private readonly events = inject(EventsService);
  private readonly molerts = inject(MolertsService);
  private readonly hifi = inject(HifiService);
  private readonly errors = inject(ErrorHandler);
  private readonly localization = inject(LocalizationService);

  private readonly inTurn = oneAfterAnother();
  private readonly toldInTurn = oneAfterAnother();
  private rewarded: Record<string, true> | null = null;
  private lastTick = Date.now();

  constructor() {
    const queue = (work: () => Promise<void>) => void this.inTurn(work).catch(error => this.errors.handleError(error));

    this.events.subscribe('minigameLevelWon', win => queue(() => this.pay(earningForWin(win, ReputationRules))));
    this.events.subscribe('reputation', request => queue(() => this.pay(earningFor(request, ReputationRules))));

    const visit = () => document.visibilityState === 'visible' && queue(() => this.onVisit());
    queue(() => this.onVisit());
    document.addEventListener('visibilitychange', visit);
    const listening = setInterval(() => queue(() => this.onListenTick()), LISTEN_TICK_MS);
    inject(DestroyRef).onDestroy(() => {
      document.removeEventListener('visibilitychange', visit);
      clearInterval(listening);
    });
  }

  async settings(): Promise<ReputationRules> {
    return ReputationRules;
  }

  async points(): Promise<number> {
    return Math.max(0, await this.varias.getCount('sys_reputation'));
  }

  async standing(): Promise<ReputationStanding> {
    return rankInfo(await this.points(), ReputationRules);
  }

  rankName(rank: string): string {
    return this.localization.find(`reputation_rank_${rank}`) ?? rank;
  }

  private async onVisit(): Promise<void> {
    const now = Date.now();
    const { visit, visitHours } = ReputationRules.sources;
    const last = (await this.store.get<number>(STORED.visitedAt)) ?? 0;
    // A visit that lies ahead was paid before the clock was set back.
    if (Math.abs(now - last) < visitHours * HOUR_MS) return;
    await this.pay({ key: null, points: visit, show: false }, { [STORED.visitedAt]: now });
  }

  private async onListenTick(): Promise<void> {
    const now = Date.now();
    const elapsed = Math.max(0, Math.min(now - this.lastTick, LONGEST_TICK_MS));
    this.lastTick = now;
    if (!this.hifi.radio_isPlaying && !this.hifi.album_isPlaying) return;

    const listened = ((await this.store.get<number>(STORED.listenedMs)) ?? 0) + elapsed;
    const pointMs = ReputationRules.sources.listenMinutes * MINUTE_MS;
    const rest = { [STORED.listenedMs]: listened % pointMs };
    const points = Math.floor(listened / pointMs);
    if (points) await this.pay({ key: null, points, show: false }, rest);
    else await this.store.write(rest);
  }

  /** `marks` are stored in one step with the points. */
  private async pay(earning: ReputationEarning | null, marks: Changes = {}): Promise<void> {
    if (!earning?.points) return;
    const { key, points } = earning;
    if (key) this.rewarded ??= (await this.store.get<Record<string, true>>(STORED.rewarded)) ?? {};

    const before = await this.standing();
    const isPaid = await this.varias.writeTogether([gain('reputation', points, key ?? undefined)], () => {
      if (!key) return marks;
      if (this.rewarded![key]) return null;
      this.rewarded![key] = true;
      return { ...marks, [STORED.rewarded]: this.rewarded };
    });
    if (!isPaid) return;

    const standing = await this.standing();
    // A card opens once the phone is looked at; what is earned until then is paid all the same.
    void this.toldInTurn(() => this.tell(earning, before, standing)).catch(error => this.errors.handleError(error));
  }

  private async tell(
    { points, show }: ReputationEarning,
    before: ReputationStanding,
    standing: ReputationStanding,
  ): Promise<void> {
    const rankUp = standing.rank > before.rank;
    if (show || rankUp) {
      // The visit is paid before the app speaks the player's language.
      await this.localization.ready;
      await this.localization.complete();
      const moment = this.momentOf(points, standing, rankUp ? 0 : before.progress);
      if (show) await this.molerts.toast_reputationGained(moment);
      if (rankUp) await this.molerts.alert_reputationRankUp(moment);
    }
    this.events.publish('reputationChanged', { points: standing.points, gained: points, standing, rankUp });
  }

  private momentOf(
    gained: number,
    { rank, name, next, progress }: ReputationStanding,
    progressFrom: number,
  ): ReputationMoment {
    const { reputation_name: label, reputation_rankUp_subtitle, reputation_rankUp_text, ok } = this.localization.texts;
    return {
      gained,
      label,
      rank,
      ranksTotal: ReputationRules.ranks.length,
      rankName: this.rankName(name),
      nextName: next ? this.rankName(next.name) : '',
      progressFrom,
      progressTo: progress,
      subtitle: reputation_rankUp_subtitle,
      text: reputation_rankUp_text,
      ok,
    };
  }
}
