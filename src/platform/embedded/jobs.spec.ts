/** What written documents set going, and what a player leaves behind: it ends, and others need not wait for it. */
import { afterEach, expect, it, vi } from 'vitest';
import type { WrittenJob } from '../../../backend/functions/index.ts';
import { MOST_JOBS_AT_ONCE } from '../../../backend/limits.ts';
import { testBackend } from '../../testing/backend';

// Takes back the clock of takeTime and the fake timers, which would otherwise go on into the next
// test.
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * The names in braces are what a job finds in `at`: for sync/u1/vars/tea the uid is u1 and the
 * name tea.
 */
const VARIABLE = 'sync/{uid}/vars/{name}';

/** Each look at the clock takes its time, however fast the machine is. */
function takeTime(): void {
  // Five milliseconds for each look, so 400 looks make two seconds.
  let now = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => (now += 5));
}

it('begins anew what the last run has left, once an hour if the game has ended over that, and three times at most', async () => {
  vi.useFakeTimers();
  let begun: string[] = [];
  const job: WrittenJob = async ({ at }) => {
    begun.push(at['name']);
    // Nothing comes after the end of the process.
    if (at['name'] === 'poison') await new Promise(() => {});
  };
  const whenWritten = { [VARIABLE]: job };
  const first = testBackend({ whenWritten });
  const { database } = first;
  const { documents, auth } = first.player;
  const { uid } = await auth.signInAnonymously();
  for (const name of ['poison', 'honey', 'tea']) {
    await documents.set(['sync', uid, 'vars', name], { v: 1 });
    // A millisecond between the writes gives the jobs a clear order in time.
    vi.advanceTimersByTime(1);
  }
  await first.quiet();
  expect(begun).toEqual(['poison']);

  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const runs: { atOnce: string[]; later: string[] }[] = [];
  for (let run = 0; run < 5; run++) {
    // A process that has ended has no timers left. Without this the backends of earlier runs would
    // go on beside the new one.
    vi.clearAllTimers();
    // A new array, not an emptied one, because `runs` still holds the old one as its `later`.
    begun = [];
    const backend = testBackend({ whenWritten, database });
    const other = backend.newPlayer();
    const path = ['sync', (await other.auth.signInAnonymously()).uid, 'vars', 'milk'];
    await other.documents.set(path, { v: 1 });
    await backend.quiet();
    // Takes out what began right away, so that what the hour brings is left in `begun`.
    const atOnce = begun.splice(0);
    if (!atOnce.includes('poison')) await vi.advanceTimersByTimeAsync(3_600_000);
    runs.push({ atOnce, later: begun });
  }
  // Poison was begun once before these runs, and is begun anew in the first three. First it is
  // taken up at once. After that it is under suspicion with all that was left beside it: honey and
  // tea wait an hour too, but go before it and are done. The fourth and fifth run leave it alone.
  // Milk, written in the run itself, waits in none of them.
  expect(runs).toEqual([
    { atOnce: ['poison', 'milk'], later: [] },
    { atOnce: ['milk'], later: ['honey', 'tea', 'poison'] },
    { atOnce: ['milk'], later: ['poison'] },
    { atOnce: ['milk'], later: [] },
    { atOnce: ['milk'], later: [] },
  ]);
  expect(log.mock.calls.flat().join()).toContain(`sync/${uid}/vars/poison`);

  // Written anew, it has the same chance as any other.
  const backend = testBackend({ whenWritten, database });
  // The write begins the job in this backend, where it hangs again. `begun` is emptied afterwards,
  // so it shows what the restart alone takes up.
  await backend.write(`sync/${uid}/vars/poison`, { v: 2 });
  await backend.quiet();
  begun = [];
  await testBackend({ whenWritten, database }).quiet();
  expect(begun).toEqual(['poison']);
});

it('lets nobody wait for longer than that hour, however often the game starts anew meanwhile', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { database } = testBackend();
  const note = database.prepare('INSERT INTO jobs (path, at) VALUES (?, ?)');
  // The place in the list is the time of the job: poison at 0, honey at 1.
  for (const [at, name] of ['poison', 'honey'].entries()) note.run(`sync/a/vars/${name}`, at);
  const begun: string[] = [];
  const job: WrittenJob = ({ at }) => {
    begun.push(at['name']);
    return at['name'] === 'poison' ? new Promise(() => {}) : Promise.resolve();
  };
  // Starts at minute 0, again at 0, at 25 and at 50, and the last one runs until 60. No start
  // lasts an hour by itself, so an hour counted from each start would never end.
  for (const minutes of [0, 25, 25, 10]) {
    const now = Date.now();
    // The time is noted before the timers are cleared and set again after it, so the clock goes on
    // from where the last start left it.
    vi.clearAllTimers();
    vi.setSystemTime(now);
    await testBackend({ database, whenWritten: { [VARIABLE]: job } }).quiet();
    // Holds after each start: the first has begun poison, and the later ones begin nothing at
    // once.
    expect(begun).toEqual(['poison']);
    await vi.advanceTimersByTimeAsync(minutes * 60_000);
  }
  expect(begun).toEqual(['poison', 'honey', 'poison']);
});

// The rows go in with the latest first, so their order in the table would give 3, 2, 1, 0.
it('takes up first what was written first: new accounts are no way past it', async () => {
  const { database } = testBackend();
  const note = database.prepare('INSERT INTO jobs (path, at, uid) VALUES (?, ?, ?)');
  for (const [uid, at] of [
    ['a', 3],
    ['b', 2],
    ['c', 1],
    ['c', 0],
  ] as const)
    note.run(`sync/${uid}/vars/${at}`, at, uid);
  const begun: string[] = [];
  const job: WrittenJob = async ({ at }) => void begun.push(at['name']);
  await testBackend({ database, whenWritten: { [VARIABLE]: job } }).quiet();
  // Each player's oldest job comes first, in order of time: 0 of c, 2 of b, 3 of a. The second job
  // of c follows after these, although it is older than those of a and b.
  expect(begun).toEqual(['0', '2', '3', '1']);
});

it.each([
  ['waits for it', 0, 'makers'],
  ['is done beside it', 0, 'player'],
  ['is done beside one that was left', 1, 'makers'],
])('does the job for what is written while one goes on, and forgets none: it %s', async (_, starts, writer) => {
  // What each run has read, and the means to end it. The value shows which of the two writes a run
  // has seen.
  const begun: { v: unknown; end(): void }[] = [];
  const job: WrittenJob = async ({ at, data }) => {
    const { v } = (await data.get(['sync', at['uid'], 'vars', at['name']]))!;
    await new Promise<void>(end => begun.push({ v, end }));
  };
  const whenWritten = { [VARIABLE]: job };
  const first = testBackend({ whenWritten });
  const { database } = first;
  const { auth, documents } = first.player;
  const { uid } = await auth.signInAnonymously();
  const path = ['sync', uid, 'vars', 'a'];
  await first.write(path.join('/'), { v: 1 });
  await first.quiet();
  // With one start the job of the first backend stays open for good, as if its process had ended,
  // and the second backend begins it anew.
  const backend = starts ? testBackend({ whenWritten, database }) : first;
  await backend.quiet();
  await (writer === 'makers' ? backend.write(path.join('/'), { v: 2 }) : documents.set(path, { v: 2 }));
  await backend.quiet();
  // The run of the present backend: 0 without a restart, or 1 after one, where 0 belongs to the
  // backend before.
  begun[starts].end();
  await backend.quiet();
  // The second write must get a run that reads 2, be it after the first run or beside it.
  expect(begun.at(-1)!.v).toBe(2);

  // It has not ended either, and is noted until then.
  expect(database.prepare('SELECT path FROM jobs').all()).toHaveLength(1);
  begun.at(-1)!.end();
  await backend.quiet();
  expect(database.prepare('SELECT path FROM jobs').all()).toEqual([]);
});

// Five failures are more than the three new beginnings that a job has after a crash, so a full
// disk must not count as one of these.
it.each([0, 5])('does what a full disk has not taken once there is room, after %i new starts', async starts => {
  vi.useFakeTimers();
  const job: WrittenJob = ({ at, data }) =>
    data.write({ type: 'set', path: ['trove', at['name']], data: { text: 'x'.repeat(100_000) } });
  const whenWritten = { [VARIABLE]: job };
  let backend = testBackend({ whenWritten });
  const { database } = backend;
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const limit = (pages: number) => database.exec(`PRAGMA max_page_count = ${pages}`);
  // Five more pages are enough for the small variable, but not for the 100,000 characters that the
  // job writes.
  limit(Number(database.prepare('PRAGMA page_count').get()!['page_count']) + 5);
  await documents.set(['sync', uid, 'vars', 'a'], { v: 1 });
  await backend.quiet();
  expect(backend.read('trove/a')).toBeNull();
  const log = vi.spyOn(console, 'error');
  for (let start = 0; start < starts; start++) {
    await vi.advanceTimersByTimeAsync(300_000);
    expect(backend.read('trove/a')).toBeNull();
    vi.clearAllTimers();
    // The limit belongs to the open database, which is handed on, so the disk stays full for the
    // new backend.
    backend = testBackend({ whenWritten, database });
    await backend.quiet();
  }
  limit(1_000_000);
  // The job is tried again by itself within a minute, with no new write or start.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(backend.read('trove/a')).not.toBeNull();
  expect(database.prepare('SELECT * FROM jobs').all()).toEqual([]);
  expect(log).not.toHaveBeenCalled();
});

it('does the job for one player soon, though another has written a hundred documents before', async () => {
  takeTime();
  const done: string[] = [];
  const written = Promise.withResolvers<void>();
  const job: WrittenJob = async ({ at, data }) => {
    // Holds all jobs back until both players have written, so that they compete from the same
    // moment.
    await written.promise;
    await data.get(['sync', at['uid'], 'vars', at['name']]);
    done.push(at['uid']);
  };
  const backend = testBackend({ whenWritten: { [VARIABLE]: job } });
  const [eve, mara] = [backend.newPlayer(), backend.newPlayer()];
  const { uid: evesId } = await eve.auth.signInAnonymously();
  const { uid } = await mara.auth.signInAnonymously();
  const writes = Array.from({ length: 100 }, (_, n) => ({
    ...{ type: 'set' as const, path: ['sync', evesId, 'vars', `${n}`] },
    data: { v: n },
  }));
  await eve.documents.batch(writes);
  await mara.documents.set(['sync', uid, 'vars', 'a'], { v: 1 });
  written.resolve();
  await backend.quiet();
  expect(done).toHaveLength(101);
  // In the order of writing, Mara would come after Eve's hundred. Being among the first 20 means
  // that the turns go round by player and not by document.
  expect(done.indexOf(uid)).toBeLessThan(20);
});

it('goes on with a job as soon as others may go, however much its player asks beside it', async () => {
  takeTime();
  const path = ['trove', 'a'];
  const STEPS = 20;
  let isDone = false;
  let asked = 0;
  const backend = testBackend({
    whenWritten: {
      [VARIABLE]: async ({ data }) => {
        for (let step = 0; step < STEPS; step++) await data.get(path);
        isDone = true;
      },
    },
    functions: {
      ask: async ({ data }) => {
        // Goes on until the job is done, so these questions compete with it to its last step. If
        // the job got no turn, the test would not end.
        for (; !isDone; asked++) await data.get(path);
        return { status: 200, data: null };
      },
    },
  });
  const { auth, documents, functions } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const questions = Array.from({ length: 50 }, () => functions.call('ask'));
  await documents.set(['sync', uid, 'vars', 'a'], { v: 1 });
  // Counted from here, when the write has been answered and the job is due.
  const before = asked;
  await Promise.all(questions);
  // At most about 10 questions for each of the 20 steps. If the job had to wait for all 50 callers
  // before each step, there would be about 1,000.
  expect(asked - before).toBeLessThan(10 * STEPS);
});

it.each([5, 15])('does first what waits longest after %i seconds, though strangers write anew', async seconds => {
  takeTime();
  const begun: string[] = [];
  const ends: (() => void)[] = [];
  const job: WrittenJob = async ({ at, data }) => {
    begun.push(at['uid']);
    await data.get(['trove', 'a']);
    await new Promise<void>(end => ends.push(end));
  };
  const backend = testBackend({ whenWritten: { [VARIABLE]: job } });
  // Goes past the connection to the backend's own access, so that each name is an address and a
  // player of its own without a sign-in.
  const from = (name: string) => backend['backend']['dataFor']({ from: name, uid: name });
  const write = (name: string, v: number) =>
    from(name).write({ type: 'set', path: ['sync', name, 'vars', `${v}`], data: { v } });
  // The clock moves when somebody looks at it, so time passes here by asking. An address with no
  // jobs does it.
  const othersAskUntil = async (second: number) => {
    while (performance.now() < second * 1_000) await from('elsewhere').get(['trove', 'a']);
  };
  // As many as may run at once. Their jobs stay open, so all places are taken and `home` has to
  // wait.
  const strangers = Array.from({ length: MOST_JOBS_AT_ONCE }, (_, n) => `${n}`);
  for (const stranger of strangers) await write(stranger, 0);
  await othersAskUntil(2);
  await write('home', 0);
  for (let second = 3; second <= seconds; second++) {
    await othersAskUntil(second);
    // Stranger 0 has a new job each second, all of them younger than the one of `home`.
    await write('0', second);
  }
  // Frees one place, that of stranger 0. It must go to `home`, and not to the player who has just
  // given it up and has more waiting.
  ends[0]();
  await backend.quiet();
  expect(begun).toEqual([...strangers, 'home']);
});

it('deletes what a player leaves behind bit by bit, and goes on with it after a restart', async () => {
  takeTime();
  const backend = testBackend();
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const path = (n: number) => ['sync', uid, 'vars', `${n}`];
  await documents.batch(
    Array.from({ length: 200 }, (_, n) => ({ type: 'set' as const, path: path(n), data: { v: n } })),
  );
  // Counts the documents of all players, which is why the other player's one shows up in the
  // numbers below.
  const left = () => Number(backend.database.prepare('SELECT count(*) AS left FROM documents').get()!['left']);

  const other = backend.newPlayer();
  const { uid: otherId } = await other.auth.signInAnonymously();
  await auth.deleteAccount();
  await other.documents.set(['sync', otherId, 'vars', 'x'], { v: 1 });
  // The account is deleted and somebody else has been answered since, while over half of the 200
  // documents are still there. Deleted in one go, they would have kept the other waiting.
  expect(left()).toBeGreaterThan(100);

  await backend.quiet();
  expect(left()).toBe(1);

  // So it stands there when the backend ends in the middle.
  backend.database.prepare('INSERT INTO leaving (uid) VALUES (?)').run(otherId);
  await testBackend({ database: backend.database }).quiet();
  expect(left()).toBe(0);
});
