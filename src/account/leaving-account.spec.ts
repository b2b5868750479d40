import { TestBed } from '@angular/core/testing';
import { AlertCard, MolertsService } from '../alerts/molerts';
import { Restarting } from '../engine/app-restart';
import { Ask } from '../kit/ask';
import { Auth, AuthError } from '../platform/auth';
import { DocumentError, Documents } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { Ledger } from '../shell/variables/ledger';
import { testBackend } from '../testing/backend';
import { SyncCard } from './sync/sync-card';
import { VariableSync } from './sync/variable-sync';
import { UserService } from './user';

/** Agrees to everything. */
function setUp() {
  const backend = testBackend();
  const said: string[] = [];
  const reload = vi.fn();
  // Opening a sync card adds one and closing it takes one away, so 0 means that no card was left
  // open.
  let cards = 0;
  const show = async ({ title, buttons }: AlertCard) => {
    said.push(title);
    // In the confirmations the last button is the one that agrees. Awaiting its handler lets
    // whatever it starts finish before the card counts as shown.
    await buttons!.at(-1)!.handler?.();
  };
  TestBed.configureTestingModule({
    providers: [
      ...backend.providers,
      { provide: MolertsService, useValue: { show } },
      { provide: Ask, useValue: { tell: async ({ message }: { message: string }) => void said.push(message) } },
      { provide: Restarting, useValue: { reload } },
      { provide: SyncCard, useValue: { open: async () => (cards++, { close: async () => cards-- }) } },
    ],
  });
  const stored = (key: string) => TestBed.inject(KeyValueStore).get(key);
  return {
    backend,
    said,
    reload,
    stored,
    // A function, because a plain number would be fixed at its value when setUp returned.
    cards: () => cards,
    auth: TestBed.inject(Auth),
    user: TestBed.inject(UserService),
  };
}

it('changes nothing when the account cannot be left', async () => {
  const { backend, said, reload, stored, cards, auth, user } = setUp();
  const { uid } = await auth.signUp('ada@example.org', 'lantern');
  // Waits for what the new account has set going, which may end in a reload of its own.
  await user.synchronize(uid, { push: true, silent: true });
  reload.mockClear();
  await backend.write(`sync/${uid}/vars_a/usr_name`, { v: 'Ada' });
  const refused = async () => {
    throw new AuthError('auth/network-request-failed');
  };
  // Only the next call fails; later ones reach the real method again.
  vi.spyOn(auth, 'signOut').mockImplementationOnce(refused);
  await user.logout();
  expect(said.at(-1)).toContain('Please connect to the Internet');
  await vi.waitFor(() => expect(cards()).toBe(0));
  vi.spyOn(auth, 'deleteAccount').mockImplementationOnce(refused);
  await user.deleteAccount();
  expect(said.at(-1)).toBe('Please connect to the Internet.');
  expect(backend.read(`sync/${uid}/vars_a/usr_name`)).toEqual({ v: 'Ada' });
  // Nothing stood there before the attempt, so taking the mark back means deleting it, not writing
  // an older value.
  expect(backend.read(`sync/${uid}/vars_a/deleted`)).toBeNull();
  // The flag is set to true before each attempt and put back to its former value, here null, when
  // the attempt fails.
  expect(await stored('preventCloudUser')).toBeNull();
  expect(reload).not.toHaveBeenCalled();
});

it('signs out once the account has everything, though what others have written is long on its way', async () => {
  const { said, reload, auth, user } = setUp();
  const { uid } = await auth.signUp('ada@example.org', 'lantern');
  await user.synchronize(uid, { push: true, silent: true });
  const ledger = TestBed.inject(Ledger);
  await vi.waitFor(() => expect(ledger.isOwing).toBe(false));
  reload.mockClear();
  // This promise never settles, so only the time limit in the logout can end the waiting.
  vi.spyOn(TestBed.inject(VariableSync), 'sendUnsent').mockReturnValue(new Promise(() => {}));
  const leave = async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
    const leaving = user.logout();
    // One second past the 10,000 ms that the logout grants for sending.
    await vi.advanceTimersByTimeAsync(11_000);
    await leaving;
    vi.useRealTimers();
  };
  // With something still owed, running out of time counts as a failure and the player stays signed
  // in.
  const owing = vi.spyOn(ledger, 'isOwing', 'get').mockReturnValue(true);
  await leave();
  expect(said.at(-1)).toContain('Please connect to the Internet');
  expect(reload).not.toHaveBeenCalled();
  // From here the real getter answers, which was false when the test waited for it above. The same
  // delay is now passed over and the logout goes through.
  owing.mockRestore();
  await leave();
  expect(reload).toHaveBeenCalled();
});

it('neither marks nor deletes an account that cannot be read', async () => {
  const { backend, said, reload, auth, user } = setUp();
  const { uid } = await auth.signUp('ada@example.org', 'lantern');
  await user.synchronize(uid, { push: true, silent: true });
  reload.mockClear();
  await backend.write(`sync/${uid}/vars_a/usr_name`, { v: 'Ada' });
  // The old values are read before the first mark is written, so a failing read ends the deletion
  // with the backend untouched.
  vi.spyOn(TestBed.inject(Documents), 'get').mockRejectedValue(new DocumentError('unavailable'));
  await user.deleteAccount();
  expect(said.at(-1)).toBe('Please connect to the Internet.');
  expect(backend.read(`sync/${uid}/vars_a/usr_name`)).toEqual({ v: 'Ada' });
  expect(reload).not.toHaveBeenCalled();
});

it('deletes the account with its copy, and goes on without the account of the phone', async () => {
  const { backend, said, reload, stored, auth, user } = setUp();
  const { uid } = await auth.signUp('ada@example.org', 'lantern');
  await vi.waitFor(async () => expect(await stored('sync_player')).toEqual({ uid }));
  await backend.write(`sync/${uid}/vars_a/usr_name`, { v: 'Ada' });
  await user.deleteAccount();
  expect(await stored('sync_player')).toBeNull();
  // Three confirmations share one title. The fourth card has a single button, which restarts the
  // app, so the reload comes without waiting for the timer.
  expect(said).toEqual(['Delete account', 'Delete account', 'Delete account', 'Account deleted.']);
  expect(backend.read(`sync/${uid}/vars_a/usr_name`)).toBeNull();
  expect(await stored('preventCloudUser')).toBe(true);
  expect(reload).toHaveBeenCalled();
});
