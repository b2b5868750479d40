import { TestBed } from '@angular/core/testing';
import { UserService } from './user';

it.each([
  ['Failed to fetch dynamically imported module', 0],
  ['x is undefined', 1],
])('asks nobody to sign in whose connection is gone, and hides no other fault: %s', async (message, times) => {
  const unheard = vi.fn();
  process.on('unhandledRejection', unheard);
  vi.useFakeTimers();
  const user = TestBed.inject(UserService);
  user.do_promptAuthentication = vi.fn(() => Promise.reject(new TypeError(message)));
  user.promptAuthentication(false, () => {});
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  await new Promise(resolve => setTimeout(resolve));
  process.off('unhandledRejection', unheard);
  expect(user.do_promptAuthentication).toHaveBeenCalledTimes(1);
  expect(unheard).toHaveBeenCalledTimes(times);
});
