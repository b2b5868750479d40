/** Keeps the place of a page about applications. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageComponent } from '../../kit/page';

@Component({
  selector: 'app-applies',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: '<blm-page title="Applies" />',
})
export class AppliesPage {}
