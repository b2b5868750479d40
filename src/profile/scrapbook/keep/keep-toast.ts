/** Says for a moment where an item was kept, or that there was no room. */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { MolertPage } from '../../../alerts/molert-page';
import { IconComponent } from '../../../kit/icon';

/**
 * `picture` goes before `icon`; with neither, the toast shows a book.
 */
export interface KeepNews {
  heading: string;
  text: string;
  picture?: string;
  /** Shows the picture whole. */
  contain?: boolean;
  icon?: string;
}

const CLOSES_AFTER_MS = 2_800;

@Component({
  selector: 'app-keep-toast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" role="status" (click)="dismiss()">
      <span class="badge">
        @if (news().picture; as picture) {
          <img [src]="picture" alt="" [class.contain]="news().contain" />
        } @else {
          <blm-icon [name]="news().icon ?? 'book'" />
        }
      </span>
      <span class="words">
        <strong>{{ news().heading }}</strong>
        <span>{{ news().text }}</span>
      </span>
    </button>
  `,
  styleUrl: './keep-toast.scss',
})
export class KeepToastComponent extends MolertPage {
  readonly news = input.required<KeepNews>();
  /**
   * Counts from the creation of the component, not from the moment the toast is presented.
   */
  private readonly timer = setTimeout(() => this.close(), CLOSES_AFTER_MS);

  constructor() {
    super();
    // A toast removed in another way must not call `close` later from its timer.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected dismiss(): void {
    // Without this, the timer could call `close` a second time after a tap.
    clearTimeout(this.timer);
    this.close();
  }
}
