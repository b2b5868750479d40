import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';
import { HomescreenPage } from './homescreen-page';

export const homeRoutes: Routes = [
  { path: 'applets', component: HomescreenPage },
  notHere('theme', 'Theme'),
  notHere('themes', 'Themes'),
  notHere('applets/themes', 'Themes'),
  notHere('assets', 'Pictures'),
  { path: 'wallpapers', loadComponent: () => import('./blank-pages').then(m => m.WallpapersPage) },
  { path: 'schemes', loadComponent: () => import('./blank-pages').then(m => m.SchemesPage) },
  { path: 'gender', loadComponent: () => import('./blank-pages').then(m => m.GenderPage) },
];
