/** What a thing looks like; a magnifying glass where its picture is missing. */
import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { IconComponent } from '../../kit/icon';

/**
 * A picture that fails to load sets shown to undefined, which swaps it for the magnifying glass;
 * without an address the glass is there from the start.
 */
@Component({
  selector: 'app-target-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (shown(); as address) {
      <img alt="" draggable="false" [src]="address" (error)="shown.set(undefined)" />
    } @else {
      <blm-icon name="magnifying-glass" />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      width: 48px;
      height: 48px;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
    blm-icon {
      font-size: 1.25rem;
      opacity: 0.5;
    }
  `,
})
export class TargetIcon {
  readonly address = input<string>();
  /**
   * Can be written, as the error handler needs, and starts afresh when the address changes, so one
   * broken picture does not hide the next.
   */
  protected readonly shown = linkedSignal(() => this.address());
}
