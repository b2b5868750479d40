/** Deletes a series of stories with all that links to it. The stories stay. */
import { inject, Injectable } from '@angular/core';
import { Documents, Write } from '../../platform/documents';
import { authorPlace, cataloguePlace, collectionExportOf, collectionPlace, projectPlace } from '../places';
import { Storing } from './storing';

@Injectable({ providedIn: 'root' })
export class DeletingSeries {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);

  /**
   * Projects and admins of the series are read first, because their ids tell where the links to it
   * lie.
   */
  async delete(collectionId: string): Promise<void> {
    await this.storing.store(async () => {
      const place = collectionPlace(collectionId);
      const [projects, admins] = await Promise.all([
        this.documents.list([...place, 'projects']),
        this.documents.list([...place, 'admins']),
      ]);
      // Each project and each admin has two links, and the series itself comes last. Three
      // projects and two admins make 6 + 4 + 1 = 11 deletions.
      const links = [
        ...projects.flatMap(({ id }) => [
          projectPlace(id, 'collections', collectionId),
          cataloguePlace(id, 'collections', collectionId),
        ]),
        ...admins.flatMap(({ id }) => [
          authorPlace(id, 'collections', collectionId),
          collectionExportOf(id, collectionId),
        ]),
        place,
      ];
      // All go in a single batch, so no link is left pointing to a series that is gone.
      await this.documents.batch(links.map((path): Write => ({ type: 'delete', path })));
    });
  }
}
