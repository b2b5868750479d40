/** Knows whether the phone is online, and says once when it is not. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Network } from '@capacitor/network';
import { LocalizationService } from '../localization/localization';
import { liveFields } from '../platform/live-fields';
import { Overlays } from '../platform/overlays';

const ALERT_AFTER_MS = 1_000;

@Injectable({ providedIn: 'root' })
export class SignalService extends liveFields({ connected: true }) {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;
  private pendingAlert: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super();
    const listening = Network.addListener('networkStatusChange', status => (this.connected = status.connected));
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.pendingAlert);
      // `addListener` answers with a promise, so the handle may not be there yet when the service
      // is destroyed; removal waits for it.
      void listening.then(listener => listener.remove());
    });
    // The listener reports changes only, so the present state is asked for once. If that fails,
    // `connected` keeps what it has, at first true.
    Network.getStatus().then(
      status => (this.connected = status.connected),
      () => {},
    );
  }

  /** Many failed attempts in a row give one alert. */
  alertNoConnection(message: string): void {
    // A new attempt starts the wait again: calls at 0, 400 and 800 ms give one alert at 1,800 ms,
    // carrying the last message.
    clearTimeout(this.pendingAlert);
    this.pendingAlert = setTimeout(async () => {
      await this.overlays.showAlert({
        header: this.texts.signal_connection,
        subHeader: this.texts.signal_offline,
        message,
        buttons: [this.texts.ok],
      });
    }, ALERT_AFTER_MS);
  }
}
