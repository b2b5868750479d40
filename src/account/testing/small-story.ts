/** Stories of a few chats, each of which asks one question. */
import { asks, says, sceneOf } from '../../engine/testing/tiny-stories';

export const CHATS = [100, 200, 300, 400];

export interface SmallStory {
  id: string;
  /** By their path. */
  documents: Record<string, object>;
  /** The variable that a chat sets. */
  decisionIn(chat: number): string;
}

/** Told by the variable that they set. */
type Answers = (decision: string) => Parameters<typeof asks>[0];

/** Its chats begin by taking back what they have decided. */
export function shippedStory(id: string, answers: Answers): SmallStory {
  const decisionIn = (chat: number) => `${id}_${chat}`;
  const documents = CHATS.flatMap(prog => {
    const scn = chatIn(id, prog);
    const setsBack = { vars: [{ key: decisionIn(prog), val: 'false' }] };
    return [
      [`feed/${id}/beats/public/EN/${scn}`, { i: scn, prog, prj: id, scn, cid: scn, n: 'Anna', msgs: 1 }],
      [`cugc/echoes/echoes/${id}/echoes/${scn}/langs/EN`, chat(scn, answers(decisionIn(prog)), setsBack)],
    ];
  });
  return { id, documents: { [`feed/${id}`]: { v: 1, cmp: true }, ...Object.fromEntries(documents) }, decisionIn };
}

export function playersStory(id: string, answers: Answers): SmallStory {
  const folder = `cugc/feeds/feeds/${id}`;
  const documents = CHATS.flatMap(prog => {
    const scn = `chat${prog}`;
    return [
      [`${folder}/beats/${prog}`, { i: `${prog}`, prog, prj: id, scn, cid: scn, end: prog === CHATS.at(-1) }],
      [`${folder}/scenes/${scn}/langs/EN`, chat(scn, answers(`${prog}`))],
    ];
  });
  return {
    id,
    documents: { [folder]: { ty: 'feed', ugc: true, l: true, lang: 'EN' }, ...Object.fromEntries(documents) },
    decisionIn: prog => `prj_${id}_${prog}`,
  };
}

/** Under this id a phone keeps it. */
export const chatIn = (storyId: string, prog: number) => `${storyId}_chat${prog}`;

function chat(i: string, answers: Parameters<typeof asks>[0], first: object = {}) {
  return sceneOf({ i }, says('Well?', first), asks(answers), says('Bye', { i: 'bye' }));
}
