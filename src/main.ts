/*
 * Starts the app if gaveWay() returns null, and otherwise a page that stands in for it without
 * store or backend. A failure on either path ends in the one catch below.
 */
import { mergeApplicationConfig, provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { KeyValueStore } from './platform/key-value-store';
import { provideBackend } from './platform/provide';
import { isMissingCode } from './shell/missing-code';
import { gaveWay, OneWindow } from './shell/one-window';
import { AppComponent } from './start/app';
import { appConfig } from './start/app-config';
import { startAgain } from './start/start-again';

async function start(): Promise<void> {
  if (gaveWay() === null) {
    // The store and the line to the backend open while the app comes up.
    const store = { provide: KeyValueStore, useValue: new OneWindow().store };
    await bootstrapApplication(
      AppComponent,
      mergeApplicationConfig(appConfig, { providers: [store, await provideBackend()] }),
    );
  } else {
    // Nothing from appConfig reaches this page, so it has to bring its own change detection.
    const { GaveWayPage } = await import('./start/gave-way-page');
    await bootstrapApplication(GaveWayPage, { providers: [provideZonelessChangeDetection()] });
  }
}

start().catch(error => {
  console.error(error);
  // Other errors are only logged; starting again is kept for missing code.
  if (isMissingCode(error)) void startAgain(location.href);
});
