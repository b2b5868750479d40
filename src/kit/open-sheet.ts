/**
 * Opens a screen over the one that the player sees, and answers what it closes with:
 *
 *     const choice = await this.sheets.open<AssetChoice>(() => import('./assets-page').then(m => m.AssetsPage), {
 *       label: texts.themes_chooseHero,
 *       inputs: { type: 'heros' },
 *     });
 *
 * Inside, <blm-sheet> draws the cross. The sheet goes with the page that it lies over.
 */
import { DestroyRef, inject, Injectable, Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '../platform/modal-controller';
import { isMissingCode, MissingCode } from '../shell/missing-code';

export interface SheetOptions extends Pick<
  ModalOptions,
  'id' | 'cssClass' | 'enterAnimation' | 'leaveAnimation' | 'breakpoints' | 'initialBreakpoint' | 'expandToScroll'
> {
  /** What a screen reader calls it. */
  label: string;
  inputs?: Record<string, unknown>;
}

interface Sheet {
  label: string;
  modal?: HTMLIonModalElement;
  isLeft?: boolean;
}

@Injectable({ providedIn: 'root' })
export class Sheets {
  private readonly modals = inject(ModalController);
  private readonly missingCode = inject(MissingCode);
  /** The lowest first. */
  private readonly sheets: Sheet[] = [];

  constructor() {
    const leave = ({ target }: Event) => this.closeOver(target as Element);
    document.addEventListener('ionViewWillLeave', leave, { capture: true });
    inject(DestroyRef).onDestroy(() => document.removeEventListener('ionViewWillLeave', leave, { capture: true }));
  }

  /** Answers nothing when the player closes it without an answer. */
  async open<Answer>(
    page: () => Promise<Type<unknown>>,
    { label, inputs, ...look }: SheetOptions,
  ): Promise<Answer | undefined> {
    // A second tap.
    if (this.sheets.some(sheet => sheet.label === label)) return undefined;
    const sheet: Sheet = { label };
    this.sheets.push(sheet);
    try {
      const component = await page();
      const htmlAttributes = { 'aria-label': label };
      const modal = await this.modals.create({
        ...look,
        component,
        componentProps: inputs,
        htmlAttributes,
        handleBehavior: 'none',
      });
      if (sheet.isLeft) {
        modal.remove();
        return undefined;
      }
      sheet.modal = modal;
      const closed = modal.onDidDismiss<Answer>();
      await modal.present();
      // The framework names it in English, and there is nothing to press: other ways close the sheet.
      modal.shadowRoot?.querySelector('[part=handle]')?.setAttribute('aria-hidden', 'true');
      return (await closed).data;
    } catch (error) {
      if (!isMissingCode(error)) throw error;
      await this.missingCode.recover(location.href);
      return undefined;
    } finally {
      this.sheets.splice(this.sheets.indexOf(sheet), 1);
    }
  }

  private closeOver(page: Element): void {
    const around = page.closest('ion-modal');
    const place = this.sheets.findIndex(({ modal }) => modal === around);
    // A card that was not opened here has nothing over it.
    if (around && place < 0) return;
    for (const sheet of this.sheets.slice(place + 1)) {
      sheet.isLeft = true;
      void sheet.modal?.dismiss();
    }
  }
}
