/** Keeps what the player agreed to, and asks with a banner or a screen of preferences. */
import { inject, Injectable } from '@angular/core';
import { ModalController } from '../modal-controller';
import { KeyValueStore } from '../key-value-store';

export interface ConsentPreferences {
  /** Whether the player has chosen at all. */
  consent: boolean;
  timestamp?: string;
  /** Grants by purpose id. */
  purposes: Record<string, boolean>;
}

export interface ConsentListener {
  remove(): void;
}

const STORED = 'consent_preferences';
const NONE: ConsentPreferences = { consent: false, purposes: {} };
/** What the player is asked for, with the ids of the consent platform. */
export const PURPOSES = { necessary: 1, functionality: 2, experience: 3, measurement: 4, marketing: 5 };

@Injectable({ providedIn: 'root' })
export class ConsentPlatform {
  private readonly store = inject(KeyValueStore);
  private readonly modals = inject(ModalController);
  private readonly listeners = new Set<(preferences: ConsentPreferences) => void>();
  private language = 'en';

  async initialize(options: { siteId: number; cookiePolicyId: number; lang: string }): Promise<void> {
    this.language = options.lang;
  }

  async getPreferences(): Promise<ConsentPreferences> {
    return (await this.store.get<ConsentPreferences>(STORED)) ?? NONE;
  }

  /** Without what is necessary there is no game to play. */
  async hasPurpose(id: number): Promise<boolean> {
    return id === PURPOSES.necessary || (await this.getPreferences()).purposes[id] === true;
  }

  showBanner(): Promise<void> {
    return this.ask('banner');
  }

  openPreferences(): Promise<void> {
    return this.ask('preferences');
  }

  async choose(purposes: Record<string, boolean>): Promise<void> {
    const preferences = { consent: true, timestamp: new Date().toISOString(), purposes };
    await this.store.set(STORED, preferences);
    this.tell(preferences);
  }

  async revoke(): Promise<void> {
    await this.store.remove(STORED);
    this.tell(NONE);
  }

  onChange(listener: (preferences: ConsentPreferences) => void): ConsentListener {
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  }

  /** Completes when the player has chosen. */
  private async ask(form: 'banner' | 'preferences'): Promise<void> {
    const { ConsentCard } = await import('./consent-card');
    const modal = await this.modals.create({
      component: ConsentCard,
      componentProps: { form, language: this.language },
      cssClass: 'consent',
      backdropDismiss: form === 'preferences',
    });
    await modal.present();
    await modal.onDidDismiss();
  }

  private tell(preferences: ConsentPreferences): void {
    for (const listener of [...this.listeners]) listener(preferences);
  }
}
