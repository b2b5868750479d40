/** Has the class `still` while anything is scrolled. What moves without end would else be worked out anew in each frame. */
import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { onMove } from '../platform/still';
import { Timers } from './timers';

/** A list runs on when the finger has left it. */
const ENDS_AFTER_MS = 1_000;

@Directive({ selector: '[appStillWhileScrolling]' })
export class StillWhileScrolling {
  constructor() {
    const { classList } = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const timers = new Timers();
    const stopListening = onMove(() => {
      classList.add('still');
      timers.clear();
      timers.later(() => classList.remove('still'), ENDS_AFTER_MS);
    });
    inject(DestroyRef).onDestroy(stopListening);
  }
}
