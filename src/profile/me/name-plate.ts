/** A name in the lettering of its plate. `--plate-size` is what its place offers. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { NamePlate } from './looks';

@Component({
  selector: 'app-name-plate',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<span>{{ name() }}</span>',
  host: {
    '[class]': 'plate().id',
    '[style.--share]': 'plate().size',
    '[style.--length]': 'name().length * plate().wide',
  },
  styleUrl: './name-plate.scss',
})
export class NamePlateComponent {
  readonly name = input.required<string>();
  readonly plate = input.required<NamePlate>();
}
