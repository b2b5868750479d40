/** Whether everybody gets through a screen: those who listen to it, use its keys or see little of it. */
import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { expect } from './app.ts';

export async function expectNoBarrier(page: Page): Promise<void> {
  // What still fades in has no contrast yet.
  await page.evaluate(() => {
    const ending = document
      .getAnimations()
      .filter(({ effect, playState }) => playState === 'running' && effect?.getComputedTiming().endTime !== Infinity);
    // One that is paused again never ends.
    const tooLong = new Promise(resolve => setTimeout(resolve, 5_000));
    return Promise.race([tooLong, Promise.allSettled(ending.map(animation => animation.finished))]);
  });
  // On a slow line the first words come a little after the screen.
  await expect(async () => expect(await barriersOf(page)).toEqual([])).toPass({ timeout: 60_000 });
}

async function barriersOf(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    // The scale of the page is fixed: the phone's text size does its work.
    .disableRules(['meta-viewport'])
    // No screen has frames, for which each look would take twice as long.
    .setLegacyMode()
    .analyze();
  return violations.map(({ id, nodes }) => `${id}: ${nodes.map(node => node.target).join(', ')}`);
}
