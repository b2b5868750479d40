/**
 * Stories for two: each lead has scenes of their own, which meet in shared variables ("co_…"). One lead's choice sets
 * such a variable, and the other's story stands still until it has come.
 */
import { PARTNER } from '../catalogue/people.ts';
import { readBy, setBy } from './memory.ts';
import {
  ScriptError,
  readTests,
  type Block,
  type Option,
  type Place,
  type Property,
  type SceneScript,
  type Script,
  type Step,
} from './script.ts';

const LEADS = ['a', 'b'] as const;
export type Lead = (typeof LEADS)[number];

const SHARED = 'co_';

/** An answer that the partner waits for. */
interface Answer {
  readonly lead: Lead;
  /** The choice in which it is given. */
  readonly choice: Block | readonly Option[];
  readonly value: string;
  readonly option: Option;
}

/** The lead of whose half the scene is a part: "far" has "fara_lake" and "farb_lamp". */
export function leadOf(story: string, { at, id }: SceneScript): Lead {
  const lead = LEADS.find(role => id.startsWith(`${story}${role}_`));
  if (!lead) throw new ScriptError(at, `a scene of this story is called "${story}a_" or "${story}b_" and one word`);
  return lead;
}

/** Puts the partner's answers into the lines that hear them, and refuses what would leave a player waiting for ever. */
export function joinLeads(story: string, script: Script): Script {
  const answers = new Map<string, Answer[]>();
  for (const scene of script.scenes) {
    const lead = leadOf(story, scene);
    collect(scene.steps, lead, answers);
    const line = setBy(scene).find(([key, at]) => key.startsWith(SHARED) && !answers.get(key)?.some(isAt(at)));
    if (line) throw new ScriptError(line[1], `"${line[0]}" must be set in an option`);
  }

  const scenes = script.scenes.map(scene => {
    const lead = leadOf(story, scene);
    refuseWaitsBetweenScenes(scene.header);
    const joined = { ...scene, steps: joinBlock(scene.steps, lead, answers) };
    const waited = new Set(waitsIn(joined.steps));
    for (const [key, at] of readBy(joined)) {
      if (key.startsWith(SHARED) && !waited.has(at) && answers.get(key)?.[0].lead !== lead) {
        throw new ScriptError(at, `"${key}" may not have come yet; write "wait ${key} = …"`);
      }
    }
    return joined;
  });
  return { ...script, scenes };
}

/** Only two players share variables. */
export function refuseSharedVariables({ scenes }: Script): void {
  const shared = scenes.flatMap(scene => [...setBy(scene), ...readBy(scene)]).find(([key]) => key.startsWith(SHARED));
  if (shared) throw new ScriptError(shared[1], `"${shared[0]}" belongs into a story for two`);
}

const isAt =
  (at: Place) =>
  ({ option }: Answer): boolean =>
    option.properties.some(property => property.at === at);

function collect(block: Block, lead: Lead, answers: Map<string, Answer[]>): void {
  for (const step of block) {
    if (step.kind === 'fork') step.arms.forEach(arm => collect(arm.then, lead, answers));
    if (step.kind !== 'choice') continue;
    for (const option of step.options) {
      for (const { at, name, value } of option.properties) {
        if (name !== 'set' || !value.startsWith(SHARED)) continue;
        const [key, ...rest] = value.split(' ');
        const given = answers.get(key) ?? [];
        if (given.some(answer => answer.lead !== lead)) throw new ScriptError(at, `both leads set "${key}"`);
        // What was answered first holds for ever.
        if (given.some(answer => answer.choice !== step.options)) {
          throw new ScriptError(at, `"${key}" is set in another choice already`);
        }
        answers.set(key, [...given, { lead, choice: step.options, value: rest.join(' ') || 'true', option }]);
      }
      collect(option.then, lead, answers);
    }
  }
}

function joinBlock(block: Block, lead: Lead, answers: ReadonlyMap<string, readonly Answer[]>): Block {
  const within = (inner: Block) => joinBlock(inner, lead, answers);
  const partnersAnswers = (at: Place, key: string): readonly Answer[] => {
    const given = answers.get(key) ?? [];
    if (!given.length || given[0].lead === lead) throw new ScriptError(at, `the partner never sets "${key}"`);
    return given;
  };
  return block.map((step): Step => {
    if (step.kind === 'choice') {
      return { ...step, options: step.options.map(option => ({ ...option, then: within(option.then) })) };
    }
    if (step.kind === 'hear') {
      const { at, key } = step;
      const arms = partnersAnswers(at, key).map(({ value, option }) => ({
        tests: readTests(at, `${key} = ${value}`),
        then: [{ kind: 'line' as const, at, label: null, speaker: PARTNER, text: option.text, properties: [] }],
      }));
      return { kind: 'fork', at, arms, waits: true };
    }
    if (step.kind !== 'fork') return step;
    if (step.waits) {
      const [{ tests }] = step.arms;
      const known = step.arms.map(arm => arm.tests.map(({ key, val }) => `${key} ${val}`).join());
      const unheard = partnersAnswers(step.at, tests[0].key).find(({ value }) => !known.includes(`${tests[0].key} ${value}`));
      if (unheard) throw new ScriptError(step.at, `the partner can also answer "${tests[0].key} = ${unheard.value}"`);
    }
    return { ...step, arms: step.arms.map(arm => ({ ...arm, then: within(arm.then) })) };
  });
}

function waitsIn(block: Block): Place[] {
  return block.flatMap(step => {
    if (step.kind === 'choice') return step.options.flatMap(option => waitsIn(option.then));
    if (step.kind !== 'fork') return [];
    return [...(step.waits ? [step.at] : []), ...step.arms.flatMap(arm => waitsIn(arm.then))];
  });
}

/** Between two scenes no chat is open that could tell for whom the player waits. */
function refuseWaitsBetweenScenes(header: readonly Property[]): void {
  const between = header.find(({ name, value }) => name === 'next' && value.includes(SHARED));
  if (between) throw new ScriptError(between.at, 'wait for the partner inside a scene, not between two');
}
