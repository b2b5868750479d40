/*
 * Maps the path "language" to a page loaded on demand.
 */
import { Routes } from '@angular/router';

export const localizationRoutes: Routes = [
  { path: 'language', data: { dock: true }, loadComponent: () => import('./language-page').then(m => m.LanguagePage) },
];
