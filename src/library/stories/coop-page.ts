/** Where a friend's invitation arrives: it finds out which story is meant, and the library opens it. */
import { ChangeDetectionStrategy, Component, effect, inject, Injector } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';

const INVITE_CODE = /^[A-Z0-9]{8}$/;

/** A new player's account is made while the app starts, and only players may look at a run. */
const SIGN_IN_WAIT_MS = 6_000;

@Component({ selector: 'app-coop', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class CoopPage {
  private readonly injector = inject(Injector);
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly navigation = inject(NavigationService);

  constructor() {
    const { paramMap } = inject(ActivatedRoute).snapshot;
    void this.handOver(paramMap.get('first') ?? '', (paramMap.get('second') ?? '').toUpperCase());
  }

  private async handOver(first: string, second: string): Promise<void> {
    const { story, code } = INVITE_CODE.test(first)
      ? { story: await this.storyOf(first), code: first }
      : { story: first, code: INVITE_CODE.test(second) ? second : '' };
    const queryParams = { ...(story && { details: story }), ...(story && code && { code }) };
    this.navigation.navigateRoot('/applets/stories', { queryParams });
  }

  private async storyOf(code: string): Promise<string> {
    await this.signedIn();
    const run = await this.documents.get<{ story?: string }>(['coop', code]).catch(() => null);
    return run?.story ?? '';
  }

  private signedIn(): Promise<void> {
    return new Promise(resolve => {
      setTimeout(resolve, SIGN_IN_WAIT_MS);
      effect(() => void (this.auth.user() && resolve()), { injector: this.injector });
    });
  }
}
