/** Shows all lines of the scene at once, and how they hang together. What comes moves nothing away from the eye. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  output,
  signal,
  untracked,
} from '@angular/core';
import { wantsLessMotion } from '../../../kit/canvas';
import { LkhHoldDirective } from '../../../kit/hold';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import type { StudioItem } from '../../records';
import { EditorDesk } from '../desk';
import { Speakers } from '../screen/speakers';
import { BranchGraph } from './branch-graph';
import { areaOf, isSame, touches, type Area } from './area';
import { connectionsOf } from './connections';
import type { GraphNode } from './layout';
import { signsOf } from './signs';

/** From a box's corner to the point that stands in the middle. */
const MIDDLE_PX = 50;
/** Boxes are drawn this far around what is in sight, and anew after each such step. */
const AROUND_PX = 400;
/** Letters of this size leave the map as it is. */
const USUAL_LETTERS_PX = 16;

@Component({
  selector: 'app-branch-graph',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LkhHoldDirective],
  templateUrl: 'branch-graph-panel.html',
  styleUrl: 'branch-graph-panel.scss',
  host: { '(scroll)': 'look()' },
})
export class BranchGraphPanel {
  protected readonly graph = inject(BranchGraph);
  private readonly desk = inject(EditorDesk);
  protected readonly speakers = inject(Speakers);
  private readonly injector = inject(Injector);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly panel = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The menu of a line is asked for. */
  readonly held = output<StudioItem>();

  protected readonly zoom = signal(parseFloat(getComputedStyle(document.documentElement).fontSize) / USUAL_LETTERS_PX);
  private readonly sight = signal<Area>({ left: 0, top: 0, right: 0, bottom: 0 }, { equal: isSame });
  private readonly allConnections = computed(() => connectionsOf(this.graph.graphNodes()));
  protected readonly connections = computed(() => {
    const sight = this.sight();
    return this.allConnections().filter(({ area }) => touches(area, sight));
  });
  /** The boxes whose lines are shown beside the map. */
  protected readonly shown = computed(() => new Set(this.desk.path().map(({ spl, chs, i }) => (spl ? chs : i))));
  protected readonly boxes = computed(() => {
    const numbers = new Map(this.graph.idToNumberMapping().map(({ id, number }) => [id, number]));
    const sight = this.sight();
    const focused = this.graph.focusedNodeId();
    const near = this.graph.graphNodes().filter(node => node.i === focused || touches(areaOf(node), sight));
    return near.map(node => ({
      node,
      i: node.i,
      nr: numbers.get(node.i),
      signs: signsOf(node),
      speaker: this.speakers.of(node.c),
    }));
  });

  constructor() {
    const size = new ResizeObserver(() => this.look());
    size.observe(this.panel);
    inject(DestroyRef).onDestroy(() => size.disconnect());
    let before: GraphNode | undefined;
    effect(() => {
      const nodes = this.graph.graphNodes();
      const node = this.graph.focusedNode() ?? nodes.find(({ i }) => i === before?.i) ?? this.lastShown(nodes);
      const seen = before;
      before = node;
      // Only then can the canvas be scrolled so far.
      if (node && node !== seen) afterNextRender(() => this.follow(node, seen), { injector: this.injector });
    });
  }

  protected look(): void {
    const { scrollLeft, scrollTop, clientWidth, clientHeight } = this.panel;
    const [left, top, right, bottom] = [scrollLeft, scrollTop, scrollLeft + clientWidth, scrollTop + clientHeight].map(
      edge => Math.round(edge / this.zoom() / AROUND_PX) * AROUND_PX,
    );
    this.sight.set({
      left: left - AROUND_PX,
      top: top - AROUND_PX,
      right: right + AROUND_PX,
      bottom: bottom + AROUND_PX,
    });
  }

  protected hold({ split_i, i }: GraphNode): void {
    const id = split_i ?? i;
    const item = this.desk.path().find(step => step.i === id) ?? this.desk.getStep(id);
    if (item) this.held.emit(item);
  }

  /** Before anything has the focus, the eye rests on the last line of the path. */
  private lastShown(nodes: readonly GraphNode[]): GraphNode | undefined {
    const last = untracked(this.desk.last);
    return nodes.find(({ i, split_i }) => (last?.spl ? split_i === last.i && i === last.chs : i === last?.i));
  }

  private follow(node: GraphNode, before: GraphNode | undefined): void {
    const { panel } = this;
    const zoom = this.zoom();
    if (before?.i === node.i) {
      const left = (node.leftInt - before.leftInt) * zoom;
      const top = (node.topInt - before.topInt) * zoom;
      if (left || top) panel.scrollBy({ left, top, behavior: 'instant' });
      return;
    }
    panel.scrollTo({
      left: (node.leftInt + MIDDLE_PX) * zoom - panel.clientWidth / 2,
      top: (node.topInt + MIDDLE_PX) * zoom - panel.clientHeight / 2,
      behavior: before && !wantsLessMotion() ? 'smooth' : 'instant',
    });
    // Who goes through the map by keys is heard and seen there.
    if (panel.contains(document.activeElement)) {
      panel.querySelector<HTMLElement>('[aria-current]')?.focus({ preventScroll: true });
    }
  }
}
