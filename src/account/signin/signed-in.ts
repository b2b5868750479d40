/** Links a further way to sign in, and what follows when a player has done so or signed in. */
import { inject, Injectable } from '@angular/core';
import { Auth, AuthUser, Credential, ProviderId } from '../../platform/auth';
import { VariableSync } from '../sync/variable-sync';
import { UserService } from '../user';

@Injectable({ providedIn: 'root' })
export class SignedIn {
  private readonly auth = inject(Auth);
  private readonly user = inject(UserService);
  private readonly variables = inject(VariableSync);

  link(credential: Credential): Promise<AuthUser> {
    const link = () => this.auth.link(credential);
    if (!('inWindow' in credential)) return this.variables.whileNaming(link);
    // Browsers open a window only right after a tap: all else is done while the player looks at it.
    const linking = link();
    return this.variables.whileNaming(() => linking).catch(() => linking);
  }

  async linked(uid: string, provider: ProviderId): Promise<void> {
    void this.user.reloadUser();
    await this.fullSync(uid, provider);
  }

  async signedIn(uid: string, provider: ProviderId): Promise<void> {
    await this.user.unsubscribeSynchronousVariables();
    await this.fullSync(uid, provider);
  }

  private async fullSync(uid: string, provider: ProviderId): Promise<void> {
    await this.user.setCloudSettings(`provider_${provider}`, true);
    await this.user.synchronize(uid, { pull: true, push: true, bind: true, reload: true });
  }
}

export function codeOf(error: unknown): string {
  return String((error as { code?: unknown } | null)?.code ?? '');
}

export function isTakenElsewhere(error: unknown): boolean {
  return ['auth/credential-already-in-use', 'auth/email-already-in-use'].includes(codeOf(error));
}
