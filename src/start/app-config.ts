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
import { provideIonicAngular } from '@ionic/angular/provide';
import { KeyValueStore } from '../platform/key-value-store';
import { OneWindow } from '../shell/one-window';
import { Errors } from './errors';
import { recoverScreen } from './missing-screen';
import { routes } from './routes';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: Errors },
    provideRouter(routes, withComponentInputBinding(), withNavigationErrorHandler(recoverScreen)),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideIonicAngular({
      useSetInputAPI: true,
      mode: 'ios',
      innerHTMLTemplatesEnabled: false,
    }),
    { provide: KeyValueStore, useFactory: () => new OneWindow().store },
  ],
};
