/*
 * Maps each alert path to one shared outer page and to the card that belongs in it. The outer page
 * is the route's component; the card's class arrives beside it as resolved route data. Both are
 * imported only when a route needs them.
 */
import { Type } from '@angular/core';
import { Route, Routes } from '@angular/router';

const loadComponent = () => import('./alert-card-page').then(m => m.AlertCardPage);

/**
 * The router calls `card` as a resolver and waits for its promise before it shows the route. What
 * it yields under `card` is the component class, not an instance. The path is left for the caller
 * to add.
 */
function shows(card: () => Promise<Type<unknown>>): Omit<Route, 'path'> {
  return { loadComponent, resolve: { card }, data: { dock: true } };
}

export const alertRoutes: Routes = [
  { path: 'alerts', ...shows(() => import('./alerts-page').then(m => m.AlertsPage)) },
  { path: 'toasts', ...shows(() => import('./toasts-page').then(m => m.ToastsPage)) },
  { path: 'molert_episode', ...shows(() => import('./episode-page').then(m => m.EpisodePage)) },
  { path: 'molert_feed', ...shows(() => import('./unfinished-chapter-card').then(m => m.FeedPage)) },
  { path: 'wait', ...shows(() => import('./wait-page').then(m => m.WaitPage)) },
  { path: 'authentication', ...shows(() => import('./authentication-page').then(m => m.AuthenticationPage)) },
  { path: 'sync', ...shows(() => import('./sync-page').then(m => m.SyncPage)) },
  { path: 'music', ...shows(() => import('./music-page').then(m => m.MusicPage)) },
  { path: 'achievement', ...shows(() => import('./achievement-page').then(m => m.AchievementPage)) },
];
