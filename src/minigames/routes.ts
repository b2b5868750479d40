/*
 * Maps the addresses of the minigames to their pages, whose code is fetched by a dynamic import
 * when a route is first opened. Menus live under "applets" and carry the dock flag in their route
 * data; the game pages do not. Where a game needs a level in its address, the address without one
 * leads back to the menu.
 */
import { Routes } from '@angular/router';

export const minigameRoutes: Routes = [
  {
    path: 'applets/signal-flow',
    data: { dock: true },
    loadComponent: () => import('./signal-flow/menu-page').then(m => m.SignalFlowMenuPage),
  },
  { path: 'signal-flow/game', pathMatch: 'full', redirectTo: '/applets/signal-flow' },
  {
    path: 'signal-flow/game/:levelId',
    // The redirect before this route must match the full path. By prefix it would also catch
    // "signal-flow/game/7", and the game could not be reached.
    loadComponent: () => import('./signal-flow/game-page').then(m => m.SignalFlowGamePage),
  },
  {
    path: 'applets/hidden-object',
    data: { dock: true },
    loadComponent: () => import('./hidden-object/menu-page').then(m => m.HiddenObjectMenuPage),
  },
  {
    path: 'hidden-object/game',
    // This game takes no level from the address, so it needs no redirect.
    loadComponent: () => import('./hidden-object/game-page').then(m => m.HiddenObjectGamePage),
  },
  {
    path: 'applets/merge',
    data: { dock: true },
    loadComponent: () => import('./merge/menu-page').then(m => m.MergeMenuPage),
  },
  { path: 'merge/game', loadComponent: () => import('./merge/game-page').then(m => m.MergeGamePage) },
  {
    path: 'applets/decrypt',
    data: { dock: true },
    loadComponent: () => import('./decrypt/menu-page').then(m => m.DecryptMenuPage),
  },
  { path: 'decrypt/game', pathMatch: 'full', redirectTo: '/applets/decrypt' },
  { path: 'decrypt/game/:levelId', loadComponent: () => import('./decrypt/game-page').then(m => m.DecryptGamePage) },
  {
    path: 'applets/halloweek',
    data: { dock: true },
    loadComponent: () => import('./halloweek/menu-page').then(m => m.HalloweekMenuPage),
  },
  { path: 'halloweek/game', loadComponent: () => import('./halloweek/game-page').then(m => m.HalloweekGamePage) },
  {
    path: 'applets/radio-schedule',
    data: { dock: true },
    loadComponent: () => import('./radio-schedule/menu-page').then(m => m.RadioScheduleMenuPage),
  },
  { path: 'radio-schedule/game', pathMatch: 'full', redirectTo: '/applets/radio-schedule' },
  {
    path: 'radio-schedule/game/:levelId',
    loadComponent: () => import('./radio-schedule/game-page').then(m => m.RadioScheduleGamePage),
  },
];
