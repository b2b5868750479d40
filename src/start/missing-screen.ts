/** For screens whose code does not come. */
import { inject } from '@angular/core';
import { NavigationError } from '@angular/router';
import { isMissingCode, MissingCode } from '../shell/missing-code';
import { startAgain } from './start-again';

export async function recoverScreen({ id, url, error }: NavigationError): Promise<void> {
  if (!isMissingCode(error)) return;
  // The router numbers navigations from 1, so this one came with the page itself. `inject` below
  // must run before any await.
  const isFirst = id === 1;
  if (isFirst) await startAgain(url);
  else await inject(MissingCode).recover(url);
}
