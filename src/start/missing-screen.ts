/** For screens whose code does not come: the game was updated since this page was opened, or there is no connection. */
import { inject } from '@angular/core';
import { NavigationError } from '@angular/router';
import { LocalizationService } from '../localization/localization';
import { SignalService } from '../shell/signal';

export async function recoverScreen({ id, url, error }: NavigationError): Promise<void> {
  const signal = inject(SignalService);
  const { texts } = inject(LocalizationService);
  const isFirst = id === 1;
  // Each browser has its own words for it.
  const codeIsMissing = error instanceof TypeError && /import|module/i.test(error.message);
  if (!codeIsMissing || isFirst) return;
  const isReachable = await fetch('/', { method: 'HEAD' }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (isReachable) location.assign(url);
  else signal.alertNoConnection(texts.signal_blank);
}
