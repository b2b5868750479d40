/*
 * Runs the real route table through the real router, with empty answers to each fetch. One test
 * holds the language back and records what happens first; the other switches between screens and
 * reads the dock's flag after each.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { LocalizationService } from '../localization/localization';
import { DataService } from '../shell/data';
import { routes } from './routes';

it('opens no story before the language is known that it is read in', async () => {
  vi.stubGlobal('fetch', async () => new Response('[]'));
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  // Loaded beforehand, so that the 50 ms below show a wait for the language and not for the page's
  // code.
  await import('../library/feed-applet-page');
  const happened: string[] = [];
  const opened = TestBed.inject(Router)
    .navigateByUrl('/applets/feed/kst')
    .then(() => happened.push('opened'));
  await new Promise(resolve => setTimeout(resolve, 50));
  happened.push('language known');
  await TestBed.inject(LocalizationService).setLanguage('DE', false);
  await opened;
  expect(happened).toEqual(['language known', 'opened']);
  vi.unstubAllGlobals();
});

it('shows the dock on the screens that have it, whatever was open before', async () => {
  vi.stubGlobal('fetch', async () => new Response('[]'));
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  const data = TestBed.inject(DataService);
  await TestBed.inject(LocalizationService).setLanguage('EN', false);
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/language');
  expect(data.showHomescreen).toBe(true);
  // Turned off by hand: the next screen has to turn it on itself and cannot just find it left on.
  data.showHomescreen = false;
  await router.navigateByUrl('/themes');
  expect(data.showHomescreen).toBe(true);
  await router.navigateByUrl('/onboarding');
  expect(data.showHomescreen).toBe(false);
  vi.unstubAllGlobals();
});
