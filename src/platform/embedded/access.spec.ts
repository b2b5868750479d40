/** Who may read and write what, and which documents the content holds for a language. */
import { expect, it, vi } from 'vitest';
import { TAPS } from '../../../backend/limits.ts';
import { Pace } from '../../../backend/pace.ts';
import { testBackend } from '../../testing/backend';
import { serverTime } from '../documents';

const answered = (work: Promise<unknown>) =>
  work.then(
    () => 'ok',
    error => error.code,
  );

it("starts the makers' work when a document is written, and lets it change others as one", async () => {
  const backend = testBackend({
    whenWritten: {
      'sync/{uid}/votes/{story}': async ({ at, data }) =>
        data.transaction(async transaction => {
          // The list is read inside the transaction that writes it. Three votes arrive together,
          // and with a plain read two of them could start from the same list, so that the later
          // one would wipe out the other's player.
          const votes = await transaction.get<{ by: string[] }>(['stories', at['story']]);
          // Takes the player out before adding them again, so a second vote by the same one
          // doesn't list them twice.
          const by = (votes?.by ?? []).filter(uid => uid !== at['uid']);
          transaction.set(['stories', at['story']], { by: [...by, at['uid']] });
        }),
    },
  });
  const players = [backend.player, backend.newPlayer(), backend.newPlayer()];
  const uids = await Promise.all(players.map(async ({ auth }) => (await auth.signInAnonymously()).uid));
  await Promise.all(players.map(({ documents }, n) => documents.set(['sync', uids[n], 'votes', 'fog'], { up: true })));
  // The work may still be running when the writes are answered, so this asks until the three uids
  // are there. Their order is open, so both sides are sorted.
  await vi.waitFor(() => expect((backend.read('stories/fog')?.['by'] as string[]).toSorted()).toEqual(uids.toSorted()));
});

it('keeps uploads in the tree of their player', async () => {
  const backend = testBackend();
  const { auth, files } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const picture = btoa('picture');
  const address = await files.upload(['support', uid, '1.jpg'], picture, 'image/jpeg');
  expect(await files.address(['support', uid, '1.jpg'])).toBe(address);
  expect(await answered(files.upload(['support', 'other', '1.jpg'], picture, 'image/jpeg'))).toBe('permission-denied');
  expect(await answered(files.upload(['support', uid, '..'], picture, 'image/jpeg'))).toBe('invalid-argument');
  expect(await answered(files.upload(['support', uid, '1.html'], picture, 'text/html'))).toBe('invalid-argument');
  await files.delete(['support', uid, '1.jpg']);
  expect(await answered(files.address(['support', uid, '1.jpg']))).toBe('not-found');
});

it('counts, and takes a vote only from the player who is signed in', async () => {
  const backend = testBackend();
  const { auth, functions } = backend.player;
  expect(await functions.get('verify', { id: 'session' })).toMatchObject({ status: 401 });
  // Plain objects inherit `toString`, so a bare lookup by name would find something to call. It
  // has to count as unknown.
  expect(await functions.get('toString')).toMatchObject({ status: 404 });

  expect(await functions.get('cugc_upvote', { id: 'story', uid: 'somebody' })).toMatchObject({ status: 401 });
  const { uid } = await auth.signInAnonymously();
  for (let start = 0; start < 9; start++) await functions.get('verify', { id: 'session' });
  // The count is spread over several documents under `parts`, so the total is their sum. Nine
  // calls must add up to 9, however they fell.
  const parts = await backend.data.list<{ count: number }>(['counters', 'session', 'parts']);
  expect(parts.length).toBeGreaterThan(1);
  expect(parts.reduce((sum, { data }) => sum + data.count, 0)).toBe(9);
  expect(await functions.get('verify', { id: 'a/b' })).toMatchObject({ status: 400 });
  expect(await functions.get('cugc_upvote', { id: 'story', uid: 'somebody' })).toMatchObject({ status: 200 });
  // The vote lies under the uid of the session, and the 'somebody' in the request is ignored.
  expect(backend.read(`cugc/catalogue/catalogue/story/votes/${uid}`)).toEqual({ up: true, uid });
  // The app votes by POST, which shows who asks.
  expect(await functions.call('cugc_downvote', { id: 'story', uid: 'somebody' })).toMatchObject({ status: 200 });
  expect(backend.read(`cugc/catalogue/catalogue/story/votes/${uid}`)).toEqual({ up: false, uid });
});

it('takes reactions and votes in polls at the pace of a finger, from who is signed in', async () => {
  vi.useFakeTimers();
  const backend = testBackend();
  const { auth, functions } = backend.player;
  const give = (reaction = 'h') => functions.call('react', { post: 'goose', reaction });
  expect(await give()).toMatchObject({ status: 401 });
  await auth.signInAnonymously();
  // `constructor` is inherited by plain objects, and the last value throws when it is turned into
  // text, as neither of its methods can be called. Both must end as a 400, like an unknown letter.
  for (const reaction of ['x', 'constructor', undefined, { toString: 1, valueOf: 1 }]) {
    // Calls the function directly, as `give(undefined)` would fall back to 'h'.
    expect(await functions.call('react', { post: 'goose', reaction })).toMatchObject({ status: 400 });
  }
  const hearts = () => backend.read('socials/posts/interactions/goose')?.['h'] as number;
  for (let tap = 0; tap < 100; tap++) await give();
  // The clock stands still, so of 100 taps just `TAPS.most` count. The refused reactions above
  // haven't used up any of them.
  expect(hearts()).toBe(TAPS.most);
  await functions.get('verify', { id: 'poll_goose_1' });
  expect(backend.read('socials2_polls/goose')).toBeNull();

  // Nobody taps for an hour, but they could.
  for (let second = 0; second < 60; second++) {
    vi.setSystemTime(Date.now() + 1_000);
    for (let tap = 0; tap < 3; tap++) expect(await give('c')).toMatchObject({ status: 200 });
  }
  // 60 seconds with 3 taps each make 180 for `c`, while `h` stays where the first burst left it.
  expect(backend.read('socials/posts/interactions/goose')).toEqual({ h: TAPS.most, t: 0, c: 180, s: 0 });
});

it('holds nobody up for what a clock has stored that was two hours ahead', async () => {
  vi.useFakeTimers();
  const backend = testBackend();
  const { auth, documents, functions } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const begins = Date.now();
  const vote = ['cugc', 'votes', 'votes', 'roof', 'votes', uid];
  await backend.write('coop/lake', { story: 'x', lead: 'a', createdAt: 1, a: { u: uid, n: 'Ada' }, b: null });
  await backend.write('cugc/votes/votes/roof', { pre: 'lamp1', uid: 'june' });
  await backend.write('cugc/submissions/lamp1/june/submissions/roof', { prj: 'roof', pre: 'lamp1' });
  const pace = new Pace({ most: 1, withinMs: 60_000 });
  let votes = 0;
  // Does four things that a clock limits, one after the other. `votes++` gives the value before it
  // grows, so the first round creates the vote with `vts` 1, and the next ones update it with 2
  // and 3.
  const all = async () => [
    (await functions.call('react', { post: 'goose', reaction: 'h' })).status,
    (await functions.call('coopNudge', { run: 'lake' })).status,
    await answered(
      votes++ ? documents.update(vote, { vts: votes }) : documents.set(vote, { vts: 1, lst: 0, at: serverTime() }),
    ),
    pace.allows(uid),
  ];
  const done = [200, 200, 'ok', true];
  // 7,200,000 ms are two hours. This round leaves times that lie in the future once the clock goes
  // back, and they must not count as recent.
  vi.setSystemTime(begins + 7_200_000);
  expect(await all()).toEqual(done);
  vi.setSystemTime(begins);
  expect(await all()).toEqual(done);
  // The clock hasn't moved since the round before, so the ordinary limits hold: the nudge gets a
  // 429 and the pace of one a minute says no, while another reaction and the vote still pass.
  expect(await all()).toEqual([200, 429, 'ok', false]);
  vi.useRealTimers();
});

it('lets the English documents stand in where a language has none', async () => {
  const backend = testBackend({
    documents: {
      'episodes_EN/ha1': { t: 'One' },
      'episodes_EN/ha2': { t: 'Two' },
      'episodes/ha1': { t: 'Eins' },
      'episodes/ha1/versions/40/scenes/s': { t: 'Szene' },
      'feed/kst/beats/public/EN/a': { t: 'A' },
      'feed/kst/beats/public/EN/b': { t: 'B' },
      'feed/kst/beats/public/FR/b': { t: 'B en français' },
      'serials/kst/langs/EN': { t: 'Kestrine' },
      'cugc/echoes/echoes/kst/echoes/a/langs/EN': { info: { i: 'a', lang: 'EN' } },
      'cugc/feeds/feeds/x/scenes/s/langs/EN': { t: 'only English' },
    },
  });
  const { documents } = backend.player;
  const title = async (path: string) => (await documents.get<{ t: string }>(path.split('/')))?.t;
  const titles = async (path: string) =>
    (await documents.list<{ t: string }>(path.split('/'))).map(({ data }) => data.t);

  expect(await title('episodes/ha1')).toBe('Eins');
  expect(await title('episodes/ha2')).toBe('Two');
  expect(await title('episodes_FR/ha1')).toBe('One');
  expect(await titles('episodes')).toEqual(['Eins', 'Two']);
  expect(await titles('feed/kst/beats/public/FR')).toEqual(['A', 'B en français']);
  expect(await titles('feed/kst/beats/public/XX')).toEqual([]);
  expect(await title('serials/kst/langs/PL')).toBe('Kestrine');
  // One document is stored here, yet the list has 11, as English stands in for the rest.
  expect(await titles('serials/kst/langs')).toHaveLength(11);

  expect(await documents.get('cugc/echoes/echoes/kst/echoes/a/langs/FR'.split('/'))).toEqual({
    info: { i: 'a', lang: 'EN' },
  });
  // Not every path that ends in a language falls back: here the English text stays out.
  expect(await title('cugc/feeds/feeds/x/scenes/s/langs/FR')).toBeUndefined();

  const heard: number[] = [];
  documents.watchList(['feed', 'kst', 'beats', 'public', 'FR'], {}, found => heard.push(found.length));
  await backend.quiet();
  backend.ship({ 'feed/kst/beats/public/EN/c': { t: 'C' }, 'feed/kst/beats/public/EN/a': null });
  await backend.quiet();
  backend.ship({ 'feed/kst/beats/public/EN/a': { t: 'A' } });
  await backend.quiet();
  // The French list starts with `a` and `b`. Then `c` comes as `a` goes, which leaves 2, and with
  // `a` back there are 3. So a watcher also hears of changes to the English documents that stand
  // in.
  expect(heard).toEqual([2, 2, 3]);
});
