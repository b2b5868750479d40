/** The scene that is open in the editor, as all its authors leave it. */
import { computed, DestroyRef, inject, Injectable, signal, untracked } from '@angular/core';
import { Change, Documents, isOffline, isPathSegment, Stop, Write } from '../../platform/documents';
import type { Changes } from '../draft';
import { updated } from '../model/live-list';
import { Storing } from '../model/storing';
import { projectPlace } from '../places';
import type { StudioItem, StudioScene, TypingMark } from '../records';
import type { Shown } from './shown-path';

@Injectable()
export class LiveScene {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private stops: Stop[] = [];

  readonly projectId = signal('');
  readonly sceneId = signal('');
  readonly scene = signal<StudioScene | null>(null);
  readonly items = signal<readonly StudioItem[]>([]);
  readonly typings = signal<readonly TypingMark[]>([]);
  /** All items are there: before that nothing can be written behind them. */
  readonly hasArrived = signal(false);
  /** It is gone, or closed to the player. */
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
    this.items.set([]);
    this.typings.set([]);
    this.firstChoices.set({});
    this.hasArrived.set(false);
    if (!isPathSegment(projectId) || !isPathSegment(sceneId)) return this.isClosed.set(true);
    this.isClosed.set(false);
    const lost = () => this.isClosed.set(true);
    this.stops = [
      this.documents.watch<StudioScene>(
        this.place(),
        scene => {
          this.scene.set(scene && { ...scene, id: sceneId });
          if (!scene) lost();
        },
        lost,
      ),
      this.documents.watchList<StudioItem>(
        this.place('items'),
        {},
        (_, changes) => {
          this.take(changes);
          this.hasArrived.set(true);
        },
        lost,
      ),
      this.documents.watchList<TypingMark>(
        this.place('typings'),
        {},
        (_, changes) => this.typings.update(typings => updated(typings, changes.map(untilNow))),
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

  /**
   * All or nothing. What could not be stored is said, and the scene shows it as it was. What only waits for a connection
   * stands there already, and is sent later.
   */
  async write({ put, gone }: Changes<StudioItem>, isContestEntry = false): Promise<boolean> {
    const writes = [
      ...put.map((item): Write => {
        const data = { ...toStored(item), ...(isContestEntry && { presm: true }) };
        return { type: 'set', path: this.place('items', item.i), data };
      }),
      ...gone.map((id): Write => ({ type: 'delete', path: this.place('items', id) })),
    ];
    if (!writes.length) return true;
    let isWaiting = false;
    const isStored = await this.storing.store(() =>
      this.documents.batch(writes).catch(error => {
        isWaiting = isOffline(error);
        throw error;
      }),
    );
    return isStored || (isWaiting && this.shows(put));
  }

  /** Fields of the scene itself. */
  updateScene(change: Partial<StudioScene>): Promise<boolean> {
    return this.storing.store(() => this.documents.update(this.place(), change));
  }

  /** What was never sent is not sent later either, and gone from the scene by now. */
  private shows(written: readonly StudioItem[]): boolean {
    const texts = new Map(untracked(this.items).map(item => [item.i, textsOf(item)]));
    return written.every(item => texts.get(item.i) === textsOf(item));
  }

  private take(changes: readonly Change<StudioItem>[]): void {
    const items = new Map(untracked(this.items).map(item => [item.i, item]));
    const choices: Record<string, string> = {};
    for (const { type, id, data } of changes) {
      if (type === 'removed') {
        items.delete(id);
        continue;
      }
      if (String(data.i) !== id) {
        this.misplaced.set(id);
        continue;
      }
      const item = held({ ...data, i: id });
      if (item.chs && !items.get(id)?.spl) choices[id] = item.chs;
      items.set(id, item);
    }
    this.items.set([...items.values()]);
    if (Object.keys(choices).length) this.firstChoices.update(all => ({ ...all, ...choices }));
  }
}

/** Whose clock is ahead would be typing for as long. */
function untilNow(change: Change<TypingMark>): Change<TypingMark> {
  return { ...change, data: { ...change.data, at: Math.min(change.data.at, Date.now()) } };
}

/** All that an author has typed into it. */
const textsOf = ({ m, o = [] }: StudioItem) => JSON.stringify([m, ...o.map(option => option.m)]);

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
