/** For the makers: a page in another language, for pictures of the game. That of the app stays. */
import { computed, ElementRef, inject, Injectable, signal } from '@angular/core';
import { VariasService } from './variables/varias';
import { LocalizationService } from '../localization/localization';
import { isTextField } from './screenshot-keys';

const MODES = ['dev_screenshotMode', 'dev_debugMode'];

@Injectable()
export class PreviewLanguage {
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);
  private readonly languages = this.localization.majorLangCodes;
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly chosen = signal<string | null>(null);

  /** That of the page, where it reads more than the interface's texts. */
  readonly language = computed(() => {
    const { lang } = this.localization;
    return this.chosen() ?? (this.languages.includes(lang) ? lang : 'EN');
  });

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
    if (!this.isPreviewModeEnabled() || this.host.closest('.ion-page-hidden')) return false;
    event.preventDefault();
    return true;
  }

  /** Back to the language of the app. */
  async end(): Promise<void> {
    if (!this.chosen()) return;
    this.chosen.set(null);
    await this.localization.loadPreviewDictionary(this.localization.lang);
  }

  /** Loads the texts of the next language and answers its code. */
  async showNext(): Promise<string> {
    const next = this.languages[(this.languages.indexOf(this.language()) + 1) % this.languages.length];
    this.chosen.set(next);
    await this.localization.loadPreviewDictionary(next);
    return next;
  }
}
