/** The name under which the player's entries are published. It is stored by Enter, its button, or when the field is left. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { SavedField } from '../../kit/saved-field';
import { LocalizationService } from '../../localization/localization';
import { AuthorService } from '../../studio/model/author';
import { authorPlace } from '../../studio/places';

/**
 * Handed to the field as its `most`. `submitPseudonym` does not check the length itself.
 */
const LONGEST = 32;

/**
 * The name is held twice: `stored` is what the profile has, `pseudoTyped` what is being typed.
 * Input events that bubble up from the inner field fill the second, and leaving the field sets it
 * back to null. The check button has no click handler, because pressing it takes the focus from
 * the field, and that already stores the name.
 */
@Component({
  selector: 'app-pseudonym-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, SavedField],
  template: `
    <span class="label" aria-hidden="true" [class.--WARNING]="isMissing()">{{ texts.pseudonym }}</span>
    <div class="line">
      <blm-saved-field
        [class.--WARNING]="isMissing()"
        [label]="texts.pseudonym"
        [placeholder]="texts.pseudonym"
        [most]="longest"
        [value]="stored()"
        [save]="submitPseudonym"
        [place]="place()"
        (input)="pseudoTyped.set($any($event.target).value.trim())"
        (focusout)="pseudoTyped.set(null)"
      />
      @if (pseudoDirty()) {
        <button type="button" [attr.aria-label]="texts.setPseudonym"><blm-icon name="check" /></button>
      }
    </div>
    <p>{{ stored() ? texts.pseudonymPublished_info : texts.enterPseudonym }}</p>
  `,
  styles: `
    @use '../../studio/desk';

    :host {
      display: block;
      padding: 0 4px;
    }
    .label {
      @include desk.label;
      margin-bottom: 0.375rem;
    }
    .--WARNING {
      --blm-separation-line: var(--tone-ink);
    }
    .label.--WARNING {
      color: var(--tone-ink);
    }
    .line {
      display: flex;
      gap: 0.5rem;
    }
    blm-saved-field {
      flex: 1;
      min-width: 0;
    }
    button {
      display: grid;
      place-items: center;
      flex: none;
      width: 2.75rem;
      min-width: 44px;
      min-height: 44px;
      border-radius: 0.75rem;
      background: var(--blm-item-active);
      font-size: 1.125rem;
    }
    p {
      @include desk.note;
      margin: 0.375rem 0 0;
    }
  `,
})
export class PseudonymField {
  private readonly author = inject(AuthorService);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly longest = LONGEST;
  protected readonly place = computed(() => [...authorPlace(this.author.uid), 'n']);
  protected readonly stored = computed(() => this.author.profile.n ?? '');
  /** Nothing while nobody types. */
  protected readonly pseudoTyped = signal<string | null>(null);
  /**
   * An emptied field gives '', which `??` keeps, so the warning shows although a name is still
   * stored. With `||` the stored name would hide it.
   */
  protected readonly isMissing = computed(() => !(this.pseudoTyped() ?? this.stored()));
  /**
   * With 'Ann' stored, typing 'Anna' gives true. 'Ann ' arrives trimmed and gives false, and so
   * does an emptied field, as there is nothing to set.
   */
  protected readonly pseudoDirty = computed(() => !!this.pseudoTyped() && this.pseudoTyped() !== this.stored());

  /** An empty name is none: the old one stays. */
  protected submitPseudonym = async (text: string): Promise<boolean> => {
    const name = text.trim();
    // Leaving the field without an edit ends up here too, and must not request a change to the
    // same name.
    if (name && name !== this.stored()) await this.author.requestNameChange(name);
    // Success is read from the profile and not from the request: if `stored` still has the old
    // name after the wait, the answer is false. An empty text answers true although nothing was
    // requested.
    return !name || name === this.stored();
  };
}
