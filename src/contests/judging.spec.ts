/** What becomes of a submitted entry: checked, listed, voted for, taken out, withdrawn. */
import { expect, it, vi } from 'vitest';
import { WHEN_WRITTEN, type WrittenJob } from '../../backend/functions/index.ts';
import { entries } from '../../backend/makers/entries.ts';
import { serverTime } from '../platform/documents';
import { echoPlace, projectPlace } from '../studio/places';
import { testBackend } from '../testing/backend';
import { BACKENDS } from '../testing/hosted/backend';
import { presetPlace, reportsPlace, submissionPlace, votePlace } from './places';
import type { ContestCatalogueEntry, ContestPreset } from './records';
import { CONTEST, aContest } from './testing/a-contest';

interface ContestRanking {
  top: ContestCatalogueEntry[];
}

/**
 * Message a starts the scene and leads to b, where the player has two answers: one goes back to a,
 * the other to "next". What "next" is therefore decides whether the scene can end at all.
 */
const scene = (next: string) => ({
  info: {},
  messages: [
    { i: 'a', s: true, n: [{ conds: [], n: 'b' }] },
    { i: 'b', d: true, p: [{ n: [{ conds: [], n: 'a' }] }, { n: [{ conds: [], n: next }] }] },
  ],
});

it.each(BACKENDS)(
  'lists what can be played, counts each vote once, and lets the makers judge (%s)',
  { timeout: 300_000 },
  async (_, open) => {
    // The same steps run against each backend in BACKENDS, which is why reads are awaited or
    // polled throughout.
    const backend = await open({ documents: aContest() });
    const { documents, auth } = backend.player;
    const { uid } = await auth.signInAnonymously();
    const read = (place: readonly string[]) => backend.read(place.join('/'));
    const write = (place: readonly string[], data: object) => backend.write(place.join('/'), data);
    const submit = async (id: string, next: string) => {
      // The scene is written before the submission, so it is there when the entry gets checked.
      await write(echoPlace(id, `${id}_s`), scene(next));
      await write(submissionPlace(CONTEST, uid, id), { prj: id, scn: 's', pre: CONTEST, t: id, d: '', athrn: 'Wren' });
    };
    // So the studio writes an answer that ends the scene.
    await submit('roof', 'roof_s_end');
    // Here both answers go back to a, so there is no way out of the scene. The entry must be
    // marked with a problem and a note, and stay off the list.
    await submit('loop', 'a');
    const cards = async () => {
      const listed = await documents.list(presetPlace(CONTEST, 'catalogue'));
      // The ranking lies in the same collection as the cards, under the id "catalogue", and is no
      // entry.
      return listed.map(({ id }) => id).filter(id => id !== 'catalogue');
    };
    // The card is made by a job that runs after the write, so the test polls for it.
    await expect.poll(cards).toEqual(['roof']);
    await expect
      .poll(() => read(submissionPlace(CONTEST, uid, 'loop')))
      .toMatchObject({ prob: true, note: expect.any(String) });

    // The player writes the votes with lst at 0; that lst follows to 1 shows that the backend has
    // counted them.
    await documents.set(votePlace('roof', uid), { vts: 1, lst: 0, at: serverTime() });
    await expect.poll(() => read(votePlace('roof', uid))).toMatchObject({ vts: 1, lst: 1 });
    // One vote of the 2 is already counted, so one more is due. Adding the whole 2 again would put
    // the entry at 3, and the ranking below expects 2.
    await documents.update(votePlace('roof', uid), { vts: 2 });
    const best = () => read(presetPlace(CONTEST, 'catalogue', 'catalogue'));
    // An array in toMatchObject must have the same length, so this also shows that "loop" is not
    // ranked.
    await expect.poll(best).toMatchObject({ top: [{ id: 'roof', vts: 2, uid, pre: CONTEST }] });

    await documents.add(reportsPlace(CONTEST, 'roof'), { report: 'Too high up.' });
    // Calls the makers' command directly with its words, and gets back the text it would show.
    const judge = (...words: string[]) => entries({ words, data: backend.data, address: '' });
    expect(await judge('roof')).toContain('2 votes from 1 player\n  reported: Too high up.\n');
    await judge('roof', '--winner');
    // The winner is added to the contest's own document, whose title must survive that.
    expect(await documents.get(presetPlace(CONTEST))).toMatchObject({
      t: 'The lamp',
      slcts: [{ id: 'roof', sel: true, vts: 2 }],
    });
    // The winner's votes are a copy in the contest, so a later vote has to reach that copy as
    // well.
    await documents.update(votePlace('roof', uid), { vts: 3 });
    const winners = async () => (await documents.get<ContestPreset>(presetPlace(CONTEST)))!.slcts;
    await expect.poll(winners).toMatchObject([{ id: 'roof', sel: true, vts: 3 }]);
    // An entry with a problem leaves the list and the winners alike.
    await judge('roof', '--problem', 'Nobody may climb up there.');
    await expect.poll(cards).toEqual([]);
    await expect.poll(winners).toEqual([]);
    // Taking the problem back restores both. No second --winner is given, so the choice must have
    // been kept meanwhile.
    await judge('roof', '--fine');
    await expect.poll(cards).toEqual(['roof']);
    // A busy machine lets the hosted project's jobs wait for each other.
    await expect.poll(winners, { timeout: 180_000 }).toMatchObject([{ id: 'roof', sel: true, vts: 3 }]);

    // Nobody withdraws what another player has submitted.
    const stranger = backend.newPlayer();
    const strangerId = (await stranger.auth.signInAnonymously()).uid;
    // The path holds the stranger's own id, under which nothing was submitted, but the entry's id
    // is the same. The backend must not take this for the entry's withdrawal.
    await stranger.documents.delete(submissionPlace(CONTEST, strangerId, 'roof'));
    await stranger.documents.set(votePlace('roof', strangerId), { vts: 1, lst: 0, at: serverTime() });
    await expect.poll(() => read(votePlace('roof', strangerId))).toMatchObject({ vts: 1, lst: 1 });
    // Read once, after the stranger's vote was counted. A poll would pass at once, even before the
    // deletion above had any effect.
    expect(await cards()).toEqual(['roof']);

    // Now the submitter withdraws it, and the card goes together with the votes.
    await documents.delete(submissionPlace(CONTEST, uid, 'roof'));
    await expect.poll(cards).toEqual([]);
    await expect.poll(() => read(votePlace('roof', uid))).toBeNull();
  },
);

it('leaves an entry and its votes to the admin who has submitted it', async () => {
  const backend = testBackend({ documents: aContest() });
  const [june, wren] = [backend.player, backend.newPlayer()];
  const [own, other] = await Promise.all([june, wren].map(async ({ auth }) => (await auth.signInAnonymously()).uid));
  // Both are admins of the same project, so either could submit its scene.
  for (const id of [own, other]) await backend.write(projectPlace('roof', 'admins', id).join('/'), { id });
  await backend.write(echoPlace('roof', 'roof_s').join('/'), scene('end'));
  const entry = { prj: 'roof', scn: 's', pre: CONTEST, t: 'Roof', d: '', athrn: 'June' };
  const card = () => backend.read(presetPlace(CONTEST, 'catalogue', 'roof').join('/'));
  await june.documents.set(submissionPlace(CONTEST, own, 'roof'), entry);
  // June's card has to stand before Wren tries the same entry, or the refusal below would have no
  // ground.
  await expect.poll(card).toMatchObject({ uid: own });
  await wren.documents.set(votePlace('roof', other), { vts: 1, lst: 0, at: serverTime() });
  await expect.poll(card).toMatchObject({ vts: 1 });

  const taken = submissionPlace(CONTEST, other, 'roof');
  // The entry is already listed for June, so Wren's own path is refused.
  await expect(wren.documents.set(taken, entry)).rejects.toMatchObject({ code: 'permission-denied' });
  // Both may have submitted it at once.
  await backend.write(taken.join('/'), entry);
  await backend.quiet();
  await wren.documents.delete(taken);
  // What is expected next is also true before the deletion, so a poll would prove nothing. The
  // test lets the jobs finish first.
  await backend.quiet();
  // The card still names June and keeps its vote: removing the second submission must not take
  // down the first.
  expect(card()).toMatchObject({ uid: own, vts: 1 });
  expect(backend.read(votePlace('roof', other).join('/'))).toMatchObject({ vts: 1, lst: 1 });
});

it('looks at each line of an entry once, and takes no other document for a scene', async () => {
  // Watches without replacing, so an error would still be printed. The last line expects none: bad
  // scenes get a verdict, they don't make the job fail.
  const told = vi.spyOn(console, 'error');
  const backend = testBackend({ documents: aContest() });
  const { uid } = await backend.player.auth.signInAnonymously();
  // Submits a scene under its own entry id and waits until it is marked with a problem, which is
  // the right verdict in each case below.
  const verdictOn = async (id: string, scene: object, scn = 's') => {
    await backend.write(`cugc/echoes/echoes/${id}/echoes/${id}_s`, scene);
    const place = submissionPlace(CONTEST, uid, id).join('/');
    await backend.write(place, { prj: id, scn, pre: CONTEST, t: id, d: '', athrn: 'Wren' });
    await expect.poll(() => backend.read(place)).toMatchObject({ prob: true });
  };
  const started = performance.now();
  const start = { i: 'a', s: true };
  // Eight thousand links to a, and below eight thousand and one messages that all call themselves
  // a and start. Following each link to each of them would take about 64 million steps; looking at
  // each line once takes some thousands.
  const back = Array.from({ length: 8_000 }, () => ({ n: 'a' }));
  await verdictOn('starts', { info: {}, messages: [...back.map(() => start), { ...start, n: back }] });
  // The time includes the writes, so the limit is generous for one pass and far too short for the
  // product of the two.
  expect(performance.now() - started).toBeLessThan(1_000);
  // The messages are a text instead of a list.
  await verdictOn('text', { info: {}, messages: 'Once upon a time' });
  // Nulls stand where a message and a link should be.
  await verdictOn('odd', { info: {}, messages: [null, { i: 'a', s: true, n: [null] }] });
  // The scene written for this entry can be ended, but the entry names "a/b". The slash would add
  // a step to the path and lead to something other than a scene, so the entry must fail for its
  // name.
  await verdictOn('nowhere', scene('end'), 'a/b');
  expect(told).not.toHaveBeenCalled();
});

it('shows makers what was reported first, and leads them on to the next page', async () => {
  // Without jobs the entries stay as written: none is checked or listed, which would only slow
  // down the 400 writes.
  const backend = testBackend({ whenWritten: {} });
  // The ids run from entry1000 to entry1399. All have four digits, so sorting them as text gives
  // the order of the numbers.
  const all = Array.from({ length: 400 }, (_, n) => `entry${n + 1_000}`);
  for (const id of all) {
    await backend.write(`cugc/votes/votes/${id}`, { pre: CONTEST, uid: 'june' });
    // "Fog. " has 5 characters, so each description has 5,000 and all 400 together two million.
    const entry = { prj: id, scn: 's', pre: CONTEST, t: id, d: 'Fog. '.repeat(1_000), athrn: 'June' };
    await backend.write(submissionPlace(CONTEST, 'june', id).join('/'), entry);
  }
  // Index 390 is entry1390, far back by its id, so it comes first only if reports are put in
  // front.
  await backend.write([...reportsPlace(CONTEST, all[390]), 'a'].join('/'), { report: 'Too high up.' });
  const pages: string[] = [];
  // The first page is asked for without words. Each page that is not the last ends with the
  // command for the next, whose words are used for the next round; where that line is missing,
  // words is undefined and the loop ends.
  for (let words: string[] | undefined = []; words;) {
    const page = await entries({ words, data: backend.data, address: '' });
    pages.push(page);
    words = /And \d+ more: npm run entries -- (.+)$/.exec(page)?.[1].split(' ');
  }
  expect(pages[0]).toMatch(/^entry1390 .*\n {2}reported: Too high up\.\n/);
  expect(pages).toHaveLength(2);
  const shown = pages.join('\n').match(/^entry\d+/gm);
  // Sorted, the ids equal the full list, so no entry is missing between the pages and none is
  // shown twice.
  expect(shown!.toSorted()).toEqual(all);
});

it('ranks an entry by what has changed, however many there are', async () => {
  let looks = 0;
  // Wraps a job so that it gets the same data access, with its reads counted in "looks". A get
  // counts as one, a list as many as it finds; listAll and writes pass uncounted.
  const counting =
    (job: WrittenJob): WrittenJob =>
    ({ at, data }) => {
      // The comma adds to the counter first and then hands the value on unchanged, be it a result
      // or a promise.
      const look = <T>(found: T, count = 1) => ((looks += count), found);
      return job({
        at,
        data: {
          get: path => look(data.get(path)),
          list: async (path, query) => {
            // The list is awaited here because its length is the count.
            const found = await data.list<never>(path, query);
            return look(found, found.length);
          },
          listAll: (path, where) => data.listAll(path, where),
          write: (...writes) => data.write(...writes),
          // Reads inside a transaction go through its own get, so that one is wrapped, too, or
          // they would be missed.
          transaction: work =>
            data.transaction(transaction => work({ ...transaction, get: path => look(transaction.get(path)) })),
        },
      });
    };
  const whenWritten = Object.fromEntries(Object.entries(WHEN_WRITTEN).map(([path, job]) => [path, counting(job)]));
  const backend = testBackend({ documents: aContest(), whenWritten });
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const best = () => {
    const ranking = backend.read(presetPlace(CONTEST, 'catalogue', 'catalogue').join('/')) as ContestRanking | null;
    // Before the first ranking is written this is undefined, and the poll goes on.
    return ranking?.top.map(({ id, vts }) => `${id} ${vts}`).join(', ');
  };
  // Entry e1 gets 1 vote, e2 gets 2, and so on to e12, all set directly instead of voted for.
  for (let vts = 1; vts <= 12; vts++) {
    const id = `e${vts}`;
    await backend.write(echoPlace(id, `${id}_s`).join('/'), scene('end'));
    const entry = { prj: id, scn: 's', pre: CONTEST, t: id, d: '', athrn: 'Wren', vts };
    await backend.write(submissionPlace(CONTEST, uid, id).join('/'), entry);
  }
  // The ranking holds ten, so e2 and e1 are left out for now.
  await expect.poll(best).toBe('e12 12, e11 11, e10 10, e9 9, e8 8, e7 7, e6 6, e5 5, e4 4, e3 3');
  // Jobs still at work on the twelve entries would add to the count that starts below.
  await backend.quiet();

  looks = 0;
  await documents.set(votePlace('e10', uid), { vts: 1, lst: 0, at: serverTime() });
  // One more vote takes e10 from 10 to 11, level with e11, and it is then expected in front of it.
  await expect.poll(best).toBe('e12 12, e10 11, e11 11, e9 9, e8 8, e7 7, e6 6, e5 5, e4 4, e3 3');
  await backend.quiet();
  // The limit covers all jobs that this one vote sets off.
  expect(looks).toBeLessThan(20);

  // Whoever stood behind the ten moves up.
  await documents.delete(submissionPlace(CONTEST, uid, 'e12'));
  await expect.poll(best).toBe('e10 11, e11 11, e9 9, e8 8, e7 7, e6 6, e5 5, e4 4, e3 3, e2 2');
});

it('also keeps contests that makers have made in the studio', async () => {
  const backend = testBackend({ documents: aContest() });
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  // The role is given through the backend; the player then writes the contest with nothing but
  // that role.
  await backend.write(`roles/${uid}`, { maker: true });
  await documents.set(presetPlace('own'), { t: 'Own' });
  expect(await documents.get(presetPlace('own'))).toEqual({ t: 'Own' });
  // Without its last part the path names the collection, where both contests must now be.
  expect((await documents.list(presetPlace('own').slice(0, -1))).map(({ id }) => id)).toEqual([CONTEST, 'own']);
  // Being a maker does not open the contest that was already there to this player.
  await expect(documents.update(presetPlace(CONTEST), { t: 'Mine' })).rejects.toMatchObject({
    code: 'permission-denied',
  });
});
