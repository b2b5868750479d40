/** Further ways in for the player who is signed in. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { Auth, AuthUser, byPassword, Credential, ProviderId } from '../../platform/auth';
import { DeviceAccount } from '../device-account';
import { isDeviceAccount, UserService } from '../user';
import { ProviderSignIn } from './provider-sign-in';
import { codeOf, isTakenElsewhere, SignedIn } from './signed-in';

const ATTEMPTS = 3;

@Injectable({ providedIn: 'root' })
export class Linking {
  private readonly auth = inject(Auth);
  private readonly molerts = inject(MolertsService);
  private readonly ask = inject(Ask);
  private readonly user = inject(UserService);
  private readonly device = inject(DeviceAccount);
  private readonly providers = inject(ProviderSignIn);
  private readonly signedIn = inject(SignedIn);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  async linkWithProvider(
    provider: ProviderId,
    email: string | null,
    password: string | null,
    silent: boolean,
    attempt: number,
  ): Promise<void> {
    await this.localization.complete();
    const report = (code: number, text = '') => this.report(silent, code, text);
    if (attempt > ATTEMPTS) return report(2019);
    const user = await this.auth.ready();
    if (!user) return report(2020);
    const credential = await this.credentialFor(provider, email, password);
    if (!credential) return this.report(false, 2023);

    const again = () => this.linkWithProvider(provider, email, password, silent, attempt + 1);
    try {
      await this.auth.link(credential);
    } catch (error) {
      const code = codeOf(error);
      if (code === 'auth/provider-already-linked') {
        if (provider !== 'password') return report(2003, this.providers.linkedText(provider));
        if (user.providerData.some(isDeviceAccount)) return this.replaceDeviceAccount(credential, silent, again);
        return report(2002, this.texts.account_providerAlreadyLinked_password);
      }
      if (isTakenElsewhere(error)) return report(2004, this.texts.account_authMethodAlreadyLinkedToAnotherAccount);
      if (code === 'auth/requires-recent-login') return this.proveFirst(user, silent, again);
      const reason = this.providers.reasonOf(error);
      return reason ? report(2023, reason) : undefined;
    }
    if (!silent) void this.congratulate(provider);
    if (provider === 'password') void this.auth.sendEmailVerification().catch(() => {});
    await this.signedIn.linked(user.uid, provider);
  }

  async unlinkProvider(provider: ProviderId): Promise<void> {
    await this.localization.complete();
    const user = await this.auth.ready();
    if (!user) return;
    if (user.providerData.length <= 1) {
      const { error: subHeader, account_unlinkProviderNotPossible: message } = this.texts;
      return this.ask.tell({ subHeader, message });
    }
    try {
      await this.auth.unlink(provider);
    } catch {
      return;
    }
    await this.user.reloadUser();
    await this.user.setCloudSettings(`provider_${provider}`, false);
  }

  private async credentialFor(
    provider: ProviderId,
    email: string | null,
    password: string | null,
  ): Promise<Credential | null> {
    if (provider === 'password') return email && password ? byPassword(email, password) : null;
    try {
      return await (provider === 'google.com' ? this.providers.google() : this.providers.apple());
    } catch (error) {
      await this.report(false, provider === 'google.com' ? 2021 : 2022, this.providers.reasonOf(error));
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
      await this.auth.unlink('password');
    } catch {
      return this.report(silent, 2001);
    }
    await again();
    const methods = (await this.auth.ready())?.providerData ?? [];
    const isThere = methods.some(({ providerId }) => providerId === credential.providerId);
    if (!isThere) await this.device.link().catch(() => {});
    await this.user.reloadUser();
  }

  private async proveFirst(user: AuthUser, silent: boolean, again: () => Promise<void>): Promise<void> {
    const { hasProvider_password, hasProvider_google, hasProvider_apple } = this.user;
    if (hasProvider_password || hasProvider_google || hasProvider_apple) {
      const header = this.texts.error;
      return this.user.reAuthenticateAndTryAgain(
        header,
        hasProvider_password,
        hasProvider_google,
        hasProvider_apple,
        again,
      );
    }
    if (user.providerData.some(isDeviceAccount)) {
      try {
        await this.device.confirm();
      } catch {
        return this.report(silent, 2005);
      }
      return again();
    }
    try {
      await this.auth.signOut();
    } catch {
      return this.report(silent, 2007);
    }
    await this.user.unsubscribeSynchronousVariables();
    await this.report(silent, 2006);
  }

  private congratulate(provider: ProviderId): Promise<void> {
    const text = {
      password: this.texts.account_authenticatedViaPassword,
      'google.com': this.texts.account_authenticatedViaGoogle,
      'apple.com': this.texts.account_authenticatedViaApple,
    }[provider];
    return this.molerts.alert_basic(this.texts.success, '', text, '', 'shield-halved', 'bounce', '--POSITIVE', [
      { text: this.texts.ok, color: '--POSITIVE' },
    ]);
  }

  private async report(silent: boolean, code: number, text = ''): Promise<void> {
    if (!silent) await this.molerts.alert_error(code, null, text);
  }
}
