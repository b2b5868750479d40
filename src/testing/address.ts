/**
 * Brings the player to an address, before a screen opens or while it is open. The screen reads of it what it asks the
 * router for:
 *
 *     await goTo({ projectId: 'fog' });
 *     const screen = await openScreen(CoversPage);
 */
import { inject, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params, Router } from '@angular/router';

/** `path` holds what stands in the path of the address, such as the story's id. */
export async function goTo(query: Params, path: Readonly<Record<string, string>> = {}): Promise<void> {
  const router = TestBed.inject(Router);
  const names = Object.keys(path);
  if (names.length) router.resetConfig([{ path: names.map(name => `:${name}`).join('/'), children: [] }]);
  await router.navigate(Object.values(path), { queryParams: query });
}

/** A test has no outlets: its screen stands where the player is. */
export const WHERE_THE_PLAYER_IS: Provider = {
  provide: ActivatedRoute,
  useFactory: () => {
    let route = inject(Router).routerState.root;
    while (route.firstChild) route = route.firstChild;
    return route;
  },
};
