/** The languages of a scene: begins their translation, and tells what is still missing. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { LocalizationService } from '../../../localization/localization';
import { EditorDesk } from '../desk';
import { countUntranslated, LANGUAGES, TRANSLATED, TranslationService, type SceneLanguage } from './translation';

/**
 * Serves as key and as label of the last row; no language code equals it, so the answer alone
 * tells the check from a language.
 */
const CHECK = 'Kontrolle';

@Injectable()
export class Languages {
  private readonly desk = inject(EditorDesk);
  private readonly translation = inject(TranslationService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  async presentLanguageOptions(): Promise<void> {
    const languages = Object.entries(LANGUAGES).map(([key, text]) => ({ key: key as SceneLanguage, text }));
    const chosen = await this.ask.pick<SceneLanguage | typeof CHECK>({ header: this.texts.language }, [
      ...languages,
      { key: CHECK, text: CHECK },
    ]);
    // The check has to be sorted out first, as whatever else is truthy is taken for a language. A
    // falsy answer starts nothing.
    if (chosen === CHECK) await this.checkTranslations();
    else if (chosen) await this.setTranslation(chosen);
  }

  async setTranslation(language: SceneLanguage): Promise<void> {
    const { desk } = this;
    // Awaited before the path is read, so the translation is handed the lines as they stand after
    // the trim.
    await desk.change('trim', {});
    await this.translation.setTranslation(language, desk.pathway(), item => desk.change('put', { item }));
  }

  async checkTranslations(): Promise<void> {
    const { texts } = this;
    const missing = countUntranslated(this.desk.pathway());
    // A count of 0 is falsy and drops its language: { EN: 2, FR: 0, ES: 1, PT: 0 } leaves EN and
    // ES, with the buttons "2 EN übersetzen" and "1 ES übersetzen".
    const languages = TRANSLATED.filter(language => missing[language]);
    const subHeader = 'Nicht übersetzte Nachrichten';
    if (!languages.length) return this.ask.tell({ subHeader, message: 'Alle Sprachen sind vollständig.' });
    const choices = languages.map(language => [language, `${missing[language]} ${language} übersetzen`]);
    const buttons = Object.fromEntries([...choices, ['cancel', texts.ok]]) as Record<SceneLanguage | 'cancel', string>;
    const chosen = await this.ask.choose({ subHeader }, buttons);
    if (chosen) await this.setTranslation(chosen);
  }
}
