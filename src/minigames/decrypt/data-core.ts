/** A chip of decrypt, in the data grid or in a slot: a piece of circuit board, or a knob of a radio's cart machine. */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import type { DeskLook } from '../frame/chosen-look';
import { colorLook, PROGRAM_ART } from './colours';
import type { DataCore } from './rules';

const TAPPED_MS = 200;
const FILL_STEPS = 3;

/**
 * What is seen comes from shown(): the chip just tapped, or else the one given as input. Look,
 * label and spoken name all derive from it, so they change together. Taps are judged by the input
 * alone.
 */
@Component({
  selector: 'app-data-core',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  templateUrl: './data-core.html',
  styleUrl: './data-core.scss',
  host: {
    '[class]': 'theme()',
    '[attr.data-type]': "shown()?.type ?? 'empty'",
    '[class.compact]': 'compact()',
    '[class.unrevealed]': 'shown()?.revealed === false',
    '[class.accessible]': 'isTopmost()',
    '[class.tapped]': 'tapped()',
    '[class.target]': 'tutorialTarget() && isTopmost()',
    '[style.--color]': 'look().hex',
    '[style.--left]': 'left()',
  },
})
export class DataCoreComponent {
  private readonly vibration = inject(VibrationService);
  private readonly texts = inject(LocalizationService).texts;

  readonly core = input.required<DataCore | null>();
  /** It can be tapped. */
  readonly isTopmost = input(false);
  /** It lies in a slot. */
  readonly compact = input(false, { transform: booleanAttribute });
  readonly colorblindMode = input(false);
  readonly fillCount = input(0);
  readonly fillTarget = input(0);
  readonly theme = input<DeskLook>('hack');
  readonly tutorialTarget = input(false);
  readonly coreTapped = output<DataCore>();

  /** Seen for a moment longer, although the grid has given it away. */
  protected readonly tapped = signal<DataCore | null>(null);
  /**
   * The tapped chip goes first, so a place whose input has turned null still shows it for 200 ms.
   */
  protected readonly shown = computed(() => this.tapped() ?? this.core());
  protected readonly look = computed(() => colorLook(this.shown()?.color ?? ''));
  protected readonly art = computed(() => PROGRAM_ART[this.look().kind]);
  /** The part that is still to be filled. */
  protected readonly left = computed(() => 1 - Math.min(1, this.fillCount() / (this.fillTarget() || 1)));

  protected readonly chipLabel = computed(() => {
    // Only the digits of the id count: core_0_1 gives 01, filled up to 0001, and a longer number
    // keeps its last four.
    const digits = (this.shown()?.id ?? '').replace(/\D/g, '');
    return `${this.look().code}-${digits.slice(-4).padStart(4, '0')}`;
  });
  /**
   * Rounded up, so the first cell already lights a step: 1 of 4 gives 0.75 and thus 1, 3 of 4
   * gives 2.25 and thus 3. Without a target it stays 0, which also avoids dividing by zero.
   */
  protected readonly radioFillStep = computed(() =>
    this.fillTarget() ? Math.min(FILL_STEPS, Math.ceil((this.fillCount() / this.fillTarget()) * FILL_STEPS)) : 0,
  );

  /** What a screen reader says of it. */
  protected readonly name = computed(() => {
    const core = this.shown();
    const { texts } = this;
    if (!core) return '';
    if (core.type === 'wall') return texts.decrypt_wall;
    // Comes before colour and lock, so that neither of them is told of a hidden chip.
    if (!core.revealed) return texts.decrypt_hidden;
    const color = core.type === 'wildcard' ? texts.decrypt_anyColor : texts[`decrypt_color_${core.color}`];
    return core.locked ? `${color}, ${texts.decrypt_locked}` : color;
  });

  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    // Otherwise the timer could still fire after the component has gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected tap(): void {
    const core = this.core();
    // An empty place or a chip that cannot be reached gives neither vibration nor event.
    if (!core || !this.isTopmost()) return;
    void this.vibration.impact('light');
    // Held before the event goes out, because whoever hears it may take the chip from the grid.
    this.tapped.set(core);
    // A second tap within the 200 ms gets its full time; the first timer would cut it short.
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.tapped.set(null), TAPPED_MS);
    this.coreTapped.emit(core);
  }
}
