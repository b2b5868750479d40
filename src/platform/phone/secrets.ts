/** Keeps secrets where the phone locks them away; the web, which has no such place, in the app's own store. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { KeyValueStore } from '../key-value-store';

@Injectable({ providedIn: 'root' })
export class Secrets {
  private readonly store = inject(KeyValueStore);

  async get(name: string): Promise<string | null> {
    if (!Capacitor.isNativePlatform()) return this.store.get<string>(name);
    const { SecureStorage } = await loadPlugin();
    return (await SecureStorage.get(name)) as string | null;
  }

  async set(name: string, secret: string): Promise<void> {
    if (!Capacitor.isNativePlatform()) return this.store.set(name, secret);
    const { SecureStorage } = await loadPlugin();
    await SecureStorage.set(name, secret);
  }
}

/** The module, never the plug-in itself: a promise would take it for another promise and wait for ever. */
const loadPlugin = () => import('@aparajita/capacitor-secure-storage');
