/** Works out whether the app was installed from the browser. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

@Injectable({ providedIn: 'root' })
export class LibertyService {
  private readonly platform = inject(Platform);
  private readonly isAndroid = this.platform.is('android');

  added = this.isAndroid || (this.platform.is('ios') && this.platform.is('pwa'));

  constructor() {
    if (!this.isAndroid) return;
    // The browser only offers to install what is not installed.
    const offered = () => (this.added = false);
    window.addEventListener('beforeinstallprompt', offered);
    inject(DestroyRef).onDestroy(() => window.removeEventListener('beforeinstallprompt', offered));
  }

  isInstalled(): boolean {
    return this.added || this.platform.is('pwa');
  }
}
