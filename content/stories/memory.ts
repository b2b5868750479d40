/** What the stories remember of their readers, and when they forget it: so that a second reading begins clean. */
import type { Message } from './lines.ts';
import { ScriptError, readTests, type Place, type Property, type SceneScript, type Step } from './script.ts';

/** A feed or an episode. What its scenes remember has names that begin with its id. */
export interface Story {
  readonly id: string;
  /** In the order in which they are read. */
  readonly scenes: readonly SceneScript[];
}

/** A variable, and where a scene sets or reads it. */
type Mention = readonly [key: string, at: Place];

/** A restart keeps the marks of played scenes, so no story may ask for them; these are the player's own. */
const PLAYERS_OWN = /^(usr|sys)_/;

/**
 * By the id of a scene, the variables that its first line sets back: those of the scene itself, and those of the scenes
 * behind it that a player may miss.
 */
export function whatScenesForget(stories: readonly Story[]): ReadonlyMap<string, readonly string[]> {
  refuseUnsetVariables(stories);
  const setIn = new Map<string, string>();
  const forgotten = new Map<string, string[]>();
  for (const { id, scenes } of stories) {
    let sure: string | undefined;
    for (const scene of scenes) {
      const own = new Map(setBy(scene).filter(([key]) => key.startsWith(`${id}_`)));
      for (const [key, at] of own) {
        // Two scenes could not both forget it: the second would take back what the first has just set.
        if (setIn.has(key)) throw new ScriptError(at, `"${key}" is set in "${setIn.get(key)}" already`);
        setIn.set(key, scene.id);
      }
      forgotten.set(scene.id, [...own.keys()]);
      if (has(scene, 'draft', 'alone')) continue;
      if (!has(scene, 'when', 'group')) sure = scene.id;
      else if (sure) forgotten.get(sure)!.push(...own.keys());
    }
  }
  return forgotten;
}

/** The scene begins by setting these back. */
export function forget(messages: readonly Message[], keys: readonly string[]): void {
  if (!keys.length) return;
  const first = messages.find(message => message.s)!;
  for (const part of first.d ? (first.p as Message[]) : [first]) {
    part.vars = [...keys.map(key => ({ key, val: 'false' })), ...((part.vars as unknown[] | undefined) ?? [])];
  }
}

/** What follows a property's name, without the rest. */
const CONDITIONS: Readonly<Record<string, (value: string) => string | undefined>> = {
  when: value => value,
  if: value => value,
  next: value => value.split(' if ')[1],
  recap: value => /^if ([^:]*):/.exec(value)?.[1],
};

function has({ header }: SceneScript, ...names: readonly string[]): boolean {
  return header.some(({ name }) => names.includes(name));
}

/** A condition on a variable that nothing sets is a slip of the pen. */
function refuseUnsetVariables(stories: readonly Story[]): void {
  const scenes = stories.flatMap(story => story.scenes);
  const set = new Set(scenes.flatMap(setBy).map(([key]) => key));
  const slip = scenes.flatMap(readBy).find(([key]) => !set.has(key) && !PLAYERS_OWN.test(key));
  if (slip) throw new ScriptError(slip[1], `nothing ever sets "${slip[0]}"`);
}

export function setBy({ steps }: Pick<SceneScript, 'steps'>): Mention[] {
  return propertiesOf(steps)
    .filter(({ name }) => name === 'set')
    .map(({ at, value }) => [value.split(' ')[0], at] as const);
}

export function readBy({ header, steps }: SceneScript): Mention[] {
  const written = [...header, ...propertiesOf(steps)].flatMap(({ at, name, value }) => {
    const tests = CONDITIONS[name]?.(value);
    return tests ? readTests(at, tests).map(({ key }) => [key, at] as const) : [];
  });
  const forks = everyStep(steps).flatMap(step =>
    step.kind === 'fork' ? step.arms.flatMap(({ tests }) => tests.map(({ key }) => [key, step.at] as const)) : [],
  );
  return [...written, ...forks];
}

function propertiesOf(steps: readonly Step[]): Property[] {
  return everyStep(steps).flatMap(step => {
    if (step.kind === 'line') return step.properties;
    return step.kind === 'choice' ? step.options.flatMap(option => option.properties) : [];
  });
}

function everyStep(steps: readonly Step[]): Step[] {
  return steps.flatMap(step => {
    const inner = step.kind === 'choice' ? step.options : step.kind === 'fork' ? step.arms : [];
    return [step, ...inner.flatMap(part => everyStep(part.then))];
  });
}
