/** The phone's own notifications, which also show while the app is closed. Calls are recorded for tests. */
import { PermissionState } from '@capacitor/core';
import { LocalNotifications } from '@capacitor/local-notifications';
import { record } from './recorded';

export interface ScheduledNotification {
  /** A notification replaces a pending one with the same id. */
  id: number;
  title: string;
  body: string;
  /** When it shows, in milliseconds. */
  time: number;
  /** Notifications of one group show together. */
  group?: string;
  /** The entry under which Android gathers a group. */
  groupSummary?: boolean;
  smallIcon?: string;
  icon?: string;
}

/** Null where there are no notifications. */
export async function notificationPermission(): Promise<PermissionState | null> {
  return LocalNotifications.checkPermissions().then(
    ({ display }) => display,
    () => null,
  );
}

export async function askNotificationPermission(): Promise<PermissionState | null> {
  record('localNotifications', 'requestPermissions');
  return LocalNotifications.requestPermissions().then(
    ({ display }) => display,
    () => null,
  );
}

export async function showLater(notifications: readonly ScheduledNotification[]): Promise<void> {
  record('localNotifications', 'schedule', notifications);
  await LocalNotifications.schedule({
    notifications: notifications.map(({ time, icon, group, ...notification }) => ({
      ...notification,
      group,
      threadIdentifier: group,
      largeIcon: icon,
      schedule: { at: new Date(time), allowWhileIdle: true },
      // To the minute is good enough, and an exact one first leads the player to the phone's settings.
      isExactNotification: false,
    })),
  }).catch(() => {});
}

export async function cancelNotifications(ids: readonly number[]): Promise<void> {
  record('localNotifications', 'cancel', ids);
  await LocalNotifications.cancel({ notifications: ids.map(id => ({ id })) }).catch(() => {});
}

export async function cancelAllNotifications(): Promise<void> {
  const pending = await LocalNotifications.getPending().catch(() => null);
  if (pending?.notifications.length) await cancelNotifications(pending.notifications.map(({ id }) => id));
}
