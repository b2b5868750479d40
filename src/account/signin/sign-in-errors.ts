/** What can go wrong when somebody signs in. Players read its number to the support, so each keeps the one that it has. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../../alerts/molerts';
import { LocalizationService } from '../../localization/localization';
import { whyRefused } from '../../localization/refusals';
import { codeOf } from './signed-in';

export const SIGN_IN_ERRORS = {
  phoneAccountStays: 2001,
  passwordAlreadyLinked: 2002,
  providerAlreadyLinked: 2003,
  linkedToAnotherAccount: 2004,
  phoneAccountUnproved: 2005,
  signedOutForProof: 2006,
  signOutFailed: 2007,
  googleFailed: 2008,
  appleFailed: 2009,
  providerGaveNothing: 2010,
  signInProviderAlreadyLinked: 2011,
  providerSignInFailed: 2012,
  passwordRefused: 2013,
  loginIncomplete: 2014,
  googleProofRefused: 2015,
  googleProofFailed: 2016,
  appleProofRefused: 2017,
  appleProofFailed: 2018,
  tooManyAttempts: 2019,
  nobodyToLink: 2020,
  googleLinkFailed: 2021,
  appleLinkFailed: 2022,
  notLinked: 2023,
  passwordSignInFailed: 2024,
  tooManySignUps: 2025,
  alreadySignedIn: 2026,
  signUpFailed: 2027,
  resetAddressInvalid: 2028,
  verificationNotSent: 2029,
  tooManyAppleAttempts: 2030,
} as const;

/** How the backend refuses a password. */
export const WRONG_PASSWORD = ['auth/wrong-password', 'auth/invalid-credential', 'auth/invalid-login-credentials'];

export type SignInError = keyof typeof SIGN_IN_ERRORS;

@Injectable({ providedIn: 'root' })
export class SignInErrors {
  private readonly molerts = inject(MolertsService);
  private readonly texts = inject(LocalizationService).texts;

  /** Without a text, the player hears only that something went wrong. */
  async tell(error: SignInError, { silent = false, text = '' } = {}): Promise<void> {
    if (!silent) await this.molerts.alert_error(SIGN_IN_ERRORS[error], null, text);
  }

  /** The sentence that says why, where the player can know it. */
  reasonOf(error: unknown): string {
    switch (codeOf(error)) {
      case 'auth/network-request-failed':
      case 'unavailable':
        return this.texts.signal_blank;
      case 'auth/operation-not-allowed':
        return this.texts.account_wayNotSetUp;
      default:
        return whyRefused(error, this.texts);
    }
  }
}
