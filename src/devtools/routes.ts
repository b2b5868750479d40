/*
 * Lists the pages for makers, each loaded only when its path is opened. The short paths for single
 * games lead to the page of levels, with the game given in the query, where that page looks for
 * it.
 */
import { Routes } from '@angular/router';

export const devtoolRoutes: Routes = [
  {
    path: 'simulation',
    loadComponent: () => import('./simulator/simulation-page').then(m => m.SimulationPage),
  },
  { path: 'scenelist', loadComponent: () => import('./scenelist/scenelist-page').then(m => m.SceneListPage) },
  { path: 'quest_export', loadComponent: () => import('./export/export-page').then(m => m.ExportPage) },
  { path: 'mockup', loadComponent: () => import('./mockup/mockup-page').then(m => m.MockupPage) },
  {
    path: 'minigame-levels',
    loadComponent: () => import('./levels/levels-page').then(m => m.MinigameLevelsPage),
  },
  { path: 'flicker', redirectTo: '/minigame-levels?game=flicker' },
  { path: 'lockon', redirectTo: '/minigame-levels?game=lockon' },
];
