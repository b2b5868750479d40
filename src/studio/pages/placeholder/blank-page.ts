/** An empty page of the studio, for what comes next. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageComponent } from '../../../kit/page';

@Component({
  selector: 'app-blank',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: '<blm-page title="Blank" />',
})
export class BlankPage {}
