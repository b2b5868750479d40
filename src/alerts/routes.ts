import { Routes } from '@angular/router';

export const alertRoutes: Routes = [
  { path: 'alerts', loadComponent: () => import('./alerts-page').then(m => m.AlertsPage) },
  { path: 'toasts', loadComponent: () => import('./toasts-page').then(m => m.ToastsPage) },
  { path: 'molert_episode', loadComponent: () => import('./episode-page').then(m => m.EpisodePage) },
  { path: 'molert_feed', loadComponent: () => import('./feed-page').then(m => m.FeedPage) },
  { path: 'wait', loadComponent: () => import('./wait-page').then(m => m.WaitPage) },
  { path: 'authentication', loadComponent: () => import('./authentication-page').then(m => m.AuthenticationPage) },
  { path: 'sync', loadComponent: () => import('./sync-page').then(m => m.SyncPage) },
  { path: 'music', loadComponent: () => import('./music-page').then(m => m.MusicPage) },
  { path: 'achievement', loadComponent: () => import('./achievement-page').then(m => m.AchievementPage) },
];
