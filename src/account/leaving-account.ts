/** Signing out and deleting the account. What was played stays on the phone. */
import { inject, Injectable } from '@angular/core';
import { MolertButton, MolertsService, Tone } from '../alerts/molerts';
import { HifiService } from '../sound/hifi';
import { Restarting } from '../engine/app-restart';
import { CloudVariable, OTHER_GROUP } from '../shell/variables/cloud-groups';
import { Ledger } from '../shell/variables/ledger';
import { Ask } from '../kit/ask';
import { LoadingOverlay } from '../kit/loading-overlay';
import { LocalizationService } from '../localization/localization';
import { Auth } from '../platform/auth';
import { DocumentError, Documents } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { SignInErrors } from './signin/sign-in-errors';
import { codeOf } from './signin/signed-in';
import { SyncCard } from './sync/sync-card';
import { LeftHere } from './sync/left-here';
import { Takeover } from './sync/takeover';
import { DELETED, VariableSync } from './sync/variable-sync';
import { UserService } from './user';

/**
 * How long the app waits after a deletion before it restarts by itself. The button on the last
 * card does it sooner.
 */
const RESTARTS_AFTER_MS = 5_000;
/**
 * The longest that a logout waits for unsent variables before it looks at whether anything is
 * still owed.
 */
const SENT_WITHIN_MS = 10_000;

/**
 * Both ways out ask first, then leave through forGood, and restart the app only after that has
 * succeeded. A failure before that point undoes the flag, and for a deletion also the marks, and
 * tells the player why nothing happened.
 */
@Injectable({ providedIn: 'root' })
export class LeavingAccount {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly store = inject(KeyValueStore);
  private readonly molerts = inject(MolertsService);
  private readonly card = inject(SyncCard);
  private readonly hifi = inject(HifiService);
  private readonly restarting = inject(Restarting);
  private readonly ask = inject(Ask);
  private readonly loading = inject(LoadingOverlay);
  private readonly errors = inject(SignInErrors);
  private readonly user = inject(UserService);
  private readonly variables = inject(VariableSync);
  private readonly takeover = inject(Takeover);
  private readonly left = inject(LeftHere);
  private readonly ledger = inject(Ledger);
  private readonly localization = inject(LocalizationService);
  /**
   * Both public methods await localization.complete() before they read a text from here.
   */
  private readonly texts = this.localization.texts;

  /**
   * Signs out after one confirmation. Sending comes before signing out because it needs the
   * account; if either fails, the player is told and the app does not restart.
   */
  async logout(): Promise<void> {
    await this.localization.complete();
    const { account_signoutConfirmation, account_signoutWarning, confirm } = this.texts;
    const title = account_signoutConfirmation;
    if (!(await this.confirm(title, account_signoutWarning, 'door-open', '--DANGER', confirm))) return;
    const card = await this.card.open();
    try {
      if (this.user.authenticated) await this.takeLeave();
      await this.forGood(() => this.auth.signOut());
    } catch {
      // Read afresh after the failure, since there may be no user by now. The leaving may already
      // have been noted when signOut failed, so the player is noted again.
      const uid = this.user.currentUser?.uid;
      if (uid) void this.takeover.note(uid);
      // Closed on failure only; after a successful logout the card stays until the restart.
      await card.close();
      return this.ask.tell({ subHeader: this.texts.error, message: this.texts.account_signoutFailed });
    }
    // Comes after the sign-out, so a logout that fails leaves the subscriptions as they were.
    await this.user.unsubscribeSynchronousVariables();
    await this.restart();
  }

  /** What was played here goes up first: nobody else could send it. */
  private async takeLeave(): Promise<void> {
    const { uid } = this.user.currentUser!;
    // It can only reject, never resolve, so winning the race always means that time ran out.
    const { promise: isLate, reject } = Promise.withResolvers<never>();
    const late = setTimeout(() => reject(new DocumentError('unavailable')), SENT_WITHIN_MS);
    try {
      // The first to settle decides. If sending would take 12 seconds, the race fails after 10,
      // and the ledger then says whether that matters.
      await Promise.race([this.variables.sendUnsent(uid), isLate]);
    } catch (error) {
      // Nobody has to wait for what others have written meanwhile.
      if (this.ledger.isOwing) throw error;
    } finally {
      clearTimeout(late);
    }
    // Reached when everything was sent or nothing is owed. An error with something still owed
    // skips it and makes logout fail.
    await this.takeover.noteLeaving(uid);
  }

  /**
   * Asks three times, and the first refusal ends it without showing the next card. Only then are
   * the marks written and the account deleted.
   */
  async deleteAccount(): Promise<void> {
    await this.localization.complete();
    const { texts } = this;
    const title = texts.account_delete;
    const isCertain =
      (await this.confirm(
        title,
        texts.account_delete_explanation,
        'skull',
        '--DANGER',
        texts.account_delete_irrevocably,
      )) &&
      (await this.confirm(title, texts.account_delete_author_explanation, 'skull', '--WARNING', texts.confirm)) &&
      (await this.confirm(title, texts.account_delete_deviceRemains, 'skull', '--DANGER', title));
    // Kept from before the deletion, because it is needed afterwards to forget what was noted here
    // for this player.
    const uid = this.user.currentUser?.uid;
    if (!isCertain || !uid) return;
    try {
      await this.loading.during(true, texts.oneMomentPlease, () => this.markAndDelete(uid));
    } catch (error) {
      // By now the marks are taken back and the flag is restored, so the account is whole while
      // the player signs in again.
      if (codeOf(error) === 'auth/requires-recent-login') return this.proveFirst();
      return this.ask.tell({ subHeader: texts.error, message: this.errors.reasonOf(error) || texts.unknownError });
    }
    // What they have played is on this phone alone now, and goes into whichever account comes next.
    await this.store.write(this.left.forget(uid));
    const restart = () => this.restart();
    // Started before the card is awaited, so a card that nobody answers does not hold up the
    // restart.
    setTimeout(restart, RESTARTS_AFTER_MS);
    const { account_deleted, account_deleted_explanation, ok } = texts;
    await this.molerts.show({
      title: account_deleted,
      text: account_deleted_explanation,
      icon: 'door-open',
      iconAnimation: 'fade',
      buttons: [{ text: ok, color: '--WARNING', handler: restart }],
    });
  }

  /** The phone's own account must not sign the player in again; it may if the leaving fails. */
  private async forGood(leave: () => Promise<void>): Promise<void> {
    // The earlier value is kept as it was, be it null or true, so a failed attempt does not lift a
    // block that was already there.
    const before = await this.store.get('preventCloudUser');
    // Set before leaving, so there is no moment without an account in which the phone's own could
    // sign in. It stays set after success.
    await this.store.set('preventCloudUser', true);
    try {
      await leave();
    } catch (error) {
      await this.store.set('preventCloudUser', before);
      throw error;
    }
  }

  /**
   * Settles only through the two handlers: false for cancel, true for the other button. The
   * agreeing button has to stay last, as the tests press the last one.
   */
  private confirm(title: string, text: string, icon: string, color: Tone, yes: string): Promise<boolean> {
    return new Promise(answer => {
      const buttons: MolertButton[] = [
        { text: this.texts.cancel, color, class: '--LESS', role: 'cancel', handler: () => answer(false) },
        { text: yes, color, handler: () => answer(true) },
      ];
      void this.molerts.show({ title, text, icon, iconAnimation: 'fade', iconColor: color, buttons });
    });
  }

  /**
   * Marks first, while the account can still write, and deletes afterwards. The error is passed on
   * after the restoring, because deleteAccount chooses its answer by the code.
   */
  private async markAndDelete(uid: string): Promise<void> {
    const restore = await this.markAsDeleted(uid);
    try {
      await this.forGood(() => this.auth.deleteAccount());
    } catch (error) {
      await restore();
      throw error;
    }
  }

  /** What others may still read of the player. Answers how to take it back, for an account that stays after all. */
  private async markAsDeleted(uid: string): Promise<() => Promise<void>> {
    // Built from the keys of DELETED, whose order matches that of its values, so index n means the
    // same entry in paths, in the values and in before.
    const paths = Object.keys(DELETED).map(key => ['sync', uid, OTHER_GROUP, key]);
    // Turns a failure into null, so one refused write stops neither the remaining writes nor the
    // deletion.
    const quietly = (work: Promise<unknown>) => work.catch(() => null);
    // Who can't be asked what stands there can't delete the account either.
    const before = await Promise.all(paths.map(path => this.documents.get<CloudVariable>(path)));
    for (const [n, v] of Object.values(DELETED).entries()) await quietly(this.documents.set(paths[n], { v }));
    return async () => {
      for (const [n, path] of paths.entries()) {
        // Nothing there before means the path is deleted again. With before as [null, { v: 'Ada'
        // }], the first path is removed and the second gets its old value back.
        const kept = before[n];
        await quietly(kept ? this.documents.set(path, kept as object) : this.documents.delete(path));
      }
    };
  }

  /**
   * Does not go on with the deletion: after a new sign-in the player is only told that they can
   * continue, and has to ask for it again.
   */
  private async proveFirst(): Promise<void> {
    await this.user.proveAgain(this.texts.account_delete, () =>
      this.ask.tell({ header: this.texts.success, message: this.texts.thanks_canContinue }),
    );
  }

  /**
   * Sound is cleaned up first and awaited, since nothing here runs on after the reload.
   */
  private async restart(): Promise<void> {
    await this.hifi.cleanup();
    this.restarting.reload();
  }
}
