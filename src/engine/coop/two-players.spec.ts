/**
 * Two phones play one story on the real backend. On the way the connection breaks and the apps end, wherever that hurts
 * most: nobody may wait for an answer that was given.
 */
import { expect, it, vi } from 'vitest';
import { DocumentError } from '../../platform/documents';
import { testBackend } from '../../testing/backend';
import { says, sceneOf, to, when } from '../testing/tiny-stories';
import { CoopRun } from './run';
import { CoopRuns } from './runs';
import { DUO } from './testing/duo';
import { PartnerPhone } from './testing/partner-phone';

async function twoPhones() {
  const backend = testBackend({ documents: DUO });
  const ada = await PartnerPhone.of(backend, 'Ada', { usr_gender: 'female' });
  const bea = await PartnerPhone.of(backend, 'Bea');
  return { backend, ada, bea };
}

/** Both are in the run, and their stories have begun. */
async function aGame() {
  const { backend, ada, bea } = await twoPhones();
  const { run: code } = await ada.coop.create('duo', 'a');
  // A code ABCDEFGH is typed as abcd-efgh, so each game also checks that join accepts lower case
  // and a hyphen.
  const hers = await bea.coop.join(`${code.slice(0, 4)}-${code.slice(4)}`.toLowerCase(), 'duo');
  // Ada's phone learns of the join with a delay. Without this wait a test could begin while her
  // run still has no partner.
  await vi.waitFor(async () => expect((await runOf(ada)).partner?.n).toBe('Bea'));
  const lake = (await ada.engine.COOP_start(await runOf(ada)))!;
  const shore = (await bea.engine.COOP_start(hers))!;
  return { backend, ada, bea, code, lake, shore };
}

/**
 * Lists anew on each call, because a run object kept from earlier may no longer show the partner
 * or the unsent answers of now. After a player has left, this is undefined in spite of its type,
 * so statusOf is only for phones that have a run.
 */
const runOf = async (phone: PartnerPhone): Promise<CoopRun> => (await phone.coop.list('duo'))[0];
const statusOf = async (phone: PartnerPhone) => phone.engine.COOP_status(await runOf(phone));
/**
 * What one phone writes reaches the other later, so the status is asked again and again until it
 * fits or waitFor gives up.
 */
const becomes = (phone: PartnerPhone, status: string) =>
  vi.waitFor(async () => expect(await statusOf(phone)).toBe(status));

it('plays both halves to the end, and each waits once for the other', async () => {
  const { ada, bea, code, lake, shore } = await aGame();
  // An id is the story, the seat, the code and the scene: seat a with code ABCDEFGH gives
  // duoaABCDEFGH_lake. Two runs of one story therefore never share a scene on a phone.
  expect([lake, shore]).toEqual([`duoa${code}_lake`, `duob${code}_shore`]);

  expect(await bea.read(shore)).toEqual(['You hold the lamp.']);
  await becomes(bea, 'waiting');
  expect(await statusOf(ada)).toBe('playing');
  await ada.read(lake, 'Row left');
  await becomes(ada, 'waiting');
  await becomes(bea, 'playing');
  // Reading answers the whole chat from its first line, so what Bea had read before comes back at
  // the head of the list.
  expect(await bea.read(shore, 'Light it')).toEqual([
    'You hold the lamp.',
    'They row left.',
    'Light it',
    'They have seen it.',
  ]);
  await becomes(ada, 'playing');
  expect(await ada.read(lake)).toEqual([
    'The boat is loose.',
    'Row left',
    'It is dark, and Bea has the lamp.',
    'There is the light!',
  ]);
  expect([await statusOf(ada), await statusOf(bea)]).toEqual(['done', 'done']);
  // Unlike co_side, which the tests below find on both phones, rowed does not cross over to the
  // partner.
  expect(await bea.varias.getVariable(`rowed~${code}`)).toBeNull();
});

it('tells every answer that was kept, whenever the app ends', async () => {
  // Ends the app after 0 writes, then 1, then 2, until Ada gets through her reading with the app
  // still on. By then every point between two writes has been tried.
  for (let writes = 0, hasEnded = true; hasEnded; writes++) {
    const { backend, ada, bea, lake, shore } = await aGame();
    await bea.read(shore);
    // With the connection cut, the answer cannot reach Bea before the app ends, so it has to come
    // from what Ada's phone has stored.
    backend.cut();
    ada.endAppAfter(writes);
    await ada.read(lake, 'Row left');
    hasEnded = ada.isOff;
    await ada.start();
    backend.restore();
    // If the app ended before the answer was kept, it is given now; if it was kept, the same
    // answer must do no harm.
    await ada.read(lake, 'Row left');
    await becomes(bea, 'playing');
    expect(await bea.read(shore, 'Put it out')).toContain('They row left.');
    await becomes(ada, 'playing');
    expect(await ada.read(lake)).toContain('There are the rocks!');
    // Keeps the loop finite should the app end each time, whatever the number.
    expect(writes).toBeLessThan(20);
  }
});

it('goes on without a connection as far as each half reaches, and tells the rest later', async () => {
  const { backend, ada, bea, lake, shore } = await aGame();
  await bea.read(shore);
  backend.cut();
  await ada.read(lake, 'Row left');
  // Unsent answers are held under the plain key, while the phone's own variables carry ~ and the
  // code behind it.
  expect((await runOf(ada)).unsent).toEqual({ co_side: 'left' });
  // The app starts anew while still cut off, so the answer that Bea gets later has survived a
  // restart.
  await ada.start();
  expect(await statusOf(ada)).toBe('waiting');
  expect(await statusOf(bea)).toBe('waiting');
  backend.restore();
  await becomes(bea, 'playing');
  // Bea can have the answer before Ada's phone has noted that it was sent, so this is waited for
  // separately.
  await vi.waitFor(async () => expect((await runOf(ada)).unsent).toEqual({}));
});

it('holds to what was answered first', async () => {
  const { backend, ada, bea, code } = await aGame();
  const sides = () => Promise.all([ada, bea].map(phone => phone.varias.getVariable(`co_side~${code}`)));
  backend.cut();
  await ada.coop.setVariable(await runOf(ada), 'co_side', 'left');
  await bea.coop.setVariable(await runOf(bea), 'co_side', 'right');
  expect(await sides()).toEqual(['left', 'right']);
  backend.restore();
  // While cut off the set holds left and right, size 2; size 1 means that both phones agree. Which
  // answer wins is left open, because either phone may be the first to send. It only has to be the
  // one that the backend holds.
  await vi.waitFor(async () => expect(new Set(await sides()).size).toBe(1));
  expect((await sides())[0]).toBe(backend.read(`coop/${code}/vars/co_side`)?.['v']);
});

it('takes from a partner only what belongs to the run', async () => {
  const { backend, ada, bea, code } = await aGame();
  const write = (key: string, v: unknown) => backend.write(`coop/${code}/vars/${key}`, { v, by: 'b', at: 1 } as object);
  await ada.varias.setVariable('sys_tickets', 5);
  await write('sys_tickets', 999);
  await write('co_count', '+5');
  await write('co_long', 'x'.repeat(5_000));
  await write('co_record', { a: 1 });
  // Written last, so that its arrival shows the four entries before it have had their chance.
  // Without it, a null below could just mean that an entry is still on its way.
  await write('co_fine', 'yes');
  await vi.waitFor(async () => expect(await ada.varias.getVariable(`co_fine~${code}`)).toBe('yes'));
  // The tickets are the player's own and have no code in their key; the 5 must outlast the
  // partner's 999. The other three are asked for under the run's keys, where they would have
  // landed.
  const others = ['sys_tickets', ...['co_count', 'co_long', 'co_record'].map(key => `${key}~${code}`)];
  expect(await ada.varias.getVariables(others)).toEqual([5, null, null, null]);
  expect((await runOf(bea)).unsent).toEqual({});
});

it('seats two players, and tells a third one why not', async () => {
  const { backend, ada, bea, code } = await aGame();
  const cy = await PartnerPhone.of(backend, 'Cy');
  const refused = async (phone: PartnerPhone, typed: string, story?: string) =>
    phone.coop.join(typed, story).then(
      () => 'joined',
      error => error.message,
    );
  expect(await refused(cy, code, 'duo')).toBe('full');
  // The run is both full and of another story, and the story is what the player is told about.
  expect(await refused(cy, code, 'solo')).toBe('otherStory');
  expect(await refused(cy, 'ZZZZ-ZZZZ')).toBe('notFound');
  expect(await refused(cy, ' - ')).toBe('notFound');
  // Only now, because the refusals above need Cy signed in. The same code that was full for him
  // then answers signedOut.
  await cy.player.auth.signOut();
  expect(await refused(cy, code)).toBe('signedOut');
  const seated = backend.read(`coop/${code}`);
  expect([await refused(ada, code), await refused(bea, code)]).toEqual(['joined', 'joined']);
  // Joining again from a seat one already holds succeeds and leaves the stored run as it was;
  // Ada's story also stays begun.
  expect(backend.read(`coop/${code}`)).toEqual(seated);
  expect((await runOf(ada)).started).toBe(true);
});

it('begins anew for a player who has left and comes back', async () => {
  const { ada, bea, code, lake } = await aGame();
  await ada.read(lake, 'Row left');
  await ada.engine.COOP_leave(await runOf(ada));
  expect(await ada.coop.list()).toEqual([]);
  expect([await ada.engine.getCachedScene(lake), ada.engine.storyboardsRegistry]).toEqual([null, []]);
  await becomes(bea, 'left');
  await ada.start();
  const again = await ada.coop.join(code);
  await becomes(bea, 'playing');
  // The seat is the same, but the progress is gone: the run counts as not started and rowed has no
  // value. The scene id is the old one too, since seat and code are unchanged, yet its chat begins
  // at the first line.
  expect([again.seat, again.started, await ada.varias.getVariable(`rowed~${code}`)]).toEqual(['a', false, null]);
  expect(await ada.engine.COOP_start(again)).toBe(lake);
  expect(await ada.read(lake)).toEqual(['The boat is loose.']);
});

it('says whose seat belongs to the account from before a sign-in, and lets it go', async () => {
  const { ada } = await aGame();
  await ada.player.auth.signOut();
  await ada.player.auth.signInAnonymously();
  expect(await statusOf(ada)).toBe('foreign');
  await ada.start();
  // The seat belongs to the earlier account, but the run still has to disappear from this phone.
  await ada.engine.COOP_leave(await runOf(ada));
  expect(await ada.coop.list()).toEqual([]);
});

it('reads that a partner who deleted the account has left', async () => {
  const { bea, ada } = await aGame();
  await bea.player.auth.deleteAccount();
  await becomes(ada, 'left');
  // The partner entry stays and only its content is emptied, so screens must cope with an empty
  // name; partnerNameOf does so.
  expect((await runOf(ada)).partner).toMatchObject({ u: '', n: '' });
});

it('calls the partner, now or at the next start, and not too often', async () => {
  const { ada, bea } = await aGame();
  expect(await bea.coop.nudge(await runOf(bea))).toEqual({ status: 'sent', retryInMs: 0 });
  await vi.waitFor(() => expect(ada.toasts).toEqual(['Bea: Your turn']));
  const { status, retryInMs } = await bea.coop.nudge(await runOf(bea));
  // More than 500,000 ms, over eight minutes, are still to wait. Ada's call right after it goes
  // through, so each player has a wait of their own.
  expect([status, retryInMs > 500_000]).toEqual(['wait', true]);
  await ada.coop.nudge(await runOf(ada));
  await vi.waitFor(() => expect(bea.toasts).toEqual(['Ada: Your turn']));
  await ada.start();
  await bea.start();
  await becomes(ada, 'playing');
  // Still one toast each after both restarts: a call that was shown is not shown again.
  expect([ada.toasts, bea.toasts]).toEqual([['Bea: Your turn'], ['Ada: Your turn']]);
  await bea.player.auth.signOut();
  expect((await bea.coop.nudge(await runOf(bea))).status).toBe('failed');
});

it('keeps a scene open while one of its paths waits for the partner', async () => {
  const { ada, bea, code } = await aGame();
  const stb = `duoa${code}`;
  // Two paths start side by side. The first reaches the end at once, the second goes on only when
  // co_lamp is true, which is Bea's to set.
  const scene = sceneOf(
    { i: `${stb}_two`, stb },
    says('One path ends.', { s: true, n: [to('end')] }),
    says('One path waits.', { s: true, n: [to('on', when('co_lamp', true))] }),
    says('It goes on.', { i: 'on', n: [to('end')] }),
  );
  ada.engine.setCachedScene(scene, 'official');
  await ada.engine.startScene(scene.info.i, { anew: true });
  expect(await ada.read(scene.info.i)).toHaveLength(2);
  // One path has ended, but the scene must not count as completed, or the third line could no
  // longer come.
  expect([scene.completed, await ada.engine.COOP_sceneWaits(scene.info.i)]).toEqual([undefined, true]);
  await bea.coop.setVariable(await runOf(bea), 'co_lamp', true);
  await vi.waitFor(async () => expect(await ada.varias.getVariable(`co_lamp~${code}`)).toBe(true));
  expect(await ada.read(scene.info.i)).toHaveLength(3);
  expect(scene.completed).toBe(true);
});

it('keeps what is answered under another account to itself, without a failure', async () => {
  const { backend, bea, code } = await aGame();
  await bea.player.auth.signOut();
  await bea.player.auth.signInAnonymously();
  await bea.coop.setVariable(await runOf(bea), 'co_lamp', true);
  // Lets everything under way finish first; otherwise the null at the end could mean that the
  // answer had not been sent yet.
  await backend.quiet();
  expect(await statusOf(bea)).toBe('foreign');
  expect((await runOf(bea)).unsent).toEqual({ co_lamp: true });
  expect(backend.read(`coop/${code}/vars/co_lamp`)).toBeNull();
});

it('tells of a player who left once that is no longer refused, and forgets it where nobody can be told', async () => {
  const { backend, ada, bea, code } = await aGame();
  const refused = new DocumentError('permission-denied');
  const leave = async (phone: PartnerPhone) => {
    const refuses = vi.spyOn(phone.line, 'transaction').mockRejectedValue(refused);
    await phone.coop.leave(await runOf(phone));
    // Leaving may resolve before the partner is told. The refusal has to have happened before the
    // spy is removed, or the real transaction would go through.
    await vi.waitFor(() => expect(refuses).toHaveBeenCalled());
    await backend.quiet();
    refuses.mockRestore();
    return phone.get(CoopRuns).farewells.length;
  };
  // The refused farewell is kept on the phone, and Ada's next start delivers it.
  expect(await leave(ada)).toBe(1);
  expect(await statusOf(bea)).not.toBe('left');
  await ada.start();
  await becomes(bea, 'left');

  // The refusal is the same as before, but the run itself no longer exists, so Bea's farewell is
  // dropped instead of being kept.
  await backend.data.write({ type: 'delete', path: ['coop', code] });
  expect(await leave(bea)).toBe(0);
});
