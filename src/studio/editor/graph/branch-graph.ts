/** The map of the scene: where each line stands on it, and which one the author looks at. */
import { computed, DestroyRef, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { DeviceService } from '../../../shell/device';
import { shownOption } from '../../item-graph';
import type { StudioItem } from '../../records';
import { EditorDesk } from '../desk';
import { ListScroll } from '../screen/list-scroll';
import { layOut, type GraphNode, type SceneMap } from './layout';
import { numbered, type ItemNumber } from './numbers';
import { graph_findPrevious, neighbour, type Direction } from './ways';

/** Several changes are drawn together. */
const DRAWS_AFTER_MS = 300;
/** Beside the lines there is room for it. */
const WIDE = '(min-width: 900px)';
/**
 * One shared object: setting it again while it is already there counts as no change.
 */
const EMPTY: SceneMap = { nodes: [], widthPx: 0, heightPx: 0 };

@Injectable()
export class BranchGraph {
  private readonly desk = inject(EditorDesk);
  private readonly list = inject(ListScroll);
  private readonly device = inject(DeviceService);
  private readonly isWide = signal(false);

  /**
   * Falls back to the empty map as soon as another scene opens, so that the boxes of the former
   * one are not shown until the next drawing.
   */
  readonly map = linkedSignal({ source: this.desk.sceneId, computation: () => EMPTY });
  readonly graphNodes = computed(() => this.map().nodes);
  readonly showGraph = computed(() => this.isWide() && this.graphNodes().length > 0);
  /**
   * Kept from drawing to drawing, so that lines hold on to their numbers. Another scene starts
   * counting anew.
   */
  readonly idToNumberMapping = linkedSignal<string, readonly ItemNumber[]>({
    source: this.desk.sceneId,
    computation: () => [],
  });

  /** Of a fork, the answer that is shown. */
  readonly focusedNodeId = computed(() => {
    // A fork has no box of its own; its answers have. The focus of the desk names the fork, so it
    // is translated here, and becomes '' if no answer is shown.
    const id = this.desk.focusedStepId();
    const item = this.desk.pathway().find(({ i }) => i === id);
    return item?.spl ? (shownOption(item, this.desk.shown())?.i ?? '') : id;
  });
  /**
   * Undefined as long as the focused line has not been drawn.
   */
  readonly focusedNode = computed(() => this.graphNodes().find(({ i }) => i === this.focusedNodeId()));

  constructor() {
    const wide = matchMedia(WIDE);
    const measure = () => this.isWide.set(wide.matches);
    // The event tells of later changes only, so the first state is read by hand.
    measure();
    wide.addEventListener('change', measure);
    inject(DestroyRef).onDestroy(() => wide.removeEventListener('change', measure));
    // Each change of the items clears the waiting timer and starts a new one. Three changes within
    // 300 ms thus give one drawing, with the items of the last.
    effect(onCleanup => {
      const items = this.desk.pathway();
      if (this.device.platform !== 'web' || this.desk.presetMode()) return this.map.set(EMPTY);
      const timer = setTimeout(() => this.graph_draw_funneled(items), DRAWS_AFTER_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }

  graph_focusNode(node: GraphNode | undefined): void {
    if (!node) return;
    const { desk } = this;
    // The box of an answer carries the id of its fork in `split_i`, and the path is made of forks
    // and lines, not of answers.
    const id = node.split_i ?? node.i;
    // Who is on the way already stays on it.
    const isShown = untracked(desk.path).some(({ i, chs }) => i === id && (!node.split_i || chs === node.i));
    if (!isShown) {
      // Goes along the boxes that lead to this one and, at each answer among them, has the desk
      // show that answer. Plain lines have no `split_i` and need no choice. Afterwards the path
      // runs through the chosen box.
      for (const { split_i, i } of graph_findPrevious(this.graphNodes(), node)) if (split_i) desk.show(split_i, i);
    }
    desk.focusedStepId.set(id);
    this.list.scrollToPathStep(id);
  }

  /** Answers whether there is anything in this direction. */
  move(direction: Direction): boolean {
    const node = this.focusedNode();
    const next = node && neighbour(this.graphNodes(), node, direction);
    // Without a neighbour `next` is undefined; the call then does nothing, and the answer is
    // false.
    this.graph_focusNode(next);
    return !!next;
  }

  private graph_draw_funneled(items: readonly StudioItem[]): void {
    for (const item of items) {
      // A fork leads on through its answers, so those are looked at instead of its own `n`. Such a
      // loop is reported, and the drawing goes on.
      const leadsToItself = (item.spl ? (item.o ?? []) : [item]).some(({ n }) => n === item.i);
      if (leadsToItself) console.error('[studio] This line leads to itself:', item.i);
    }
    const map = layOut(items, window.innerWidth);
    // Without a start there is nothing to lay out, and the map drawn before stays.
    if (!map) return;
    const { desk } = this;
    const last = untracked(desk.last);
    const isOwn = last?.ath === desk.author.uid;
    const isNew = (id: string) => !this.graphNodes().some(({ i, split_i }) => (split_i ?? i) === id);
    // Must come before the new map is set, as `isNew` looks for the line in the old one. On the
    // first drawing the map is still empty, so `showGraph` is false and the focus stays where it
    // is.
    if (this.showGraph() && last && isOwn && isNew(last.i)) desk.focusedStepId.set(last.i);
    this.idToNumberMapping.update(known => numbered(known, map.nodes, items));
    this.map.set(map);
  }
}
