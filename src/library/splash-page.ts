/** The first screen: it shows nothing of its own and decides where the player goes on. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { ViewDidEnter } from '@ionic/angular';
import { DeepLinkService } from '../shell/deep-link';
import { hideSplash } from '../shell/launch-cover';

@Component({
  selector: 'app-splash',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class SplashPage implements ViewDidEnter {
  private readonly deepLink = inject(DeepLinkService);
  private readonly router = inject(Router);

  async ionViewDidEnter(): Promise<void> {
    const link = this.deepLink.claim();
    await this.router.navigateByUrl(link && link !== '/' ? link : '/applets', { replaceUrl: true });
    hideSplash();
  }
}
