/** Whose chat a scene is. */
import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import { SheetComponent } from '../../kit/sheet';
import { mediaUrl } from '../../platform/media';
import { PictureGrid, type GridPicture } from '../pages/picture-grid';
import type { StudioContact } from '../records';

/**
 * Lets the author pick the contact of a scene from a grid of round, named pictures. The contacts
 * handed in become grid pictures, and a tap on one closes the sheet with the whole contact as its
 * result. The caller does the storing.
 */
@Component({
  selector: 'app-contact-selector-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SheetComponent, PictureGrid],
  template: `
    <blm-sheet title="Kontakt auswählen">
      <app-picture-grid
        round
        named
        [pictures]="pictures()"
        [chosen]="currentContactId()"
        (picked)="selectContact($event)"
      />
    </blm-sheet>
  `,
  styles: `
    app-picture-grid {
      margin-inline: 20px;
    }
  `,
})
export class ContactSelectorModal {
  private readonly sheet = viewChild.required(SheetComponent);
  readonly contacts = input.required<readonly StudioContact[]>();
  readonly currentContactId = input('');

  /**
   * A contact without a name gets an empty label, and one without a picture gets the default
   * image, so each contact still has an entry to tap.
   */
  protected readonly pictures = computed(() =>
    this.contacts().map(({ id, n = '', im = 'thea.jpg' }) => ({ id, label: n, src: mediaUrl('contacts', im) })),
  );

  protected selectContact({ id }: GridPicture): void {
    // The grid gives back only its own picture data, so the contact is looked up again by id. If
    // it has left the list meanwhile, the sheet closes with undefined, as if nothing was chosen.
    this.sheet().close(this.contacts().find(contact => contact.id === id));
  }
}
