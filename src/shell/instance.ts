/** Which build of the app this is, and what it switches on. Fixed when the app is built. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class InstanceService {
  readonly instance: string = 'lkhapp';
  readonly variant: string = '';
  readonly feed: boolean = true;
  readonly spinoff: boolean = false;
  readonly liberty: boolean = false;
  readonly mock: boolean = false;
  readonly name: string = 'Larkmoor Hills';

  readonly hasCardTools: boolean = true;
  readonly hasLanguageTools: boolean = true;
  readonly hasBranchTools: boolean = true;
  readonly hasSpeechTools: boolean = true;

  /** The demo build keeps nothing of a player. */
  get isDemo(): boolean {
    return this.instance === 'sampleapp';
  }

  /** The preview build stores nothing and asks for nothing. */
  get isPreview(): boolean {
    return this.instance === 'mossapp' && this.variant === 'drfgl';
  }
}
