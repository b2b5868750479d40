/** Keeps the place of a page about invitations. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageComponent } from '../../kit/page';

@Component({
  selector: 'app-invites',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: '<blm-page title="Invites" />',
})
export class InvitesPage {}
