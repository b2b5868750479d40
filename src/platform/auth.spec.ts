/** Signing in, and what is refused with which code, on both backends. */
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { testBackend } from '../testing/backend';
import { HostedAccounts } from '../testing/hosted/accounts';
import { Auth, byPassword, Credential, inWindow } from './auth';

/**
 * All hosted players in these tests come from this one fixture, which is opened once before the
 * first test and closed after the last.
 */
const hosted = new HostedAccounts();
beforeAll(() => hosted.open());
afterAll(() => hosted.close());

/**
 * Gives the code of a refusal, or "done" when nothing was refused, so that a call that wrongly
 * succeeds shows up as a plain mismatch.
 */
const refused = async (work: Promise<unknown>) =>
  work.then(
    () => 'done',
    error => error.code,
  );

// Opening takes two steps: the outer call sets the scene for one test, the function it returns
// makes a player in it. Two players of the same test therefore know the same accounts, like two
// phones of one person.
describe.each<[string, () => () => Auth]>([
  [
    'embedded',
    () => {
      // Made once for each test and outside the inner function; a backend for each player would
      // leave the second one without the first one's account.
      const backend = testBackend();
      return () => backend.newPlayer().auth;
    },
  ],
  ['hosted', () => () => hosted.newPlayer()],
])('%s', (_, open) => {
  it('gives an anonymous player an address and a password, and knows them elsewhere', async () => {
    const newPlayer = open();
    const auth = newPlayer();
    expect(await auth.ready()).toBeNull();
    expect(await auth.idToken()).toBeNull();
    const { uid, isAnonymous } = await auth.signInAnonymously();
    expect(isAnonymous).toBe(true);
    expect(await auth.idToken()).toBeTruthy();

    // Linking keeps the uid, so what belongs to the anonymous player stays with the account. The
    // address comes back in small letters, and the sign-in below uses it that way.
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

    const phone = newPlayer();
    expect((await phone.signIn(byPassword('mara@example.org', 'secret'))).uid).toBe(uid);
    // The name is changed on the second device; the first one reads it with reload(), which both
    // returns the account and puts it into user().
    await phone.updateProfile({ displayName: 'Mara' });
    expect(phone.user()?.displayName).toBe('Mara');
    expect((await auth.reload())?.displayName).toBe('Mara');
    expect(auth.user()?.displayName).toBe('Mara');

    // Signing out ends the session of this player only; the other one stays signed in to the same
    // account.
    await phone.signOut();
    expect(phone.user()).toBeNull();
    expect(await phone.ready()).toBeNull();
    expect(auth.user()?.uid).toBe(uid);
  });

  it('says why it refuses', async () => {
    const newPlayer = open();
    const auth = newPlayer();
    // Another player takes the address, so that the one under test is still signed out when the
    // refusals begin.
    await newPlayer().signUp('taken@example.org', 'secret');
    // The calls are wrapped in functions so that each starts only when the one before has been
    // refused. The code also serves as the message, which tells the rows apart.
    const cases: [() => Promise<unknown>, string][] = [
      [() => auth.signUp('no address', 'secret'), 'auth/invalid-email'],
      [() => auth.signUp('new@example.org', 'short'), 'auth/weak-password'],
      [() => auth.signUp('taken@example.org', 'secret'), 'auth/email-already-in-use'],
      [() => auth.signIn(byPassword('nobody@example.org', 'secret')), 'auth/user-not-found'],
      [() => auth.signIn(byPassword('taken@example.org', 'wrong!')), 'auth/wrong-password'],
      [() => auth.sendPasswordReset('nobody@example.org'), 'auth/user-not-found'],
      [() => auth.sendEmailVerification(), 'auth/user-token-expired'],
    ];
    for (const [work, code] of cases) expect(await refused(work()), code).toBe(code);
    // None of the refused attempts may leave somebody signed in.
    expect(auth.user()).toBeNull();

    await auth.signUp('own@example.org', 'secret');
    expect(await refused(auth.link(byPassword('other@example.org', 'secret')))).toBe('auth/provider-already-linked');
    expect(await refused(auth.unlink('google.com'))).toBe('auth/no-such-provider');
    // Without its last way in, the account is anonymous again but still signed in. That is why the
    // next link is refused for the address being taken, and no longer for a password that is
    // already linked.
    expect(await auth.unlink('password')).toMatchObject({ isAnonymous: true, providerData: [] });
    expect(await refused(auth.link(byPassword('taken@example.org', 'secret')))).toBe('auth/email-already-in-use');
  });

  it('takes another password from who knows the old one, and forgets who leaves', async () => {
    const newPlayer = open();
    const auth = newPlayer();
    // A second account with a valid password is needed for the mismatch below: that credential is
    // right, but proves to be somebody else.
    await newPlayer().signUp('other@example.org', 'secret');
    await auth.signUp('ada@example.org', 'secret');
    expect(await refused(auth.reauthenticate(byPassword('ada@example.org', 'wrong!')))).toBe('auth/wrong-password');
    expect(await refused(auth.reauthenticate(byPassword('other@example.org', 'secret')))).toBe('auth/user-mismatch');
    await auth.reauthenticate(byPassword('ada@example.org', 'secret'));
    await auth.updatePassword('another');
    // The refused password must change nothing: "another" stays valid, as the sign-in at the end
    // depends on it being the current one when the account is deleted.
    expect(await refused(auth.updatePassword('short'))).toBe('auth/weak-password');
    expect(await refused(newPlayer().signIn(byPassword('ada@example.org', 'secret')))).toBe('auth/wrong-password');

    await auth.deleteAccount();
    expect(auth.user()).toBeNull();
    // The code tells a deleted account from a wrong password: the address itself is no longer
    // known.
    expect(await refused(auth.signIn(byPassword('ada@example.org', 'another')))).toBe('auth/user-not-found');
  });
});

it('lets players into a hosted project by Google and by Apple', async () => {
  // The tokens are plain JSON with the claims a provider would send; the same sub stands for the
  // same person each time.
  const by = (sub: string) => JSON.stringify({ sub, email: `${sub}@example.org`, email_verified: true });
  const google: Credential = { providerId: 'google.com', idToken: by('eve') };
  const apple: Credential = { providerId: 'apple.com', idToken: by('ida'), rawNonce: 'once' };
  const auth = hosted.newPlayer();
  const { uid } = await auth.signInAnonymously();
  // The Google identity now belongs to the first player's account, on which the refusals and the
  // last sign-in below rest.
  expect(await auth.link(google)).toMatchObject({ uid, isAnonymous: false });

  const phone = hosted.newPlayer();
  const { providerData } = await phone.signIn(apple);
  expect(providerData).toEqual([{ providerId: 'apple.com', email: 'ida@example.org' }]);
  // A second account can neither take over an identity that is linked elsewhere nor prove itself
  // with it. Signing in with it is allowed, and leads to the first account with its uid.
  expect(await refused(phone.link(google))).toBe('auth/credential-already-in-use');
  expect(await refused(phone.reauthenticate(google))).toBe('auth/user-mismatch');
  expect((await phone.signIn(google)).uid).toBe(uid);
  // Only a browser opens windows.
  expect(await refused(phone.signIn(inWindow('google.com')))).toBe('auth/operation-not-allowed');
});

it('says that a hosted project does not answer', async () => {
  // Nothing is expected to listen at this port, so the connection itself fails and no answer with
  // a code of its own comes back.
  const auth = hosted.newPlayer('http://127.0.0.1:1');
  const lost = { code: 'auth/network-request-failed', message: 'No connection' };
  await expect(auth.signInAnonymously()).rejects.toMatchObject(lost);
});
