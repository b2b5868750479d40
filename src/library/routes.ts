/*
 * Maps the addresses of the library to its screens. The splash and onboarding screens come along
 * with this table, while the others are fetched when their address is first opened. Several older
 * or shorter addresses only redirect to the ones in use.
 */
import { Routes } from '@angular/router';
import { OnboardingPage } from './onboarding-page';
import { SplashPage } from './splash-page';

const stories = () => import('./stories/stories-page').then(m => m.SpinoffsAppletPage);
const invitation = () => import('./stories/coop-page').then(m => m.CoopPage);

/**
 * The router takes the first match. Without the full match, 'applets/feed' would also catch
 * 'applets/feed/kst', and 'applets/episodes' has to follow its variant with an id because it
 * matches as a prefix.
 */
export const libraryRoutes: Routes = [
  { path: 'splash', component: SplashPage },
  { path: 'onboarding', component: OnboardingPage },
  { path: 'feed', loadComponent: () => import('./legacy/feed-page').then(m => m.LegacyFeedPage) },
  { path: 'path', loadComponent: () => import('./legacy/path-page').then(m => m.PathPage) },
  { path: 'post', loadComponent: () => import('./legacy/post-page').then(m => m.PostDetailPage) },
  { path: 'coop', loadComponent: invitation },
  { path: 'coop/:first', loadComponent: invitation },
  { path: 'coop/:first/:second', loadComponent: invitation },
  { path: 'applets/feed', pathMatch: 'full', redirectTo: 'applets/feed/shb' },
  {
    path: 'applets/feed/:feedId',
    data: { dock: true },
    loadComponent: () => import('./feed-applet-page').then(m => m.FeedAppletPage),
  },
  {
    path: 'applets/history',
    data: { dock: true },
    loadComponent: () => import('./legacy/history-page').then(m => m.HistoryPage),
  },
  { path: 'applets/spinoffs', data: { dock: true }, loadComponent: stories },
  { path: 'applets/stories', data: { dock: true }, loadComponent: stories },
  { path: 'applets/spinoff', pathMatch: 'full', redirectTo: 'applets/spinoffs' },
  ...['applets/spinoff/:id', 'applets/spinoff/:id/:episodeId'].map(path => ({
    path,
    data: { dock: true },
    loadComponent: () => import('./story-page').then(m => m.SpinoffAppletPage),
  })),
  {
    path: 'applets/episodes/:id',
    // The id moves from the path into the query; encoding keeps 'a&b' in one piece, as 'a%26b'.
    redirectTo: ({ params }) => `/applets/spinoffs?details=${encodeURIComponent(params['id'])}`,
  },
  { path: 'applets/episodes', redirectTo: 'applets/spinoffs' },
];
