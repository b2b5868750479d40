/**
 * Where each line of a scene stands on its map: the start on top, each answer in a column of its own, and all that follows
 * one level deeper. A fork is drawn as its answers.
 */
import type { StudioItem } from '../../records';

export const COLUMN_PX = 200;
export const LEVEL_PX = 100;
const MARGIN_PX = 300;
/** The columns of a small scene stand in the middle of a window that is wider than this. */
const NARROW_PX = 700;
const WIDE_MARGIN_PX = 500;

export interface GraphNode extends StudioItem {
  /** Of an answer: the fork to which it belongs. */
  split_i?: string;
  previous: string[];
  following: string[];
  /** Depth. */
  x: number;
  /** Column. */
  y: number;
  /** How many columns stand below it. */
  weight: number;
  /** Several ways come together here, and nothing stands beside it. */
  isBottleneck: boolean;
  /** No way leads here from where the scene begins. */
  isCutOff: boolean;
  leftInt: number;
  topInt: number;
}

export interface SceneMap {
  nodes: readonly GraphNode[];
  widthPx: number;
  heightPx: number;
}

/** Nothing for a scene that begins nowhere. */
export function layOut(items: readonly StudioItem[], windowPx: number): SceneMap | null {
  const nodes = linked(items.flatMap(boxesOf));
  const starts = nodes.filter(({ frs }) => frs);
  if (!starts.length) return null;

  const map = new Placing(nodes, [...starts, ...nodes]);
  // What the first start does not reach stands beside it.
  for (const root of [...starts, ...map.heads]) map.placeBelow(root);

  const columns = nodes.map(({ y }) => y);
  const least = Math.min(0, ...columns);
  const most = Math.max(0, ...columns);
  const deepest = Math.max(...nodes.map(({ x }) => x));
  const free = (windowPx - NARROW_PX) / 2 - COLUMN_PX * most;
  const room = COLUMN_PX * -least + MARGIN_PX;
  const origin = free > 0 ? Math.max(room, free + WIDE_MARGIN_PX) : room;
  for (const node of nodes) {
    node.leftInt = origin + COLUMN_PX * node.y;
    node.topInt = LEVEL_PX * node.x;
  }
  return { nodes, widthPx: origin + COLUMN_PX * (most + 2), heightPx: LEVEL_PX * (deepest + 2) };
}

function boxesOf(item: StudioItem): GraphNode[] {
  const place = { x: -1, y: 0, weight: 1, isBottleneck: false, isCutOff: false, leftInt: 0, topInt: 0 };
  const box = (more: Partial<GraphNode>) => ({ ...item, ...place, previous: [], following: [], ...more });
  if (!item.spl) return [box({})];
  return (item.o ?? []).map(({ i, c, m, n, sugg }) => box({ split_i: item.i, i, c, m, n, sugg }));
}

/** Whoever leads to a fork leads to each of its answers. */
function linked(nodes: GraphNode[]): GraphNode[] {
  const targets = Map.groupBy(nodes, ({ split_i, i }) => split_i ?? i);
  for (const node of nodes) {
    for (const target of targets.get(node.n ?? '') ?? []) {
      node.following.push(target.i);
      target.previous.push(node.i);
    }
  }
  return nodes;
}

/** Ways may lead back to where they come from: such a link is drawn, and places nothing. */
class Placing {
  private readonly nodes: readonly GraphNode[];
  private readonly byId: ReadonlyMap<string, GraphNode>;
  private readonly onward = new Map<GraphNode, GraphNode[]>();
  private readonly parents = new Map<GraphNode, GraphNode[]>();
  /** Each before all that follows it. */
  private readonly order: GraphNode[] = [];
  /** What is being placed. */
  private tree: ReadonlySet<GraphNode> = new Set();
  private nextColumn = 0;

  constructor(nodes: readonly GraphNode[], roots: readonly GraphNode[]) {
    this.nodes = nodes;
    this.byId = new Map(nodes.map(node => [node.i, node]));
    for (const node of nodes) this.parents.set(node, []);
    for (const root of roots) this.sort(root, new Set());
    this.order.reverse();
  }

  /** What nobody leads to; the rest hangs on these. */
  get heads(): GraphNode[] {
    return this.order.filter(node => !this.parents.get(node)!.length);
  }

  /** Places all below the root that has no place yet. */
  placeBelow(root: GraphNode): void {
    if (root.x >= 0) return;
    const tree = this.measure(root);
    this.tree = new Set(tree);
    this.weigh(tree);
    const isFirst = this.nextColumn === 0;
    this.spread(tree);
    const columns = tree.map(({ y }) => y);
    const shift = isFirst ? 0 : this.nextColumn - Math.min(...columns);
    for (const node of tree) {
      node.y += shift;
      node.isCutOff = !root.frs;
    }
    this.nextColumn = Math.max(this.nextColumn, Math.max(...columns) + shift + 1);
  }

  private sort(node: GraphNode, above: Set<GraphNode>): void {
    if (this.onward.has(node)) return;
    const onward: GraphNode[] = [];
    this.onward.set(node, onward);
    above.add(node);
    for (const id of node.following) {
      const next = this.byId.get(id)!;
      if (above.has(next)) continue;
      onward.push(next);
      this.parents.get(next)!.push(node);
      this.sort(next, above);
    }
    above.delete(node);
    this.order.push(node);
  }

  /** As deep as the longest way leads. */
  private measure(root: GraphNode): GraphNode[] {
    const isPlaced = new Set(this.nodes.filter(({ x }) => x >= 0));
    root.x = 0;
    return this.order.filter(node => {
      if (node.x < 0 || isPlaced.has(node)) return false;
      for (const next of this.onward.get(node)!) if (!isPlaced.has(next)) next.x = Math.max(next.x, node.x + 1);
      return true;
    });
  }

  /** What several boxes lead to takes its room once. */
  private weigh(tree: readonly GraphNode[]): void {
    const levels = Map.groupBy(tree, ({ x }) => x);
    for (const node of tree.toReversed()) {
      node.isBottleneck = this.parents.get(node)!.length > 1 && levels.get(node.x)!.length === 1;
      const rooms = this.placedBy(node).map(next =>
        next.isBottleneck ? 1 : next.weight / this.placersOf(next).length,
      );
      node.weight = Math.max(1, sum(rooms));
    }
  }

  /** Level by level, each box in the middle of what follows it. */
  private spread(tree: readonly GraphNode[]): void {
    const wanted = new Map(tree.map(node => [node, [] as number[]]));
    const levels = Map.groupBy(
      tree.toSorted((a, b) => a.x - b.x),
      ({ x }) => x,
    );
    for (const level of levels.values()) {
      for (const node of level) node.y = node.isBottleneck ? this.joinWays(node) : mean(wanted.get(node)!);
      level.sort((a, b) => a.y - b.y);
      for (const [place, node] of level.entries()) {
        if (place) node.y = Math.max(node.y, level[place - 1].y + 1);
        const next = this.placedBy(node);
        let from = node.y - (sum(next.map(bandOf)) - 1) / 2;
        for (const child of next) {
          const band = bandOf(child);
          wanted.get(child)!.push(from + (band - 1) / 2);
          from += band;
        }
      }
    }
  }

  /** Below the last of those that lead here, or between them where that is the middle of the scene. */
  private joinWays(node: GraphNode): number {
    const count = this.parents.get(node)!.length;
    let passed = 0;
    let column = 0;
    for (const { y } of this.placersOf(node).toSorted((a, b) => a.y - b.y)) {
      passed += y;
      column = column === 0 ? passed / count : y;
    }
    return column;
  }

  /** A box is placed from above, by the deepest of those that lead to it. */
  private placedBy(node: GraphNode): GraphNode[] {
    return this.onward.get(node)!.filter(next => next.x === node.x + 1 && this.tree.has(next));
  }

  private placersOf(node: GraphNode): GraphNode[] {
    return this.parents.get(node)!.filter(parent => parent.x === node.x - 1 && this.tree.has(parent));
  }
}

const bandOf = ({ isBottleneck, weight }: GraphNode) => (isBottleneck ? 1 : weight);
const sum = (numbers: readonly number[]) => numbers.reduce((all, one) => all + one, 0);
const mean = (numbers: readonly number[]) => (numbers.length ? sum(numbers) / numbers.length : 0);
