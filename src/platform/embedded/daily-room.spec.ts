/** How much of the disk one address can fill in a day, and what others notice of it. */
import { beforeEach, expect, it, vi } from 'vitest';
import { Backend } from '../../../backend/backend.ts';
import { Content } from '../../../backend/content.ts';
import { IN_MEMORY, openDataFile, type Database } from '../../../backend/data-file.ts';
import type { WrittenJob } from '../../../backend/functions/index.ts';
import { FILLED_FROM_ADDRESS } from '../../../backend/limits.ts';
import type { Answer, Question, Session } from './protocol';

const HOUR_MS = 3_600_000;
const MB = 1024 * 1024;
/** What is left after that, a few documents fill. */
const NEARLY_ALL = 2 * FILLED_FROM_ADDRESS.least - 5 * MB;
const TOO_MUCH = 'Too much comes from your network. Please try again in';
/**
 * Taken once, so that all the later times in these tests can be told as hours after it.
 */
const now = Date.now();

let log: unknown[];
beforeEach(() => {
  // Just the date stands still. Timers and setImmediate stay real, so the backend's own work and
  // vi.waitFor go on by themselves.
  vi.useFakeTimers({ toFake: ['Date'], now });
  log = [];
  // Keeps the first argument of each console.error, so that a test can compare the whole log and
  // notice a line too many.
  vi.spyOn(console, 'error').mockImplementation(line => void log.push(line));
});

/**
 * Starts a backend on a database that the test keeps. A second call with the same database is
 * therefore a restart: what was in memory is gone, what was stored is still there. The password
 * comes back as its salt, which spares the tests the work of a real derivation.
 */
function start(database: Database, whenWritten: Record<string, WrittenJob> = {}): Backend {
  const backend = new Backend({
    ...{ database, whenWritten, content: new Content(), sendMail: () => {}, soon: setImmediate },
    derivePassword: async (_, salt) => salt,
  });
  // Set by hand, so that the limits under test do not hang on the machine's own disk.
  backend.dailyRoom.freeOnDisk = 1024 * MB;
  return backend;
}

/** A new player at an address, who writes so many MB into a document. */
async function newPlayer(backend: Backend, from: string) {
  // Entries are not taken out again. That is what makes size + 1 a new id for each question: 1 for
  // the sign-in, 2 for the next. The hello has id 0, which nobody waits for, so hear passes over
  // an answer to it.
  const waiting = new Map<number, (answer: Answer) => void>();
  const hear = (answer: Answer) => waiting.get(answer.id)?.(answer);
  const client = backend.connect(from, { send: texts => JSON.parse(texts.join('')).answers?.forEach(hear) });
  const page = crypto.randomUUID();
  backend.hear(client, JSON.stringify([{ id: 0, ask: 'hello', page, token: null }]));
  const ask = (question: Question) =>
    new Promise<Answer>(resolve => {
      const id = waiting.size + 1;
      // Must stand before backend.hear: an answer that came at once would otherwise find nobody
      // waiting, and the promise would stay open.
      waiting.set(id, resolve);
      backend.hear(client, JSON.stringify([{ id, ...question }]));
    });
  const { value } = await ask({ ask: 'auth', call: 'signInAnonymously', values: [] });
  const { uid } = (value as Session).user;
  return {
    ask,
    uid,
    write: async (id: string | number, mb: number) => {
      // A thousand characters under a megabyte for each one asked for, so five documents hold
      // 5,000 less than 5 MB of text. That gap leaves room for names and paths, and the sixth
      // document goes over.
      const data = { v: 'x'.repeat(mb * (MB - 1_000)) };
      const answer = await ask({ ask: 'write', writes: [{ type: 'set', path: ['sync', uid, 'vars', `${id}`], data }] });
      // A refusal carries a text for the player and a success has none, so tests compare with 'ok'
      // or with that text.
      return answer.text ?? 'ok';
    },
  };
}

it('lets one address fill a part of the disk in a day, and says when it may go on', async () => {
  const database = openDataFile(IN_MEMORY);
  let backend = start(database);
  const stranger = await newPlayer(backend, '10.0.0.1');
  // Writes document after document until one is refused, and tells how many were taken. There is
  // no other way out of the loop: without a limit it would not end.
  const fill = async () => {
    for (let n = 0; ; n++) {
      const answer = await stranger.write(n, 1);
      if (answer !== 'ok') return [n, answer];
    }
  };
  backend.dailyRoom.add('10.0.0.1', NEARLY_ALL);
  // What is written again adds nothing.
  for (let n = 0; n < 20; n++) expect(await stranger.write(0, 1)).toBe('ok');
  // Document 0 is there already and costs nothing more. 1 to 4 use up the 5 MB, and number 5 is
  // refused, hence the 5. Had the twenty writes above been counted twenty times, they would have
  // been refused themselves.
  expect(await fill()).toEqual([5, `${TOO_MUCH} 24 hours.`]);
  const others = await newPlayer(backend, '10.0.0.2');
  expect(await others.write(0, 1)).toBe('ok');

  vi.setSystemTime(now + 22.5 * HOUR_MS);
  // A new account at the same address is refused too: the address is what counts. Of the 24 hours
  // 1.5 are left, which it is told as 2.
  expect(await (await newPlayer(backend, '10.0.0.1')).write(0, 1)).toBe(`${TOO_MUCH} 2 hours.`);
  // Two writes have been refused by now, and the log still has one line about it.
  expect(log).toEqual([expect.stringMatching(/^10\.0\.0\.1 has filled 2\d\d MB of the disk in a day/)]);
  // The new backend has to find in the database what the address has filled, or the next write
  // would be taken.
  backend = start(database);
  const again = await newPlayer(backend, '10.0.0.1');
  const newcomer = await newPlayer(backend, '10.0.0.1');
  const auth = async (call: string, ...values: string[]) =>
    (await newcomer.ask({ ask: 'auth', call, values })).code ?? 'ok';
  expect(await again.write(0, 1)).toBe(`${TOO_MUCH} 2 hours.`);
  // It locks nobody out.
  expect(await auth('signUp', 'ada@example.org', 'lantern')).toBe('ok');
  // Signing up still works at a full address, while these two calls are refused with a code of
  // their own.
  for (const call of ['updateProfile', 'sendEmailVerification']) expect(await auth(call)).toBe('resource-exhausted');
  // Nothing but the free space changes here, and the same write passes: an address may fill more
  // where more is free.
  backend.dailyRoom.freeOnDisk = 4096 * MB;
  expect(await again.write(0, 1)).toBe('ok');
  // Even with nothing free an address keeps its least part, so once the day is over the write
  // passes.
  backend.dailyRoom.freeOnDisk = 0;
  vi.setSystemTime(now + 25 * HOUR_MS);
  expect(await again.write(1, 1)).toBe('ok');
});

it('takes what somebody deletes for room, and a clock that was ahead for no reason to refuse', async () => {
  const backend = start(openDataFile(IN_MEMORY));
  // The clock runs two days ahead while the address fills its part, and is put right at the end of
  // the test.
  vi.setSystemTime(now + 48 * HOUR_MS);
  const player = await newPlayer(backend, '10.0.0.1');
  backend.dailyRoom.add('10.0.0.1', NEARLY_ALL);
  for (let n = 0; n < 5; n++) await player.write(n, 1);
  expect(await player.write('more', 1)).toContain(TOO_MUCH);
  // Three of the five documents go, which gives back about 3 MB.
  for (let n = 0; n < 3; n++)
    await player.ask({
      ask: 'write',
      writes: [{ type: 'delete', path: ['sync', player.uid, 'vars', `${n}`], data: {} }],
    });
  expect(await player.write('more', 1)).toBe('ok');
  // With 'more' there are three documents now, so 0 and 1 fit again and 2 does not. The answers
  // are not looked at, since the next line shows that the room is used up.
  for (let n = 0; n < 3; n++) await player.write(n, 1);
  expect(await player.write('even more', 1)).toContain(TOO_MUCH);
  // What was filled now lies two days in the future. It must not count, or the player would have
  // to wait until the clock gets there.
  vi.setSystemTime(now);
  expect(await player.write('even more', 1)).toBe('ok');
});

it('leaves the same again for progress where photos have filled their part, and a new page in which it can be deleted', async () => {
  const backend = start(openDataFile(IN_MEMORY));
  const player = await newPlayer(backend, '10.0.0.1');
  // The file is empty, so a refusal comes from what the address has filled before and not from the
  // size of this upload.
  const photo = async () => {
    const path = ['support', player.uid, 'photo.jpg'];
    return (await player.ask({ ask: 'upload', path, base64: '', contentType: 'image/jpeg' })).text ?? 'ok';
  };
  expect(await photo()).toBe('ok');
  // Photos may fill the least part once, all together twice that. This uses up the first half: the
  // photo is refused, a document of 1 MB is still taken.
  backend.dailyRoom.add('10.0.0.1', FILLED_FROM_ADDRESS.least);
  expect(await photo()).toContain(TOO_MUCH);
  expect(await (await newPlayer(backend, '10.0.0.1')).write('progress', 1)).toBe('ok');
  // The second half is gone as well, and now documents are refused too.
  backend.dailyRoom.add('10.0.0.1', FILLED_FROM_ADDRESS.least);
  expect(await player.write('progress', 1)).toContain(TOO_MUCH);
  // Each of the two limits is logged once, with words of its own.
  expect(log).toEqual([expect.stringContaining('can add more photos in'), expect.stringContaining('can add more in')]);
});

it('counts long texts over documents that were small and cost as much', async () => {
  const backend = start(openDataFile(IN_MEMORY));
  const stranger = await newPlayer(backend, '10.0.0.1');
  const path = ['sync', stranger.uid, 'vars', '0'];
  // 4,000 numbered fields that each hold 0: about 35,000 characters as JSON, but many values to
  // keep.
  const data = Object.fromEntries(Array.from({ length: 4_000 }, (_, n) => [n, 0]));
  expect(await stranger.ask({ ask: 'write', writes: [{ type: 'set', path, data }] })).not.toHaveProperty('code');
  // Adds up to twice the least part, so there is no room left at all. Whatever passes after this
  // must not need more than the document that it replaces.
  backend.dailyRoom.add('10.0.0.1', NEARLY_ALL + 5 * MB);
  // 0.8 MB in place of those fields is growth and is refused, although the old document had so
  // many. An empty text in the same place takes less, and passes.
  expect(await stranger.write(0, 0.8)).toContain(TOO_MUCH);
  expect(await stranger.write(0, 0)).toBe('ok');
});

it('refuses no job, and counts what it writes for who has set it going', async () => {
  let ended = 0;
  const copy: WrittenJob = async ({ at, data }) => {
    const v = 'x'.repeat(MB - 1_000);
    // Ten documents of nearly 1 MB each, twice what the author has left. They are named after the
    // document that set the job going: a_0 to a_9.
    for (let n = 0; n < 10; n++) await data.write({ type: 'set', path: ['copies', `${at['id']}_${n}`], data: { v } });
    ended++;
  };
  const backend = start(openDataFile(IN_MEMORY), { 'sync/{uid}/vars/{id}': copy });
  const author = await newPlayer(backend, '10.0.0.1');
  backend.dailyRoom.add('10.0.0.1', NEARLY_ALL);
  // An empty text fits easily. It is the job behind it that goes over the limit.
  expect(await author.write('a', 0)).toBe('ok');
  await vi.waitFor(() => expect(ended).toBe(1), 10_000);
  expect(backend.documents.get(['copies', `a_9`])).toBeTruthy();
  // The job's ten documents count for the author, who is now about 5 MB over and can write no
  // more, though the job itself was not stopped.
  expect(await author.write('b', 1)).toContain(TOO_MUCH);
});
