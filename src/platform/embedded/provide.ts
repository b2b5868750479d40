/** Puts the embedded backend behind documents, accounts, files and functions. */
import { AbstractType, EnvironmentProviders, makeEnvironmentProviders, Provider } from '@angular/core';
import { Auth } from '../auth';
import { Documents } from '../documents';
import { Files } from '../files';
import { Functions } from '../functions';
import { SETTINGS } from '../settings';
import { SharedClock } from '../shared-clock';
import { EmbeddedAuth } from './auth';
import { EmbeddedClock } from './clock';
import { Connection } from './connection';
import { EmbeddedDocuments } from './documents';
import { EmbeddedFiles } from './files';
import { EmbeddedFunctions } from './functions';
import { browserSessions, socketTo } from './socket';

/**
 * The connection is made here, at the call, and not when something is first injected. All four
 * services and the clock share it, so a second call would open a second line.
 */
export function provideEmbeddedBackend(): EnvironmentProviders {
  const connection = connectToGame();
  return makeEnvironmentProviders([
    { provide: Connection, useValue: connection },
    // It hears the first greeting answered, long before anybody asks for the time.
    { provide: SharedClock, useValue: new EmbeddedClock(connection) },
    overConnection(Documents, EmbeddedDocuments),
    overConnection(Auth, EmbeddedAuth),
    overConnection(Files, EmbeddedFiles),
    overConnection(Functions, EmbeddedFunctions),
  ]);
}

/**
 * Ties an abstract service to the class that does its work over the shared connection. The
 * compiler checks that the class fits the service.
 */
function overConnection<T>(service: AbstractType<T>, Embedded: new (connection: Connection) => T): Provider {
  return { provide: service, useFactory: (connection: Connection) => new Embedded(connection), deps: [Connection] };
}

function connectToGame(): Connection {
  // Without a game address of its own, the app talks to wherever its page came from.
  const connection = new Connection(socketTo(SETTINGS.gameAddress || document.baseURI), browserSessions());
  // It opens while the app comes up.
  connection.wake();
  // These listeners are never removed, so the connection is meant to last as long as the page.
  addEventListener('online', () => connection.wake());
  document.addEventListener('visibilitychange', () => {
    // The event also comes when the page is hidden, which is no reason to wake.
    if (!document.hidden) connection.wake();
  });
  return connection;
}
