/** Tells how far a thing is being dragged sideways, and where it was let go. Up and down the page still scrolls. */
import { Directive, ElementRef, inject, output } from '@angular/core';
import { drawnAt } from '../../kit/on-its-side';

export interface Release {
  readonly dx: number;
  /** Left of the thing's middle. */
  readonly isLeft: boolean;
}

@Directive({
  selector: '[hwSwipe]',
  host: {
    '[style.touch-action]': "'pan-y'",
    '(pointerdown)': 'begin($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'end($event)',
    '(pointercancel)': 'cancel($event)',
  },
})
export class SwipeDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly dragged = output<number>();
  readonly released = output<Release>();
  /** The page scrolls instead, or the phone has something else to say. */
  readonly cancelled = output<void>();

  private start: { readonly id: number; readonly x: number } | null = null;

  protected begin({ pointerId, clientX, isPrimary, button }: PointerEvent): void {
    if (!isPrimary || button) return;
    this.start = { id: pointerId, x: clientX };
    this.element.setPointerCapture?.(pointerId);
  }

  protected move({ pointerId, clientX }: PointerEvent): void {
    if (this.start?.id === pointerId) this.dragged.emit(this.wayTo(clientX));
  }

  protected end({ pointerId, clientX }: PointerEvent): void {
    if (this.start?.id !== pointerId) return;
    const dx = this.wayTo(clientX);
    this.start = null;
    const { left, width } = this.element.getBoundingClientRect();
    this.released.emit({ dx, isLeft: clientX < left + width / 2 });
  }

  protected cancel({ pointerId }: PointerEvent): void {
    if (this.start?.id !== pointerId) return;
    this.start = null;
    this.cancelled.emit();
  }

  private wayTo(clientX: number): number {
    // The thing itself may be turned while it is dragged, and takes more room then.
    return (clientX - this.start!.x) / drawnAt(this.element.parentElement!);
  }
}
