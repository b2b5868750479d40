/*
 * Maps applet paths to pages that are fetched by dynamic import when their route is first opened;
 * the library answers to two paths through one shared definition.
 */
import { Routes } from '@angular/router';

const library = {
  loadComponent: () => import('./library/library-page').then(m => m.LibraryPage),
  data: { dock: true },
};

export const appletRoutes: Routes = [
  { path: 'library', ...library },
  { path: 'applets/library', ...library },
  { path: 'applets/podcast', loadComponent: () => import('./podcast/podcast-page').then(m => m.PodcastPage) },
  {
    path: 'applets/weather',
    loadComponent: () => import('./weather/weather-page').then(m => m.WeatherPage),
    data: { dock: true },
  },
];
