/** For the makers: a page in another language, for pictures of the game. That of the app stays. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../engine/varias';
import { LocalizationService } from '../localization/localization';
import { isTextField } from './screenshot-keys';

const MODES = ['dev_screenshotMode', 'dev_debugMode'];

@Injectable()
export class PreviewLanguage {
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);
  private readonly languages = this.localization.majorLangCodes;
  private current: string | null = null;

  /** Reads what `isPreviewModeEnabled` tells. */
  async readModes(): Promise<void> {
    await Promise.all(MODES.map(mode => this.varias.getVariable(mode)));
  }

  isPreviewModeEnabled(): boolean {
    return MODES.some(mode => this.varias.vars[mode]);
  }

  /** Whether the key press asks for the next language; then it does nothing else. */
  isAskedFor(event: KeyboardEvent): boolean {
    // A filled-in form may send key presses without a key.
    if (event.repeat || event.key?.toLowerCase() !== 'l' || isTextField(event.target)) return false;
    if (!this.isPreviewModeEnabled()) return false;
    event.preventDefault();
    return true;
  }

  /** Loads the texts of the next language and answers its code. */
  async showNext(): Promise<string> {
    const { lang } = this.localization;
    const before = this.current ?? (this.languages.includes(lang) ? lang : 'EN');
    const next = this.languages[(this.languages.indexOf(before) + 1) % this.languages.length];
    this.current = next;
    await this.localization.loadPreviewDictionary(next);
    return next;
  }
}
