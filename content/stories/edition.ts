/** The edition of an episode that the studio's sequencer writes into text files. There a scene begins with its last line. */
import type { Documents } from '../compile.ts';
import type { Message } from './lines.ts';

const EPISODE = 'episodes/glz1';

/** `documents`: what the episode's script has made. */
export function writeEdition(documents: Documents): Documents {
  const { v } = documents[EPISODE] as { v: number };
  const edition: Documents = {};
  for (const [path, scene] of Object.entries(documents)) {
    const [, sceneId] = path.split(`${EPISODE}/versions/40/scenes/`);
    if (!sceneId) continue;
    const { messages } = scene as { messages: readonly Message[] };
    edition[`${EPISODE}/versions/${v}/scenes/${sceneId}`] = { ...scene, messages: messages.toReversed() };
  }
  return edition;
}
