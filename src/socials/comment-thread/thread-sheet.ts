/**
 * The sheet in which players comment: a head that draws it down, what was written, and below it the field. It opens
 * through `Sheets` with `BOTTOM_SHEET`.
 *
 *     <app-thread-sheet [label]="texts.ugc_comments">
 *       <h2 head>…</h2>
 *       <app-comment-threads [threads]="threads()" />
 *       <app-comment-field foot … />
 *     </app-thread-sheet>
 */
import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, input, signal } from '@angular/core';
import { ModalController } from '../../platform/modal-controller';
import { BottomSheet } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';

/** What lies between the window and its visible part is the keyboard, if it is so high. */
const KEYBOARD_FROM_PX = 80;
/**
 * How far the finger must have moved down when it lets go. Exactly 110 px still brings the sheet
 * back; 111 px closes it.
 */
const CLOSES_FROM_PX = 110;

/**
 * Frames the bottom sheet and handles what concerns its place on the screen: it is lifted above
 * the keyboard and follows a finger that draws its head. The button, a drag that went far enough
 * and the sheet's own `closed` all end in `close`. A drag goes from `startDrag` through `drag` to
 * `endDrag`, and `dragFrom` links them.
 */
@Component({
  selector: 'app-thread-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, IconComponent],
  template: `
    <blm-bottom-sheet [label]="label()" [style.bottom.px]="keyboardPx()" (closed)="close()">
      <header
        (pointerdown)="startDrag($event)"
        (pointermove)="drag($event)"
        (pointerup)="endDrag($event)"
        (pointercancel)="endDrag($event)"
      >
        <div class="grip"></div>
        <div class="title">
          <ng-content select="[head]" />
          <button type="button" [attr.aria-label]="texts.close" (click)="closeByButton()">
            <blm-icon name="xmark" />
          </button>
        </div>
      </header>
      <ng-content />
      <footer><ng-content select="[foot]" /></footer>
    </blm-bottom-sheet>
  `,
  styles: `
    // The sheet scrolls; its head and its foot stay, over the padding that it has.
    header,
    footer {
      position: sticky;
      z-index: 1;
      margin-inline: -18px;
      background: var(--blm-bg-more);
    }
    header {
      top: -1.25rem;
      margin-top: -1.25rem;
      padding: 8px 18px 0;
      border-bottom: 1px solid var(--card-edge);
      touch-action: none;
    }
    footer {
      bottom: calc(-1 * (var(--inset-bottom) + 14px));
      margin-bottom: calc(-1 * (var(--inset-bottom) + 14px));
      padding: 10px 14px calc(var(--inset-bottom) + 14px);
      border-top: 1px solid var(--card-edge);
    }
    .grip {
      width: 38px;
      height: 4px;
      margin: 0 auto;
      border-radius: 2px;
      background: var(--card-line);
    }
    .title {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    button {
      flex: none;
      width: 44px;
      height: 44px;
      margin-right: -10px;
      font-size: 1.125rem;
    }
  `,
})
export class ThreadSheet {
  private readonly modals = inject(ModalController);
  private readonly vibration = inject(VibrationService);
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  protected readonly texts = inject(LocalizationService).texts;

  /** What a screen reader calls it. */
  readonly label = input.required<string>();

  /**
   * Bound to the sheet's `bottom`. It stays 0 where the browser has no visual viewport.
   */
  protected readonly keyboardPx = signal(0);
  /**
   * Where the finger came down, in window coordinates; null while nobody drags. A start at 0 is
   * valid, hence the comparisons with null.
   */
  private dragFrom: number | null = null;

  constructor() {
    const viewport = window.visualViewport;
    const measure = () => {
      // With a window of 800 px and 500 px visible from the top, 300 px are hidden and the sheet
      // rises by them. A browser bar of 56 px stays below the threshold and gives 0.
      const hidden = Math.max(0, Math.round(window.innerHeight - viewport!.height - viewport!.offsetTop));
      this.keyboardPx.set(hidden > KEYBOARD_FROM_PX ? hidden : 0);
    };
    for (const event of ['resize', 'scroll']) viewport?.addEventListener(event, measure);
    inject(DestroyRef).onDestroy(() => {
      // The listeners sit on an object that outlives the sheet. They must be removed with the same
      // function that was added.
      for (const event of ['resize', 'scroll']) viewport?.removeEventListener(event, measure);
    });
  }

  close(): void {
    void this.modals.dismiss();
  }

  scrollToTop(): void {
    // The dialog element itself scrolls, not this component's host.
    this.sheet?.scrollTo({ top: 0, behavior: 'smooth' });
  }

  protected closeByButton(): void {
    void this.vibration.click();
    this.close();
  }

  protected startDrag(event: PointerEvent): void {
    // A press on the close button must stay a click; capturing the pointer would draw its events
    // to the header.
    if ((event.target as Element).closest('button')) return;
    this.dragFrom = event.clientY;
    // From here on the header gets the moves even when the finger leaves it. On touch screens this
    // also needs its `touch-action: none`, or the browser would take the gesture for scrolling.
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
  }

  protected drag({ clientY }: PointerEvent): void {
    // The sheet follows downwards only; above the starting point it rests at 0.
    if (this.dragFrom !== null) this.moveBy(Math.max(0, clientY - this.dragFrom));
  }

  protected endDrag({ clientY }: PointerEvent): void {
    if (this.dragFrom === null) return;
    const isFar = clientY - this.dragFrom > CLOSES_FROM_PX;
    // Cleared before anything else happens, so that later moves no longer shift the sheet.
    this.dragFrom = null;
    if (isFar) this.close();
    else this.moveBy(0);
  }

  private moveBy(px: number): void {
    // At 0 the inline style is removed altogether, and the stylesheet's own value applies again.
    if (this.sheet) this.sheet.style.translate = px ? `0 ${px}px` : '';
  }

  /**
   * Looked up anew each time, as the element belongs to the template of the bottom sheet. Callers
   * have to expect null.
   */
  private get sheet(): HTMLElement | null {
    return this.host.querySelector<HTMLElement>('[role=dialog]');
  }
}
