/** How long a slow phone takes from the tap on "Stories" until the shelf is painted, with few and with many stories. */
import { setVariables } from '../set-variables.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

const RUNS = 7;
/** Each language has a catalogue of its own. */
const STORIES = { EN: 10, DE: 200 };
type Language = keyof typeof STORIES;
const LANGUAGES = Object.keys(STORIES) as Language[];

const game = await startGame({
  ...Object.fromEntries(
    LANGUAGES.map(language => [`serials/stories/langs/${language}`, { spinoffs: stories(STORIES[language]) }]),
  ),
  'serials/storiesScreen/langs/composition': {
    sections: [
      { type: 'hero', fallback: 'lastPlayed' },
      { type: 'keepPlaying' },
      { type: 'episodes', story: 'bench1' },
      { type: 'stories', stories: ['*'] },
    ],
  },
});

const times: Record<Language, number[]> = { EN: [], DE: [] };
for (let run = 0; run <= RUNS; run++) {
  // In turns, so that what else the machine does falls on both.
  for (const language of LANGUAGES) {
    const time = await measure(language);
    // The first run only warms the machine up.
    if (run) times[language].push(time);
  }
}
await game.end();
for (const language of LANGUAGES) {
  console.log(`${String(STORIES[language]).padStart(5)} stories: ${middle(times[language])} ms`);
}
console.log(`(the middle of ${RUNS}, processor slowed ${SLOWER} times)`);

/** Each run has a phone of its own, which has not seen the library yet. */
async function measure(language: Language): Promise<number> {
  const context = await game.browser.newContext(PHONE);
  const page = await context.newPage();
  await setVariables(context, game.address, [`stt_lang=${language}`, 'sys_prog_bench2=100', 'sys_played_bench2=1']);
  await page.goto(`${game.address}/applets/themes`);
  await page.locator('app-favourites-row button').last().tap();
  const tile = page.locator('button.spinoffs');
  await tile.waitFor();
  await page.waitForTimeout(500);
  await slowDown(page);
  const painted = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        let began = 0;
        addEventListener('pointerdown', () => (began = performance.now()), { capture: true, once: true });
        const look = () => {
          const poster = document.querySelector('app-story-poster');
          if (began && poster?.clientHeight) requestAnimationFrame(() => resolve(performance.now() - began));
          else requestAnimationFrame(look);
        };
        look();
      }),
  );
  await tile.tap();
  const time = await painted;
  await context.close();
  return time;
}

function stories(count: number): object[] {
  return Array.from({ length: count }, (_, at) => ({
    id: `bench${at + 1}`,
    ty: ['story', 'series', 'feed'][at % 3],
    t: `Story ${at + 1}`,
    tsr: 'Somebody writes, and you answer.',
    cov: 'spinoff_cover_lkh.jpg',
    tags: ['Mystery', 'Comedy'],
    live: true,
    ...(at % 3 === 1 ? { bli: `bench${at + 1}_`, epts: ['One', 'Two', 'Three'] } : {}),
  }));
}
