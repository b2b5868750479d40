/** The iOS permission to track. No plug-in for it is built in: the answer is what a test or the phone's shell gives. */
import { Injectable } from '@angular/core';
import { record } from './recorded';

export type TrackingStatus = 'authorized' | 'denied' | 'restricted' | 'notDetermined';

@Injectable({ providedIn: 'root' })
export class TrackingPermission {
  status: TrackingStatus = 'notDetermined';
  /** What the player will say. */
  answer: TrackingStatus = 'denied';

  async getStatus(): Promise<TrackingStatus> {
    return this.status;
  }

  async requestPermission(): Promise<TrackingStatus> {
    record('trackingPermission', 'requestPermission');
    return (this.status = this.answer);
  }
}
