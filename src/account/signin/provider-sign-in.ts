/** Google's and Apple's sign-in: on phones through the system, elsewhere in a window of the provider's own. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { Auth, Credential, inWindow } from '../../platform/auth';
import { PhoneSignIn } from '../../platform/phone/sign-in';
import { DeviceService } from '../../shell/device';
import { UtilService } from '../../shell/util';
import { randomHex } from '../device-account';
import { UserService } from '../user';
import { SignInErrors } from './sign-in-errors';
import { codeOf, isTakenElsewhere, SignedIn } from './signed-in';

/**
 * The strings also serve as keys: SignedIn builds the cloud setting's name from them, as in
 * provider_google.com, so a changed spelling would write another setting.
 */
export type Provider = 'google.com' | 'apple.com';

const ATTEMPTS = 3;
/** Google's own code needs it between its start and the question. */
const GOOGLE_STARTS_IN_MS = 1_000;

@Injectable({ providedIn: 'root' })
export class ProviderSignIn {
  private readonly auth = inject(Auth);
  private readonly errors = inject(SignInErrors);
  private readonly phone = inject(PhoneSignIn);
  private readonly device = inject(DeviceService);
  private readonly util = inject(UtilService);
  private readonly molerts = inject(MolertsService);
  private readonly ask = inject(Ask);
  private readonly user = inject(UserService);
  private readonly signedIn = inject(SignedIn);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  /**
   * On a phone the credential is Google's finished answer. Elsewhere it only stands for a window,
   * which opens once Auth links or signs in with it, so a failure there shows up later, in link or
   * signIn.
   */
  async google(): Promise<Credential> {
    if (!(await this.device.isPhone())) return inWindow('google.com');
    await this.phone.initializeGoogle();
    await this.util.sleep(GOOGLE_STARTS_IN_MS);
    return this.phone.google();
  }

  /** Each request has a nonce and a state of its own, so that no answer can be used twice. */
  async apple(): Promise<Credential> {
    if (!(await this.device.isPhone())) return inWindow('apple.com');
    // The raw nonce goes along with its SHA-256: the hash can stand in the request, and the raw
    // value can later show that the answer belongs to it.
    const rawNonce = randomHex();
    return this.phone.apple({ rawNonce, hashedNonce: await sha256(rawNonce), state: randomHex() });
  }

  /** Links the provider to the player, or signs in with it: when nobody is signed in, or `forceSignIn` is set. */
  async authenticateWithExternalProvider(
    provider: Provider,
    silent = false,
    attempt = 0,
    forceSignIn = false,
  ): Promise<void> {
    await this.localization.complete();
    if (attempt > ATTEMPTS) return this.errors.tell('tooManyAttempts', { silent });
    // Only iOS asks through the phone here. Android and browsers take the web way, with the same
    // arguments.
    if (provider === 'apple.com' && (await this.device.getPlatform()) !== 'ios') {
      return this.authenticateWithAppleWeb(provider, silent, attempt, forceSignIn);
    }
    let credential: Credential;
    try {
      credential = await (provider === 'google.com' ? this.google() : this.apple());
    } catch (error) {
      if (codeOf(error) === 'auth/no-credential') return this.errors.tell('providerGaveNothing');
      return this.errors.tell(provider === 'google.com' ? 'googleFailed' : 'appleFailed', {
        text: this.errors.reasonOf(error),
      });
    }
    // A forced sign-in is decided before Auth is asked, so it goes ahead even while a player is
    // signed in.
    if (forceSignIn || !(await this.auth.ready())) return this.signInWithCredential(credential, provider, silent);
    // If the credential belongs to another account, the whole method runs again with forceSignIn
    // set, and the provider is asked anew. That second round returns before it could get here, so
    // the fallback happens once at most.
    await this.link(
      provider,
      silent,
      () => this.signedIn.link(credential),
      () => this.authenticateWithExternalProvider(provider, silent, attempt, true),
    );
  }

  /**
   * Unlike link, this way asks the player before it changes to the account that Apple already
   * belongs to.
   */
  async authWithApple(): Promise<void> {
    await this.localization.complete();
    if ((await this.device.getPlatform()) !== 'ios') {
      return this.authenticateWithAppleWeb('apple.com');
    }
    // A closed question and a failed one both become null here and end without a message.
    const credential = await this.apple().catch(() => null);
    if (!credential) return;
    if (!(await this.auth.ready())) return this.signInWithApple();
    try {
      const { uid } = await this.signedIn.link(credential);
      this.congratulate();
      await this.signedIn.linked(uid, 'apple.com');
    } catch (error) {
      if (!isTakenElsewhere(error)) return;
      const { settings_account: subHeader, accountFound: message, continue: yes } = this.texts;
      // Signing in leaves the present account for the one that was found, so it needs a yes.
      if (await this.ask.confirm({ subHeader, message, yes })) await this.signInWithApple();
    }
  }

  /**
   * It takes no credential but asks Apple itself, so one that was just refused for linking is not
   * used a second time.
   */
  async signInWithApple(): Promise<void> {
    try {
      const { uid } = await this.auth.signIn(await this.apple());
      await this.signedIn.signedIn(uid, 'apple.com');
    } catch {
      // Who closes Apple's window knows it.
    }
  }

  /**
   * No credential is fetched beforehand: Auth opens the window as part of linking or signing in.
   * The fallback sets forceSignIn, which skips the linking branch and so cannot come round again.
   */
  async authenticateWithAppleWeb(provider: Provider, silent = false, attempt = 0, forceSignIn = false): Promise<void> {
    await this.localization.complete();
    if (attempt > ATTEMPTS) return this.errors.tell('tooManyAppleAttempts', { silent });
    if (!forceSignIn && (await this.auth.ready())) {
      return this.link(
        provider,
        silent,
        () => this.signedIn.link(inWindow(provider)),
        () => this.authenticateWithAppleWeb(provider, silent, attempt, true),
      );
    }
    await this.signIn(provider, silent, () => this.auth.signIn(inWindow(provider)));
  }

  signInWithCredential(credential: Credential, provider: Provider, silent: boolean): Promise<void> {
    return this.signIn(provider, silent, () => this.auth.signIn(credential));
  }

  /**
   * Only enter stands inside the try. If the sync in signedIn fails afterwards, the player is in
   * all the same, so that error goes to the caller and is not told as a refused sign-in.
   */
  private async signIn(provider: Provider, silent: boolean, enter: () => Promise<{ uid: string }>): Promise<void> {
    let uid: string;
    try {
      ({ uid } = await enter());
    } catch (error) {
      return this.errors.tell('providerSignInFailed', { silent, text: this.errors.reasonOf(error) });
    }
    await this.signedIn.signedIn(uid, provider);
  }

  private async link(
    provider: Provider,
    silent: boolean,
    link: () => Promise<{ uid: string }>,
    signInInstead: () => Promise<void>,
  ): Promise<void> {
    let uid: string;
    try {
      ({ uid } = await link());
    } catch (error) {
      // This case must be caught before anything is told: it is no failure but the sign that the
      // player has an account already, and signInInstead takes over without a question.
      if (isTakenElsewhere(error)) return signInInstead();
      if (codeOf(error) === 'auth/provider-already-linked') {
        return this.errors.tell('signInProviderAlreadyLinked', { silent, text: this.linkedText(provider) });
      }
      // Without a reason there is nothing to tell, and the linking ends quietly. A lost
      // connection, for instance, has its sentence and is told.
      const reason = this.errors.reasonOf(error);
      return reason ? this.errors.tell('providerSignInFailed', { silent, text: reason }) : undefined;
    }
    // The link stands from here on, so the player hears of it before the sync, which may take
    // longer or fail.
    this.congratulate();
    await this.signedIn.linked(uid, provider);
  }

  linkedText(provider: Provider): string {
    const { account_providerAlreadyLinked_google: google, account_providerAlreadyLinked_apple: apple } = this.texts;
    return provider === 'google.com' ? google : apple;
  }

  private congratulate(): void {
    // Nobody waits for the message, so the sync starts while it is still on the screen.
    void this.molerts.show({
      title: this.texts.user_loginSuccess,
      icon: 'shield-halved',
      iconAnimation: 'bounce',
      iconColor: '--POSITIVE',
    });
  }
}

/**
 * Answers 64 small hex digits, two for each of the 32 bytes. Without the padding a byte of 5 would
 * give "5" instead of "05", and the hash would no longer match.
 */
async function sha256(text: string): Promise<string> {
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
  return Array.from(new Uint8Array(digest), byte => byte.toString(16).padStart(2, '0')).join('');
}
