/** The phone as it lies there: the hills in the fog, and the home screen over them. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { hideSplash } from '../shell/launch-cover';

/**
 * The picture rests 90px higher than the screen. The animation starts at 0 and, being filled
 * backwards, holds that place during its delay of 0.2s; without that the picture would jump up,
 * back down and up again.
 */
@Component({
  selector: 'app-homescreen-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent],
  template: `
    <ion-content [scrollY]="false">
      <div class="hills"></div>
      <h1 class="visually-hidden">Larkmoor Hills</h1>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: #0a1010;
    }
    // The launch picture, which moves up for the dock.
    .hills {
      position: absolute;
      inset: 0;
      background: url('/assets/img/splash/lkh_splashscreen-fog.jpg') center / cover no-repeat;
      translate: 0 -90px;
      animation: move-up 0.7s 0.2s cubic-bezier(0.3, 0, 0.2, 1) backwards;
    }
    @keyframes move-up {
      from {
        translate: 0;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .hills {
        animation: none;
      }
    }
  `,
})
export class HomescreenPage implements ViewWillEnter {
  /**
   * Ionic calls this at each entry, also when it kept the page alive, so hideSplash can run more
   * than once.
   */
  ionViewWillEnter(): void {
    hideSplash();
  }
}
