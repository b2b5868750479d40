/** What becomes of a submitted entry: checked, listed, voted for, taken out, withdrawn. */
import { expect, it } from 'vitest';
import { entries } from '../../backend/makers/entries.ts';
import { echoPlace } from '../studio/places';
import { testBackend } from '../testing/backend';
import { JOBS } from '../testing/hosted/jobs';
import { presetPlace, reportsPlace, submissionPlace, votePlace } from './places';
import type { ContestPreset } from './records';
import { CONTEST, aContest } from './testing/a-contest';

const scene = (next: string) => ({
  info: {},
  messages: [
    { i: 'a', s: true, n: [{ conds: [], n: 'b' }] },
    { i: 'b', d: true, p: [{ n: [{ conds: [], n: 'a' }] }, { n: [{ conds: [], n: next }] }] },
  ],
});

it.each(JOBS)('lists what can be played, counts each vote once, and lets the makers judge (%s)', async (_, open) => {
  const backend = await open({ documents: aContest() });
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const read = (place: readonly string[]) => backend.read(place.join('/'));
  const write = (place: readonly string[], data: object) => backend.write(place.join('/'), data);
  const submit = async (id: string, next: string) => {
    await write(echoPlace(id, `${id}_s`), scene(next));
    await write(submissionPlace(CONTEST, uid, id), { prj: id, scn: 's', pre: CONTEST, t: id, d: '', athrn: 'Wren' });
  };
  await submit('roof', 'end');
  await submit('loop', 'a');
  const cards = async () => {
    const listed = await documents.list(presetPlace(CONTEST, 'catalogue'));
    return listed.map(({ id }) => id).filter(id => id !== 'catalogue');
  };
  await expect.poll(cards).toEqual(['roof']);
  expect(read(submissionPlace(CONTEST, uid, 'loop'))).toMatchObject({ prob: true, note: expect.any(String) });

  await documents.set(votePlace('roof', uid), { vts: 1, lst: 0 });
  await expect.poll(() => read(votePlace('roof', uid))).toEqual({ vts: 1, lst: 1 });
  await documents.update(votePlace('roof', uid), { vts: 2 });
  const best = () => read(presetPlace(CONTEST, 'catalogue', 'catalogue'));
  await expect.poll(best).toMatchObject({ top: [{ id: 'roof', vts: 2, uid, pre: CONTEST }] });

  await documents.add(reportsPlace(CONTEST, 'roof'), { report: 'Too high up.' });
  const judge = (...words: string[]) => entries({ words, data: backend.data, address: '' });
  expect(await judge('roof')).toContain('2 votes\n    \n  reported: Too high up.');
  await judge('roof', '--winner');
  expect(await documents.get(presetPlace(CONTEST))).toMatchObject({
    t: 'The lamp',
    slcts: [{ id: 'roof', sel: true, vts: 2 }],
  });
  await documents.update(votePlace('roof', uid), { vts: 3 });
  const winners = async () => (await documents.get<ContestPreset>(presetPlace(CONTEST)))!.slcts;
  await expect.poll(winners).toMatchObject([{ id: 'roof', sel: true, vts: 3 }]);
  await judge('roof', '--problem', 'Nobody may climb up there.');
  await expect.poll(cards).toEqual([]);
  await expect.poll(winners).toEqual([]);
  await judge('roof', '--fine');
  await expect.poll(cards).toEqual(['roof']);

  // Nobody withdraws what another player has submitted.
  const stranger = backend.newPlayer();
  const strangerId = (await stranger.auth.signInAnonymously()).uid;
  await stranger.documents.delete(submissionPlace(CONTEST, strangerId, 'roof'));
  await stranger.documents.set(votePlace('roof', strangerId), { vts: 1, lst: 0 });
  await expect.poll(() => read(votePlace('roof', strangerId))).toEqual({ vts: 1, lst: 1 });
  expect(await cards()).toEqual(['roof']);

  await documents.delete(submissionPlace(CONTEST, uid, 'roof'));
  await expect.poll(cards).toEqual([]);
  await expect.poll(() => read(votePlace('roof', uid))).toBeNull();
});

it('also keeps contests that makers have made in the studio', async () => {
  const backend = testBackend({ documents: aContest() });
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  await backend.write(`roles/${uid}`, { maker: true });
  await documents.set(presetPlace('own'), { t: 'Own' });
  expect(await documents.get(presetPlace('own'))).toEqual({ t: 'Own' });
  expect((await documents.list(presetPlace('own').slice(0, -1))).map(({ id }) => id)).toEqual([CONTEST, 'own']);
  await expect(documents.update(presetPlace(CONTEST), { t: 'Mine' })).rejects.toMatchObject({
    code: 'permission-denied',
  });
});
