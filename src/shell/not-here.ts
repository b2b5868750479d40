/** Stands for screens that are still to be built. */
import { Route } from '@angular/router';

export function notHere(path: string, screen: string): Route {
  return { path, data: { screen }, loadComponent: () => import('./not-here-page').then(m => m.NotHerePage) };
}
