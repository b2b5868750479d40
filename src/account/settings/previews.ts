/** What developers can raise for a look from the settings. Nothing that is shown here is credited or kept. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { BOTTOM_SHEET } from '../../kit/bottom-sheet';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import type { ReputationMoment } from '../../alerts/reputation-page';
import { NavigationService } from '../../shell/navigation';

/**
 * The result is unknown on purpose of the list: some entries return a promise, others whatever the
 * navigation returns, and both fit without a wrapper.
 */
export type Preview = readonly [name: string, raise: () => unknown];

/**
 * Stands in for the callbacks that the dialogs require, so their buttons can be pressed without
 * any effect from here.
 */
const nothing = () => {};

@Injectable({ providedIn: 'root' })
export class Previews {
  private readonly molerts = inject(MolertsService);
  private readonly navigation = inject(NavigationService);
  private readonly sheets = inject(Sheets);
  /**
   * One object for all previews. Its entries are read when a preview is raised, not when the lists
   * are built.
   */
  private readonly texts = inject(LocalizationService).texts;

  /**
   * Each entry is a closure, so building the list opens nothing. The arrow functions also keep
   * `this` when the caller takes `raise` out of its tuple and calls it alone.
   */
  readonly styled: readonly Preview[] = [
    ['Account page', () => this.navigation.pushAccount()],
    ['Themes page', () => this.navigation.pushThemes()],
    ['Sign-in sheet', () => this.suggestSignIn()],
    ['Tickets toast', () => this.molerts.toast_ticketsGained(2)],
    ['Reputation toast', () => this.molerts.toast_reputationGained(this.reputationGained())],
    ['Reputation rank-up', () => this.molerts.alert_reputationRankUp(this.rankUp())],
    ['Contest intro', () => this.introduceContest()],
    ['Minigame levels', () => this.navigation.navigateForward('/minigame-levels')],
    ['User Stories', () => this.navigation.navigateForward('/applets/spinoffs', { queryParams: { tab: 'community' } })],
    ['Onboarding (new user)', () => this.navigation.navigateForward('/onboarding', { replaceUrl: true })],
  ];

  /**
   * Same form as the list above, so whatever shows one can show the other. The arguments are fixed
   * samples, and the callbacks do nothing.
   */
  readonly unstyled: readonly Preview[] = [
    ['Music toast', () => this.molerts.toast_music(8_000, nothing, nothing)],
    ['New post', () => this.molerts.alert_newPost({ id: '', imgs: ['shb_festival_closed.jpg'] }, nothing)],
    ['Support reply', () => this.replyFromSupport()],
    ['Episode unlocked', () => this.molerts.alert_episodeUnlocked('kst_1', 'The Lake Never Freezes')],
    ['Achievement', () => this.achieve()],
    ['Wait options', () => this.molerts.alert_waitOptions(4, 30, 'the next message', nothing, nothing)],
    ['Feed options', () => this.molerts.alert_feedOptions(nothing)],
    ['Error dialog', () => this.molerts.alert_error(500, 'Something went wrong', 'This is a test error message.')],
    ['Basic alert', () => this.alertPlainly()],
  ];

  private suggestSignIn(): Promise<void> {
    return this.molerts.suggestSignIn({ byPassword: nothing, byGoogle: nothing, byApple: nothing, denied: nothing });
  }

  /**
   * Describes a gain within one rank: 15 points move the bar from 0.35 to 0.56 while the rank
   * stays at 2 of 8. The two rank names have to be neighbours, as one is the rank held and the
   * other the next. It is also the base for `rankUp`.
   */
  private reputationGained(): ReputationMoment {
    const { reputation_name: label, reputation_rank_tourist, reputation_rank_regular } = this.texts;
    return {
      gained: 15,
      label,
      rank: 2,
      ranksTotal: 8,
      rankName: reputation_rank_tourist,
      nextName: reputation_rank_regular,
      progressFrom: 0.35,
      progressTo: 0.56,
      subtitle: '',
      text: '',
      ok: '',
    };
  }

  /**
   * Builds on `reputationGained` and replaces what a new rank changes. What was the next name
   * there is the current one here, rank 2 becomes 3, and the bar starts again at 0 and ends at
   * 0.05. The gain of 15, the label and the total of 8 are carried over. The spread has to come
   * first, or it would put the old values back.
   */
  private rankUp(): ReputationMoment {
    const { reputation_rank_regular, reputation_rank_familiarFace, reputation_rank: subtitle, ok } = this.texts;
    return {
      ...this.reputationGained(),
      rank: 3,
      rankName: reputation_rank_regular,
      nextName: reputation_rank_familiarFace,
      progressFrom: 0,
      progressTo: 0.05,
      subtitle,
      ok,
    };
  }

  private introduceContest(): Promise<unknown> {
    const title = 'Postcards from the Lake';
    const teaser = 'Show us your Larkmoor Hills, one frame at a time.';
    // The component is imported only when the sheet is opened, so it doesn't load with the
    // settings. The shared sheet options are spread first, so the label and inputs given here win
    // over equal names in them.
    return this.sheets.open(() => import('../../alerts/contest-intro-modal').then(m => m.ContestIntroModalComponent), {
      ...BOTTOM_SHEET,
      label: title,
      inputs: { title, teaser, name: 'Ilse', coverUrl: '' },
    });
  }

  private replyFromSupport(): Promise<void> {
    const text =
      'Debug preview. This is where the reply from the team shows up, cut off after six lines if it runs long.';
    // The gift of 50 tickets is sample data for the dialog, and the callback passed with it is
    // empty.
    return this.molerts.alert_supportReply({ m: text, gifts: [{ id: 'debug', c: 'tickets', n: 50 }] }, nothing);
  }

  private achieve(): Promise<void> {
    const description = 'You tuned in to LKHR 94.4 for the first time.';
    return this.molerts.alert_achievement('first_light', 'First Light', description, '', nothing);
  }

  private alertPlainly(): Promise<void> {
    const text = 'This is a plain confirmation dialog with a couple of buttons.';
    // Goes through the general `show` instead of a ready-made alert, to show a dialog put together
    // from its parts. Neither button has a handler.
    return this.molerts.show({
      title: 'Heads up',
      text,
      icon: 'circle-info',
      buttons: [
        { text: 'Cancel', color: '--DANGER', role: 'cancel' },
        { text: 'Ok', color: '--WARNING' },
      ],
    });
  }
}
