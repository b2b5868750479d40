/*
 * Maps the paths of the home pages to components that are imported on demand, some of them with a
 * dock flag in the route data for whoever reads it.
 */
import { Routes } from '@angular/router';

export const homeRoutes: Routes = [
  {
    path: 'applets',
    data: { dock: true },
    loadComponent: () => import('./homescreen-page').then(m => m.HomescreenPage),
  },
  { path: 'theme', data: { dock: true }, loadComponent: () => import('./theme-page').then(m => m.ThemePage) },
  { path: 'themes', data: { dock: true }, loadComponent: () => import('./themes-page').then(m => m.ThemesPage) },
  {
    path: 'applets/themes',
    data: { dock: true },
    // The same page as under "themes", so a change to its route data has to be made in both
    // entries.
    loadComponent: () => import('./themes-page').then(m => m.ThemesPage),
  },
  { path: 'assets', loadComponent: () => import('./assets-page').then(m => m.AssetsPage) },
  { path: 'wallpapers', loadComponent: () => import('./blank-pages').then(m => m.WallpapersPage) },
  { path: 'schemes', loadComponent: () => import('./blank-pages').then(m => m.SchemesPage) },
  { path: 'gender', loadComponent: () => import('./blank-pages').then(m => m.GenderPage) },
];
