/** Writes tiny stories for tests: `aScene(says('Hi'), asks({ Hello: 'glad' }), says('Nice', { i: 'glad' }))`. */
import {
  ECHO,
  END,
  type Branch,
  type DecisionOption,
  type Message,
  type Scene,
  type SceneInfo,
} from '../story-format.ts';

export const ANNA = { i: 'anna', n: 'Anna' };
export const BEN = { i: 'ben', n: 'Ben' };
const PLAYER = { i: 'user', n: 'You' };

export function says(t: string, more: Partial<Message> = {}): Partial<Message> {
  return { t, in: true, c: ANNA, p: 0, ...more };
}

/** Each answer with the line that it leads to, or with more than that. */
export function asks(
  answers: Record<string, string | Partial<DecisionOption>>,
  more: Partial<Message> = {},
): Partial<Message> {
  const options = Object.entries(answers).map(([t, then]) => {
    return { t, c: PLAYER, ...(typeof then === 'string' ? { n: [to(then)] } : then) };
  });
  return { d: true, p: options, ...more };
}

export function to(n: string, ...conds: Branch['conds']): Branch {
  return { conds, n };
}

export function when(key: string, val: string | number | boolean, equ = true): Branch['conds'][number] {
  return { key, val, equ };
}

/** Lines lead to the next one unless they say otherwise. The first one is the start. */
export function aScene(...messages: Partial<Message>[]): Scene {
  return sceneOf({ i: 'tale' }, ...messages);
}

export function sceneOf(info: Partial<SceneInfo> & { i: string }, ...messages: Partial<Message>[]): Scene {
  const idOf = (index: number) => messages[index]?.i ?? `m${index + 1}`;
  const hasStart = messages.some(({ s }) => s);
  return {
    info: { stb: ECHO, sc: ANNA, lang: 'EN', ...info },
    messages: messages.map((message, index) => ({
      i: idOf(index),
      scn: info.i,
      s: !hasStart && index === 0,
      ...(!message.d && { n: [to(index + 1 < messages.length ? idOf(index + 1) : END)] }),
      ...message,
    })),
  };
}
