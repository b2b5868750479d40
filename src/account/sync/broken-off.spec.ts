/** A sign-up on a tablet that somebody else has left may break off at any moment, and its player goes on elsewhere meanwhile. */
import { FILLED_FROM_ADDRESS } from '../../../backend/limits.ts';
import { VarValue } from '../../shell/variables/variable-values';
import { gain } from '../../shell/variables/variable-writes';
import { Auth, AuthError, byPassword } from '../../platform/auth';
import { DocumentError } from '../../platform/documents';
import { EmbeddedAuth } from '../../platform/embedded/auth';
import { testBackend, TestBackend } from '../../testing/backend';
import { Phone } from '../testing/phone';
import { SignInErrors } from '../signin/sign-in-errors';
import { UserService } from '../user';
import { ProgressSync } from './progress-sync';

const CLEO = ['cleo@example.com', 'reed+river'] as const;

/**
 * Goes through the same joint write that the game uses, so that the values of one call land
 * together.
 */
const set = ({ varias }: Phone, values: Record<string, VarValue>) =>
  varias.writeTogether(Object.entries(values).map(([key, val]) => ({ key, val })));

/**
 * A scrapbook of one entry-less page. Its key and title tell whose it is, so a scrapbook that was
 * mixed up or merged with another player's would not equal the expected string.
 */
const page = (name: string) =>
  encodeURIComponent(JSON.stringify({ v: 1, pages: [{ key: name, title: name, entries: [] }] }));

/** Ada has left the tablet, and a guest has played there. */
async function leftTablet(): Promise<{ backend: TestBackend; tablet: Phone; phone: Phone }> {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const backend = testBackend();
  const adas = { usr_name: 'Ada', sys_tickets: 90, sys_prog_shb: 900, shb_key: 'hers', scrapbook: page('adas') };
  const tablet = await Phone.first(backend, adas);
  const phone = await Phone.next(backend);
  onTestFinished(async () => {
    await vi.dynamicImportSettled();
    for (const each of [tablet, phone]) each.end();
  });
  // Both devices leave the account with nothing owed, so whatever changes on the tablet after this
  // is the guest's.
  for (const each of [tablet, phone]) {
    expect(await each.signOut()).toBe(true);
    await each.settled();
  }
  // The tablet now holds 95 tickets, of which 90 were there when Ada left. Only the difference of
  // 5 may go to a newcomer. Ada's name, her story shb and her scrapbook are still on the device,
  // untouched by the guest.
  await tablet.varias.incrementCurrency('tickets', 5);
  await set(tablet, { sys_prog_kst: 200, kst_lamp: true });
  await tablet.settled();
  return { backend, tablet, phone };
}

const byAddress = (tablet: Phone) => tablet.get(UserService).signUpWithPassword(...CLEO);
const inWindow = (tablet: Phone) => tablet.get(UserService).authenticateWithExternalProvider('google.com');

const close = (tablet: Phone) => tablet.line.cut();
/**
 * Thrown after the account has been made, this looks to the caller like a failed sign-up, though
 * the backend knows the player.
 */
const loseAnswer = () => {
  throw new AuthError('auth/network-request-failed');
};

it.each([
  ['whose tablet is closed right after "Success!"', byAddress, close],
  ['who never hears that it was done', byAddress, loseAnswer],
  ["who has signed up in a window of Google's, and closes the tablet at once,", inWindow, close],
])('a newcomer %s keeps what they play on their phone', async (_, signUp, breakOff) => {
  const { tablet, phone } = await leftTablet();
  vi.spyOn(tablet.get(SignInErrors), 'tell').mockResolvedValue();
  const auth = tablet.get(Auth);
  // Bound before the spy takes its place, so that the replacement can still reach the real method.
  const link = auth.link.bind(auth);
  vi.spyOn(auth, 'link').mockImplementationOnce(async credential => {
    // Nobody is quick in a window.
    if ('inWindow' in credential) await new Promise(resolve => setTimeout(resolve, 200));
    // Links by password in the window case, too, as the phone signs in with the same password
    // later on. With loseAnswer the next call throws, and the user is never returned.
    const user = await link(byPassword(...CLEO));
    breakOff(tablet);
    return user;
  });
  await signUp(tablet);
  tablet.end();
  // The line has to be back before the tablet starts again, or it could not take up the broken
  // sign-up.
  tablet.line.restore();

  await phone.signIn(CLEO);
  await phone.settled();
  // The account exists, but nothing of the tablet has reached it yet: neither the guest's 5
  // tickets nor anything of Ada's.
  expect(await phone.held('usr_name', 'sys_tickets', 'sys_prog_shb', 'scrapbook')).toEqual([null, 0, null, null]);
  // Chapter progress is set lower than the guest's 200 on purpose, so that the two devices have
  // something to settle.
  await set(phone, { usr_name: 'Cleo', sys_prog_kst: 100, harbour: 'seen', scrapbook: page('cleos') });
  await phone.varias.writeTogether([gain('tickets', 1, 'rew_lake'), { key: 'rew_lake', val: true }]);
  await phone.settled();

  await tablet.start();
  await tablet.settled();
  // What both must end with: 5 tickets of the guest and 1 won on the phone make 6, and of 200 and
  // 100 in kst the further one holds, with its lamp. Name and scrapbook are Cleo's, as the guest
  // changed neither, and Ada's story is gone.
  const both = {
    ...{ usr_name: 'Cleo', harbour: 'seen', rew_lake: true, sys_tickets: 6, sys_prog_kst: 200, kst_lamp: true },
    ...{ scrapbook: page('cleos'), sys_prog_shb: null, shb_key: null },
  };
  for (const each of [tablet, phone]) {
    await vi.waitFor(async () => expect(await each.held(...Object.keys(both))).toEqual(Object.values(both)));
  }
});

it('a newcomer whose sign-up broke off with an earlier release keeps what they have played on their phone since', async () => {
  const { tablet, phone } = await leftTablet();
  // Links without UserService, so none of the steps it takes around a sign-up are run on the
  // tablet.
  await tablet.get(Auth).link(byPassword(...CLEO));
  tablet.end();
  await phone.signIn(CLEO);
  await phone.settled();
  // Here the phone is further in kst, 400 against the guest's 200, so the tablet must not pull it
  // back.
  const cleos = { usr_name: 'Cleo', harbour: 'seen', sys_prog_kst: 400, scrapbook: page('cleos') };
  await set(phone, cleos);
  await phone.settled();
  // Read before the tablet returns: its start must leave this balance as it is, on both devices.
  const tickets = await phone.held('sys_tickets');
  await tablet.start();
  await tablet.settled();
  for (const each of [tablet, phone]) {
    await vi.waitFor(async () => expect(await each.held(...Object.keys(cleos))).toEqual(Object.values(cleos)));
    expect(await each.held('sys_tickets')).toEqual(tickets);
  }
});

it('a guest whose sign-up is refused goes on with what is there, and may try again', async () => {
  const { tablet } = await leftTablet();
  vi.spyOn(tablet.get(SignInErrors), 'tell').mockResolvedValue();
  await tablet.get(UserService).signUpWithPassword('ada@example.com', 'reed+river');
  // Nothing is taken away on a refusal: Ada's 90 and the guest's 5 are still one balance of 95.
  const here = { usr_name: 'Ada', sys_tickets: 95, sys_prog_shb: 900, sys_prog_kst: 200 };
  expect(await tablet.held(...Object.keys(here))).toEqual(Object.values(here));
  await tablet.varias.incrementCurrency('tickets', 2);
  await tablet.settled();
  await tablet.get(UserService).signUpWithPassword(...CLEO);
  await tablet.settled();
  // After 2 more tickets the tablet held 97. Less the 90 that Ada left, 7 go to the new account,
  // and her name and story do not.
  expect(await tablet.held(...Object.keys(here))).toEqual([null, 7, null, 200]);
});

it('a guest reads why they cannot sign up where too much was saved, and their tablet sends nothing value by value', async () => {
  // Only intervals are faked. Timeouts stay real, so that waits elsewhere still end.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const { backend, tablet } = await leftTablet();
  const { dailyRoom } = backend['backend'];
  dailyRoom.freeOnDisk = 0;
  dailyRoom.add('test', 2 * FILLED_FROM_ADDRESS.least);
  tablet.close();
  await tablet.start();
  const tell = vi.spyOn(tablet.get(SignInErrors), 'tell').mockResolvedValue();
  await byAddress(tablet);
  const text = 'Too much was saved from your network. Try again in 24 h.';
  expect(tell).toHaveBeenCalledExactlyOnceWith('notLinked', { silent: false, text });

  // Twenty plain values and twenty of story progress. Sent one by one they would need far more
  // than the few transactions allowed below.
  await set(
    tablet,
    Object.fromEntries(Array.from({ length: 40 }, (_, n) => [n % 2 ? `sys_prog_s${n}` : `door${n}`, 1])),
  );
  await backend.quiet();
  const send = vi.spyOn(tablet.line, 'transaction');
  await tablet.get(ProgressSync).resume();
  expect(send.mock.calls.length).toBeLessThan(5);
  send.mockClear();
  // A minute of intervals passes without a single transaction, so no timer tries the values again
  // either.
  vi.advanceTimersByTime(60_000);
  await backend.quiet();
  expect(send).not.toHaveBeenCalled();
});

it('a guest who had no answer as they signed up, and tries again, finds nothing of the player before them', async () => {
  const { tablet } = await leftTablet();
  vi.spyOn(tablet.get(SignInErrors), 'tell').mockResolvedValue();
  // Only the first listing fails, so the first of the two tries meets it and a later one gets an
  // answer.
  vi.spyOn(tablet.line, 'list').mockRejectedValueOnce(new DocumentError('unavailable'));
  for (const _ of [1, 2]) await byAddress(tablet);
  await tablet.settled();
  expect(await tablet.held('usr_name', 'sys_tickets', 'sys_prog_shb', 'sys_prog_kst')).toEqual([null, 5, null, 200]);
});

it.each(['at once', 'after a tunnel'])(
  'a newcomer who plays on and has not heard that it was done hears it %s',
  async when => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    onTestFinished(() => void vi.useRealTimers());
    const { tablet, phone } = await leftTablet();
    vi.spyOn(tablet.get(SignInErrors), 'tell').mockResolvedValue();
    const auth = tablet.get(Auth) as EmbeddedAuth;
    const link = auth.link.bind(auth);
    // An own property hides the method of the class until it is deleted below. Meanwhile nothing
    // is kept by it.
    auth['keep'] = () => {};
    // The real link runs to its end first, and only then is its answer turned into a network
    // error.
    vi.spyOn(auth, 'link').mockImplementationOnce(credential => link(credential).then(loseAnswer));
    await byAddress(tablet);
    if (when === 'after a tunnel') {
      tablet.line.cut();
      // Reloading fails as long as the tunnel lasts. Waiting for the call proves that the tablet
      // did ask in there, before the line returns.
      const reload = vi.spyOn(auth, 'reload').mockImplementation(async () => loseAnswer());
      vi.advanceTimersByTime(5_000);
      await vi.waitFor(() => expect(reload).toHaveBeenCalled());
      await set(tablet, { kst_lamp: false });
      reload.mockRestore();
      tablet.line.restore();
    }
    Reflect.deleteProperty(auth, 'keep');
    vi.advanceTimersByTime(5_000);
    await vi.waitFor(() => expect(tablet.wantsRestart).toBe(true), 3_000);
    await phone.signIn(CLEO);
    for (const each of [tablet, phone]) {
      await each.settled();
      expect(await each.held('usr_name', 'sys_tickets', 'sys_prog_shb', 'sys_prog_kst')).toEqual([null, 5, null, 200]);
    }
  },
);

describe.each(['before the player is told', 'after a tunnel'])('a sign-in whose line is back %s', when => {
  it.each([0, 3, 8])('brings all at once, and tells of it once, if it broke at step %s', async step => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const backend = testBackend();
    const adas = { usr_name: 'Ada', sys_tickets: 90, sys_prog_shb: 900, shb_key: 'hers', scrapbook: page('adas') };
    const phone = await Phone.first(backend, adas);
    const tablet = await new Phone(backend).start();
    onTestFinished(async () => {
      vi.useRealTimers();
      await vi.dynamicImportSettled();
      for (const each of [tablet, phone]) each.end();
    });
    await tablet.settled();
    const { line } = tablet;
    const isShort = when !== 'after a tunnel';
    // Nobody closes the alert.
    const tell = vi.fn(() => new Promise(() => {}));
    const close = async () => {
      if (isShort) line.restore();
      await new Promise(resolve => setTimeout(resolve, 20));
    };
    const open = async () => ({ close });
    Object.assign(tablet.get(ProgressSync), { ask: { tell }, card: { open } });
    let left = step;
    // Lets as many steps pass as the case says, then cuts once: with 3, the fourth call finds 0
    // and cuts. After that the count is negative, which is truthy, so a restored line is not cut
    // again.
    line.pause = async () => void (left-- || line.cut());
    // Not awaited, as it may hang on the alert that stays open.
    void tablet.signIn();
    await vi.waitFor(() => expect(tell).toHaveBeenCalled());
    if (!isShort) {
      await set(tablet, { harbour: 'seen' });
      // Several tries fail while the line is still cut. The short real pause lets each of them
      // finish before the next tick.
      for (const _ of [1, 2, 3]) {
        vi.advanceTimersByTime(5_000);
        await new Promise(resolve => setTimeout(resolve, 20));
      }
      line.restore();
    }
    await vi.waitFor(() => expect(tablet.wantsRestart).toBe(true));
    expect(await tablet.held(...Object.keys(adas))).toEqual(Object.values(adas));
    // Neither the failed tries nor the one that succeeds may raise a second alert.
    expect(tell).toHaveBeenCalledOnce();
  });
});
