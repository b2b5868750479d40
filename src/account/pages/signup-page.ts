/** A form of its own to make an account, for links that lead to it. */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Ask } from '../../kit/ask';
import { LasercutButton } from '../../kit/lasercut-button';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { ownPage } from '../../platform/own-page';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';

/**
 * Links the codes of Auth errors to text keys. 'as const' keeps the values literal, so that
 * texts[refusal] is checked against the known texts.
 */
const REFUSALS = {
  'auth/invalid-email': 'user_invalidEmail',
  'auth/weak-password': 'user_weakPassword',
  'auth/email-already-in-use': 'user_emailExists',
} as const;

/**
 * Both the visible button and the form's own submit event lead to submit(). The hidden submit
 * button lets the Enter key send the form, and novalidate turns off the browser's checks, so a
 * malformed address is reported through REFUSALS instead.
 */
@Component({
  selector: 'app-signup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LasercutButton, PageComponent],
  template: `
    <blm-page [title]="texts.menu_signup">
      <form novalidate (submit)="submit($event)">
        <input
          #email
          type="email"
          autocomplete="username"
          autocapitalize="off"
          [placeholder]="texts.email"
          [attr.aria-label]="texts.email"
          (input)="inputEmail.set(email.value)"
        />
        <input
          #password
          type="password"
          autocomplete="new-password"
          [placeholder]="texts.password"
          [attr.aria-label]="texts.password"
          (input)="inputPassword.set(password.value)"
        />
        <div class="privacy">
          <span>
            {{ texts.settings_privacy_privacy }}
            <small>{{ texts.settings_privacy_privacyOfThis }}</small>
          </span>
          <blm-lasercut-button
            small
            icon="eye"
            [label]="texts.settings_privacy_privacyOfThis"
            (click)="showPrivacyPolicy()"
          />
        </div>
        <label>
          <input #consent type="checkbox" (change)="inputPrivacy.set(consent.checked)" />
          {{ texts.settings_privacy_read }}
        </label>
        <blm-lasercut-button [title]="texts.settings_signup" (click)="submit($event)" />
        <button type="submit" hidden></button>
      </form>
    </blm-page>
  `,
  styleUrl: './signup-page.scss',
})
export class SignupPage {
  private readonly auth = inject(Auth);
  private readonly ask = inject(Ask);
  private readonly iab = inject(IabService);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;

  protected readonly inputEmail = signal('');
  protected readonly inputPassword = signal('');
  /**
   * Follows the checkbox and starts as false, so consent has to be given on this page before
   * anything is sent.
   */
  protected readonly inputPrivacy = signal(false);

  protected async submit(event: Event): Promise<void> {
    // Without this the browser would send the form itself and reload the app.
    event.preventDefault();
    void this.vibration.click();
    // Consent is asked for before the address or password is looked at; without it no account is
    // requested.
    if (!this.inputPrivacy()) return this.ask.tell({ message: this.texts.settings_account_consentNeeded });
    await this.signupWithEmailAndPassword(this.inputEmail(), this.inputPassword());
  }

  /**
   * Resolves with true once the account exists, or with the caught error when signing up failed.
   * An error is a truthy value too, so a caller has to compare with true and not just test the
   * result.
   */
  async signupWithEmailAndPassword(email: string, password: string): Promise<unknown> {
    try {
      await this.auth.signUp(email, password);
    } catch (error) {
      // A code outside the table gives undefined here. Then no message appears, and the error is
      // still handed to the caller.
      const refusal = REFUSALS[(error as { code?: string }).code as keyof typeof REFUSALS];
      if (refusal) await this.ask.tell({ subHeader: this.texts.problem, message: this.texts[refusal] });
      return error;
    }
    // Kept apart from the first try because the account exists by now. A mail that fails must not
    // be taken for a failed sign-up, so the answer stays true and only the notice and the way back
    // are skipped.
    try {
      await this.auth.sendEmailVerification();
    } catch {
      return true;
    }
    // Awaited, so that true is answered only after the notice has been dealt with.
    await this.alertVerification(email);
    return true;
  }

  protected showPrivacyPolicy(): void {
    void this.vibration.click();
    this.iab.create(ownPage('legal/privacy', this.localization.lang));
  }

  private async alertVerification(email: string): Promise<void> {
    const { texts } = this;
    await this.ask.tell({
      subHeader: texts.user_verificationEmail_1,
      message: texts.user_verificationEmail_2 + email + texts.user_verificationEmail_3,
    });
    // Leaves the form only after tell() has resolved; popping earlier would change the page
    // beneath the message.
    void this.navigation.pop();
  }
}
