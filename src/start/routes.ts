/** Every address of the app. Each feature names its own; an address that none takes leads to the splash screen. */
import { inject } from '@angular/core';
import { Route, Routes, UrlSegment } from '@angular/router';
import { accountRoutes } from '../account/routes';
import { alertRoutes } from '../alerts/routes';
import { appletRoutes } from '../applets/routes';
import { audioRoutes } from '../audio/routes';
import { chatRoutes } from '../chat/routes';
import { communityRoutes } from '../community/routes';
import { contestRoutes } from '../contests/routes';
import { devtoolRoutes } from '../devtools/routes';
import { homeRoutes } from '../home/routes';
import { libraryRoutes } from '../library/routes';
import { LocalizationService } from '../localization/localization';
import { minigameRoutes } from '../minigames/routes';
import { FurtherServices } from '../platform/further-services';
import { isPathSegment } from '../platform/documents';
import { profileRoutes } from '../profile/routes';
import { DeepLinkService } from '../shell/deep-link';
import { socialsRoutes } from '../socials/routes';
import { studioRoutes } from '../studio/routes';

/** These come before the player's language is known, or look for it themselves. All others would begin in English. */
const LAUNCH_SCREENS = ['splash', 'onboarding'];

export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'splash' },
  ...[
    ...alertRoutes,
    ...chatRoutes,
    ...homeRoutes,
    ...libraryRoutes,
    ...accountRoutes,
    ...socialsRoutes,
    ...profileRoutes,
    ...audioRoutes,
    ...appletRoutes,
    ...minigameRoutes,
    ...studioRoutes,
    ...communityRoutes,
    ...contestRoutes,
    ...devtoolRoutes,
  ].map(route => withWholeGame(withPlainIds(route))),
  { path: '**', redirectTo: ({ url }) => whereLinksLead(url) },
];

/** Who does not have the phone's app opens its links in a browser. */
function whereLinksLead(url: UrlSegment[]): string {
  const link = new URL(url.map(({ path }) => encodeURIComponent(path)).join('/'), document.baseURI);
  return inject(DeepLinkService).routeFor(link.href)?.slice(1) || 'splash';
}

/** Ids in addresses become parts of document paths, so one that could lead elsewhere matches no screen. */
function withPlainIds(route: Route): Route {
  return route.path?.includes(':') && !route.redirectTo
    ? { ...route, canMatch: [hasPlainIds, ...(route.canMatch ?? [])] }
    : route;
}

function hasPlainIds(route: Route, segments: UrlSegment[]): boolean {
  return segments.every(({ path }) => isPathSegment(path) || (path === '' && route.path === 'chat/:sceneId'));
}

/** All texts and services are there before the screen is. */
function withWholeGame(route: Route): Route {
  if (route.redirectTo || LAUNCH_SCREENS.includes(route.path!)) return route;
  return {
    ...route,
    canActivate: [
      async () => {
        const localization = inject(LocalizationService);
        const services = inject(FurtherServices);
        // The screen's own code comes beside them. If it does not, the router says so.
        Promise.resolve(route.loadComponent?.()).catch(() => {});
        await Promise.all([localization.ready, localization.complete(), services.comeUp()]);
        return true;
      },
    ],
  };
}
