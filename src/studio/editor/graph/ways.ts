/** From one box of the map to others. */
import type { GraphNode } from './layout';

export type Direction = 'up' | 'down' | 'left' | 'right';

/** The longest way down to a box, from the top, the box included. */
export function graph_findPrevious(nodes: readonly GraphNode[], node: GraphNode): GraphNode[] {
  const byId = new Map(nodes.map(other => [other.i, other]));
  const way = [node];
  for (let at: GraphNode | undefined = node; at;) {
    const { x, previous }: GraphNode = at;
    // A link from below leads back here.
    at = deepest(previous.flatMap(id => byId.get(id) ?? []).filter(before => before.x < x));
    if (at) way.unshift(at);
  }
  return way;
}

/** The first of them. */
export function deepest(nodes: readonly GraphNode[]): GraphNode | undefined {
  return nodes.reduce<GraphNode | undefined>((found, node) => (found && found.x >= node.x ? found : node), undefined);
}

export function neighbour(nodes: readonly GraphNode[], node: GraphNode, direction: Direction): GraphNode | undefined {
  const find = (id: string | undefined) => nodes.find(({ i }) => i === id);
  if (direction === 'up') return find(node.previous[0]);
  if (direction === 'down') return find(node.following[0]);
  const sign = direction === 'left' ? -1 : 1;
  return nodes
    .filter(({ x, y }) => x === node.x && (y - node.y) * sign > 0)
    .toSorted((a, b) => (a.y - b.y) * sign)
    .at(0);
}
