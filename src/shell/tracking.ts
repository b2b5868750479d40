/** Asks once for the iOS permission to track. */
import { inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { Observable, Subject } from 'rxjs';
import { TrackingPermission, TrackingStatus } from '../platform/phone/tracking-permission';

/**
 * What callers get: the phone's own status, `notApplicable` anywhere but in the native iOS app, or
 * `unknown` when the plug-in call failed.
 */
export type TrackingAnswer = TrackingStatus | 'notApplicable' | 'unknown';

@Injectable({ providedIn: 'root' })
export class TrackingService {
  private readonly permission = inject(TrackingPermission);
  private readonly changes = new Subject<void>();
  private pendingRequest: Promise<TrackingAnswer> | null = null;

  readonly isIOS = Capacitor.isNativePlatform() && Capacitor.getPlatform() === 'ios';
  /** Signals that the status may have changed. */
  readonly changes$: Observable<void> = this.changes;

  constructor() {
    if (!this.isIOS) return;
    App.addListener('appStateChange', ({ isActive }) => {
      // The player may have been in the phone's settings.
      if (isActive && !this.pendingRequest) this.changes.next();
    }).catch(error => console.warn('Could not observe tracking changes:', error));
  }

  async getStatus(): Promise<TrackingAnswer> {
    if (!this.isIOS) return 'notApplicable';
    try {
      return await this.permission.getStatus();
    } catch (error) {
      console.warn('Could not read tracking permission:', error);
      return 'unknown';
    }
  }

  async isAllowed(): Promise<boolean> {
    // Outside iOS there is nothing to ask, so the answer is yes. On iOS `unknown` counts as no.
    return !this.isIOS || (await this.getStatus()) === 'authorized';
  }

  async requestPermission(): Promise<TrackingAnswer> {
    if (!this.isIOS) return 'notApplicable';
    // Callers that come while a request is open share its promise, so the player is not asked
    // twice at once. The field is emptied before the signal, so a subscriber that asks again in
    // response starts a new request. Until then returning to the app sends no signal, as the end
    // of the request does.
    this.pendingRequest ??= this.requestIfUndecided().finally(() => {
      this.pendingRequest = null;
      this.changes.next();
    });
    return this.pendingRequest;
  }

  /**
   * Prompts only from `notDetermined`; a status already decided, or `unknown`, is handed back as
   * it is. Called directly, it neither shares an open request nor signals a change.
   */
  async requestIfUndecided(): Promise<TrackingAnswer> {
    const status = await this.getStatus();
    if (status !== 'notDetermined') return status;
    try {
      return await this.permission.requestPermission();
    } catch (error) {
      console.warn('Could not request tracking permission:', error);
      return 'unknown';
    }
  }
}
