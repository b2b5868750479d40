/**
 * The chats that readers of the showcase get of a published episode. Its scenes are read one portion after the other, and
 * only what the showcase tells of them stays in memory.
 */
import type { Scene } from '../../src/engine/story-format.ts';
import {
  areInRow,
  bytesOf,
  forks,
  LARGEST_CHAT_BYTES,
  MOST_SCENES,
  type Step,
} from '../../src/studio/model/showcase-chats.ts';
import { compressToEcho } from '../../src/studio/model/storyboard-assembly.ts';
import type { FunctionCall } from './index.ts';
import { MOST_LETTERS_OF_MARK, short } from './short.ts';
import { openingOf, type Episode, type Opening } from './showcase-card.ts';

export interface Chat {
  opening: Opening;
  bytes: number;
  /** Null where it has gone meanwhile. */
  read(): Promise<Scene | null>;
}

type FoundScene = Chat & { step: Step };

/** Null where there is no scene yet, or more than the showcase can hold. */
export async function chatsOf(id: string, episode: Episode, data: FunctionCall['data']): Promise<Chat[] | null> {
  const folder = ['cugc', 'episodes', 'episodes', id, 'versions', String(episode.v), 'scenes'];
  const found: FoundScene[] = [];
  let allBytes = 0;
  let isOneChat = false;
  for await (const { id: i, data: scene } of data.listAll<Scene>(folder)) {
    const { info } = scene;
    // The studio writes each under its own id.
    if (info?.i !== i) continue;
    const n = info.n?.map(next => ({ ...next, n: short(next.n, MOST_LETTERS_OF_MARK) }));
    const bytes = bytesOf(scene);
    const read = () => data.get<Scene>([...folder, i]);
    found.push({ step: { i, s: info.s, n }, opening: openingOf(id, scene), bytes, read });
    allBytes += bytes;
    isOneChat ||= forks(info);
    if (found.length > MOST_SCENES || (isOneChat && allBytes > LARGEST_CHAT_BYTES)) return null;
  }

  const chats = inOrder(found);
  if (areInRow(chats.map(({ step }) => step))) return fitting(chats);
  if (allBytes > LARGEST_CHAT_BYTES) return null;
  const scenes = await Promise.all(chats.map(chat => chat.read()));
  const fullScenes = scenes.filter(scene => !!scene);
  const whole = compressToEcho({ storyboard: { info: episode, scenes: [] }, fullScenes });
  return fitting([{ opening: openingOf(id, whole), bytes: bytesOf(whole), read: async () => whole }]);
}

function fitting(chats: readonly Chat[]): Chat[] | null {
  return chats.length && chats.every(({ bytes }) => bytes <= LARGEST_CHAT_BYTES) ? [...chats] : null;
}

/** From the start on, each before those that follow it. */
function inOrder(scenes: readonly FoundScene[]): FoundScene[] {
  const byId = new Map(scenes.map(scene => [scene.step.i, scene]));
  const ordered = new Set<FoundScene>();
  const add = (scene: FoundScene | undefined) => {
    if (!scene || ordered.has(scene)) return;
    ordered.add(scene);
    for (const { n } of scene.step.n ?? []) add(byId.get(n));
  };
  for (const scene of scenes) if (scene.step.s) add(scene);
  return [...ordered];
}
