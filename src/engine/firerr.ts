/** Tells the player that something could not be read from the backend, or written there. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { whyRefused } from '../localization/refusals';
import { isOffline, LateWrite } from '../platform/documents';
import { SignalService } from '../shell/signal';
import { UtilService } from '../shell/util';

@Injectable({ providedIn: 'root' })
export class FirerrService {
  private readonly signal = inject(SignalService);
  private readonly util = inject(UtilService);
  private readonly texts = inject(LocalizationService).texts;

  error(error: unknown, offlineText: string): void {
    if (isOffline(error)) {
      // A late write counts as offline too, but gets its own text; the caller's offlineText is
      // then ignored.
      this.signal.alertNoConnection(error instanceof LateWrite ? this.texts.signal_onItsWay : offlineText);
      return;
    }
    // Destructuring null or undefined would throw, hence the empty object; an error without a code
    // shows as "Code=unknown".
    const { code = 'unknown' } = (error ?? {}) as { code?: string };
    // With || an empty reason also falls back to the general text. Nobody waits for the alert to
    // close.
    void this.util.alert('Error', `Code=${code}`, whyRefused(error, this.texts) || this.texts.unknownError);
  }
}
