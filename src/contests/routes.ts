import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const contestRoutes: Routes = [
  {
    path: 'quest_challenges',
    loadComponent: () => import('./challenges/challenges-page').then(m => m.ChallengesPage),
  },
  { path: 'quest_challenge', loadComponent: () => import('./challenges/challenge-page').then(m => m.ChallengePage) },
  notHere('contest', 'Contest'),
  { path: 'submission', loadComponent: () => import('./submission/submission-page').then(m => m.SubmissionPage) },
  notHere('contribution', 'Contribution'),
  notHere('guidelines', 'Guidelines'),
  {
    path: 'applets/contests',
    loadComponent: () => import('./showcase/contests-page').then(m => m.ContestsPage),
    data: { dock: true },
  },
];
