/** Covers the screen while the player waits for what they asked for. */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '../platform/overlays';

/** What is quicker needs no cover. */
const SHOWN_AFTER_MS = 100;

@Injectable({ providedIn: 'root' })
export class LoadingOverlay {
  private readonly overlays = inject(Overlays);

  /** Each piece of work closes its own overlay, however it ends. Work that nobody waits for has none. */
  async during<T>(isAwaited: boolean, message: string, work: () => Promise<T>): Promise<T> {
    if (!isAwaited) return work();
    let overlay: Promise<HTMLIonLoadingElement> | undefined;
    const timer = setTimeout(() => (overlay = this.show(message)), SHOWN_AFTER_MS);
    try {
      return await work();
    } finally {
      clearTimeout(timer);
      void overlay?.then(shown => shown.dismiss());
    }
  }

  async show(message: string): Promise<HTMLIonLoadingElement> {
    const overlay = await this.overlays.createLoading({ spinner: 'bubbles', message });
    await overlay.present();
    return overlay;
  }
}
