/** How a submitted entry fares: its votes, and what the backend has found. Each line explains itself in the guidelines. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import type { ContestSubmission } from '../records';

/**
 * Shows one submission and emits what is pressed: the votes emit `shared`, a line emits its
 * section. That section is also the line's class and its key in the loop, so it has to be unique,
 * and a renamed one has to be renamed in the styles and wherever `asked` is heard.
 */
@Component({
  selector: 'app-entry-status',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <h2>{{ texts.submitted }}</h2>
    <div class="card">
      <button type="button" class="votes" (click)="shared.emit()">
        <blm-icon name="heart" />
        <span class="words">{{ votes() }} {{ votes() === 1 ? texts.votes_one : texts.votes }}</span>
        <span class="share">{{ texts.share }} <blm-icon name="share-nodes" /></span>
      </button>
      @for (line of lines(); track line.section) {
        <button type="button" [class]="[line.section, line.isLit ? 'lit' : '']" (click)="asked.emit(line.section)">
          <blm-icon [name]="line.icon" />
          <span class="words">
            {{ line.text }}
            @if (line.more) {
              <small>{{ line.more }}</small>
            }
          </span>
          <blm-icon class="info" name="circle-info" />
        </button>
      }
    </div>
  `,
  styleUrl: './entry-status.scss',
})
export class EntryStatus {
  protected readonly texts = inject(LocalizationService).texts;

  readonly submission = input.required<ContestSubmission>();
  /** A section of the guidelines. */
  readonly asked = output<string>();
  readonly shared = output();

  /**
   * Missing votes count as 0, and a sum below zero is raised to it: -1 is shown as 0, while 1
   * takes the singular in the template.
   */
  protected readonly votes = computed(() => Math.max(this.submission().vts ?? 0, 0));
  protected readonly lines = computed(() => {
    const { texts } = this;
    const { ver, trl, langs, sel, prob, note } = this.submission();
    // A problem comes first, and only where there is one; an empty `note` gives way to the general
    // sentence. The other three lines are there in any case and differ in text and light. `langs`
    // of EN and PL become 'EN · PL'. The cast evens out the shapes: `more` can be false without a
    // translation, and the template then leaves it out.
    return [
      ...(prob ? [{ section: 'problem', icon: 'triangle-exclamation', text: note || texts.thereIsAProblem }] : []),
      { section: 'verification', icon: 'shield-check', isLit: ver, text: ver ? texts.verified : texts.notVerified },
      {
        section: 'translation',
        icon: 'language',
        isLit: trl,
        text: trl ? texts.translated : texts.notTranslated,
        more: trl && langs?.join(' · '),
      },
      { section: 'selection', icon: 'trophy', isLit: sel, text: sel ? texts.selected : texts.notSelected },
    ] as { section: string; icon: string; text: string; isLit?: boolean; more?: string }[];
  });
}
