/** The raised list button of the interface kit. The page that holds it hears its ordinary click. */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { VibrationService } from '../shell/vibration';
import { IconComponent } from './icon';

/**
 * Most inputs only switch a class on the inner button, and the stylesheet does the rest. A click
 * gives a heavy vibration here and then bubbles on to the page.
 */
@Component({
  selector: 'blm-lasercut-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button
      type="button"
      [class.small]="small()"
      [class.space]="space()"
      [class.left]="left()"
      [class.auto-height]="autoHeight()"
      [class.flat]="flat()"
      [attr.aria-label]="label() || null"
      (click)="vibration.impact('heavy')"
    >
      @if (icon() && !avatar() && !logo()) {
        <span class="icon"><blm-icon [name]="icon()" /></span>
      }
      <span class="title">{{ title() }}</span>
      @if (chevron()) {
        <blm-icon class="chevron" name="chevron-right" />
      }
    </button>
  `,
  styleUrl: './lasercut-button.scss',
})
export class LasercutButton {
  protected readonly vibration = inject(VibrationService);

  /**
   * Also the button's spoken name as long as label is empty, because the aria-label attribute is
   * then left out altogether.
   */
  readonly title = input('');
  /** What a button without a title does. */
  readonly label = input('');
  /**
   * Shown only if neither avatar nor logo is set.
   */
  readonly icon = input('');
  /**
   * Like the other switches, it can be written as a bare attribute: chevron alone means true,
   * chevron="false" means false.
   */
  readonly chevron = input(false, { transform: booleanAttribute });
  readonly small = input(false, { transform: booleanAttribute });
  readonly space = input(false, { transform: booleanAttribute });
  readonly left = input(false, { transform: booleanAttribute });
  /**
   * Sets no class; like logo, it keeps the icon from being drawn.
   */
  readonly avatar = input(false, { transform: booleanAttribute });
  readonly logo = input(false, { transform: booleanAttribute });
  readonly autoHeight = input(false, { transform: booleanAttribute });
  readonly flat = input(false, { transform: booleanAttribute });
}
