import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const contestRoutes: Routes = [
  {
    path: 'quest_challenges',
    loadComponent: () => import('./challenges/challenges-page').then(m => m.ChallengesPage),
  },
  { path: 'quest_challenge', loadComponent: () => import('./challenges/challenge-page').then(m => m.ChallengePage) },
  notHere('contest', 'Contest'),
  notHere('submission', 'Submission'),
  notHere('contribution', 'Contribution'),
  notHere('guidelines', 'Guidelines'),
  notHere('applets/contests', 'Contests'),
];
