/** Whether the player is one of the game's makers, who see more tools than others. */
import { effect, inject, Injectable, signal } from '@angular/core';
import { Auth } from '../platform/auth';
import { Documents } from '../platform/documents';

@Injectable({ providedIn: 'root' })
export class MakersRight {
  private readonly documents = inject(Documents);
  private readonly auth = inject(Auth);
  private readonly held = signal(false);
  readonly isMaker = this.held.asReadonly();

  constructor() {
    effect(onCleanup => {
      const uid = this.auth.user()?.uid;
      this.held.set(false);
      if (!uid) return;
      const changed = (roles: { maker?: boolean } | null) => this.held.set(roles?.maker === true);
      onCleanup(this.documents.watch(['roles', uid], changed, () => {}));
    });
  }
}
