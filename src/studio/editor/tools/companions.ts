/** The screens that open beside the scene: its cast, its endings, cards, and what the team says. */
import { inject, Injectable } from '@angular/core';
import { Sheets } from '../../../kit/open-sheet';
import { LocalizationService } from '../../../localization/localization';
import type { StudioItem } from '../../records';
import { EditorDesk } from '../desk';

@Injectable()
export class Companions {
  private readonly desk = inject(EditorDesk);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

  async editCard({ i }: StudioItem): Promise<void> {
    const { desk } = this;
    const inputs = { asModal: true, step: structuredClone(desk.getStep(i)) };
    const edited = await this.sheets.open<{ step?: StudioItem }>(
      () => import('../../pages/card/card-page').then(m => m.CardPage),
      { label: this.texts.editor_card, inputs },
    );
    const cdi = edited?.step?.cdi;
    if (!cdi) return;
    await desk.change(draft => {
      const item = draft.find(i);
      if (item) draft.put({ ...item, cdi });
    });
  }

  async presentDigest(): Promise<void> {
    const { desk } = this;
    const inputs = { asModal: true, pathway: desk.pathway(), contacts: desk.mirror()?.contacts ?? [] };
    const label = this.texts.showEndings;
    await this.sheets.open(() => import('../../pages/digest/digest-page').then(m => m.DigestPage), { label, inputs });
  }
}
