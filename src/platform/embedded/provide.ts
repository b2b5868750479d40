/** Puts the embedded backend behind documents, accounts, files and functions. */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { Auth } from '../auth';
import { Documents } from '../documents';
import { Files } from '../files';
import { Functions } from '../functions';
import { EmbeddedAuth } from './auth';
import { Connection } from './connection';
import { EmbeddedDocuments } from './documents';
import { EmbeddedFiles } from './files';
import { EmbeddedFunctions } from './functions';
import { browserSessions, socketTo } from './socket';

export function provideEmbeddedBackend(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: Connection, useFactory: connectToOwnAddress },
    {
      provide: Documents,
      useFactory: (connection: Connection) => new EmbeddedDocuments(connection),
      deps: [Connection],
    },
    { provide: Auth, useFactory: (connection: Connection) => new EmbeddedAuth(connection), deps: [Connection] },
    { provide: Files, useFactory: (connection: Connection) => new EmbeddedFiles(connection), deps: [Connection] },
    {
      provide: Functions,
      useFactory: (connection: Connection) => new EmbeddedFunctions(connection),
      deps: [Connection],
    },
  ]);
}

function connectToOwnAddress(): Connection {
  const connection = new Connection(socketTo(document.baseURI), browserSessions());
  addEventListener('online', () => connection.wake());
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) connection.wake();
  });
  return connection;
}
