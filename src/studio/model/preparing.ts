/** Compiles scenes and storyboards from the project's live picture and the items as they are now. */
import { inject, Injectable } from '@angular/core';
import type { Scene } from '../../engine/story-format';
import { Ask } from '../../kit/ask';
import { Documents, isPathSegment } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { Graph, startOf } from '../item-graph';
import { projectPlace } from '../places';
import { isScene, type StudioItem, type StudioScene } from '../records';
import { WORDS } from '../words';
import { Doubts } from './doubts';
import { ProjectService } from './project';
import type { ProjectMirror } from './project-mirror';
import { BASE_LANGUAGE, compileScene, UntranslatedError } from './scene-compiler';
import { assemble, type AssembledScene, type Bundle, withoutEmpty } from './storyboard-assembly';

const DEFAULT_STORY_COVER = 'glz0.jpg';
/** What is said where an author has written nothing. */
const SILENCE: StudioItem = { i: 'start', sys: true, frs: true, m: '...', n: 'end' };

@Injectable({ providedIn: 'root' })
export class Preparing {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly project = inject(ProjectService);
  private readonly ask = inject(Ask);

  /** A scene that stands alone; null when it has gone, or is not there in that language, which the author is told. */
  async echo(
    projectId: string,
    sceneId: string,
    isWhole: boolean,
    cover?: string,
    language = BASE_LANGUAGE,
    doubts?: Doubts,
  ): Promise<Scene | null> {
    const project = await this.project.whole(projectId);
    const node = project.scenes.findLast(({ id }) => id === sceneId);
    if (!node || !isScene(node)) return null;
    const items = await this.itemsOf(projectId, sceneId);
    try {
      const compiled = compileScene({
        projectId,
        sceneId,
        items,
        project,
        isWhole,
        cover,
        language,
        stb: 'echo',
        node: pictured(node, project),
        now: new Date(await this.clock.now()),
        doubts,
      });
      // An entry for a contest offers what was written in place of an answer that waits.
      if (node.pre) doubts?.unwritten.clear();
      return compiled;
    } catch (error) {
      if (!(error instanceof UntranslatedError)) throw error;
      const { close, ...words } = WORDS.export.untranslated(language);
      await this.ask.choose(words, { cancel: close });
      return null;
    }
  }

  /** Whether the author goes on, although not all of it can be played as they have written it. */
  async goesOn(doubts: Doubts): Promise<boolean> {
    if (!doubts.areAny) return true;
    const { about, ...words } = WORDS.export.doubts;
    return this.ask.confirm({ ...words, message: about(doubts) });
  }

  /** All that readers can reach, as one episode. */
  async storyboard(projectId: string, isOwn: boolean, doubts = new Doubts()): Promise<Bundle> {
    const project = await this.project.whole(projectId);
    const { doc, scenes, contacts } = project;
    const start = startOf(new Graph(scenes));
    const found = start ? assemble(scenes, start) : [];
    const now = new Date(await this.clock.now());
    const compile = ({ node }: AssembledScene, items: readonly StudioItem[]) =>
      compileScene({
        projectId,
        sceneId: node.id,
        node: pictured(node, project),
        items,
        project,
        stb: projectId,
        now,
        doubts,
      });
    const items = await Promise.all(found.map(({ node }) => this.itemsOf(projectId, node.id)));
    const compiled = new Map(found.map((scene, place) => [scene.node.id, compile(scene, items[place])]));
    const isEmpty = (id: string) => !compiled.get(id)!.messages.some(({ s }) => s);
    doubts.empty.push(...found.filter(({ node }) => isEmpty(node.id)).map(({ node }) => node.t));
    const fullScenes = withoutEmpty(found, isEmpty).map((assembled, place) => {
      const { id } = assembled.node;
      const scene = isEmpty(id) ? compile(assembled, [SILENCE]) : compiled.get(id)!;
      const n = assembled.next.map(branch =>
        branch.n === 'end' ? branch : { ...branch, n: `${projectId}_${branch.n}` },
      );
      return { ...scene, info: { ...scene.info, n, s: place === 0, ownugc: isOwn } };
    });
    const description = doc.d || '...';
    const info = {
      crat: now,
      c: contacts.map(({ id, n }) => ({ i: id, n })),
      d: description,
      epi: true,
      i: projectId,
      im: doc.im || DEFAULT_STORY_COVER,
      l: true,
      lang: doc.lang || BASE_LANGUAGE,
      n: doc.n || 'A Story',
      ownugc: isOwn,
      r: [{ conds: [], t: description }],
      u: '1',
      ugc: true,
      v: '1',
    };
    return { storyboard: { info, scenes: fullScenes.map(scene => scene.info) }, fullScenes };
  }

  private async itemsOf(projectId: string, sceneId: string): Promise<StudioItem[]> {
    // The makers' pages may name none.
    if (!isPathSegment(sceneId)) return [];
    const found = await this.documents.list<StudioItem>(projectPlace(projectId, 'scenes', sceneId, 'items'));
    return found.map(({ id, data }) => ({ ...data, id }));
  }
}

/** The contact may have got another picture since the scene was given to them. */
function pictured(scene: StudioScene, { contactsById }: ProjectMirror): StudioScene {
  return { ...scene, cim: contactsById[scene.c ?? '']?.im ?? scene.cim };
}
