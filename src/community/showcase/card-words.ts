/** What stands on and below a story's card. */
import type { Texts } from '../../localization/english';
import { creditLine } from '../credits';
import { badgesOf, lengthText } from '../looks';
import type { CommunityStoryEntry } from '../records';

/**
 * 14 days in milliseconds, to be compared with `crat`.
 */
const NEW_FOR_MS = 14 * 86_400_000;

/**
 * Being new goes before any badge, and of the badges only the first is shown. Without either it is
 * empty, which hides the label.
 */
export function cornerLabel(card: CommunityStoryEntry, texts: Texts, now: number): string {
  if (card.crat && now - card.crat < NEW_FOR_MS) return texts.spinoffs_new;
  return badgesOf(card, texts).at(0)?.label ?? '';
}

export const infoTop = (card: CommunityStoryEntry, texts: Texts) => creditLine(card, texts)?.name ?? '';
export const infoBottom = lengthText;
