import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { Auth } from './auth';
import { Documents } from './documents';
import { EmbeddedDocuments } from './embedded/documents';
import { Files } from './files';
import { Functions } from './functions';
import { HostedAuth } from './hosted/auth';
import { HostedDocuments } from './hosted/documents';
import { HostedFiles } from './hosted/files';
import { HostedFunctions } from './hosted/functions';
import { HostedRemoteConfig } from './hosted/remote-config';
import { provideBackend } from './provide';
import { RemoteConfig } from './remote-config';
import { SETTINGS } from './settings';

it('speaks to the hosted project whose keys it has, and else to the embedded backend', async () => {
  TestBed.configureTestingModule({ providers: [await provideBackend()] });
  expect(TestBed.inject(Documents)).toBeInstanceOf(EmbeddedDocuments);

  const { backend } = SETTINGS;
  SETTINGS.backend = { ...backend, apiKey: 'any', projectId: 'demo-larkmoor' };
  TestBed.resetTestingModule().configureTestingModule({ providers: [await provideBackend()] });
  SETTINGS.backend = backend;
  expect(TestBed.inject(Documents)).toBeInstanceOf(HostedDocuments);
  expect(TestBed.inject(Auth)).toBeInstanceOf(HostedAuth);
  expect(TestBed.inject(Files)).toBeInstanceOf(HostedFiles);
  expect(TestBed.inject(Functions)).toBeInstanceOf(HostedFunctions);
  expect(TestBed.inject(RemoteConfig)).toBeInstanceOf(HostedRemoteConfig);
});
