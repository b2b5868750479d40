/** The framework's alerts, toasts and loading overlays. The code of each comes with the first one. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Haptics } from '@capacitor/haptics';
import type { ActionSheetOptions, AlertOptions, LoadingOptions, ToastOptions } from '@ionic/angular';
import { onDemand } from './later';

const FETCH_AHEAD_MS = 5_000;
/** Over a slow line it may take some seconds; over a silent one it would never come. */
const CODE_COMES_WITHIN_MS = 8_000;
const CLOSED = ['ionAlertDidDismiss', 'ionLoadingDidDismiss', 'ionModalDidDismiss'];

@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly alerts = onDemand(async () => (await import('@ionic/angular/alert-controller')).AlertController);
  private readonly toasts = onDemand(async () => (await import('@ionic/angular/toast-controller')).ToastController);
  private readonly actionSheets = onDemand(
    async () => (await import('@ionic/angular/action-sheet-controller')).ActionSheetController,
  );
  private readonly loadings = onDemand(
    async () => (await import('@ionic/angular/loading-controller')).LoadingController,
  );
  private readonly shown = new Map<string, Promise<HTMLIonAlertElement>>();

  constructor() {
    // Who loses the connection is told so by an alert, and waits under an overlay: their code must be here by then.
    const timer = setTimeout(() => {
      for (const fetch of [this.alerts, this.loadings]) void fetch().catch(() => {});
      // The framework lets players feel the buttons of an alert, and that is code of its own.
      void Haptics.selectionEnd().catch(() => {});
    }, FETCH_AHEAD_MS);
    for (const event of CLOSED) document.addEventListener(event, openScreen);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      for (const event of CLOSED) document.removeEventListener(event, openScreen);
    });
  }

  /** Says nothing twice at a time: many failed attempts, or a double tap, give one alert. */
  showAlert(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const words = JSON.stringify(options);
    const shown = this.shown.get(words) ?? this.present(options);
    this.shown.set(words, shown);
    const forget = () => this.shown.delete(words);
    shown.then(alert => alert.onDidDismiss().then(forget), forget);
    return shown;
  }

  private async present(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const alert = await this.createAlert(options);
    await alert.present();
    return alert;
  }

  /** For who does not wait until it stands. */
  async createAlert(options: AlertOptions): Promise<HTMLIonAlertElement> {
    let alerts: Awaited<ReturnType<typeof this.alerts>>;
    try {
      alerts = await inTime(this.alerts());
    } catch (cause) {
      // The connection was lost before the code of alerts was here. The browser has words of its own.
      const { header, subHeader, message } = options;
      alert([header, subHeader, message].filter(Boolean).join('\n\n'));
      // Whoever tells of missing code has been heard.
      throw new Error('Told without an alert', { cause });
    }
    return alerts.create({ cssClass: 'blm__alert', ...options });
  }

  /** Whether an alert waits for an answer. */
  hasAlert(): boolean {
    return !!document.querySelector('ion-alert:not(.overlay-hidden)');
  }

  async createActionSheet(options: ActionSheetOptions): Promise<HTMLIonActionSheetElement> {
    return (await this.actionSheets()).create({ cssClass: 'blm__actionSheet', ...options });
  }

  async createToast(options: ToastOptions): Promise<HTMLIonToastElement> {
    return (await this.toasts()).create(options);
  }

  async createLoading(options: LoadingOptions): Promise<HTMLIonLoadingElement> {
    return (await this.loadings()).create(options);
  }
}

async function inTime<T>(code: Promise<T>): Promise<T> {
  const { promise: isLate, reject } = Promise.withResolvers<never>();
  const late = setTimeout(() => reject(new Error('The code of alerts did not come in time')), CODE_COMES_WITHIN_MS);
  return Promise.race([code, isLate]).finally(() => clearTimeout(late));
}

export const OVERLAYS = 'ion-modal, ion-alert, ion-action-sheet, ion-popover, ion-loading';

type Overlay = HTMLElement & Pick<HTMLIonAlertElement, 'backdropDismiss' | 'dismiss'>;

/** An alert can lie over a modal, and a modal over an alert: what was opened last stands last. */
export function topOverlay(): Overlay | undefined {
  return [...document.querySelectorAll<Overlay>(OVERLAYS)]
    .filter(overlay => !overlay.classList.contains('overlay-hidden'))
    .at(-1);
}

/** Of two overlays that close at the same time the framework takes neither for the last one, and leaves the screen shut. */
async function openScreen(): Promise<void> {
  // The overlay that says so is about to go.
  await Promise.resolve();
  if (document.querySelector(':is(ion-alert, ion-loading, ion-modal):not(.overlay-hidden)')) return;
  document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
  document.body.classList.remove('backdrop-no-scroll');
}
