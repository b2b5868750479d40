/** What documents cost, and whom it counts for: so much of them can be listed, and so much can a player keep. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, it } from 'vitest';
import { ACCESS } from '../../../backend/access/index.ts';
import { Backend } from '../../../backend/backend.ts';
import { Content } from '../../../backend/content.ts';
import { costOf } from '../../../backend/cost.ts';
import { IN_MEMORY, openDataFile, STEPS } from '../../../backend/data-file.ts';
import { DocumentStore, MAKERS } from '../../../backend/documents.ts';
import { short } from '../../../backend/functions/short.ts';
import {
  BYTES_BESIDE_DOCUMENT,
  BYTES_BESIDE_FILE,
  BYTES_BESIDE_PART,
  MOST_COST_OF_LIST,
  MOST_COST_OF_PLAYER,
  MOST_FILE_BYTES,
} from '../../../backend/limits.ts';
import { Watches, type Watch } from '../../../backend/watches.ts';
import { says, sceneOf } from '../../engine/testing/tiny-stories';
import { testBackend, type TestBackend } from '../../testing/backend';
import type { Query } from '../documents';
import { timestamp } from '../documents/values';

/**
 * Measures what documents and files count for, and checks the limits that rest on it: for lists,
 * single messages, batches, the news of watches and the room of a player. Costs depend on the
 * parts and names in a document as well as its bytes, so many tests use texts that are short but
 * dear. Some go through a player's documents and files, others call the backend, its stores or the
 * cost function directly. Where a limit is too far off to reach by writing, the database is
 * changed by hand.
 */
const roomOf = ({ database }: TestBackend, uid: string) =>
  Number(database.prepare('SELECT bytes FROM room WHERE uid = ?').get(uid)?.['bytes'] ?? 0);

/** Costs some twenty times its letters. */
const sea = (parts: number) => ({ v: Array.from({ length: parts }, () => ({})) });

it('works out what the documents of an earlier data file cost', () => {
  const file = join(mkdtempSync(join(tmpdir(), 'larkmoor-')), 'data.sqlite');
  // Only the first five steps are applied, which leaves the file in an earlier form. Opening it
  // again below runs the others, and these have to work out the costs from the texts.
  const earlier = openDataFile(file, STEPS.slice(0, 5));
  const texts = ['{"v":"Nebel über dem Moor"}', '{"v":[{},{},{}]}'];
  const put = earlier.prepare('INSERT INTO documents (collection, id, data, uid) VALUES (?, ?, ?, ?)');
  for (const [id, text] of texts.entries()) put.run('sync/ada/vars', `${id}`, text, 'ada');
  // A scene within a version does not count for its author: after the steps it must be missing
  // among the documents that have a uid, and from the sum in the room.
  put.run('cugc/episodes/episodes/fog/versions/1/scenes', 'fog_a', '{"messages":[]}', 'ada');
  // A wrong sum on purpose, so that the test tells a room counted anew from one that was merely
  // kept.
  earlier.exec(`INSERT INTO room VALUES ('ada', 7)`);
  earlier.close();

  const database = openDataFile(file);
  const costs = texts.map((text, id) => costOf(`sync/ada/vars/${id}`, text));
  const found = database.prepare('SELECT cost FROM documents WHERE uid IS NOT NULL ORDER BY id').all();
  expect(found).toEqual(costs.map(cost => ({ cost })));
  expect(database.prepare('SELECT * FROM room').all()).toEqual([{ uid: 'ada', bytes: costs[0] + costs[1] }]);
  database.close();
  rmSync(dirname(file), { recursive: true });
});

it('lists and counts by what documents cost, not by their letters', async () => {
  const backend = testBackend();
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const own = ['sync', uid, 'vars'];
  const parts = 150_000;
  // As many as fit: the limit divided by the cost of one, rounded down. One document more takes
  // the sum above it.
  const fitting = Math.floor(MOST_COST_OF_LIST / costOf(`${own.join('/')}/0`, JSON.stringify(sea(parts))));
  for (let n = 0; n < fitting; n++) await documents.set([...own, `${n}`], sea(parts));
  expect(await documents.count(own, {})).toBe(fitting);
  await documents.set([...own, 'more'], sea(parts));
  const refused = { code: 'resource-exhausted' };
  await expect(documents.count(own, {})).rejects.toMatchObject(refused);
  // A limit of one does not help, for the whole collection still counts when it has to be put in
  // order. Reading a single document stays possible.
  await expect(documents.list(own, { orderBy: 'v', limit: 1 })).rejects.toMatchObject(refused);
  expect(await documents.get([...own, '0'])).toEqual(sea(parts));
});

it('counts names, commas and brackets as it counts letters', () => {
  const cost = (value: unknown) => costOf('', JSON.stringify(value));
  const named = (count: number) => Object.fromEntries(Array.from({ length: count }, (_, n) => [`a${n}`, 0]));
  // The text [{},{}] has 7 letters and 4 parts: the list, its comma and two empty objects.
  expect(cost([{}, {}])).toBe(BYTES_BESIDE_DOCUMENT + 7 + 4 * BYTES_BESIDE_PART);
  // Brackets and commas within a string are letters and no parts. The backslash at the end is
  // doubled in JSON, so the quotation mark after it still closes the string.
  const text = '[{},{}] "a":\\';
  expect(cost(text)).toBe(BYTES_BESIDE_DOCUMENT + JSON.stringify(text).length);
  // A second object with the same fifty names adds less than 60 bytes for each of them, as names
  // already seen cost little.
  expect(cost([named(50), named(50)]) - cost([named(50)])).toBeLessThan(3_000);
  // A thousand different names make a text of under 9,000 letters, yet each must count for more
  // than 200 bytes on average.
  expect(cost(named(1_000))).toBeGreaterThan(200_000);
});

it.each(['Nebel über dem Moor', '"[{},', 'C:\\', '\\"[{},\\\\'])('counts the bytes of %s, and finds its end', text => {
  const json = JSON.stringify({ a: text, [text]: [text, {}] });
  // Five parts whatever the text holds: the outer object, its comma, the list, its comma and the
  // empty object. The text stands there as a name and as a value, so its end has to be found in
  // both places.
  const parts = '{,[,{'.length;
  expect(costOf('', json)).toBe(BYTES_BESIDE_DOCUMENT + Buffer.byteLength(json) + parts * BYTES_BESIDE_PART);
});

it('keeps of a long text no more in memory than is shown of it', () => {
  setFlagsFromString('--expose-gc');
  // The flag only reaches contexts made after it was set, so the collector is fetched from a new
  // one. Without a collection the figures would include what nobody holds any more.
  const heap = () => (runInNewContext('gc')(), process.memoryUsage().heapUsed);
  const before = heap();
  // V8 may let a piece of a string refer to the whole it was cut from. A hundred such pieces would
  // hold some 100 million letters here, five times what is allowed below.
  const shown = Array.from({ length: 100 }, (_, n) => short(JSON.parse(`"${n}${'x'.repeat(1_000_000)}"`)));
  expect(heap() - before).toBeLessThan(20_000_000);
  expect(shown[7]).toBe(`7${'x'.repeat(99)}`);
});

it('reads no message that would take seconds, and counts the others by what they cost once read', () => {
  const backend = new Backend({
    ...{ database: openDataFile(IN_MEMORY), content: new Content(), sendMail: () => {}, soon: () => {} },
    derivePassword: async (_, salt) => salt,
  });
  let ends = 0;
  const client = backend.connect('here', { send: () => {}, end: () => void ends++ });
  // These 100,001 empty objects are about 300,000 letters, but count for more than twenty times
  // that. Nothing is worked off, as soon does nothing, so the count stays to be read.
  backend.hear(client, `[${'{},'.repeat(100_000)}{}]`);
  expect(client.waitingBytes).toBeGreaterThan(6_000_000);
  const names = (count: number, beginning = '') => Array.from({ length: count }, (_, n) => `"${beginning}${n}":0`);
  // Long ones that differ only at their end are compared letter by letter.
  const seas = [`{${names(80_000)}}`, `{${names(900, 'x'.repeat(16_400))}}`, `[${'{},'.repeat(300_000)}{}]`];
  for (const sea of seas) backend.hear(client, `[{"id":1,"v":${sea}}]`);
  // Each of the three ends the connection, and the first message did not, or there would be four.
  expect(ends).toBe(seas.length);
});

it('compares with plain values alone, and lets all records stand beside each other', async () => {
  const { documents, auth } = testBackend().player;
  const own = ['sync', (await auth.signInAnonymously()).uid, 'vars'];
  const values = [{ z: 1 }, { a: 2 }, timestamp(2_000), [2], [1], timestamp(1_000), 'fog', 7];
  for (const [n, v] of values.entries()) await documents.set([...own, `${n}`], { v });
  const found = async (query: Query) => (await documents.list(own, query)).map(({ id }) => Number(id));
  // Numbers come first, then timestamps, text, lists and records. Lists and records are not
  // compared inside: [2] stays before [1] and z before a, in the order of their ids.
  expect(await found({ orderBy: 'v' })).toEqual([7, 5, 2, 6, 3, 4, 0, 1]);
  expect(await found({ where: [['v', '>', timestamp(1_500)]] })).toEqual([2]);
  // The last one looks like a timestamp but has a record for its seconds, so names alone must not
  // let it pass.
  for (const wanted of [{ a: 0 }, [1], { seconds: { a: 0 }, nanoseconds: 0 }])
    await expect(found({ where: [['v', '>', wanted as never]] })).rejects.toMatchObject({ code: 'invalid-argument' });
});

it('touches no more for one request than others can wait for', async () => {
  const { documents, auth } = testBackend().player;
  const own = ['sync', (await auth.signInAnonymously()).uid, 'vars'];
  const paths = Array.from({ length: 20 }, (_, n) => [...own, `${n}`]);
  for (const path of paths) await documents.set(path, { v: 'x'.repeat(1_000_000) });
  // Each merge sends only a few letters, but touches a stored document of a million. Ten pass and
  // twenty do not.
  const mark = (count: number) =>
    documents.batch(paths.slice(0, count).map(path => ({ type: 'merge', path, data: { w: 1 } })));
  await mark(10);
  await expect(mark(20)).rejects.toMatchObject({ code: 'resource-exhausted' });
  // The first ten have their mark from the batch that passed, so a document beyond them shows
  // whether the refused one left anything.
  expect(await documents.get(paths[19])).not.toHaveProperty('w');
});

it('shows the newest stories to everybody, however many one stranger adds', async () => {
  const backend = testBackend();
  const entries = 'cugc/catalogue/catalogue';
  for (let n = 0; n < 12; n++) await backend.write(`${entries}/${n}`, { ...sea(100_000), crat: timestamp(n * 1000) });
  const { documents } = backend.player;
  // In a player's own collection the same kind of query is refused once the documents cost too
  // much. The catalogue must answer it, and with the latest two.
  const found = await documents.list(entries.split('/'), { orderBy: 'crat', descending: true, limit: 2 });
  expect(found.map(({ id }) => id)).toEqual(['11', '10']);
  expect((await documents.list(entries.split('/'))).length).toBeGreaterThan(2);
});

it('counts for its author what the showcase has of a story, and none of its versions', async () => {
  const backend = testBackend();
  const { documents, auth, functions } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const { data } = await functions.call<{ id: string }>('cugc_createProject');
  const { id } = data!;
  const episode = ['cugc', 'episodes', 'episodes', id];
  const scene = sceneOf({ i: `${id}_a`, stb: id, s: true, t: 'A' }, says('Hello '.repeat(1_000)));
  const before = roomOf(backend, uid);
  for (const v of ['1', '2']) await documents.set([...episode, 'versions', v, 'scenes', `${id}_a`], scene);
  // Two versions of more than 6,000 letters each leave the room as it was; only the release below
  // adds to it.
  expect(roomOf(backend, uid)).toBe(before);
  const release = async (lang: string) => {
    await documents.set(episode, { i: id, n: 'Fog', v: '1', l: true, lang });
    // The showcase is filled after the write has been answered, so the room is read only when the
    // scene has arrived there and the backend is quiet.
    await expect.poll(() => backend.read(`cugc/feeds/feeds/${id}/scenes/${id}_a/langs/${lang}`)).toBeTruthy();
    await backend.quiet();
    return roomOf(backend, uid);
  };
  const after = await release('DE');
  expect(after - before).toBeGreaterThan(6_000);
  // A second language of the same story adds nothing to what its author is charged.
  expect(await release('EN')).toBe(after);
});

it('lets who has no room left take something away', async () => {
  const backend = testBackend();
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const own = ['sync', uid, 'vars', 'long'];
  await documents.set(own, { v: 'Fog and fog' });
  // Puts the player 5,000 bytes above the limit by hand. From there a longer text is refused,
  // while a shorter one and a deletion pass, though the sum is still too high after them.
  backend.database.prepare('UPDATE room SET bytes = ? WHERE uid = ?').run(MOST_COST_OF_PLAYER + 5_000, uid);
  await expect(documents.set(own, { v: 'Fog and fog and fog' })).rejects.toMatchObject({ code: 'resource-exhausted' });
  await documents.set(own, { v: 'Fog' });
  await documents.delete(own);
  // More than 1,000 bytes have come back for a text of a few letters, so the fixed share of a
  // document is returned with it.
  expect(roomOf(backend, uid)).toBeLessThan(MOST_COST_OF_PLAYER + 4_000);
});

it('keeps nothing for who takes nothing up, and tells them all anew', async () => {
  const backend = new Backend({
    ...{ database: openDataFile(IN_MEMORY), content: new Content(), sendMail: () => {}, soon: queueMicrotask },
    derivePassword: async (_, salt) => salt,
  });
  const told: string[] = [];
  let unsent = 0;
  const client = backend.connect('here', { send: texts => told.push(texts.join('')), unsent: () => unsent });
  const write = (id: string) => backend.data.write({ type: 'set', path: ['meta', id], data: { v: id } });
  const news = () => told.flatMap(text => JSON.parse(text).news ?? []);
  await write('a');
  backend.hear(client, JSON.stringify([{ id: 1, ask: 'watch', path: ['meta'], query: {} }]));
  await expect.poll(news).toMatchObject([{ found: [{ id: 'a' }] }]);
  // The client now seems to have endless text waiting to be sent, so the write of b must neither
  // be told nor kept for it.
  unsent = Infinity;
  await write('b');
  const [watch] = client.watches.values();
  expect(watch.unheard).toBeUndefined();
  unsent = 0;
  await write('c');
  // Exactly two pieces of news: b never came by itself, and the second tells the whole list in
  // place of the changes that were skipped.
  await expect.poll(news).toMatchObject([{}, { all: true, found: [{ id: 'a' }, { id: 'b' }, { id: 'c' }] }]);
});

it('tells who has missed much how things are now, one portion after the other', () => {
  const documents = new DocumentStore(openDataFile(IN_MEMORY), new Content(), ACCESS);
  const watches = new Watches(documents);
  const pending = new Set<Watch>();
  const watch: Watch = { id: 1, path: ['meta'], query: {}, bytes: 0, counted: 0, pending };
  watches.add(watch);
  // Takes the first news, of a collection that is still empty, so that the rounds below are told
  // as changes.
  watches.newsFor(watch);
  const text = 'x'.repeat(900_000);
  // Six documents in seven rounds: a is written first and last, and its text of round 0 must never
  // be told.
  for (const [round, id] of ['a', 'b', 'c', 'd', 'e', 'f', 'a'].entries()) {
    documents.write([{ type: 'set', path: ['meta', id], data: { round, text } }], MAKERS);
    watches.note(documents.takeChanges());
    watches.endRound();
  }
  const told: string[][] = [];
  // A watch stays pending while something is left to tell, so the loop ends only after its last
  // portion. Five texts of 900,000 letters fill the first one; f comes in the second, with a once
  // more for its later change.
  while (pending.size) told.push(watches.newsFor(watch)!.found.map(({ id, data }) => `${id}${data['round']}`));
  expect(told).toEqual([
    ['a6', 'b1', 'c2', 'd3', 'e4'],
    ['f5', 'a6'],
  ]);
});

it('counts files without anything in them, too', async () => {
  const { database, player } = testBackend();
  const { uid } = await player.auth.signInAnonymously();
  const upload = () => player.files.upload(['support', uid, 'empty'], '', 'image/png');
  await upload();
  const put = database.prepare(`INSERT INTO files (path, secret, type, bytes, uid) VALUES (?, '', '', x'', ?)`);
  // Puts in as many empty files as the limit holds by their fixed share alone. With the one
  // uploaded before they exceed it, though none has a single byte.
  for (let n = 0; n < MOST_FILE_BYTES / BYTES_BESIDE_FILE; n++) put.run(`support/${uid}/${n}`, uid);
  await expect(upload()).rejects.toMatchObject({ code: 'resource-exhausted' });
});
