/*
 * Maps the paths of the account area to pages that are fetched by dynamic import when a route is
 * first opened, which keeps their code out of the initial bundle. Settings, support and account
 * are each reached by two paths, plain and under applets/, and share one loader for both.
 */
import { Routes } from '@angular/router';

const settings = () => import('./settings/settings-page').then(m => m.SettingsPage);

const support = () => import('./support/support-page').then(m => m.SupportPage);

const account = () => import('./pages/account-page').then(m => m.AccountPage);

/**
 * The dock flag has to be repeated on both paths of a page, since sibling routes inherit nothing
 * from each other. The signup and signin routes carry none.
 */
export const accountRoutes: Routes = [
  { path: 'settings', data: { dock: true }, loadComponent: settings },
  { path: 'applets/settings', data: { dock: true }, loadComponent: settings },
  {
    path: 'language',
    data: { dock: true },
    loadComponent: () => import('./settings/language-page').then(m => m.LanguagePage),
  },
  { path: 'signup', loadComponent: () => import('./pages/signup-page').then(m => m.SignupPage) },
  { path: 'signin', loadComponent: () => import('./pages/signin-page').then(m => m.SigninPage) },
  { path: 'support', data: { dock: true }, loadComponent: support },
  { path: 'applets/support', data: { dock: true }, loadComponent: support },
  { path: 'support-inbox', pathMatch: 'full', redirectTo: 'support' },
  { path: 'account', data: { dock: true }, loadComponent: account },
  { path: 'applets/account', data: { dock: true }, loadComponent: account },
];
