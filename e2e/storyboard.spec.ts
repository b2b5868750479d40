/** An author puts a new story together from scenes of another one, and plays both of its ways. */
import type { Page } from '@playwright/test';
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';

const card = (page: Page, title: string) => page.locator('app-scene-card', { hasText: title });

/**
 * Waiting for the alert to go keeps the next call from finding its button in an alert that is
 * still closing.
 */
async function pick(page: Page, text: string): Promise<void> {
  await page.locator('ion-alert').getByRole('button', { name: text, exact: true }).tap();
  await expect(page.locator('ion-alert')).toBeHidden();
}

/**
 * Goes through two sheets, first the project and then the scene in it. Each choice is looked for
 * in the sheet of its own name, because "Schirm Nr. 7" is both a project and a scene: for that
 * title the same words are tapped in both.
 */
async function importScene(page: Page, title: string): Promise<void> {
  await page.getByRole('button', { name: 'Szene importieren' }).tap();
  for (const [sheet, choice] of [
    ['Projekte', 'Schirm Nr. 7'],
    ['Szenen', title],
  ])
    await page.getByRole('dialog', { name: sheet }).getByRole('button', { name: choice, exact: true }).tap();
  await expect(page.getByText('Die importierte Szene wird im Archiv')).toBeVisible();
  await pick(page, 'OK');
}

/**
 * Adds the scene to the way that the storyboard shows at that moment, so the caller has to choose
 * the way first.
 */
async function takeFromArchive(page: Page, title: string): Promise<void> {
  await page.getByRole('button', { name: 'Szene', exact: true }).tap();
  await pick(page, 'Archiv');
  await page.locator('ion-modal').getByRole('button', { name: title }).first().tap();
  await expect(card(page, title)).toBeVisible();
}

test('imported scenes and a marker make a story that forks, and both ways can be played', async ({ newPhone }) => {
  // Triples the time that the test may take.
  test.slow();
  // The variables come after the spread, so they replace those of the state as a whole and are not
  // merged with them.
  const page = await newPhone({ ...STATES['author'], variables: { stt_lang: 'EN', stt_darkmode: 'never' } });
  await runFast(page);
  await page.goto('/quest_projects');
  await page.getByRole('button', { name: 'Neues Projekt' }).tap();
  await page.getByRole('button', { name: 'Szenen', exact: true }).tap();
  // The imports run one after another, since their order counts: the scene that comes first opens
  // the story.
  for (const title of ['Schirm Nr. 7', 'Abholung bis 18 Uhr', 'Finderlohn']) await importScene(page, title);

  // The first of them begins the story.
  await expect(card(page, 'Schirm Nr. 7')).toBeVisible();
  await page.getByRole('button', { name: 'Verzweigung', exact: true }).last().tap();
  await page.locator('ion-alert').getByRole('textbox').fill('umbrella_claimed');
  await pick(page, 'OK');
  await takeFromArchive(page, 'Abholung bis 18 Uhr');
  await page.getByRole('button', { name: 'false', exact: true }).tap();
  // The card of the first way has to be gone before the next scene is taken. Otherwise
  // "Finderlohn" could be put on the way where "Abholung bis 18 Uhr" stands.
  await expect(card(page, 'Abholung bis 18 Uhr')).toBeHidden();
  await takeFromArchive(page, 'Finderlohn');
  await expectNoBarrier(page);

  await page.goBack();
  // One row for each way: claiming the umbrella leads to the scene that was placed first, and
  // denying it to the one placed under "false".
  for (const [choice, line] of [
    ['Das ist meiner.', 'Sie sind pünktlich.'],
    ['Ich hatte nie einen Schirm.', 'Für Sie liegt ein Finderlohn bereit.'],
  ]) {
    await page.getByRole('button', { name: 'Testspielen' }).tap();
    await page.locator('app-decision-options').getByRole('button', { name: choice }).tap();
    await expect(page.locator('app-chat .bubble', { hasText: line })).toBeVisible();
    // The way back leads to the desk, though the story began at the home screen.
    await page.goBack();
  }
});
