/** What nobody has caught. A tap never fails without a word because its code did not come. */
import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { isMissingCode, MissingCode } from '../shell/missing-code';

@Injectable()
export class Errors extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(error: unknown): void {
    super.handleError(error);
    // What goes on by itself tries again by itself.
    if (!isMissingCode(error) || !navigator.userActivation?.isActive) return;
    void this.injector.get(MissingCode).recover(location.href);
  }
}
