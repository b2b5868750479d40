/**
 * A picture that appears softly as soon as it is loaded: with the mixin `soft-picture`, or an animation of its class `here`.
 * Where nobody sees it come, further down a list, it is there at once: each fading picture would cost two frames of a finger
 * that scrolls.
 */
import { Directive, ElementRef, inject } from '@angular/core';

@Directive({ selector: 'img[appSoftPicture]' })
export class SoftPicture {
  constructor() {
    const picture = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
    // A listener of the framework's would have it look through the screen for each picture.
    picture.addEventListener('load', () => {
      if (!isInSight(picture)) picture.style.transition = picture.style.animation = 'none';
      picture.classList.add('here');
    });
  }
}

function isInSight(element: Element): boolean {
  const { top, bottom, left, right } = element.getBoundingClientRect();
  return bottom > 0 && top < innerHeight && right > 0 && left < innerWidth;
}
