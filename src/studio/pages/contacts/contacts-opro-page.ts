/** The cast as a plain list of names and faces. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { CardRow } from '../../../kit/card-row';
import { PageComponent } from '../../../kit/page';
import { DataService } from '../../../shell/data';
import { ContactFace } from '../../contact-face';
import type { StudioContact } from '../../records';
import { openProject } from '../open-project';
import { SlidingRow } from '../sliding-row';
import { ProjectCast } from './project-cast';

/**
 * The rows come from the project's mirror, so there are none until it has arrived. Tracking by id
 * keeps a row's element when only its name or face changes.
 */
@Component({
  selector: 'app-contacts-opro',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, SlidingRow, CardRow, ContactFace],
  template: `
    <blm-page title="Contacts">
      @for (contact of project.mirror()?.contacts; track contact.id) {
        <app-sliding-row
          [action]="project.isEditor() ? 'Delete' : ''"
          [to]="contact.n ?? ''"
          (acted)="deleteContact(contact)"
        >
          <button type="button" class="contact" (click)="editContact(contact)">
            <img alt="" loading="lazy" [appContactFace]="contact.im" />
            {{ contact.n }}
          </button>
        </app-sliding-row>
      }
      <blm-card-row color="--POSITIVE" icon="user-plus" text="Figur hinzufügen" (click)="createContact()" />
    </blm-page>
  `,
  styles: `
    @use '../../desk';

    app-sliding-row,
    blm-card-row {
      margin: 0 16px 0.625rem;
    }
    .contact {
      @include desk.row;
      flex-wrap: nowrap;
      width: 100%;
    }
    img {
      width: 2.75rem;
      height: 2.75rem;
      border-radius: 50%;
      object-fit: cover;
    }
  `,
})
export class ContactsOproPage implements ViewWillEnter {
  private readonly cast = inject(ProjectCast);
  private readonly data = inject(DataService);
  protected readonly project = openProject(['contacts']);

  /**
   * Ionic keeps pages alive in its stack, so this runs on every entry, where a constructor would
   * run once.
   */
  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /**
   * Goes through `ProjectCast`, which also drops the id from its list of begun characters.
   */
  protected deleteContact = (contact: StudioContact) => this.cast.delete(this.project.id(), contact);

  /**
   * With `undefined`, `edit` starts from an empty name and the default picture, under an id kept
   * for unfinished characters. `true` lets it be stored without a name.
   */
  protected createContact(): void {
    if (this.project.isEditor()) void this.cast.edit(this.project.id(), undefined, true);
  }

  /**
   * Hands over just the three fields this list may change. `store` compares the form's answer with
   * them, so a new face for Mara writes `im` alone, and her description is never part of the
   * write.
   */
  protected editContact({ id, n, im }: StudioContact): void {
    if (this.project.isEditor()) void this.cast.edit(this.project.id(), { id, n, im }, true);
  }
}
