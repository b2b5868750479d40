/** Scenes that are written for a challenge: makes one the beginning that all who take part get, and invites a friend. */
import { computed, inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { appLink } from '../../../platform/app-link';
import { Documents } from '../../../platform/documents';
import { LocalizationService } from '../../../localization/localization';
import { InstanceService } from '../../../shell/instance';
import { ShareService } from '../../../kit/share';
import { Storing } from '../../model/storing';
import { EditorDesk } from '../desk';

/**
 * Exports a scene as the preset of a challenge and shares links by which others join it. Both ways
 * read the open project from the desk and write through `storing`. An export is filed under the ID
 * that is typed in, while an invite gets its ID from the backend, and that ID then goes into the
 * shared link.
 */
const FEED = 'lkh';

@Injectable()
export class ChallengeTools {
  private readonly desk = inject(EditorDesk);
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly share = inject(ShareService);
  private readonly ask = inject(Ask);
  private readonly isMainBuild = inject(InstanceService).instance === 'lkhapp';
  private readonly texts = inject(LocalizationService).texts;

  /**
   * `createInvite` checks the challenge and the uid once more, but not the build.
   */
  readonly canInvite = computed(() => this.isMainBuild && !!this.desk.mirror()?.doc.chall && !!this.desk.author.uid);

  /** Whoever wrote it is left out. */
  async exportPresetForChallenge(): Promise<void> {
    const { desk } = this;
    const challengeId = await this.ask.askText({ subHeader: 'Challenge-ID', placeholder: 'Challenge-ID' });
    if (!challengeId) return;
    // The spreads make copies, so the desk's own items and contacts keep `ath` and `scs`.
    const preset = {
      pathway: desk.pathway().map(item => ({ ...item, ath: null })),
      contacts: desk.mirror()!.contacts.map(contact => ({ ...contact, scs: null })),
    };
    await this.storing.store(() => this.documents.set(['cugc', 'challenges', 'presets', challengeId], preset));
  }

  /** Whoever follows the link writes along. */
  async createInvite(): Promise<void> {
    const { desk } = this;
    const { uid } = desk.author;
    const challId = desk.mirror()?.doc.chall;
    if (!challId || !uid) return;
    const usn = desk.mirror()?.authorsById[uid]?.n ?? '';
    const invite = { challId, feed: FEED, prjId: desk.projectId(), sceId: desk.sceneId(), ty: 'challenge', uid, usn };
    // Stays empty until the document has been added, and then no link is shared: a link needs a
    // stored invite to point to.
    let id = '';
    await this.storing.store(async () => {
      id = await this.documents.add(['cugc', 'invites', 'invites'], invite);
    });
    if (!id) return;
    const query = new URLSearchParams({ challengeId: challId, feed: FEED, invite: id });
    await this.share.shareMessage(this.texts.challenge_inviteMessage, appLink(`quest_challenge?${query}`));
  }
}
