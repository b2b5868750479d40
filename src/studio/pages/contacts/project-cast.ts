/** Changes the cast of a project. What others gave a character, such as the right to write as them, stays. */
import { inject, Injectable } from '@angular/core';
import { Sheets } from '../../../kit/open-sheet';
import { Documents } from '../../../platform/documents';
import { ProjectService } from '../../model/project';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { StudioContact } from '../../records';
import type { EditedContact } from './contact-page';

const DEFAULT_PICTURE = 'thea.jpg';

@Injectable({ providedIn: 'root' })
export class ProjectCast {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly storing = inject(Storing);
  private readonly sheets = inject(Sheets);

  async addCanonContact(projectId: string): Promise<void> {
    const chosen = await this.sheets.open<{ i: string; n?: string }>(
      () => import('./canoncontacts-page').then(m => m.CanoncontactsPage),
      { label: 'Kanon-Charaktere', inputs: { asModal: true } },
    );
    if (chosen) await this.store(projectId, { id: chosen.i, im: `${chosen.i}.jpg`, n: chosen.n ?? '' });
  }

  /** `plain`: takes over name and face alone, also without a name. */
  async edit(projectId: string, contact: EditedContact = { n: '', im: DEFAULT_PICTURE }, plain = false): Promise<void> {
    const edited = await this.sheets.open<EditedContact>(() => import('./contact-page').then(m => m.ContactPage), {
      label: 'Charakter',
      inputs: { contact },
    });
    if (!edited || (!edited.n && !plain)) return;
    const { id, n, im } = edited;
    if (plain) return void this.store(projectId, { id, n, im });
    const { fixID, ...rest } = edited;
    await this.store(projectId, fixID ? { ...rest, id: fixID, im: `${fixID}.jpg` } : rest);
  }

  /** Writes only what the form knows. */
  async store(projectId: string, { id, n = '', im = DEFAULT_PICTURE, d, c_c, c_s }: EditedContact): Promise<boolean> {
    const isThere = this.project.projects[projectId]?.contacts.some(contact => contact.id === id);
    const texts = Object.fromEntries(Object.entries({ d, c_c, c_s }).filter(([, text]) => text !== undefined));
    const fields = { n, im, ...texts };
    return this.storing.store(() => {
      if (id && isThere) return this.documents.update(projectPlace(projectId, 'contacts', id), fields);
      const contact = { d: '', scs: [], ...fields };
      return id
        ? this.documents.set(projectPlace(projectId, 'contacts', id), { ...contact, id })
        : this.documents.add(projectPlace(projectId, 'contacts'), contact);
    });
  }

  delete(projectId: string, { id }: StudioContact): Promise<boolean> {
    return this.storing.store(() => this.documents.delete(projectPlace(projectId, 'contacts', id)));
  }
}
