/** Whether the faces for a new character scroll evenly on a slow phone, and those of the official stories. */
import type { Page } from '@playwright/test';
import { authorPlace, projectPlace } from '../../src/studio/places.ts';
import { enterState } from '../enter-state.ts';
import { PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

/**
 * Opens two sheets of pictures one after the other and turns the wheel over each while the frames
 * are watched. Both runs share one page and one project, which must be in the backend before the
 * page opens. `scroll` loads the page anew, so the second sheet does not open on top of the first.
 */
const PROJECT = 'bench';
const STEPS = 60;
const STEP_PX = 60;

const game = await startGame();
const context = await game.browser.newContext(PHONE);
await enterState(context, game.backend, {
  email: 'ada@example.com',
  variables: { stt_lang: 'EN', stt_darkmode: 'never' },
  // The project, the player as its admin, and the entry in the author's own list belong together
  // and carry the same id.
  documents: player => ({
    [projectPlace(PROJECT).join('/')]: { id: PROJECT, n: 'Bench', d: '' },
    [projectPlace(PROJECT, 'admins', player).join('/')]: { id: player, n: 'Ada' },
    [authorPlace(player, 'projects', PROJECT).join('/')]: { id: PROJECT },
  }),
});
const page = await context.newPage();
await scroll(page, 'Eigenen Charakter erstellen', 'the faces for a new character');
await scroll(page, 'Kanon-Charakter hinzufügen', 'the people of the official stories');
console.log(`(processor slowed ${SLOWER} times)`);
await game.end();

async function scroll(page: Page, opener: string, what: string): Promise<void> {
  await page.goto(`${game.address}/quest_contacts?projectId=${PROJECT}`);
  await page.getByRole('button', { name: opener }).tap();
  const pictures = page.locator('ion-modal button img');
  await pictures.first().waitFor();
  // The sheet has risen, and nothing is on its way any more.
  await page.waitForLoadState('networkidle');
  // Waiting comes before slowing and watching, so that loading and rising do not count as late
  // frames.
  await page.waitForTimeout(1_000);
  const client = await slowDown(page);
  const frames = await watchFrames(page);
  // The wheel acts on what lies under the mouse, so the mouse has to be over the sheet first.
  await page.mouse.move(195, 500);
  // 60 steps of 60 pixels make 3600 pixels, in no less than 1.8 seconds.
  for (let step = 0; step < STEPS; step++) {
    await page.mouse.wheel(0, STEP_PX);
    await page.waitForTimeout(30);
  }
  console.log(`${what} scroll past (${await pictures.count()}): ${await frames()}`);
  await client.detach();
}
