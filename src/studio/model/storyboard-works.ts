/** All that authors do to the nodes of a storyboard, by name. Each looks up in the draft what co-authors have left of them. */
import type { Draft } from '../draft';
import { Graph, startOf } from '../item-graph';
import { isMarker, isScene, type BranchMarker, type StoryboardNode, type StudioScene } from '../records';
import type { Works } from '../shared-steps';

interface Connected {
  node: StoryboardNode;
  /** Before this one, on each of its ways, or else at the open end of the path. */
  before?: string;
  /** What the author saw on it. */
  path: readonly string[];
}

export const STORYBOARD_WORKS = {
  /** Puts in a node to which nothing leads. */
  connect(draft, { node, before, path }: Connected) {
    // What already stands elsewhere, such as a scene from the archive, keeps all but its link.
    const put = (n: string, s: boolean) => ledTo({ ...(draft.find(node.id) ?? node), s }, n);
    const reached = new Graph(draft.all).reachedFrom(startsOf(new Graph(draft.all)));
    const isThere = (id: string) => id !== node.id && [...reached].some(other => other.id === id);
    const behind = before && isThere(before) ? draft.find(before) : undefined;
    if (!behind) {
      // The last scene may have gone meanwhile.
      const last = path.findLast(isThere) ?? [...reached].find(({ id }) => id !== node.id)?.id;
      return last ? draft.putBehind(last, n => put(n, false)) : draft.put(put('end', true));
    }
    const isStart = isStartOf(draft, behind);
    draft.redirect(behind.id, node.id);
    draft.put(put(behind.id, isStart));
    if (isStart) for (const other of draft.all) if (other.s && other.id !== node.id) draft.put({ ...other, s: false });
    return true;
  },

  /** A scene goes to the archive, a marker goes for good. Whatever led here leads on. */
  remove(draft, { id }: { id: string }) {
    const node = draft.find(id);
    if (!node) return;
    const wasStart = isStartOf(draft, node);
    const target = draft.nextOf(node);
    const next = target === id ? 'end' : target;
    draft.redirect(id, next);
    const following = draft.find(next);
    if (wasStart && following) draft.put({ ...following, s: true });
    if (isScene(node)) draft.put({ ...node, n: '', s: false });
    else draft.drop(id);
  },

  /** Also a scene goes for good. */
  discard(draft, { id }: { id: string }) {
    const node = draft.find(id);
    if (!node) return;
    const next = draft.nextOf(node);
    draft.redirect(id, next === id ? 'end' : next);
    const following = draft.find(next);
    if (node.s && following && next !== id) draft.put({ ...following, s: true });
    draft.drop(id);
  },

  /** Never in a circle. */
  join(draft, { from, optionId, to }: { from: string; optionId?: string; to: string }) {
    const behind = new Graph(draft.all).following(to);
    for (const id of behind) draft.find(id);
    if (!behind.has(from)) draft.join(from, to, optionId);
  },

  part: (draft, { id }: { id: string }) => draft.lead(id, 'end'),

  /** Leaves co-authors the other fields. */
  set(draft, { id, fields }: { id: string; fields: Partial<StudioScene> | Partial<BranchMarker> }) {
    const node = draft.find(id);
    if (node) draft.put({ ...node, ...fields } as StoryboardNode);
  },

  /** Replaces only the text that its author has read. */
  rewrite(
    draft,
    { id, fields, read }: { id: string; fields: { t: string } | { d: string; todo?: true }; read: string },
  ) {
    const node = draft.find(id);
    if (!node || !isScene(node)) return false;
    const isRead = 't' in fields ? [read, fields.t].includes(node.t) : [read, fields.d].includes(node.d ?? '');
    if (isRead) draft.put({ ...node, ...fields });
    return isRead;
  },
} satisfies Works<StoryboardNode>;

/** Usually one. Two authors may have begun in the same moment. */
export function startsOf(graph: Graph<StoryboardNode>): readonly StoryboardNode[] {
  const marked = graph.steps.filter(({ s }) => s);
  const start = startOf(graph);
  return marked.length || !start ? marked : [start];
}

const isStartOf = (draft: Draft<StoryboardNode>, node: StoryboardNode) => startOf(new Graph(draft.all))?.id === node.id;

function ledTo(node: StoryboardNode, n: string): StoryboardNode {
  if (!isMarker(node)) return { ...node, n };
  return { ...node, o: node.o.map(option => (option.i === node.chs ? { ...option, n } : option)) };
}
