import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';

export const alertRoutes: Routes = [
  notHere('alerts', 'Alert'),
  notHere('toasts', 'Toast'),
  notHere('molert_episode', 'Episode unlocked'),
  notHere('molert_feed', 'Feed options'),
  notHere('wait', 'Wait'),
  notHere('authentication', 'Sign in'),
  notHere('sync', 'Sync'),
  notHere('music', 'Music'),
  notHere('achievement', 'Achievement'),
];
