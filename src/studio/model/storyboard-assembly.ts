/** Joins the scenes of a storyboard: which can be reached, and under which conditions one follows another. */
import type { Branch, Condition, Message, Scene, SceneInfo, Storyboard } from '../../engine/story-format';
import { isMarker, isScene, type StoryboardNode, type StudioScene } from '../records.ts';

/** An episode as the engine takes it. */
export interface Bundle {
  storyboard: Storyboard;
  fullScenes: Scene[];
}

const END = 'end';
const ENDS: readonly Branch[] = [{ conds: [], n: END }];

export interface AssembledScene {
  node: StudioScene;
  /** The scenes that follow. Markers have become conditions. */
  next: Branch[];
}

/** All scenes that can be reached, each once and before those that follow it. */
export function assemble(nodes: readonly StoryboardNode[], start: StoryboardNode): AssembledScene[] {
  const byId = new Map(nodes.map(node => [node.id, node]));
  const found = new Map<string, AssembledScene>();
  const add = (id: string) => {
    const node = byId.get(id);
    if (!node || !isScene(node) || found.has(id)) return;
    const next = follow(byId, node.n, new Set());
    found.set(id, { node, next });
    for (const branch of next) add(branch.n);
  };
  add(start.id);
  return [...found.values()];
}

/**
 * The story without its empty scenes: what led to them leads on. An empty one at the start stays where the story forks right
 * behind it, as it has to begin somewhere.
 */
export function withoutEmpty(scenes: readonly AssembledScene[], isEmpty: (id: string) => boolean): AssembledScene[] {
  const byId = new Map(scenes.map(scene => [scene.node.id, scene]));
  const past = (branch: Branch, passed: ReadonlySet<string>): Branch[] => {
    if (!byId.has(branch.n) || !isEmpty(branch.n)) return [branch];
    if (passed.has(branch.n)) return [{ ...branch, n: END }];
    const now = new Set([...passed, branch.n]);
    return byId
      .get(branch.n)!
      .next.flatMap(next => past(next, now))
      .map(next => ({ ...next, conds: [...next.conds, ...branch.conds] }));
  };
  if (scenes.every(({ node }) => isEmpty(node.id))) return [];
  const [first] = scenes;
  const ways = past({ conds: [], n: first.node.id }, new Set());
  const start = (ways.length === 1 && byId.get(ways[0].n)) || first;
  const others = scenes.filter(scene => scene !== start && !isEmpty(scene.node.id));
  return [start, ...others].map(({ node, next }) => ({ node, next: next.flatMap(branch => past(branch, new Set())) }));
}

/** Markers that lead only to each other end the story. */
function follow(byId: ReadonlyMap<string, StoryboardNode>, id: string, passed: ReadonlySet<string>): Branch[] {
  const node = byId.get(id);
  if (!node || passed.has(id)) return [...ENDS];
  if (isScene(node)) return [{ conds: [], n: id }];
  if (!isMarker(node) || !node.o?.length) return [...ENDS];
  return node.o.flatMap(option => {
    const condition: Condition = { key: node.k, val: 'true', equ: option.v !== 'false' };
    const branches = follow(byId, option.n, new Set([...passed, id]));
    return branches.map(branch => ({ ...branch, conds: [...branch.conds, condition] }));
  });
}

/** Folds an episode into one scene that stands alone. */
export function compressToEcho({ storyboard, fullScenes }: Bundle): Scene {
  const { info } = storyboard;
  const startOf = new Map(
    fullScenes.map(scene => [scene.info.i, scene.messages.findLast(({ s }) => s)?.i ?? `${scene.info.i}_end`]),
  );
  const messages = fullScenes.flatMap(scene => {
    const { i: scn, n = [], sc, s } = scene.info;
    const end = `${scn}_end`;
    const toEnd = (branches: readonly Branch[] = []) =>
      branches.map(branch => (branch.n === END ? { ...branch, n: end } : branch));
    const lines = scene.messages.map((message): Message => {
      if (message.d && Array.isArray(message.p)) {
        return { ...message, p: message.p.map(option => ({ ...option, scn: info.i, n: toEnd(option.n) })) };
      }
      return { ...message, s: !!message.s && !!s, n: toEnd(message.n) };
    });
    const closing = {
      c: sc,
      d: false,
      g: [],
      i: end,
      in: true,
      mods: [],
      p: 0,
      s: false,
      scn,
      sys: true,
      t: '...',
      vars: [],
      n: n.map(branch => ({ ...branch, n: startOf.get(branch.n) ?? branch.n })),
    } as Message;
    return [...lines, closing];
  });
  const [first] = fullScenes;
  const whole: SceneInfo = {
    ugc: true,
    d: info.d,
    i: info.i,
    im: info.im,
    lang: info.lang,
    e: [],
    l: true,
    mu: first?.info.mu,
    r: first?.info.r,
    sc: first?.info.sc,
    stb: 'echo',
    t: info.n,
    v: 1,
  };
  return { info: whole, messages: messages.map(message => ({ ...message, scn: info.i, stb: 'echo' })) };
}
