/** Turns the steps of a scene into its stored messages, tied together by links. */
import type { AnyLanguage } from '../catalogue/text.ts';
import { writeProperties, type Message } from './lines.ts';
import {
  ScriptError,
  type Block,
  type Choice,
  type Fork,
  type Jump,
  type Line,
  type Place,
  type SceneScript,
  type Step,
  type Test,
} from './script.ts';

/** Where a path goes on, and under which conditions. */
export interface Link {
  readonly conds: readonly Test[];
  readonly n: string;
}

type Speaking = Line | Choice;

export function writeMessages(scene: SceneScript, language: AnyLanguage): Message[] {
  const ids = nameSteps(scene);
  const labels = new Map<string, Speaking>();
  for (const step of ids.keys()) {
    if (!step.label) continue;
    if (labels.has(step.label)) throw new ScriptError(step.at, `"#${step.label}" stands twice`);
    labels.set(step.label, step);
  }
  const idOf = (at: Place, label: string): string => {
    const step = labels.get(label);
    if (!step) throw new ScriptError(at, `there is no line "#${label}" in this scene`);
    return ids.get(step)!;
  };

  const places = new Map<Step, { block: Block; index: number; after: () => Link[] }>();
  const messages = new Map<Speaking, Message>();
  const underWay = new Set<Speaking>();

  /** The links that lead to a step of a block, or past its end. */
  const linksTo = (block: Block, index: number, after: () => Link[]): Link[] => {
    const step = block[index];
    if (!step) return after();
    const next = () => linksTo(block, index + 1, after);
    if (step.kind === 'fork') return linksOfFork(step, next);
    if (step.kind === 'hear') throw new ScriptError(step.at, 'only a story for two has a partner to hear');
    if (step.kind === 'jump') return step.alsoHere ? [...linksOfJump(step), ...next()] : linksOfJump(step);
    visit(step, next);
    return [{ conds: [], n: ids.get(step)! }];
  };

  const visit = (step: Speaking, next: () => Link[]): void => {
    if (messages.has(step)) return;
    // A story that returns to an answered choice would run in circles for ever.
    if (underWay.has(step)) throw new ScriptError(step.at, 'the story comes back to this line');
    underWay.add(step);
    const message: Message = { i: ids.get(step)!, scn: scene.id };
    if (step.kind === 'line') {
      writeProperties(message, step, language, idOf);
      message.n = next();
    } else {
      message.d = true;
      message.p = step.options.map(option => {
        const written: Message = { scn: scene.id };
        writeProperties(written, option, language, idOf, message.i as string);
        written.n = linksTo(option.then, 0, next);
        return written;
      });
      const options = message.p as Message[];
      if (options.some(option => option.usn)) message.usn = true;
      // A mark on one answer stands for the whole choice.
      for (const look of ['imp', 'cro', 'pres']) {
        if (options.some(option => option[look])) [message, ...options].forEach(part => (part[look] = true));
      }
      const forms = Math.max(...options.map(option => Number(option.gend ?? 0)));
      if (forms) message.gend = forms;
      options.forEach(option => delete option.gend);
      refuseDeadEnd(step, options);
    }
    messages.set(step, message);
    underWay.delete(step);
  };

  const linksOfFork = (fork: Fork, next: () => Link[]): Link[] => {
    if (fork.waits) return fork.arms.flatMap(arm => under(arm.tests, linksTo(arm.then, 0, next)));
    const links: Link[] = [];
    let open: Test[][] = [[]];
    for (const arm of fork.arms) {
      const inside = linksTo(arm.then, 0, next);
      links.push(...open.flatMap(tests => under([...tests, ...arm.tests], inside)));
      // The arm does not hold where one of its tests fails and those before it hold.
      open = open.flatMap(tests =>
        arm.tests.map((test, n) => [...tests, ...arm.tests.slice(0, n), { ...test, equ: !test.equ }]),
      );
    }
    return [...links, ...open.flatMap(tests => under(tests, next()))];
  };

  const linksOfJump = (jump: Jump): Link[] => {
    if (jump.to === 'end') return END;
    const id = idOf(jump.at, jump.to);
    const target = labels.get(jump.to)!;
    const place = places.get(target)!;
    visit(target, () => linksTo(place.block, place.index + 1, place.after));
    return [{ conds: [], n: id }];
  };

  const locate = (block: Block, after: () => Link[]): void =>
    block.forEach((step, index) => {
      places.set(step, { block, index, after });
      const next = () => linksTo(block, index + 1, after);
      if (step.kind === 'choice') step.options.forEach(option => locate(option.then, next));
      if (step.kind === 'fork') step.arms.forEach(arm => locate(arm.then, next));
    });

  const first = scene.steps[0];
  if (first?.kind !== 'line' && first?.kind !== 'choice') {
    throw new ScriptError(scene.at, 'a scene must begin with a line or a choice');
  }
  locate(scene.steps, () => END);
  linksTo(scene.steps, 0, () => END);
  messages.get(first)!.s = true;

  const written = [...ids.keys()].map(step => {
    const message = messages.get(step);
    if (!message) throw new ScriptError(step.at, 'nothing leads to this line');
    return message;
  });
  refuseEarlyReading(scene, written);
  return written;
}

const END: Link[] = [{ conds: [], n: 'end' }];

/**
 * Ids count from the last choice or fork on, so that a new line renames only its near neighbours,
 * and a player in the middle of a scene finds the rest as it was.
 */
function nameSteps(scene: SceneScript): Map<Speaking, string> {
  const ids = new Map<Speaking, string>();
  const name = (block: Block, start: string): void => {
    let prefix = start;
    let lines = 0;
    let choices = 0;
    for (const step of block) {
      if (step.kind === 'jump' || step.kind === 'hear') continue;
      if (step.kind === 'line') {
        ids.set(step, `${scene.id}_${step.label ?? prefix + String((lines += 1))}`);
        continue;
      }
      const own = `${start}${step.kind === 'choice' ? 'c' : 'f'}${(choices += 1)}`;
      if (step.kind === 'choice') ids.set(step, `${scene.id}_${step.label ?? own}`);
      const inner = step.kind === 'choice' ? step.options : step.arms;
      inner.forEach((part, n) => name(part.then, `${own}${String.fromCharCode(97 + n)}-`));
      prefix = `${own}-`;
      lines = 0;
    }
  };
  name(scene.steps, '');
  return ids;
}

/** The links under further conditions, without those that can never hold. */
function under(tests: readonly Test[], links: readonly Link[]): Link[] {
  return links.flatMap(link => {
    const conds: Test[] = [];
    for (const test of [...tests, ...link.conds]) {
      const same = conds.find(other => other.key === test.key && other.val === test.val);
      if (!same) conds.push(test);
      else if (same.equ !== test.equ) return [];
    }
    return [{ conds, n: link.n }];
  });
}

/** Whatever the player did before, a choice must offer something. */
function refuseDeadEnd(choice: Choice, options: readonly Message[]): void {
  const conditions = options.map(option => (option.conds ?? []) as Test[]);
  const facts = [...new Set(conditions.flat().map(test => `${test.key} ${test.val}`))];
  for (let world = 0; world < 2 ** facts.length; world += 1) {
    const holds = (test: Test) => Boolean(world & (2 ** facts.indexOf(`${test.key} ${test.val}`))) === test.equ;
    if (!conditions.some(tests => tests.every(holds))) {
      throw new ScriptError(choice.at, 'some players would find no option here');
    }
  }
}

/**
 * A path is planned up to the next choice before its first line arrives. So a condition cannot see
 * what a line on the same stretch sets.
 */
function refuseEarlyReading(scene: SceneScript, messages: readonly Message[]): void {
  const byId = new Map(messages.map(message => [message.i, message]));
  for (const message of messages) {
    if (message.d) continue;
    const keys = ((message.vars ?? []) as { key: string }[]).map(set => set.key);
    const ahead = keys.length ? [message] : [];
    const seen = new Set<Message>();
    for (let at = ahead.pop(); at; at = ahead.pop()) {
      if (at.d || seen.has(at)) continue;
      seen.add(at);
      for (const link of at.n as Link[]) {
        const read = link.conds.find(test => keys.includes(test.key));
        if (read) {
          const reason = `"if ${read.key}" comes too early after the line that sets it; set it in an option, or put a choice between`;
          throw new ScriptError(scene.at, reason);
        }
        const next = byId.get(link.n);
        if (next) ahead.push(next);
      }
    }
  }
}
