/** Where a friend's invitation arrives: it finds out which story is meant, and the library opens it. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';

const INVITE_CODE = /^[A-Z0-9]{8}$/;

interface Invitation {
  story: string;
  code: string;
}

@Component({ selector: 'app-coop', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class CoopPage {
  private readonly documents = inject(Documents);
  private readonly navigation = inject(NavigationService);

  constructor() {
    const { paramMap } = inject(ActivatedRoute).snapshot;
    void this.handOver(paramMap.get('first') ?? '', (paramMap.get('second') ?? '').toUpperCase());
  }

  private async handOver(first: string, second: string): Promise<void> {
    const { story, code } = INVITE_CODE.test(first)
      ? { story: await this.storyOf(first), code: first }
      : ({ story: first, code: INVITE_CODE.test(second) ? second : '' } satisfies Invitation);
    const queryParams = { ...(story && { details: story }), ...(story && code && { code }) };
    this.navigation.navigateRoot('/applets/stories', { queryParams });
  }

  private async storyOf(code: string): Promise<string> {
    const run = await this.documents.get<{ story?: string }>(['coop', code]).catch(() => null);
    return run?.story ?? '';
  }
}
