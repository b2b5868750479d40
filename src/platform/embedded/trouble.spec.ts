/** What goes wrong for one player, or in one place of the data, and leaves the others alone. */
import { scryptSync } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import type { IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { expect, it, vi } from 'vitest';
import { ACCESS } from '../../../backend/access/index.ts';
import { Backend } from '../../../backend/backend.ts';
import { Content } from '../../../backend/content.ts';
import { IN_MEMORY, openDataFile, STEPS } from '../../../backend/data-file.ts';
import { DocumentStore } from '../../../backend/documents.ts';
import { doorOf } from '../../../backend/door.ts';
import { tell, tellError } from '../../../backend/log.ts';
import { testBackend } from '../../testing/backend';
import { byPassword } from '../auth';

/**
 * Turns either outcome into a plain value: 'ok' when the work succeeds, otherwise the `code` of
 * its error. Promise.all can then gather successes and failures side by side instead of stopping
 * at the first rejection.
 */
const codeOf = (work: Promise<unknown>) =>
  work.then(
    () => 'ok',
    error => error.code,
  );

it('leaves out a document that cannot be read, and tells only who asks for it', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const backend = testBackend();
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const own = ['sync', uid, 'vars'];
  await documents.set([...own, 'a'], { v: 1 });
  // Goes past the store and straight into the table, because `set` takes an object and could not
  // leave half a JSON text behind. The broken 'b' lies in the same collection as the readable 'a'.
  backend.database
    .prepare('INSERT INTO documents (collection, id, data) VALUES (?, ?, ?)')
    .run(own.join('/'), 'b', '{ "v": ');
  expect(await documents.list(own)).toEqual([{ id: 'a', data: { v: 1 } }]);
  expect(await Promise.all([codeOf(documents.get([...own, 'b'])), codeOf(documents.get([...own, 'a']))])).toEqual([
    'internal',
    'ok',
  ]);
});

it('tells a hundred errors a minute, and all that comes seldom', () => {
  vi.useFakeTimers();
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  for (let minute = 0; minute < 2; minute++) {
    // A minute passes before each batch, so the second pass shows that the limit counts anew.
    // Clearing the mock keeps the first batch out of the second count.
    vi.advanceTimersByTime(60_000);
    log.mockClear();
    for (let n = 0; n < 5_000; n++) tellError(new Error('Fog'));
    tell('The disk gets full');
    // 102 is 100 of the 5,000 errors, one note about the limit, and the message from `tell`, which
    // gets through although the errors have used up their share.
    expect(log).toHaveBeenCalledTimes(102);
    expect(log.mock.calls.slice(100).flat()).toEqual([expect.stringContaining('100 a minute'), 'The disk gets full']);
  }
  vi.useRealTimers();
});

it('tells no error of its own for what lies deep in a question', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const backend = new Backend({
    ...{ database: openDataFile(IN_MEMORY), content: new Content(), sendMail: () => {}, soon: queueMicrotask },
    derivePassword: async (_, salt) => salt,
  });
  const told: string[] = [];
  const client = backend.connect('here', { send: texts => told.push(texts.join('')) });
  // The nested value goes in as text after stringify. The placeholder is replaced together with
  // its quotes, so the backend receives real nested arrays and not a string of brackets.
  const ask = (id: number, question: object, value: string) =>
    backend.hear(client, JSON.stringify([{ id, ...question }]).replace('"DEEP"', value));
  ask(1, { ask: 'hello', page: 'p', token: null }, '');
  const questions = [
    { ask: 'write', writes: [], read: [[['a', 'b'], 'DEEP']] },
    { ask: 'watch', path: ['meta'], query: { orderBy: 'v', startAfter: { id: 'a', data: { v: 'DEEP' } } } },
    { ask: 'function', name: 'react', query: {}, body: { post: 'DEEP' } },
  ];
  // The greeting took id 1, so the questions get 2 to 7. Afterwards `id - 1` is 6: three questions
  // at two depths each.
  let id = 1;
  for (const question of questions)
    for (const depth of [200, 20_000]) ask(++id, question, '['.repeat(depth) + ']'.repeat(depth));
  const answers = () => told.flatMap(text => (JSON.parse(text).answers ?? []) as { code?: string }[]);
  await vi.waitFor(() => expect(answers()).toHaveLength(id - 1));
  expect(new Set(answers().map(({ code }) => code))).toEqual(new Set(['invalid-argument']));
  expect(log).not.toHaveBeenCalled();
});

it('refuses only the write that the disk does not take', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const backend = testBackend();
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const own = ['sync', uid, 'vars'];
  const heard: unknown[] = [];
  documents.watch<{ v: number }>([...own, 'c'], data => heard.push(data?.v));
  // Fails inside the database for one id only. RAISE(FAIL) ends the statement but does not roll
  // back a transaction around it, so neighbouring writes can still be kept.
  backend.database.exec(`
    CREATE TRIGGER full BEFORE INSERT ON documents WHEN NEW.id = 'b' BEGIN SELECT RAISE(FAIL, 'disk is full'); END
  `);
  // All three start before any is awaited. Each value is its index, so 'c' carries 2, and a last
  // heard value of 2 proves that the watcher was told of a write queued behind the failed one.
  const writes = ['a', 'b', 'c'].map((id, v) => codeOf(documents.set([...own, id], { v })));
  expect(await Promise.all(writes)).toEqual(['ok', 'internal', 'ok']);
  expect(await documents.list(own)).toHaveLength(2);
  expect(heard.at(-1)).toBe(2);
});

it('answers the others while one asks for far too much', async () => {
  // Each task takes its time, however fast the machine is.
  let now = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => (now += 5));
  const backend = testBackend();
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  let answers = 0;
  // Deliberately not awaited: the reads must still be waiting when the other player arrives.
  // `answers` counts those that are done.
  const reads = Array.from({ length: 200 }, () => documents.get(['sync', uid, 'vars', 'x']).then(() => answers++));
  const other = backend.newPlayer();
  const { uid: otherUid } = await other.auth.signInAnonymously();
  await other.documents.set(['sync', otherUid, 'vars', 'x'], { v: 1 });
  // Below 200 means that the other player's sign-in and write were served between the reads, not
  // after them.
  expect(answers).toBeLessThan(200);
  await Promise.all(reads);
  clock.mockRestore();
});

it('answers the others while functions, and rights that hang on one document, take long', async () => {
  let now = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => (now += 5));
  const backend = testBackend();
  const { documents, auth, functions } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const run = ['coop', 'lake'];
  const seat = { u: uid, n: 'Ada' };
  await documents.set(run, { story: 'x', lead: 'a', createdAt: 1, a: seat, b: null });
  // The right to read these hundred paths hangs on the run document above them, so one change to
  // that document makes the backend check each watch again.
  for (let n = 0; n < 100; n++) documents.watch([...run, 'vars', `co_${n}`], () => {});
  const other = backend.newPlayer();
  const { uid: otherUid } = await other.auth.signInAnonymously();
  // Lets the work of the setup finish, so that it cannot blur the counts below.
  await backend.quiet();

  const writeMeanwhile = () => other.documents.set(['sync', otherUid, 'vars', 'x'], { v: 1 });

  let begun = 0;
  const projects = Array.from({ length: 50 }, () => functions.call('cugc_createProject').then(() => begun++));
  await writeMeanwhile();
  expect(begun).toBeLessThan(50);
  await Promise.all(projects);

  // Spied on only now, so that the checks made when the watches began are not counted.
  const rights = vi.spyOn(ACCESS, 'mayRead');
  const changed = documents.merge(run, { a: { n: 'Eve' } });
  await writeMeanwhile();
  // The other player's write came through before the hundred checks were finished. Once the merge
  // is awaited, there has been at least one check for each watch.
  expect(rights.mock.calls.length).toBeLessThan(100);
  await changed;
  expect(rights.mock.calls.length).toBeGreaterThanOrEqual(100);
  rights.mockRestore();
  clock.mockRestore();
});

it('searches anew only for who finds something else, and once for all who ask the same', async () => {
  const backend = testBackend({ whenWritten: {} });
  const players = [backend.player, backend.newPlayer()];
  const heard: Record<string, number> = {};
  for (const [number, { documents }] of players.entries()) {
    for (const post of ['goose', 'fog', 'lamp']) {
      const where = [
        ['post', '==', post],
        ['st', '==', 'approved'],
      ] as const;
      // Keeps only the latest number of hits under a key such as 'fog 1', the post and the
      // player's index. Two players with three posts make the six keys awaited below.
      const count = (found: readonly unknown[]) => (heard[`${post} ${number}`] = found.length);
      documents.watchList(['socials2_comments'], { where, limit: 2 }, count);
    }
  }
  await vi.waitFor(() => expect(Object.keys(heard)).toHaveLength(6));
  // On a busy machine the second player's turn may come in the next round.
  const clock = vi.spyOn(performance, 'now').mockReturnValue(performance.now());
  const searches = vi.spyOn(DocumentStore.prototype, 'list');
  await backend.write('socials2_comments/a', { post: 'fog', st: 'approved' });
  // The zeros were there before the write, so this really waits for both players' fog lists to
  // reach 1.
  await vi.waitFor(() => expect(heard).toMatchObject({ 'goose 0': 0, 'fog 0': 1, 'fog 1': 1, 'lamp 1': 0 }));
  // Six lists are watched, but the new comment fits only the fog query, and both players share
  // that one search.
  expect(searches).toHaveBeenCalledTimes(1);
  searches.mockRestore();
  clock.mockRestore();
});

it('lets a class sign up at the same moment', async () => {
  // Handing back the salt skips the costly derivation, so that forty sign-ups at once test the
  // handling of accounts and not the speed of the machine.
  const backend = testBackend({ derivePassword: async (_, salt) => salt });
  const players = Array.from({ length: 40 }, (_, n) => backend.newPlayer().auth.signUp(`${n}@example.org`, 'lantern'));
  expect(new Set(await Promise.all(players.map(codeOf)))).toEqual(new Set(['ok']));
});

it('takes all addresses of a home for one', () => {
  // Only the case with a forwarded header gives `doorOf` an https address. The others are judged
  // by the address of the socket.
  const from = (remoteAddress: string, forwarded = '') =>
    doorOf(forwarded && 'https://example.org').addressOf({
      headers: { 'x-forwarded-for': forwarded },
      socket: { remoteAddress },
    } as unknown as IncomingMessage);
  // Both share the first four groups, 2001:db8:1:2, and differ only in the half that names a
  // device.
  expect(from('2001:db8:1:2:3:4:5:6')).toBe(from('2001:db8:1:2::9'));
  // A home can have 256 networks. In mobile networks each phone has one.
  expect(from('2001:db8:1:12ff::9')).toBe(from('2001:db8:1:1200::9'));
  // 256 networks are 8 bits, which leaves the first 56 bits to tell homes apart. 12ff and 1200
  // agree in them, while 1300 differs in its upper byte.
  expect(from('2001:db8:1:12ff::9')).not.toBe(from('2001:db8:1:1300::9'));
  // The last entry of the header counts, neither the first one nor the socket's own ::1. It ends
  // in ::2 instead of ::1 but belongs to the same network.
  expect(from('2001:db8::1')).toBe(from('::1', '10.0.0.9, 2001:db8::2'));
  expect(from('::ffff:10.0.0.1')).toBe('10.0.0.1');
});

it('asks for a fresh proof before an account is given up, also when its password is gone', async () => {
  vi.useFakeTimers();
  const backend = testBackend();
  const { auth } = backend.player;
  await auth.signUp('ada@example.org', 'lantern');
  // Six minutes are enough to make the proof from the sign-up too old. The fake clock spares the
  // wait.
  vi.advanceTimersByTime(6 * 60_000);
  expect(await codeOf(auth.unlink('password'))).toBe('auth/requires-recent-login');
  await auth.reauthenticate(byPassword('ada@example.org', 'lantern'));
  await auth.unlink('password');
  // The password is gone by now, and the proof given before `unlink` has aged as well. Linking a
  // new password must not become a way round the fresh proof.
  vi.advanceTimersByTime(6 * 60_000);
  expect(await codeOf(auth.link(byPassword('eve@example.org', 'lantern')))).toBe('auth/requires-recent-login');
  expect(await codeOf(auth.deleteAccount())).toBe('auth/requires-recent-login');
});

it('looks again at an account when the password is worked out', async () => {
  let isWorkedOut = Promise.resolve();
  const backend = testBackend({
    // Reads `isWorkedOut` when it is called, so a test can hold back the derivation by swapping
    // the promise first. N: 2 is the smallest cost that scrypt accepts.
    derivePassword: async (password, salt) => {
      await isWorkedOut;
      return scryptSync(password, salt, 32, { N: 2 });
    },
  });
  // Starts `slow`, waits until it hangs in the derivation, runs `meanwhile` to its end and only
  // then lets the derivation go on. The promise must be swapped before `slow` begins, or nothing
  // would hold it.
  const during = async (slow: () => Promise<unknown>, meanwhile: () => Promise<unknown>) => {
    const { promise, resolve } = Promise.withResolvers<void>();
    isWorkedOut = promise;
    const code = codeOf(slow());
    await backend.quiet();
    await meanwhile();
    resolve();
    return code;
  };
  const { auth } = backend.player;
  const other = backend.newPlayer().auth;
  const ada = byPassword('ada@example.org', 'lantern');

  await auth.signInAnonymously();
  let second = Promise.resolve('');
  const link = () => auth.link(ada);
  // Keeps the promise in `second` instead of awaiting it. This link hangs on the same derivation,
  // which is released only after `meanwhile` returns, so waiting here would never end.
  const linkAnother = async () => void (second = codeOf(auth.link(byPassword('eve@example.org', 'lantern'))));
  // The order in the array matters: `second` is read only after `during` has set it. Both links
  // began without a password on the account, and the later one finds the first one's.
  expect([await during(link, linkAnother), await second]).toEqual(['ok', 'auth/provider-already-linked']);
  // The account exists when the sign-in looks it up and is deleted before the password is worked
  // out, so a correct password must still fail.
  expect(
    await during(
      () => other.signIn(ada),
      () => auth.deleteAccount(),
    ),
  ).toBe('auth/user-not-found');
});

it('knows whose documents an earlier data file holds', () => {
  const file = join(mkdtempSync(join(tmpdir(), 'larkmoor-')), 'data.sqlite');
  // Applies only the first three steps, which gives a file in an earlier form. The rows go in by
  // hand because the store expects the present form.
  const earlier = openDataFile(file, STEPS.slice(0, 3));
  const put = earlier.prepare('INSERT INTO documents (collection, id, data) VALUES (?, ?, ?)');
  put.run('sync/ada/vars_s', 'stt_lang', '{"v":"EN"}');
  put.run('sync/bob/vars_s', 'stt_lang', '{"v":"DE"}');
  put.run('socials2_comments', '1', '{"uid":"ada"}');
  // A run shared by two players: deleting ada must empty her seat but keep the document for bob.
  put.run('coop', 'run', '{"a":{"u":"bob"},"b":{"u":"ada"}}');
  earlier.close();

  const database = openDataFile(file);
  const documents = new DocumentStore(database, new Content(), ACCESS);
  expect(documents.get(['sync', 'bob', 'vars_s', 'stt_lang'])).toEqual({ v: 'DE' });
  documents.deleteAllOf('ada');
  const left = database.prepare('SELECT collection, data FROM documents ORDER BY collection').all();
  // Ada's own variable and her comment are gone, while bob's variable and the shared run remain.
  expect(left).toMatchObject([{ collection: 'coop' }, { collection: 'sync/bob/vars_s' }]);
  expect(String(left[0]['data'])).not.toContain('ada');
  database.close();
  rmSync(dirname(file), { recursive: true });
});

it('brings an older data file up to date in one step or not at all', () => {
  const folder = mkdtempSync(join(tmpdir(), 'larkmoor-'));
  const file = join(folder, 'data.sqlite');
  const first = 'CREATE TABLE places (name TEXT)';
  openDataFile(file, [first]).close();
  // The second step is valid and the third is not, so the failure comes after a column has already
  // been added.
  expect(() => openDataFile(file, [first, 'ALTER TABLE places ADD COLUMN fog TEXT', 'NONSENSE'])).toThrow('NONSENSE');
  // Would fail with a duplicate column if the broken attempt had left `fog` behind. That it opens
  // shows that the whole update was taken back.
  const database = openDataFile(file, [first, 'ALTER TABLE places ADD COLUMN fog TEXT']);
  expect(database.prepare('SELECT fog FROM places').all()).toEqual([]);
  database.close();
  // The file has two steps behind it and this list knows only one, so it is refused instead of
  // being opened with an unknown form.
  expect(() => openDataFile(file, [first])).toThrow('newer');
  rmSync(folder, { recursive: true });
});
