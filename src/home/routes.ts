import { Routes } from '@angular/router';
import { HomescreenPage } from './homescreen-page';

export const homeRoutes: Routes = [
  { path: 'applets', component: HomescreenPage },
  { path: 'theme', loadComponent: () => import('./theme-page').then(m => m.ThemePage) },
  { path: 'themes', loadComponent: () => import('./themes-page').then(m => m.ThemesPage) },
  { path: 'applets/themes', loadComponent: () => import('./themes-page').then(m => m.ThemesPage) },
  { path: 'assets', loadComponent: () => import('./assets-page').then(m => m.AssetsPage) },
  { path: 'wallpapers', loadComponent: () => import('./blank-pages').then(m => m.WallpapersPage) },
  { path: 'schemes', loadComponent: () => import('./blank-pages').then(m => m.SchemesPage) },
  { path: 'gender', loadComponent: () => import('./blank-pages').then(m => m.GenderPage) },
];
