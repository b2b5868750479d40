/** Keeps secrets where the phone locks them away; the web, which has no such place, in the app's own store. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { KeyValueStore } from '../key-value-store';

@Injectable({ providedIn: 'root' })
export class Secrets {
  private readonly store = inject(KeyValueStore);

  async get(name: string): Promise<string | null> {
    if (!Capacitor.isNativePlatform()) return this.store.get<string>(name);
    return (await (await plugin()).get(name)) as string | null;
  }

  async set(name: string, secret: string): Promise<void> {
    if (Capacitor.isNativePlatform()) await (await plugin()).set(name, secret);
    else await this.store.set(name, secret);
  }
}

async function plugin() {
  return (await import('@aparajita/capacitor-secure-storage')).SecureStorage;
}
