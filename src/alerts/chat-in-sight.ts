/** Knows whether the player is in a chat, or on the way into one. The town's news never covers a story. */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { debounceTime, filter, firstValueFrom, fromEvent, merge, startWith } from 'rxjs';

/** One chat makes way for the next one by way of the screen beneath. */
const IS_LEFT_AFTER_MS = 1_000;

@Injectable({ providedIn: 'root' })
export class ChatInSight {
  private readonly router = inject(Router);

  get isOpen(): boolean {
    const { url, currentNavigation } = this.router;
    const addresses = [url, String(currentNavigation()?.extractedUrl ?? '')];
    return addresses.some(address => address.startsWith('/chat')) || this.isFetched();
  }

  async left(): Promise<void> {
    const moves = merge(this.router.events, fromEvent(document, 'ionLoadingDidDismiss'));
    await firstValueFrom(
      moves.pipe(
        startWith(null),
        debounceTime(IS_LEFT_AFTER_MS),
        filter(() => !this.isOpen),
      ),
    );
  }

  /** A chat that is opened for the first time is fetched under a cover. */
  private isFetched(): boolean {
    return !!document.querySelector('ion-loading:not(.overlay-hidden)');
  }
}
