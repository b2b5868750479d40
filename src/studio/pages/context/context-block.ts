/** One context: what it is called and, when it is open, what it says. It is stored whenever one of its fields is left. */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import type { ProjectContext } from '../../records';
import { ContextMark } from './context-mark';

export type TypedContext = Partial<Pick<ProjectContext, 't' | 'd'>>;

@Component({
  selector: 'app-context-block',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, ContextMark],
  template: `
    @let context = shown();
    <div class="name">
      <app-context-mark [identifier]="context.t" />
      <input
        type="text"
        autocomplete="off"
        autocapitalize="off"
        spellcheck="false"
        aria-label="Identifier"
        [value]="context.t"
        (input)="type({ t: $any($event.target).value })"
        (blur)="store()"
      />
      <button
        type="button"
        class="expand"
        [attr.aria-label]="context.t"
        [attr.aria-expanded]="isOpen()"
        (click)="isOpen.set(!isOpen())"
      >
        <blm-icon name="chevron-down" />
      </button>
    </div>
    @if (isOpen()) {
      <textarea
        [attr.aria-label]="context.t"
        [value]="context.d"
        (input)="type({ d: $any($event.target).value })"
        (blur)="store()"
      ></textarea>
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
    textarea {
      @include desk.field;
      min-height: 100px;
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
  readonly context = input.required<ProjectContext>();
  /** Answers whether it was stored. */
  readonly save = input.required<(context: ProjectContext, typed: TypedContext) => Promise<boolean>>();
  readonly deleted = output();

  protected readonly isOpen = signal(false);
  private readonly typed = signal<TypedContext>({});
  /** An open text stands without the blank lines around it. */
  protected readonly shown = computed(() => {
    const context = this.context();
    return { ...context, ...(this.isOpen() && { d: context.d.trim() }), ...this.typed() };
  });

  constructor() {
    // A field that goes with its screen is never left.
    inject(DestroyRef).onDestroy(() => void (Object.keys(this.typed()).length && this.store()));
  }

  protected type(typed: TypedContext): void {
    this.typed.update(before => ({ ...before, ...typed }));
  }

  protected async store(): Promise<void> {
    const typed = this.typed();
    // The author may have gone on typing.
    if ((await this.save()(this.context(), typed)) && this.typed() === typed) this.typed.set({});
  }
}
