/** Asks the player once more who they are, before something that only they may do. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { Auth, byPassword, Credential } from '../../platform/auth';
import { DeviceService } from '../../shell/device';
import { ProviderSignIn } from './provider-sign-in';

@Injectable({ providedIn: 'root' })
export class ProvingAgain {
  private readonly auth = inject(Auth);
  private readonly ask = inject(Ask);
  private readonly molerts = inject(MolertsService);
  private readonly device = inject(DeviceService);
  private readonly providers = inject(ProviderSignIn);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  async reAuthenticateAndTryAgain(
    header: string,
    hasPassword: boolean,
    hasGoogle: boolean,
    hasApple: boolean,
    retry: () => unknown,
  ): Promise<void> {
    await this.localization.complete();
    await this.device.getPlatform();
    const ways: Partial<Record<'cancel' | 'email' | 'google' | 'apple', string>> = {
      cancel: this.texts.cancel,
      ...(hasPassword && { email: 'Email' }),
      ...(hasGoogle && { google: 'Google' }),
      ...(hasApple && this.device.operatingSystem !== 'android' && { apple: 'Apple' }),
    };
    const words = { subHeader: header, message: this.texts.account_reauthNeeded };
    const way = await this.ask.choose(words, ways as Record<string, string>);
    if (!way) return;
    const isProved =
      way === 'email'
        ? await this.byPassword()
        : way === 'google'
          ? await this.byProvider(() => this.providers.google(), 2016, 2015)
          : await this.byProvider(() => this.providers.apple(), 2018, 2017);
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
    if (!entered) return false;
    if (!entered.email.trim() || !entered.password) return this.refuse(2014);
    return this.prove(byPassword(entered.email.trim(), entered.password), 2013);
  }

  private async byProvider(ask: () => Promise<Credential>, failed: number, refused: number): Promise<boolean> {
    let credential: Credential;
    try {
      credential = await ask();
    } catch (error) {
      return this.refuse(failed, this.providers.reasonOf(error));
    }
    return this.prove(credential, refused);
  }

  /** Another account is no proof. */
  private async prove(credential: Credential, refused: number): Promise<boolean> {
    try {
      await this.auth.reauthenticate(credential);
      return true;
    } catch {
      return this.refuse(refused);
    }
  }

  private async refuse(code: number, text = ''): Promise<false> {
    await this.molerts.alert_error(code, null, text);
    return false;
  }
}
