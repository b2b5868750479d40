/**
 * How a published episode stands in the community's showcase: scenes in a row as chats in a row, a story that forks between
 * its scenes as one chat. The studio asks here whether it fits in, and the backend brings it there.
 */
import type { Scene, SceneInfo } from '../../engine/story-format';
import { compressToEcho, type Bundle } from './storyboard-assembly.ts';

/** Of one story. A long one has two hundred. */
export const MOST_SCENES = 1_000;
/** Of one chat: nearly as much as a document can hold. */
export const LARGEST_CHAT_BYTES = 1_000_000;

/** Of a line in a story that was joined: what it belongs to stands in each. */
const LEAST_BYTES_OF_LINE = 40;

/** A scene, and what follows it. */
export type Step = Pick<SceneInfo, 'i' | 's' | 'n'>;

/** What comes next depends on what was chosen. */
export const forks = ({ n = [] }: Step) => n.length > 1 || !!n[0]?.conds?.length;

export function areInRow(steps: readonly Step[]): boolean {
  return steps.every((step, place) => {
    const next = steps[place + 1]?.i ?? 'end';
    return !forks(step) && (step.n?.[0]?.n ?? 'end') === next;
  });
}

/**
 * Stops counting where a chat is too large, before its whole text exists: all ways of a story can name one long line, and the
 * text would fill the memory.
 */
export function bytesOf(chat: Scene): number {
  let letters = 0;
  const text = JSON.stringify(chat, (_, value) => {
    if (typeof value === 'string') letters += value.length;
    return letters > LARGEST_CHAT_BYTES ? null : value;
  });
  return letters > LARGEST_CHAT_BYTES ? letters : new TextEncoder().encode(text).length;
}

export function fitsShowcase(story: Bundle): boolean {
  const { fullScenes } = story;
  return areInRow(fullScenes.map(({ info }) => info)) ? fullScenes.every(fits) : !!joinedChat(story);
}

const fits = (chat: Scene) => bytesOf(chat) <= LARGEST_CHAT_BYTES;

/** All scenes of a story as one chat; null where that is too large. */
export function joinedChat(story: Bundle): Scene | null {
  const lines = story.fullScenes.reduce((sum, { messages }) => sum + messages.length, 0);
  if (lines * LEAST_BYTES_OF_LINE > LARGEST_CHAT_BYTES) return null;
  const chat = compressToEcho(story);
  return fits(chat) ? chat : null;
}
