/**
 * Changes the storyboard: puts scenes and markers in and takes them out, joins and cuts branches. It never begins with a
 * marker and never leads in a circle. What one tap changes is stored as one.
 */
import { computed, inject, Injectable, signal, untracked } from '@angular/core';
import { Ask } from '../../kit/ask';
import { iconFile } from '../../kit/icon-names';
import { Sheets } from '../../kit/open-sheet';
import { Documents } from '../../platform/documents';
import { Overlays } from '../../platform/overlays';
import { TextClipboard } from '../../platform/text-clipboard';
import { NavigationService } from '../../shell/navigation';
import type { SceneIndicators } from '../editor/indicators';
import { FirstLines } from '../first-lines';
import { Graph, startOf } from '../item-graph';
import { MakersRight } from '../makers-right';
import { newId } from '../model/copying';
import { ProjectService } from '../model/project';
import { NODES } from '../model/storyboard-nodes';
import { projectPlace } from '../places';
import { isMarker, isScene, type BranchMarker, type StoryboardNode, type StudioScene, type Truth } from '../records';
import { SharedSteps } from '../shared-steps';
import { WORDS } from '../words';
import { shownBranch, storyboardPath, type PathEntry, type ShownBranches } from './shown-storyboard';

export type StepKind = 'scene' | 'query';
/**
 * 'before' needs a refId to take effect: without one, connect falls back to the open end of the
 * shown path.
 */
export type StepPosition = 'before' | 'end';

/**
 * Compared with case and from the very start of the first line. None is the beginning of another,
 * so their order does not matter.
 */
const TITLE_FORMS = ['# SCENE', '# Scene', '# Szene'];
const words = WORDS.storyboard;

/**
 * Reading runs from projectId and chosen through steps and storyboard to path; changes to the
 * structure go back through steps().change together with the current sight. No root is named, so
 * the board has to be provided where it is used, and projectId has to be set first.
 */
@Injectable()
export class Board {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly shared = inject(SharedSteps);
  private readonly navigation = inject(NavigationService);
  private readonly firstLines = inject(FirstLines);
  private readonly overlays = inject(Overlays);
  private readonly clipboard = inject(TextClipboard);
  private readonly sheets = inject(Sheets);
  private readonly ask = inject(Ask);

  private readonly isMaker = inject(MakersRight).isMaker;
  readonly projectId = signal('');
  /**
   * Maps a marker's id to the id of the option shown here. It is replaced and not altered in
   * place, so that path is computed anew.
   */
  private readonly chosen = signal<ShownBranches>({});

  private readonly steps = computed(() => this.shared.at(projectPlace(this.projectId(), 'scenes'), NODES));
  /**
   * Stays empty until the project is known. Scenes taken out of the story are still in this list;
   * only path leaves them aside.
   */
  readonly storyboard = computed(() => (this.project.projects[this.projectId()] ? this.steps().all() : []));
  readonly isAllStored = computed(() => this.steps().isAllStored());
  readonly path = computed((): readonly PathEntry[] => storyboardPath(this.storyboard(), this.chosen()));

  /** The open end that is being led to a scene. */
  private readonly linkFrom = signal<{ nodeId: string; optionId?: string } | null>(null);
  readonly isLinking = computed(() => !!this.linkFrom());
  /**
   * Kept so that stopLink can close the toast, whichever way the linking ends.
   */
  private notice: HTMLIonToastElement | null = null;

  /**
   * Asks for what a new step needs and then creates it. A question left without an answer ends the
   * matter with nothing changed. The index serves only to tell whether the step would come first.
   */
  async requestNewStep(
    index: number | null,
    kind: StepKind,
    position: StepPosition,
    refId: string | null,
  ): Promise<void> {
    // At the end, a step is first only if the path is empty; before another, only at index 0.
    // Index 2 with 'before' is therefore open to a marker.
    const isFirst = position === 'end' ? !this.path().length : index === 0;
    if (kind === 'query') {
      if (isFirst) return this.ask.tell(words.noMarkerFirst);
      const key = await this.ask.askText(words.newMarker);
      // Spaces in a key become underscores, so 'has key' is stored as 'has_key'. Titles stay as
      // typed.
      if (key) await this.createStep({ kind, position, refId, key: key.replaceAll(' ', '_') });
      return;
    }
    // Whoever is not a maker gets the choices without the clipboard. The cast below only keeps the
    // type of the answer the same for both.
    const { clipboard: _makersOnly, ...sources } = words.sources;
    const source = await this.ask.choose<keyof typeof words.sources>(
      words.newScene,
      this.isMaker() ? words.sources : (sources as typeof words.sources),
    );
    if (source === 'fresh') {
      const title = await this.ask.askText(words.newTitle);
      if (title) await this.createStep({ kind, position, refId, title });
    }
    if (source === 'clipboard') await this.fromClipboard(position, refId);
    if (source === 'archive') await this.fromArchive(position, refId);
  }

  /**
   * Makes the id here, before anything is stored, so the same id can serve for the first lines and
   * for opening the editor.
   */
  async createStep(step: {
    kind: StepKind;
    position: StepPosition;
    refId: string | null;
    title?: string;
    key?: string;
    value?: Truth;
    /** Fills a new scene, which then opens. */
    dialogue?: string;
  }): Promise<void> {
    const { kind, title = '', key = '', value = 'true', dialogue } = step;
    const id = newId();
    // The wanted value goes to option '1000', which chs points to, and its opposite to '2000'.
    // With the default that is 'true' first and 'false' second, both as open ends.
    const other = value === 'true' ? 'false' : 'true';
    const node: StoryboardNode =
      kind === 'scene'
        ? { id, t: title, n: 'end', s: false, sce: true, que: false }
        : {
            id,
            k: key,
            s: false,
            chs: '1000',
            sce: false,
            que: true,
            o: [
              { i: '1000', v: value, n: 'end' },
              { i: '2000', v: other, n: 'end' },
            ],
          };
    // Nothing opens if the step was not stored. The first lines are left before the editor is
    // opened, so that they are there when it looks for them.
    const isStored = await this.connect(node, step.position, step.refId);
    if (!isStored || dialogue === undefined) return;
    this.firstLines.leave(id, dialogue);
    this.navigation.pushCUGC_editor(this.projectId(), id);
  }

  /** Puts a node that nothing leads to before another one, on each of its ways, or at the open end of the shown path. */
  connect(node: StoryboardNode, position: StepPosition, refId: string | null): Promise<boolean> {
    // The shown path goes along so that a step without a target can find the open end the author
    // sees.
    const path = this.path().map(entry => entry.node.id);
    const before = position === 'before' && refId ? refId : undefined;
    return this.steps().change('connect', { node, before, path }, this.sight());
  }

  async requestDeleteStep(node: StoryboardNode): Promise<void> {
    // Looks the node up again by its id, since the one handed in may be outdated or gone.
    const current = this.current(node.id);
    if (!current) return;
    if (isMarker(current)) {
      // Deleting a marker keeps the branch shown and gives up the other, so the question names
      // both: with 'false' shown, the message gets 'FALSE' as kept and 'TRUE' as lost.
      const shown = shownBranch(current, this.chosen());
      if (!shown) return;
      const { message, ...question } = words.deleteMarker;
      const lost = shown.v === 'false' ? 'TRUE' : 'FALSE';
      if (!(await this.ask.confirm({ ...question, message: message(shown.v.toUpperCase(), lost), danger: true })))
        return;
      return void this.deleteStep(current.id);
    }
    // Only the start needs these checks, for its successor becomes the new beginning. An open end
    // is stored as 'end', which is no node's id, so it counts as having no successor.
    const start = startOf(new Graph(this.storyboard()));
    if (start?.id === current.id) {
      const next = this.current(current.n);
      if (!next) return this.ask.tell(words.onlyScene);
      if (isMarker(next)) return this.ask.tell(words.markerWouldBeFirst);
    }
    await this.deleteStep(current.id);
  }

  /** A scene goes to the archive, a marker goes for good. Whatever led here leads on. */
  deleteStep(id: string): Promise<boolean> {
    return this.steps().change('remove', { id }, this.sight());
  }

  async startLink(): Promise<void> {
    const end = this.path().at(-1);
    if (!end) return;
    // Ends an earlier link first, so that its toast does not stay behind the new one.
    this.stopLink();
    // The object also serves as a token: its identity tells this link from a later one from the
    // same step.
    const from = { nodeId: end.node.id, optionId: end.shown?.i };
    this.linkFrom.set(from);
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      position: 'top',
      message: isMarker(end.node) ? `${end.node.k} = ${end.shown?.v}` : end.node.t,
      buttons: [
        {
          icon: iconFile('close-outline'),
          side: 'end',
          role: 'cancel',
          handler: () => this.stopLink(),
          htmlAttributes: { 'aria-label': WORDS.cancel },
        },
      ],
    });
    // While the toast was being made, the link may have been ended or begun anew. Such a toast is
    // removed unseen, as stopLink did not know it yet. Otherwise it is noted before it is
    // presented, so that stopLink can reach it from then on.
    if (this.linkFrom() !== from) return void toast.remove();
    this.notice = toast;
    await toast.present();
  }

  async finishLink(target: StoryboardNode): Promise<void> {
    // Has to be read before stopLink, which clears it. Linking ends in any case, also when the
    // target is then refused.
    const from = this.linkFrom();
    this.stopLink();
    if (!from) return;
    // If the target already leads to the open end, the link would close a circle: with A, B, C in
    // a row, C cannot lead to A, because C follows A. A step leading to itself is tested apart.
    const following = new Graph(this.storyboard()).following(target.id);
    if (target.id === from.nodeId || following.has(from.nodeId)) return this.ask.tell(words.endlessLoop);
    const { nodeId, optionId } = from;
    await this.steps().change('join', { from: nodeId, optionId, to: target.id }, this.sight());
  }

  /**
   * May be called with no link open; startLink and finishLink both do so without asking first.
   */
  stopLink(): void {
    this.linkFrom.set(null);
    void this.notice?.dismiss();
    this.notice = null;
  }

  /**
   * Cuts the way on from this node. What it led to stays in the storyboard and on any other way
   * that leads there.
   */
  breakLink(node: StoryboardNode): Promise<boolean> {
    return this.steps().change('part', { id: node.id }, this.sight());
  }

  /** Shows another branch here at once. Whoever opens the storyboard later begins with it, too. */
  async showBranch(marker: BranchMarker, chs: string): Promise<void> {
    this.chosen.update(chosen => ({ ...chosen, [marker.id]: chs }));
    // Written straight to the marker's document. If that fails it is only logged, and the branch
    // chosen here stays shown.
    await this.documents.update(this.place(marker.id), { chs }).catch(error => console.warn('[studio] branch', error));
  }

  /** Writes some fields of a node, and leaves co-authors theirs. */
  update(node: StoryboardNode, change: Partial<StudioScene> | Partial<BranchMarker>): Promise<boolean> {
    return this.steps().change('set', { id: node.id, fields: change }, this.sight());
  }

  /** The scene as its fields are to know it: without what was typed there and waits. */
  beneathFields(scene: StudioScene): StudioScene {
    // Falls back to the scene handed in when the steps hold none with this id.
    return (this.steps().beneathFields().get(scene.id) as StudioScene | undefined) ?? scene;
  }

  /** Answers no where a co-author has written there since. */
  rewrite({ id }: StudioScene, fields: { t: string } | { d: string; todo?: true }, read: string): Promise<boolean> {
    const steps = this.steps();
    const [key, text] = 't' in fields ? (['t', fields.t] as const) : (['d', fields.d] as const);
    const field = `${id}/${key}`;
    // The callback picks the same field out of whatever nodes it is given; a missing scene counts
    // as having no text.
    const replaced = steps.replaced(field, read, nodes => (nodes.get(id) as StudioScene | undefined)?.[key] ?? '');
    return steps.change('rewrite', { id, fields, read: replaced }, { ...this.sight(), field, text });
  }

  updateIndicators({ sceneId, projectId, indicators }: SceneIndicators): void {
    // Reports for another project, for an unknown step or for a marker are dropped.
    const node = projectId === this.projectId() && this.current(sceneId);
    if (!node || !isScene(node)) return;
    const { img, song, todo, pau, varia, clip, time, ach, imp, maxLength } = indicators;
    const change: Partial<StudioScene> = {
      hasImg: img,
      hasSong: song,
      hasTodo: todo,
      hasPau: pau,
      hasVaria: varia,
      hasClip: clip,
      hasTime: time,
      hasAch: ach,
      hasImp: imp,
      maxLength,
    };
    // One differing value is enough to write the whole set; if all are equal, nothing is written.
    // The comparison is strict, so a field the node lacks differs from false.
    const isNew = Object.entries(change).some(([key, value]) => node[key as keyof StudioScene] !== value);
    // Whoever only looked into a scene may not be allowed to write it.
    if (isNew) void this.documents.update(this.place(sceneId), change).catch(() => {});
  }

  private async fromClipboard(position: StepPosition, refId: string | null): Promise<void> {
    const text = await this.clipboard.read();
    if (text === null) return;
    const [first] = text.split('\n');
    const form = TITLE_FORMS.find(start => first.startsWith(start));
    // '# Scene The Harbour' gives 'The Harbour'. Without a known heading, or with nothing after
    // it, the default title is used. The text is handed on uncut either way.
    const title = (form && first.slice(form.length).trim()) || 'Imported Scene';
    await this.createStep({ kind: 'scene', position, refId, title, dialogue: text });
  }

  private async fromArchive(position: StepPosition, refId: string | null): Promise<void> {
    const node = await this.sheets.open<StudioScene>(
      () => import('../pages/scenesarchive/scenesarchive-page').then(m => m.ScenesarchivePage),
      { label: words.archive, inputs: { projectId: this.projectId(), asModal: true } },
    );
    // The storyboard may have changed while the sheet was open, so the current node is taken, not
    // the one picked. It keeps its id and is connected again, not copied.
    const current = node && this.current(node.id);
    if (current) await this.connect(current, position, refId);
  }

  /** What the author looks at. */
  private sight = () => ({ shown: untracked(this.chosen) });

  private current(id: string): StoryboardNode | undefined {
    // Read untracked, so that a caller inside a computed or an effect does not come to depend on
    // the whole storyboard.
    return untracked(this.storyboard).find(node => node.id === id);
  }

  /**
   * The path of one node's document, for the writes that go to it directly and not through the
   * shared steps.
   */
  private place(nodeId: string): readonly string[] {
    return projectPlace(untracked(this.projectId), 'scenes', nodeId);
  }
}
