/** The field in which the author writes. Whoever types keeps it, whatever they tap beside it. */
import { inject, Injectable } from '@angular/core';
import { EditorDesk } from '../desk';

const TYPING_ENDS_MS = 400;

@Injectable()
export class InputField {
  private readonly desk = inject(EditorDesk);
  private element: HTMLTextAreaElement | null = null;
  private ending: ReturnType<typeof setTimeout> | undefined;

  attach(element: HTMLTextAreaElement | null): void {
    this.element = element;
    clearTimeout(this.ending);
    this.desk.typing.set(false);
  }

  /** What is said for a moment stands above it. */
  get composer(): HTMLElement | undefined {
    return this.element?.closest<HTMLElement>('app-composer') ?? undefined;
  }

  focus(): void {
    this.element?.focus({ preventScroll: true });
  }

  blur(): void {
    this.element?.blur();
  }

  /** While the author is typing it keeps the focus, else it loses it. */
  focusWhileTyping(): void {
    if (this.desk.typing()) this.focus();
    else this.blur();
  }

  /** Answers whether they have only begun. */
  startTyping(): boolean {
    clearTimeout(this.ending);
    const hasBegun = !this.desk.typing();
    this.desk.typing.set(true);
    return hasBegun;
  }

  stopTyping(): void {
    clearTimeout(this.ending);
    this.ending = setTimeout(() => this.desk.typing.set(false), TYPING_ENDS_MS);
  }

  /** For a press beside the field: the focus, and with it the keyboard, stays. */
  keep(event: Event): void {
    const isField = (event.target as Element).closest('textarea, input');
    if (this.desk.typing() && !isField) event.preventDefault();
  }
}
