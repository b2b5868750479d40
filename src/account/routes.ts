import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';

export const accountRoutes: Routes = [
  notHere('settings', 'Settings'),
  notHere('applets/settings', 'Settings'),
  notHere('signup', 'Sign up'),
  notHere('signin', 'Sign in'),
  notHere('support', 'Support'),
  notHere('applets/support', 'Support'),
  { path: 'support-inbox', pathMatch: 'full', redirectTo: 'support' },
  notHere('account', 'Account'),
  notHere('applets/account', 'Account'),
];
