/** How far the player is in a feed. */
import { countOf } from '../shell/variables/variable-values';
import { VariasService } from '../shell/variables/varias';
import { progressKey } from './story-variables';
import { KESTRINE } from './story-worlds';

/** 0 before the first beat. */
export async function feedProgress(varias: VariasService, feedId: string): Promise<number> {
  const key = progressKey(feedId);
  let progress = await varias.getVariable(key);
  // Only a missing value falls back to the old key, so a stored 0 stands. What is found is copied
  // to the new key, and later calls no longer need the old one.
  if (progress === null && feedId === KESTRINE.legacyFeed) {
    progress = await varias.getVariable('sys_lkhapp_prog');
    if (progress !== null) await varias.setVariable(key, progress);
  }
  return countOf(progress);
}
