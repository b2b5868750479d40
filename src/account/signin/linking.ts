/** Further ways in for the player who is signed in. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { Auth, AuthUser, byPassword, Credential, ProviderId } from '../../platform/auth';
import { DeviceAccount } from '../device-account';
import { isDeviceAccount, UserService } from '../user';
import { ProviderSignIn } from './provider-sign-in';
import { SignInError, SignInErrors } from './sign-in-errors';
import { codeOf, isTakenElsewhere, SignedIn } from './signed-in';

/**
 * Counted from 0 and refused above this: attempts 0, 1, 2 and 3 run, attempt 4 ends with
 * 'tooManyAttempts'.
 */
const ATTEMPTS = 3;

@Injectable({ providedIn: 'root' })
export class Linking {
  private readonly auth = inject(Auth);
  private readonly errors = inject(SignInErrors);
  private readonly molerts = inject(MolertsService);
  private readonly ask = inject(Ask);
  private readonly loading = inject(LoadingOverlay);
  private readonly user = inject(UserService);
  private readonly device = inject(DeviceAccount);
  private readonly providers = inject(ProviderSignIn);
  private readonly signedIn = inject(SignedIn);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  /**
   * Gets a credential, links it and then records the new way in. A refused link is handled here
   * and not thrown, so the promise resolves all the same and a caller has to look at the user to
   * know the result. Two refusals can be mended on the way, a phone account in the place of the
   * password and a proof that is too old; both can come back here through again.
   */
  async linkWithProvider(
    provider: ProviderId,
    email: string | null = null,
    password: string | null = null,
    silent = false,
    attempt = 0,
  ): Promise<void> {
    await this.localization.complete();
    const report = (error: SignInError, text = '') => this.errors.tell(error, { silent, text });
    if (attempt > ATTEMPTS) return report('tooManyAttempts');
    const user = await this.auth.ready();
    if (!user) return report('nobodyToLink');
    const credential = await this.credentialFor(provider, email, password);
    if (!credential) return this.errors.tell('notLinked');

    // Starts over from the top, credential included, and counts the attempt, so that a refusal
    // which keeps coming back can't go round for ever.
    const again = () => this.linkWithProvider(provider, email, password, silent, attempt + 1);
    try {
      // Google and Apple show a window of their own.
      const isAwaited = !silent && provider === 'password';
      await this.loading.during(isAwaited, this.texts.oneMomentPlease, () => this.signedIn.link(credential));
    } catch (error) {
      const code = codeOf(error);
      if (code === 'auth/provider-already-linked') {
        // For a password the clash can be with the phone's own account, which makes way. A
        // password the player chose stays, and so does a provider that is already linked.
        if (provider !== 'password') return report('providerAlreadyLinked', this.providers.linkedText(provider));
        if (user.providerData.some(isDeviceAccount)) return this.replaceDeviceAccount(credential, silent, again);
        return report('passwordAlreadyLinked', this.texts.account_providerAlreadyLinked_password);
      }
      if (isTakenElsewhere(error)) return report('linkedToAnotherAccount', this.wayToOtherAccount());
      if (code === 'auth/requires-recent-login') return this.proveFirst(user, silent, again);
      // Without a reason the error ends here and nothing is shown.
      const reason = this.errors.reasonOf(error);
      return reason ? report('notLinked', reason) : undefined;
    }
    // Neither the message nor the mail is awaited: recording the link below doesn't depend on the
    // player closing a box or on the mail going out.
    if (!silent) void this.congratulate(provider);
    if (provider === 'password') void this.auth.sendEmailVerification().catch(() => {});
    await this.signedIn.linked(user.uid, provider);
  }

  async unlinkProvider(provider: ProviderId): Promise<void> {
    await this.localization.complete();
    const user = await this.auth.ready();
    if (!user) return;
    // Unlinking the last way in would leave an account that nobody can get into again.
    if (user.providerData.length <= 1) {
      const { error: subHeader, account_unlinkProviderNotPossible: message } = this.texts;
      return this.ask.tell({ subHeader, message });
    }
    try {
      await this.loading.during(true, this.texts.oneMomentPlease, () => this.auth.unlink(provider));
    } catch (error) {
      const { error: subHeader, unknownError } = this.texts;
      return this.ask.tell({ subHeader, message: this.errors.reasonOf(error) || unknownError });
    }
    await this.user.reloadUser();
    // Reached after a successful unlink alone. For Google the setting is 'provider_google.com'.
    await this.user.setCloudSettings(`provider_${provider}`, false);
  }

  private async credentialFor(
    provider: ProviderId,
    email: string | null,
    password: string | null,
  ): Promise<Credential | null> {
    // An empty address or password gives null, like a provider that failed, and the caller stops
    // there.
    if (provider === 'password') return email && password ? byPassword(email, password) : null;
    try {
      return await (provider === 'google.com' ? this.providers.google() : this.providers.apple());
    } catch (error) {
      await this.errors.tell(provider === 'google.com' ? 'googleLinkFailed' : 'appleLinkFailed', {
        text: this.errors.reasonOf(error),
      });
      return null;
    }
  }

  /**
   * An account has one address. The phone's own makes way for the player's, and comes back when that is refused: nobody
   * ends without a way in.
   */
  private async replaceDeviceAccount(credential: Credential, silent: boolean, again: () => Promise<void>) {
    try {
      // Linking may ask for a fresh proof, and then there is nothing left to prove it with. Whoever has another way in can
      // use that, also on a phone that never knew the account of the earlier one.
      if (!this.user.authenticated) await this.device.confirm();
      // Comes after the confirmation, whose failure has to leave the account as it was. The old
      // password way must be gone before the new one is linked, as an account holds one of each
      // provider.
      await this.auth.unlink('password');
    } catch {
      return this.errors.tell('phoneAccountStays', { silent });
    }
    // Doesn't throw when the link is refused, so the outcome is read from the ways in afterwards.
    await again();
    const methods = (await this.auth.ready())?.providerData ?? [];
    const isThere = methods.some(({ providerId }) => providerId === credential.providerId);
    if (!isThere) await this.device.link().catch(() => {});
    await this.user.reloadUser();
  }

  /**
   * Chooses by what can still be proved. Who is authenticated proves it again and then goes on
   * with the link; a phone account is confirmed by the device; for the rest signing out is what
   * remains, and the link isn't tried again.
   */
  private async proveFirst(user: AuthUser, silent: boolean, again: () => Promise<void>): Promise<void> {
    if (this.user.authenticated) return this.user.proveAgain(this.texts.error, again);
    if (user.providerData.some(isDeviceAccount)) {
      try {
        await this.device.confirm();
      } catch {
        return this.errors.tell('phoneAccountUnproved', { silent });
      }
      return again();
    }
    try {
      await this.auth.signOut();
    } catch {
      return this.errors.tell('signOutFailed', { silent });
    }
    // Follows a sign-out that worked. After a failed one the player is still signed in, and the
    // subscriptions stay.
    await this.user.unsubscribeSynchronousVariables();
    await this.errors.tell('signedOutForProof', { silent });
  }

  /** Who signs up has nothing to sign out of. */
  private wayToOtherAccount(): string {
    const { texts } = this;
    return this.user.authenticated
      ? texts.account_authMethodAlreadyLinkedToAnotherAccount
      : `${texts.user_emailExists} ${texts.user_emailExists_wantSignIn}`;
  }

  private congratulate(provider: ProviderId): Promise<void> {
    const text = {
      password: this.texts.account_authenticatedViaPassword,
      'google.com': this.texts.account_authenticatedViaGoogle,
      'apple.com': this.texts.account_authenticatedViaApple,
    }[provider];
    return this.molerts.show({
      title: this.texts.success,
      text,
      icon: 'shield-halved',
      iconAnimation: 'bounce',
      iconColor: '--POSITIVE',
      buttons: [{ text: this.texts.ok, color: '--POSITIVE' }],
    });
  }
}
