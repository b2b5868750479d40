/** Lets the player tell those who run the game what is wrong with an entry. */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { Ask } from '../../kit/ask';
import { IconComponent } from '../../kit/icon';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { whyNotWritten } from '../../localization/refusals';
import { DocumentError, Documents, LateWrite } from '../../platform/documents';
import { reportsPlace } from '../places';
import type { ContestSubmission } from '../records';

/**
 * The flag button opens a text field, and sending adds the text as a document under the reports of
 * this entry. Two signals carry the state, one for whether the field is open and one for the
 * draft, so either can change without the other.
 */
@Component({
  selector: 'app-problem-report',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" class="opener" [attr.aria-expanded]="showReportInput()" (click)="toggleReportInput()">
      <blm-icon name="flag" />
      <span>{{ texts.reportAProblem }}</span>
      <blm-icon class="chevron" name="chevron-right" />
    </button>
    @if (showReportInput()) {
      <textarea
        #field
        rows="3"
        maxlength="500"
        [placeholder]="texts.describeProblem"
        [attr.aria-label]="texts.describeProblem"
        [value]="reportInput()"
        (input)="reportInput.set(field.value)"
      ></textarea>
      <button type="button" class="submit" (click)="submitReport()">{{ texts.submitReport }}</button>
    }
  `,
  styleUrl: './problem-report.scss',
})
export class ProblemReport {
  private readonly documents = inject(Documents);
  private readonly ask = inject(Ask);
  private readonly asker = inject(DestroyRef);
  protected readonly texts = inject(LocalizationService).texts;

  readonly entry = input.required<ContestSubmission>();

  protected readonly showReportInput = signal(false);
  /** Stays when the field is closed. */
  protected readonly reportInput = signal('');

  /**
   * Touches only the visibility. A draft that is half written is there again when the field is
   * reopened.
   */
  protected toggleReportInput(): void {
    this.showReportInput.update(isShown => !isShown);
  }

  /**
   * Runs one at a time, because each run adds a document: a second tap during a slow write would
   * leave the same report twice.
   */
  protected readonly submitReport = oneAtATime(async (): Promise<void> => {
    const { reportSubmitted, reportSubmitted_info, reportFailed, reportFailed_info } = this.texts;
    const { pre, id } = this.entry();
    try {
      await this.documents.add(reportsPlace(pre, id), { report: this.reportInput() });
    } catch (error) {
      // Only failures of the document store are put into words for the player. Anything else is a
      // programming error and goes on to the caller.
      if (!(error instanceof DocumentError)) throw error;
      // A late write closes the field just as a success does. After other failures it stays open
      // with its text, so the player can send it again.
      if (error instanceof LateWrite) this.showReportInput.set(false);
      const words = whyNotWritten(error, { subHeader: reportFailed, message: reportFailed_info }, this.texts);
      // Returning here keeps the words of success from following those of failure.
      return this.ask.tell({ ...words, asker: this.asker });
    }
    // Closed before the message is shown, so the player does not find an open form behind the
    // thanks.
    this.showReportInput.set(false);
    await this.ask.tell({ subHeader: reportSubmitted, message: reportSubmitted_info, asker: this.asker });
  });
}
