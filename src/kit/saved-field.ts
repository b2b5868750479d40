/**
 * A text that is stored when the player leaves its field. What others change meanwhile does not disturb who types: it stands
 * below, and a tap takes it. A text that could not be stored stays in the field, and comes back there after the app was
 * closed; `wanted-text` tells how. `value` is what is stored, and nothing that a screen shows before:
 *
 *     <blm-saved-field label="Title" [value]="story.n" [save]="saveTitle" [place]="[...storyPlace, 'n']" />
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { IconComponent } from './icon';
import { type Save, WantedTexts } from './wanted-text';

@Component({
  selector: 'blm-saved-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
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
        (blur)="wanted().leave()"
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
        (blur)="wanted().leave()"
        (keydown.enter)="leave($event)"
        (keydown.escape)="escape($event)"
      />
    }
    @let theirs = wanted().theirs();
    @if (theirs !== null) {
      <!-- The field keeps the focus: whoever leaves it stores what stands there. -->
      <button
        type="button"
        [attr.aria-label]="texts.restore + ': ' + theirs"
        (mousedown)="$event.preventDefault()"
        (click)="wanted().takeTheirs()"
      >
        <blm-icon name="rotate-left" /><span>{{ theirs || '–' }}</span>
      </button>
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
      --grows: 1;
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
    button {
      display: flex;
      gap: 0.5rem;
      width: 100%;
      min-height: 44px;
      padding: 0.625rem 0.875rem;
      color: var(--card-text);
      font-size: 0.875rem;
      font-weight: 400;
      text-align: start;
      overflow-wrap: anywhere;
    }
  `,
})
export class SavedField {
  readonly label = input.required<string>();
  readonly value = input('');
  /** A form that stores all its fields at once leaves this out, and asks for what is `given`. */
  readonly save = input<Save | null>(null);
  readonly placeholder = input('');
  readonly most = input<number | null>(null);
  readonly disabled = input(false);
  /** For texts of several lines. */
  readonly lines = input(false, { transform: booleanAttribute });

  /** The document and the field that the text is for. */
  readonly place = input('', { transform: (path: readonly string[]) => path.join('/') });

  protected readonly texts = inject(LocalizationService).texts;
  private readonly wantedTexts = inject(WantedTexts);
  private readonly isInForm = computed(() => !this.save());
  protected readonly wanted = computed(() =>
    this.isInForm() ? this.wantedTexts.inForm(this.place()) : this.wantedTexts.at(this.place()),
  );
  readonly text = computed(() => this.wanted().text());

  constructor() {
    effect(() => void (this.wanted().save = this.save()));
    effect(() => {
      const [wanted, value] = [this.wanted(), this.value()];
      untracked(() => wanted.hear(value));
    });
    effect(onCleanup => {
      const wanted = this.wanted();
      untracked(() => void wanted.store());
      // A field that goes with its screen is never left.
      onCleanup(() => wanted.leave());
    });
  }

  given(): string | undefined {
    return this.wanted().given();
  }

  protected type({ target }: Event): void {
    this.wanted().type((target as HTMLInputElement).value);
  }

  protected leave({ target }: Event): void {
    (target as HTMLInputElement).blur();
  }

  protected escape(event: Event): void {
    this.wanted().undo();
    event.stopPropagation();
    this.leave(event);
  }
}
