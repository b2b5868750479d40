import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const audioRoutes: Routes = [
  ...['radio', 'applets/radio'].map(path => ({
    path,
    loadComponent: () => import('./radio/radio-page').then(m => m.RadioPage),
    data: { dock: true },
  })),
  notHere('musicstore', 'Record shop'),
  notHere('applets/musicstore', 'Record shop'),
  ...['audiobooks', 'applets/audiobooks'].map(path => ({
    path,
    loadComponent: () => import('./audiobooks/audiobooks-page').then(m => m.AudiobooksPage),
    data: { dock: true },
  })),
];
