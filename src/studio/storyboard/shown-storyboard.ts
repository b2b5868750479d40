/** One way through the storyboard: from its start along the option that each marker shows. */
import { chosenOption, Graph, startOf } from '../item-graph';
import { isMarker, type BranchMarker, type MarkerOption, type StoryboardNode } from '../records';

/** By the marker's id: the option that this author looks at. */
export type ShownBranches = Readonly<Record<string, string>>;

export interface PathEntry {
  node: StoryboardNode;
  /** Of a marker: the option whose branch is shown. */
  shown?: MarkerOption;
  /** Where the shown way goes on. */
  next: string;
  /** What follows is also reached from elsewhere. */
  linkCanBeBroken: boolean;
}

export function shownBranch(marker: BranchMarker, shown: ShownBranches): MarkerOption | undefined {
  return chosenOption({ o: marker.o, chs: shown[marker.id] ?? marker.chs });
}

export function storyboardPath(nodes: readonly StoryboardNode[], shown: ShownBranches): PathEntry[] {
  const graph = new Graph(
    nodes.map(node => (isMarker(node) ? { ...node, chs: shown[node.id] ?? node.chs } : node) as StoryboardNode),
  );
  return graph.shownPath(startOf(graph)).map((node): PathEntry => {
    const option = isMarker(node) ? chosenOption(node) : undefined;
    const next = (isMarker(node) ? option?.n : node.n) || 'end';
    const others = graph.linksTo(next).filter(link => link.step !== node || link.option !== option);
    return { node, shown: option, next, linkCanBeBroken: next !== 'end' && others.length > 0 };
  });
}
