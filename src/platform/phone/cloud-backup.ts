/** A small record that the system keeps for the player when the app is deleted, also for the next phone. The web has none. */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

@Injectable({ providedIn: 'root' })
export class CloudBackup {
  readonly isThere = Capacitor.isNativePlatform();

  async read<T extends object>(): Promise<T | null> {
    if (!this.isThere) return null;
    const { CapacitorPersistentAccount } = await loadPlugin();
    const { data } = await CapacitorPersistentAccount.readAccount();
    return (data as T | null) ?? null;
  }

  async write(record: object): Promise<void> {
    if (!this.isThere) return;
    const { CapacitorPersistentAccount } = await loadPlugin();
    await CapacitorPersistentAccount.saveAccount({ data: record });
  }
}

/** The module, never the plug-in itself: a promise would take it for another promise and wait for ever. */
const loadPlugin = () => import('@capgo/capacitor-persistent-account');
