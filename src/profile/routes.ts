import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const profileRoutes: Routes = [
  ...['me', 'applets/me'].map(path => ({
    path,
    loadComponent: () => import('./me/me-page').then(m => m.MePage),
    data: { dock: true },
  })),
  notHere('photos', 'Photos'),
  notHere('applets/photos', 'Photos'),
  notHere('applets/achievements', 'Achievements'),
  {
    path: 'applets/scrapbook',
    loadComponent: () => import('./scrapbook/scrapbook-page').then(m => m.ScrapbookPage),
  },
];
