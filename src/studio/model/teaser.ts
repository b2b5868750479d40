/** How a chat begins: what a feed's list shows of it. */
import type { Message } from '../../engine/story-format';

export interface Teaser {
  txt: string;
  /** Number of lines before the first decision. */
  msgs: number;
}

/** What can be read before the first decision; null for a scene without a start. */
export function teaserOf(messages: readonly Message[]): Teaser | null {
  const byId = new Map(messages.map(message => [message.i, message]));
  const passed = new Set<Message>();
  let line = messages.find(({ s }) => s);
  if (!line) return null;
  let txt = '';
  while (line && !line.d && !passed.has(line)) {
    passed.add(line);
    if (line.t && line.t !== '...') txt += `${line.t} `;
    line = byId.get(line.n?.[0]?.n ?? '');
  }
  return { txt, msgs: passed.size };
}
