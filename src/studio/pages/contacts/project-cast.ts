/** Changes the cast of a project. What others gave a character, such as the right to write as them, stays. */
import { inject, Injectable } from '@angular/core';
import { Sheets } from '../../../kit/open-sheet';
import { LocalizationService } from '../../../localization/localization';
import { Documents, Write } from '../../../platform/documents';
import { freshId } from '../../../platform/documents/values';
import { ProjectService } from '../../model/project';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { StudioContact } from '../../records';
import type { EditedContact } from './contact-page';

const DEFAULT_PICTURE = 'thea.jpg';
const PLAYER = 'user';
const FIELDS = ['n', 'im', 'd', 'c_c', 'c_s'] as const;

@Injectable({ providedIn: 'root' })
export class ProjectCast {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly storing = inject(Storing);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

  async addCanonContact(projectId: string): Promise<readonly string[]> {
    const chosen = await this.sheets.open<{ i: string; n?: string }>(
      () => import('./canoncontacts-page').then(m => m.CanoncontactsPage),
      { label: 'Kanon-Charaktere', inputs: { asModal: true } },
    );
    return chosen ? this.store(projectId, { id: chosen.i, im: `${chosen.i}.jpg`, n: chosen.n ?? '' }) : [];
  }

  /** `plain`: takes over name and face alone, also without a name. Answers who is new in the project. */
  async edit(
    projectId: string,
    contact: EditedContact = { n: '', im: DEFAULT_PICTURE },
    plain = false,
  ): Promise<readonly string[]> {
    const edited = await this.sheets.open<EditedContact>(() => import('./contact-page').then(m => m.ContactPage), {
      label: 'Charakter',
      inputs: { contact },
    });
    if (!edited || (!edited.n && !plain)) return [];
    const { id, n, im } = edited;
    if (plain) return this.store(projectId, { id, n, im }, contact);
    const { fixID, ...rest } = edited;
    return fixID
      ? this.store(projectId, { ...rest, id: fixID, im: `${fixID}.jpg` })
      : this.store(projectId, rest, contact);
  }

  /** Of a character that is there, it writes only what differs from what was shown. Answers who is new in the project. */
  private async store(projectId: string, edited: EditedContact, shown: EditedContact = {}): Promise<readonly string[]> {
    const cast = this.project.projects[projectId]?.contacts ?? [];
    const id = edited.id || freshId();
    const place = (contactId: string) => projectPlace(projectId, 'contacts', contactId);
    const isThere = cast.some(contact => contact.id === id);
    const known = isThere ? shown : {};
    const changed = FIELDS.filter(key => edited[key] !== undefined && edited[key] !== (known[key] ?? ''));
    const fields = Object.fromEntries(changed.map(key => [key, edited[key]]));
    if (isThere) {
      if (changed.length) await this.storing.store(() => this.documents.update(place(id), fields));
      return [];
    }
    const made = [{ n: '', im: DEFAULT_PICTURE, d: '', scs: [], ...fields, id }];
    // Whoever plays the story answers as themselves, unless its author gives them another part.
    if (!cast.length && id !== PLAYER) {
      made.push({ id: PLAYER, n: this.texts.feed_you, im: `${PLAYER}.jpg`, d: '', scs: [] });
    }
    const writes = made.map((contact): Write => ({ type: 'set', path: place(contact.id), data: contact }));
    return (await this.storing.storeNowOrLater(() => this.documents.batch(writes)))
      ? made.map(contact => contact.id)
      : [];
  }

  delete(projectId: string, { id }: StudioContact): Promise<boolean> {
    return this.storing.store(() => this.documents.delete(projectPlace(projectId, 'contacts', id)));
  }
}
