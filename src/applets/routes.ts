import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const appletRoutes: Routes = [
  notHere('library', 'Library'),
  notHere('applets/library', 'Library'),
  { path: 'applets/podcast', loadComponent: () => import('./podcast/podcast-page').then(m => m.PodcastPage) },
  {
    path: 'applets/weather',
    loadComponent: () => import('./weather/weather-page').then(m => m.WeatherPage),
    data: { dock: true },
  },
];
