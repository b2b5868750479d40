/** A small record that the system keeps for the player when the app is deleted, also for the next phone. The web has none. */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

@Injectable({ providedIn: 'root' })
export class CloudBackup {
  readonly isThere = Capacitor.isNativePlatform();

  async read<T extends object>(): Promise<T | null> {
    if (!this.isThere) return null;
    const { data } = await (await plugin()).readAccount();
    return (data as T | null) ?? null;
  }

  async write(record: object): Promise<void> {
    if (this.isThere) await (await plugin()).saveAccount({ data: record });
  }
}

async function plugin() {
  return (await import('@capgo/capacitor-persistent-account')).CapacitorPersistentAccount;
}
