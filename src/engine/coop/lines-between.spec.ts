/**
 * Two players and the lines between them, which are slow or break, on either backend: what was answered holds on both phones,
 * however often a scene is played, and whoever leaves is missed.
 */
import { expect, it, vi } from 'vitest';
import { byPassword } from '../../platform/auth';
import { BACKENDS } from '../../testing/hosted/backend';
import type { TestBackend } from '../../testing/backend';
import { DUO } from './testing/duo';
import { PartnerPhone } from './testing/partner-phone';

/**
 * Looks the run up afresh on each call, since leaving and joining again can replace the object.
 * The list has the newest run first.
 */
const runOf = async (phone: PartnerPhone) => (await phone.coop.list('duo'))[0];
const statusOf = async (phone: PartnerPhone) => phone.engine.COOP_status(await runOf(phone));
/**
 * Asks again until the status fits, because news from the other phone arrives at its own pace.
 */
const becomes = (phone: PartnerPhone, status: string) =>
  vi.waitFor(async () => expect(await statusOf(phone)).toBe(status));

/**
 * Ada's phone must have heard of Bea before either scene starts, hence the wait for the partner's
 * name. `lake` is Ada's scene and `shore` is Bea's.
 */
async function aGame(backend: TestBackend) {
  const ada = await PartnerPhone.of(backend, 'Ada');
  const bea = await PartnerPhone.of(backend, 'Bea');
  const { run: code } = await ada.coop.create('duo', 'a');
  await bea.coop.join(code);
  await vi.waitFor(async () => expect((await runOf(ada)).partner?.n).toBe('Bea'));
  const lake = (await ada.engine.COOP_start(await runOf(ada)))!;
  const shore = (await bea.engine.COOP_start(await runOf(bea)))!;
  return { ada, bea, code, lake, shore };
}

type Game = Awaited<ReturnType<typeof aGame>>;

const restart = ({ ada, lake }: Game) => ada.engine.SCN_restart(lake);

/** What Ada does between her first answer and her second attempt at the question. */
const DETOURS: Record<string, (game: Game, backend: TestBackend) => Promise<unknown>> = {
  'restarts the scene': restart,
  'restarts the scene in a tunnel': async game => {
    // The line stays cut after the detour, so the second answer is given offline too. The test
    // restores it later.
    game.ada.line.cut();
    await restart(game);
  },
  'restarts the scene before her answer has arrived': async game => restart(game),
  'leaves and comes back': async ({ ada, code }) => {
    await ada.engine.COOP_leave(await runOf(ada));
    await ada.engine.COOP_start(await ada.coop.join(code));
  },
  'plays on with another phone': async game => {
    // Replaces the phone in the game itself. That is why the test reads `game.ada` each time
    // instead of taking it out at the start.
    game.ada = await game.ada.another();
    await game.ada.engine.COOP_start(await game.ada.coop.join(game.code));
  },
};

describe.each(BACKENDS)('on the %s backend', (_, open) => {
  it.each(Object.entries(DETOURS))('a player who %s gives the same answer again', async (name, detour) => {
    const backend = await open({ documents: DUO });
    const game = await aGame(backend);
    const { code, lake, shore } = game;
    expect(await game.bea.read(shore)).toEqual(['You hold the lamp.']);
    // The name of the detour decides: with 'before' in it the line is cut ahead of the first
    // answer, so Bea can't have heard it when the scene restarts. In the other cases the test
    // waits until she has.
    if (name.includes('before')) game.ada.line.cut();
    await game.ada.read(lake, 'Row left');
    if (!name.includes('before')) await becomes(game.bea, 'playing');
    await detour(game, backend);

    // The first answer holds, so the question comes back with that one choice only.
    expect(await game.ada.offers(lake)).toEqual(['Row left']);
    await game.ada.read(lake, 'Row left');
    // Bea has yet to answer her own question, so Ada waits, whether her line is up or not.
    await becomes(game.ada, 'waiting');
    game.ada.line.restore();
    await becomes(game.bea, 'playing');
    expect(await game.bea.read(shore, 'Put it out')).toContain('They row left.');
    await becomes(game.ada, 'playing');
    expect(await game.ada.read(lake)).toContain('There are the rocks!');
    // Compares only the value, as the time of writing differs from run to run.
    expect(backend.read(`coop/${code}/vars/co_side`)).toMatchObject({ v: 'left' });
  });

  it.each([
    ['with a slow line', async ({ ada }: Game) => void (ada.line.delayMs = 300)],
    ['in a tunnel', async ({ ada }: Game) => ada.line.cut()],
  ])('the partner is told of a player who leaves %s', async (_where, into) => {
    const game = await aGame(await open({ documents: DUO }));
    const { ada, bea } = game;
    await into(game);
    await ada.engine.COOP_leave(await runOf(ada));
    // The run disappears from Ada's list at once, even though the farewell may still be on its
    // way.
    expect(await ada.coop.list()).toEqual([]);
    // The farewell has to outlast a new start of the app while the line is still slow or cut.
    await ada.start();
    ada.line.restore();
    await becomes(bea, 'left');
  });

  it('the partner is told before another account takes the phone, or once the player is back', async () => {
    const backend = await open({ documents: DUO });
    const { ada, bea, code } = await aGame(backend);
    const { auth } = ada.player;
    const account = byPassword('ada@example.com', 'lake+lantern');
    // Gives the anonymous account a password, so that Ada can later return to the same account and
    // thus to her seat.
    await auth.link(account);
    const leave = async () => ada.engine.COOP_leave(await runOf(ada));
    const isTold = () => !!backend.read(`coop/${code}/vars/_left_a`);

    ada.line.delayMs = 100;
    await leave();
    // Changing accounts waits for the pending farewell, at most 3 seconds. With a delay of 100 ms
    // it gets through, so it can be checked right afterwards without polling.
    await auth.signInAnonymously();
    expect(isTold()).toBe(true);

    ada.line.delayMs = 0;
    await auth.signIn(account);
    await ada.coop.join(code);
    await becomes(bea, 'playing');
    // Now the other way round: the account changes first and then the run is left. The new account
    // doesn't hold the seat, so the farewell is kept back.
    await auth.signInAnonymously();
    await leave();
    // Without this pause the next check could pass merely because nothing had arrived yet.
    await backend.quiet();
    expect(isTold()).toBe(false);
    // Signing in with the account that holds the seat sends the farewell that was kept.
    await auth.signIn(account);
    await becomes(bea, 'left');
  });
});
