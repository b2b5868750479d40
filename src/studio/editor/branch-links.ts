/** Joins branches: the end of one leads to any item of the scene. */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { iconFile } from '../../kit/icon-names';
import { LocalizationService } from '../../localization/localization';
import { Overlays } from '../../platform/overlays';
import type { StudioItem } from '../records';
import { EditorDesk } from './desk';
import { shortened } from './shown-path';

interface Source {
  stepId: string;
  /** Of a fork. */
  optionId?: string;
}

/** A notice has room for them. */
const SHOWN_LETTERS = 80;

@Injectable()
export class BranchLinks {
  private readonly desk = inject(EditorDesk);
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;
  private readonly source = signal<Source | null>(null);
  /**
   * It stays null while the notice is still being fetched, so `stop` then has nothing to dismiss.
   */
  private toast: HTMLIonToastElement | null = null;

  readonly linking = () => !!this.source();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  async startNew(item: StudioItem): Promise<void> {
    const { desk, texts } = this;
    // Takes the item as the desk now holds it. An id that is gone starts nothing, and leaves a
    // link already begun alone.
    const stored = desk.getStep(item.i);
    if (!stored) return;
    this.stop();
    const option = stored.spl ? desk.getChosenOption(stored) : undefined;
    const source = { stepId: stored.i, optionId: option?.i };
    // Set before the notice is fetched, so that a target can be chosen meanwhile. Each start makes
    // a new object, and the comparison below thus also notices a second start from the same item.
    this.source.set(source);
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      position: 'top',
      message: texts.connectionFrom.replace('[message]', () => shortened((option ?? stored).m, SHOWN_LETTERS)),
      buttons: [
        {
          icon: iconFile('close-outline'),
          side: 'end',
          role: 'cancel',
          handler: () => this.stop(),
          htmlAttributes: { 'aria-label': texts.cancel },
        },
      ],
    });
    // The link may have been made while the notice was fetched.
    if (this.source() !== source) return void toast.remove();
    this.toast = toast;
    await toast.present();
  }

  async finishNew(target: Pick<StudioItem, 'i'>): Promise<void> {
    const source = this.source();
    // `source` was read before, since `stop` clears it. Linking ends even where no link comes of
    // it, as when the item itself is chosen as its own target.
    this.stop();
    if (!source || source.stepId === target.i) return;
    await this.desk.change('join', { from: source.stepId, optionId: source.optionId, to: target.i });
  }

  stop(): void {
    // Safe to repeat: a new start, a finished link, the cancel button and the destroyed editor all
    // end here, with or without a notice.
    this.source.set(null);
    void this.toast?.dismiss();
    this.toast = null;
  }

  break(item: Pick<StudioItem, 'i'>): Promise<boolean> {
    return this.desk.change('part', { id: item.i });
  }

  /** The open answer of the focused decision goes on where another one does. */
  connectToSameNext(): Promise<boolean> {
    // Without a focused item the id is an empty string.
    return this.desk.change('goOnAlike', { id: this.desk.focusedStepId() });
  }
}
