/** Signing in, and what is refused with which code. */
import { beforeEach, expect, it, vi } from 'vitest';
import { testBackend, TestBackend } from '../../testing/backend';
import { Auth, byPassword } from '../auth';

let backend: TestBackend;
let auth: Auth;

beforeEach(() => {
  backend = testBackend();
  auth = backend.player.auth;
});

const refused = async (work: Promise<unknown>) =>
  work.then(
    () => 'done',
    error => error.code,
  );

it('gives an anonymous player an address and a password, and knows them elsewhere', async () => {
  expect(await auth.ready()).toBeNull();
  const { uid, isAnonymous } = await auth.signInAnonymously();
  expect(isAnonymous).toBe(true);

  const linked = await auth.link(byPassword('Mara@Example.org', 'secret'));
  expect(linked).toEqual({
    uid,
    isAnonymous: false,
    email: 'mara@example.org',
    emailVerified: false,
    displayName: null,
    providerData: [{ providerId: 'password', email: 'mara@example.org' }],
  });
  expect(auth.user()).toEqual(linked);

  const phone = backend.newPlayer().auth;
  expect((await phone.signIn(byPassword('mara@example.org', 'secret'))).uid).toBe(uid);
  await phone.updateProfile({ displayName: 'Mara' });
  await backend.quiet();
  expect(auth.user()?.displayName).toBe('Mara');

  await phone.signOut();
  expect(phone.user()).toBeNull();
  expect(auth.user()?.uid).toBe(uid);
});

it('says why it refuses', async () => {
  await backend.newPlayer().auth.signUp('taken@example.org', 'secret');
  const cases: [Promise<unknown>, string][] = [
    [auth.signUp('no address', 'secret'), 'auth/invalid-email'],
    [auth.signUp('new@example.org', 'short'), 'auth/weak-password'],
    [auth.signUp('taken@example.org', 'secret'), 'auth/email-already-in-use'],
    [auth.signIn(byPassword('nobody@example.org', 'secret')), 'auth/user-not-found'],
    [auth.signIn(byPassword('taken@example.org', 'wrong!')), 'auth/wrong-password'],
    [auth.sendPasswordReset('nobody@example.org'), 'auth/user-not-found'],
  ];
  for (const [work, code] of cases) expect(await refused(work), code).toBe(code);

  await auth.signUp('own@example.org', 'secret');
  expect(await refused(auth.link(byPassword('other@example.org', 'secret')))).toBe('auth/provider-already-linked');
  expect(await refused(auth.unlink('google.com'))).toBe('auth/no-such-provider');
  expect((await auth.unlink('password')).isAnonymous).toBe(true);
  expect(await refused(auth.link(byPassword('taken@example.org', 'secret')))).toBe('auth/email-already-in-use');
});

it('asks for the password again before what cannot be undone', async () => {
  vi.useFakeTimers();
  await auth.signUp('mara@example.org', 'secret');
  await vi.advanceTimersByTimeAsync(6 * 60_000);
  expect(await refused(auth.deleteAccount())).toBe('auth/requires-recent-login');
  expect(await refused(auth.updatePassword('another'))).toBe('auth/requires-recent-login');
  expect(await refused(auth.reauthenticate(byPassword('mara@example.org', 'wrong!')))).toBe('auth/wrong-password');

  await auth.reauthenticate(byPassword('mara@example.org', 'secret'));
  await auth.updatePassword('another');
  expect(await refused(auth.deleteAccount())).toBe('done');
  expect(auth.user()).toBeNull();
  expect(await refused(auth.signIn(byPassword('mara@example.org', 'another')))).toBe('auth/user-not-found');
});

it('slows down who guesses', async () => {
  vi.useFakeTimers();
  await backend.newPlayer().auth.signUp('mara@example.org', 'secret');
  for (let i = 0; i < 10; i++) await refused(auth.signIn(byPassword('mara@example.org', 'wrong!')));
  expect(await refused(auth.signIn(byPassword('mara@example.org', 'secret')))).toBe('auth/too-many-requests');
  await vi.advanceTimersByTimeAsync(10 * 60_000);
  expect(await refused(auth.signIn(byPassword('mara@example.org', 'secret')))).toBe('done');
});

it('ends other sessions with the old password, and leaves nothing of a deleted player', async () => {
  const { uid } = await auth.signUp('mara@example.org', 'secret');
  const phone = backend.newPlayer();
  await phone.auth.signIn(byPassword('mara@example.org', 'secret'));
  await auth.updatePassword('another');
  await backend.quiet();
  expect(phone.auth.user()).toBeNull();

  const { documents } = backend.player;
  await documents.set(['sync', uid, 'vars_s', 'stt_lang'], { v: 'EN' });
  await documents.set(['journ', 'kst', 'purr', `100_${uid}`], { prog: 100 });
  await auth.deleteAccount();
  expect(backend.read(`sync/${uid}/vars_s/stt_lang`)).toBeNull();
  expect(backend.read(`journ/kst/purr/100_${uid}`)).toBeNull();
});
