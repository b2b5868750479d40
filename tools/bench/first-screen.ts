/** What the first screen loads, and how long a slow phone on a slow line waits for it. */
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

const BYTES_PER_SECOND = (9 * 1024 * 1024) / 8;
const LATENCY_MS = 100;
const RUNS = 5;
/** "Other" is the page's icon. */
const NOT_COUNTED = ['Font', 'Image', 'Media', 'Other'];

const game = await startGame();
// The first visitor makes the backend compress its files.
await Promise.all(['/', '/applets'].map(path => fetch(game.address + path)));

const figures: { kilobytes: number; cover: number; content: number }[] = [];
for (let run = 0; run <= RUNS; run++) {
  const context = await game.browser.newContext(PHONE);
  const page = await context.newPage();
  const client = await slowDown(page);
  await client.send('Network.enable');
  await client.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: LATENCY_MS,
    downloadThroughput: BYTES_PER_SECOND,
    uploadThroughput: BYTES_PER_SECOND,
  });
  const types = new Map<string, string>();
  let bytes = 0;
  client.on('Network.responseReceived', ({ requestId, type }) => types.set(requestId, type));
  client.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (!NOT_COUNTED.includes(types.get(requestId) ?? '')) bytes += encodedDataLength;
  });

  await page.goto(game.address, { waitUntil: 'commit' });
  const began = Date.now();
  await page.waitForFunction(() => !document.documentElement.classList.contains('booting'), null, { polling: 'raf' });
  const content = Date.now() - began;
  const cover = await page.evaluate(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
  );
  await page.waitForTimeout(500);
  // The first run only warms the machine up.
  if (run) figures.push({ kilobytes: bytes / 1024, cover, content });
  await context.close();
}
await game.end();

console.log(
  `the first screen loads      ${middle(figures.map(f => f.kilobytes))} kB compressed, without fonts and pictures`,
);
console.log(`the launch cover is painted ${middle(figures.map(f => f.cover))} ms after the address is opened`);
console.log(`the first screen stands     ${middle(figures.map(f => f.content))} ms after the page has begun to arrive`);
console.log(`(processor slowed ${SLOWER} times, 9 Mbit/s, ${LATENCY_MS} ms)`);
