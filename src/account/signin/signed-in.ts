/** What follows when a player has signed in or linked a further way. */
import { inject, Injectable } from '@angular/core';
import { ProviderId } from '../../platform/auth';
import { UserService } from '../user';

@Injectable({ providedIn: 'root' })
export class SignedIn {
  private readonly user = inject(UserService);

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
