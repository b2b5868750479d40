/** One comment, with what the player can do about it. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { SharedClock } from '../../platform/shared-clock';
import { VibrationService } from '../../shell/vibration';
import { commentDate, CommentRow } from './threads';

/**
 * Draws a row from its `CommentRow` alone and keeps no state of its own. The verdict is derived
 * from the row and goes two ways: as the host's class it styles the row, and it decides which text
 * stands small in the header. The buttons change nothing here; they only report, and whoever holds
 * the row acts on it. The host carries the row's key as `data-comment`, by which the comments
 * sheet finds the element to scroll to.
 */
@Component({
  selector: 'app-comment-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '[attr.data-comment]': 'row().key', '[class]': 'verdict()' },
  template: `
    <header>
      <strong>{{ row().name }}</strong>
      @if (row().character) {
        <blm-icon name="circle-check" />
      }
      @if (row().author) {
        <em>{{ texts.ugc_comments_author }}</em>
      }
      <small>{{ state() }}</small>
    </header>
    <p>
      @for (part of row().parts; track $index) {
        <span [class.mention]="part.mention">{{ part.text }}</span>
      }
    </p>
    @if (row().answerable || row().translated) {
      <footer>
        @if (row().answerable) {
          <button type="button" (click)="click(); answered.emit()">{{ texts.socials_comments_reply }}</button>
        }
        @if (row().translated) {
          <button type="button" (click)="click(); translationToggled.emit()">
            {{ row().original ? texts.socials_comments_translation : texts.socials_comments_original }}
          </button>
        }
      </footer>
    }
  `,
  styles: `
    @use '../../styles/skeleton';

    :host {
      display: block;
      padding: 0.625rem 0 0.25rem;
      line-height: 1.45;
    }
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 7px;
    }
    strong {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    blm-icon {
      align-self: center;
      color: #e6334a;
      font-size: 0.8125rem;
    }
    small {
      color: var(--quiet-text);
      font-size: 0.8125rem;
    }
    p {
      margin: 0.125rem 0 0;
      overflow-wrap: anywhere;
      white-space: pre-wrap;
    }
    em {
      padding: 0.0625rem 0.5rem;
      border-radius: 1rem;
      background: var(--comment-accent, #d3293f);
      color: var(--on-comment-accent, #fff);
      font-size: 0.75rem;
      font-style: normal;
      font-weight: 650;
    }
    // Somebody is reading it.
    :host(.pending) small::before {
      content: '';
      display: inline-block;
      width: 0.4375rem;
      height: 0.4375rem;
      margin-inline-end: 0.375rem;
      border-radius: 50%;
      background: var(--comment-accent, #d3293f);
      @include skeleton.pulse;
    }
    :host(.refused) p {
      color: var(--quiet-text);
      text-decoration: line-through;
    }
    .mention {
      font-weight: 650;
    }
    footer {
      display: flex;
      flex-wrap: wrap;
      gap: 0 20px;
    }
    button {
      min-width: 44px;
      min-height: 44px;
      color: var(--quiet-text);
      font-size: 0.875rem;
      font-weight: 600;
      text-align: start;
    }
  `,
})
export class CommentRowComponent {
  private readonly clock = inject(SharedClock);
  private readonly localization = inject(LocalizationService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = this.localization.texts;

  readonly row = input.required<CommentRow>();
  /**
   * Neither output says which row it was. `CommentThreads` adds the row in its template, where it
   * is at hand.
   */
  readonly answered = output<void>();
  readonly translationToggled = output<void>();

  /** Only who wrote it knows of it. */
  protected readonly verdict = computed(() => {
    const { comment, mine } = this.row();
    // What a character says has no `comment` and so no verdict. Somebody else's comment gets none
    // either, whatever its status.
    if (!comment || !mine || comment.st === 'approved') return '';
    // Every status but "approved" and "pending" ends as refused. An own comment with "support" is
    // thus struck through, while its text says that it was moved.
    return comment.st === 'pending' ? 'pending' : 'refused';
  });

  /** When it was written, or how far its author's has come. */
  protected readonly state = computed(() => {
    const { comment } = this.row();
    if (!comment) return '';
    // The order counts: pending is handled first, then everything without a verdict, so that the
    // last line is reached by refused comments only.
    if (this.verdict() === 'pending') return this.texts.socials_comments_inreview;
    // The device's clock is corrected before today is compared with the comment's day. If it runs
    // two hours ahead and says 01:00, the comparison is made from 23:00 of the day before.
    if (!this.verdict()) return commentDate(comment.at, Date.now() - this.clock.ahead, this.localization.lang);
    return comment.st === 'support' ? this.texts.socials_comments_moved : this.texts.socials_comments_notpublished;
  });

  /**
   * The template calls this before it emits. Nobody waits for the vibration, so the answer is not
   * held up by it.
   */
  protected click(): void {
    void this.vibration.click();
  }
}
