import { Routes } from '@angular/router';

export const localizationRoutes: Routes = [
  { path: 'language', loadComponent: () => import('./language-page').then(m => m.LanguagePage) },
];
