/*
 * Exercises the linking, sign-in and proof methods of UserService against an account kept in
 * memory. setUp holds the user in a signal whose list of ways in grows with link and shrinks with
 * unlink, so a test can compare what is left at the end. Tests that need a failure overwrite
 * methods on the injected Auth after setUp. What the player is told is checked by error number, by
 * text or by calls to the dialogs.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { Auth, AuthError, AuthUser, SignInMethod } from '../../platform/auth';
import { SETTINGS } from '../../platform/settings';
import { SignalService } from '../../shell/signal';
import { testBackend } from '../../testing/backend';
import { UserService } from '../user';

/** Whose account has these ways in, on a phone that knows no secret of them. */
function setUp(...providerData: SignInMethod[]) {
  // The account's address is that of the first way in, so at least one has to be passed.
  const user = signal<AuthUser>({
    uid: 'ada',
    isAnonymous: false,
    email: providerData[0].email,
    emailVerified: true,
    displayName: null,
    providerData,
  });
  const ways = () => user().providerData;
  // Puts a new user object into the signal and returns it, which link and unlink pass on as their
  // answer.
  const change = (changed: readonly SignInMethod[]) => {
    user.update(before => ({ ...before, providerData: changed }));
    return user();
  };
  const auth: Partial<Auth> = {
    user,
    ready: async () => user(),
    link: async credential => {
      const { providerId } = credential;
      // One way in per provider: a second password is refused even with another address, and this
      // refusal is what sets off the exchange of an earlier phone's account.
      if (ways().some(way => way.providerId === providerId)) throw new AuthError('auth/provider-already-linked');
      return change([...ways(), { providerId, email: 'email' in credential ? credential.email : null }]);
    },
    unlink: async provider => change(ways().filter(({ providerId }) => providerId !== provider)),
    sendEmailVerification: async () => {},
  };
  const errors: number[] = [];
  const molerts = { show: async () => {}, alert_error: async (code: number) => void errors.push(code) };
  TestBed.configureTestingModule({
    providers: [
      ...testBackend().providers,
      { provide: Auth, useValue: auth },
      { provide: MolertsService, useValue: molerts },
      { provide: SignalService, useValue: { connected: false } },
    ],
  });
  const service = TestBed.inject(UserService);
  // Stubbed to resolve at once, so the tests cover the ways in and not what follows them.
  vi.spyOn(service, 'bootUser').mockResolvedValue();
  vi.spyOn(service, 'synchronize').mockResolvedValue();
  return { service, errors, emails: () => ways().map(({ email }) => email) };
}

const earlierPhone = { providerId: 'password', email: `blm_earlier@${SETTINGS.deviceAccountDomain}` };

const google = { providerId: 'google.com', email: 'ada@example.com' };

it('takes no last way in away', async () => {
  const { service, emails } = setUp(google);
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  // Google is the one way in here, so the list has to stay as it was and the player is told once.
  await service.unlinkProvider('google.com');
  expect([emails(), tell.mock.calls.length]).toEqual([[google.email], 1]);
});

it('says to those who sign up or in without a connection that they need one', async () => {
  const { service } = setUp(google);
  const alert = vi.spyOn(TestBed.inject(MolertsService), 'alert_error');
  const refused = () => Promise.reject(new AuthError('auth/network-request-failed'));
  // The services are given this very object, so methods replaced after setUp take effect in them
  // as well.
  Object.assign(TestBed.inject(Auth), { link: refused, signIn: refused });
  await service.linkWithProvider('password', 'ada@example.org', 'lantern');
  await service.signInWithPassword('ada@example.org', 'lantern');
  const { signal_blank } = TestBed.inject(LocalizationService).texts;
  expect(alert.mock.calls).toEqual([2023, 2024].map(code => [code, null, signal_blank]));
});

it('says to those who prove who they are that their password is wrong', async () => {
  const { service } = setUp(google);
  const alert = vi.spyOn(TestBed.inject(MolertsService), 'alert_error');
  const [ask, retry] = [TestBed.inject(Ask), vi.fn()];
  vi.spyOn(ask, 'choose').mockResolvedValue('email');
  vi.spyOn(ask, 'askFields').mockResolvedValue({ email: 'ada@example.org', password: 'lattern' });
  TestBed.inject(Auth).reauthenticate = () => Promise.reject(new AuthError('auth/wrong-password'));
  // The proof fails, so retry, the action waiting for it, must not run.
  await service.proveAgain('Delete', retry);
  expect([alert.mock.lastCall, retry.mock.calls]).toEqual([[2013, null, 'Wrong password'], []]);
});

it('shows on a slow line that a tap on a way in is being answered', async () => {
  const { service } = setUp(google);
  const show = vi.spyOn(TestBed.inject(LoadingOverlay), 'show').mockResolvedValue({ dismiss: vi.fn() } as never);
  // Refuses after 150 ms with the third argument of setTimeout as the reason. The wait is long
  // enough for the overlay to come up in all three calls.
  const slowly = () => new Promise<never>((_, refuse) => setTimeout(refuse, 150, new AuthError('auth/x')));
  Object.assign(TestBed.inject(Auth), { link: slowly, signIn: slowly, sendPasswordReset: slowly });
  await service.linkWithProvider('password', 'ada@example.org', 'lantern');
  await service.signInWithPassword('ada@example.org', 'lantern');
  await service.sendPasswordResetEmail('ada@example.org');
  expect(show).toHaveBeenCalledTimes(3);
});

// In the first row the old password way is unlinked and the new one appended behind Google, hence
// the order of the addresses. In the second the phone's account is the one way in and can't be
// confirmed, so it stays and error 2001 is told.
it.each([
  ['comes', 'can still prove who they are', [earlierPhone, google], [], [google.email, 'ada@example.org']],
  ['does not come', 'have no other way in', [earlierPhone], [2001], [earlierPhone.email]],
])("a new address %s in the place of an earlier phone's account for who %s", async (_, __, ways, codes, left) => {
  const { service, errors, emails } = setUp(...ways);
  await service.linkWithProvider('password', 'ada@example.org', 'lantern');
  expect([errors, emails()]).toEqual([codes, left]);
});

it('sends who signs up with an address that has an account to sign in, and who is signed in to sign out first', async () => {
  const taken = () => Promise.reject(new AuthError('auth/email-already-in-use'));
  const { texts } = TestBed.inject(LocalizationService);
  const said = [];
  for (const way of [earlierPhone, google]) {
    // setUp configures the TestBed, which can't be done again once something has been injected
    // from it.
    TestBed.resetTestingModule();
    const { service } = setUp(way);
    const alert = vi.spyOn(TestBed.inject(MolertsService), 'alert_error');
    Object.assign(TestBed.inject(Auth), { link: taken });
    await service.signUpWithPassword('ada@example.org', 'lantern');
    await service.linkWithProvider('password', 'ada@example.org', 'lantern');
    // The last alert is the one from linkWithProvider, and its third argument is the text.
    said.push(alert.mock.lastCall![2]);
  }
  expect(said).toEqual([
    `${texts.user_emailExists} ${texts.user_emailExists_wantSignIn}`,
    texts.account_authMethodAlreadyLinkedToAnotherAccount,
  ]);
});
