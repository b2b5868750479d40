/** Who plays. Everybody is signed in, anonymously at first. */
import { inject, Injectable } from '@angular/core';
import { Auth, AuthUser } from '../platform/auth';

@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly auth = inject(Auth);

  constructor() {
    void this.signInAnonymouslyIfNeeded();
  }

  get currentUser(): AuthUser | null {
    return this.auth.user() ?? null;
  }

  async logout(): Promise<void> {
    await this.auth.signOut();
  }

  private async signInAnonymouslyIfNeeded(): Promise<void> {
    try {
      if (!(await this.auth.ready())) await this.auth.signInAnonymously();
    } catch {
      // Offline: the next start signs in.
    }
  }
}
