/**
 * Which backend stands behind documents, accounts, files and functions: the hosted project that the settings name, or else
 * the game's own.
 */
import { EnvironmentProviders } from '@angular/core';
import { provideEmbeddedBackend } from './embedded/provide';
import { SETTINGS } from './settings';

export async function provideBackend(): Promise<EnvironmentProviders> {
  if (!SETTINGS.backend.projectId) return provideEmbeddedBackend();
  // Its client is large: only those who need it load it.
  const { provideHostedBackend } = await import('./hosted/provide');
  return provideHostedBackend();
}
