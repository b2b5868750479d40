/**
 * A card that rises from the lower edge, over the dimmed screen. A tap beside it, the back button and Escape close it.
 * In a page's own template:
 *
 *     @if (isPaperOpen()) {
 *       <blm-bottom-sheet [label]="texts.scrapbook_paper" (closed)="isPaperOpen.set(false)">…</blm-bottom-sheet>
 *     }
 *
 * A component that stands there in its place lets it sink by the line `host: { 'animate.leave': 'sheet-leaves' }`.
 *
 * From anywhere, and over the dock, as a screen whose template has one; its `(closed)` dismisses the modal:
 *
 *     const choice = await this.sheets.open<KeepChoice>(() => import('./keep-sheet').then(m => m.KeepSheet), {
 *       ...BOTTOM_SHEET,
 *       label: texts.scrapbook_addTitle,
 *     });
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { createAnimation } from '@ionic/core/components';
import type { SheetOptions } from './open-sheet';
import { onBack } from './back';

const LEAVE_MS = 220;

/** How the modal around such a card comes and goes. A `cssClass` of the caller's goes with "BOTTOM_SHEET". */
export const BOTTOM_SHEET: Pick<SheetOptions, 'cssClass' | 'enterAnimation' | 'leaveAnimation'> = {
  cssClass: 'BOTTOM_SHEET',
  // It rises by itself.
  enterAnimation: () => createAnimation().duration(0),
  leaveAnimation: (modal: HTMLElement) => {
    modal.querySelector('blm-bottom-sheet')?.classList.add('sheet-leaves');
    return createAnimation().addElement(modal).duration(LEAVE_MS).fromTo('opacity', '1', '0.99');
  },
};

@Component({
  selector: 'blm-bottom-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="backdrop" aria-hidden="true" (click)="closed.emit()"></div>
    <section #sheet role="dialog" aria-modal="true" tabindex="-1" [attr.aria-label]="heading() || label()">
      @if (heading()) {
        <h2>{{ heading() }}</h2>
      }
      <ng-content />
    </section>
  `,
  styleUrl: './bottom-sheet.scss',
  host: { 'animate.leave': 'sheet-leaves' },
})
export class BottomSheet {
  private readonly sheet = viewChild.required<ElementRef<HTMLElement>>('sheet');

  /** What stands at its top. */
  readonly heading = input('');
  /** What a screen reader calls a card without a heading. */
  readonly label = input('');
  readonly closed = output();

  constructor() {
    onBack(
      () => true,
      () => this.closed.emit(),
    );
    const before = document.activeElement;
    afterNextRender(() => {
      const sheet = this.sheet().nativeElement;
      // What it holds may have taken the focus for itself.
      if (!sheet.contains(document.activeElement)) sheet.focus({ preventScroll: true });
    });
    inject(DestroyRef).onDestroy(() => {
      // With the element that had it, the focus goes to the page's body.
      const isOurs =
        document.activeElement === document.body || this.sheet().nativeElement.contains(document.activeElement);
      if (!isOurs || !(before instanceof HTMLElement)) return;
      // A field always shows that it has the focus, and would hand that on to a button that was only tapped.
      (document.activeElement as HTMLElement).blur();
      before.focus({ preventScroll: true });
    });
  }
}
