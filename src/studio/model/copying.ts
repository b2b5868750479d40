/** Copies a project, or a scene of it. Nobody's rights are copied: who makes the copy works on it. */
import { inject, Injectable } from '@angular/core';
import { randomHex } from '../../account/device-account';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { DocumentError, DocumentPath, Documents, Write } from '../../platform/documents';
import { Functions } from '../../platform/functions';
import { NavigationService } from '../../shell/navigation';
import { projectPlace } from '../places';
import type { StudioItem, StudioProject } from '../records';
import { WORDS } from '../words';
import { AuthorService } from './author';
import { writeAll } from './batches';
import { ProjectService } from './project';
import { Storing } from './storing';

/**
 * Both ways of copying read the stored project through `ProjectService.whole` and the items of a
 * scene separately, then write it all through `writeAll`, which splits it into batches where it is
 * long.
 */
@Injectable({ providedIn: 'root' })
export class Copying {
  private readonly documents = inject(Documents);
  private readonly functions = inject(Functions);
  private readonly project = inject(ProjectService);
  private readonly author = inject(AuthorService);
  private readonly navigation = inject(NavigationService);
  private readonly loading = inject(LoadingOverlay);
  private readonly storing = inject(Storing);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  async clone(projectId: string): Promise<void> {
    // Filled in while storing, and read again below once that has succeeded, to open the new
    // project.
    let id = '';
    const isStored = await this.loading.during(true, this.texts.oneMomentPlease, () =>
      this.storing.store(async () => {
        // Reading comes before the call that makes a project, so a project that cannot be read
        // leaves no empty one behind.
        const { doc, contacts, scenes } = await this.project.whole(projectId);
        const answer = await this.functions.call<StudioProject>('cugc_createProject');
        if (!answer.data?.id) throw new Error(`No project was made: ${answer.status}`);
        id = answer.data.id;
        // The results keep the order of `scenes`, which is why `steps[place]` below belongs to the
        // scene at the same place.
        const steps = await Promise.all(scenes.map(node => this.itemsOf(projectId, node.id)));
        // The new id has to stand behind the spread, or the one of the original would win. 'Fog'
        // becomes 'Fog (Clone)'.
        const copy = { ...doc, id, n: `${doc.n} (Clone)` };
        // Batches are written one after another, so the order here holds across them: the project,
        // then its contacts, then each scene ahead of its own items. The project is updated, since
        // the call above has made it, while everything below it is set anew.
        await writeAll(this.documents, [
          { type: 'update', path: projectPlace(id), data: copy },
          ...contacts.map(contact => write(projectPlace(id, 'contacts', contact.id), withoutFellows(contact))),
          ...scenes.flatMap((node, place) => [
            write(projectPlace(id, 'scenes', node.id), withoutFellows(node)),
            ...steps[place].map(item => write(projectPlace(id, 'scenes', node.id, 'items', item.i), item)),
          ]),
        ]);
      }),
    );
    if (!isStored) return;
    // Leaves the current page first, so that going back from the copy does not lead there.
    await this.navigation.pop();
    await this.navigation.pushCUGC_project(id);
  }

  /** The copy lies in the archive. */
  async cloneScene(projectId: string, sceneId: string): Promise<void> {
    const isStored = await this.loading.during(true, this.texts.oneMomentPlease, () =>
      this.storing.store(async () => {
        const { scenes } = await this.project.whole(projectId);
        const node = scenes.find(({ id }) => id === sceneId);
        if (!node) throw new DocumentError('not-found');
        const items = await this.itemsOf(projectId, sceneId);
        // Not every node has a title; such a copy is called just ' (Copy)'.
        const title = 't' in node ? node.t : '';
        const id = newId();
        // Other fellows' rights are dropped here, and `copyOf` enters the player's own where they
        // need one. The fields behind the spread replace those of the original.
        const copy = { ...withoutFellows(node), id, n: '', t: `${title} (Copy)`, s: false };
        await this.add(projectId, id, copy, items);
      }),
    );
    if (isStored) await this.ask.tell(WORDS.project.cloned);
  }

  /** Adds a scene with its items. */
  async add(projectId: string, sceneId: string, node: object, items: readonly StudioItem[]): Promise<void> {
    const place = projectPlace(projectId, 'scenes', sceneId);
    // The scene, and with it a fellow's right to it, goes ahead of the items, also when they fill
    // several batches.
    await writeAll(this.documents, [
      ...this.copyOf(projectId, place, node),
      ...items.map(item => write([...place, 'items', item.i], item)),
    ]);
  }

  /** A scene or a contact, with the right to it where a fellow makes the copy. */
  copyOf(projectId: string, place: DocumentPath, record: object): Write[] {
    const { uid } = this.author;
    // Anyone who is not known as a fellow, also where the project is not loaded, gets a single
    // plain write. A fellow gets two: an entry under the record's `authors`, and the record with
    // `flw` naming them alone, whatever it held before.
    if (this.project.projects[projectId]?.role !== 'fellow') return [write(place, record)];
    return [write([...place, 'authors', uid], { id: uid }), write(place, { ...record, flw: [{ aid: uid }] })];
  }

  async itemsOf(projectId: string, sceneId: string): Promise<StudioItem[]> {
    const found = await this.documents.list<StudioItem>(projectPlace(projectId, 'scenes', sceneId, 'items'));
    // The document's id is put in as `i` behind the spread, so it wins over a stored one. `clone`
    // and `add` use it as the path of the copy.
    return found.map(({ id, data }) => ({ ...data, i: id }));
  }
}

/**
 * Sets the whole record instead of merging into one that might be there.
 */
export const write = (path: DocumentPath, data: object): Write => ({ type: 'set', path, data });

/** Like the database's own: letters and digits. */
export const newId = () => randomHex().slice(0, 20);

/**
 * Gives a new object and leaves the record it was given as it is, with its rights.
 */
export function withoutFellows<T extends { flw?: unknown }>({ flw: _rights, ...record }: T): Omit<T, 'flw'> {
  return record;
}
