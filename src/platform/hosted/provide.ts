/** Puts the hosted project behind documents, accounts, files and functions. */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { initializeApp } from 'firebase/app';
import { SETTINGS } from '../settings';

export function provideHostedBackend(): EnvironmentProviders {
  initializeApp(SETTINGS.backend);
  return makeEnvironmentProviders([]);
}
