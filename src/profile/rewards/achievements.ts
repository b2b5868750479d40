/**
 * Holds the badges of one story world, knows which of them the player has earned, and pays their rewards.
 *
 * A badge is earned through a story variable that other parts of the game set. Nothing is followed here: who shows badges
 * asks for a check first. Marks on the held badges redraw the screens that show them.
 */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { gain } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { Sharing } from '../../kit/sharing';
import { LocalizationService } from '../../localization/localization';
import { LanguageDocuments } from '../../platform/language-document';
import { liveFields } from '../../platform/live-fields';
import { liveRecord } from '../../platform/live-record';
import { EventsService } from '../../platform/events';
import {
  AchievementBadge,
  AchievementGroup,
  AchievementRow,
  badgesOf,
  isFinished,
  markBadges,
  rewardOf,
  variablesOf,
} from './badges';
import { progressKey } from '../../engine/story-variables';
import { KESTRINE } from '../../engine/story-worlds';

export type { AchievementBadge, AchievementGroup, AchievementRow } from './badges';

export interface AchievementInfo {
  /** Title. */
  t: string;
  /** Description. */
  d: string;
  /** A page that explains achievements. */
  lnk?: string;
}

interface AchievementSetText {
  info?: AchievementInfo;
  achievements?: AchievementGroup[];
}

const FIRST_SET = 'lkhapp';
const PROGRESS = progressKey(KESTRINE.feed);
const TUTORIAL = 'tutFlow';
const COLLAPSED = 'collapsed';

@Injectable({ providedIn: 'root' })
export class AchievementsService extends liveFields({
  info: null as AchievementInfo | null,
  achievements: [] as AchievementGroup[],
  /** A check runs. */
  checking: false,
}) {
  private readonly spoken = inject(LanguageDocuments);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly molerts = inject(MolertsService);
  private readonly cloud = inject(CloudVariables);
  private readonly localization = inject(LocalizationService);

  private currentSetId = FIRST_SET;
  /** The set and language that are wanted, and those that are held. */
  private wanted = '';
  private held = '';
  private readonly reading = new Sharing();
  private checks = 0;

  /** Reads the badges, unless they are held already. Fails when they cannot be read. */
  async getAchievements(setId = this.currentSetId, language = this.localization.lang): Promise<void> {
    const wanted = `${setId}/${language}`;
    this.currentSetId = setId;
    this.wanted = wanted;
    if (this.held === wanted) return;
    this.hold('', {});
    await this.reading.run(wanted, async () => {
      const path = (spoken: string) => ['achievements2', setId, 'langs', spoken];
      const found = await this.spoken.read<AchievementSetText>(path, language);
      // The player may have gone on to another story.
      if (this.wanted === wanted) this.hold(wanted, structuredClone(found?.data ?? {}));
    });
  }

  /** Marks what the player has earned. Answers the group to show. */
  async checkAchievements(setId = this.currentSetId): Promise<string | null> {
    this.checks++;
    this.checking = true;
    try {
      await this.getAchievements(setId);
      const groups = this.achievements;
      const keys = variablesOf(groups);
      const values = await this.varias.getVariables(keys);
      const held = new Set(keys.filter((_, index) => values[index]));
      const progress = await this.varias.getCount(PROGRESS);
      const { show, found, finished } = markBadges(groups, { holds: key => held.has(key), progress });
      for (const badge of found) await this.varias.keepHere(badge, true);
      for (const group of finished) await this.varias.setVariable(group, true);
      return show?.id ?? null;
    } finally {
      this.checking = --this.checks > 0;
    }
  }

  async switchAchievementSet(setId: string): Promise<void> {
    if (setId !== this.currentSetId) await this.checkAchievements(setId);
  }

  async accomplishAchievement(badgeId: string, _setId?: string): Promise<void> {
    if (!this.achievements.length || (await this.varias.getVariable(badgeId))) return;
    await this.varias.keepHere(badgeId, true);
    const badge = this.achievements.flatMap(badgesOf).find(({ id }) => id === badgeId);
    if (badge) badge.accomplished = true;
  }

  /** Answers the group that this has opened. */
  async claimReward(
    group: AchievementGroup,
    _row: AchievementRow | null,
    badge: AchievementBadge,
    setId: string,
  ): Promise<string | null> {
    if (!badge.accomplished || badge.rewarded) return null;
    const reward = rewardOf(badge);
    const [isEarned, isRewarded] = await this.varias.getVariables([badge.id, reward]);
    // In a tunnel it is paid, and taken back if another phone was quicker.
    const isRewardedElsewhere = !isRewarded && (await this.cloud.isInAccount(reward));
    if (isRewardedElsewhere) await this.varias.keepHere(reward, true);
    if (isRewarded || isRewardedElsewhere) {
      badge.rewarded = true;
      return null;
    }
    const { r: amount } = badge;
    if ((badge.prog === undefined && !isEarned) || typeof amount !== 'number') return null;

    const marks = [
      { key: badge.id, val: true, noSync: true },
      { key: reward, val: true },
    ];
    const isPaid = await this.varias.writeTogether(
      [gain(badge.nutrew ? 'nutrition' : 'tickets', amount, reward), ...marks],
      () => (this.varias.vars[reward] ? null : {}),
    );
    if (!isPaid) return null;
    void (badge.nutrew ? this.molerts.alert_nutritionGained(amount) : this.molerts.alert_ticketsGained(amount));
    this.events.publish('reputation', { source: 'achievement', id: badge.id });
    badge.rewarded = true;
    badge.expanded = false;
    group.accordion = COLLAPSED;
    return this.openNextOf(group, setId);
  }

  async toggleBadge(group: AchievementGroup, badge: AchievementBadge, _setId?: string): Promise<void> {
    const opens = group.accordion !== badge.id;
    for (const other of this.achievements) {
      other.accordion = COLLAPSED;
      for (const one of badgesOf(other)) one.expanded = false;
    }
    group.accordion = opens ? badge.id : COLLAPSED;
    badge.expanded = opens;
    if (!group.active || badge.accomplished || !badge.tutId) return;
    if ((await this.varias.getVariable(TUTORIAL)) === null) await this.varias.keepHere(TUTORIAL, badge.tutId);
  }

  private openNextOf(group: AchievementGroup, setId: string): string | null {
    const next = this.achievements[this.achievements.indexOf(group) + 1];
    if (!next || !this.achievements.includes(group) || !isFinished(group)) return null;
    if (!next.active) {
      next.active = true;
      void this.checkAchievements(setId);
    }
    return next.id;
  }

  private hold(held: string, { info = undefined, achievements = [] }: AchievementSetText): void {
    this.held = held;
    this.info = info ?? null;
    this.achievements = achievements.map(group =>
      liveRecord({ ...group, rows: group.rows.map(({ achs }) => ({ achs: achs.map(liveRecord) })) }),
    );
  }
}
