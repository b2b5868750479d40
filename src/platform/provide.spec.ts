/*
 * Checks which classes the injector hands out for each kind of backend. With the settings as they
 * stand, Documents must be the embedded form; once a project id is put in, all five services must
 * be the hosted ones. The choice falls while provideBackend runs, not when a service is injected.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { Auth } from './auth';
import { Documents } from './documents';
import { EmbeddedDocuments } from './embedded/documents';
import { Files } from './files';
import { Functions } from './functions';
import { ArrivingAuth, ArrivingDocuments, ArrivingFiles, ArrivingRemoteConfig } from './hosted/arriving';
import { HostedFunctions } from './hosted/functions';
import { provideBackend } from './provide';
import { RemoteConfig } from './remote-config';
import { SETTINGS } from './settings';

it('speaks to the hosted project whose keys it has, and else to the embedded backend', async () => {
  TestBed.configureTestingModule({ providers: [await provideBackend()] });
  expect(TestBed.inject(Documents)).toBeInstanceOf(EmbeddedDocuments);

  const { backend } = SETTINGS;
  SETTINGS.backend = { ...backend, apiKey: 'any', projectId: 'demo-larkmoor' };
  // A test module that has given out a service cannot be configured again without a reset.
  TestBed.resetTestingModule().configureTestingModule({ providers: [await provideBackend()] });
  // Put back before the checks, so a failing one leaves no changed settings behind.
  SETTINGS.backend = backend;
  expect(TestBed.inject(Documents)).toBeInstanceOf(ArrivingDocuments);
  expect(TestBed.inject(Auth)).toBeInstanceOf(ArrivingAuth);
  expect(TestBed.inject(Files)).toBeInstanceOf(ArrivingFiles);
  expect(TestBed.inject(Functions)).toBeInstanceOf(HostedFunctions);
  expect(TestBed.inject(RemoteConfig)).toBeInstanceOf(ArrivingRemoteConfig);
});
