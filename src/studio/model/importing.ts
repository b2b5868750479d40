/** Takes over contacts or a scene from another of the author's projects. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { projectPlace } from '../places';
import { isScene, type StoryboardNode, type StudioContact, type StudioItem } from '../records';
import { WORDS } from '../words';
import { AuthorService } from './author';
import { MOST_WITH_RIGHTS, writeAll } from './batches';
import { Copying, withoutFellows } from './copying';
import { withId } from './live-list';
import { ProjectService } from './project';
import { Storing } from './storing';

/**
 * Attempts 0, 1 and 2 look at the list, and attempt 3 gives up. If the list stays empty, that
 * makes three waits of 3 seconds, about 9 in all.
 */
const MOST_ATTEMPTS = 3;
const NEXT_ATTEMPT_AFTER_MS = 3_000;

/**
 * The two ways through a dialog end in importContacts and importScene, which can also be called
 * directly. Both compare ids with the live lists of the target project, so that project has to be
 * open and its lists loaded; what is already there under the same id is left as it is.
 */
@Injectable({ providedIn: 'root' })
export class Importing {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly author = inject(AuthorService);
  private readonly copying = inject(Copying);
  private readonly loading = inject(LoadingOverlay);
  private readonly storing = inject(Storing);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  async chooseProjectForContacts(projectId: string, attempt = 0): Promise<void> {
    const source = await this.chooseProject(attempt);
    if (source) await this.importContacts(projectId, source);
  }

  async importContacts(projectId: string, sourceProjectId: string): Promise<void> {
    const mirror = this.project.projects[projectId];
    // Without the target's lists nobody can tell what is missing, so nothing is written.
    if (!mirror) return;
    await this.storing.store(async () => {
      const found = await this.documents.list<StudioContact>(projectPlace(sourceProjectId, 'contacts'));
      const has = new Set(mirror.contacts.map(({ id }) => id));
      // With a and b in the project and b and c in the source, only c is written. The project's
      // own version of b stays.
      const missing = found.map(withId).filter(({ id }) => !has.has(id));
      await writeAll(this.documents, this.contactWrites(projectId, missing), MOST_WITH_RIGHTS);
    });
  }

  async chooseProjectForScene(projectId: string, attempt = 0): Promise<void> {
    const source = await this.chooseProject(attempt);
    if (source) await this.chooseScene(projectId, source);
  }

  async chooseScene(projectId: string, sourceProjectId: string): Promise<void> {
    // Filled inside the stored work, since store itself only answers whether that work succeeded.
    let nodes: StoryboardNode[] = [];
    const isRead = await this.storing.store(async () => {
      nodes = (await this.documents.list<StoryboardNode>(projectPlace(sourceProjectId, 'scenes'))).map(withId);
    });
    const scenes = nodes.filter(isScene);
    // A failed read and a project without scenes both end here, without a question.
    if (!isRead || !scenes.length) return;
    const chosen = await this.ask.pick(
      { header: WORDS.project.scenes },
      scenes.map(({ id, t }) => ({ key: id, text: t || WORDS.untitled })),
    );
    // If the author picks nothing, no id matches and nothing is imported.
    const node = scenes.find(({ id }) => id === chosen);
    if (node) await this.importScene(projectId, sourceProjectId, node);
  }

  /** The scene lies in the archive then, with everybody who speaks in it. */
  async importScene(projectId: string, sourceProjectId: string, node: StoryboardNode): Promise<void> {
    const mirror = this.project.projects[projectId];
    // A scene keeps its id when it is taken over, so one that was imported before is recognised
    // here. It is not written again, and no message is shown.
    if (!mirror || mirror.scenes.some(({ id }) => id === node.id)) return;
    const isStored = await this.loading.during(true, this.texts.oneMomentPlease, () =>
      this.storing.store(async () => {
        const [items, contacts] = await Promise.all([
          this.copying.itemsOf(sourceProjectId, node.id),
          this.documents.list<StudioContact>(projectPlace(sourceProjectId, 'contacts')),
        ]);
        // The set may also hold undefined or false, from lines without a speaker or a node that is
        // no scene. That does no harm, as no contact has such an id.
        const speakers = new Set([...speakersIn(items), isScene(node) && node.c]);
        const has = new Set(mirror.contacts.map(({ id }) => id));
        // If a, b and c speak and the project already has b, then a and c are written. Contacts of
        // the source who don't speak in the scene stay behind.
        const missing = contacts.map(withId).filter(({ id }) => speakers.has(id) && !has.has(id));
        // The contacts go before the scene. If writing them fails, the scene is not added, so it
        // doesn't turn up without its speakers.
        await writeAll(this.documents, this.contactWrites(projectId, missing), MOST_WITH_RIGHTS);
        // The s stands after the spread and so wins: a node with s true in its old project arrives
        // with s false.
        await this.copying.add(projectId, node.id, { ...withoutFellows(node), s: false }, items);
      }),
    );
    if (isStored) await this.ask.tell(WORDS.project.imported);
  }

  private contactWrites(projectId: string, contacts: readonly StudioContact[]) {
    return contacts.flatMap(contact =>
      this.copying.copyOf(projectId, projectPlace(projectId, 'contacts', contact.id), withoutFellows(contact)),
    );
  }

  /** On a slow line the author's projects may still be on their way. */
  private async chooseProject(attempt: number): Promise<string | null> {
    // The caller takes null like a dialog without a choice and does nothing more.
    if (attempt >= MOST_ATTEMPTS) return null;
    const { projects } = this.author;
    if (projects.length) {
      return this.ask.pick(
        { header: WORDS.project.projects },
        projects.map(({ id, n }) => ({ key: id, text: n || WORDS.untitled })),
      );
    }
    // The next attempt reads the author's projects afresh, so it sees what this call has brought
    // in during the wait.
    this.author.syncProjects();
    const wait = () => new Promise(resolve => setTimeout(resolve, NEXT_ATTEMPT_AFTER_MS));
    await this.loading.during(true, this.texts.oneMomentPlease, wait);
    return this.chooseProject(attempt + 1);
  }
}

/**
 * Gathers the speakers of the items and of their options. An item by a with one option by b and
 * one without a speaker gives a, b and undefined; repeated names stay, and the caller's set takes
 * care of them.
 */
function speakersIn(items: readonly StudioItem[]): (string | undefined)[] {
  return items.flatMap(({ c, o = [] }) => [c, ...o.map(option => option.c)]);
}
