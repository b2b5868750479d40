/** Has the class `still` while anything is scrolled. What moves without end would else be worked out anew in each frame. */
import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { watchScrolling } from '../platform/still';

@Directive({ selector: '[appStillWhileScrolling]' })
export class StillWhileScrolling {
  constructor() {
    const { classList } = inject<ElementRef<Element>>(ElementRef).nativeElement;
    inject(DestroyRef).onDestroy(watchScrolling(isScrolled => classList.toggle('still', isScrolled)));
  }
}
