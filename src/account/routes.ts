import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

const settings = () => import('../devtools/card-gallery-page').then(m => m.SettingsPlaceholderPage);

export const accountRoutes: Routes = [
  { path: 'settings', data: { dock: true }, loadComponent: settings },
  { path: 'applets/settings', data: { dock: true }, loadComponent: settings },
  notHere('signup', 'Sign up'),
  notHere('signin', 'Sign in'),
  notHere('support', 'Support'),
  notHere('applets/support', 'Support'),
  { path: 'support-inbox', pathMatch: 'full', redirectTo: 'support' },
  notHere('account', 'Account'),
  notHere('applets/account', 'Account'),
];
