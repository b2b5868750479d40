/** Keeps the place of a page about the portraits. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageComponent } from '../../../kit/page';

@Component({
  selector: 'app-contactpics',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: '<blm-page title="contactpics" [back]="false" />',
})
export class ContactpicsPage {}
