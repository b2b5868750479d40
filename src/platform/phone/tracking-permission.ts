/** The iOS permission to track. Asking for it is recorded for tests. */
import { Injectable } from '@angular/core';
import type { AppTrackingStatus } from 'capacitor-plugin-app-tracking-transparency';
import { record } from './recorded';

export type TrackingStatus = AppTrackingStatus;

@Injectable({ providedIn: 'root' })
export class TrackingPermission {
  async getStatus(): Promise<TrackingStatus> {
    const { AppTrackingTransparency } = await loadPlugin();
    return (await AppTrackingTransparency.getStatus()).status;
  }

  async requestPermission(): Promise<TrackingStatus> {
    record('trackingPermission', 'requestPermission');
    const { AppTrackingTransparency } = await loadPlugin();
    return (await AppTrackingTransparency.requestPermission()).status;
  }
}

/** The module, never the plug-in itself: a promise would take it for another promise and wait for ever. */
const loadPlugin = () => import('capacitor-plugin-app-tracking-transparency');
