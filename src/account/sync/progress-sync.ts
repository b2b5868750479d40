/** Brings the player's progress and this device together: at every sign-in, and when the player asks for it. */
import { DestroyRef, ErrorHandler, inject, Injectable } from '@angular/core';
import { HifiService } from '../../sound/hifi';
import { Restarting } from '../../engine/app-restart';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { Ledger } from '../../shell/variables/ledger';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { whyRefused } from '../../localization/refusals';
import { Auth, AuthError } from '../../platform/auth';
import { Documents, isOffline } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { UtilService } from '../../shell/util';
import { UserService } from '../user';
import { SyncCard } from './sync-card';
import { Takeover } from './takeover';
import { VariableSync } from './variable-sync';

const ATTEMPTS = 10;
const NEXT_ATTEMPT_AFTER_MS = 1_000;
/** What had no answer, though the connection seems to hold, is sent and asked for again while somebody looks. */
const TRY_AGAIN_EVERY_MS = 5_000;

export interface SyncSteps {
  /** Takes over what the account has. */
  pull?: boolean;
  /** Gives the account what this device has. */
  push?: boolean;
  /** Notes which player the phone's own account has led to. */
  bind?: boolean;
  /** Starts the app again at the end. */
  reload?: boolean;
  /** Shows no card meanwhile, and says nothing when it fails. */
  silent?: boolean;
}

@Injectable({ providedIn: 'root' })
export class ProgressSync {
  private readonly auth = inject(Auth);
  private readonly user = inject(UserService);
  private readonly variables = inject(VariableSync);
  private readonly takeover = inject(Takeover);
  private readonly ledger = inject(Ledger);
  private readonly cloud = inject(CloudVariables);
  private readonly documents = inject(Documents);
  private readonly card = inject(SyncCard);
  private readonly restarting = inject(Restarting);
  private readonly navigation = inject(NavigationService);
  private readonly hifi = inject(HifiService);
  private readonly util = inject(UtilService);
  private readonly ask = inject(Ask);
  private readonly errors = inject(ErrorHandler);
  private readonly texts = inject(LocalizationService).texts;
  private isRunning = false;
  /** A new line has opened since it began. */
  private hasNewLine = false;
  /** For whom what a sign-in brings is not all here, or not on the screens yet, and they know. */
  private brokenOffFor: string | null = null;

  constructor() {
    const stop = this.documents.whenConnected(() => {
      this.hasNewLine = true;
      void this.resume();
    });
    const isLate = () => Date.now() > this.cloud.restsUntil && (this.ledger.isOwing || this.variables.isBehind);
    const again = setInterval(() => !document.hidden && isLate() && void this.resume(), TRY_AGAIN_EVERY_MS);
    inject(DestroyRef).onDestroy(() => {
      stop();
      clearInterval(again);
    });
  }

  async synchronize(uid: string, steps: SyncSteps, attempt = 0): Promise<void> {
    const { pull = false, push = false, bind = false, reload = false, silent = false } = steps;
    if (attempt > ATTEMPTS) return;
    // The phone may still be busy with the account that it had until now.
    while (this.isRunning) await this.util.sleep(NEXT_ATTEMPT_AFTER_MS);
    const user = this.user.currentUser;
    if (!user) return this.variables.unsubscribeSynchronousVariables();
    if (user.uid !== uid) {
      await this.util.sleep(NEXT_ATTEMPT_AFTER_MS);
      return this.synchronize(uid, steps, attempt + 1);
    }
    this.isRunning = true;
    this.hasNewLine = false;
    const card = (pull || push) && !silent ? await this.card.open() : null;
    let isArriving = false;
    try {
      isArriving = reload && !(await this.takeover.isTogether(uid));
      await this.variables.whileResting(uid, async () => {
        if (bind) await this.bind(uid);
        if (pull || push) await this.variables.merge(uid, pull);
        if (push) await this.variables.sendUnsent(uid);
      });
    } catch (error) {
      if (!isOffline(error)) this.errors.handleError(error);
      if (isArriving) this.brokenOffFor = uid;
      await card?.close();
      // The next connection or start goes on where it broke off, also while the player still reads this.
      const message = whyRefused(error, this.texts) || this.texts.account_syncFailed;
      if (card) void this.ask.tell({ subHeader: this.texts.settings_account, message });
      if (this.hasNewLine) setTimeout(() => void this.resume());
      return;
    } finally {
      this.isRunning = false;
    }
    await card?.close();
    if (reload) await this.restart();
  }

  /** At each start and with each new connection: ends what broke off, and sends what was left behind. */
  async resume(): Promise<void> {
    const user = this.user.currentUser;
    if (!user) return;
    const { uid, isAnonymous } = user;
    const isTogether = await this.takeover.isTogether(uid);
    // It is being done already.
    if (this.isRunning || this.variables.isNaming) return;
    if (!isTogether) {
      const isPlayer = !isAnonymous || (await this.hasSignedUp());
      // Until that is known, the account is told nothing of what others have left here.
      if (isPlayer === null) return;
      return this.synchronize(uid, {
        pull: isPlayer,
        push: true,
        bind: isPlayer,
        reload: isPlayer,
        silent: isAnonymous || this.brokenOffFor === uid,
      });
    }
    if (!this.variables.isListening) await this.variables.subscribeSynchonousVariables(uid);
    try {
      await this.variables.sendUnsent(uid);
      if (this.brokenOffFor === uid) await this.restart();
    } catch (error) {
      if (!isOffline(error)) this.errors.handleError(error);
    }
  }

  /** Of a sign-up whose answer was lost, this phone does not know. Null without a connection. */
  private async hasSignedUp(): Promise<boolean | null> {
    try {
      return (await this.auth.reload())?.isAnonymous === false;
    } catch (error) {
      return error instanceof AuthError && error.code === 'auth/network-request-failed' ? null : false;
    }
  }

  private async restart(): Promise<void> {
    this.brokenOffFor = null;
    await this.hifi.cleanup();
    this.restarting.reload(this.navigation.afterSignIn);
  }

  private async bind(uid: string): Promise<void> {
    const auid = (await this.user.getCloudSettings()).auid;
    if (auid) await this.documents.set(['sync_x', auid], { u: uid }).catch(() => {});
  }
}
