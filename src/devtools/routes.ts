import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const devtoolRoutes: Routes = [
  {
    path: 'simulation',
    loadComponent: () => import('./simulator/simulation-page').then(m => m.SimulationPage),
  },
  { path: 'scenelist', loadComponent: () => import('./scenelist/scenelist-page').then(m => m.SceneListPage) },
  { path: 'quest_export', loadComponent: () => import('./export/export-page').then(m => m.ExportPage) },
  notHere('mockup', 'Mock-up'),
  {
    path: 'minigame-levels',
    loadComponent: () => import('./levels/levels-page').then(m => m.MinigameLevelsPage),
  },
  { path: 'flicker', redirectTo: '/minigame-levels?game=flicker' },
  { path: 'lockon', redirectTo: '/minigame-levels?game=lockon' },
];
