/** Opens cards that several screens share, each with its code when it is first needed. */
import { inject, Injectable } from '@angular/core';
import { ModalController } from '../../platform/modal-controller';
import { ContextInfo } from '../../engine/contexts';
import { Sheets } from '../../kit/open-sheet';
import { AchievementBadge, AchievementGroup, AchievementRow, AchievementsService } from './achievements';
import { ALERT } from '../../alerts/card-modals';

/** With what the detail card closes when the player claims. */
export interface Claim {
  claimReward: true;
  group: AchievementGroup;
  row: AchievementRow | null;
  achievement: AchievementBadge;
}

@Injectable({ providedIn: 'root' })
export class ModalsService {
  private readonly modals = inject(ModalController);
  private readonly sheets = inject(Sheets);
  private readonly achievements = inject(AchievementsService);

  async presentAchievementDetail(
    group: AchievementGroup,
    row: AchievementRow | null,
    achievement: AchievementBadge,
    setId: string,
  ): Promise<void> {
    const claim = await this.sheets.open<Claim>(
      () => import('./achievement-detail-modal').then(m => m.AchievementDetailModal),
      { ...ALERT, label: achievement.t, inputs: { achievement, group, row, setId } },
    );
    if (claim) await this.achievements.claimReward(claim.group, claim.row, claim.achievement, setId);
  }

  /** The caller presents the modal, which closes with the chosen context as `selectedContext`. */
  async presentContextSwitcher(contexts: readonly ContextInfo[], currentId: string): Promise<HTMLIonModalElement> {
    const { ContextSwitcherModal } = await import('../../home/context-switcher-modal');
    const id = `context-switcher-${Date.now()}`;
    return this.modals.create({
      ...ALERT,
      id,
      component: ContextSwitcherModal,
      componentProps: { modalId: id, availableContexts: contexts, currentContextId: currentId },
      cssClass: `${ALERT.cssClass} context-switcher-modal`,
    });
  }

  // Pages that the app no longer has. Notices from the backend may still ask for an echo or an episode.
  pushEpisode = removed('Episode modal');
  pushEpisodeById = removed('Episode modal');
  presentSeason = removed('Season modal');
  pushSeason = removed('Season push');
  pushEcho = removed('Echo push');
  pushEchoById = removed('Echo push');
  pushSetByEchoId = removed('Echo set push');
  pushEchoFromChat = removed('Echo from chat push');
  pushSet = removed('Set push');
  presentEcho = removed('Echo modal');
}

function removed(what: string) {
  return async (..._unused: unknown[]): Promise<void> => console.log(`${what} called but feature is removed`);
}
