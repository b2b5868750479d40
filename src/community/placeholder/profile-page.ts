/** Keeps the place of a page about the player as an author. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageComponent } from '../../kit/page';

@Component({
  selector: 'app-profile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: '<blm-page title="profile" [back]="false" />',
})
export class ProfilePage {}
