/** One context: what it is called and, when it is open, what it says. It is stored whenever one of its fields is left. */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { draftOf } from '../../../kit/draft';
import { IconComponent } from '../../../kit/icon';
import { SavedField } from '../../../kit/saved-field';
import type { DocumentPath } from '../../../platform/documents';
import type { ProjectContext } from '../../records';
import { ContextMark } from './context-mark';

/**
 * Both fields are optional because name and text are saved separately, each call carrying just the
 * one that was left. A co-author's change to the other field is thus not part of the write.
 */
export type TypedContext = Partial<Pick<ProjectContext, 't' | 'd'>>;

/**
 * The text field exists only while the block is open. Its `focusout` handler saves only when the
 * text equals the stored one, so that the answer still comes; a changed text goes through the
 * field's own `save`.
 */
@Component({
  selector: 'app-context-block',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SavedField, IconComponent, ContextMark],
  template: `
    <div class="name">
      <app-context-mark [identifier]="name()" />
      <input
        type="text"
        autocomplete="off"
        autocapitalize="off"
        spellcheck="false"
        aria-label="Identifier"
        [value]="name()"
        (input)="name.set($any($event.target).value)"
        (blur)="saveName()"
      />
      <button
        type="button"
        class="expand"
        [attr.aria-label]="name()"
        [attr.aria-expanded]="isOpen()"
        (click)="isOpen.set(!isOpen())"
      >
        <blm-icon name="chevron-down" />
      </button>
    </div>
    @if (isOpen()) {
      <!-- Whoever leaves it as it was hears, too, that it is saved. -->
      <blm-saved-field
        #text
        lines
        [label]="name()"
        [value]="context().d.trim()"
        [save]="saveText"
        [place]="[...place(), 'd']"
        (focusout)="text.text() === context().d.trim() && saveText(text.text())"
      />
      <button type="button" class="delete" (click)="deleted.emit()"><blm-icon name="trash" />Delete</button>
    }
  `,
  styles: `
    @use '../../desk';
    @use 'name';

    :host {
      display: block;
      padding: 0.375rem;
      border: 1px solid var(--card-edge);
      border-radius: 1rem;
      background: var(--blm-bg-more);
    }
    .name {
      @include name.row;
    }
    .expand {
      flex: none;
      width: 44px;
      height: 44px;
      border-radius: 0.75rem;

      blm-icon {
        transition: rotate 0.2s;
      }
      &[aria-expanded='true'] {
        background: var(--blm-item-active);

        blm-icon {
          rotate: 180deg;
        }
      }
    }
    blm-saved-field {
      --least-height: 100px;
      margin-top: 0.375rem;
      line-height: 1.5;
    }
    .delete {
      @include desk.quiet-action;
      color: oklch(from var(--blm-color-danger-1) clamp(var(--ink-from), l, var(--ink-to)) c h);
    }
    @media (prefers-reduced-motion: reduce) {
      .expand blm-icon {
        transition: none;
      }
    }
  `,
})
export class ContextBlock {
  /**
   * Both fields compare with this stored state: the name directly, the text after trimming.
   */
  readonly context = input.required<ProjectContext>();
  /** Its document. */
  readonly place = input.required<DocumentPath>();
  /** Answers whether it was stored. */
  readonly save = input.required<(context: ProjectContext, typed: TypedContext, read: string) => Promise<boolean>>();
  readonly deleted = output();

  /**
   * Each block starts closed, and closing it removes the text field together with its delete
   * button.
   */
  protected readonly isOpen = signal(false);
  /**
   * The typed name, apart from the stored one. The mark and the labels follow it with each key,
   * before anything is saved.
   */
  protected readonly name = draftOf(() => this.context().t);

  /**
   * Leaving the input saves in any case, but here only a name that differs from the stored one is
   * saved, so a name already stored is not written again.
   */
  constructor() {
    // A field that goes with its screen is never left.
    inject(DestroyRef).onDestroy(() => void (this.name() !== this.context().t && this.saveName()));
  }

  /**
   * Sends the stored name along as `read`: after typing 'mood' over 'genre', `t` is 'mood' and
   * `read` is 'genre'.
   */
  protected saveName(): void {
    void this.save()(this.context(), { t: this.name() }, this.context().t);
  }

  /**
   * An arrow function, because the template hands it on as a value and `this` has to hold. Called
   * with the text alone, as on `focusout`, `read` equals `d`, which describes a text nobody
   * changed.
   */
  protected readonly saveText = (d: string, read = d) => this.save()(this.context(), { d }, read);
}
