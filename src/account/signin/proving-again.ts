/** Asks the player once more who they are, before something that only they may do. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { Auth, byPassword, Credential } from '../../platform/auth';
import { DeviceService } from '../../shell/device';
import { UserService } from '../user';
import { ProviderSignIn } from './provider-sign-in';
import { SignInError, SignInErrors, WRONG_PASSWORD } from './sign-in-errors';
import { codeOf } from './signed-in';

/**
 * These name what the account has. The choice shown to the player calls the password way "email"
 * instead.
 */
type Ways = Record<'password' | 'google' | 'apple', boolean>;

/**
 * Each way first gets a credential, and prove then hands it to Auth. Whatever goes wrong passes
 * through refuse, which tells the player and answers false, so proveAgain needs to look at nothing
 * but a boolean.
 */
@Injectable({ providedIn: 'root' })
export class ProvingAgain {
  private readonly auth = inject(Auth);
  private readonly ask = inject(Ask);
  private readonly loading = inject(LoadingOverlay);
  private readonly errors = inject(SignInErrors);
  private readonly user = inject(UserService);
  private readonly device = inject(DeviceService);
  private readonly providers = inject(ProviderSignIn);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  /** The player proves it by one of the ways by which they can sign in; then it is tried once more. */
  async proveAgain(header: string, retry: () => unknown, by: Ways = this.ownWays()): Promise<void> {
    await this.localization.complete();
    // The answer itself is dropped. The device is asked first because operatingSystem is read
    // below without waiting.
    await this.device.getPlatform();
    // A way that is false adds no key, so it is not offered. With password and apple set on
    // Android, for example, only the cancel and email entries remain.
    const ways: Partial<Record<'cancel' | 'email' | 'google' | 'apple', string>> = {
      cancel: this.texts.cancel,
      ...(by.password && { email: 'Email' }),
      ...(by.google && { google: 'Google' }),
      ...(by.apple && this.device.operatingSystem !== 'android' && { apple: 'Apple' }),
    };
    const words = { subHeader: header, message: this.texts.account_reauthNeeded };
    const way = await this.ask.choose(words, ways as Record<string, string>);
    if (!way) return;
    const isProved =
      way === 'email'
        ? await this.byPassword()
        : way === 'google'
          ? await this.byProvider(() => this.providers.google(), 'googleProofFailed', 'googleProofRefused')
          : await this.byProvider(() => this.providers.apple(), 'appleProofFailed', 'appleProofRefused');
    // Whatever was refused before is tried only after a proof. Its own errors are not caught here
    // but reach the caller.
    if (isProved) await retry();
  }

  private async byPassword(): Promise<boolean> {
    const { settings_account_login: subHeader, user_askForLogin: message, email, password } = this.texts;
    const entered = await this.ask.askFields(
      { subHeader, message },
      {
        email: { type: 'email', placeholder: email, autocomplete: 'username' },
        password: { type: 'password', placeholder: password, autocomplete: 'current-password' },
      },
    );
    // Who closes the form gets no message, while one left half empty is told as incomplete.
    if (!entered) return false;
    // Blanks around the address are dropped, but the password is left as typed, since blanks may
    // belong to it.
    if (!entered.email.trim() || !entered.password) return this.refuse('loginIncomplete');
    return this.prove(byPassword(entered.email.trim(), entered.password), 'passwordRefused');
  }

  /**
   * There are two errors because two things can go wrong: `failed` when no credential was
   * obtained, `refused` when Auth did not accept it. In a browser the window opens only inside
   * prove, so its failures count as refused.
   */
  private async byProvider(
    ask: () => Promise<Credential>,
    failed: SignInError,
    refused: SignInError,
  ): Promise<boolean> {
    let credential: Credential;
    try {
      credential = await ask();
    } catch (error) {
      return this.refuse(failed, this.errors.reasonOf(error));
    }
    return this.prove(credential, refused);
  }

  /** Another account is no proof. */
  private async prove(credential: Credential, refused: SignInError): Promise<boolean> {
    try {
      // Only a password is checked with nothing else on the screen. With a provider the player may
      // still be busy in its window.
      const isAwaited = 'password' in credential;
      await this.loading.during(isAwaited, this.texts.oneMomentPlease, () => this.auth.reauthenticate(credential));
      return true;
    } catch (error) {
      // The codes alone do not suffice: auth/invalid-credential can also come for a provider's
      // credential, where a word about a wrong password would mislead.
      const isMistyped = 'password' in credential && WRONG_PASSWORD.includes(codeOf(error));
      return this.refuse(refused, isMistyped ? this.texts.account_wrongPassword : this.errors.reasonOf(error));
    }
  }

  /**
   * The type is the literal false, so that callers can return it directly. It waits until the
   * error has been told.
   */
  private async refuse(error: SignInError, text = ''): Promise<false> {
    await this.errors.tell(error, { text });
    return false;
  }

  /**
   * As the default of `by`, this runs anew at each call of proveAgain, so a provider linked in the
   * meantime is offered.
   */
  private ownWays(): Ways {
    const { hasProvider_password: password, hasProvider_google: google, hasProvider_apple: apple } = this.user;
    return { password, google, apple };
  }
}
