/** Looks after a project's scenes: takes out suggestions, brings back the last copy, counts, hands over what is unfinished. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { Documents, Write } from '../../../platform/documents';
import { EventsService } from '../../../platform/events';
import { NavigationService } from '../../../shell/navigation';
import { writeAll } from '../../model/batches';
import { ProjectService } from '../../model/project';
import { Storing } from '../../model/storing';
import { offerFile } from '../../offer-file';
import { projectPlace } from '../../places';
import { isScene, type StoryboardNode, type StudioItem, type StudioScene } from '../../records';
import { usedNodes } from './numbered-scenes';
import { MAINTENANCE_WORDS } from './words';

/**
 * Repairs and inspects the items of a project's scenes for the makers. Methods that change or hand
 * over items run inside Storing and write through writeAll(), while the counting ones go through
 * read(), which covers only the nodes that usedNodes() lets through. All of them reach the items
 * by the same path, built in place(), and get them from itemsOf(). Restoring asks the author
 * first, because it also deletes what the copy does not have.
 */
const UNTOUCHED_ANSWER = 'Option 2';
/**
 * The limit itself is already too many: a scene counting 149 can still be opened by
 * branchOptions(), one counting 150 cannot.
 */
const MOST_MESSAGES = 150;
const EDITOR_STANDS_MS = 5_000;
/** Scenes of the makers' own projects: those that stay as they are, and those that are brought back together. */
const KEEPS_ITS_DECISIONS: readonly string[] = [];
const BANNED_SCENES: readonly string[] = [];

@Injectable({ providedIn: 'root' })
export class Maintenance {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly events = inject(EventsService);
  private readonly ask = inject(Ask);

  async removeSuggItems(projectId: string, { id }: StudioScene): Promise<void> {
    await this.storing.store(async () => {
      // Only items marked with exactly true go. A suggestion that is a decision stays, since an
      // item with spl is left out here.
      const suggested = (await this.itemsOf(projectId, id)).filter(({ sugg, spl }) => sugg === true && !spl);
      const gone = suggested.map(({ i }): Write => ({ type: 'delete', path: this.place(projectId, id, i) }));
      await writeAll(this.documents, gone);
    });
  }

  /** Brings the scene back as its last copy has it, once the author is sure. */
  async restoreDefunctScene(projectId: string, { id }: Pick<StudioScene, 'id'>): Promise<void> {
    await this.storing.store(async () => {
      const copy = await this.documents.get<{ items?: StudioItem[]; at?: number }>(['trove', 'scenes', projectId, id]);
      const items = copy?.items;
      // Has to come before anything is written. With an empty list of items, the steps below would
      // delete everything the scene has now.
      if (!Array.isArray(items) || !items.length) return this.ask.tell(MAINTENANCE_WORDS.noCopy);
      const { message, ...question } = MAINTENANCE_WORDS.restore;
      const at = copy?.at ? new Date(copy.at).toLocaleString('de-DE') : '?';
      const isSure = await this.ask.confirm({ ...question, message: message(items.length, at), danger: true });
      if (!isSure) return;
      const kept = new Set(items.map(({ i }) => i));
      // Read only after the author has agreed, so items added while the question stood open are
      // compared too.
      const now = await this.itemsOf(projectId, id);
      // Makes the scene equal to the copy. With a and b in the copy and b and c in the scene, a
      // and b are written as the copy has them and c is deleted.
      await writeAll(this.documents, [
        ...items.map((item): Write => ({ type: 'set', path: this.place(projectId, id, item.i), data: item })),
        ...now
          .filter(({ i }) => !kept.has(i))
          .map(({ i }): Write => ({ type: 'delete', path: this.place(projectId, id, i) })),
      ]);
    });
  }

  async restoreBannedScenes(projectId: string): Promise<void> {
    // Each scene asks its own question, so they run one after another and not at once. A "no"
    // skips that scene and goes on to the next.
    for (const id of BANNED_SCENES) await this.restoreDefunctScene(projectId, { id });
  }

  async downloadEditorScene(projectId: string, scene: StudioScene): Promise<void> {
    await this.storing.store(async () => {
      const items = await this.itemsOf(projectId, scene.id);
      const file = JSON.stringify({ info: scene, items }, null, 2);
      offerFile(`${scene.t || 'scene'}.json`, file, 'application/json');
    });
  }

  async countMessages(projectId: string, nodes: readonly StoryboardNode[]): Promise<void> {
    let total = 0;
    for (const { node, items } of await this.read(projectId, nodes)) {
      // A decision counts as two, so three plain items and one decision make 5. The log shows this
      // count and the running total.
      const count = countOf(items);
      total += count;
      console.log(`${isScene(node) ? node.t : node.k} => ${count} => ${total}`);
    }
  }

  /** Opens scenes whose decisions lack an answer, one after another. */
  async branchOptions(projectId: string, nodes: readonly StoryboardNode[]): Promise<void> {
    const scenes = await this.read(projectId, nodes);
    // A scene is taken up when a decision still holds the placeholder answer, its count is below
    // the limit and it is not on the list of exceptions.
    const unfinished = scenes.filter(
      ({ node, items }) =>
        items.some(({ spl, o }) => spl && o?.some(({ m }) => m === UNTOUCHED_ANSWER)) &&
        countOf(items) < MOST_MESSAGES &&
        !KEEPS_ITS_DECISIONS.includes(node.id),
    );
    console.log(
      'Message count:',
      scenes.reduce((sum, { items }) => sum + countOf(items), 0),
    );
    const queue = unfinished.map(({ node }, place) => ({ ...node, done: place === 0 }));
    // Set before the editor opens, so the queue is in place when it does. The first scene is
    // marked as done because it is opened right here. With nothing unfinished the old queue is
    // emptied and no editor opens.
    this.project.store_incompleteScenes = queue;
    const [first] = queue;
    if (!first) return;
    this.navigation.pushCUGC_editor(projectId, first.id);
    // The event follows the navigation after a pause, to give the editor time to open. It carries
    // no scene, so it concerns whatever is open by then.
    setTimeout(() => this.events.publish('shadow_createAlternativeOptionForAllItems'), EDITOR_STANDS_MS);
  }

  private async read(projectId: string, nodes: readonly StoryboardNode[]) {
    const used = usedNodes(nodes);
    // A scene whose items cannot be read goes on with an empty list: it counts as 0 and is never
    // unfinished, and the other scenes are still handled.
    const items = await Promise.all(used.map(({ id }) => this.itemsOf(projectId, id).catch(() => [])));
    return used.map((node, place) => ({ node, items: items[place] }));
  }

  private async itemsOf(projectId: string, sceneId: string): Promise<StudioItem[]> {
    const found = await this.documents.list<StudioItem>(this.place(projectId, sceneId));
    // The document's id is put in last and wins over an i stored in the data. Deletes and the
    // comparison in restoreDefunctScene() rely on i being the real id.
    return found.map(({ id, data }) => ({ ...data, i: id }));
  }

  private place(projectId: string, sceneId: string, ...below: string[]): readonly string[] {
    // Without a further argument this is the collection of all items, with an item's id it is that
    // one document.
    return projectPlace(projectId, 'scenes', sceneId, 'items', ...below);
  }
}

/** A decision has two texts at least. */
const countOf = (items: readonly StudioItem[]) => items.reduce((sum, { spl }) => sum + (spl ? 2 : 1), 0);
