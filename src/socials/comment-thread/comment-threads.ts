/** What was written, thread by thread. The first ones rise into their places. */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { CommentRowComponent } from './comment-row';
import { CommentRow, CommentThread } from './threads';

const RISING_MS = 900;

@Component({
  selector: 'app-comment-threads',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommentRowComponent],
  host: { '[class.rising]': 'isRising()' },
  template: `
    @for (thread of threads(); track thread.root.key) {
      <section [style.--place]="$index < 8 ? $index : null">
        <app-comment-row
          [row]="thread.root"
          (answered)="answered.emit(thread.root)"
          (translationToggled)="translationToggled.emit(thread.root)"
        />
        @for (reply of thread.replies; track reply.key) {
          <app-comment-row
            class="reply"
            [row]="reply"
            (answered)="answered.emit(reply)"
            (translationToggled)="translationToggled.emit(reply)"
          />
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .reply {
      margin-left: 14px;
      padding-left: 14px;
      border-left: 2px solid var(--card-edge);
    }
    :host(.rising) section {
      animation: rise 0.4s calc(60ms + 40ms * var(--place, -1.5)) cubic-bezier(0.2, 0.85, 0.25, 1) both;
    }
    @keyframes rise {
      from {
        opacity: 0;
        transform: translateY(16px);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      :host(.rising) section {
        animation: none;
      }
    }
  `,
})
export class CommentThreads {
  readonly threads = input.required<readonly CommentThread[]>();
  readonly answered = output<CommentRow>();
  readonly translationToggled = output<CommentRow>();

  protected readonly isRising = signal(true);

  constructor() {
    const timer = setTimeout(() => this.isRising.set(false), RISING_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
