/** How long an author waits for the first line of a playtest, in a short story and in a long one, near and far away. */
import type { StudioItem } from '../../src/studio/records.ts';
import { authorPlace, projectPlace } from '../../src/studio/places.ts';
import { enterState } from '../enter-state.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

/**
 * Times the way from the tap on the playtest button to the first chat bubble, for both story
 * lengths, once with prompt answers and once with late ones. Each delay gets a context of its own,
 * filled by `aProject` before its page opens, and the address in the loop asks for the ids made
 * there. Tap and bubble are both timed by the page's own clock, so the travel of Playwright's
 * commands does not count.
 */
const SCENES = [5, 100];
const ITEMS = 8;
const ROUNDS = 3;
const FAR_MS = 100;

const game = await startGame();
for (const late of [0, FAR_MS]) {
  const context = await game.browser.newContext(PHONE);
  await enterState(context, game.backend, {
    email: `ada${late}@example.com`,
    variables: { stt_lang: 'EN', stt_darkmode: 'never' },
    // The paths of each project hold its own id, `bench5` or `bench100`, so merging them loses
    // nothing.
    documents: player => Object.assign({}, ...SCENES.map(scenes => aProject(player, scenes))),
  });
  const page = await context.newPage();
  // This has to stand before the first `goto`, as only sockets opened later pass through it.
  // Handling the backend's messages stops their automatic forwarding, so they are sent on by hand;
  // what the page sends still goes straight through.
  await page.routeWebSocket(/./, app => {
    const backend = app.connectToServer();
    backend.onMessage(message => void setTimeout(() => app.send(message), late));
  });
  for (const scenes of SCENES) {
    const times: number[] = [];
    // With `<=` there are four loads, of which three count.
    for (let round = 0; round <= ROUNDS; round++) {
      await page.goto(`${game.address}/quest_project?projectId=bench${scenes}`);
      const button = page.getByRole('button', { name: 'Testspielen' });
      await button.waitFor();
      const client = await slowDown(page);
      // Not awaited here: the promise settles only after the tap below, so waiting for it now
      // would hang.
      const waited = page.evaluate(
        () =>
          new Promise<number>(resolve => {
            // Stays 0 until the tap, so no bubble may stand before it. The fresh load in each
            // round sees to that.
            let tapped = 0;
            addEventListener('pointerdown', () => (tapped = performance.now()), { capture: true, once: true });
            const look = () => {
              if (document.querySelector('app-chat .bubble')) resolve(performance.now() - tapped);
              else requestAnimationFrame(look);
            };
            look();
          }),
      );
      await button.tap();
      // The first round only fetches the code.
      if (round) times.push(await waited);
      else await waited;
      await client.detach();
    }
    const answers = late ? `, answers ${late} ms late` : '';
    console.log(`the first line of ${scenes} scenes stands ${middle(times)} ms after the tap (of ${ROUNDS}${answers})`);
  }
  await context.close();
}
console.log(`(processor slowed ${SLOWER} times)`);
await game.end();

function aProject(player: string, scenes: number): Record<string, object> {
  const id = `bench${scenes}`;
  const at = (...below: string[]) => projectPlace(id, ...below).join('/');
  const documents: Record<string, object> = {
    [at()]: { id, n: `Night of ${scenes}`, d: '', lang: 'DE' },
    [at('admins', player)]: { id: player, n: 'Ada' },
    [at('contacts', 'tobin')]: { id: 'tobin', n: 'Tobin', im: 'tobin.jpg' },
    [authorPlace(player, 'projects', id).join('/')]: { id },
  };
  for (let nr = 0; nr < scenes; nr++) {
    // Of five scenes, `s0` leads to `s1` and `s4` to `end`.
    const n = nr === scenes - 1 ? 'end' : `s${nr + 1}`;
    documents[at('scenes', `s${nr}`)] = {
      id: `s${nr}`,
      t: `Scene ${nr}`,
      n,
      s: !nr,
      sce: true,
      que: false,
      c: 'tobin',
    };
    for (let line = 0; line < ITEMS; line++) {
      const i = String(1_000 + line);
      const next = line === ITEMS - 1 ? 'end' : String(1_001 + line);
      const item: StudioItem = { i, m: `Line ${line} of scene ${nr}.`, c: 'tobin', n: next, frs: !line, spl: false };
      documents[at('scenes', `s${nr}`, 'items', i)] = item;
    }
  }
  return documents;
}
