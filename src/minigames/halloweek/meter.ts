/** One faction of the town as a dial: how content it is, what the last answer has changed, and when it is about to give up. */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { clamp } from '../../kit/clamp';
import { isInDanger, MAX_RESOURCE_VALUE, STARTING_RESOURCE_VALUE } from './rules';

/** As much of the circle as the scale takes; it is open below. */
const SWEEP = 0.74;
const RADIUS = 19;
const BAND_RADIUS = 24;

interface Band {
  readonly start: number;
  readonly span: number;
  readonly isRising: boolean;
}

@Component({
  selector: 'hw-meter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: {
    role: 'meter',
    'aria-valuemin': '0',
    '[attr.aria-valuemax]': 'max()',
    '[attr.aria-valuenow]': 'value()',
    '[attr.aria-label]': 'label()',
    '[style.--hue]': 'hue()',
    '[class.danger]': 'danger()',
  },
  template: `
    <div class="dial">
      <svg viewBox="0 0 52 52" aria-hidden="true">
        <circle class="track" cx="26" cy="26" [attr.r]="ring.radius" [attr.stroke-dasharray]="ring.pattern" />
        <circle
          class="value"
          cx="26"
          cy="26"
          [attr.r]="ring.radius"
          [attr.stroke-dasharray]="ring.pattern"
          [style.--empty]="ring.length"
          [style.stroke-dashoffset]="ring.length * (1 - shown())"
        />
        <circle
          class="band"
          cx="26"
          cy="26"
          [attr.r]="outer.radius"
          [attr.stroke-dasharray]="outer.pattern"
          [class.rising]="band().isRising"
          [style.stroke-dashoffset]="outer.length * (1 - band().span)"
          [style.rotate.deg]="band().start * turn"
        />
      </svg>
      <blm-icon [name]="icon()" />
      @if (steps(); as steps) {
        <b [class.rising]="steps > 0">{{ steps > 0 ? '+' + steps : '−' + -steps }}</b>
      }
    </div>
    <span aria-hidden="true">{{ label() }}</span>
  `,
  styleUrl: './meter.scss',
})
export class HwMeterComponent {
  readonly label = input('');
  readonly icon = input('circle');
  readonly hue = input('var(--gold)');
  readonly value = input(STARTING_RESOURCE_VALUE);
  /** Before the last answer; none when no change is to be shown. */
  readonly prev = input<number | null>();
  readonly max = input(MAX_RESOURCE_VALUE);

  protected readonly ring = ringOf(RADIUS);
  protected readonly outer = ringOf(BAND_RADIUS);
  protected readonly turn = SWEEP * 360;

  protected readonly shown = computed(() => this.fraction(this.value()));
  protected readonly danger = computed(() => isInDanger(this.value(), this.max()));
  /** Whole steps, as halves mean nothing to the player. */
  protected readonly steps = computed(() => Math.round(this.value()) - Math.round(this.prev() ?? this.value()));

  /** Grows over what has changed, and later shrinks into the new value. */
  protected readonly band = linkedSignal<readonly [number, number] | null, Band>({
    source: () => (this.steps() ? [this.fraction(this.prev()!), this.shown()] : null),
    computation: (change, before) => {
      if (change) {
        const [from, to] = change;
        return { start: Math.min(from, to), span: Math.abs(to - from), isRising: to > from };
      }
      const { start, span, isRising } = before?.value ?? { start: 0, span: 0, isRising: true };
      return { start: isRising ? start + span : start, span: 0, isRising };
    },
  });

  private fraction(value: number): number {
    return clamp(value / this.max(), 0, 1);
  }
}

function ringOf(radius: number) {
  const whole = 2 * Math.PI * radius;
  const length = whole * SWEEP;
  return { radius, length, pattern: `${length} ${2 * whole}` };
}
