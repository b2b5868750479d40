/** How far the app has come up: its language, and whether a screen stands. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { isLanguage } from '../localization/languages';
import { LocalizationService } from '../localization/localization';
import { liveFields } from '../platform/live-fields';
import { VariasService } from './variables/varias';

@Injectable({ providedIn: 'root' })
export class Launch extends liveFields({ booted: false }) {
  private readonly localization = inject(LocalizationService);
  private readonly varias = inject(VariasService);

  /** The address that the app was opened with. */
  readonly startedAt = location.pathname;
  private languageDetection: Promise<void> | null = null;

  /** Takes the chosen language, else the phone's, else English. Screens that need texts early wait for it, too. */
  detectLanguage(): Promise<void> {
    return (this.languageDetection ??= this.findLanguage().finally(() => (this.languageDetection = null)));
  }

  private async findLanguage(): Promise<void> {
    const stored = await this.varias.getVariable('stt_lang');
    if (stored) {
      await this.localization.setLanguage(isLanguage(String(stored)) ? String(stored) : 'EN', false);
      return;
    }
    // A browser says so at once, and the plug-in asks it no other question.
    const tag = Capacitor.isNativePlatform() ? (await Device.getLanguageTag()).value : navigator.language;
    const phone = tag.split('-')[0].toUpperCase();
    const code = isLanguage(phone) ? phone : 'EN';
    // No choice of the player's: no story need follow it.
    void this.varias.setFirst('stt_lang', code, { silent: true });
    await this.localization.setLanguage(code, false);
  }
}
