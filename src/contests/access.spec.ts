/** What players may write about contests, and what only the backend does. */
import { expect, it } from 'vitest';
import { VOTES } from '../../backend/limits.ts';
import { timestamp } from '../platform/documents/values.ts';
import { serverTime } from '../platform/documents';
import { projectPlace } from '../studio/places';
import { BACKENDS } from '../testing/hosted/backend';
import { contributionsPlace, reportsPlace, submissionPlace, votePlace } from './places';

/**
 * Turns a refusal into its code and a success into "ok", so that both can be compared as values
 * and a refusal does not end the test.
 */
const answered = (work: Promise<unknown>) =>
  work.then(
    () => 'ok',
    error => error.code,
  );

it.each(BACKENDS)(
  'keeps entries to their authors, votes to one at a time, and what was judged to the backend (%s)',
  async (_, open) => {
    // Two players share one backend: the first is the author of the entry, the other tries to take
    // it over and votes for it.
    const backend = await open({ whenWritten: {} });
    const { documents, auth, functions } = backend.player;
    const { uid } = await auth.signInAnonymously();
    const other = backend.newPlayer();
    const otherId = (await other.auth.signInAnonymously()).uid;
    const { id } = (await functions.call<{ id: string }>('cugc_createProject')).data!;
    expect(backend.read(projectPlace(id).join('/'))).not.toBeNull();
    const entry = { prj: id, scn: 's', pre: 'lamp1', t: 'Up there' };
    const place = submissionPlace('lamp1', uid, id);
    const cases: [string, Promise<unknown>][] = [];
    // Takes a function so that the request starts when its turn comes, and waits for it because
    // later cases depend on what earlier ones have stored. The result is collected, not judged
    // here, so that the last line compares the whole sequence at once.
    const check = async (expected: string, work: () => Promise<unknown>) => {
      const result = answered(work());
      cases.push([expected, result]);
      await result;
    };
    await check('permission-denied', () => documents.set(place, { ...entry, vts: 90 }));
    await check('ok', () => documents.set(place, entry));
    // Written past the rules that bind players, as the backend does when it counts and judges.
    // From here on the author may still change the description, but not vts.
    await backend.write(place.join('/'), { ...entry, vts: 3, ver: true });
    await check('permission-denied', () => documents.update(place, { vts: 4 }));
    await check('ok', () => documents.update(place, { d: 'Further up.' }));
    // The place is the other player's own, but the project belongs to the first, which is reason
    // enough to refuse.
    await check('permission-denied', () => other.documents.set(submissionPlace('lamp1', otherId, id), entry));
    // With a project of one's own nobody takes the place of another entry, or of the ranking.
    const own = (await other.functions.call<{ id: string }>('cugc_createProject')).data!.id;
    for (const taken of [id, 'catalogue']) {
      const there = submissionPlace('lamp1', otherId, taken);
      // The prj is truly the other player's, so the refusal has to come from the id in the path,
      // which does not match it.
      await check('permission-denied', () => other.documents.set(there, { ...entry, prj: own }));
    }
    await check('ok', () => other.documents.get(place));
    await check('permission-denied', () => other.documents.get(contributionsPlace(uid, 'lamp1', id)));
    const vote = votePlace(id, otherId);
    // Names the contest and the author of the entry that the votes under it are for. It is stored
    // before the first vote, as in the test below.
    await backend.write(`cugc/votes/votes/${id}`, { pre: 'lamp1', uid });
    // A vote begins at 1 and grows by 1: a start at 5 and a jump from 1 to 3 are refused, while 1
    // and then 2 pass.
    await check('permission-denied', () => other.documents.set(vote, { vts: 5, lst: 0, at: serverTime() }));
    await check('ok', () => other.documents.set(vote, { vts: 1, lst: 0, at: serverTime() }));
    await check('permission-denied', () => other.documents.set(vote, { vts: 3, lst: 0, at: serverTime() }));
    await check('ok', () => other.documents.update(vote, { vts: 2 }));
    // The author of the entry may not read a single person's vote.
    await check('permission-denied', () => documents.get(vote));
    await check('ok', () => other.documents.add(reportsPlace('lamp1', id), { report: '' }));
    // An empty report passes, one of 2,001 characters does not.
    await check('permission-denied', () =>
      other.documents.add(reportsPlace('lamp1', id), { report: 'x'.repeat(2_001) }),
    );
    await check('permission-denied', () => other.documents.list(reportsPlace('lamp1', id)));
    // What is withdrawn in this moment takes no more votes, and so no more tickets.
    await check('ok', () => documents.delete(place));
    // Going from 2 to 3 would be the right next step, so the refusal can only come from the
    // deleted entry.
    await check('permission-denied', () => other.documents.update(vote, { vts: 3 }));
    expect(await Promise.all(cases.map(([, result]) => result))).toEqual(cases.map(([expected]) => expected));
  },
);

it.each(BACKENDS)('takes votes only as fast as a person could pay for them (%s)', async (_, open) => {
  const backend = await open({ whenWritten: {} });
  const { documents, auth } = backend.player;
  const place = votePlace('roof', (await auth.signInAnonymously()).uid);
  await backend.write('cugc/votes/votes/roof', { pre: 'lamp1', uid: 'june' });
  await backend.write(submissionPlace('lamp1', 'june', 'roof').join('/'), { prj: 'roof', pre: 'lamp1' });
  // Raises the stored count by one at a time until a request fails, and gives the last count that
  // was accepted. It needs a stored vts to start from, and a limit that is reached, since the loop
  // has no other end.
  const voteUntilRefused = async () => {
    for (let vts = (backend.read(place.join('/'))?.['vts'] as number) + 1; ; vts++) {
      if ((await answered(documents.update(place, { vts }))) !== 'ok') return vts - 1;
    }
  };
  await documents.set(place, { vts: 1, lst: 0, at: serverTime() });
  // The first vote counts towards the allowance, so the total and not the number of further votes
  // equals atOnce.
  expect(await voteUntilRefused()).toBe(VOTES.atOnce);
  // Five and a half intervals have passed, of which five whole ones count. The half leaves time
  // for the test's own requests before a sixth would be earned. The 90 has to lie below the new
  // limit, or the first try would fail and 90 come back.
  await backend.write(place.join('/'), { vts: 90, lst: 0, at: timestamp(Date.now() - 5.5 * VOTES.oneMoreAfterMs) });
  expect(await voteUntilRefused()).toBe(VOTES.atOnce + 5);
  // Phones have not always stored the time.
  await backend.write(place.join('/'), {});
  // Without a time nothing is earned by waiting, so the limit is again the bare allowance.
  await documents.set(place, { vts: 1, lst: 0 });
  expect(await voteUntilRefused()).toBe(VOTES.atOnce);
});
