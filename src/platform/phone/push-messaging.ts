/**
 * Push messages and their topics. No plug-in for them is built in: calls are recorded, and a tapped push comes as the
 * window's event "pushTapped" with the push's data as its `detail`. A browser has no push messages.
 */
import { Injectable } from '@angular/core';
import { Capacitor, PermissionState } from '@capacitor/core';
import { record } from './recorded';

@Injectable({ providedIn: 'root' })
export class PushMessaging {
  permission: PermissionState = 'prompt';
  /** What the player will say. */
  answer: PermissionState = 'granted';

  async checkPermission(): Promise<PermissionState> {
    requirePhone();
    return this.permission;
  }

  async requestPermission(): Promise<PermissionState> {
    this.call('requestPermission');
    return (this.permission = this.answer);
  }

  async register(): Promise<void> {
    this.call('register');
  }

  async subscribe(topic: string): Promise<void> {
    this.call('subscribe', topic);
  }

  async unsubscribe(topic: string): Promise<void> {
    this.call('unsubscribe', topic);
  }

  /** Hears the data of each push that the player taps, until the returned function is called. */
  onTap(tapped: (data: unknown) => void): () => void {
    if (!Capacitor.isNativePlatform()) return () => {};
    const hear = (event: Event) => tapped((event as CustomEvent).detail);
    window.addEventListener('pushTapped', hear);
    return () => window.removeEventListener('pushTapped', hear);
  }

  private call(name: string, ...values: unknown[]): void {
    requirePhone();
    record('pushMessaging', name, ...values);
  }
}

function requirePhone(): void {
  if (!Capacitor.isNativePlatform()) throw new Error('Push messages need the phone.');
}
