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

export const bytesOf = (chat: Scene) => new TextEncoder().encode(JSON.stringify(chat)).length;

export function fitsShowcase(story: Bundle): boolean {
  const { fullScenes } = story;
  const chats = areInRow(fullScenes.map(({ info }) => info)) ? fullScenes : [compressToEcho(story)];
  return chats.every(chat => bytesOf(chat) <= LARGEST_CHAT_BYTES);
}
