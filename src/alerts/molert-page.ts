/** What all cards and toasts can do: close themselves, and never another one that lies above. */
import { Directive, inject, input } from '@angular/core';
import { fitCardOnItsSide } from '../kit/on-its-side';
import { ModalController } from '../platform/modal-controller';

@Directive({ host: { class: 'molert' } })
export abstract class MolertPage {
  private readonly modals = inject(ModalController);

  readonly modalId = input('');

  constructor() {
    fitCardOnItsSide();
  }

  protected close(result?: string): void {
    // It may be closed already, or be a page of its own.
    this.modals.dismiss(result, undefined, this.modalId() || undefined).catch(() => {});
  }
}
