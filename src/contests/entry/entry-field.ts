/** A text of an entry, under a label that warns while it is missing. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { SavedField } from '../../kit/saved-field';
import { LocalizationService } from '../../localization/localization';

/**
 * Handed to the inner field as its `most`, for titles and descriptions alike.
 */
const LONGEST = 500;

/**
 * Stores nothing itself: `value`, `save` and `place` go on to the inner field. The warning follows
 * the text which that field reports and not `value`, so it does not wait for storing. The check
 * button is hidden by `visibility` and keeps its room, so the head does not shift when the focus
 * comes in.
 */
@Component({
  selector: 'app-entry-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, SavedField],
  template: `
    <div class="head">
      <span aria-hidden="true" [class]="field.text() ? '' : '--WARNING'">{{ label() }}</span>
      <button type="button" [attr.aria-label]="texts.ok" (click)="blurActive()"><blm-icon name="check" /></button>
    </div>
    <blm-saved-field
      #field
      lines
      [label]="label()"
      [placeholder]="label()"
      [most]="longest"
      [value]="value()"
      [save]="save()"
      [place]="place()"
    />
  `,
  styles: `
    @use '../../studio/desk';

    :host {
      display: block;
    }
    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 44px;
    }
    span {
      @include desk.label;
    }
    .--WARNING {
      color: var(--tone-ink);
    }
    button {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      color: var(--blm-contrast-text);
      font-size: 1.25rem;
      visibility: hidden;
    }
    :host(:focus-within) button {
      visibility: visible;
    }
  `,
})
export class EntryField {
  protected readonly texts = inject(LocalizationService).texts;

  readonly label = input.required<string>();
  readonly value = input('');
  /** Answers whether it was stored. */
  readonly save = input.required<(text: string) => Promise<boolean>>();
  /**
   * Takes no null, so a parent whose place may be null has to wait with this field until there is
   * one.
   */
  readonly place = input.required<readonly string[]>();

  protected readonly longest = LONGEST;

  protected blurActive(): void {
    // Leaving the field is what stores the text, so the button only has to end the focus. If the
    // button has the focus by now, it gives it up itself, and the head hides it again.
    (document.activeElement as HTMLElement | null)?.blur();
  }
}
