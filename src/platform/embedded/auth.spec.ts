/** What the embedded backend watches over by itself. `../auth.spec.ts` holds what both backends do. */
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

it('tells of a changed account on all phones of its player', async () => {
  await auth.signUp('mara@example.org', 'secret');
  const phone = backend.newPlayer().auth;
  await phone.signIn(byPassword('mara@example.org', 'secret'));
  // The name is changed on the second phone, and `auth` is the first one, which has to hear of it
  // without asking.
  await phone.updateProfile({ displayName: 'Mara' });
  await backend.quiet();
  expect(auth.user()?.displayName).toBe('Mara');
});

it('asks for the password again before what cannot be undone', async () => {
  vi.useFakeTimers();
  await auth.signUp('mara@example.org', 'secret');
  // Six minutes after signing in, the session is too old for deleting the account or changing the
  // password.
  await vi.advanceTimersByTimeAsync(6 * 60_000);
  expect(await refused(auth.deleteAccount())).toBe('auth/requires-recent-login');
  expect(await refused(auth.updatePassword('another'))).toBe('auth/requires-recent-login');
  expect(await refused(auth.reauthenticate(byPassword('mara@example.org', 'wrong!')))).toBe('auth/wrong-password');

  // The right password makes the session fresh again, and the new password set after it doesn't
  // undo that: the account can be deleted at once.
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
  // Ten wrong guesses block even the right password, or else a guesser would still learn which one
  // it is.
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
  // The other phone is signed out without doing anything itself, while the one that changed the
  // password goes on writing below.
  expect(phone.auth.user()).toBeNull();

  const { documents } = backend.player;
  await documents.set(['sync', uid, 'vars_s', 'stt_lang'], { v: 'EN' });
  // This document lies outside `sync/{uid}` and carries the uid only at the end of its name, yet
  // has to go with the account.
  await documents.set(['journ', 'kst', 'purr', `100_${uid}`], { prog: 100 });
  await auth.deleteAccount();
  expect(backend.read(`sync/${uid}/vars_s/stt_lang`)).toBeNull();
  expect(backend.read(`journ/kst/purr/100_${uid}`)).toBeNull();
});
