/** The scene that is open in the editor, as all its authors leave it. */
import { computed, DestroyRef, inject, Injectable, signal, untracked } from '@angular/core';
import { Change, DocumentError, Documents, isPathSegment, Stop, type Found } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { updated } from '../model/live-list';
import { NODES } from '../model/storyboard-nodes';
import type { Shown } from '../item-graph';
import { projectPlace } from '../places';
import type { StudioItem, StudioScene, TypingMark } from '../records';
import { SharedSteps, type Form, type StepsAt } from '../shared-steps';
import { Ids } from './new-items';
import { SCENE_WORKS } from './scene-works';
import { PLACEHOLDERS } from './shown-path';

@Injectable()
export class LiveScene {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly shared = inject(SharedSteps);
  private stops: Stop[] = [];

  readonly projectId = signal('');
  readonly sceneId = signal('');
  private readonly told = signal<StudioScene | null>(null);
  private readonly nodes = computed(() => this.shared.at(projectPlace(this.projectId(), 'scenes'), NODES));
  /** With what this author has changed in it: the news of that can come long after it is stored. */
  readonly scene = computed((): StudioScene | null => {
    const scene = this.told();
    const isChanged = !!scene && this.nodes().untold().has(scene.id);
    return isChanged ? { ...scene, ...(this.nodes().steps().get(scene.id) as StudioScene) } : scene;
  });
  /** What this author and others write into it. */
  readonly steps = signal<StepsAt<StudioItem, typeof SCENE_WORKS> | null>(null);
  readonly items = computed(() => this.steps()?.all() ?? NONE);
  /** The lines that wait to be stored. */
  readonly unsent = computed(() => this.steps()?.unsent() ?? NOTHING);
  readonly unsentTexts = computed(() => this.steps()?.unsentTexts() ?? NOTHING);
  readonly typings = signal<readonly TypingMark[]>([]);
  /** All items are there: before that nothing can be written behind them. */
  readonly hasArrived = signal(false);
  /** It is gone. Where the whole project is closed to the player, its mirror tells. */
  readonly isClosed = signal(false);
  /** An item lies under another id than its own, so that nothing leads to it. */
  readonly misplaced = signal<string | null>(null);

  /** What each fork showed when it came: what co-authors choose later moves nothing here. */
  private readonly firstChoices = signal<Shown>({});
  readonly firstShown = computed(() => this.firstChoices());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  open(projectId: string, sceneId: string): void {
    if (projectId === this.projectId() && sceneId === this.sceneId() && this.stops.length) return;
    this.close();
    this.projectId.set(projectId);
    this.sceneId.set(sceneId);
    this.steps.set(null);
    this.typings.set([]);
    this.firstChoices.set({});
    this.hasArrived.set(false);
    if (!isPathSegment(projectId) || !isPathSegment(sceneId)) return this.isClosed.set(true);
    this.isClosed.set(false);
    const lost = ({ code }: DocumentError) => this.isClosed.set(code !== 'permission-denied');
    const steps = this.shared.at(this.place('items'), ITEMS);
    this.steps.set(steps);
    this.stops = [
      this.documents.watch<StudioScene>(
        this.place(),
        scene => {
          this.told.set(scene && { ...scene, id: sceneId });
          if (!scene) this.isClosed.set(true);
        },
        lost,
      ),
      this.documents.watchList<StudioItem>(
        this.place('items'),
        {},
        (found, changes) => {
          this.choose(changes);
          steps.hear(found.filter(isInPlace));
          const misplaced = changes.findLast(change => change.type !== 'removed' && !isInPlace(change));
          if (misplaced) this.misplaced.set(misplaced.id);
          this.hasArrived.set(true);
        },
        lost,
      ),
      this.documents.watchList<TypingMark>(
        this.place('typings'),
        {},
        (_, changes) =>
          this.typings.update(typings =>
            updated(
              typings,
              changes.map(change => untilNow(change, this.clock.ahead)),
            ),
          ),
        lost,
      ),
    ];
  }

  close(): void {
    for (const stop of this.stops) stop();
    this.stops = [];
  }

  place(...below: string[]): readonly string[] {
    return projectPlace(untracked(this.projectId), 'scenes', untracked(this.sceneId), ...below);
  }

  /** Fields of the scene itself. */
  updateScene(fields: Partial<StudioScene>): Promise<boolean> {
    return untracked(this.nodes).change('set', { id: untracked(this.sceneId), fields });
  }

  private choose(changes: readonly Change<StudioItem>[]): void {
    const known = new Map(untracked(this.items).map(item => [item.i, item]));
    const choices: Record<string, string> = {};
    for (const { type, id, data } of changes) {
      const before = known.get(id);
      if (type === 'removed' || !data.chs || before?.spl) continue;
      // Where a co-author forks a line, this author stays on its way.
      choices[id] = (before && data.o?.[0]?.i) || data.chs;
    }
    if (Object.keys(choices).length) this.firstChoices.update(all => ({ ...all, ...choices }));
  }
}

const NONE: readonly StudioItem[] = [];
const NOTHING: ReadonlySet<string> = new Set();

const ITEMS: Form<StudioItem, typeof SCENE_WORKS> = {
  works: SCENE_WORKS,
  ids: new Ids(),
  read: ({ id, data }) => held({ ...(data as StudioItem), i: id }),
  store: toStored,
  startsOf: graph => graph.steps.filter(({ frs }) => frs),
  // A line that becomes an answer, or an answer that becomes a line, is not lost.
  textsIn: ({ m = '', spl, o = [] }) => (spl ? o.map(answer => answer.m ?? '').filter(isWritten) : [m]),
  asStart: (item, frs) => ({ ...item, frs }),
};

const isWritten = (text: string) => !PLACEHOLDERS.includes(text);

const isInPlace = ({ id, data }: Found<StudioItem>) => String(data.i) === id;

/** By this phone's clock. Whose own is ahead would be typing for as long. */
function untilNow(change: Change<TypingMark>, ahead: number): Change<TypingMark> {
  return { ...change, data: { ...change.data, at: Math.min(change.data.at + ahead, Date.now()) } };
}

/** Authors write German: where an item has a German text of its own, that is the one they see and change. */
function held(item: StudioItem): StudioItem {
  if (item.spl) return { ...item, o: item.o?.map(option => ({ ...option, m: option.m_DE ?? option.m })) };
  return { ...item, m: item.m_DE ?? item.m, ...(item.cdi_DE && { cdi: item.cdi_DE }) };
}

function toStored(item: StudioItem): StudioItem {
  const german = <T extends { m?: string; m_DE?: string }>(text: T): T =>
    text.m_DE === undefined ? text : { ...text, m_DE: text.m ?? '' };
  if (item.spl) return { ...item, o: item.o?.map(german) };
  return { ...german(item), ...(item.cdi_DE && { cdi_DE: item.cdi }) };
}
