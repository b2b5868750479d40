import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const profileRoutes: Routes = [
  notHere('me', 'Me'),
  notHere('applets/me', 'Me'),
  notHere('photos', 'Photos'),
  notHere('applets/photos', 'Photos'),
  notHere('applets/achievements', 'Achievements'),
  notHere('applets/scrapbook', 'Scrapbook'),
];
