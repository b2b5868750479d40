/** The phone as it lies there: the hills in the fog, and the home screen over them. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent, ViewWillEnter } from '@ionic/angular';
import { DataService } from '../shell/data';
import { hideSplash } from '../shell/launch-cover';

@Component({
  selector: 'app-homescreen-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent],
  template: `
    <ion-content [scrollY]="false">
      <h1 class="visually-hidden">Larkmoor Hills</h1>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: #000 url('/assets/img/splash/lkh_splashscreen-fog.jpg') center / cover no-repeat;
    }
  `,
})
export class HomescreenPage implements ViewWillEnter {
  private readonly data = inject(DataService);

  ionViewWillEnter(): void {
    this.data.showHomescreen = true;
    hideSplash();
  }
}
