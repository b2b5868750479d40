/** What the settings can do besides: no control of this build leads here. */
import { inject, Injectable } from '@angular/core';
import { HifiService } from '../../sound/hifi';
import { Restarting } from '../../engine/app-restart';
import { FeedService } from '../../engine/feed';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { Overlays } from '../../platform/overlays';
import { SETTINGS } from '../../platform/settings';
import { DataService } from '../../shell/data';
import { DeviceService } from '../../shell/device';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { LegacyService } from '../legacy';
import { UserService } from '../user';

const EARLIER_APP = 'The Driftglass 1.0';
const REPLAYED_FEED = 'kst';

/**
 * Provided in root, so a single instance serves the whole app and the flows can be started from
 * anywhere by injection.
 */
@Injectable({ providedIn: 'root' })
export class FurtherSettings {
  private readonly ask = inject(Ask);
  private readonly data = inject(DataService);
  private readonly device = inject(DeviceService);
  private readonly feeds = inject(FeedService);
  private readonly hifi = inject(HifiService);
  private readonly iab = inject(IabService);
  private readonly legacy = inject(LegacyService);
  private readonly localization = inject(LocalizationService);
  private readonly navigation = inject(NavigationService);
  private readonly overlays = inject(Overlays);
  private readonly restarting = inject(Restarting);
  private readonly user = inject(UserService);
  private readonly texts = this.localization.texts;

  async changeName(): Promise<void> {
    // A name never stored becomes an empty placeholder instead of the word 'null' or 'undefined'.
    const placeholder = String((await this.data.getVariable('usr_name')) ?? '');
    const name = await this.ask.askText({ subHeader: this.texts.settings_profile_yourName, placeholder });
    // Only null counts as cancelling. An empty text is stored like any other name.
    if (name !== null) await this.data.setVariable('usr_name', name);
  }

  async changeLanguage(): Promise<void> {
    const { lang, languages } = this.localization;
    await this.overlays.showAlert({
      cssClass: ['blm__alert', 'BLM__PICKER'],
      inputs: languages.map(({ name, code }) => ({
        type: 'radio',
        label: name,
        value: code,
        checked: code === lang,
      })),
      buttons: [
        { text: this.texts.cancel, role: 'cancel' },
        {
          text: this.texts.confirm,
          // Receives the code of the chosen radio. A value that matches no language is ignored,
          // and the handler does not wait for the change to finish.
          handler: (chosen: string) => {
            const language = languages.find(({ code }) => code === chosen);
            if (language) void this.changeLanguageTo(language.code, language.name);
          },
        },
      ],
    });
  }

  async changeLanguageTo(code: string, name: string): Promise<void> {
    const { lang, languages, texts } = this.localization;
    // Confirming the language already in use ends here, without a question and without writing.
    if (code === lang) return;
    // Shows both names, such as 'English => Deutsch'. A current code missing from the list leaves
    // the left side empty.
    const current = languages.find(language => language.code === lang)?.name ?? '';
    if (!(await this.ask.confirm({ message: `${current} => ${name}`, yes: texts.continue }))) return;
    // Stored before it is applied. If storing fails, the exception ends the method and the
    // language on the screen stays as it was.
    await this.data.setVariable('stt_lang', code);
    await this.localization.setLanguage(code, true);
  }

  async initiateMigration(): Promise<void> {
    const { texts } = this;
    // choose() answers with the key of the chosen option, so the keys below are what the following
    // lines compare with. Renaming one means changing both places.
    const origin = await this.ask.choose(
      { subHeader: texts.settings_account_changeDevice, message: texts.settings_account_changeDevice_message },
      { cancel: texts.cancel, earlierApp: EARLIER_APP, device: texts.continue },
    );
    if (origin === 'earlierApp') return this.initiateLegacyMigration();
    // Cancelling ends here, as does any answer other than the two handled.
    if (origin !== 'device') return;
    // Whoever is signed in goes straight to the transfer. Others are first asked whether to open
    // the account page, and the move does not resume by itself afterwards.
    if (this.user.authenticated) return this.user.promptUploadDownload();
    const words = {
      subHeader: texts.settings_account_loginNeeded,
      message: texts.settings_account_instruction_1,
      yes: texts.ok,
    };
    if (await this.ask.confirm(words)) this.navigation.pushAccount();
  }

  async initiateLegacyMigration(): Promise<void> {
    const { texts } = this;
    // iOS gets a question of its own and leaves before the steps below, so neither the manual nor
    // the import is offered there.
    if ((await this.device.getPlatform()) === 'ios') {
      const words = { subHeader: texts.legacy_moveData_2, message: texts.legacy_noIOS };
      const answer = await this.ask.choose(words, { support: texts.menu_support, ok: texts.ok });
      if (answer === 'support') this.navigation.pushSupport();
      return;
    }
    const title = { header: texts.settings_account_moveProgress, subHeader: EARLIER_APP };
    const manual = texts.settings_account_instruction;
    const answer = await this.ask.choose(
      { ...title, message: texts.settings_account_instruction_2 },
      {
        cancel: texts.cancel,
        manual,
        notYet: texts.settings_account_notYet,
        done: texts.settings_account_didThat,
      },
    );
    if (answer === 'done') return this.legacy.promptRequestLegacyData();
    // The manual can be asked for in two ways: at once, or in the second question that follows
    // 'notYet'. So 'notYet' then 'manual' opens it, while 'notYet' then 'ok' ends without a page.
    // The second question is not shown after any other answer, because && stops before it.
    const wantsManual =
      answer === 'manual' ||
      (answer === 'notYet' &&
        (await this.ask.choose(
          { ...title, message: texts.settings_account_instruction_3 },
          { manual, ok: texts.ok },
        )) === 'manual');
    if (wantsManual) this.presentMigrationInstructions();
  }

  presentMigrationInstructions(): void {
    this.iab.create(SETTINGS.migrationManual);
  }

  betaAlert(): Promise<void> {
    const { settings_beta_header, settings_beta_subheader, settings_beta_message } = this.texts;
    return this.ask.tell({
      header: settings_beta_header,
      subHeader: settings_beta_subheader,
      message: settings_beta_message,
    });
  }

  openCredits(): void {
    this.iab.create(SETTINGS.creditsPage);
  }

  async toggleReplay(): Promise<void> {
    // The callback is handed over and not run here; when it runs is up to replayFeed().
    await this.feeds.replayFeed(REPLAYED_FEED, async () => {
      // Awaited so that the sound is cleaned up before the reload. If the cleanup fails, the
      // reload does not happen.
      await this.hifi.cleanup();
      this.restarting.reload();
    });
  }

  goToRadio(): void {
    this.navigation.navigateForward('/radio');
  }
}
