/**
 * What all parts of the scene editor share: the scene as it now is, the path that is shown, and what the author is doing.
 * Everything that is written goes through `change`.
 */
import { computed, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { InstanceService } from '../../shell/instance';
import { MakersRight } from '../makers-right';
import { Graph, shownOption, type Shown } from '../item-graph';
import { AuthorService } from '../model/author';
import { ProjectService } from '../model/project';
import type { StudioItem } from '../records';
import { LiveScene } from './live-scene';
import type { DetailsOf, SceneWork } from './scene-works';
import { keepUnchanged, pathOf, type PathItem } from './shown-path';

export type InputMode = 'creating' | 'editing' | 'inserting';

@Injectable()
export class EditorDesk {
  readonly live = inject(LiveScene);
  readonly project = inject(ProjectService);
  readonly author = inject(AuthorService);
  readonly isMaker = inject(MakersRight).isMaker;
  private readonly instance = inject(InstanceService);
  readonly hasBranchTools = computed(() => this.isMaker() && this.instance.hasBranchTools);

  readonly projectId = this.live.projectId;
  readonly sceneId = this.live.sceneId;
  private readonly begunFor = computed(() => this.live.scene()?.pre ?? '');
  /** The contest that the scene is written for, wherever it was opened. */
  readonly presetId = linkedSignal(this.begunFor);
  readonly presetMode = computed(() => !!this.presetId());
  readonly mirror = computed(() => this.project.projects[this.projectId()]);
  /** Fellows read every scene, and write in those that were opened to them. */
  readonly isReadOnly = computed(() => {
    const scene = this.live.scene();
    const isFellow = !!this.mirror()?.has('role') && this.mirror().role === 'fellow';
    return isFellow && !!scene && !(scene.flw ?? []).some(({ aid }) => aid === this.author.uid);
  });

  /** All items, on the path or not, in the order in which they came. */
  readonly pathway = this.live.items;
  private readonly chosen = signal<Shown>({});
  readonly shown = computed((): Shown => ({ ...this.live.firstShown(), ...this.chosen() }));
  readonly path = linkedSignal<readonly PathItem[], readonly PathItem[]>({
    source: () => pathOf(this.pathway(), this.shown()),
    computation: (path, before) => keepUnchanged(path, before?.value),
  }).asReadonly();
  readonly last = computed(() => this.path().at(-1));
  /** All to which the scene leads, on this path or another one. */
  readonly told = computed(() => {
    const graph = new Graph(this.pathway());
    return graph.reachedFrom(graph.steps.filter(({ frs }) => frs));
  });

  readonly focusedStepId = signal('');
  readonly focused = computed(() => this.path().find(({ i }) => i === this.focusedStepId()));

  // The line that is being written.
  readonly inputText = signal('');
  readonly inputMode = signal<InputMode>('creating');
  readonly editingStepId = signal('null');
  readonly insertingStep = signal<StudioItem | null>(null);
  readonly insertingPosition = signal<'before' | 'after'>('after');
  readonly selectedContact = signal('');
  /** Before the scene has arrived, nobody knows what the line would follow. A new one is somebody's. */
  readonly canSend = computed(
    () => this.live.hasArrived() && (this.inputMode() === 'editing' || !!this.selectedContact()),
  );
  /** The field has the focus, or had it a moment ago. */
  readonly typing = signal(false);
  /** The makers' assistant is open. */
  readonly editorialAssistant_chatOpen = signal(false);

  getStep = (id: string): StudioItem | undefined => untracked(this.pathway).find(({ i }) => i === id);
  getChosenOption = (item: StudioItem) => shownOption(item, untracked(this.shown));

  /** Shows another answer of a fork, to this author alone. */
  show(itemId: string, optionId: string): void {
    this.chosen.update(chosen => ({ ...chosen, [itemId]: optionId }));
  }

  /**
   * Does one thing to the scene, and again where a co-author was quicker. `typed` comes back to its author where it finds no
   * place, and stays in its `field`, if it has one, until it is stored. Answers whether it was stored.
   */
  async change<K extends SceneWork>(work: K, details: DetailsOf<K>, typed?: string, field?: string): Promise<boolean> {
    const steps = untracked(this.live.steps);
    const sight = { shown: untracked(this.shown), typed, field };
    if (!steps) return false;
    if (untracked(this.presetMode)) return steps.change('inEntry', { work, details }, sight);
    return steps.change(work, details, sight);
  }
}
