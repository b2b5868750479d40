/** The player's one screen for the account: the ways in, and what keeps it safe. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { MolertButton, MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { FeltButtons } from '../../kit/felt-buttons';
import { IconComponent } from '../../kit/icon';
import { NightTown } from '../../kit/night-town';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Auth, ProviderId, SignInMethod } from '../../platform/auth';
import { ownPage } from '../../platform/own-page';
import { DeviceService } from '../../shell/device';
import { EventsService, Subscription } from '../../platform/events';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { pageQuery } from '../../shell/page-query';
import { UserService } from '../user';
import { objectionTo } from './entries';

/**
 * Decides two things on the page: how many password fields secrets() yields, and which call
 * enter() ends in.
 */
type Mode = 'signIn' | 'signUp' | 'passwordReset';

@Component({
  selector: 'app-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, NightTown, PageComponent],
  templateUrl: './account-page.html',
  styleUrl: './account-page.scss',
  hostDirectives: [FeltButtons],
})
export class AccountPage implements ViewDidEnter, ViewWillLeave {
  protected readonly user = inject(UserService);
  private readonly ask = inject(Ask);
  private readonly molerts = inject(MolertsService);
  private readonly device = inject(DeviceService);
  private readonly events = inject(EventsService);
  private readonly iab = inject(IabService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  private readonly query = pageQuery();

  /**
   * These signals are the single store of what was typed. The form, the link dialog and accepts()
   * read and write the same ones, so entries survive a change of mode.
   */
  protected readonly inputEmail = signal('');
  protected readonly inputPassword = signal('');
  protected readonly inputPasswordVerify = signal('');
  protected readonly passwordInputShow = signal(false);
  protected readonly mode = signal<Mode>('signIn');
  protected readonly showGoogle = inject(Auth).knowsProviders;
  /**
   * Starts out equal to showGoogle and is settled in ionViewDidEnter, once the operating system is
   * known.
   */
  protected readonly showApple = signal(this.showGoogle);
  /** The password, and once more for who signs up. */
  protected readonly secrets = computed(() => {
    const { password, account_repeatPassword } = this.texts;
    const fields = [
      { name: 'password', label: password, entered: this.inputPassword },
      { name: 'repeated', label: account_repeatPassword, entered: this.inputPasswordVerify },
    ];
    // The mode picks how many fields remain: none for passwordReset, the password for signIn, both
    // for signUp. The list carries the signals themselves and not their values, so typing does not
    // rebuild it.
    return fields.slice(0, { passwordReset: 0, signIn: 1, signUp: 2 }[this.mode()]);
  });
  private suggestion?: Subscription;

  ionViewDidEnter(): void {
    // The page is routed both as /account and as /applets/account, and setRoot gets true only for
    // the latter.
    this.navigation.setRoot(this.router.url.startsWith('/applets/account'));
    // Subscribed at each entering and released at each leaving, because Ionic can keep a page
    // alive in its stack. Without that pair, handlers would pile up and a hidden page would still
    // change its mode.
    this.suggestion = this.events.subscribe('suggestSignUp', () => this.mode.set('signUp'));
    // operatingSystem is read only after getPlatform() has resolved. Android then loses the Apple
    // button, and other systems keep it if showGoogle is true.
    void this.device
      .getPlatform()
      .then(() => this.showApple.set(this.showGoogle && this.device.operatingSystem !== 'android'));
  }

  ionViewWillLeave(): void {
    this.suggestion?.unsubscribe();
  }

  protected isToDelete(): boolean {
    return this.query()['action'] === 'delete';
  }

  /** The phone's own account is none of the player's. */
  protected methods(): SignInMethod[] {
    const methods = this.user.currentUser?.providerData ?? [];
    // A password entry is listed only when hasProvider_password holds; other providers pass
    // untouched. Without a current user the list is empty.
    return methods.filter(({ providerId }) => providerId !== 'password' || this.user.hasProvider_password);
  }

  protected nameOf({ email, providerId }: SignInMethod): string {
    // The address wins when there is one. With a null or empty address, 'apple.com' reads Apple
    // and other ids read Google.
    return email || (providerId === 'apple.com' ? 'Apple' : 'Google');
  }

  protected submit(event: Event): void {
    // Keeps the browser from sending the form itself, which would reload the app.
    event.preventDefault();
    void this.enter();
  }

  /** A second tap would be told that the account is there already. */
  private readonly enter = oneAtATime(async (): Promise<void> => {
    if (this.mode() === 'passwordReset') {
      // A reset needs the address alone, so password rules are skipped and nothing further down
      // runs.
      if (await this.accepts({ emailOnly: true })) await this.user.sendPasswordResetEmail(this.inputEmail());
      return;
    }
    // Read once before the wait, since suggestSignUp can change the mode at any time. The check
    // and the call that follows thus agree on what is being done.
    const forSignUp = this.mode() === 'signUp';
    if (!(await this.accepts({ forSignUp }))) return;
    // The address is read again here and not before accepts(), which has removed the spaces from
    // it.
    if (forSignUp) await this.user.signUpWithPassword(this.inputEmail(), this.inputPassword());
    else await this.user.signInWithPassword(this.inputEmail(), this.inputPassword());
  });

  protected async linkWithPassword(): Promise<void> {
    const { texts } = this;
    const autocomplete = 'new-password';
    // The dialog opens with whatever the form already holds, so nobody types an address twice.
    const entered = await this.ask.askFields(
      { subHeader: texts.user_methodEmailAndPassword, ok: texts.confirm },
      {
        email: { type: 'email', placeholder: texts.email, value: this.inputEmail(), autocomplete: 'username' },
        password: { type: 'password', placeholder: texts.password, value: this.inputPassword(), autocomplete },
        passwordVerify: {
          type: 'password',
          placeholder: texts.account_repeatPassword,
          value: this.inputPasswordVerify(),
          autocomplete,
        },
      },
    );
    if (!entered) return;
    // Written back because accepts() reads the signals and not the dialog's answer. Refused
    // entries are also there again when the dialog is next opened.
    this.inputEmail.set(entered.email);
    this.inputPassword.set(entered.password);
    this.inputPasswordVerify.set(entered.passwordVerify);
    // Linking sets a new password, so the sign-up rules apply whatever the mode is: 6 to 20
    // characters, no space, and both entries equal.
    if (!(await this.accepts({ forSignUp: true }))) return;
    await this.user.linkWithProvider('password', this.inputEmail(), this.inputPassword());
  }

  protected async methodActions(method: SignInMethod): Promise<void> {
    const { texts, user } = this;
    const isPassword = method.providerId === 'password';
    // Counts the raw list, including a password entry that methods() hides.
    const count = user.currentUser?.providerData.length ?? 0;
    const actions: MolertButton[] = [];
    if (isPassword) {
      actions.push({
        text: texts.account_updatePassword_changePassword,
        color: '--WARNING',
        handler: () => user.updatePassword(),
      });
    }
    // One usable way in has to remain. Google beside a hidden password entry counts 2 without
    // hasProvider_password, so no removal is offered. Google beside the player's own password
    // counts 2 with it, and Google, Apple and a hidden entry count 3: both may remove.
    if (count > 2 || (count > 1 && user.hasProvider_password)) {
      actions.push({
        text: texts.account_deleteAuthMethod,
        color: '--DANGER',
        class: '--LESS',
        handler: () => user.unlinkProvider(method.providerId as ProviderId),
      });
    }
    // A card with nothing but Cancel is not worth opening, as for a sole Google method.
    if (!actions.length) return;
    const cancel: MolertButton = { text: texts.cancel, color: '--WARNING' };
    const icon = isPassword ? 'lock' : 'circle-check';
    await this.molerts.show({ title: this.nameOf(method), icon, buttons: [cancel, ...actions] });
  }

  protected async sync(): Promise<void> {
    const { texts } = this;
    const start = () => {
      // Looked up when the button is pressed and not when the card opens, so a player signed out
      // in the meantime starts nothing.
      const uid = this.user.currentUser?.uid;
      if (uid) void this.user.synchronize(uid, { pull: true, push: true, bind: true, reload: true });
    };
    await this.molerts.show({
      title: texts.account_syncProgress,
      subtitle: texts.account_syncProgress_explanation,
      text: texts.account_syncProgress_warning,
      icon: 'rotate',
      iconAnimation: 'bounce',
      buttons: [
        { text: texts.account_syncProgress_actionButton, color: '--WARNING', handler: start },
        { text: texts.cancel, color: '--WARNING', class: '--LESS' },
      ],
    });
  }

  protected openPrivacyPolicy(): void {
    this.iab.create(ownPage('legal/privacy', this.localization.lang));
  }

  /** Spaces come with addresses that were pasted. */
  private async accepts(rules: { emailOnly?: boolean; forSignUp?: boolean }): Promise<boolean> {
    this.inputEmail.update(email => email.replace(/\s/g, ''));
    const entries = {
      email: this.inputEmail(),
      password: this.inputPassword(),
      repeated: this.inputPasswordVerify(),
    };
    const objection = objectionTo(entries, rules);
    // The objection is itself a text key, which is why it can index texts directly.
    if (objection) await this.ask.tell({ subHeader: this.texts.error, message: this.texts[objection] });
    return !objection;
  }
}
