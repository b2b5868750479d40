/** Changes the cast of a project. What others gave a character, such as the right to write as them, stays. */
import { inject, Injectable } from '@angular/core';
import { oneAfterAnother } from '../../../kit/one-after-another';
import { Sheets } from '../../../kit/open-sheet';
import { UnsentWords } from '../../../kit/unsent-words';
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
/** Under which the phone keeps the ids of those who are made, but not stored yet, the oldest first. */
const NEXT = 'next';

const keyOf = (projectId: string, ...field: string[]) => projectPlace(projectId, 'contacts', ...field).join('/');

@Injectable({ providedIn: 'root' })
export class ProjectCast {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly storing = inject(Storing);
  private readonly unsent = inject(UnsentWords);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;
  private readonly inRow = oneAfterAnother();

  async addCanonContact(projectId: string): Promise<readonly string[]> {
    const chosen = await this.sheets.open<{ i: string; n?: string }>(
      () => import('./canoncontacts-page').then(m => m.CanoncontactsPage),
      { label: 'Kanon-Charaktere', inputs: { asModal: true } },
    );
    if (!chosen) return [];
    return (await this.store(projectId, { id: chosen.i, im: `${chosen.i}.jpg`, n: chosen.n ?? '' })) ?? [];
  }

  /**
   * What could not be stored stands in the form again. `plain`: takes over name and face alone, also without a name. Answers who
   * is new in the project.
   */
  async edit(
    projectId: string,
    contact: EditedContact = { n: '', im: DEFAULT_PICTURE },
    plain = false,
  ): Promise<readonly string[]> {
    const id = contact.id ?? (await this.begun(projectId));
    const edited = await this.sheets.open<EditedContact>(() => import('./contact-page').then(m => m.ContactPage), {
      label: 'Charakter',
      inputs: { contact, place: projectPlace(projectId, 'contacts', id) },
    });
    if (!edited) return [];
    if (!edited.n && !plain) {
      void this.unsent.forget(keyOf(projectId, id, 'n'));
      // Those who have a name come first.
      void this.changeBegun(projectId, ids => ids.toSorted((one, other) => Number(one === id) - Number(other === id)));
      return [];
    }
    const { fixID, ...rest } = edited;
    const { n, im } = edited;
    let isOvertaken = false;
    const stored = await (fixID && !plain
      ? this.store(projectId, { ...rest, id: fixID, im: `${fixID}.jpg` })
      : this.store(projectId, plain ? { id, n, im } : { ...rest, id }, contact, () => (isOvertaken = true)));
    const now = this.castOf(projectId).find(one => one.id === id);
    // Both texts stand in the form.
    if (isOvertaken) return this.edit(projectId, now, plain);
    if (!stored) return [];
    if (!contact.id) void this.endBegun(projectId, id);
    for (const key of FIELDS) void this.unsent.forgetOnceStored(keyOf(projectId, id, key), edited[key] ?? '');
    return stored;
  }

  /** Until it is stored, a new character keeps its id. A tunnel can leave several over. */
  private async begun(projectId: string): Promise<string> {
    const isNew = (id: string) => !this.isThere(projectId, id);
    const begun = await this.changeBegun(projectId, ids => (ids.some(isNew) ? ids : [...ids, freshId()]));
    // An earlier game may not have heard that they had arrived.
    for (const id of begun) if (!isNew(id)) void this.endBegun(projectId, id);
    return begun.find(isNew)!;
  }

  private async endBegun(projectId: string, id: string): Promise<void> {
    try {
      await this.documents.settled();
      if (this.isThere(projectId, id)) await this.dropBegun(projectId, id);
    } catch {
      // Its id is passed over as long as it is there.
    }
  }

  private dropBegun = (projectId: string, id: string) =>
    this.changeBegun(projectId, ids => ids.filter(other => other !== id));

  private changeBegun(projectId: string, change: (ids: readonly string[]) => readonly string[]) {
    return this.inRow(async () => {
      const kept = await this.unsent.recall(keyOf(projectId, NEXT));
      const ids = change(kept?.text.split(' ').filter(id => id) ?? []);
      await this.unsent.keep(keyOf(projectId, NEXT), { text: ids.join(' '), before: '' });
      return ids;
    });
  }

  /**
   * Of a character that is there, it writes only what differs from what was shown. Answers who is new in the project, or null
   * where it was not stored.
   */
  private async store(
    projectId: string,
    edited: EditedContact & { id: string },
    shown: EditedContact = {},
    overtaken?: () => void,
  ): Promise<readonly string[] | null> {
    const cast = this.castOf(projectId);
    const { id } = edited;
    const place = (contactId: string) => projectPlace(projectId, 'contacts', contactId);
    const isThere = this.isThere(projectId, id);
    const known = isThere ? shown : {};
    const written = { ...edited, d: edited.d?.trim() };
    const changed = FIELDS.filter(key => written[key] !== undefined && written[key] !== (known[key] ?? ''));
    const fields = Object.fromEntries(changed.map(key => [key, written[key]!]));
    if (isThere) {
      const isStored = !changed.length || (await this.storing.storeTexts(place(id), fields, { ...shown }, overtaken));
      return isStored ? [] : null;
    }
    const made = [{ n: '', im: DEFAULT_PICTURE, d: '', scs: [], ...fields, id }];
    // Whoever plays the story answers as themselves, unless its author gives them another part.
    if (!cast.length && id !== PLAYER) {
      made.push({ id: PLAYER, n: this.texts.feed_you, im: `${PLAYER}.jpg`, d: '', scs: [] });
    }
    const writes = made.map((contact): Write => ({ type: 'set', path: place(contact.id), data: contact }));
    return (await this.storing.storeNowOrLater(() => this.documents.batch(writes)))
      ? made.map(contact => contact.id)
      : null;
  }

  private castOf = (projectId: string): readonly StudioContact[] => this.project.projects[projectId]?.contacts ?? [];
  private isThere = (projectId: string, id: string) => this.castOf(projectId).some(contact => contact.id === id);

  delete(projectId: string, { id }: StudioContact): Promise<boolean> {
    void this.dropBegun(projectId, id);
    return this.storing.store(() => this.documents.delete(projectPlace(projectId, 'contacts', id)));
  }
}
