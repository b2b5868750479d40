/** Tells that the element comes into sight, and again while it stays there. */
import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

@Directive({ selector: '[appNear]' })
export class Near {
  readonly appNear = output();

  constructor() {
    const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const observer = new IntersectionObserver(entries => {
      if (!entries.at(-1)!.isIntersecting) return;
      this.appNear.emit();
      // Observing anew, it tells again even if the element has not moved away.
      observer.unobserve(element);
      observer.observe(element);
    });
    observer.observe(element);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
