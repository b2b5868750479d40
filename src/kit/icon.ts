/** A glyph of the interface's icon set, by the plain name that callers and content give. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { cssUrl } from '../platform/media';
import { iconFile } from './icon-names';

@Component({
  selector: 'blm-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  host: { 'aria-hidden': 'true', '[style.--glyph]': 'glyph()', '[class]': 'movement()' },
  styleUrl: './icon.scss',
})
export class IconComponent {
  readonly name = input.required<string>();
  /** "bounce", "shake", "flip", "fade", "beat", "beat-fade" or "spin". */
  readonly animation = input('');

  protected readonly glyph = computed(() => cssUrl(iconFile(this.name())));
  protected readonly movement = computed(() => (this.animation() ? `blm-icon--${this.animation()}` : ''));
}
