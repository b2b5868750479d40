/** The texts that a hosted project's makers can change. The client's code for them comes with the first question. */
import { FirebaseApp } from 'firebase/app';
import { RemoteConfig } from '../remote-config';

const ANSWERED_WITHIN_MS = 5_000;

export class HostedRemoteConfig extends RemoteConfig {
  private readonly project: FirebaseApp;

  constructor(project: FirebaseApp) {
    super();
    this.project = project;
  }

  override async text(key: string): Promise<string> {
    try {
      const { ensureInitialized, fetchAndActivate, getRemoteConfig, getString } =
        await import('firebase/remote-config');
      const texts = getRemoteConfig(this.project);
      texts.settings.fetchTimeoutMillis = ANSWERED_WITHIN_MS;
      await ensureInitialized(texts);
      // Without a connection the texts of the last time hold.
      await fetchAndActivate(texts).catch(() => {});
      return getString(texts, key);
    } catch {
      // A phone that stores nothing has no texts.
      return '';
    }
  }
}
