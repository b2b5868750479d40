/**
 * The chats that readers of the showcase get of a published episode. Its scenes are read one portion after the other, and
 * only what the showcase tells of them stays in memory.
 */
import type { Scene } from '../../src/engine/story-format.ts';
import { isPathSegment } from '../../src/platform/documents.ts';
import {
  areInRow,
  bytesOf,
  forks,
  joinedChat,
  LARGEST_CHAT_BYTES,
  MOST_SCENES,
  type Step,
} from '../../src/studio/model/showcase-chats.ts';
import type { FunctionCall } from './index.ts';
import { MOST_LETTERS_OF_MARK, short } from './short.ts';
import { openingOf, type Episode, type Opening } from './showcase-card.ts';
import { isScene } from './written-scene.ts';

/** Of scenes that become one chat: what stands there beside their lines takes no room in it. */
const MOST_JOINED_BYTES = 2 * LARGEST_CHAT_BYTES;

export interface Chat {
  opening: Opening;
  bytes: number;
  /** Null where it has gone meanwhile. */
  read(): Promise<Scene | null>;
}

type FoundScene = Chat & { step: Step };

/** Null where there is no scene yet, or more than the showcase can hold. */
export async function chatsOf(id: string, episode: Episode, data: FunctionCall['data']): Promise<Chat[] | null> {
  const version = typeof episode.v === 'number' ? String(episode.v) : episode.v;
  if (!isPathSegment(version)) return null;
  const folder = ['cugc', 'episodes', 'episodes', id, 'versions', version, 'scenes'];
  const found: FoundScene[] = [];
  let allBytes = 0;
  let isOneChat = false;
  for await (const { id: i, data: stored } of data.listAll(folder)) {
    // The studio writes each under its own id.
    const toScene = (document: unknown) => (isScene(document) && document.info.i === i ? document : null);
    const scene = toScene(stored);
    if (!scene) continue;
    const { s, n } = scene.info;
    const step = { i, s: !!s, n: n?.map(next => ({ n: short(next.n, MOST_LETTERS_OF_MARK), conds: [] })) };
    const bytes = bytesOf(scene);
    const read = async () => toScene(await data.get([...folder, i]));
    found.push({ step, opening: openingOf(id, scene), bytes, read });
    allBytes += bytes;
    isOneChat ||= forks(scene.info);
    if (found.length > MOST_SCENES || (isOneChat && allBytes > MOST_JOINED_BYTES)) return null;
  }

  const chats = inOrder(found);
  if (!chats.length) return null;
  if (!isOneChat && areInRow(chats.map(({ step }) => step)))
    return chats.every(({ bytes }) => bytes <= LARGEST_CHAT_BYTES) ? chats : null;
  if (allBytes > MOST_JOINED_BYTES) return null;
  const scenes = await Promise.all(chats.map(chat => chat.read()));
  const storyboard = { info: { ...episode, i: id }, scenes: [] };
  const whole = joinedChat({ storyboard, fullScenes: scenes.filter(scene => !!scene) });
  return whole && [{ opening: openingOf(id, whole), bytes: bytesOf(whole), read: async () => whole }];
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
