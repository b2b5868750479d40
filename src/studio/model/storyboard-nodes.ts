/** The nodes of a storyboard, as its authors change them together. */
import { startOf, type Graph } from '../item-graph';
import type { StoryboardNode } from '../records';
import type { Form } from '../shared-steps';

export const NODES: Form<StoryboardNode> = {
  read: ({ id, data }) => ({ ...(data as StoryboardNode), id }),
  store: node => node,
  startsOf,
  textsIn: ({ id }) => [id],
  asStart: (node, s) => ({ ...node, s }),
};

/** Usually one. Two authors may have begun in the same moment. */
function startsOf(graph: Graph<StoryboardNode>): readonly StoryboardNode[] {
  const marked = graph.steps.filter(({ s }) => s);
  const start = startOf(graph);
  return marked.length || !start ? marked : [start];
}
