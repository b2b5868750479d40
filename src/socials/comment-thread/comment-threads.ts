/** What was written, thread by thread. The first ones rise into their places, and the others follow when they are there. */
import { ChangeDetectionStrategy, Component, computed, effect, input, output, signal } from '@angular/core';
import { CommentRowComponent } from './comment-row';
import { CommentRow, CommentThread } from './threads';

/**
 * Renders a growing share of the threads: the first portion while the entrance animation runs,
 * then a further portion with each frame until all are there. `room` is how many threads may be
 * shown, and one effect drives both phases. The time has to outlast the slowest section: the
 * eighth waits 60 + 40 × 7 = 340 ms and rises for 400 ms, so it is done after 740 ms.
 */
const RISING_MS = 900;
/** More than a screen shows, so that the first ones need not wait for the last. */
const FIRST = 12;
/**
 * Threads are counted, not rows; replies come along with their root. Of 30 threads, 12 are shown
 * first, then 20, 28 and all.
 */
const MORE = 8;

@Component({
  selector: 'app-comment-threads',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommentRowComponent],
  host: { '[class.rising]': 'isRising()' },
  template: `
    @for (thread of shown(); track thread.root.key) {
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
  private readonly room = signal(FIRST);
  protected readonly shown = computed(() => this.threads().slice(0, this.room()));

  constructor() {
    // While rising, only `isRising` is read, so threads that arrive meanwhile do not start the
    // timer anew. Afterwards `room` and `threads` are read too: each portion calls for the next,
    // and a list that grows later is caught up with.
    effect(stopped => {
      if (this.isRising()) {
        const timer = setTimeout(() => this.isRising.set(false), RISING_MS);
        stopped(() => clearTimeout(timer));
      } else if (this.room() < this.threads().length) {
        const frame = requestAnimationFrame(() => this.room.update(room => room + MORE));
        // Runs before the effect runs again and when the component goes, so that no frame is left
        // to change `room` afterwards.
        stopped(() => cancelAnimationFrame(frame));
      }
    });
  }
}
