/*
 * Loads the page's code only when the route is opened.
 */
import { Routes } from '@angular/router';

export const socialsRoutes: Routes = [
  {
    path: 'applets/socials',
    data: { dock: true },
    loadComponent: () => import('./page/socials-page').then(m => m.SocialsPage),
  },
];
