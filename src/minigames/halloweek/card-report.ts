/** What testers have to say about a card. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { whyNotWritten } from '../../localization/refusals';
import { Documents } from '../../platform/documents';
import { Overlays } from '../../platform/overlays';
import { SharedClock } from '../../platform/shared-clock';
import { VibrationService } from '../../shell/vibration';
import type { HalloweekGameState } from './run';
import type { HalloweekCard } from './rules';

/**
 * Handed to the text area as its maxlength.
 */
const LONGEST_COMMENT = 500;

/**
 * The form hands a trimmed comment to submitCardReport(), which writes one document and then tells
 * the player how it went. reportCard() does not wait for that writing.
 */
@Injectable({ providedIn: 'root' })
export class CardReports {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly overlays = inject(Overlays);
  private readonly ask = inject(Ask);
  private readonly vibration = inject(VibrationService);
  private readonly texts = inject(LocalizationService).texts;

  /** Speaks of the card and the values as they were when the form opened. */
  async reportCard(card: HalloweekCard, run: HalloweekGameState | null): Promise<void> {
    const { texts } = this;
    await this.overlays.showAlert({
      header: texts.halloweek_reportCard_title,
      message: texts.halloweek_reportCard_message,
      inputs: [
        {
          name: 'comment',
          type: 'textarea',
          placeholder: texts.halloweek_reportCard_placeholder,
          attributes: { rows: 4, maxlength: LONGEST_COMMENT, 'aria-label': texts.halloweek_reportCard_title },
        },
      ],
      buttons: [
        { text: texts.cancel, role: 'cancel' },
        {
          text: texts.halloweek_reportCard_submit,
          handler: ({ comment }: { comment: string }) => {
            // A comment of nothing but spaces sends no report.
            if (comment.trim()) void this.submitCardReport(comment.trim(), card, run);
          },
        },
      ],
    });
  }

  /**
   * Does not reject when writing fails: the player is told instead. Without a run the turn count
   * is 0 and the resources are null, which tells such a report from one made in a run.
   */
  private async submitCardReport(comment: string, card: HalloweekCard, run: HalloweekGameState | null): Promise<void> {
    const { texts } = this;
    // Reading the shared clock is part of the attempt, so its failure is handled like a failed
    // write.
    try {
      await this.documents.add(['halloweek', 'beta_reports', 'card_reports'], {
        cardId: card.id,
        cardText: card.text,
        pack: card.pack || 'unknown',
        comment,
        turnCount: run?.turnCount ?? 0,
        timestamp: new Date(await this.clock.now()).toISOString(),
        resources: run ? { ...run.resources } : null,
      });
    } catch (error) {
      // The full error goes to the console. The player gets the words that whyNotWritten() picks,
      // with the general failure text passed along for it.
      console.error('[halloweek] report', error);
      const failed = { header: texts.error, message: texts.halloweek_reportFailed_message };
      void this.ask.tell(whyNotWritten(error, failed, texts));
      void this.vibration.notification('error');
      // Keeps the thanks below from following a failure.
      return;
    }
    void this.ask.tell({
      header: texts.halloweek_reportSubmitted_title,
      message: texts.halloweek_reportSubmitted_message,
    });
    void this.vibration.notification('success');
  }
}
