/** Keeps the place of a page about the studio's lists. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageComponent } from '../../../kit/page';

@Component({
  selector: 'app-meta',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: '<blm-page title="meta" [back]="false" />',
})
export class MetaPage {}
