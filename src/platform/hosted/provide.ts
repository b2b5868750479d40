/** Puts the hosted project behind documents, accounts, files, functions and the makers' texts. */
import { EnvironmentProviders, inject, makeEnvironmentProviders, provideEnvironmentInitializer } from '@angular/core';
import { Auth } from '../auth';
import { Documents } from '../documents';
import { Files } from '../files';
import { Functions } from '../functions';
import { FurtherServices } from '../further-services';
import { RemoteConfig } from '../remote-config';
import { SETTINGS } from '../settings';
import { SharedClock } from '../shared-clock';
import { ArrivingAuth, ArrivingClient, ArrivingDocuments, ArrivingFiles, ArrivingRemoteConfig } from './arriving';
import { HostedClock } from './clock';
import { HostedFunctions } from './functions';
import { PublicDocuments } from './public-documents';

/**
 * Documents, accounts, files and remote texts share one client that is still to come, while the
 * clock and the functions do without it or reach it through `auth`. The initializer tells the
 * client once the further services have begun.
 */
export function provideHostedBackend(): EnvironmentProviders {
  // The import sits inside the callback, so the client's code is loaded when `ArrivingClient`
  // calls it and not with the app.
  const client = new ArrivingClient(async () => (await import('./client')).openClient());
  const auth = new ArrivingAuth(client);
  // One reader without the client serves both the documents and the clock.
  const open = new PublicDocuments(SETTINGS.backend);
  // The first address that is set wins, and the page's own base is the last resort.
  const functionsAddress = SETTINGS.functionsAddress || SETTINGS.gameAddress || document.baseURI;
  return makeEnvironmentProviders([
    { provide: Documents, useValue: new ArrivingDocuments(client, open) },
    { provide: SharedClock, useValue: new HostedClock(open) },
    { provide: Auth, useValue: auth },
    { provide: Files, useValue: new ArrivingFiles(client) },
    { provide: Functions, useValue: new HostedFunctions(auth, functionsAddress) },
    { provide: RemoteConfig, useValue: new ArrivingRemoteConfig(client) },
    provideEnvironmentInitializer(() => void inject(FurtherServices).begun.then(() => client.untilHere())),
  ]);
}
