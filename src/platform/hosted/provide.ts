/** Puts the hosted project behind documents, accounts, files, functions and the makers' texts. */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { Auth } from '../auth';
import { Documents } from '../documents';
import { Files } from '../files';
import { Functions } from '../functions';
import { RemoteConfig } from '../remote-config';
import { SETTINGS } from '../settings';
import { HostedFiles } from './files';
import { HostedFunctions } from './functions';
import { openProject } from './project';
import { HostedRemoteConfig } from './remote-config';

export function provideHostedBackend(): EnvironmentProviders {
  const { project, auth, documents } = openProject(SETTINGS.backend);
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) documents.line.wake();
  });
  const functionsAddress = SETTINGS.functionsAddress || SETTINGS.gameAddress || document.baseURI;
  return makeEnvironmentProviders([
    { provide: Documents, useValue: documents },
    { provide: Auth, useValue: auth },
    { provide: Files, useValue: new HostedFiles(project) },
    { provide: Functions, useValue: new HostedFunctions(auth, functionsAddress) },
    { provide: RemoteConfig, useValue: new HostedRemoteConfig(project) },
  ]);
}
