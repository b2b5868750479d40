/** Who of a team may do what. */
import { expect, it } from 'vitest';
import { BACKENDS, type Open } from '../testing/hosted/backend';
import type { Player } from '../testing/backend';
import { deleteField, type Documents } from '../platform/documents';
import { authorPlace, cataloguePlace, echoPlace, projectPlace, publicInfoOf } from './places';

const OK = 'ok';
const NO = 'permission-denied';

/**
 * Turns a refusal into a value that can be compared, where a plain await would end the test. An
 * error with another code shows up as that code and matches neither constant.
 */
const answered = (work: Promise<unknown>) =>
  work.then(
    () => OK,
    error => error.code,
  );

/** A project with an admin, a collab and a fellow, and a stranger. */
async function aTeam(open: Open) {
  const backend = await open({ whenWritten: {} });
  // The order is fixed: 0 is the admin, 1 the collab, 2 the fellow, 3 the stranger. `uids` keeps
  // it, since `Promise.all` returns results in the order of its input, and the tests pick people
  // by these positions.
  const players = [backend.player, backend.newPlayer(), backend.newPlayer(), backend.newPlayer()];
  const uids = await Promise.all(players.map(async ({ auth }) => (await auth.signInAnonymously()).uid));
  const [admin, collab, fellow, stranger] = players;
  const { data } = await admin.functions.call<{ id: string }>('cugc_createProject');
  const pid = data!.id;
  // `one` asks by writing both halves of the request, `in: false` at home and `in: true` with the
  // other. `other` then accepts by writing both friendships. The order matters: a friendship
  // without a request is refused, and so is one written by the asker, as the test about friends
  // shows.
  const befriend = async (one: number, other: number) => {
    const request = { acc: false, dec: false, n: '', m: '' };
    const of = (n: number) => players[n].documents;
    await of(one).set(authorPlace(uids[one], 'friendrequests', uids[other]), { ...request, in: false });
    await of(one).set(authorPlace(uids[other], 'friendrequests', uids[one]), { ...request, in: true });
    await of(other).set(authorPlace(uids[other], 'friends', uids[one]), { id: uids[one] });
    await of(other).set(authorPlace(uids[one], 'friends', uids[other]), { id: uids[other] });
  };
  // The admin befriends both before giving them a role. In the table of roles, the admin is
  // refused when adding the stranger, with whom there is no friendship.
  await befriend(0, 1);
  await befriend(0, 2);
  await admin.documents.set(projectPlace(pid, 'collabs', uids[1]), { id: uids[1] });
  await admin.documents.set(projectPlace(pid, 'fellows', uids[2]), { id: uids[2] });
  const scene = { t: 'Shore', sce: true, que: false, s: true, n: 'end' };
  // Written by the collab and not by the admin, so that the test of a deleted account can look for
  // work its author left behind.
  await collab.documents.set(projectPlace(pid, 'scenes', 'shore'), scene);
  await collab.documents.set(projectPlace(pid, 'scenes', 'shore', 'items', '1'), { i: '1', m: 'Hm' });
  await collab.documents.set(projectPlace(pid, 'contacts', 'mara'), { id: 'mara' });
  return { backend, pid, uids, players, admin, collab, fellow, stranger, scene };
}

it.each(BACKENDS)('gives each role its own part of the work (%s)', async (_, open) => {
  const { backend, pid, uids, players, scene, admin, fellow } = await aTeam(open);
  const [adminId, , fellowId, strangerId] = uids;
  const of = (...below: string[]) => projectPlace(pid, ...below);
  const shore = of('scenes', 'shore');
  // Fixes the path and the data now and takes the player's documents later, so one row can be
  // tried by everybody.
  const write = (path: readonly string[], data: object) => (by: Documents) => by.merge(path, data);
  // A row is one piece of work and the outcome expected for each role, in the same order as
  // `players`. All rows share one backend, so what a row writes is still there for the rows after
  // it.
  const cases: [
    (by: Documents) => Promise<unknown>,
    admin: string,
    collab: string,
    fellow: string,
    stranger: string,
  ][] = [
    [by => by.get(of()), OK, OK, OK, OK],
    [by => by.list(of().slice(0, -1)), NO, NO, NO, NO],
    [by => by.list(of('scenes')), OK, OK, OK, NO],
    [by => by.get(of('fellows', strangerId)), OK, OK, OK, OK],
    [write(of(), { n: 'Fog' }), OK, NO, NO, NO],
    [write(of(), { im: 'a.jpg' }), OK, OK, OK, NO],
    [write(of(), { meta: { cos: [], tgs: [], spo: [] } }), OK, NO, NO, NO],
    [write(shore, { t: 'Fog' }), OK, OK, NO, NO],
    [write(shore, { trsh: true }), OK, OK, OK, NO],
    [write(shore, { flw: [{ aid: fellowId }] }), OK, NO, NO, NO],
    [write([...shore, 'items', '1'], { m: 'Hm!' }), OK, OK, NO, NO],
    [write([...shore, 'items', '1'], { com: true }), OK, OK, OK, NO],
    [write([...shore, 'items', '2'], { i: '2', m: 'Ha' }), OK, OK, NO, NO],
    [write(of('contacts', 'mara'), { n: 'Mara' }), OK, OK, NO, NO],
    [by => by.add(of('draftings'), { t: 'Map', l: 'https://x.example' }), OK, OK, OK, NO],
    [write(of('fellows', strangerId), { id: strangerId }), NO, NO, NO, NO],
    [write(of('collabs', adminId), { id: adminId }), NO, NO, NO, NO],
    [by => by.delete(of('admins', adminId)), OK, NO, NO, NO],
  ];
  for (const [i, [work, ...expected]] of cases.entries()) {
    const results = [];
    // From the stranger up to the admin, so that a weaker role tries before a stronger one has
    // changed anything; `unshift` restores the order of the columns. In the last row the stranger,
    // fellow and collab give three times NO, then the admin's OK goes in front: OK, NO, NO, NO.
    for (const player of players.toReversed()) results.unshift(await answered(work(player.documents)));
    expect(results, `case ${i}`).toEqual(expected);
  }

  // The last one has left; whoever runs the game puts them back.
  await backend.write(of('admins', adminId).join('/'), { id: adminId });
  // Builds on the table, where the admin's row left the fellow in `flw` of this scene. With an
  // entry among its authors as well, the fellow may edit the scene but not take `flw` away.
  await admin.documents.set([...shore, 'authors', fellowId], { id: fellowId });
  expect(await answered(fellow.documents.update(shore, { d: 'Cold' }))).toBe(OK);
  expect(await answered(fellow.documents.update(shore, { flw: deleteField() }))).toBe(NO);
  // A copy is its maker's own.
  const copy = of('scenes', 'copy');
  const right = { type: 'set' as const, path: [...copy, 'authors', fellowId], data: { id: fellowId } };
  const copyFor = (aid: string) =>
    fellow.documents.batch([
      right,
      { type: 'set', path: copy, data: { ...scene, s: false, flw: [{ aid }] } },
      { type: 'set', path: [...copy, 'items', '1'], data: { i: '1', m: 'Hm' } },
    ]);
  // The two batches differ in the id inside `flw` and in nothing else, so that id decides: a copy
  // in the stranger's name is refused, one in the fellow's own is taken. The refused one goes
  // first, while no copy exists yet.
  expect([await answered(copyFor(strangerId)), await answered(copyFor(fellowId))]).toEqual([NO, OK]);
  expect(await answered(fellow.documents.update(copy, { t: 'Mine' }))).toBe(OK);
});

it.each(BACKENDS)('ends what a member heard of a project with their role (%s)', async (_, open) => {
  const { backend, pid, uids, admin, fellow } = await aTeam(open);
  // Resolves through the error callback alone. If the watch simply went on, the test would run
  // into its time limit.
  const ended = new Promise(resolve =>
    fellow.documents.watchList(
      projectPlace(pid, 'scenes'),
      {},
      () => {},
      ({ code }) => resolve(code),
    ),
  );
  await backend.quiet();
  // The watch was opened while the fellow still had the role, so the refusal comes from losing it
  // and not from the start.
  await admin.documents.delete(projectPlace(pid, 'fellows', uids[2]));
  // The hosted project looks again when there is something to tell.
  await backend.write(projectPlace(pid, 'scenes', 'cliff').join('/'), { t: 'Cliff' });
  expect(await ended).toBe(NO);
});

it.each(BACKENDS)('makes friends only of those who both want it (%s)', async (_, open) => {
  const { uids, stranger, admin } = await aTeam(open);
  const [adminId, , , id] = uids;
  const friendship = authorPlace(adminId, 'friends', id);
  const request = { acc: false, dec: false, n: '', m: '' };
  expect(await answered(stranger.documents.set(friendship, { id }))).toBe(NO);
  const incoming = authorPlace(adminId, 'friendrequests', id);
  // In somebody else's list a request has to be marked as incoming. The next line sends the same
  // one with `in: true` and goes through.
  expect(await answered(stranger.documents.set(incoming, { ...request, in: false }))).toBe(NO);
  await stranger.documents.set(incoming, { ...request, in: true });
  await stranger.documents.set(authorPlace(id, 'friendrequests', adminId), { ...request, in: false });
  // Both halves of the request are there now, yet the asker cannot accept in the admin's place.
  // The admin, who was asked, may write the friendship on both sides.
  expect(await answered(stranger.documents.set(friendship, { id }))).toBe(NO);
  expect(await answered(admin.documents.set(friendship, { id }))).toBe(OK);
  expect(await answered(admin.documents.set(authorPlace(id, 'friends', adminId), { id: adminId }))).toBe(OK);
});

it.each(BACKENDS)('lets a team publish, and makers alone give marks (%s)', async (_, open) => {
  const { backend, pid, uids, collab, fellow, stranger } = await aTeam(open);
  const entry = cataloguePlace(pid);
  const publish = ({ documents }: Player) => answered(documents.set(entry, { prj: pid, t: 'Shore' }));
  // The collab comes last because that entry stays, and the lines below work on it.
  expect([await publish(stranger), await publish(fellow), await publish(collab)]).toEqual([NO, NO, OK]);
  expect(await answered(collab.documents.update(entry, { bdg_edt: true }))).toBe(NO);
  // Written through the backend and not by a player. The update after it shows that a mark already
  // in the entry does not keep the team from changing the title.
  await backend.write(entry.join('/'), { prj: pid, bdg_edt: true });
  expect(await answered(collab.documents.update(entry, { t: 'Fog' }))).toBe(OK);
  const echo = echoPlace(pid, `${pid}_shore`);
  expect(await answered(collab.documents.set(echo, { info: {}, messages: [] }))).toBe(OK);
  // Same place and same player as before; the `feed` in `info` makes the difference.
  expect(await answered(collab.documents.set(echo, { info: { feed: 'shb' }, messages: [] }))).toBe(NO);
  // This page belongs to the fellow. The collab may list the project there, the stranger may not,
  // and the fellow's public info stays closed even to the collab.
  const onPage = [...authorPlace(uids[2], 'public', 'exports', 'exports'), pid];
  expect(await answered(collab.documents.set(onPage, { t: 'Shore' }))).toBe(OK);
  expect(await answered(stranger.documents.set(onPage, { t: 'Shore' }))).toBe(NO);
  expect(await answered(collab.documents.set(publicInfoOf(uids[2]), { n: 'Me' }))).toBe(NO);
});

it.each(BACKENDS)(
  'takes a deleted account out of the teams, and leaves what it wrote for them (%s)',
  async (_, open) => {
    const { backend, pid, uids, collab } = await aTeam(open);
    await collab.auth.deleteAccount();
    // The collab is gone from the project's team and from the admin's friends, while the scene
    // that the collab wrote in `aTeam` remains.
    expect(backend.read(projectPlace(pid, 'collabs', uids[1]).join('/'))).toBeNull();
    expect(backend.read(authorPlace(uids[0], 'friends', uids[1]).join('/'))).toBeNull();
    expect(backend.read(projectPlace(pid, 'scenes', 'shore').join('/'))).toMatchObject({ t: 'Shore' });
  },
);
