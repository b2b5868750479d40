/*
 * Maps the profile addresses to pages whose code is imported only once a route is opened. The
 * first two pages answer to a short path and to one under `applets/`; the scrapbook route sets no
 * `dock` data.
 */
import { Routes } from '@angular/router';

export const profileRoutes: Routes = [
  ...['me', 'applets/me'].map(path => ({
    path,
    loadComponent: () => import('./me/me-page').then(m => m.MePage),
    data: { dock: true },
  })),
  ...['photos', 'applets/photos'].map(path => ({
    path,
    loadComponent: () => import('./photos/photos-page').then(m => m.PhotosAppletPage),
    data: { dock: true },
  })),
  {
    path: 'applets/achievements',
    loadComponent: () => import('./rewards/achievements-page').then(m => m.AchievementsAppletPage),
    data: { dock: true },
  },
  {
    path: 'applets/scrapbook',
    loadComponent: () => import('./scrapbook/scrapbook-page').then(m => m.ScrapbookPage),
  },
];
