/**
 * The account that the app makes for a phone by itself. Its id and secret lie in the system's own backup, so that also a
 * phone on which the app was deleted finds its player again.
 */
import { inject, Injectable } from '@angular/core';
import { Timers } from '../kit/timers';
import { VariasService } from '../shell/variables/varias';
import { Auth, AuthError, byPassword } from '../platform/auth';
import { Documents } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { CloudBackup } from '../platform/phone/cloud-backup';
import { Secrets } from '../platform/phone/secrets';
import { SETTINGS } from '../platform/settings';
import { InstanceService } from '../shell/instance';
import { SignInPrompt } from './sign-in-prompt';
import { UserService } from './user';

const BOOTS_BEFORE_ACCOUNT = 3;
const TRY_AGAIN_AFTER_MS = 15_000;

export interface CloudBackupSettings {
  auid?: string;
  auidSecret?: string;
  /** Whether the player ever signed in. */
  wasAuthenticated?: boolean;
  [provider: `provider_${string}`]: boolean;
}

@Injectable({ providedIn: 'root' })
export class DeviceAccount {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly store = inject(KeyValueStore);
  private readonly secrets = inject(Secrets);
  private readonly backup = inject(CloudBackup);
  private readonly varias = inject(VariasService);
  private readonly instance = inject(InstanceService);
  private readonly user = inject(UserService);
  private readonly prompt = inject(SignInPrompt);
  private readonly timers = new Timers();

  async signInAnonymously(): Promise<void> {
    if (this.instance.isPreview || (await this.auth.ready())) return;
    const { promise: connected, resolve } = Promise.withResolvers<void>();
    // Already now: the next line may open before this one has failed.
    const stop = this.documents.whenConnected(resolve);
    void connected.then(stop);
    try {
      const { uid } = await this.auth.signInAnonymously();
      await this.user.synchronize(uid, { push: true, silent: true });
    } catch (error) {
      void connected.then(() => this.tryAgain());
      const isLost = error instanceof AuthError && error.code === 'auth/network-request-failed';
      // Where nobody has missed the database meanwhile, nobody tells of a new connection. With an account on the phone it takes
      // one: a try in a tunnel could make a guest of its player.
      if (isLost && !(await this.getAUID())) this.timers.later(resolve, TRY_AGAIN_AFTER_MS);
    }
  }

  /** Signs in with the phone's account, and makes it when the player has been here a few times. */
  async connectWithCloudAccount(skipBindingCheck: boolean): Promise<void> {
    const { currentUser, authenticated, hasProvider_cloud } = this.user;
    if ((currentUser && !currentUser.isAnonymous) || authenticated || hasProvider_cloud) return;
    const isUnwanted = await this.store.get('preventCloudUser');
    if (isUnwanted || (await this.varias.getCount('sys_boot')) < BOOTS_BEFORE_ACCOUNT) return this.signInAnonymously();
    const { auid, secret } = await this.credentials();
    if (!auid) return this.create();
    if (!skipBindingCheck && (await this.isBoundToAnother(auid))) {
      return this.user.promptAuthentication(true, () => this.connectWithCloudAccount(true));
    }
    await this.signIn(auid, secret);
  }

  async getCloudSettings(): Promise<CloudBackupSettings> {
    return (await this.backup.read<CloudBackupSettings>().catch(() => null)) ?? {};
  }

  async setCloudSettings(key: keyof CloudBackupSettings, value: string | boolean): Promise<void> {
    if (key === 'auid') await this.store.set('auid', value);
    if (key === 'auidSecret') await this.secrets.set('auidSecret', String(value));
    if (!this.backup.isThere) return;
    const settings = { ...(await this.getCloudSettings()), [key]: value };
    if (String(key).startsWith('provider_') && value === true) settings.wasAuthenticated = true;
    await this.backup.write(settings).catch(() => {});
  }

  async deleteCloudSettings(): Promise<void> {
    await this.backup.write({});
  }

  async getAUID(): Promise<string | null> {
    return (await this.getCloudSettings()).auid ?? this.store.get<string>('auid');
  }

  /** Confirms the phone's account to the backend; fails when it is unknown here. */
  async confirm(): Promise<void> {
    const { auid, secret } = await this.credentials();
    if (!auid || !secret) throw new AuthError('auth/user-not-found');
    await this.auth.reauthenticate(byPassword(addressOf(auid), secret));
  }

  /** Gives the signed-in player the phone's account back as a way in. */
  async link(): Promise<void> {
    const { auid, secret } = await this.credentials();
    if (auid && secret) await this.auth.link(byPassword(addressOf(auid), secret));
  }

  /** Whoever is about to sign in to an account of their own does not become a guest meanwhile. */
  private async tryAgain(): Promise<void> {
    await this.prompt.accountLeft();
    if (await this.auth.ready()) return;
    // To make the phone an account of its own would start the app again while somebody plays.
    const { auid } = await this.credentials();
    await (auid ? this.connectWithCloudAccount(false) : this.signInAnonymously());
  }

  private async credentials(): Promise<{ auid?: string | null; secret?: string | null }> {
    const { auid, auidSecret } = await this.getCloudSettings();
    if (auid) return { auid, secret: auidSecret };
    return { auid: await this.store.get<string>('auid'), secret: await this.secrets.get('auidSecret') };
  }

  private async isBoundToAnother(auid: string): Promise<boolean> {
    const binding = await this.documents.get<{ u?: string }>(['sync_x', auid]).catch(() => null);
    return binding !== null && binding.u !== auid;
  }

  private async signIn(auid: string, secret: string | null | undefined): Promise<void> {
    try {
      if (!secret) throw new AuthError('auth/user-not-found');
      const { uid } = await this.auth.signIn(byPassword(addressOf(auid), secret));
      await this.user.synchronize(uid, { pull: true, push: true, reload: true, silent: true });
    } catch (error) {
      const isUnknown = error instanceof AuthError && error.code === 'auth/user-not-found';
      if (isUnknown) this.user.promptAuthentication(true, () => this.signInAnonymously());
      else await this.signInAnonymously();
    }
  }

  private async create(): Promise<void> {
    let auid: string;
    try {
      auid = await this.documents.add(['sync_auid'], {});
    } catch {
      return this.signInAnonymously();
    }
    const secret = randomHex();
    const address = addressOf(auid);
    if (await this.auth.ready()) {
      const linked = await this.auth.link(byPassword(address, secret)).catch(() => null);
      if (linked) {
        await this.keep(auid, secret);
        await this.user.synchronize(linked.uid, { push: true });
        return this.user.reloadUser();
      }
    }
    const wasSignedIn = !!this.user.currentUser;
    try {
      const { uid } = await this.auth.signUp(address, secret);
      await this.keep(auid, secret);
      await this.user.synchronize(uid, { push: true, reload: true });
    } catch {
      if (!wasSignedIn) await this.signInAnonymously();
    }
  }

  private async keep(auid: string, secret: string): Promise<void> {
    await this.setCloudSettings('auid', auid);
    await this.setCloudSettings('auidSecret', secret);
  }
}

function addressOf(auid: string): string {
  return `blm_${auid}@${SETTINGS.deviceAccountDomain}`;
}

/** 128 bits that nobody can guess. */
export function randomHex(): string {
  return Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('');
}
