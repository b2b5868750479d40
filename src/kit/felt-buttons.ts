/** Every button on a page can be felt: `hostDirectives: [FeltButtons]`. */
import { Directive, inject } from '@angular/core';
import { VibrationService } from '../shell/vibration';

@Directive({ host: { '(click)': 'feel($event)' } })
export class FeltButtons {
  private readonly vibration = inject(VibrationService);

  protected feel({ target }: Event): void {
    if ((target as Element).closest('button')) void this.vibration.click();
  }
}
