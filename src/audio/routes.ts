/*
 * Gives the radio, the record shop and the audiobooks two addresses each, a short one and one
 * under `applets/`.
 */
import { Routes } from '@angular/router';

export const audioRoutes: Routes = [
  ...['radio', 'applets/radio'].map(path => ({
    path,
    // The dynamic import fetches the page's code only when a route needs it.
    loadComponent: () => import('./radio/radio-page').then(m => m.RadioPage),
    data: { dock: true },
  })),
  ...['musicstore', 'applets/musicstore'].map(path => ({
    path,
    loadComponent: () => import('./recordstore/musicstore-page').then(m => m.MusicstorePage),
    data: { dock: true },
  })),
  ...['audiobooks', 'applets/audiobooks'].map(path => ({
    path,
    loadComponent: () => import('./audiobooks/audiobooks-page').then(m => m.AudiobooksPage),
    data: { dock: true },
  })),
];
