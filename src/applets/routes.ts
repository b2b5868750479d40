import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const appletRoutes: Routes = [
  notHere('library', 'Library'),
  notHere('applets/library', 'Library'),
  notHere('applets/podcast', 'Podcast'),
  notHere('applets/weather', 'Weather'),
];
