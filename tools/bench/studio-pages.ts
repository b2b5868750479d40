/** How long an author waits for a story's dashboard on a slow phone, with few scenes and with many. */
import { authorPlace, projectPlace } from '../../src/studio/places.ts';
import { enterState } from '../enter-state.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

/**
 * Opens project after project from the author's list and times each from the tap until the tiles
 * of its dashboard stand. `rounds` gives the order both for making the projects and for opening
 * them, and `nameOf` ties the two together. It stays in one page throughout and goes back to the
 * list after each visit, so the code is fetched only at the start.
 */
const SCENES = [5, 500];
const ROUNDS = 5;

const game = await startGame();
const context = await game.browser.newContext(PHONE);
await enterState(context, game.backend, {
  email: 'ada@example.com',
  variables: { stt_lang: 'EN', stt_darkmode: 'never' },
  // Each visit gets a project of its own, twelve in all, so none is opened a second time.
  documents: player => Object.assign({}, ...rounds().map(([scenes, round]) => aProject(player, scenes, round))),
});
const page = await context.newPage();
await page.goto(`${game.address}/quest_projects`);
await slowDown(page);

const times: Record<number, number[]> = {};
for (const [scenes, round] of rounds()) {
  const project = page.getByRole('button', { name: nameOf(scenes, round) });
  await project.waitFor();
  // What was shown before has come to rest.
  await page.waitForTimeout(1_000);
  // Starts listening before the tap and is awaited after it. Both moments come from the page's
  // clock.
  const waited = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        let tapped = 0;
        addEventListener('pointerdown', () => (tapped = performance.now()), { capture: true, once: true });
        const look = () => {
          // Tiles left from the visit before would end the wait at once, with `tapped` still 0.
          if (document.querySelector('app-project .tiles')) resolve(performance.now() - tapped);
          else requestAnimationFrame(look);
        };
        look();
      }),
  );
  await project.tap();
  // The first round only fetches the code.
  if (round) (times[scenes] ??= []).push(await waited);
  else await waited;
  await page.goBack();
  // This is what keeps that from happening: the next round begins only when the old dashboard is
  // gone.
  await page.locator('app-project').waitFor({ state: 'detached' });
}
for (const scenes of SCENES) {
  console.log(`a dashboard with ${scenes} scenes stands ${middle(times[scenes])} ms after the tap (of ${ROUNDS})`);
}
console.log(`(processor slowed ${SLOWER} times)`);
await game.end();

/**
 * Goes through both sizes in round 0, then both in round 1, up to round 5. The sizes take turns,
 * so a machine that grows slower or faster touches both alike.
 */
function rounds(): [scenes: number, round: number][] {
  return Array.from({ length: ROUNDS + 1 }, (_, round) =>
    SCENES.map((scenes): [number, number] => [scenes, round]),
  ).flat();
}

/**
 * The full stop matters: `getByRole` also finds parts of a name, and `Night 1 of 5` is part of
 * `Night 1 of 500`. With the stop, only one button fits.
 */
function nameOf(scenes: number, round: number): string {
  return `Night ${round} of ${scenes}.`;
}

function aProject(player: string, scenes: number, round: number): Record<string, object> {
  const id = `bench${scenes}x${round}`;
  const at = (...below: string[]) => projectPlace(id, ...below).join('/');
  const documents: Record<string, object> = {
    [at()]: { id, n: nameOf(scenes, round), d: 'The lamp blinked again tonight.' },
    [at('admins', player)]: { id: player, n: 'Ada' },
    [authorPlace(player, 'projects', id).join('/')]: { id },
  };
  for (let nr = 0; nr < scenes; nr++) {
    // The last scene leads to `end`, the others to the next number.
    const n = nr === scenes - 1 ? 'end' : `s${nr + 1}`;
    documents[at('scenes', `s${nr}`)] = { id: `s${nr}`, t: `Scene ${nr}`, n, s: !nr, sce: true, que: false };
  }
  return documents;
}
