import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';

export const profileRoutes: Routes = [
  notHere('me', 'Me'),
  notHere('applets/me', 'Me'),
  notHere('photos', 'Photos'),
  notHere('applets/photos', 'Photos'),
  notHere('applets/achievements', 'Achievements'),
  notHere('applets/scrapbook', 'Scrapbook'),
];
