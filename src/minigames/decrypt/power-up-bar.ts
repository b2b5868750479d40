/** The helpers that a level of decrypt grants, each with how often it can still be used. */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import type { DeskLook } from '../frame/chosen-look';
import type { PowerUpStock, PowerUpType } from './rules';

/**
 * Draws one button for each stock that the level grants and reports a click as the helper's type.
 * The bar changes neither stock nor active helper: both come in as inputs, and its parent decides
 * what a click does. The table gives each helper an icon and a label for either look.
 */
const KEYS = {
  virus: { hack: ['virus', 'VIRUS'], radio: ['bolt', 'SWEEP'] },
  backdoor: { hack: ['door-open', 'SWAP'], radio: ['plug', 'PATCH'] },
  rootkit: { hack: ['masks-theater', 'ROOT'], radio: ['sliders', 'BOOST'] },
  debug: { hack: ['magnifying-glass', 'DEBUG'], radio: ['satellite-dish', 'SCAN'] },
} satisfies Record<PowerUpType, Record<DeskLook, readonly [icon: string, label: string]>>;

@Component({
  selector: 'app-powerup-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (stock of keys(); track $index) {
      <button
        type="button"
        [class.active]="stock.type === activePowerUp()"
        [attr.aria-pressed]="stock.type === activePowerUp()"
        [disabled]="stock.count <= 0"
        (click)="powerUpUsed.emit(stock.type)"
      >
        @if (stock.icon) {
          <blm-icon [name]="stock.icon" />
        }
        <b>x{{ stock.count }}</b>
        <span>{{ stock.label }}</span>
      </button>
    }
  `,
  styleUrl: './power-up-bar.scss',
  host: { '[class]': 'theme()', '[hidden]': '!powerUps().length' },
})
export class PowerUpBarComponent {
  readonly powerUps = input.required<readonly PowerUpStock[]>();
  readonly activePowerUp = input<PowerUpType | null>(null);
  readonly theme = input<DeskLook>('hack');
  /**
   * Also fires for the helper that is already active. A button with a count of 0 is disabled and
   * cannot send it.
   */
  readonly powerUpUsed = output<PowerUpType>();

  /**
   * Worked out again when the stock or the look changes.
   */
  protected readonly keys = computed(() =>
    this.powerUps().map(stock => {
      // A level may name one that no game knows.
      const [icon, label] = KEYS[stock.type]?.[this.theme()] ?? ['', ''];
      // For an unknown type both texts are empty, so the button shows no icon, only its count.
      return { ...stock, icon, label };
    }),
  );
}
