/*
 * Sets up Angular, its router and the Ionic framework before the root component is created. Views
 * are refreshed without zone.js, so a change has to reach Angular through signals or an explicit
 * mark. Errors that nobody caught in the window go to the same handler as those from Angular.
 * Route parameters arrive as inputs of the screens, and failed navigations go to recoverScreen.
 */
import {
  ApplicationConfig,
  ErrorHandler,
  provideBrowserGlobalErrorListeners,
  provideZonelessChangeDetection,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withNavigationErrorHandler,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { iosTransitionAnimation } from '@ionic/core/components';
import { Errors } from './errors';
import { provideFramework } from './framework';
import { recoverScreen } from './missing-screen';
import { routes } from './routes';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: Errors },
    provideRouter(routes, withComponentInputBinding(), withNavigationErrorHandler(recoverScreen)),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideFramework({
      useSetInputAPI: true,
      mode: 'ios',
      // The framework would fetch it with the first change of screens, which may happen without a connection.
      navAnimation: iosTransitionAnimation,
      innerHTMLTemplatesEnabled: false,
    }),
  ],
};
