/** For code that does not come: the game was updated since this page was opened, or there is no connection. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { SignalService } from './signal';

/** Each browser has its own words for it. */
export function isMissingCode(error: unknown): boolean {
  return error instanceof TypeError && /import|module/i.test(error.message);
}

/** For what comes by itself: whoever has not asked for it needs not hear of the connection. */
export function unlessMissingCode(error: unknown): null {
  if (!isMissingCode(error)) throw error;
  return null;
}

/** Whether the game answers. */
export function isReachable(): Promise<boolean> {
  return fetch('/', { method: 'HEAD' }).then(
    ({ ok }) => ok,
    () => false,
  );
}

/** A screen reader clicks without a finger. */
const TAPS = ['pointerdown', 'click'];

@Injectable({ providedIn: 'root' })
export class MissingCode {
  private readonly signal = inject(SignalService);
  private readonly texts = inject(LocalizationService).texts;

  private recovery: Promise<void> | null = null;

  constructor() {
    const tapped = () => (this.recovery = null);
    for (const tap of TAPS) document.addEventListener(tap, tapped, { capture: true, passive: true });
    inject(DestroyRef).onDestroy(() => {
      for (const tap of TAPS) document.removeEventListener(tap, tapped, { capture: true });
    });
  }

  /**
   * Starts the newer game at the address, or tells the player what is missing: once a tap. It can fail in two places, and
   * what goes on by itself fails in the seconds after it.
   */
  recover(address: string): Promise<void> {
    return (this.recovery ??= this.start(address));
  }

  private async start(address: string): Promise<void> {
    if (await isReachable()) location.assign(address);
    else this.signal.alertNoConnection(this.texts.signal_blank);
  }
}
