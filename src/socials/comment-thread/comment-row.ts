/** One comment, with what the player can do about it. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { canBeAnswered, commentDate, CommentRow } from './threads';

@Component({
  selector: 'app-comment-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '[attr.data-comment]': 'row().key' },
  template: `
    <header>
      <strong>{{ row().name }}</strong>
      @if (row().character) {
        <blm-icon name="circle-check" />
      }
      <small>{{ state() }}</small>
    </header>
    <p>
      @for (part of row().parts; track $index) {
        <span [class.mention]="part.mention">{{ part.text }}</span>
      }
    </p>
    @if (isAnswerable() || row().translated) {
      <footer>
        @if (isAnswerable()) {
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
  private readonly localization = inject(LocalizationService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = this.localization.texts;

  readonly row = input.required<CommentRow>();
  readonly answered = output<void>();
  readonly translationToggled = output<void>();

  protected readonly isAnswerable = computed(() => canBeAnswered(this.row()));

  /** When it was written, or how far its author's has come. */
  protected readonly state = computed(() => {
    const { comment, mine } = this.row();
    if (!comment) return '';
    if (mine && comment.st === 'pending') return this.texts.socials_comments_inreview;
    if (mine && comment.st !== 'approved') return this.texts.socials_comments_notpublished;
    return commentDate(comment.at, Date.now(), this.localization.lang);
  });

  protected click(): void {
    void this.vibration.click();
  }
}
