/** The list of languages in which the game can be played. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { IconComponent } from '../../kit/icon';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { NavigationService } from '../../shell/navigation';
import { LanguageInfo } from '../../localization/languages';
import { LocalizationService } from '../../localization/localization';

@Component({
  selector: 'app-language',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, IconComponent],
  template: `
    <blm-page title="Language">
      <ul>
        @for (language of localization.languages; track language.code) {
          @let spoken = language.name === localization.texts.language_name;
          <li>
            <button
              type="button"
              [class.--WARNING]="spoken"
              [attr.aria-current]="spoken || null"
              (click)="choose(language)"
            >
              <span class="names">
                {{ language.englishName }}
                <small [lang]="language.code.toLowerCase()">{{ language.name }}</small>
              </span>
              <blm-icon name="chevron-right" />
            </button>
          </li>
        }
      </ul>
    </blm-page>
  `,
  styleUrl: './language-page.scss',
})
export class LanguagePage {
  private readonly ask = inject(Ask);
  private readonly navigation = inject(NavigationService);
  private readonly varias = inject(VariasService);
  protected readonly localization = inject(LocalizationService);

  /**
   * The guard covers the time in which the question is open: a second tap during it is dropped, so
   * one double tap can't raise two questions.
   */
  protected readonly choose = oneAtATime(async (language: LanguageInfo): Promise<void> => {
    const { lang, languages, texts } = this.localization;
    // Without this, a tap on the marked row would ask whether to go from English to English.
    if (language.code === lang) return;
    // A current code that is not in the list gives an empty name, and the question then begins
    // with the arrow instead of failing.
    const current = languages.find(({ code }) => code === lang)?.name ?? '';
    if (!(await this.ask.confirm({ message: `${current} => ${language.name}`, yes: texts.continue }))) return;
    // Leaving is started first, then the code is stored, then the texts change. None of the three
    // is waited for, so a slow one doesn't hold up the next, and only their start has a fixed
    // order.
    void this.navigation.pop();
    void this.varias.setVariable('stt_lang', language.code);
    void this.localization.setLanguage(language.code, true);
  });
}
