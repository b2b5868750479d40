/** Stands for screens that are still to be built. */
import { Route, Routes } from '@angular/router';

export function notHere(path: string, screen: string): Route {
  return {
    path,
    data: { screen, dock: true },
    loadComponent: () => import('./not-here-page').then(m => m.NotHerePage),
  };
}

/** Whether the screen at the address is built. */
export function isHere(address: string, routes: Routes): boolean {
  const segments = address.split('/').filter(Boolean);
  const route = routes.find(({ path = '' }) => {
    const pattern = path.split('/');
    return (
      pattern.length === segments.length && pattern.every((name, i) => name.startsWith(':') || name === segments[i])
    );
  });
  return !route?.data?.['screen'];
}
