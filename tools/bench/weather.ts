/** Frames that come late while a slow phone scrolls through the weather, and it snows. */
import { PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

/**
 * Compares scrolling under falling snow with scrolling under a clear sky. Each sky gets a game of
 * its own, because the weather is handed over when the game starts.
 */
const SWIPES = 12;
const SKIES = ['snow', 'clear'];

for (const sky of SKIES) {
  const today = new Date();
  // The day as the local calendar has it, with two digits each. `getMonth` counts from 0, hence
  // the 1.
  const date = [today.getFullYear(), today.getMonth() + 1, today.getDate()]
    .map(n => String(n).padStart(2, '0'))
    .join('-');
  const game = await startGame({ 'radio/weather': { days: { [date]: { sky, high: 30, low: 22, chance: 90 } } } });
  const page = await (await game.browser.newContext(PHONE)).newPage();
  await page.goto(`${game.address}/applets/weather`);
  await page.locator('app-weather .hero').waitFor();
  await page.waitForTimeout(1_500);
  const client = await slowDown(page);
  const late = await watchFrames(page);
  for (let swipe = 0; swipe < SWIPES; swipe++) {
    // Two swipes down, two up: twelve make three rounds, and the page ends where it began.
    const distance = swipe % 4 < 2 ? -450 : 450;
    await client.send('Input.synthesizeScrollGesture', { x: 195, y: 380, yDistance: distance, speed: 1_200 });
  }
  console.log(`${sky.padEnd(6)} ${await late()}`);
  await game.end();
}
console.log(`(processor slowed ${SLOWER} times)`);
