/**
 * A text that is stored when the player leaves its field. What others change meanwhile does not disturb who types, and a
 * text that could not be stored stays in the field:
 *
 *     <blm-saved-field label="Title" [value]="scene.t" [save]="saveTitle" />
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';

@Component({
  selector: 'blm-saved-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (lines()) {
      <textarea
        rows="1"
        [attr.aria-label]="label()"
        [placeholder]="placeholder()"
        [attr.maxlength]="most()"
        [disabled]="disabled()"
        [value]="text()"
        (input)="type($event)"
        (blur)="store()"
      ></textarea>
    } @else {
      <input
        type="text"
        autocomplete="off"
        [attr.aria-label]="label()"
        [placeholder]="placeholder()"
        [attr.maxlength]="most()"
        [disabled]="disabled()"
        [value]="text()"
        (input)="type($event)"
        (blur)="store()"
        (keydown.enter)="leave($event)"
        (keydown.escape)="giveUp($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    input,
    textarea {
      display: block;
      width: 100%;
      min-height: var(--least-height, 2.75rem);
      padding: 0.625rem 0.875rem;
      border: 1px solid var(--blm-separation-line);
      border-radius: 0.75rem;
      background: var(--blm-bg);
      color: var(--blm-contrast-text);
      font: inherit;
      field-sizing: content;
      resize: none;
      text-overflow: ellipsis;

      &:focus {
        border-color: currentcolor;
        outline: none;
      }
      &:disabled {
        border-color: transparent;
        opacity: 1;
      }
    }
  `,
})
export class SavedField {
  readonly label = input.required<string>();
  readonly value = input('');
  /** Answers whether it was stored. */
  readonly save = input.required<(text: string) => Promise<boolean>>();
  readonly placeholder = input('');
  readonly most = input<number | null>(null);
  readonly disabled = input(false);
  /** For texts of several lines. */
  readonly lines = input(false, { transform: booleanAttribute });

  private readonly draft = signal<string | null>(null);
  protected readonly text = computed(() => this.draft() ?? this.value());

  constructor() {
    // A field that goes with its screen is never left.
    inject(DestroyRef).onDestroy(() => void this.store());
  }

  protected type({ target }: Event): void {
    this.draft.set((target as HTMLInputElement).value);
  }

  protected async store(): Promise<void> {
    const text = this.draft();
    if (text === null) return;
    const isStored = text === this.value() || (await this.save()(text));
    // The player may have gone on typing.
    if (isStored && this.draft() === text) this.draft.set(null);
  }

  protected leave({ target }: Event): void {
    (target as HTMLInputElement).blur();
  }

  protected giveUp(event: Event): void {
    this.draft.set(null);
    event.stopPropagation();
    this.leave(event);
  }
}
