import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const contestRoutes: Routes = [
  notHere('quest_challenges', 'Challenges'),
  notHere('quest_challenge', 'Challenge'),
  notHere('contest', 'Contest'),
  notHere('submission', 'Submission'),
  notHere('contribution', 'Contribution'),
  notHere('guidelines', 'Guidelines'),
  notHere('applets/contests', 'Contests'),
];
