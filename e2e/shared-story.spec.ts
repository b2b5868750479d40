/** Somebody is sent a story by another player, leaves it, goes on with it, reads it to its end, and begins it anew. */
import { asks, BEN, says, sceneOf, to, when } from '../src/engine/testing/tiny-stories.ts';
import { cataloguePlace, episodePlace } from '../src/studio/places.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';

/**
 * The answer "It was." sets boat to "true" on its way to thanks, while "No." goes to the same line
 * and sets nothing. Only the variable can tell Ben's scene later which answer was given.
 */
const owned = { n: [to('thanks')], vars: [{ key: 'boat', val: 'true' }] };
/**
 * Anna's scene leads to Ben's, and Ben's to the end. After "Hello." the story forks on boat: with
 * "true" it goes to have, otherwise to whose, and both meet again at keep. Thus each answer to
 * Anna shows in a line of Ben's.
 */
const scenes = [
  sceneOf(
    { i: 'pier7_anna', s: true, n: [to('pier7_ben')] },
    says('Is that your boat?'),
    asks({ 'It was.': owned, 'No.': 'thanks' }),
    says('Then I know whom to ask.', { i: 'thanks' }),
  ),
  sceneOf(
    { i: 'pier7_ben', sc: BEN, n: [to('end')] },
    says('Hello.', { c: BEN, n: [to('have', when('boat', 'true')), to('whose', when('boat', 'true', false))] }),
    says('I have it.', { i: 'have', c: BEN, n: [to('keep')] }),
    says('Whose is it?', { i: 'whose', c: BEN, n: [to('keep')] }),
    asks({ 'Keep it.': 'end' }, { i: 'keep' }),
  ),
];

/** As the studio publishes it. */
const published = {
  [cataloguePlace('pier7').join('/')]: { t: 'The Pier', ty: 'ep', epi: true, l: true, v: 1 },
  [episodePlace('pier7').join('/')]: { i: 'pier7', n: 'The Pier', epi: true, ugc: true, l: true, v: '1', lang: 'EN' },
  ...Object.fromEntries(
    scenes.map(scene => [episodePlace('pier7', 'versions', '1', 'scenes', scene.info.i).join('/'), scene]),
  ),
};

test('a shared story is read to its end, whoever speaks next, and begun anew', async ({ newPhone }) => {
  // The documents are keyed by their paths, joined with slashes. Both scenes lie under version 1,
  // the number that the catalogue entry and the episode name as well.
  const page = await newPhone({ email: 'reader@example.org', documents: () => published });
  await runFast(page);
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).first().tap();
  const choose = (name: string) => page.locator('ion-alert').getByRole('button', { name, exact: true }).tap();
  const speaker = page.locator('app-chat-header h1').last();
  const line = (text: string) => page.locator('.bubble', { hasText: text });

  await page.goto('/start?story=pier7');
  await tap('Play now');
  await expect(speaker).toHaveText('Anna');
  await tap('It was.');
  await tap('Skip ahead');
  await expect(speaker).toHaveText('Ben');
  // This line needs boat to be "true", so the answer given to Anna has crossed into the next
  // scene.
  await expect(line('I have it.')).toBeVisible();

  await page.locator('app-chat-header').getByRole('button', { name: 'Back' }).tap();
  await page.locator('app-content').getByRole('button', { name: 'Restart', exact: true }).tap();
  await expectNoBarrier(page);
  // Restart asks first, and Continue declines it: the story goes on in Ben's scene, where it was
  // left.
  await choose('Continue');
  await expect(speaker).toHaveText('Ben');
  await tap('Keep it.');
  await expect(line('Keep it.')).toBeVisible();

  await page.goto('/start?story=pier7');
  await tap('Open');
  // OK does begin anew, so Anna has to speak first again.
  await choose('OK');
  await expect(speaker).toHaveText('Anna');
  await expect(line('Is that your boat?')).toBeVisible();
  // The other answer sets no boat. Ben may say "Whose is it?" below only if the "true" of the
  // first reading is gone.
  await tap('No.');
  await expect(page.getByRole('button', { name: 'Skip ahead' })).toBeVisible();
  // The page is loaded anew while the story waits to be skipped ahead, and once more in Ben's
  // scene. Both times the last line must still be there.
  await page.reload();
  await expect(line('Then I know whom to ask.')).toBeVisible();
  await tap('Skip ahead');
  await expect(line('Whose is it?')).toBeVisible();
  await page.reload();
  await expect(line('Whose is it?')).toBeVisible();
});
