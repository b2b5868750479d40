/** Everything about the game that players can set, and the way to the account and to the support. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { ViewDidEnter, ViewWillEnter } from '@ionic/angular';
import { NotificationsService } from '../../alerts/notifications';
import { HifiService } from '../../sound/hifi';
import { EngineService } from '../../engine/engine';
import { VariasService } from '../../shell/variables/varias';
import { ThemeService } from '../../home/theme';
import { Ask } from '../../kit/ask';
import { draftOf } from '../../kit/draft';
import { FeltButtons } from '../../kit/felt-buttons';
import { IconComponent } from '../../kit/icon';
import { NightTown } from '../../kit/night-town';
import { PageComponent } from '../../kit/page';
import type { Texts } from '../../localization/english';
import { LocalizationService } from '../../localization/localization';
import { methodsOnDemand } from '../../platform/later';
import { KeyValueStore } from '../../platform/key-value-store';
import { ownPage } from '../../platform/own-page';
import { DataService } from '../../shell/data';
import { DeviceService } from '../../shell/device';
import { IabService } from '../../shell/iab';
import { InstanceService } from '../../shell/instance';
import { NavigationService } from '../../shell/navigation';
import { SupportInboxService } from '../support-inbox';
import { UserService } from '../user';
import { buildLine } from './build-line';
import { ConsentChoice } from './consent-choice';
import { DeveloperPanel } from './developer-panel';
import { Setting } from './setting';
import { TapCodes } from './tap-codes';

/**
 * The page reads `vars` without waiting, so the constructor asks for each of these first. A
 * variable newly shown on the page belongs in here too.
 */
const SHOWN_VARIABLES = ['stt_music', 'stt_sound', 'stt_vibration', 'stt_darkmode', 'usr_name', 'usr_gender'];

/** Where a browser keeps what proves whose phone this is. Nobody looks over the player's shoulder at it. */
const SECRET_KEY = 'auidSecret';

/**
 * The keys are what is stored in `usr_gender`, so a renamed key would no longer match the choice
 * of existing players. Their order is the order in which they are offered.
 */
const GENDERS: Record<string, { name: keyof Texts; icon: string }> = {
  female: { name: 'gender_request_female', icon: 'venus' },
  male: { name: 'gender_request_male', icon: 'mars' },
  third: { name: 'gender_request_third', icon: 'genderless' },
};
/** The languages with a form of their own for it. */
const NEUTRAL_FORM_LANGS = ['PT', 'ES'];

/**
 * The keys are stored in `stt_darkmode`, and `apply` carries the choice out on the theme. "always"
 * sets the theme "green" and "never" sets "day", while the other two leave the decision to the
 * theme service.
 */
const DARK_MODES: Record<string, { name: keyof Texts; apply: (theme: ThemeService) => void }> = {
  always: { name: 'settings_darkMode_alwaysOn', apply: theme => theme.setTheme('green') },
  never: { name: 'settings_darkMode_alwaysOff', apply: theme => theme.setTheme('day') },
  range: {
    name: 'settings_darkMode_range',
    apply: theme => {
      theme.setThemeRange();
      theme.startWatchingRange();
    },
  },
  dependent: { name: 'settings_darkMode_system', apply: theme => theme.setThemeDependent() },
};

/**
 * `ConsentChoice` and `TapCodes` are provided here, so each page has its own instances and they
 * are destroyed with it.
 */
@Component({
  selector: 'app-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DeveloperPanel, IconComponent, NightTown, PageComponent, Setting],
  providers: [ConsentChoice, TapCodes],
  templateUrl: './settings-page.html',
  styleUrl: './settings-page.scss',
  hostDirectives: [FeltButtons],
  // Whoever goes to another app may end this one there.
  host: { '(document:visibilitychange)': 'saveUserName()' },
})
export class SettingsPage implements ViewWillEnter, ViewDidEnter {
  private readonly ask = inject(Ask);
  /**
   * The import sits in a function, which keeps the coupon code out of what this page loads at its
   * start.
   */
  private readonly redeem = methodsOnDemand(() => import('../coupon').then(m => m.CouponService))('redeem');
  private readonly data = inject(DataService);
  protected readonly device = inject(DeviceService);
  private readonly engine = inject(EngineService);
  private readonly hifi = inject(HifiService);
  private readonly iab = inject(IabService);
  private readonly notifications = inject(NotificationsService);
  private readonly router = inject(Router);
  private readonly store = inject(KeyValueStore);
  private readonly theme = inject(ThemeService);
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);
  protected readonly consent = inject(ConsentChoice);
  protected readonly taps = inject(TapCodes);
  protected readonly inbox = inject(SupportInboxService);
  protected readonly instance = inject(InstanceService);
  protected readonly navigation = inject(NavigationService);
  protected readonly user = inject(UserService);
  protected readonly texts = this.localization.texts;
  /**
   * Has to be reactive: the computed values below keep their result until something they read
   * reports a change.
   */
  protected readonly vars = this.varias.vars;

  protected readonly isPreview = this.instance.isPreview;
  /**
   * An unset name becomes an empty string, so it equals an empty field and `saveUserName` has
   * nothing to write.
   */
  private readonly userName = computed(() => String(this.vars['usr_name'] ?? ''));
  /**
   * Follows the stored name until the player types. From then on it keeps the typed text, even
   * when another name is stored meanwhile.
   */
  protected readonly inputUserName = draftOf(this.userName);
  /** A long one breaks before its "@". */
  protected readonly address = computed(() => this.user.currentUser?.email?.replace('@', '\u200b@'));
  /**
   * Undefined as long as no known form is stored, with no default, so the page can tell that
   * nothing was chosen.
   */
  protected readonly gender = computed(() => GENDERS[String(this.vars['usr_gender'])]);
  /**
   * An unset or unknown mode is shown as "always", so there is a name to show in any case.
   */
  protected readonly darkMode = computed(() => DARK_MODES[String(this.vars['stt_darkmode'])] ?? DARK_MODES['always']);
  protected readonly couponCode = signal('');
  /** Filled by developers. */
  protected readonly keys = signal<readonly string[]>([]);
  protected readonly buildLine = buildLine(this.instance.instance, this.device, this.data.config_pauseFactor);

  // No control of this build leads to these.
  private readonly further = methodsOnDemand(() => import('./further-settings').then(m => m.FurtherSettings));
  changeName = this.further('changeName');
  changeLanguage = this.further('changeLanguage');
  changeLanguageTo = this.further('changeLanguageTo');
  initiateMigration = this.further('initiateMigration');
  initiateLegacyMigration = this.further('initiateLegacyMigration');
  presentMigrationInstructions = this.further('presentMigrationInstructions');
  betaAlert = this.further('betaAlert');
  openCredits = this.further('openCredits');
  toggleReplay = this.further('toggleReplay');
  goToRadio = this.further('goToRadio');
  revokeConsent = () => this.consent.revokeConsent();

  constructor() {
    // The results aren't used here; the calls are made so that the values turn up in `vars`.
    for (const key of SHOWN_VARIABLES) void this.varias.getVariable(key);
    void this.varias.keepHere('ach_settings', true);
    void this.consent.checkConsentStatus();
  }

  /**
   * Ionic keeps pages alive below others and calls this on each return, when the constructor
   * doesn't run again. The debug mode may have changed in between.
   */
  ionViewWillEnter(): void {
    void this.taps.readDebugMode();
  }

  ionViewDidEnter(): void {
    // Compares only the beginning, so the address may go on with a query. Reached by any other
    // route, the page counts as not being the root.
    this.navigation.setRoot(this.router.url.startsWith('/applets/settings'));
  }

  protected loginOrLogout(): void {
    this.navigation.pushAccount();
  }

  protected redeemCoupon(): void {
    // The code is read before the field is emptied; the other way round, an empty one would be
    // handed over. The field doesn't wait for the outcome.
    void this.redeem(this.couponCode());
    this.couponCode.set('');
  }

  protected askForNotifications(): void {
    void this.notifications.askForNotifications(false);
  }

  protected async toggle(name: 'music' | 'sound' | 'vibration'): Promise<void> {
    // Needs real booleans in `vars`, since the text "false" would count as on. The new state is
    // worked out before the first wait, so the steps below agree on it.
    const isOn = !this.vars[`stt_${name}`];
    switch (name) {
      case 'music':
        await this.hifi.setMusicEnabled(isOn);
        // The ambient music starts only after music has been enabled, and only when it was
        // switched on.
        if (isOn) await this.hifi.ambient_play();
        break;
      case 'sound':
        await this.hifi.setSoundEnabled(isOn);
        break;
      case 'vibration':
        // Vibration has no service to tell, so the variable is written directly, while the other
        // two go through `HifiService`.
        await this.varias.setVariable('stt_vibration', isOn);
    }
  }

  /** Who only passes the field must not write over a name that another phone has just given. */
  protected saveUserName(): void {
    const name = this.inputUserName();
    // With "Ada" typed over an empty name this writes; with "Bea" in both places it doesn't. The
    // same check makes it harmless that the page calls this both on going to another app and on
    // coming back.
    if (name !== this.userName()) void this.varias.setVariable('usr_name', name);
  }

  protected async changeGender(): Promise<void> {
    const { texts } = this;
    const words = { subHeader: texts.gender_request_header, message: texts.gender_request_info };
    const hasNeutralForm = NEUTRAL_FORM_LANGS.includes(this.localization.lang);
    // Leaves "third" out unless the language code is PT or ES, so English offers two forms. A form
    // chosen earlier stays stored and is still shown in any language.
    const genders = Object.entries(GENDERS).filter(([gender]) => gender !== 'third' || hasNeutralForm);
    const gender = await this.ask.choose(words, this.namesOf(genders));
    // No reply means cancelled, and the stored form stays.
    if (gender) await this.varias.setVariable('usr_gender', gender);
  }

  protected async changeDarkmode(): Promise<void> {
    const words = { subHeader: this.texts.settings_darkMode };
    const mode = await this.ask.choose(words, this.namesOf(Object.entries(DARK_MODES)));
    if (!mode) return;
    // The mode is stored for later and applied right away, without waiting for the store. Storing
    // alone would leave the current look as it is.
    void this.varias.setVariable('stt_darkmode', mode);
    // Relies on the reply being one of the keys of `DARK_MODES`, as those are what was offered.
    DARK_MODES[mode].apply(this.theme);
  }

  protected openPrivacyPolicy(): void {
    // The language is taken at the tap, so the page opens in the one that is in use then.
    this.iab.create(ownPage('legal/privacy', this.localization.lang));
  }

  protected openTermsAndConitions(): void {
    this.iab.create(ownPage('legal/terms', this.localization.lang));
  }

  protected async resetApp(): Promise<void> {
    const { texts } = this;
    const isCertain = await this.ask.confirm({
      header: texts.settings_reset_subheader,
      subHeader: texts.settings_reset_header,
      message: texts.settings_reset_message,
      yes: texts.yes,
      danger: true,
    });
    // The reset signs the player out and empties the store on this device, but the copy in the
    // account remains. Declining ends here with nothing touched.
    if (isCertain) await this.engine.resetApp();
  }

  protected async logAllVariables(): Promise<void> {
    const keys = await this.varias.returnVariables();
    // The filter returns a new array, so sorting in place doesn't reorder the one that was handed
    // over.
    this.keys.set(keys.filter(key => key !== SECRET_KEY).sort());
  }

  protected async alertKey(key: string): Promise<void> {
    // Reads the store and not the variables, because the listed keys carry their prefix, such as
    // `var_dev_debugMode`.
    const value = await this.store.get(key);
    // Objects are written out with indentation. Null also has the type "object" and comes out as
    // "null", and a missing value becomes "undefined", so the alert has a text either way.
    alert(typeof value === 'object' ? JSON.stringify(value, null, 2) : String(value));
  }

  /**
   * Turns the keys into the player's language for `Ask`, for example female, male and cancel.
   * Cancel is added last, so it stands at the end of the list and would replace a choice with the
   * same key.
   */
  private namesOf(choices: readonly [string, { name: keyof Texts }][]): Record<string, string> {
    const names = Object.fromEntries(choices.map(([key, { name }]) => [key, this.texts[name]]));
    return { ...names, cancel: this.texts.cancel };
  }
}
