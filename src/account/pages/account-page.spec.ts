/*
 * Opens the account page on a test backend and works it as a player would, by typing, tapping and
 * submitting, then compares what is said, offered or passed on to UserService. Signing up and in
 * with a password are replaced by spies there, so the form is tested without making accounts.
 * Where a test needs a signed-in player, it signs up directly at the backend's auth, past the
 * form, and lets the page follow.
 */
import { TestBed } from '@angular/core/testing';
import { AlertCard, MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { EventsService } from '../../platform/events';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { UserService } from '../user';
import { AccountPage } from './account-page';

/**
 * Everything is replaced before the page is created, as the page may read it while it is being
 * built; openScreen therefore comes last.
 */
async function open({ knowsProviders = false } = {}) {
  const backend = testBackend();
  Object.assign(backend.player.auth, { knowsProviders });
  const said: string[] = [];
  const alerts: { title: string; buttons: readonly { text: string }[] }[] = [];
  // Only records the card and presses nothing, so a test can look at the buttons on offer.
  const show = async ({ title, buttons = [] }: AlertCard) => void alerts.push({ title, buttons });
  TestBed.configureTestingModule({
    providers: [
      ...backend.providers,
      { provide: MolertsService, useValue: { show } },
      { provide: Ask, useValue: { tell: async ({ message }: { message: string }) => void said.push(message) } },
    ],
  });
  const user = TestBed.inject(UserService);
  // Keeps a sign-up at the backend from setting off a real synchronization.
  vi.spyOn(user, 'synchronize').mockResolvedValue();
  const signUp = vi.spyOn(user, 'signUpWithPassword').mockResolvedValue();
  const signIn = vi.spyOn(user, 'signInWithPassword').mockResolvedValue();
  return { backend, user, said, alerts, signUp, signIn, screen: await openScreen(AccountPage) };
}

it('refuses what cannot be right before anybody is asked', async () => {
  const { screen, said, signUp } = await open();
  await screen.tap('Sign Up');
  const submit = async (email: string, password: string, repeated = password) => {
    await screen.enter('Email', email);
    await screen.enter('Password', password);
    await screen.enter('Repeat password', repeated);
    // Sent straight to the form, which passes over the browser's own validation, so the refusals
    // come from the page.
    screen.element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await screen.settle();
    // Empties the list while reading it, so each call returns only its own messages, and '' when
    // nothing was said.
    return said.splice(0).join();
  };
  expect(await submit('', 'secret')).toBe('Please enter a email address.');
  expect(await submit('ada@example', 'secret')).toBe('Please enter a valid email address.');
  expect(await submit('ada@example.org', '')).toBe('Please enter a password.');
  // Five characters are refused here, while 'secret' with six is accepted below.
  expect(await submit('ada@example.org', 'short')).toBe('Password too short.');
  expect(await submit('ada@example.org', 'x'.repeat(21))).toBe('Password too long.');
  expect(await submit('ada@example.org', 'two words')).toBe('Please enter a valid password.');
  expect(await submit('ada@example.org', 'secret', 'other')).toBe("Passwords don't match.");
  expect(signUp).not.toHaveBeenCalled();
  expect(await submit(' ada @example.org', 'secret')).toBe('');
  expect(signUp).toHaveBeenCalledExactlyOnceWith('ada@example.org', 'secret');
});

// Runs once for each value, and checks the offer both before and after signing in.
it.each([true, false])('offers Google and Apple where the backend knows them: %s', async knowsProviders => {
  const { backend, screen, user } = await open({ knowsProviders });
  const offered = () => ['Google', 'Apple'].map(name => screen.text().includes(name));
  expect(offered()).toEqual([knowsProviders, knowsProviders]);
  await backend.player.auth.signUp('ada@example.org', 'secret');
  // UserService learns of the sign-up a little later, so the page is looked at only once it has.
  await vi.waitFor(() => expect(user.authenticated).toBe(true));
  await screen.settle();
  expect(offered()).toEqual([knowsProviders, knowsProviders]);
});

it('takes two quick taps for one', async () => {
  const { screen, signIn } = await open();
  // Never settles, so the first sign-in is still under way when the second submit arrives.
  signIn.mockReturnValue(new Promise(() => {}));
  await screen.enter('Email', 'ada@example.org');
  await screen.enter('Password', 'secret');
  for (let taps = 0; taps < 2; taps++) {
    screen.element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await screen.settle();
  }
  expect(signIn).toHaveBeenCalledTimes(1);
});

it('keeps what was typed through each change of its form', async () => {
  const { screen } = await open();
  await screen.enter('Email', 'ada@example.org');
  await screen.enter('Password', 'secret');
  await screen.tap('Forgot password?');
  // Asking for a new password leaves only the address field, so the password has to be remembered
  // outside its input.
  expect(screen.all('input')).toHaveLength(1);
  TestBed.inject(EventsService).publish('suggestSignUp');
  await screen.settle();
  // The sign-up form has three fields. Address and password come back as typed, and the repetition
  // starts empty because it was never filled in.
  expect(screen.all<HTMLInputElement>('input').map(({ value }) => value)).toEqual(['ada@example.org', 'secret', '']);
});

it('offers what can be done with each way to sign in', async () => {
  const { screen, backend, alerts } = await open();
  await backend.player.auth.signUp('ada@example.org', 'secret');
  await screen.settle();
  expect(screen.text()).toContain('Login with email & password is set up.');
  expect(screen.text()).toContain('Resend verification email');
  // The first row stands for the email sign-in, and tapping it opens the card with its choices.
  screen.all('.row')[0].click();
  await screen.settle();
  // The only way in stays.
  expect(alerts.at(-1)).toMatchObject({
    title: 'ada@example.org',
    buttons: [{ text: 'Cancel' }, { text: 'Change password' }],
  });
});
