/** The first screen of every start: it shows the launch picture while it decides where the player goes. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { feedProgress } from '../engine/feed-progress';
import { restartedKey } from '../engine/story-variables';
import { KESTRINE, MAIN_FEEDS, MURMURWELL } from '../engine/story-worlds';
import { VariasService } from '../shell/variables/varias';
import { HomescreenService } from '../home/homescreen';
import { FurtherServices } from '../platform/further-services';
import { DeepLinkService } from '../shell/deep-link';
import { InstanceService } from '../shell/instance';
import { hideSplash } from '../shell/launch-cover';
import { ConsentPrompts } from './consent-prompts';

const FIRST_APPLET = `/applets/feed/${KESTRINE.feed}`;

@Component({
  selector: 'app-splash',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  styles: `
    :host {
      background: #000 url('/assets/img/splash/lkh_splashscreen-fog.jpg') center / cover no-repeat;
    }
  `,
})
export class SplashPage {
  private readonly varias = inject(VariasService);
  private readonly homescreen = inject(HomescreenService);
  private readonly consentPrompts = inject(ConsentPrompts);
  private readonly deepLink = inject(DeepLinkService);
  private readonly instance = inject(InstanceService);
  private readonly further = inject(FurtherServices);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  constructor() {
    void this.goOn();
  }

  private async goOn(): Promise<void> {
    // The cover stays up until the stories to choose from are there.
    if (await this.isNewPlayer()) {
      // Under the cover nobody sees one screen slide over the other, and the code for that is still to come.
      this.navController.setDirection('forward', false);
      return this.open('/onboarding');
    }
    hideSplash();
    // Who has played before waits for nothing else.
    void this.further.comeUp().catch(() => {});
    await this.consentPrompts.show();
    const link = this.deepLink.claim();
    const route = link && link !== '/' ? link : await this.startRoute();
    if (route) await this.open(route);
  }

  /** Who has begun none of the long stories is new. */
  private async isNewPlayer(): Promise<boolean> {
    for (const feed of MAIN_FEEDS) {
      if (await feedProgress(this.varias, feed)) return false;
      // Who began again from the start knows the way.
      if (await this.varias.getVariable(restartedKey(feed))) return false;
    }
    return true;
  }

  private async startRoute(): Promise<string | null> {
    if (this.instance.instance !== 'lkhapp') return this.instance.spinoff ? `/applets/feed/${MURMURWELL.feed}` : null;
    const lastUsed = await this.homescreen.getLastUsedAppletRoute();
    return lastUsed?.startsWith('/applets/') && lastUsed !== this.homescreen.LEGACY_FEED_ROUTE
      ? lastUsed
      : FIRST_APPLET;
  }

  private async open(route: string): Promise<void> {
    await this.router.navigateByUrl(route, { replaceUrl: true });
  }
}
