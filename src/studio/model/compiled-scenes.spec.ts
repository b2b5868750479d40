/** Scenes by chance, played as they are written and as they are compiled: both say the same, or the author is warned. */
import { expect, it } from 'vitest';
import type { Branch, DecisionOption, Scene, VarAssignment } from '../../engine/story-format';
import { randomOf } from '../../testing/random';
import { Graph } from '../item-graph';
import { isQuery, isSetting, type StudioItem } from '../records';
import { ask, choose, say, set, write } from '../testing/write-items';
import { Doubts } from './doubts';
import { compileScene } from './scene-compiler';

/**
 * So few that a query often meets a key that was set before.
 */
const KEYS = ['a', 'b'];
const MOST_STEPS = 60;
/**
 * Each seed gives the same scene in every run, and the expectations carry it along, so a failure
 * names the scene to repeat.
 */
const SEEDS = 1_500;

type Steps = ReturnType<typeof say>[];

/**
 * One to four steps, where queries and choices hold further steps until `depth` is used up; at 0
 * their insides are empty. `below(n)` gives a whole number from 0 to n - 1.
 */
function someSteps(below: (count: number) => number, depth: number): Steps {
  const inner = () => (depth ? someSteps(below, depth - 1) : []);
  const name = () => `L${below(1_000_000)}`;
  const answer = () => [name(), name(), ...inner()] as const;
  const line = () => say('mara', name());
  // Stands twice among five kinds, so two steps in five are plain lines. The kinds are functions,
  // so only the one drawn is built.
  const kinds = [
    line,
    line,
    () => set(KEYS[below(2)], below(2) ? 'true' : 'false'),
    () => ask(KEYS[below(2)], inner(), inner()),
    () => choose(answer(), answer()),
  ];
  return Array.from({ length: 1 + below(4) }, () => kinds[below(kinds.length)]());
}

/** Ways also meet where they were not written to meet. */
function rewire(items: readonly StudioItem[], below: (count: number) => number): void {
  for (const item of items) {
    for (const link of item.spl ? item.o! : [item]) {
      const target = items[below(items.length)];
      // A target that leads back to the item would close a circle. The graph is built anew for
      // each link, since earlier turns have already moved some.
      const isLoop = target === item || new Graph(items).following(target.i).has(item.i);
      // One permitted link in five is moved, when `below(5)` gives 0.
      if (!isLoop && !below(5)) link.n = target.i;
    }
  }
}

/** Each answer is chosen by its place in the run. */
const answerAt = (count: number, options: number) => ((count * 7) >> 1) % options;

function asWritten(items: readonly StudioItem[]): string[] {
  const said: string[] = [];
  const values: Record<string, unknown> = {};
  let item = items.find(({ frs }) => frs);
  for (let steps = 0; item && steps < MOST_STEPS; steps++) {
    const { k = '', v, o = [] }: StudioItem = item;
    let next = item.n;
    if (isSetting(item)) values[k] = v;
    else if (isQuery(item)) next = o.find(side => side.v === String(values[k] === 'true'))!.n;
    else if (item.spl) {
      // The choice hangs on how much was said so far. After one line, 7 halved is 3, which takes
      // the second of two answers; after three it is 10 and takes the first. Both players pick
      // alike as long as they have said the same.
      const option = o[answerAt(said.length, o.length)];
      said.push(option.m!);
      next = option.n;
    } else said.push(item.m!);
    item = items.find(({ i }) => i === next);
  }
  return said;
}

function asCompiled({ messages }: Scene): string[] {
  const said: string[] = [];
  const values: Record<string, unknown> = {};
  let message = messages.find(({ s }) => s);
  while (message && said.length < MOST_STEPS) {
    // Where there is no decision this is falsy, and the next line reads text, settings and
    // branches from the message itself.
    const option = message.d && (message.p as DecisionOption[])[answerAt(said.length, (message.p as []).length)];
    const { t, vars, n } = (option || message) as { t: string; vars?: VarAssignment[]; n?: Branch[] };
    // Such a message says nothing of its own. Counting it would shift the place by which answers
    // are chosen.
    if (t !== '...') said.push(t);
    for (const { key, val } of vars ?? []) values[key] = val;
    // The first branch whose conditions all hold is taken, and one without conditions always
    // holds. With `equ` false the value must differ, which a key that was never set does.
    const way = n?.find(({ conds }) => conds.every(({ key, val, equ }) => (values[key] === val) === equ));
    message = messages.find(({ i }) => i === way?.n);
  }
  return said;
}

/** What the warning asks for. */
const withLinesBehindSettings = (items: readonly StudioItem[]) =>
  items.flatMap((item): StudioItem[] =>
    isSetting(item)
      ? [
          { ...item, n: `${item.i}0` },
          { i: `${item.i}0`, m: `behind ${item.i}`, n: item.n },
        ]
      : [item],
  );

it('plays what is written or warns, and a line behind each setting is all it takes', () => {
  const project = { doc: { n: 'Fog' }, contactsById: {} };
  const compile = (items: readonly StudioItem[]) => {
    const doubts = new Doubts();
    const scene = compileScene({ projectId: 'p', sceneId: 's', stb: 'echo', node: {}, items, project, doubts });
    return { scene, warns: doubts.early.size > 0 };
  };
  for (let seed = 1; seed <= SEEDS; seed++) {
    const random = randomOf(seed);
    const below = (count: number) => Math.floor(random() * count);
    const items = write(...someSteps(below, 2));
    rewire(items, below);
    const { scene, warns } = compile(items);
    // With a warning the two may differ, so nothing is compared.
    if (!warns) expect([seed, ...asCompiled(scene)]).toEqual([seed, ...asWritten(items)]);
    // A setting `x` now leads to a line `x0`, which leads on to where `x` led. The added lines are
    // spoken, so the compiled scene is compared with the mended items and not with the first ones.
    const mended = withLinesBehindSettings(items);
    const after = compile(mended);
    expect([seed, after.warns, ...asCompiled(after.scene)]).toEqual([seed, false, ...asWritten(mended)]);
  }
});
