/** The framework's alerts, toasts and loading overlays. The code of each comes with the first one. */
import { Injectable } from '@angular/core';
import type { AlertOptions, LoadingOptions, ToastOptions } from '@ionic/angular';
import { onDemand } from './later';

@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly alerts = onDemand(async () => (await import('@ionic/angular/alert-controller')).AlertController);
  private readonly toasts = onDemand(async () => (await import('@ionic/angular/toast-controller')).ToastController);
  private readonly loadings = onDemand(
    async () => (await import('@ionic/angular/loading-controller')).LoadingController,
  );

  async createAlert(options: AlertOptions): Promise<HTMLIonAlertElement> {
    return (await this.alerts()).create(options);
  }

  async createToast(options: ToastOptions): Promise<HTMLIonToastElement> {
    return (await this.toasts()).create(options);
  }

  async createLoading(options: LoadingOptions): Promise<HTMLIonLoadingElement> {
    return (await this.loadings()).create(options);
  }
}
