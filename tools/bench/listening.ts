/** How soon a slow phone plays the track that was tapped, and how it searches small and large bookshops. */
import type { Page } from '@playwright/test';
import { fillStore, setVariables } from '../set-variables.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

const RUNS = 5;
/** Each language has a shop of its own. */
const SHOPS = { EN: 20, DE: 500 };
/**
 * The word is in the title of each book and each chapter, apart from the capital letter, so even
 * the whole word does not single out a book.
 */
const WORD = 'lantern';

declare global {
  interface Window {
    /** When a sound has last begun. */
    sounded: number;
    /**
     * When the frame after the last letter was painted, or 0 while that is awaited.
     */
    typed: number;
  }
}

const game = await startGame(
  Object.fromEntries(
    Object.entries(SHOPS).flatMap(([language, count]) =>
      Array.from({ length: count }, (_, at) => [`bookstore/books/${language}/bench${at}`, book(at, language)]),
    ),
  ),
);

console.log(`a track is heard ${middle(await tapTracks())} ms after the tap`);
for (const [language, count] of Object.entries(SHOPS)) {
  for (const isPlaying of [false, true]) {
    // Each search gives seven times, one for each letter of the word, and the middle is taken over
    // them.
    const time = middle(await search(language, isPlaying));
    console.log(
      `${String(count).padStart(5)} books${isPlaying ? ', one playing' : ''}: a letter is searched in ${time} ms`,
    );
  }
}
console.log(`(the middle of several, processor slowed ${SLOWER} times)`);
await game.end();

async function tapTracks(): Promise<number[]> {
  const context = await game.browser.newContext(PHONE);
  const page = await context.newPage();
  // The script runs before those of the page, so play is already replaced when the app first calls
  // it.
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    // This has to be a function with a this of its own, which is the element being played. The
    // arrow function inside shares it.
    HTMLMediaElement.prototype.play = function () {
      // The element itself tells of its time only four times a second.
      const look = () => {
        // A time above 0 means that playback has really moved, not just that it was requested.
        // Until then the element is looked at once a frame, and the looking ends if it has lost
        // its source.
        if (this.currentTime > 0) window.sounded ||= performance.now();
        else if (this.src) requestAnimationFrame(look);
      };
      look();
      return play.call(this);
    };
  });
  await page.goto(`${game.address}/applets/musicstore`);
  await page
    .getByRole('button', { name: /Weather for Moths/ })
    .first()
    .click();
  // The runs alternate between the first two matches, so each tap asks for another track than the
  // one before.
  const tracks = page.getByRole('button', { name: /Porch Light|Soft Collision/ });
  await tracks.first().waitFor();
  await slowDown(page);
  const times: number[] = [];
  for (let run = 0; run <= RUNS; run++) {
    // Without the reset, waitForFunction would find the time of the track before and return at
    // once.
    await page.evaluate(() => (window.sounded = 0));
    // Both times come from the page's own clock and can be subtracted. This one is taken just
    // before the click is sent, so the way of the click into the page is included.
    const began = await page.evaluate(() => performance.now());
    await tracks.nth(run % 2).click();
    await page.waitForFunction(() => window.sounded);
    // The first one brings the player with it.
    if (run) times.push((await page.evaluate(() => window.sounded)) - began);
    await page.waitForTimeout(600);
  }
  await context.close();
  return times;
}

async function search(language: string, isPlaying: boolean): Promise<number[]> {
  const context = await game.browser.newContext(PHONE);
  await setVariables(context, game.address, [`stt_lang=${language}`]);
  // The store is filled before the page opens, so that the app finds the owned book when it starts
  // and there is one to play.
  if (isPlaying) await fillStore(context, game.address, { var_audiobooks_owned: '["lakeback"]' });
  const page = await context.newPage();
  await page.goto(`${game.address}/applets/audiobooks`);
  if (isPlaying) {
    await page.locator('app-audiobooks button.play').first().click();
    await page.locator('app-player-bar').waitFor();
  }
  await openSearch(page);
  await slowDown(page);
  const times: number[] = [];
  // The letters are typed one at a time into the same field, so the searches are for l, la, lan
  // and so on up to the whole word.
  for (const letter of WORD) {
    await page.evaluate(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => (window.typed = performance.now());
      window.typed = 0;
      // The input event asks for a frame, and the message posted from it arrives once that frame
      // is painted. The listener serves one letter only and is set anew for the next, together
      // with typed.
      addEventListener('input', () => requestAnimationFrame(() => port2.postMessage(0)), { capture: true, once: true });
    });
    const began = await page.evaluate(() => performance.now());
    await page.keyboard.type(letter);
    await page.waitForFunction(() => window.typed);
    times.push((await page.evaluate(() => window.typed)) - began);
  }
  await context.close();
  return times;
}

async function openSearch(page: Page): Promise<void> {
  await page.locator('app-audiobooks .search').first().click();
  await page.locator('app-audiobooks input').first().focus();
  // Opening the search is over before the caller slows the processor, so it does not weigh on the
  // first letter.
  await page.waitForTimeout(1_500);
}

function book(at: number, language: string): object {
  // The length is stored by language, so a book of the German shop has { DE: 900 } in each of its
  // eight chapters.
  const chapters = Array.from({ length: 8 }, (_, n) => ({
    n: n + 1,
    title: `Lantern ${n + 1}`,
    dur: { [language]: 900 },
  }));
  return {
    id: `bench${at}`,
    type: 'book',
    title: `The ${at} Lanterns`,
    author: 'Isolde Marsh',
    narrator: 'Fergus Tamm',
    cat: 'water',
    languages: [language],
    blurb: 'They were counted, and one was left over.',
    chapters,
  };
}
