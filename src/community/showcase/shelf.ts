/** The community's stories that the player has begun. */
import type { VarValue } from '../../engine/story-format';
import { progressKey } from '../../engine/story-variables';
import type { Texts } from '../../localization/english';
import { isPathSegment } from '../../platform/documents';
import type { CommunityStoryEntry } from '../records';
import type { Story } from './layout';

export interface ShelfEntry {
  story: Story;
  /** Of the furthest chat that was opened. */
  progress: number;
  /** Of the last chat; 0 when it is not known. */
  maxProgress: number;
  readonly finished: boolean;
  /** When the story was opened last (ms). */
  lastAt: number;
}

const STORED_PROGRESS = `var_${progressKey('')}`;
const FIRST_CHAT = 100;

/** From the names under which the phone keeps things. */
export function begunIds(storedKeys: readonly string[]): string[] {
  const isProgress = (key: string) => key.startsWith(STORED_PROGRESS);
  return storedKeys
    .filter(isProgress)
    .map(key => key.slice(STORED_PROGRESS.length))
    .filter(isPathSegment);
}

/** The variables that tell how far the player is. */
export const progressKeys = (id: string) => [progressKey(id), `sys_ugc_last_${id}`];

/** `isFinished` is asked whenever the screen is drawn. */
export function shelfEntry(
  id: string,
  card: CommunityStoryEntry,
  [progress, last]: readonly VarValue[],
  isFinished: () => boolean,
): ShelfEntry {
  return {
    story: { ...card, id },
    progress: numberOf(progress),
    maxProgress: numberOf(card.pmax),
    get finished() {
      return isFinished();
    },
    lastAt: numberOf(last),
  };
}

/** The latest first, then by title. */
export function inShelfOrder(entries: readonly ShelfEntry[], language: string): ShelfEntry[] {
  const byTitle = new Intl.Collator(language.toLowerCase());
  return entries.toSorted(
    (one, other) => other.lastAt - one.lastAt || byTitle.compare(one.story.t ?? '', other.story.t ?? ''),
  );
}

export function percentOf({ finished, progress, maxProgress }: ShelfEntry): number {
  if (finished) return 100;
  // In the only chat of a story nobody knows how far the player is.
  return maxProgress > FIRST_CHAT ? Math.min(98, Math.max(2, Math.round((progress / maxProgress) * 100))) : 0;
}

export function stateText(entry: ShelfEntry, texts: Texts): string {
  if (entry.finished) return texts.ugc_state_finished;
  if (!entry.maxProgress || entry.progress <= FIRST_CHAT) return texts.ugc_state_started;
  return texts.ugc_state_percent.replace('{percent}', String(percentOf(entry)));
}

function numberOf(value: unknown): number {
  return Number(value) || 0;
}
