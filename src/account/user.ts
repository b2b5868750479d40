/**
 * Who plays, and by which ways they can sign in.
 *
 * Everybody has an account from the first start on: an anonymous one, later one that belongs to the phone, and a real
 * one as soon as the player signs in. What only happens now and then is loaded when it happens.
 */
import { computed, DestroyRef, effect, inject, Injectable, untracked } from '@angular/core';
import { VariasService } from '../shell/variables/varias';
import { Auth, AuthUser, SignInMethod } from '../platform/auth';
import { EventsService } from '../platform/events';
import { methodsOnDemand } from '../platform/later';
import { SETTINGS } from '../platform/settings';
import { InstanceService } from '../shell/instance';
import { unlessMissingCode } from '../shell/missing-code';
import { SignalService } from '../shell/signal';

const PROMPT_AFTER_MS = 5_000;

/**
 * The public methods are fields made from the loaders above them. Fields are set in the order they
 * are written, so a loader has to stand before the first method taken from it. Two effects in the
 * constructor drive the rest: one follows the user, the other the connection.
 */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly auth = inject(Auth);
  private readonly instance = inject(InstanceService);
  private readonly network = inject(SignalService);
  private readonly varias = inject(VariasService);
  private readonly destroyed = inject(DestroyRef);
  /**
   * True until bootUser has seen its first state outside a preview. Being signed out counts as a
   * state too.
   */
  private isFirstState = true;

  /**
   * The import stands inside a function, so creating this service does not by itself load the
   * module. The same holds for the loaders below.
   */
  private readonly deviceAccount = methodsOnDemand(() => import('./device-account').then(m => m.DeviceAccount));
  private readonly prompt = methodsOnDemand(() => import('./sign-in-prompt').then(m => m.SignInPrompt));
  private readonly leaving = methodsOnDemand(() => import('./leaving-account').then(m => m.LeavingAccount));
  private readonly providers = methodsOnDemand(() => import('./signin/provider-sign-in').then(m => m.ProviderSignIn));
  private readonly passwords = methodsOnDemand(() => import('./signin/password-sign-in').then(m => m.PasswordSignIn));
  private readonly linking = methodsOnDemand(() => import('./signin/linking').then(m => m.Linking));
  private readonly proving = methodsOnDemand(() => import('./signin/proving-again').then(m => m.ProvingAgain));
  private readonly variables = methodsOnDemand(() => import('./sync/variable-sync').then(m => m.VariableSync));
  private readonly progress = methodsOnDemand(() => import('./sync/progress-sync').then(m => m.ProgressSync));

  private readonly migration = methodsOnDemand(() =>
    import('./transfer/device-migration').then(m => m.DeviceMigration),
  );

  signInAnonymously = this.deviceAccount('signInAnonymously');
  connectWithCloudAccount = this.deviceAccount('connectWithCloudAccount');
  getCloudSettings = this.deviceAccount('getCloudSettings');
  setCloudSettings = this.deviceAccount('setCloudSettings');
  deleteCloudSettings = this.deviceAccount('deleteCloudSettings');
  getAUID = this.deviceAccount('getAUID');
  do_promptAuthentication = this.prompt('do_promptAuthentication');
  deleteAccount = this.leaving('deleteAccount');
  logout = this.leaving('logout');

  authenticateWithExternalProvider = this.providers('authenticateWithExternalProvider');
  authWithApple = this.providers('authWithApple');
  signInWithApple = this.providers('signInWithApple');
  authenticateWithAppleWeb = this.providers('authenticateWithAppleWeb');
  signInWithCredential = this.providers('signInWithCredential');
  linkWithProvider = this.linking('linkWithProvider');
  unlinkProvider = this.linking('unlinkProvider');
  signUpWithPassword = this.passwords('signUpWithPassword');
  signInWithPassword = this.passwords('signInWithPassword');
  updatePassword = this.passwords('updatePassword');
  sendPasswordResetEmail = this.passwords('sendPasswordResetEmail');
  sendEmailVerification = this.passwords('sendEmailVerification');
  proveAgain = this.proving('proveAgain');
  /**
   * Turns the flags given by position into the named ones that proveAgain takes, and moves retry
   * ahead of them. sync below does the same for synchronize.
   */
  reAuthenticateAndTryAgain = (
    header: string,
    password: boolean,
    google: boolean,
    apple: boolean,
    retry: () => unknown,
  ) => this.proveAgain(header, retry, { password, google, apple });

  subscribeSynchonousVariables = this.variables('subscribeSynchonousVariables');
  unsubscribeSynchronousVariables = this.variables('unsubscribeSynchronousVariables');
  pullAllFromSync = this.variables('pullAllFromSync');
  checkSyncAfterUpdate3 = this.variables('checkSyncAfterUpdate3');
  pushAllToSync = () => this.varias.pushAllToSync();
  synchronize = this.progress('synchronize');
  sync = (uid: string, pull: boolean, push: boolean, bind: boolean, reload: boolean, silent: boolean, attempt = 0) =>
    this.synchronize(uid, { pull, push, bind, reload, silent }, attempt);
  private readonly resume = this.progress('resume');

  promptUploadDownload = this.migration('promptUploadDownload');
  uploadData = this.migration('uploadData');
  downloadData = this.migration('downloadData');
  resetMigrationLimits = this.migration('resetMigrationLimits');

  /**
   * The getters below share this set, which is worked out anew only when the user changes. With
   * nobody signed in it is empty, so they all answer false.
   */
  private readonly methods = computed(() => methodsOf(this.auth.user()?.providerData ?? []));

  constructor() {
    inject(EventsService).subscribe('signOut', () => this.logout());
    // An undefined user is skipped, while null means that nobody is signed in and does boot.
    // Without untracked, signals that bootUser reads before its first await would also run this
    // effect again.
    effect(() => {
      const user = this.auth.user();
      if (user !== undefined) untracked(() => void this.bootUser(user));
    });
    effect(() => {
      // The user is read untracked, so a sign-in alone does not resume anything here; bootUser
      // takes care of that.
      if (this.network.connected && untracked(() => this.currentUser)) void this.resume();
    });
  }

  get currentUser(): AuthUser | null {
    return this.auth.user() ?? null;
  }
  /** By e-mail, Google or Apple. */
  get authenticated(): boolean {
    return this.hasProvider_password || this.hasProvider_google || this.hasProvider_apple;
  }
  get hasProvider_cloud(): boolean {
    return this.methods().has('device');
  }
  get hasProvider_password(): boolean {
    return this.methods().has('password');
  }
  get hasProvider_google(): boolean {
    return this.methods().has('google.com');
  }
  get hasProvider_apple(): boolean {
    return this.methods().has('apple.com');
  }
  get missingEmailVerification(): boolean {
    // The phone's own account signs in by password as well, but it is listed as 'device' and so is
    // never reported here.
    return this.hasProvider_password && !this.currentUser?.emailVerified;
  }

  /**
   * Runs for each new state of the user. Somebody signed in gets their synchronisation, and a
   * prompt if the account is only a guest's or the phone's. With nobody signed in, the kept
   * settings decide between asking the player and connecting the phone's account at once.
   */
  async bootUser(user: AuthUser | null): Promise<void> {
    if (this.instance.isPreview) return;
    if (this.authenticated) void this.varias.keepHere('ach_account', true);
    // Copied and cleared before anything is awaited, so that only one call can be the first. If a
    // run starts with null, that uses it up: the account that follows is subscribed, not resumed.
    const isFirstState = this.isFirstState;
    this.isFirstState = false;
    if (user) {
      // A sign-in that the last run did not end is taken up; one of this run goes on by itself.
      void (isFirstState ? this.resume() : this.subscribeSynchonousVariables(user.uid));
      if (!this.authenticated) this.promptAuthentication(false, () => {});
      return;
    }
    // Whoever had a real account is asked to sign in again, and connecting the phone's account
    // becomes the continuation of that prompt. Everybody else is connected without being asked.
    const { wasAuthenticated } = await this.getCloudSettings();
    if (wasAuthenticated) this.promptAuthentication(true, () => this.connectWithCloudAccount(false));
    else await this.connectWithCloudAccount(false);
  }

  /**
   * Boots the present user again although the user signal has not changed. A user that is still
   * undefined after ready counts as nobody.
   */
  async reloadUser(): Promise<void> {
    await this.bootUser((await this.auth.ready()) ?? null);
  }

  /**
   * Returns at once and asks later, so callers cannot wait for the answer. A failed load of the
   * prompt's code ends quietly, while any other error stays an unhandled rejection and can be
   * noticed. The prompt's method is looked up when the timer fires, not when it is set.
   */
  promptAuthentication(force: boolean, continuation: () => unknown): void {
    // Where its code does not come, the next start asks.
    const ask = () => this.do_promptAuthentication(force, continuation).catch(unlessMissingCode);
    const timer = setTimeout(() => void ask(), PROMPT_AFTER_MS);
    // Without this the prompt could still open after the service is gone.
    this.destroyed.onDestroy(() => clearTimeout(timer));
  }
}

function methodsOf(methods: readonly SignInMethod[]): ReadonlySet<string> {
  // Giving the phone's account a name of its own keeps it out of 'password'. A player who has only
  // that account is therefore not authenticated and is still prompted.
  return new Set(methods.map(method => (isDeviceAccount(method) ? 'device' : method.providerId)));
}

/** The account that the app made for this phone by itself. */
export function isDeviceAccount({ providerId, email }: SignInMethod): boolean {
  // All three must hold: the password provider, the prefix and the domain. A missing e-mail fails
  // the prefix test, and a Google account fails whatever its address is.
  return (
    providerId === 'password' && /^blm_/.test(email ?? '') && !!email?.endsWith(`@${SETTINGS.deviceAccountDomain}`)
  );
}
