import { ApplicationConfig, provideBrowserGlobalErrorListeners, provideZonelessChangeDetection } from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withNavigationErrorHandler,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BrowserStore } from '../platform/browser-store';
import { provideEmbeddedBackend } from '../platform/embedded/provide';
import { KeyValueStore } from '../platform/key-value-store';
import { recoverScreen } from './missing-screen';
import { routes } from './routes';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideBrowserGlobalErrorListeners(),
    provideRouter(routes, withComponentInputBinding(), withNavigationErrorHandler(recoverScreen)),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideIonicAngular({ useSetInputAPI: true, mode: 'ios', innerHTMLTemplatesEnabled: false }),
    { provide: KeyValueStore, useClass: BrowserStore },
    provideEmbeddedBackend(),
  ],
};
