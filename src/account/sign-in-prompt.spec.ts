/*
 * Checks that a forced prompt waits while the router is on the account page and suggests nothing
 * there, then does suggest signing in from another page. A stub counts the suggestions, and real
 * navigation between two empty pages sets the waiting promises free.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MolertsService } from '../alerts/molerts';
import { testBackend } from '../testing/backend';
import { SignInPrompt } from './sign-in-prompt';

@Component({ template: '' })
class Page {}

it('leaves those in peace who are about to sign in, and asks others', async () => {
  const suggestSignIn = vi.fn();
  const pages = ['home', 'account'].map(path => ({ path, component: Page }));
  TestBed.configureTestingModule({
    providers: [
      ...testBackend().providers,
      provideRouter(pages),
      { provide: MolertsService, useValue: { suggestSignIn } },
    ],
  });
  const router = TestBed.inject(Router);
  const prompt = TestBed.inject(SignInPrompt);
  const staysOut = vi.fn();

  await router.navigateByUrl('/account');
  const asked = prompt.do_promptAuthentication(true, staysOut);
  // Not awaited yet, like the call above: both wait for the router to leave the account page, so
  // awaiting them here would hang the test.
  const leftFor = prompt.accountLeft().then(() => router.url);
  expect(staysOut).not.toHaveBeenCalled();
  await router.navigateByUrl('/home');
  await asked;
  expect(await leftFor).toBe('/home');
  expect(suggestSignIn).not.toHaveBeenCalled();
  expect(staysOut).toHaveBeenCalledOnce();

  await prompt.do_promptAuthentication(true, staysOut);
  expect(suggestSignIn).toHaveBeenCalledOnce();
});
