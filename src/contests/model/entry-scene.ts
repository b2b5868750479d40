/** Makes of the scene of an entry what other players play. */
import type { DecisionOption, Message, Scene } from '../../engine/story-format';
import type { ContestContribution, ContestPreset } from '../records';

const [FIRST, SECOND] = ['Option 1', 'Option 2'];

/** An entry reads and sets variables of its author alone, whatever they are called in the studio. */
export function toEntryScene(
  { info, messages }: Scene,
  { id, prj, scn }: ContestContribution,
  preset: ContestPreset,
  uid: string,
): Scene {
  const more = { i: `${prj}_${scn}`, pres: preset.id, prs: true, cont: id, ...(preset.mu && { mu: preset.mu.i }) };
  return {
    info: { ...info, ...more },
    messages: messages.map((message): Message => {
      if (!Array.isArray(message.p)) return scoped(message, uid);
      return { ...message, p: withoutPlaceholder(message.p).map(option => scoped(option, uid)) };
    }),
  };
}

/** Where only one of two answers was written, it stands in for the other one. */
function withoutPlaceholder(options: readonly DecisionOption[]): readonly DecisionOption[] {
  const [first, second] = options;
  if (options.length !== 2 || (first.t === FIRST) === (second.t === SECOND)) return options;
  const written = first.t === FIRST ? second : first;
  return [written, structuredClone(written)];
}

function scoped<T extends Message | DecisionOption>(line: T, uid: string): T {
  const own = <K extends { key: string }>(variable: K): K => ({ ...variable, key: `${uid}_${variable.key}` });
  return {
    ...line,
    ...(line.n && { n: line.n.map(branch => ({ ...branch, conds: branch.conds.map(own) })) }),
    ...(line.vars && { vars: line.vars.map(own) }),
  };
}
