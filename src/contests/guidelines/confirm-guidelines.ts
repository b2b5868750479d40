/** Lets players confirm the guidelines before they submit an entry. Both questions answer whether they did. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';

@Injectable({ providedIn: 'root' })
export class ConfirmGuidelines {
  private readonly sheets = inject(Sheets);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  async open(): Promise<boolean> {
    const answer = await this.sheets.open<{ confirmed: boolean }>(
      () => import('./guidelines-page').then(m => m.GuidelinesPage),
      { label: this.texts.guidelines, inputs: { asModal: true, mode: 'confirm' } },
    );
    return answer?.confirmed === true;
  }

  /** For who wants to submit without having done it. */
  async remind(): Promise<boolean> {
    const { guidelinesNotConfirmed: subHeader, confirmGuidelines: message, confirmGuidelinesButton: yes } = this.texts;
    return (await this.ask.confirm({ subHeader, message, yes })) && this.open();
  }
}
