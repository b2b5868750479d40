/** Signing up and in with an address and a password, and all that belongs to passwords. */
import { inject, Injectable } from '@angular/core';
import { MolertButton, MolertsService, Tone } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { Auth, AuthUser, byPassword } from '../../platform/auth';
import { EventsService } from '../../platform/events';
import { UserService } from '../user';
import { SignInErrors, WRONG_PASSWORD } from './sign-in-errors';
import { codeOf, SignedIn } from './signed-in';

/**
 * Attempts 0 to 3 run, attempt 4 is refused before the backend is asked.
 */
const ATTEMPTS = 3;
const GOOGLE_ADDRESS = /@(gmail|googlemail)\./i;

@Injectable({ providedIn: 'root' })
export class PasswordSignIn {
  private readonly auth = inject(Auth);
  private readonly errors = inject(SignInErrors);
  private readonly molerts = inject(MolertsService);
  private readonly ask = inject(Ask);
  private readonly loading = inject(LoadingOverlay);
  private readonly events = inject(EventsService);
  private readonly user = inject(UserService);
  private readonly signedIn = inject(SignedIn);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  /**
   * Creates an account when nobody is signed in at all. With a user who isn't authenticated the
   * address is linked to that user instead, so no second account is made. A refusal is explained
   * to the player and not thrown.
   */
  async signUpWithPassword(email: string, password: string, silent = false, attempt = 0): Promise<void> {
    await this.localization.complete();
    if (attempt > ATTEMPTS) return this.errors.tell('tooManySignUps', { silent });
    if (await this.auth.ready()) {
      if (this.user.authenticated) return this.errors.tell('alreadySignedIn');
      return this.user.linkWithProvider('password', email, password, silent);
    }
    let user: AuthUser;
    try {
      user = await this.waitFor(() => this.auth.signUp(email, password), silent);
    } catch (error) {
      return this.explainSignUp(error, silent);
    }
    // Not awaited, and its failure is swallowed: the account exists already, with or without the
    // mail.
    void this.auth.sendEmailVerification().catch(() => {});
    await this.user.setCloudSettings('provider_password', true);
    // The subscriptions held so far go before the new user's data is synchronized under its own
    // id.
    await this.user.unsubscribeSynchronousVariables();
    await this.user.synchronize(user.uid, { push: true, bind: true, reload: true });
  }

  async signInWithPassword(email: string, password: string, silent = false, attempt = 0): Promise<void> {
    await this.localization.complete();
    if (attempt > ATTEMPTS) return this.errors.tell('passwordRefused', { silent });
    let user: AuthUser;
    try {
      user = await this.waitFor(() => this.auth.signIn(byPassword(email, password)), silent);
    } catch (error) {
      // Logged also when silent, where it is the one trace this method leaves of the failure:
      // nothing is thrown, and the promise resolves as after a success.
      console.error('[USER] signInWithPassword failed', codeOf(error), (error as Error).message);
      if (!silent) await this.explainSignIn(error, email);
      return;
    }
    await this.signedIn.signedIn(user.uid, 'password');
  }

  /**
   * Asks for the new password twice, then sets it. When the backend wants a fresh proof, the same
   * password is set after proveAgain without being asked for again; other errors are shown as they
   * come.
   */
  async updatePassword(): Promise<void> {
    await this.localization.complete();
    // An account without a password way in has nothing to change here.
    if (!this.user.hasProvider_password) return;
    const { texts } = this;
    const subHeader = texts.account_updatePassword_changePassword;
    const autocomplete = 'new-password';
    const entered = await this.ask.askFields(
      { subHeader, message: texts.account_updatePassword_enterNewPassword, ok: texts.confirm },
      {
        password: { type: 'password', placeholder: texts.password, autocomplete },
        repeated: { type: 'password', placeholder: texts.account_repeatPassword, autocomplete },
      },
    );
    if (!entered) return;
    if (entered.password !== entered.repeated) {
      return this.ask.tell({ subHeader: texts.error, message: texts.account_passwordsDontMatch });
    }
    try {
      await this.setPassword(entered.password);
    } catch (error) {
      if (codeOf(error) !== 'auth/requires-recent-login') return this.molerts.alert_errorBackend(error);
      // Runs later, outside the try above, so it has to catch its own error.
      const again = () => this.setPassword(entered.password).catch(next => this.molerts.alert_errorBackend(next));
      await this.user.proveAgain(subHeader, again);
    }
  }

  async sendPasswordResetEmail(email: string): Promise<void> {
    await this.localization.complete();
    const { texts } = this;
    const address = email.replace(/\s/g, '');
    try {
      await this.waitFor(() => this.auth.sendPasswordReset(address));
    } catch (error) {
      const code = codeOf(error);
      if (code === 'auth/invalid-email') {
        return this.errors.tell('resetAddressInvalid', { text: texts.user_invalidEmail });
      }
      const isUnknown = code === 'auth/user-not-found';
      const text = isUnknown ? texts.account_emailNotFound : texts.account_passwordResetEmailError;
      // Has to come before the plain message: an unknown address at Google gets the offer to sign
      // in that way instead of a dead end.
      if (isUnknown && this.isGoogles(address)) return this.offerGoogle(texts.account_passwordReset, '--DANGER');
      return this.show(texts.account_passwordReset, text, 'envelope', '--DANGER');
    }
    await this.ask.tell({ subHeader: texts.account_passwordReset, message: texts.account_passwordResetEmailSent });
  }

  async sendEmailVerification(): Promise<void> {
    await this.localization.complete();
    const { texts } = this;
    const user = await this.auth.ready();
    if (!user) return;
    try {
      await this.waitFor(() => this.auth.sendEmailVerification());
    } catch (error) {
      return this.errors.tell('verificationNotSent', { text: this.errors.reasonOf(error) });
    }
    // An account without an address leaves a gap between the two texts instead of the word 'null'.
    const text = texts.user_verificationEmail_2 + (user.email ?? '') + texts.user_verificationEmail_3;
    await this.molerts.show({
      title: texts.success,
      text,
      icon: 'envelope',
      iconAnimation: 'bounce',
      iconColor: '--POSITIVE',
      buttons: [{ text: texts.ok, color: '--POSITIVE' }],
    });
  }

  /** On a slow line the player sees that their tap is being answered. */
  private waitFor<T>(work: () => Promise<T>, silent = false): Promise<T> {
    // A silent call keeps the overlay away; the work runs all the same, and callers still get its
    // result or error.
    return this.loading.during(!silent, this.texts.oneMomentPlease, work);
  }

  /**
   * Errors go up to updatePassword, which tells a proof that is too old from the rest. The user is
   * reloaded after the success message has been awaited.
   */
  private async setPassword(password: string): Promise<void> {
    await this.waitFor(() => this.auth.updatePassword(password));
    const { success: subHeader, account_updatePassword_success: message } = this.texts;
    await this.ask.tell({ subHeader, message });
    await this.user.reloadUser();
  }

  private async explainSignUp(error: unknown, silent: boolean): Promise<void> {
    const { texts } = this;
    // Known codes give a whole message, the rest four values with an empty title.
    // 'auth/weak-password', for one, becomes a key in '--DANGER' under the sign-in title.
    const [title, text, icon, tone]: [string, string, string, Tone] | [] = (
      {
        'auth/email-already-in-use': [
          texts.account_signUp,
          `${texts.user_emailExists} ${texts.user_emailExists_wantSignIn}`,
          'envelope',
          '--WARNING',
        ],
        'auth/invalid-email': [texts.account_signIn, texts.user_invalidEmail, 'envelope', '--DANGER'],
        'auth/weak-password': [texts.account_signIn, texts.user_weakPassword, 'key', '--DANGER'],
      } as Record<string, [string, string, string, Tone]>
    )[codeOf(error)] ?? ['', '', '', '--DANGER'];
    // The empty title stands for a code that isn't in the table, which is reported with its reason
    // instead.
    if (!title) return this.errors.tell('signUpFailed', { text: this.errors.reasonOf(error) });
    if (!silent) await this.show(title, text, icon, tone);
  }

  /**
   * Turns a refusal into a message with a next step where there is one: an unknown address leads
   * to Google or to signing up, a wrong password to a reset mail, and an invalid address to a
   * plain box. What is left goes to SignInErrors.
   */
  private async explainSignIn(error: unknown, email: string): Promise<void> {
    const { texts } = this;
    const code = codeOf(error);
    const title = texts.account_signIn;
    if (code === 'auth/user-not-found') {
      if (this.isGoogles(email)) return this.offerGoogle(title, '--WARNING');
      const text = `${texts.account_emailNotFound} ${texts.account_emailNotFound_wantCreateNow}`;
      return this.show(title, text, 'circle-question', '--WARNING', {
        text: texts.account_createAccount,
        // Publishes the wish and leaves the rest to whoever listens; no account is created here.
        handler: () => this.events.publish('suggestSignUp'),
      });
    }
    if (WRONG_PASSWORD.includes(code)) {
      return this.show(title, texts.account_wrongPassword, 'key', '--DANGER', {
        text: texts.user_forgotPassword,
        handler: () => this.sendPasswordResetEmail(email),
      });
    }
    if (code === 'auth/invalid-email') return this.show(title, texts.user_invalidEmail, 'envelope', '--DANGER');
    await this.errors.tell('passwordSignInFailed', { text: this.errors.reasonOf(error) });
  }

  private isGoogles(address: string): boolean {
    // The address alone isn't enough: without known providers the offer to sign in with Google
    // would lead nowhere.
    return this.auth.knowsProviders && GOOGLE_ADDRESS.test(address);
  }

  private offerGoogle(title: string, tone: Tone): Promise<void> {
    const text = `${this.texts.account_emailNotFound} ${this.texts.account_emailNotFound_google}`;
    // The tone tells the callers apart: sign-in comes with '--WARNING' and gets the question mark,
    // the password reset with '--DANGER' and gets the envelope.
    const icon = tone === '--WARNING' ? 'circle-question' : 'envelope';
    return this.show(title, text, icon, tone, {
      text: this.texts.account_signInWithGoogle,
      handler: () => this.user.authenticateWithExternalProvider('google.com'),
    });
  }

  private show(
    title: string,
    text: string,
    icon: string,
    color: Tone,
    offer?: Pick<MolertButton, 'text' | 'handler'>,
  ): Promise<void> {
    const { error, ok, cancel } = this.texts;
    // An offer stands first, with cancel beside it as the way out. Without one a single OK button
    // is shown.
    const buttons: MolertButton[] = offer
      ? [
          { ...offer, color },
          { text: cancel, color, class: '--LESS', role: 'cancel' },
        ]
      : [{ text: ok, color }];
    return this.molerts.show({
      title,
      subtitle: error,
      text,
      icon,
      iconAnimation: 'shake',
      iconColor: color,
      buttons,
    });
  }
}
