/**
 * Text fields that grow with what is written in them, for browsers that don't know `field-sizing`: those of most iPhones.
 * Beside that, such a field says `--grows: 1`.
 */
import { afterEveryRender, DestroyRef, inject, Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class GrowingFields {
  /** The text and the width that a field has its height for. */
  private readonly fitted = new WeakMap<HTMLTextAreaElement, string>();

  constructor() {
    if (CSS.supports('field-sizing', 'content')) return;
    const fit = () => document.querySelectorAll('textarea').forEach(field => this.fit(field));
    afterEveryRender(fit);
    document.addEventListener('input', fit);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('input', fit));
  }

  private fit(field: HTMLTextAreaElement): void {
    const now = `${field.clientWidth} ${field.value}`;
    const isHidden = !field.clientWidth;
    if (isHidden || this.fitted.get(field) === now || !getComputedStyle(field).getPropertyValue('--grows')) return;
    this.fitted.set(field, now);
    field.style.height = 'auto';
    field.style.height = `${field.scrollHeight + field.offsetHeight - field.clientHeight}px`;
  }
}
