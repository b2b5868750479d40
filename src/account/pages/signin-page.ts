/** An empty page with a way back. Its form has no fields on the screen yet. */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Ask } from '../../kit/ask';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { objectionToSignIn } from './entries';

/**
 * Milliseconds, as IonContent.scrollToTop expects its duration.
 */
const TO_TOP_MS = 400;

@Component({
  selector: 'app-signin',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent],
  template: `
    <ion-content>
      <h1 class="visually-hidden">{{ texts.account_signIn }}</h1>
      <button type="button" [attr.aria-label]="texts.ugc_back" (click)="leave()">
        <blm-icon name="chevron-left" />
      </button>
    </ion-content>
  `,
  styles: `
    button {
      width: 48px;
      height: 48px;
      margin: calc(var(--inset-top) + 8px) 0 0 8px;
      color: var(--blm-contrast-text);
      font-size: 1.25rem;
    }
  `,
})
export class SigninPage {
  private readonly ask = inject(Ask);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * A required query throws when read before the view exists, so scrollToTop() may be called only
   * after the first rendering.
   */
  private readonly content = viewChild.required(IonContent);

  /**
   * These signals are public and the template binds none of them; they hold their starting values
   * until code sets them.
   */
  readonly inputEmail = signal('');
  readonly inputPassword = signal('');
  readonly inputPrivacy = signal(false);
  /**
   * Spelled in lower case throughout, unlike the signIn and signUp of the account page, so the two
   * kinds of mode cannot be exchanged.
   */
  readonly mode = signal<'signin' | 'signup'>('signin');
  readonly passwordInputShow = signal(false);

  toggleModeSignUp(): void {
    this.mode.update(mode => (mode === 'signin' ? 'signup' : 'signin'));
  }

  togglePasswordInputShow(): void {
    this.passwordInputShow.update(shown => !shown);
  }

  scrollToTop(): void {
    void this.content().scrollToTop(TO_TOP_MS);
  }

  /** Says what is wrong and answers true when the entries cannot be sent. */
  async checkInputForMailPw(): Promise<boolean> {
    // The address goes in as it stands, with no spaces removed. One that contains a space is
    // answered with account_emailInvalid, where the account page would quietly repair it.
    const entries = { email: this.inputEmail(), password: this.inputPassword(), privacy: this.inputPrivacy() };
    // Consent and the password's length matter only for signup; signin passes with privacy still
    // false.
    const objection = objectionToSignIn(entries, this.mode() === 'signup');
    if (objection) await this.ask.tell({ subHeader: this.texts.error, message: this.texts[objection] });
    // True means stop, the reverse of accepts() on the account page. Callers must go on only when
    // this is false.
    return !!objection;
  }

  protected leave(): void {
    // Neither call is awaited, so going back does not wait for the vibration.
    void this.vibration.click();
    void this.navigation.pop();
  }
}
