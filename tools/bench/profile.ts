/** How soon the photo sheet is there, with a picture as cameras take them: each of its frames shows it once more. */
import { fillStore } from '../set-variables.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

/**
 * Draws a large photo in the browser, stores it as the player's picture, then opens and closes the
 * photo sheet again and again. The time runs in this script from before the click until the last
 * frame button is there and painted.
 */
const RUNS = 5;
const MEGAPIXELS = 12;

const game = await startGame();
const context = await game.browser.newContext(PHONE);
const page = await context.newPage();
const photo = await page.evaluate(pixels => {
  const canvas = document.createElement('canvas');
  // Sides of 4 to 3: for 12 million pixels the roots of 16 and 9 million, so 4000 by 3000.
  [canvas.width, canvas.height] = [Math.sqrt((pixels * 4) / 3), Math.sqrt((pixels * 3) / 4)];
  const pen = canvas.getContext('2d')!;
  // Scattered rectangles in changing colours give the JPEG something to encode; an even area would
  // shrink to very little.
  for (let n = 0; n < 4_000; n++) {
    pen.fillStyle = `hsl(${n * 37} 60% ${30 + (n % 50)}%)`;
    pen.fillRect((n * 997) % canvas.width, (n * 613) % canvas.height, 300, 200);
  }
  // Cuts off the `data:` head and keeps the base64 text.
  return canvas.toDataURL('image/jpeg', 0.9).split(',')[1];
}, MEGAPIXELS * 1e6);
await fillStore(context, game.address, { userPic: photo, var_usr_name: 'Mara' });

await page.goto(`${game.address}/applets/me`);
await page.locator('app-me button.face').first().waitFor();
await page.waitForTimeout(4_000);
await slowDown(page);
const times: number[] = [];
for (let run = 0; run <= RUNS; run++) {
  const began = Date.now();
  await page.locator('app-me button.face').first().click();
  await page.locator('app-photo-sheet .frames button').last().waitFor();
  // A frame's callback runs before that frame is painted, so the second one comes after the first
  // painting.
  await page.evaluate(() => new Promise(painted => requestAnimationFrame(() => requestAnimationFrame(painted))));
  if (run) times.push(Date.now() - began);
  await page.keyboard.press('Escape');
  // Were the old sheet still there, the next run could find its buttons and stop too early.
  await page.locator('app-photo-sheet').waitFor({ state: 'detached' });
}
console.log(`the photo sheet opens in ${middle(times)} ms with a picture of ${MEGAPIXELS} megapixels`);
console.log(`(the middle of ${RUNS}, processor slowed ${SLOWER} times)`);
await game.end();
