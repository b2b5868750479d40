import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

const settings = () => import('./settings/settings-page').then(m => m.SettingsPage);

const account = () => import('./pages/account-page').then(m => m.AccountPage);

export const accountRoutes: Routes = [
  { path: 'settings', data: { dock: true }, loadComponent: settings },
  { path: 'applets/settings', data: { dock: true }, loadComponent: settings },
  { path: 'signup', loadComponent: () => import('./pages/signup-page').then(m => m.SignupPage) },
  { path: 'signin', loadComponent: () => import('./pages/signin-page').then(m => m.SigninPage) },
  notHere('support', 'Support'),
  notHere('applets/support', 'Support'),
  { path: 'support-inbox', pathMatch: 'full', redirectTo: 'support' },
  { path: 'account', data: { dock: true }, loadComponent: account },
  { path: 'applets/account', data: { dock: true }, loadComponent: account },
];
