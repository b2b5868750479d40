/** Translates scenes. No service is connected: texts stay as their authors leave them. */
import { inject, Injectable } from '@angular/core';
import { LoadingOverlay } from '../../../kit/loading-overlay';
import { LocalizationService } from '../../../localization/localization';
import type { StudioItem } from '../../records';

/**
 * The keys are also the endings of the fields that hold translations, such as m_EN or cdi_FR, so
 * renaming one would lose sight of stored texts.
 */
export const LANGUAGES = { DE: 'Deutsch', EN: 'English', FR: 'Français', ES: 'Español', PT: 'Português' } as const;
export type SceneLanguage = keyof typeof LANGUAGES;

/** German is what authors write. */
export const TRANSLATED = ['EN', 'FR', 'ES', 'PT'] as const satisfies SceneLanguage[];
export type Translated = (typeof TRANSLATED)[number];

@Injectable({ providedIn: 'root' })
export class TranslationService {
  private readonly loading = inject(LoadingOverlay);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * Uses none of its arguments: it resolves once the overlay is gone, without having called
   * _write.
   */
  async setTranslation(
    _language: SceneLanguage,
    _items: readonly StudioItem[],
    _write: (item: StudioItem) => unknown,
  ): Promise<void> {
    const overlay = await this.loading.show(this.texts.oneMomentPlease);
    console.warn('AI translation is disabled.');
    await overlay.dismiss();
  }
}

/** How many texts each language lacks. */
export function countUntranslated(items: readonly StudioItem[]): Record<Translated, number> {
  // A decision counts by its answers, chosen or not, and its own text is passed over. Empty texts
  // need no translation.
  const texts = items.flatMap(item => (item.spl ? (item.o ?? []) : [item])).filter(({ m }) => m);
  const cards = items.filter(({ spl, crd, cdi }) => !spl && crd && cdi);
  const missing = (language: Translated) =>
    texts.filter(text => !text[`m_${language}`]).length + cards.filter(item => !item[`cdi_${language}`]).length;
  // One message with m and m_EN gives { EN: 0, FR: 1, ES: 1, PT: 1 }. If it is also a card with an
  // untranslated cdi, each number rises by one.
  return Object.fromEntries(TRANSLATED.map(language => [language, missing(language)])) as Record<Translated, number>;
}
