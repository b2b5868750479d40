/** Changes the cast of a project. What others gave a character, such as the right to write as them, stays. */
import { inject, Injectable } from '@angular/core';
import { Sheets } from '../../../kit/open-sheet';
import { LocalizationService } from '../../../localization/localization';
import { Documents } from '../../../platform/documents';
import { ProjectService } from '../../model/project';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { StudioContact } from '../../records';
import type { EditedContact } from './contact-page';

const DEFAULT_PICTURE = 'thea.jpg';
const PLAYER = 'user';

@Injectable({ providedIn: 'root' })
export class ProjectCast {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly storing = inject(Storing);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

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
    const isFirst = !this.project.projects[projectId]?.contacts.length;
    const isThere = this.project.projects[projectId]?.contacts.some(contact => contact.id === id);
    const texts = Object.fromEntries(Object.entries({ d, c_c, c_s }).filter(([, text]) => text !== undefined));
    const fields = { n, im, ...texts };
    return this.storing.store(async () => {
      if (id && isThere) return this.documents.update(projectPlace(projectId, 'contacts', id), fields);
      const contact = { d: '', scs: [], ...fields };
      if (id) await this.documents.set(projectPlace(projectId, 'contacts', id), { ...contact, id });
      else await this.documents.add(projectPlace(projectId, 'contacts'), contact);
      if (isFirst && id !== PLAYER) await this.addPlayer(projectId);
    });
  }

  /** Whoever plays the story answers as themselves, unless its author gives them another part. */
  private addPlayer(projectId: string): Promise<void> {
    const player = { id: PLAYER, n: this.texts.feed_you, im: `${PLAYER}.jpg`, d: '', scs: [] };
    return this.documents.set(projectPlace(projectId, 'contacts', PLAYER), player);
  }

  delete(projectId: string, { id }: StudioContact): Promise<boolean> {
    return this.storing.store(() => this.documents.delete(projectPlace(projectId, 'contacts', id)));
  }
}
