import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { LocalizationService } from '../localization/localization';
import { routes } from './routes';

it('opens no story before the language is known that it is read in', async () => {
  vi.stubGlobal('fetch', async () => new Response('[]'));
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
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
