/** What the first screen loads, and how long a slow phone on a slow line waits for it. */
import { join } from 'node:path';
import { LANGUAGES } from '../../src/localization/languages.ts';
import { speakTo } from '../keys.js';
import { build, ROOT, run } from '../project.js';
import { middle, PHONE, slowDown, SLOWER, startGame, type Game } from '../slow-phone.ts';

/**
 * Nine Mbit are 9,437,184 bits, which makes 1,179,648 bytes a second. The browser's network
 * emulation takes its throughput in bytes.
 */
const BYTES_PER_SECOND = (9 * 1024 * 1024) / 8;
const LATENCY_MS = 100;
const RUNS = 5;
const FURTHER_MS = 5_000;
/** "Other" is the page's icon. */
const NOT_COUNTED = ['Font', 'Image', 'Media', 'Other'];
const PRETENDED_KEYS = { apiKey: 'any', projectId: 'any', appId: 'any' };

const game = await startGame();
// The first visitor makes the backend compress its files.
await Promise.all(['/', '/applets'].map(path => fetch(game.address + path)));
// The figures of this visit are thrown away, so that none of the measured ones is the first to
// reach the server from a browser.
await open(game);
const figures = [];
// The visits come one after another, since visits at the same time would compete for the processor
// and distort each other's times.
for (let count = 0; count < RUNS; count++) figures.push(await open(game));
const others = [];
for (const { code } of LANGUAGES) if (code !== 'EN') others.push(await open(game, code.toLowerCase()));
await game.end();

const hostedApp = join(ROOT, 'dist-bench');
// The order matters: the app is built into a folder of its own, then compressed there, and only
// then served and opened.
build(hostedApp, speakTo(PRETENDED_KEYS));
// There the host does that.
run('node', ['tools/compress.js'], { DIST: hostedApp });
const hosted = await startGame({}, hostedApp);
const ofHosted = await open(hosted);
await hosted.end();

/**
 * The middle is taken for each figure separately, so the printed numbers need not all stem from
 * the same visit.
 */
const loads = middle(figures.map(f => f.kilobytes));
console.log(`the first screen loads      ${loads} kB compressed, without fonts and pictures`);
console.log(
  `in the other languages      ${range(others.map(f => f.kilobytes - f.dictionary))} kB, and the dictionary of ${range(others.map(f => f.dictionary))} kB`,
);
console.log(`on a hosted project         ${Math.round(ofHosted.kilobytes)} kB`);
console.log(
  `while the player reads it   ${middle(figures.map(f => f.further))} kB more, on a hosted project ${Math.round(ofHosted.further)} kB`,
);
console.log(`the launch cover is painted ${middle(figures.map(f => f.cover))} ms after the address is opened`);
console.log(`the first screen stands     ${middle(figures.map(f => f.content))} ms after the page has begun to arrive`);
console.log(`(processor slowed ${SLOWER} times, 9 Mbit/s, ${LATENCY_MS} ms)`);

function range(values: readonly number[]): string {
  return `${Math.round(Math.min(...values))} to ${Math.round(Math.max(...values))}`;
}

interface Figures {
  kilobytes: number;
  /** What comes in the next seconds. */
  further: number;
  /** What of them is the language's own. */
  dictionary: number;
  cover: number;
  content: number;
}

/** Opens the game as somebody who was never there. */
async function open({ address, backend, browser }: Game, locale = 'en'): Promise<Figures> {
  const context = await browser.newContext({ ...PHONE, locale });
  // No project stands behind the pretended keys: we tell what the first screen asks one for, and nothing else.
  await context.route(
    url => !url.href.startsWith(address),
    async route => {
      // An address without /documents/ leaves no path and is aborted. Otherwise the number of
      // parts decides: a collection has an odd number, such as serials/stories/langs with three,
      // and a document an even one, such as serials/stories/langs/EN with four.
      const path = new URL(route.request().url()).pathname.split('/documents/').at(1)?.split('/');
      if (!path) return route.abort();
      if (path.length % 2) {
        const documents = (await backend.data.list(path)).map(({ id, data }) => ({ name: id, ...asDocument(data) }));
        return route.fulfill({ json: { documents } });
      }
      const document = await backend.data.get(path);
      return document ? route.fulfill({ json: asDocument(document) }) : route.fulfill({ status: 404 });
    },
  );
  const page = await context.newPage();
  const client = await slowDown(page);
  await client.send('Network.enable');
  await client.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: LATENCY_MS,
    downloadThroughput: BYTES_PER_SECOND,
    uploadThroughput: BYTES_PER_SECOND,
  });
  // The type and address of a request come with its response, but its size only when loading has
  // finished. The request's id joins the two events.
  const types = new Map<string, string>();
  const dictionaries = new Set<string>();
  let bytes = 0;
  let dictionary = 0;
  client.on('Network.responseReceived', ({ requestId, type, response }) => {
    types.set(requestId, type);
    if (response.url.includes('/dictionary_')) dictionaries.add(requestId);
  });
  client.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    // Sizes are as transferred, so compressed files count compressed. A request whose type was
    // never told falls back to an empty name, which is not in the list, and is therefore counted.
    if (!NOT_COUNTED.includes(types.get(requestId) ?? '')) bytes += encodedDataLength;
    if (dictionaries.has(requestId)) dictionary += encodedDataLength;
  });

  // With commit, goto returns as soon as the answer begins to arrive, not when the page has
  // loaded. The clock for content starts there, whereas the browser counts cover from the start of
  // the navigation.
  await page.goto(address, { waitUntil: 'commit' });
  const began = Date.now();
  await page.waitForFunction(() => !document.documentElement.classList.contains('booting'), null, { polling: 'raf' });
  const content = Date.now() - began;
  // Without such an entry the result is NaN rather than 0, which would pass for a very quick
  // paint.
  const cover = await page.evaluate(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
  );
  await page.waitForTimeout(500);
  // This is a snapshot, as bytes goes on growing. If it stands at 300 kB here and at 420 kB after
  // the further wait, the visit reports 300 and a further 120. The dictionary is read only at the
  // end and covers both spans.
  const kilobytes = bytes / 1024;
  await page.waitForTimeout(FURTHER_MS);
  await context.close();
  return { kilobytes, further: bytes / 1024 - kilobytes, dictionary: dictionary / 1024, cover, content };
}

/** As the hosted database writes it. */
function asDocument(data: object): object {
  return { fields: Object.fromEntries(Object.entries(data).map(([name, part]) => [name, asValue(part)])) };
}

/**
 * Each value is wrapped by its type, so { l: true, lang: 'EN' } becomes fields with a booleanValue
 * and a stringValue. Arrays and null must be caught before the last line, because both are objects
 * to typeof: an array would turn into a map with numbered keys, and null would make Object.entries
 * throw. Whole numbers are written as doubles too.
 */
function asValue(value: unknown): object {
  if (Array.isArray(value)) return { arrayValue: { values: value.map(asValue) } };
  if (typeof value === 'string') return { stringValue: value };
  if (typeof value === 'boolean') return { booleanValue: value };
  if (typeof value === 'number') return { doubleValue: value };
  if (value === null) return { nullValue: null };
  return { mapValue: asDocument(value!) };
}
