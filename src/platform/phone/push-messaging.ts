/**
 * Push messages and their topics. They come from the hosted project, to phones alone: where the app was built without
 * that project's own files, and in a browser, each call fails.
 */
import { Injectable } from '@angular/core';
import type { FirebaseMessagingPlugin } from '@capacitor-firebase/messaging';
import { Capacitor, PermissionState, registerPlugin } from '@capacitor/core';

const NAME = 'FirebaseMessaging';
/** Imported by its package, it would bring its form for browsers along. */
const messaging = registerPlugin<FirebaseMessagingPlugin>(NAME);

@Injectable({ providedIn: 'root' })
export class PushMessaging {
  async checkPermission(): Promise<PermissionState> {
    return (await messaging.checkPermissions()).receive;
  }

  async requestPermission(): Promise<PermissionState> {
    return (await messaging.requestPermissions()).receive;
  }

  async register(): Promise<void> {
    await messaging.getToken();
  }

  subscribe(topic: string): Promise<void> {
    return messaging.subscribeToTopic({ topic });
  }

  unsubscribe(topic: string): Promise<void> {
    return messaging.unsubscribeFromTopic({ topic });
  }

  /** Hears the data of each push that the player taps, until the returned function is called. */
  onTap(tapped: (data: unknown) => void): () => void {
    if (!Capacitor.isPluginAvailable(NAME)) return () => {};
    const listener = messaging.addListener('notificationActionPerformed', ({ notification }) =>
      tapped(notification.data),
    );
    return () => void listener.then(({ remove }) => remove());
  }
}
