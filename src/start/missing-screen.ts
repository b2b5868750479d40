/** For screens whose code does not come. */
import { inject } from '@angular/core';
import { NavigationError } from '@angular/router';
import { isMissingCode, MissingCode } from '../shell/missing-code';

export async function recoverScreen({ id, url, error }: NavigationError): Promise<void> {
  const isFirst = id === 1;
  if (isMissingCode(error) && !isFirst) await inject(MissingCode).recover(url);
}
