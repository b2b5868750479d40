/** How long the makers' simulator runs through a long episode. Its cover closes after half a minute. */
import { enterState } from '../enter-state.ts';
import { PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

/**
 * Lays out an episode as one long chain, starts the simulator on it and takes the time until its
 * closing words appear. The documents have to be complete before `startGame`, which receives them.
 */
const [SCENES, LINES] = [10, 100];
/**
 * Above the half minute of the cover, so the wait outlasts it; after this the script fails instead
 * of hanging.
 */
const MOST_MS = 60_000;

const documents: Record<string, object> = {
  'episodes_EN/bench': { i: 'bench', n: 'A long night', v: 1, l: true, epi: true, lang: 'EN', d: '' },
};
for (let nr = 0; nr < SCENES; nr++) {
  const i = `bench_${nr}`;
  // Scenes are chained by id, `bench_0` to `bench_1` and so on, and `bench_9` leads to `end`. The
  // lines within a scene are chained the same way, from `bench_0_0` to `bench_0_99`.
  const next = nr === SCENES - 1 ? 'end' : `bench_${nr + 1}`;
  documents[`episodes_EN/bench/versions/40/scenes/${i}`] = {
    info: { i, stb: 'bench', t: `Hour ${nr}`, s: !nr, sc: { i: 'tobin', n: 'Tobin' }, n: [{ conds: [], n: next }] },
    messages: Array.from({ length: LINES }, (_, line) => ({
      i: `${i}_${line}`,
      scn: i,
      s: !line,
      in: true,
      t: `Line ${line}.`,
      p: 1,
      c: { i: 'tobin', n: 'Tobin' },
      n: [{ conds: [], n: line === LINES - 1 ? 'end' : `${i}_${line + 1}` }],
    })),
  };
}

const game = await startGame(documents);
const context = await game.browser.newContext(PHONE);
await enterState(context, game.backend, { variables: { stt_lang: 'EN', dev_debugMode: true } });
const page = await context.newPage();
await page.goto(`${game.address}/simulation?episodeId=bench`);
const start = page.getByRole('button', { name: 'Simulation starten' });
await start.waitFor();
await slowDown(page);
/**
 * Taken before the tap, so the tap itself is part of the result.
 */
const began = performance.now();
await start.tap();
await page.getByText('Simulation complete').waitFor({ timeout: MOST_MS });
const seconds = (performance.now() - began) / 1_000;
console.log(`a run through ${SCENES * LINES} lines takes ${seconds.toFixed(1)} s (processor slowed ${SLOWER} times)`);
await game.end();
