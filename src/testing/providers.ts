/** Every test has a store of its own in memory, and screens without a framework around them. */
import { EnvironmentProviders, Provider, provideZonelessChangeDetection } from '@angular/core';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { KeyValueStore, MemoryStore } from '../platform/key-value-store';
import { WHERE_THE_PLAYER_IS } from './address';
import { OFFLINE_BACKEND } from './offline';

const providers: (Provider | EnvironmentProviders)[] = [
  provideZonelessChangeDetection(),
  provideRouter([]),
  WHERE_THE_PLAYER_IS,
  provideIonicAngular({ useSetInputAPI: true }),
  { provide: KeyValueStore, useFactory: () => new MemoryStore() },
  OFFLINE_BACKEND,
];

export default providers;
