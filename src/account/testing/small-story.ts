/** Stories of a few chats, each of which asks one question. It begins by taking back what it has decided, as in the shipped ones. */
import { asks, says, sceneOf } from '../../engine/testing/tiny-stories';

export const CHATS = [100, 200, 300, 400];
export const sceneOfChat = (storyId: string, chat: number) => `${storyId}_chat${chat}`;
export const decisionOf = (storyId: string, chat: number) => `${storyId}_${chat}`;

/** Documents by their path. The answers are told by which variable they decide. */
export function storyOf(id: string, answers: (decision: string) => Parameters<typeof asks>[0]): Record<string, object> {
  const documents = CHATS.flatMap(prog => {
    const [scn, key] = [sceneOfChat(id, prog), decisionOf(id, prog)];
    const scene = sceneOf(
      { i: scn },
      says('Well?', { vars: [{ key, val: 'false' }] }),
      asks(answers(key)),
      says('Bye', { i: 'bye' }),
    );
    return [
      [`feed/${id}/beats/public/EN/${scn}`, { i: scn, prog, prj: id, scn, cid: scn, n: 'Anna', msgs: 1 }],
      [`cugc/echoes/echoes/${id}/echoes/${scn}/langs/EN`, scene],
    ];
  });
  return { [`feed/${id}`]: { v: 1, cmp: true }, ...Object.fromEntries(documents) };
}
