import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const minigameRoutes: Routes = [
  {
    path: 'applets/signal-flow',
    data: { dock: true },
    loadComponent: () => import('./signal-flow/menu-page').then(m => m.SignalFlowMenuPage),
  },
  { path: 'signal-flow/game', pathMatch: 'full', redirectTo: '/applets/signal-flow' },
  {
    path: 'signal-flow/game/:levelId',
    loadComponent: () => import('./signal-flow/game-page').then(m => m.SignalFlowGamePage),
  },
  notHere('applets/hidden-object', 'Hidden objects'),
  notHere('hidden-object/game', 'Hidden objects'),
  notHere('applets/merge', 'Detective board'),
  notHere('merge/game', 'Detective board'),
  notHere('applets/decrypt', 'Decrypt'),
  { path: 'decrypt/game', pathMatch: 'full', redirectTo: '/applets/decrypt' },
  notHere('decrypt/game/:levelId', 'Decrypt'),
  notHere('applets/halloweek', 'Halloweek'),
  notHere('halloweek/game', 'Halloweek'),
  notHere('applets/radio-schedule', 'Radio schedule'),
  { path: 'radio-schedule/game', pathMatch: 'full', redirectTo: '/applets/radio-schedule' },
  notHere('radio-schedule/game/:levelId', 'Radio schedule'),
];
