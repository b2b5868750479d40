/*
 * Maps the paths of the contest area to their pages. Each page sits behind a dynamic import, so
 * its code is fetched when its route is opened and not together with this table.
 */
import { Routes } from '@angular/router';

export const contestRoutes: Routes = [
  {
    path: 'quest_challenges',
    loadComponent: () => import('./challenges/challenges-page').then(m => m.ChallengesPage),
  },
  { path: 'quest_challenge', loadComponent: () => import('./challenges/challenge-page').then(m => m.ChallengePage) },
  { path: 'contest', loadComponent: () => import('./contest/contest-page').then(m => m.ContestPage) },
  { path: 'submission', loadComponent: () => import('./submission/submission-page').then(m => m.SubmissionPage) },
  { path: 'contribution', loadComponent: () => import('./entry/contribution-page').then(m => m.ContributionPage) },
  { path: 'guidelines', loadComponent: () => import('./guidelines/guidelines-page').then(m => m.GuidelinesPage) },
  {
    path: 'applets/contests',
    // ContestsPage registers its use under this same path, so the two strings have to change
    // together.
    loadComponent: () => import('./showcase/contests-page').then(m => m.ContestsPage),
    data: { dock: true },
  },
];
