/** Whether others find a published story: by its exact title alone, in the catalogue, on its authors' pages. */
import { inject, Injectable } from '@angular/core';
import type { Scene } from '../../engine/story-format';
import { Documents, Write } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { cataloguePlace, echoPlace, episodePlace, exportOf } from '../places';
import { ProjectService } from './project';
import { Storing } from './storing';

/**
 * The flags live in several places: in the episode or echo, in the catalogue entry, and in the
 * exports of each author. The toggles for privacy, episodes and echoes write the story and its
 * catalogue entry in one batch, and pass the flag on to the authors' pages only once that is sent.
 */
@Injectable({ providedIn: 'root' })
export class Listing {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly project = inject(ProjectService);
  private readonly storing = inject(Storing);

  async togglePrivate(projectId: string): Promise<void> {
    const entry = this.project.projects[projectId]?.catalogue;
    if (!entry) return;
    // An entry without the flag counts as open, so the first call makes it private.
    const priv = !entry.priv;
    // Whoever opens a story again keeps its date.
    const crat = priv ? new Date(await this.clock.now()) : entry.crat;
    // The flag and the date are settled before this call. If the batch is written later, it still
    // carries the time at which the author decided.
    const isSent = await this.storing.storeNowOrLater(() =>
      this.documents.batch([
        // A scene that stands alone has no episode.
        ...(entry.ty === 'ech' ? [] : [update(episodePlace(projectId), { priv, crat })]),
        update(cataloguePlace(projectId), { priv, crat }),
      ]),
    );
    if (isSent) await this.changeExports(projectId, { priv });
  }

  async toggleEpisode(projectId: string): Promise<void> {
    const entry = this.project.projects[projectId]?.catalogue;
    if (!entry) return;
    // Turned round from the catalogue entry, and the same value goes to the episode, the catalogue
    // and the exports, so they agree afterwards even if they differed before.
    const l = !entry.l;
    const isSent = await this.storing.storeNowOrLater(() =>
      this.documents.batch([update(episodePlace(projectId), { l }), update(cataloguePlace(projectId), { l })]),
    );
    if (isSent) await this.changeExports(projectId, { l });
  }

  async toggleEcho(projectId: string, echoId: string): Promise<void> {
    const entry = this.project.projects[projectId]?.catalogue;
    if (!entry) return;
    // Only a starting value. The echo's own flag decides once it is read: with false in the
    // catalogue but true in the echo, the result is false everywhere.
    let l = !entry.l;
    const isSent = await this.storing.storeNowOrLater(async () => {
      const echo = await this.documents.get<Scene>(echoPlace(projectId, echoId));
      // Thrown before the batch, so a missing echo leaves the catalogue as it was.
      if (!echo?.info) throw new Error(`There is no echo "${echoId}"`);
      l = !echo.info.l;
      // The whole info is sent with l replaced, so its other fields stay part of the data.
      await this.documents.batch([
        update(echoPlace(projectId, echoId), { info: { ...echo.info, l } }),
        update(cataloguePlace(projectId), { l }),
      ]);
    });
    if (isSent) await this.changeExports(projectId, { l });
  }

  async toggleExportOnAuthorsPage(projectId: string): Promise<void> {
    const entry = this.project.projects[projectId]?.catalogue;
    if (entry) await this.changeExports(projectId, { l: !entry.l });
  }

  /** Who joined later has no entry, and nobody's keeps the others back. */
  private async changeExports(projectId: string, data: object): Promise<void> {
    // Expects the project to be open still, since its authors come from the live list.
    const { authors } = this.project.projects[projectId];
    // These are single updates and not a batch, and each catches its own failure, so Promise.all
    // waits for all of them and doesn't reject.
    const changes = authors.map(({ id }) => this.documents.update(exportOf(id, projectId), data).catch(() => {}));
    await Promise.all(changes);
  }
}

const update = (path: readonly string[], data: object): Write => ({ type: 'update', path, data });
