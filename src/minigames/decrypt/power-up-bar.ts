/** The helpers that a level of decrypt grants, each with how often it can still be used. */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { DeskLook } from '../frame/chosen-look';
import type { PowerUpStock, PowerUpType } from './rules';

const KEYS = {
  virus: { hack: ['🦠', 'VIRUS'], radio: ['⚡', 'SWEEP'] },
  backdoor: { hack: ['🚪', 'SWAP'], radio: ['🔌', 'PATCH'] },
  rootkit: { hack: ['🃏', 'ROOT'], radio: ['🎚️', 'BOOST'] },
  debug: { hack: ['🔍', 'DEBUG'], radio: ['📡', 'SCAN'] },
} satisfies Record<PowerUpType, Record<DeskLook, readonly [icon: string, label: string]>>;

@Component({
  selector: 'app-powerup-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (stock of powerUps(); track $index) {
      <button
        type="button"
        [class.active]="stock.type === activePowerUp()"
        [attr.aria-pressed]="stock.type === activePowerUp()"
        [disabled]="stock.count <= 0"
        (click)="powerUpUsed.emit(stock.type)"
      >
        <span class="icon" aria-hidden="true">{{ keyOf(stock.type)[0] }}</span>
        <span>{{ keyOf(stock.type)[1] }}</span>
        <b>x{{ stock.count }}</b>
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
  readonly powerUpUsed = output<PowerUpType>();

  /** A level may name one that no game knows. */
  protected keyOf(type: PowerUpType): readonly [icon: string, label: string] {
    return KEYS[type]?.[this.theme()] ?? ['', ''];
  }
}
