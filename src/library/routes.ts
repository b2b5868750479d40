import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';
import { SplashPage } from './splash-page';

export const libraryRoutes: Routes = [
  { path: 'splash', component: SplashPage },
  { path: 'onboarding', loadComponent: () => import('./onboarding-page').then(m => m.OnboardingPage) },
  notHere('feed', 'Feed'),
  notHere('path', 'Path'),
  notHere('post', 'Post'),
  notHere('coop', 'Play together'),
  notHere('coop/:first', 'Play together'),
  notHere('coop/:first/:second', 'Play together'),
  { path: 'applets/feed', pathMatch: 'full', redirectTo: 'applets/feed/shb' },
  {
    path: 'applets/feed/:feedId',
    data: { dock: true },
    loadComponent: () => import('./feed-applet-page').then(m => m.FeedAppletPage),
  },
  notHere('applets/history', 'History'),
  notHere('applets/spinoffs', 'Stories'),
  notHere('applets/stories', 'Stories'),
  notHere('applets/spinoff', 'Story'),
  ...['applets/spinoff/:id', 'applets/spinoff/:id/:episodeId'].map(path => ({
    path,
    data: { dock: true },
    loadComponent: () => import('./story-page').then(m => m.SpinoffAppletPage),
  })),
  {
    path: 'applets/episodes/:id',
    redirectTo: ({ params }) => `/applets/spinoffs?details=${encodeURIComponent(params['id'])}`,
  },
  { path: 'applets/episodes', redirectTo: 'applets/spinoffs' },
];
