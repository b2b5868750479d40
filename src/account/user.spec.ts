/*
 * Checks which account a phone ends up with when it starts without a connection, and what becomes
 * of a delayed sign-in prompt that fails. The prompt cases swap in a failing prompt and count the
 * rejections that nobody handles. The others go through startOffline, which cuts the backend,
 * starts the phone and hands back its Auth while nobody is signed in; each then restores the
 * connection and looks at the account, if any, that follows.
 */
import { TestBed } from '@angular/core/testing';
import { Timers } from '../kit/timers';
import { Auth } from '../platform/auth';
import { testBackend, TestBackend } from '../testing/backend';
import { ADA, Phone } from './testing/phone';
import { UserService } from './user';

it.each([
  ['Failed to fetch dynamically imported module', 0],
  ['x is undefined', 1],
])('asks nobody to sign in whose connection is gone, and hides no other fault: %s', async (message, times) => {
  // The first row's message is that of a failed import, which must be swallowed, so 0 rejections
  // arrive here. The second is an ordinary fault and must arrive once.
  const unheard = vi.fn();
  process.on('unhandledRejection', unheard);
  vi.useFakeTimers();
  const user = TestBed.inject(UserService);
  user.do_promptAuthentication = vi.fn(() => Promise.reject(new TypeError(message)));
  user.promptAuthentication(false, () => {});
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  // Real timers have to be back by now, or this wait would never end. It gives Node a turn of the
  // event loop in which to report the rejection before the listener goes.
  await new Promise(resolve => setTimeout(resolve));
  process.off('unhandledRejection', unheard);
  expect(user.do_promptAuthentication).toHaveBeenCalledTimes(1);
  expect(unheard).toHaveBeenCalledTimes(times);
});

describe('a start without a connection', () => {
  async function startOffline(backend: TestBackend, phone: Phone): Promise<Auth> {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    onTestFinished(async () => {
      await vi.dynamicImportSettled();
      phone.end();
    });
    backend.cut();
    await phone.start();
    await vi.dynamicImportSettled();
    await backend.quiet();
    const auth = phone.get(Auth);
    expect(auth.user()).toBeNull();
    return auth;
  }

  it('is made up for by the next one, also if that breaks at once, and by one guest alone', async () => {
    const backend = testBackend();
    const phone = new Phone(backend, { lamp: 'lit', sys_boot: 3 });
    const auth = await startOffline(backend, phone);
    const becomeGuest = vi.spyOn(auth, 'signInAnonymously');
    // Only the first attempt is replaced: the connection drops and returns while it is still
    // running, and then it fails. The second attempt reaches the real method, and the later cut
    // and restore must not add a third.
    becomeGuest.mockImplementationOnce(async () => {
      backend.cut();
      backend.restore();
      await backend.quiet();
      throw new Error('No connection');
    });
    backend.restore();
    await phone.settled();
    backend.cut();
    backend.restore();
    await backend.quiet();
    expect(becomeGuest).toHaveBeenCalledTimes(2);
    expect(phone.wantsRestart).toBe(false);
    expect(backend.read(`sync/${phone.uid}/vars_a/lamp`)).toEqual({ v: 'lit' });
  });

  it.each([
    ['is made up for after a while, too, where nobody has missed the database', {}, 1],
    ['makes no guest of whose phone has an account, as long as nobody tells of the next one', { auid: 'lamp' }, 0],
  ])('%s', async (_, kept, tries) => {
    const backend = testBackend();
    const phone = new Phone(backend);
    await phone.store.write(kept);
    vi.spyOn(phone.line, 'whenConnected').mockReturnValue(() => {});
    const later = vi.spyOn(Timers.prototype, 'later');
    const auth = await startOffline(backend, phone);
    backend.restore();
    expect(later).toHaveBeenCalledTimes(tries);
    // Runs the delayed retry by hand. With 0 tries there is no last call, so nothing runs and the
    // user stays null.
    later.mock.lastCall?.[0]();
    await vi.waitFor(() => expect(!!auth.user()).toBe(!!tries));
  });

  it("leads back to the phone's own account", async () => {
    const backend = testBackend();
    const phone = new Phone(backend, { sys_boot: 3 });
    await phone.start();
    await phone.settled();
    const { uid } = phone;
    await phone.get(Auth).signOut();
    await startOffline(backend, phone);
    backend.restore();
    await phone.settled();
    expect(phone.uid).toBe(uid);
  });

  it('keeps nobody waiting who signs in to an account of their own with the next one', async () => {
    const backend = testBackend();
    await backend.newPlayer().auth.signUp(...ADA);
    // Even places give doors and odd ones progress, each worth its place plus one: door_0 is 1 and
    // sys_prog_s49 is 50, the pair expected at the end.
    const played = Array.from({ length: 50 }, (_, n) => [n % 2 ? `sys_prog_s${n}` : `door_${n}`, n + 1]);
    const phone = new Phone(backend, Object.fromEntries(played));
    const auth = await startOffline(backend, phone);
    const send = vi.spyOn(phone.line, 'transaction');
    const isIn = () => vi.waitFor(() => expect(auth.user()?.email).toBe(ADA[0]));
    // A pause of the line now lasts until Ada is signed in, which puts the sign-in in the middle
    // of the sending.
    phone.line.pause = isIn;
    backend.restore();
    await vi.waitFor(() => expect(send).toHaveBeenCalled());
    await phone.signIn();
    await vi.waitFor(() => expect(phone.wantsRestart).toBe(true), 3_000);
    await phone.settled();
    await isIn();
    expect(await phone.held('door_0', 'sys_prog_s49')).toEqual([1, 50]);
    // Waits for every transaction without throwing at a rejected one, so that the rejections can
    // be counted.
    const sent = await Promise.allSettled(send.mock.results.map(({ value }) => value));
    expect(sent.filter(({ status }) => status === 'rejected').length).toBeLessThan(5);
  });
});
