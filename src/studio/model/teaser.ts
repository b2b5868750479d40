/** How a chat begins: what a feed's list shows of it. */
import type { Message } from '../../engine/story-format';

export interface Teaser {
  txt: string;
  /** Number of lines before the first decision, or before the first fork. */
  msgs: number;
}

/** What everybody reads before the first decision; null for a scene without a start. */
export function teaserOf(messages: readonly Message[]): Teaser | null {
  const byId = new Map(messages.map(message => [message.i, message]));
  const passed = new Set<Message>();
  let line = messages.find(({ s }) => s);
  if (!line) return null;
  let txt = '';
  while (line && !line.d && !passed.has(line)) {
    passed.add(line);
    // The text of a picture, a film or a voice message names its file.
    const isText = line.t !== '...' && !line.img && !line.vid && !line.aud;
    if (line.t && isText) txt += `${line.t} `;
    const ways: string[] = [...new Set(line.n?.map(({ n }) => n))];
    line = ways.length === 1 ? byId.get(ways[0]) : undefined;
  }
  return { txt, msgs: passed.size };
}
