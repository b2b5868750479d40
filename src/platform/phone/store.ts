/**
 * The app store's side of the phone: reviews, the install's origin and updates of the web bundle. For the last two no
 * plug-in is built in: their calls are recorded.
 */
import { Injectable } from '@angular/core';
import { record } from './recorded';

@Injectable({ providedIn: 'root' })
export class StorePlatform {
  /** Asks for a review inside the app; fails where there is none. */
  async requestReview(): Promise<void> {
    record('store', 'requestReview');
    const { InAppReview } = await loadReviews();
    await InAppReview.requestReview();
  }

  /** Where the install came from, as the store tells it; a response code other than "0" is no answer. */
  async installReferrer(): Promise<{ responseCode: string; utm_source?: unknown }> {
    record('store', 'installReferrer');
    return { responseCode: '2' };
  }

  /** Tells the bundle updater that the running bundle is good. */
  async bundleIsReady(): Promise<void> {
    record('LiveUpdate', 'ready');
  }
}

/** The module, never the plug-in itself: a promise would take it for another promise and wait for ever. */
const loadReviews = () => import('@capacitor-community/in-app-review');
