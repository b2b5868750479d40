/**
 * Carries everything that lies on a phone to the player's next one: the old phone leaves it in one record, the new one
 * takes it from there. Limits keep progress from being handed around.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Ledger } from '../../shell/variables/ledger';
import { typed } from '../../shell/variables/variable-values';
import { VariableWrite } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents, isOffline } from '../../platform/documents';
import { KeyValueStore } from '../../platform/key-value-store';
import { SharedClock } from '../../platform/shared-clock';
import { NavigationService } from '../../shell/navigation';
import { VariableSync } from '../sync/variable-sync';

/** `users/<uid>` */
interface MigrationRecord {
  /** When the first upload was; also the mark of the phones that uploaded. */
  uM?: number | null;
  /** Uploads so far. */
  uC?: number | null;
  /** When the first download was. */
  dM?: number | null;
  /** Downloads so far. */
  dC?: number | null;
  /**
   * The names are without the prefix they have in the store: `var_depth` there is `depth` here.
   */
  vars?: { k: string; v: unknown }[];
}

const DAY_MS = 86_400_000;
const UPLOADS_A_DAY = 3;
const DOWNLOAD_LOCK_MS = 180 * DAY_MS;
/**
 * Under this key the phone keeps the `uM` of the record it uploaded. `downloadData` compares the
 * two to tell the phone that uploaded from the next one.
 */
const MARKER = 'uploadMarker';
const STORED = 'var_';
/** These start something, or mean nothing on another phone. */
const STAY_BEHIND = new Set(['scene', 'rating', 'nutrition', 'tickets', 'username', 'echo', 'modal']);
/** Whoever signs in this way has an address that was confirmed there. */
const TRUSTED_METHODS = ['google.com', 'github.com', 'twitter.com'];

type Refusal = 'user_migrationEvery24Hours' | 'user_migrationEvery180Days';

@Injectable({ providedIn: 'root' })
export class DeviceMigration {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);
  private readonly ledger = inject(Ledger);
  private readonly sync = inject(VariableSync);
  private readonly navigation = inject(NavigationService);
  private readonly loading = inject(LoadingOverlay);
  private readonly ask = inject(Ask);
  private readonly errors = inject(ErrorHandler);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  async promptUploadDownload(): Promise<void> {
    await this.localization.complete();
    const { texts } = this;
    if (!(await this.auth.ready())) return this.offerSignIn('user_needToLoginForMigration');
    const phone = await this.ask.choose(
      { subHeader: texts.settings_account_changeDevice },
      { old: texts.user_isOldDevice, new: texts.user_isNewDevice, cancel: texts.cancel },
    );
    if (phone === 'old') await this.uploadData();
    if (phone === 'new') await this.downloadData();
  }

  async uploadData(): Promise<void> {
    const uid = await this.provenPlayer('user_needToLoginForUpload');
    if (!uid) return;
    const { texts } = this;
    // Three outcomes come back: null when the attempt failed and the player has been told, the
    // name of a text when a limit refuses, or the `uM` of the record when it was written.
    const outcome = await this.attempt(texts.user_uploadingData, async () => {
      const vars = await this.everything();
      const now = await this.clock.now();
      // Limits are checked and the count is raised in one transaction, so two uploads at once
      // cannot both pass on the same count. The variables and the time are gathered beforehand,
      // which leaves only the record to be read inside.
      return this.documents.transaction(async (transaction): Promise<Refusal | number> => {
        const record = (await transaction.get<MigrationRecord>(['users', uid])) ?? {};
        const uM = record.uM ?? now;
        const uC = record.uC ?? 0;
        // With `uM` at noon, uploads one to three pass, and a fourth is refused until noon of the
        // next day. `uM` stays that of the first upload.
        if (now - uM < DAY_MS && uC >= UPLOADS_A_DAY) return 'user_migrationEvery24Hours';
        if (record.dM && now - record.dM < DOWNLOAD_LOCK_MS) return 'user_migrationEvery180Days';
        const { dM, dC } = record;
        // This replaces the whole record, so the download marks have to be carried along; without
        // them an upload would lift the 180 days.
        transaction.set(['users', uid], { uM, uC: uC + 1, vars, ...(dM && { dM }), ...(dC && { dC }) });
        return uM;
      });
    });
    if (outcome === null) return;
    if (typeof outcome !== 'number') return this.refuse(texts[outcome]);
    // Kept only after the record was written. A refused or failed upload leaves the marker as it
    // was.
    await this.store.set(MARKER, outcome);
    await this.ask.tell({ subHeader: texts.user_uploadFinished_1, message: texts.user_uploadFinished_2 });
  }

  async downloadData(): Promise<void> {
    const uid = await this.provenPlayer('user_needToLoginForDownload');
    if (!uid) return;
    const { texts } = this;
    const refusal = await this.attempt(texts.user_downloadingData, async () => {
      const record = await this.documents.get<MigrationRecord>(['users', uid]);
      if (!record?.vars) return texts.user_noUploadedData;
      // A record without `uM`, as after `resetMigrationLimits`, is not compared at all.
      if (record.uM && record.uM === (await this.store.get(MARKER))) return texts.user_noDownloadOnSameDevice;
      const now = await this.clock.now();
      const { uM = null, uC = null } = record;
      const dM = record.dM ?? now;
      const dC = record.dC ?? 0;
      // The first download sets `dM` and raises `dC` to 1. From then on another is refused until
      // 180 days after `dM`.
      if (dC > 0 && now - dM < DOWNLOAD_LOCK_MS) return texts.user_migrationEvery180Days;
      // The account's copy is read in full before anything is written here, so if that fails, the
      // phone is still as it was.
      await this.takeOver(record.vars, await this.sync.readCopy(uid));
      // All is here by now: a count that gets lost takes nothing from the player.
      await this.documents.update(['users', uid], { uM, uC, dM, dC: dC + 1 }).catch(error => this.report(error));
      return '';
    });
    if (refusal === null) return;
    if (refusal) return this.refuse(refusal);
    await this.ask.tell({ subHeader: texts.downloadComplete, message: texts.user_downloadComplete });
  }

  async resetMigrationLimits(): Promise<void> {
    const uid = (await this.auth.ready())?.uid;
    if (!uid) return;
    // Null makes the checks start afresh: `??` then takes the present time and a count of 0. The
    // merge names only these four fields, so uploaded variables stay and can be downloaded again.
    const cleared: MigrationRecord = { dC: null, dM: null, uC: null, uM: null };
    // Not waited for, and a failure is passed over, so the marker on the phone is cleared even
    // without a connection.
    void this.documents.merge(['users', uid], cleared).catch(() => {});
    await this.store.set(MARKER, null);
  }

  private async everything(): Promise<{ k: string; v: unknown }[]> {
    const keys = (await this.store.keys()).filter(key => key.startsWith(STORED));
    const values = await this.store.getMany(keys);
    // Names and values are matched by position, so the filter comes after the two are paired.
    // Variables without a value are not carried.
    return keys.map((key, n) => ({ k: key.slice(STORED.length), v: values[n] ?? null })).filter(({ v }) => v !== null);
  }

  /** As it was on the other phone; where the account's copy knows a variable, its value is the newer one. */
  private async takeOver(
    vars: readonly { k: string; v: unknown }[],
    copy: readonly (readonly [string, unknown])[],
  ): Promise<void> {
    const carried = vars.filter(({ k }) => !STAY_BEHIND.has(k));
    // In a Map the later entry of a key wins, so the copy has to come second: 25 carried from the
    // old phone and 20 in the account give 20. `STAY_BEHIND` holds back only carried variables,
    // not those of the copy.
    const values = new Map<string, unknown>([...carried.map(({ k, v }) => [k, typed(k, v)] as const), ...copy]);
    const writes = [...values].map(([key, val]): VariableWrite => ({ key, val, noSync: true, silent: true }));
    // Only what the account's copy contains is noted as agreed. A variable that came from the old
    // phone alone is left out, since the account has not been seen to hold it.
    const agreed = copy.map(([key]) => [key, typed(key, values.get(key))] as const);
    // Values and agreement go into the same write, so that the ledger does not speak of values the
    // phone has not got.
    await this.varias.writeTogether(writes, () => this.ledger.agreement(agreed));
  }

  /** Answers who it is, if they may carry progress from one phone to another. */
  private async provenPlayer(
    reason: 'user_needToLoginForUpload' | 'user_needToLoginForDownload',
  ): Promise<string | null> {
    const { texts } = this;
    await this.localization.complete();
    if (!(await this.auth.ready())) {
      await this.offerSignIn(reason);
      return null;
    }
    // The account is loaded anew because the address may have been confirmed since the player
    // signed in. Null means that this failed and `attempt` has already said so.
    const user = await this.attempt(texts.oneMomentPlease, () => this.auth.reload());
    if (!user) return null;
    const isProven =
      user.emailVerified || user.providerData.some(({ providerId }) => TRUSTED_METHODS.includes(providerId));
    if (isProven) return user.uid;
    await this.ask.tell({ subHeader: texts.user_emailNotVerified_1, message: texts.user_emailNotVerified_2 });
    return null;
  }

  private async offerSignIn(
    reason: 'user_needToLoginForMigration' | 'user_needToLoginForUpload' | 'user_needToLoginForDownload',
  ): Promise<void> {
    const { texts } = this;
    const words = { subHeader: texts.user_loginNecessary, message: texts[reason], yes: texts.login, no: texts.no };
    if (await this.ask.confirm(words)) this.navigation.pushAccount();
  }

  /** A failure is told, and answers null. */
  private async attempt<T>(message: string, work: () => Promise<T>): Promise<T | null> {
    try {
      return await this.loading.during(true, message, work);
    } catch (error) {
      // Reported first, as `refuse` waits for the dialog. Because null stands for failure, `work`
      // should not answer null for anything else.
      this.report(error);
      await this.refuse(this.texts.user_transferFailed);
      return null;
    }
  }

  private report(error: unknown): void {
    // Being offline is no error worth reporting; `attempt` still tells the player that the
    // transfer failed.
    if (!isOffline(error)) this.errors.handleError(error);
  }

  private refuse(message: string): Promise<void> {
    return this.ask.tell({ subHeader: this.texts.problem, message });
  }
}
