import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const devtoolRoutes: Routes = [
  notHere('simulation', 'Simulation'),
  notHere('scenelist', 'Scenes'),
  notHere('quest_export', 'Export'),
  notHere('mockup', 'Mock-up'),
  {
    path: 'minigame-levels',
    loadComponent: () => import('./levels/levels-page').then(m => m.MinigameLevelsPage),
  },
  { path: 'flicker', redirectTo: '/minigame-levels?game=flicker' },
  { path: 'lockon', redirectTo: '/minigame-levels?game=lockon' },
];
