/** A fork of the storyboard: which variable decides, and whose branch is shown. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
} from '@angular/core';
import { IconComponent } from '../../kit/icon';
import type { BranchMarker, MarkerOption } from '../records';

/**
 * Shows one fork of the story and turns what the author does there into events; it stores nothing
 * itself. The parent hands in the marker and the shown option, and gets back the id of a tapped
 * option, a new variable name or the wish to remove the fork. For a member the name is a button
 * that edit() swaps for a text field. That field closes through save() on blur or through cancel()
 * on Escape, and the isEditing signal they share decides which of them counts.
 */
@Component({
  selector: 'app-branch-marker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '[class.checked]': "shown()?.v === 'true'" },
  template: `
    <div class="key">
      <blm-icon name="code-branch" />
      <p>
        Variable
        <span class="quoted">
          @if (isEditing()) {
            <input
              type="text"
              autocomplete="off"
              placeholder="Variablenname"
              aria-label="Variablenname"
              [value]="marker().k"
              (blur)="save($event)"
              (keydown.enter)="leave($event)"
              (keydown.escape)="cancel($event)"
            />
          } @else if (isMember()) {
            <button type="button" class="name" (click)="edit()">{{ marker().k }}</button>
          } @else {
            <b>{{ marker().k }}</b>
          }
        </span>
        steht auf ...
      </p>
      @if (isMember()) {
        <button type="button" class="remove" aria-label="Verzweigung entfernen" (click)="removed.emit()">
          <blm-icon name="xmark" />
        </button>
      }
    </div>
    <div class="options" role="group" aria-label="Gezeigter Pfad">
      @for (option of marker().o; track option.i) {
        <button type="button" [attr.aria-pressed]="option.i === shown()?.i" (click)="picked.emit(option.i)">
          {{ option.v }}
        </button>
      }
    </div>
  `,
  styles: `
    @use '../../styles/card';

    :host {
      --tone: #b8603f;
      display: block;
      padding: 0.5rem 0.5rem 0.75rem 1rem;
      border-radius: 1.25rem;
      background: color-mix(in oklab, var(--tone) 16%, var(--blm-bg-more));
      transition: background 0.2s;
    }
    :host(.checked) {
      --tone: #3f9a63;
    }
    .key {
      display: flex;
      align-items: center;
      gap: 0.625rem;
    }
    .key > blm-icon {
      color: color-mix(in oklab, var(--tone) 75%, var(--blm-contrast-text));
    }
    p {
      flex: 1;
      min-width: 0;
      margin: 0.5rem 0;
      line-height: 1.5;
      overflow-wrap: anywhere;
    }
    .quoted::before,
    .quoted::after {
      content: '"';
    }
    b,
    .name {
      font-weight: 700;
    }
    .name {
      min-height: 1.75rem;
      text-decoration: underline;
      text-decoration-color: var(--card-line);
      text-underline-offset: 0.2em;
    }
    input {
      width: 9rem;
      max-width: 100%;
      border: 0;
      border-bottom: 2px solid var(--tone);
      background: none;
      color: inherit;
      font: inherit;
      font-weight: 700;
    }
    .remove {
      width: 44px;
      height: 44px;
      opacity: 0.7;
    }
    .options {
      display: flex;
      gap: 0.25rem;
      padding: 0.25rem;
      margin-inline-end: 0.5rem;
      border-radius: 0.875rem;
      background: color-mix(in oklab, var(--tone) 18%, transparent);
    }
    .options button {
      flex: 1;
      min-height: 2.75rem;
      border-radius: 0.75rem;
      font-weight: 650;
    }
    [aria-pressed='true'] {
      background: var(--blm-bg-more);
      box-shadow: 0 1px 3px rgb(0 0 0 / 20%);
    }
  `,
})
export class BranchMarkerComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly injector = inject(Injector);

  readonly marker = input.required<BranchMarker>();
  /**
   * May be undefined, for example when no option is chosen. Then no button is pressed and the card
   * keeps its basic tone; only an option with the text 'true' turns it green.
   */
  readonly shown = input<MarkerOption>();
  readonly isMember = input(false);
  readonly picked = output<string>();
  readonly renamed = output<string>();
  readonly removed = output();

  protected readonly isEditing = signal(false);

  protected edit(): void {
    this.isEditing.set(true);
    // The input exists only once the template has been drawn with isEditing set, so selecting the
    // old name has to wait for that render. The injector is passed because a click handler runs
    // outside an injection context, where afterNextRender would otherwise throw.
    afterNextRender(() => this.host.nativeElement.querySelector('input')?.select(), { injector: this.injector });
  }

  protected save({ target }: Event): void {
    // A blur can still arrive after cancel() has closed the field, as the focused input is taken
    // out of the page. This check keeps such a late blur from storing a name the author gave up.
    if (!this.isEditing()) return;
    this.isEditing.set(false);
    const key = (target as HTMLInputElement).value;
    // An empty or unchanged name closes the field without an event, and the old name shows again.
    // With the marker at "rain", typing "snow" emits "snow", while "rain" or nothing emits
    // nothing.
    if (key && key !== this.marker().k) this.renamed.emit(key);
  }

  protected leave({ target }: Event): void {
    // Enter only takes the focus away. The blur that follows runs save(), so the name is emitted
    // once and not by both the key and the blur.
    (target as HTMLInputElement).blur();
  }

  protected cancel(event: Event): void {
    // Keeps Escape from reaching listeners further up, which could take the same key as a wish to
    // close something larger.
    event.stopPropagation();
    this.isEditing.set(false);
  }
}
